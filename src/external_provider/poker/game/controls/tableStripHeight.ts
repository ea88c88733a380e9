import { ResponsiveHeight } from '#poker/core/responsive'

/**
 * Returns the height of the lobby's table strip, which covers the end of the list of tables. The list leaves space for
 * it.
 */
export const tableStripHeight = () => ResponsiveHeight(0.1413, 0.08)
