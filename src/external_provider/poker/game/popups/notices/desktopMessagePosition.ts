import { ResponsiveHeight } from '#poker/core/responsive'
import { waitingTable } from '#poker/services/table/openTables/waitingTable'
import { useViewState } from '#shared/useViewState'

/** Position of a table's messages on desktop: next to the icons and below all seats, to keep names and bets visible. */
export const DESKTOP_MESSAGE_POSITION = { position: 'absolute', left: '7%', bottom: '9.8%', width: '36%' } as const

/** Returns the height to leave free at the bottom for the waiting-table button, or `undefined` if it isn't shown. */
export const useWaitingTableSpace = () => (useViewState(waitingTable) ? ResponsiveHeight(0.172, 0) : undefined)
