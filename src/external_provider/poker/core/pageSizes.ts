import * as phone from './responsive'
import { StaticKey } from './StaticKey'

/** The phone design is drawn for 375 x 812 points, but its font sizes are for a height of 540 points. */
const FONT_SIZE_SCALE = 812 / 540

/** Returns the scale of desktop pages. It is limited, so that a large window shows more rows instead of larger ones. */
const getDesktopPageScale = () => Math.min(Math.max(StaticKey.GAME_DIMENSION.width / 1200, 1), 1.4)

/** Converts a length in the phone design to points on a lobby or tournament page. */
export const toPagePoints = (length: number) =>
  StaticKey.IS_DESKTOP_BROWSER ? length * getDesktopPageScale() : phone.toScreenPoints(length)

/** Returns a font size for a lobby or tournament page. Desktop uses the portrait size. */
export const getPageFontSize = (sizes: phone.OrientationSizes) =>
  Math.max(
    phone.MIN_FONT_SIZE,
    StaticKey.IS_DESKTOP_BROWSER
      ? sizes.p * FONT_SIZE_SCALE * getDesktopPageScale()
      : phone.getOrientationFontSize(sizes),
  )

/** Returns whether a desktop window is narrow, for example because the lobby and the tables share the screen. */
export const isNarrowDesktopWindow = () => StaticKey.IS_DESKTOP_BROWSER && StaticKey.SCREEN_DIMENSION.width < 1000
