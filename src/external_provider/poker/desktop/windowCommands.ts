import type { ArrangementKind } from './windowArrangement'
import { getWindowApi } from './windowApi'
import { focusLobby, findOpenWindow } from './gameWindows'
import { tileCascadeComponent } from './TileCascadeComponent'
import { windowHandlerComponent } from './WindowHandlerComponent'
import { sendToLobby } from './windowMessages'

/** Arranges the windows of all open tables. */
export function tileCascadeWindows(kind: ArrangementKind = 'tile') {
  tileCascadeComponent.setOpener()
  tileCascadeComponent.startWindowsOrdering(kind)
}

export const maxWindow = () => windowHandlerComponent.maximizeWinSize()
export const minWindow = () => windowHandlerComponent.minimizeWinSize()

/** Asks the lobby to show a page that a table's window can't show. */
export function callMainLobby(type: 'open_tournament_lobby' | 'Leaderboard', tournamentId = 0) {
  sendToLobby({ type, tournamentId })
  // Bring the window forward here, because browsers only allow this in the window that the player has just clicked.
  const tournaments = type === 'open_tournament_lobby' && findOpenWindow('tournament_details')
  if (tournaments) getWindowApi().bringForward(tournaments)
  else focusLobby()
}
