import { OpenWindow } from '#poker/desktop/OpenWindow'
import { offer } from '#poker/services/tell'
import type { TournamentRecord } from './linked'

/** Shows a tournament in the window that all of them share. */
export function openTournamentWindow(record: TournamentRecord) {
  if (!OpenWindow.toNewWindow('tournament_details', record)) offerTournamentWindow(record)
}

/** A browser opens a window only for the page that was tapped. */
export const offerTournamentWindow = (record: TournamentRecord) =>
  offer(`"${record.tournamentName}" opens in a window of its own.`, 'Open tournament', () =>
    openTournamentWindow(record),
  )
