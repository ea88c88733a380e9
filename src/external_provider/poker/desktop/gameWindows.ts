import type { LeaveEvent, PageWindow } from '#platform/windows.types'
import { desk } from './desk'

const LOOK_EVERY_MS = 1000

type LobbyDuties = {
  closeOthers: () => void
  lookAfter: () => void
  onVisit: (isTyping: boolean) => void
  onLeave: (event: LeaveEvent) => void
}

/** The lobby's page; its own page for a window that has not found the lobby. */
const lobbyPage = () => {
  const own = desk().own()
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
export const isLobbyWindow = () => !desk().module()

export const isTableWindow = (name: string) => name.startsWith('game')

/** The open tables, in the order in which they were opened. */
export const tableWindows = () =>
  Object.entries(gameWindows())
    .filter(([name, page]) => isTableWindow(name) && !page.closed)
    .map(([, page]) => page)

export const getGameScreenCount = () => tableWindows().length

/** Makes this page the one that the others look for. Gives the function that ends it. */
export function becomeLobbyWindow({ closeOthers, lookAfter, onVisit, onLeave }: LobbyDuties) {
  const own = desk().own()
  if (own) own.name = 'lobby'
  const looking = setInterval(lookAfter, LOOK_EVERY_MS)
  const ends = [
    desk().onVisit(onVisit),
    desk().onLeave(onLeave),
    // The next sign-in is a new session, also after the page was loaded again.
    desk().onGone(closeOthers),
  ]
  return () => {
    clearInterval(looking)
    for (const end of ends) end()
  }
}

export function focusLobby() {
  const lobby = desk().own()?.lobbyWindow
  if (lobby) desk().bringForward(lobby)
}

export function closeOwnWindow() {
  const own = desk().own()
  if (own) desk().close(own)
}

export const setWindowTitle = (title: string) => desk().setTitle(title)

/** After the browser has asked him. Until then the page loads nothing, not even the picture of a button. */
export const whenPlayerIsBack = (act: () => void) => desk().onNextMove(act)

/** Lets the window's page decide whether the browser asks before it closes. Gives the function that ends it. */
export const guardWindow = (ask: (event: LeaveEvent) => void) => desk().onLeave(ask)
