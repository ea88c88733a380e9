import type { TicketTableRow } from '#poker/services/lobby/tickets'

/** By `TourStatus`. */
const STATUS = ['Claim', 'Claim', 'Claim', 'Claimed', '', 'Completed', 'Cancelled', '', 'Claim', 'Claimed', 'Expired']

/** What a ticket says, and whether a tap leads to its tournament. */
export function ticketTexts(ticket: TicketTableRow) {
  const { tourStatus, isCompleted, isCompletedTourney, isSng } = ticket
  return {
    status: STATUS[Number(tourStatus ?? -1)] ?? '',
    expiry: isCompleted ? 'Expired on' : isSng ? '' : 'Expiry Date',
    isOver: isCompleted,
    look: !isCompletedTourney ? 'claim' : isCompleted ? 'over' : 'claimed',
  } as const
}
