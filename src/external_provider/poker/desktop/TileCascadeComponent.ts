import { arrange, type ArrangementKind } from './arrangement'
import { desk } from './desk'
import { findLobby } from './findLobby'
import { tableWindows } from './gameWindows'
import { getWindowSize, placeWindow } from './screenRecord'
import { tellLobby } from './windowMessages'

/** Arranges the tables' windows, and finds the lobby among the windows. */
export class TileCascadeComponent {
  /** Brings every table to the front and then puts it into its place. */
  startWindowsOrdering(kind: ArrangementKind) {
    const tables = tableWindows()
    for (const page of tables) desk().focus(page)
    if (tables.length) tellLobby('focus-child')
    const places = arrange(kind, tables.length, getWindowSize(), desk().isShell())
    tables.forEach((page, index) => places[index] && placeWindow(page, places[index]))
  }

  /** From now on this window knows its lobby. */
  setOpener() {
    const own = desk().own()
    if (!own || own.lobbyWindow) return
    const lobby = findLobby(own, desk().openerOf)
    if (!lobby) return
    own.lobbyWindow = lobby
    own.opener = lobby
  }
}

export const tileCascadeComponent = new TileCascadeComponent()
