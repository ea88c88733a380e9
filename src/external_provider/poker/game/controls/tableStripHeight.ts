import { ResponsiveHeight } from '#poker/core/responsive'

/**
 * Returns the height of the lobby's table strip. The list of tables needs this much space at its end, because the strip
 * covers it.
 */
export const tableStripHeight = () => ResponsiveHeight(0.1413, 0.08)
