import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { BUTTONS_WIDTH, scaleSize } from './landscapeSizes'

/**
 * Tiles of waiting tables are drawn on top of everything else and receive its touches. Open drawers must leave room for
 * the tiles: a row between the menu and settings buttons in portrait, a column in landscape. The lobby's sheets must
 * leave room for the column.
 */
export const tileRowHeight = () => ResponsiveHeight(0, 0.071, 0)
export const tileColumnWidth = () => (StaticKey.ORIENTATION_TYPE === 'l' ? scaleSize(BUTTONS_WIDTH) : 0)
