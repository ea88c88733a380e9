import { OpenWindow } from '#poker/desktop/OpenWindow'
import { showActionPrompt } from '#poker/services/uiEvents'
import type { TournamentRecord } from '#poker/core/lobbyModel'

/** Opens a tournament page. All tournaments share one window. */
export function openTournamentWindow(record: TournamentRecord) {
  if (!OpenWindow.toNewWindow('tournament_details', record)) offerTournamentWindow(record)
}

/** Shows a button that opens the tournament, because browsers only open a new window after a click. */
export const offerTournamentWindow = (record: TournamentRecord) =>
  showActionPrompt(`"${record.tournamentName}" opens in a separate window.`, 'Open tournament', () =>
    openTournamentWindow(record),
  )
