import type { LeaveEvent, PageWindow } from '#platform/windows.types'
import { getWindowApi } from './windowApi'

const POLL_INTERVAL_MS = 1000

type LobbyWindowHandlers = {
  closeOthers: () => void
  checkWindows: () => void
  onVisit: (isTyping: boolean) => void
  onLeave: (event: LeaveEvent) => void
}

/** Returns the lobby's window, or this window if it hasn't found the lobby. */
const getLobbyPage = () => {
  const thisWindow = getWindowApi().getThisWindow()
  return thisWindow?.lobbyWindow ?? thisWindow
}

/** Returns all windows that belong to the lobby, by name. Stored on the lobby's window, so all windows share it. */
export function gameWindows(): Record<string, PageWindow> {
  const lobby = getLobbyPage()
  return lobby ? (lobby.gameWindows ??= {}) : {}
}

/** Returns the window with this name if it is still open. */
export function findOpenWindow(name: string) {
  const page = gameWindows()[name]
  return page?.closed ? undefined : page
}

/** Returns whether this is the lobby's window, the only one without a module in its URL. */
export const isLobbyWindow = () => !getWindowApi().getModule()

export const isTableWindow = (name: string) => name.startsWith('game')

/** Returns the windows of the open tables, oldest first. */
export const getTableWindows = () =>
  Object.entries(gameWindows())
    .filter(([name, page]) => isTableWindow(name) && !page.closed)
    .map(([, page]) => page)

export const getGameScreenCount = () => getTableWindows().length

/** Makes this the lobby's window, which the other windows look for. Returns a function that removes its listeners. */
export function registerLobbyWindow({ closeOthers, checkWindows, onVisit, onLeave }: LobbyWindowHandlers) {
  const thisWindow = getWindowApi().getThisWindow()
  if (thisWindow) thisWindow.name = 'lobby'
  const pollTimer = setInterval(checkWindows, POLL_INTERVAL_MS)
  const removeListeners = [
    getWindowApi().onPlayerActivity(onVisit),
    getWindowApi().onLeave(onLeave),
    // Even after a reload the player starts a new session, so the other windows must close with this one.
    getWindowApi().onPageHide(closeOthers),
  ]
  return () => {
    clearInterval(pollTimer)
    for (const removeListener of removeListeners) removeListener()
  }
}

export function focusLobby() {
  const lobby = getWindowApi().getThisWindow()?.lobbyWindow
  if (lobby) getWindowApi().bringForward(lobby)
}

export function closeOwnWindow() {
  const thisWindow = getWindowApi().getThisWindow()
  if (thisWindow) getWindowApi().close(thisWindow)
}

export const setWindowTitle = (title: string) => getWindowApi().setTitle(title)

/**
 * Calls `onReturn` when the player has closed the browser's confirmation dialog. While the dialog is open, the page
 * can't even load an image.
 */
export const runWhenPlayerReturns = (onReturn: () => void) => getWindowApi().onNextMouseMove(onReturn)

/**
 * Adds a listener that can make the browser ask for confirmation before the window closes. Returns the function that
 * removes the listener.
 */
export const onBeforeWindowClose = (onClose: (event: LeaveEvent) => void) => getWindowApi().onLeave(onClose)
