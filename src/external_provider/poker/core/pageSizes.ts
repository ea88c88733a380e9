import * as phone from './responsive'
import { StaticKey } from './StaticKey'

/** The design is drawn for 375 x 812 and measures its texts by 540 points of height. */
const POINTS_OF_TEXT = 812 / 540

/** A desk has room for more, not for larger things: what grows there is the list, hardly its rows. */
const deskScale = () => Math.min(Math.max(StaticKey.GAME_DIMENSION.width / 1200, 1), 1.4)

/** A length of the lobby or of a tournament's page, as drawn for the phone. */
export const pagePoints = (length: number) =>
  StaticKey.IS_DESKTOP_BROWSER ? length * deskScale() : phone.points(length)

/** The size of a text there; at a desk that of the upright phone. */
export const pageTextSize = (sizes: phone.PhoneSizes) =>
  Math.max(
    phone.SMALLEST_TEXT,
    StaticKey.IS_DESKTOP_BROWSER ? sizes.p * POINTS_OF_TEXT * deskScale() : phone.textSize(sizes),
  )

/** Half a screen: the lobby beside its tables. */
export const isNarrowDesk = () => StaticKey.IS_DESKTOP_BROWSER && StaticKey.SCREEN_DIMENSION.width < 920
