import type { TicketTableRow } from '#poker/core/lobbyModel'

/** Button text for each `TournamentStatusCode`. */
const BUTTON_TEXTS = [
  'Claim',
  'Claim',
  'Claim',
  'Claimed',
  '',
  'Completed',
  'Cancelled',
  '',
  'Claim',
  'Claimed',
  'Expired',
]

/** Returns a ticket's texts and the style of its button. With the style "over", the button is disabled. */
export function getTicketTexts(ticket: TicketTableRow) {
  const { tourStatus, isCompleted, isCompletedTourney, isSng } = ticket
  return {
    status: BUTTON_TEXTS[Number(tourStatus ?? -1)] ?? '',
    expiry: isCompleted ? 'Expired on' : isSng ? '' : 'Expiry Date',
    isOver: isCompleted,
    buttonStyle: !isCompletedTourney ? 'claim' : isCompleted ? 'over' : 'claimed',
  } as const
}
