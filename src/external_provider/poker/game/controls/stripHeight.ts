import { ResponsiveHeight } from '#poker/core/responsive'

/** The strip of open tables lies over the list's end, which leaves that much room. */
export const stripHeight = () => ResponsiveHeight(0.1413, 0.08)
