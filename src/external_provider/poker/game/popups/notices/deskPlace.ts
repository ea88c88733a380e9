import { ResponsiveHeight } from '#poker/core/responsive'
import { waitingTable } from '#poker/services/table/openTables/waitingTable'
import { useViewState } from '#shared/useViewState'

/** Where a table's messages stand at a desk, beside the icons and below all seats: names and bets are read meanwhile. */
export const DESK_PLACE = { position: 'absolute', left: '7%', bottom: '9.8%', width: '36%' } as const

/** While the table that waits for him is named there, everything else stays above it: so high. */
export const useRoomBelow = () => (useViewState(waitingTable) ? ResponsiveHeight(0.172, 0) : undefined)
