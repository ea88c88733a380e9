import { ResponsiveHeight } from '#poker/core/responsive'
import { StaticKey } from '#poker/core/StaticKey'
import { BUTTONS, u } from './sideways'

/**
 * The tiles of the tables that ask the player lie above whatever is open, and take its touches. A drawer leaves them
 * their row on a phone held upright, between menu and settings, and their column on its side; a sheet of the lobby leaves
 * them the column.
 */
export const tilesRow = () => ResponsiveHeight(0, 0.071, 0)
export const tilesColumn = () => (StaticKey.ORIENTATION_TYPE === 'l' ? u(BUTTONS) : 0)
