import { windows } from '#platform/windows'
import type { PageWindow } from '#platform/windows.types'

/** The lobby's page; its own page for a window that has not found the lobby. */
const lobbyPage = () => {
  const own = windows.own()
  return own?.lobbyWindow ?? own
}

/** Every window that belongs to the lobby, by its name. The list lies on the lobby's page, where all of them find it. */
export function gameWindows(): Record<string, PageWindow> {
  const lobby = lobbyPage()
  return lobby ? (lobby.gameWindows ??= {}) : {}
}

/** The window of that name, if it is still there. */
export function openWindow(name: string) {
  const page = gameWindows()[name]
  return page?.closed ? undefined : page
}

/** The lobby's own page has no module in its address. */
export const isLobbyWindow = () => !windows.module()

export const isTableWindow = (name: string) => name.startsWith('game')

export const getGameScreenCount = () =>
  Object.keys(gameWindows()).filter((name) => isTableWindow(name) && openWindow(name)).length

/** Makes this page the one that the others look for. It takes its windows along when it goes, even to load again. */
export function becomeLobbyWindow(closeOthers: () => void) {
  const own = windows.own()
  if (own) own.name = 'lobby'
  return windows.onGone(closeOthers)
}

export function focusLobby() {
  const lobby = windows.own()?.lobbyWindow
  if (lobby) windows.focus(lobby)
}

export function closeOwnWindow() {
  const own = windows.own()
  if (own) windows.close(own)
}
