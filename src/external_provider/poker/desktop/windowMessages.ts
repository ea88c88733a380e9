import type { PageWindow } from '#platform/windows.types'
import type { ActiveTableModel, WhyAside } from '#poker/core/ActiveTableModel'
import type { ProfileInfo } from '#poker/core/lobbyModel'
import type { ClientParams } from '#poker/core/StaticKey'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { desk } from './desk'
import { gameWindows } from './gameWindows'
import type { WindowKind } from './windowConfig'

/** What a window shows. A table's window is named after its board id. */
export type WindowRecord = { roomId?: number; boardId?: string; [field: string]: unknown }

/** What a table asks of its player: to act, or to take the seat that it holds for him. */
export type Question = 'turn' | 'seat'

/** Everything that windows say to each other, by the word that each message is known by. */
type Messages = {
  /** A page has loaded and asks its opener what to show. */
  ready: { type: 'ready' }
  /** All that a new window needs to start. It never stands in an address. */
  handOver: {
    type: 'handOver'
    record: WindowRecord
    profile: ProfileInfo | undefined
    clientParams: ClientParams
    autoLoginToken: string
    themeObject: ThemeEngineObject
  }
  /** To the lobby: the window stands and shows this. */
  opened: { type: 'opened'; record: WindowRecord }
  /** To the lobby, which opens this window or brings it forward; from there to a page in which he may have clicked. */
  open: { type: 'open'; kind: WindowKind; record: WindowRecord }
  /** To the lobby: the browser doesn't let that page open it either. */
  refused: { type: 'refused'; record: WindowRecord }
  /** A tournament has moved its player; both are board ids. */
  moved: { type: 'moved'; from: string; to: string; record: WindowRecord }
  /**
   * To the lobby, which opens what the player holds: he is leaving this table, has left it, or wants to be back. Only the
   * last goes on to the other windows.
   */
  aside: { type: 'aside'; boardId: string; why: WhyAside | undefined }
  /** To the window of a tournament's table: its player's seat is at another one now. */
  called: { type: 'called'; record: ActiveTableModel }
  /** To the window of a table that was loaded anew while its player was leaving. */
  exit: { type: 'exit'; record: ActiveTableModel }
  /** To the window in which he has just clicked: without a click a browser brings no other forward. */
  bringForward: { type: 'bringForward'; name: string }
  /** To the window in which he is: this table waits behind it, or for a window of its own; without one none does. */
  waiting: { type: 'waiting'; record?: ActiveTableModel }
  /** To the window in which he is: the lobby says this as well, and he may not see it. */
  told: { type: 'told'; text: string }
  /** To the lobby: the player is at this window now, and may be typing there. */
  visited: { type: 'visited'; isTyping: boolean }
  /**
   * To the lobby, which brings tables forward: this one asks its player, or asks no more. A question that only goes on after
   * a lost line is not new.
   */
  asking: { type: 'asking'; boardId: string; question: Question | undefined; isNew: boolean }
  /** A window arranges the tables: from now on the lobby counts as the opener of them all. */
  'focus-child': 'focus-child'

  /** From the lobby to everybody: the session is over, and this is why. */
  logout: { message: 'logout'; data: unknown }
  balance: { type: 'balance'; realBalance: number; playMoneyBalance: number }
  /** From the settings by way of the lobby to one table, which has a connection to save them. */
  themeEngineObjectUpdate: { type: 'themeEngineObjectUpdate'; themeObject: ThemeEngineObject }
  /** The preferences have changed at a table: by way of the lobby to all other windows. */
  themeEngineChange: { type: 'themeEngineChange'; themeObject: ThemeEngineObject }

  /** He has written about another player at a table: by way of the lobby to all others. */
  notes: { type: 'notes'; players: Record<string, { name: string; color: string; message: string }> }

  /** To the lobby, which stays in view while the player registers in a tournament's window. */
  registration: { type: 'registration'; tournamentId: number; isRegistered: boolean }
  /** To the lobby, which shows what no table can. */
  open_tournament_lobby: { type: 'open_tournament_lobby'; tournamentId: number }
  Leaderboard: { type: 'Leaderboard'; tournamentId: number }
}
export type WindowMessage = Messages[keyof Messages]
export type HandOver = Messages['handOver']

/** What a window does with the messages that concern it. */
export type WindowRoutes = { [Word in keyof Messages]?: (message: Messages[Word], from: PageWindow) => void }

function wordOf(message: unknown) {
  if (typeof message !== 'object' || !message) return message
  const { type, message: word } = message as { type?: unknown; message?: unknown }
  return type ?? word
}

/** Whoever else knows how to send a message to this page is not heard. */
function isOurs(page: PageWindow) {
  const own = desk().own()
  return page === own?.opener || page === own?.lobbyWindow || Object.values(gameWindows()).includes(page)
}

/** Hears the other windows until the function that it gives is called. */
export const hearWindows = (routes: WindowRoutes) =>
  desk().hear((message, from) => {
    const word = wordOf(message)
    if (typeof word !== 'string' || !Object.hasOwn(routes, word) || !isOurs(from)) return
    const route = routes[word as keyof Messages] as (message: unknown, from: PageWindow) => void
    route(message, from)
  })

export const sendToWindow = (page: PageWindow, message: WindowMessage) => desk().post(page, message)

/** The page that has opened this one, before the lobby took its place. */
let openedBy: PageWindow | undefined

export function tellOpener(message: WindowMessage) {
  const own = desk().own()
  openedBy ??= own && desk().openerOf(own)
  if (openedBy && !openedBy.closed) sendToWindow(openedBy, message)
  else openedBy = undefined
}

export function tellLobby(message: WindowMessage) {
  const lobby = desk().own()?.lobbyWindow
  if (lobby) sendToWindow(lobby, message)
}

/** From the lobby to every other window, or to all but the one that said it. */
export function tellChildren(message: WindowMessage, but?: PageWindow) {
  for (const page of Object.values(gameWindows())) if (!page.closed && page !== but) sendToWindow(page, message)
}
