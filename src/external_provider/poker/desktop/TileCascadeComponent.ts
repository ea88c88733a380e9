import { calculateWindowBounds, type ArrangementKind } from './windowArrangement'
import { getWindowApi } from './windowApi'
import { findLobby } from './findLobby'
import { getTableWindows } from './gameWindows'
import { getWindowSize, placeWindow } from './windowPlacement'
import { sendToLobby } from './windowMessages'

/** Arranges the table windows, and finds the lobby's window. */
export class TileCascadeComponent {
  /** Brings all table windows to the front, then moves them to their new positions. */
  startWindowsOrdering(kind: ArrangementKind) {
    const thisWindow = getWindowApi().getThisWindow()
    const tables = getTableWindows()
    // A browser window can't bring itself forward, so it ends up behind the others. Start a cascade with it, to keep all
    // title bars visible.
    if (kind === 'cascade') tables.sort((first, second) => Number(second === thisWindow) - Number(first === thisWindow))
    for (const page of tables) getWindowApi().bringForward(page)
    if (tables.length) sendToLobby('focus-child')
    const windowBounds = calculateWindowBounds(kind, tables.length, getWindowSize(), getWindowApi().isInDesktopShell())
    tables.forEach((page, index) => windowBounds[index] && placeWindow(page, windowBounds[index]))
  }

  /** Finds the lobby's window, and makes it the opener of the current window. */
  setOpener() {
    const thisWindow = getWindowApi().getThisWindow()
    if (!thisWindow || thisWindow.lobbyWindow) return
    const lobby = findLobby(thisWindow, getWindowApi().getOpener)
    if (!lobby) return
    thisWindow.lobbyWindow = lobby
    thisWindow.opener = lobby
  }
}

export const tileCascadeComponent = new TileCascadeComponent()
