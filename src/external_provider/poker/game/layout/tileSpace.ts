import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { BUTTONS_WIDTH, scaleSize } from './landscapeSizes'

/**
 * Returns the height of the row of table tiles in portrait, between the menu and settings buttons. Open drawers must
 * leave this space free, because the tiles of waiting tables are drawn on top of everything else.
 */
export const tileRowHeight = () => ResponsiveHeight(0, 0.071, 0)
/** Returns the width of the column of table tiles in landscape. Drawers and the lobby's sheets must leave it free. */
export const tileColumnWidth = () => (StaticKey.ORIENTATION_TYPE === 'l' ? scaleSize(BUTTONS_WIDTH) : 0)
