import type { ArrangementKind } from './arrangement'
import { desk } from './desk'
import { focusLobby, openWindow } from './gameWindows'
import { tileCascadeComponent } from './TileCascadeComponent'
import { windowHandlerComponent } from './WindowHandlerComponent'
import { tellLobby } from './windowMessages'

/** Arranges all open tables. */
export function tileCascadeWindows(kind: ArrangementKind = 'tile') {
  tileCascadeComponent.setOpener()
  tileCascadeComponent.startWindowsOrdering(kind)
}

export const maxWindow = () => windowHandlerComponent.maximizeWinSize()
export const minWindow = () => windowHandlerComponent.minimizeWinSize()

/** Has the lobby show what no table can. */
export function callMainLobby(type: 'open_tournament_lobby' | 'Leaderboard', tournamentId = 0) {
  tellLobby({ type, tournamentId })
  // The player has clicked here, not in the lobby: only this page may bring another one forward.
  const tournaments = type === 'open_tournament_lobby' && openWindow('tournament_details')
  if (tournaments) desk().bringForward(tournaments)
  else focusLobby()
}
