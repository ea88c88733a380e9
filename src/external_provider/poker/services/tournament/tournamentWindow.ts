import { OpenWindow } from '#poker/desktop/OpenWindow'
import { showActionPrompt } from '#poker/services/uiEvents'
import type { TournamentRecord } from '#poker/core/lobbyModel'

/** Withdraws the current offer to open a tournament. */
let withdrawOffer = () => {}

/** Opens a tournament page. All tournaments share one window. */
export function openTournamentWindow(record: TournamentRecord) {
  if (!OpenWindow.toNewWindow('tournament_details', record)) offerTournamentWindow(record)
}

/**
 * Shows a button that opens the tournament, because browsers only open a new window after a click. Replaces an earlier
 * offer, which would otherwise return and open another tournament in the same window.
 */
export function offerTournamentWindow(record: TournamentRecord) {
  withdrawOffer()
  const message = `"${record.tournamentName}" opens in a separate window.`
  withdrawOffer = showActionPrompt(message, 'Open tournament', () => openTournamentWindow(record))
}
