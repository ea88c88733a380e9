import { windows } from '#platform/windows'
import type { PageWindow } from '#platform/windows.types'
import type { ProfileInfo } from '#poker/core/lobbyModel'
import type { ClientParams, StaticKey } from '#poker/core/StaticKey'
import { gameWindows } from './gameWindows'

/** All that a new window needs to start. It never stands in an address. */
export type HandOver = {
  type: 'handOver'
  /** What the window shows: a table, a tournament, a page. */
  record: object
  profile: ProfileInfo | undefined
  clientParams: ClientParams
  autoLoginToken: string
  themeObject: typeof StaticKey.THEME_ENGINE_OBJECT
}

/** Everything that windows say to each other. */
export type WindowMessage =
  /** A page has loaded and asks its opener what to show. */
  | { type: 'ready' }
  | HandOver
  /** To the lobby: the window stands and shows this. */
  | { type: 'opened'; record: object }

export const sendToWindow = (page: PageWindow, message: WindowMessage) => windows.post(page, message)

/** Asks the page that has opened this one what to show. */
export function askOpener() {
  const own = windows.own()
  const opener = own && windows.openerOf(own)
  if (opener) sendToWindow(opener, { type: 'ready' })
}

export function tellLobby(message: WindowMessage) {
  const lobby = windows.own()?.lobbyWindow
  if (lobby) sendToWindow(lobby, message)
}

/** Whoever else knows how to send a message to this page is not heard. */
function isOurs(page: PageWindow) {
  const own = windows.own()
  return page === own?.opener || page === own?.lobbyWindow || Object.values(gameWindows()).includes(page)
}

/** Hears the other windows until the function that it gives is called. */
export const hearWindows = (take: (message: WindowMessage, from: PageWindow) => void) =>
  windows.hear((message, from) => {
    if (isOurs(from) && typeof message === 'object' && message) take(message as WindowMessage, from)
  })
