import type { LeaveEvent, PageWindow } from '#platform/windows.types'
import { getWindowApi } from './windowApi'

const POLL_INTERVAL_MS = 1000

type LobbyWindowHandlers = {
  closeOthers: () => void
  checkWindows: () => void
  onPlayerActivity: (isTyping: boolean) => void
  onLeave: (event: LeaveEvent) => void
}

/** Returns the lobby's window, or this window if it hasn't found the lobby. */
const getLobbyOrThisWindow = () => {
  const thisWindow = getWindowApi().getThisWindow()
  return thisWindow?.lobbyWindow ?? thisWindow
}

/**
 * Returns the windows that belong to the lobby, by name. Closed ones may still be listed. In a browser, all windows
 * share this record, because it is stored on the lobby's window.
 */
export function gameWindows(): Record<string, PageWindow> {
  const lobby = getLobbyOrThisWindow()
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

/** Returns the windows of the open tables. */
export const getTableWindows = () =>
  Object.entries(gameWindows())
    .filter(([name, page]) => isTableWindow(name) && !page.closed)
    .map(([, page]) => page)

export const getGameScreenCount = () => getTableWindows().length

/**
 * Names this window "lobby", so that the other windows can find it, and registers the handlers. Returns the function
 * that removes the handlers.
 */
export function registerLobbyWindow({ closeOthers, checkWindows, onPlayerActivity, onLeave }: LobbyWindowHandlers) {
  const thisWindow = getWindowApi().getThisWindow()
  if (thisWindow) thisWindow.name = 'lobby'
  const pollTimer = setInterval(checkWindows, POLL_INTERVAL_MS)
  const removeListeners = [
    getWindowApi().onPlayerActivity(onPlayerActivity),
    getWindowApi().onLeave(onLeave),
    // Close the other windows even if this one is only reloaded, because a reload starts a new session.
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
 * Calls `onReturn` after the player has closed the browser's confirmation dialog. Use this to show a popup, because the
 * page can't load the popup's images while the dialog is open.
 */
export const runWhenPlayerReturns = (onReturn: () => void) => getWindowApi().onNextMouseMove(onReturn)

/**
 * Adds a listener that can make the browser ask for confirmation before the window closes. Returns the function that
 * removes the listener.
 */
export const onBeforeWindowClose = (onClose: (event: LeaveEvent) => void) => getWindowApi().onLeave(onClose)
