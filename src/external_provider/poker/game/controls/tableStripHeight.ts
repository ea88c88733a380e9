import { ResponsiveHeight } from '#poker/core/responsive'

/**
 * Returns the height of the table strip, which covers the end of the lobby's list. The list needs padding of the same
 * height.
 */
export const tableStripHeight = () => ResponsiveHeight(0.1413, 0.08)
