import type { PageWindow } from '#platform/windows.types'
import type { ActiveTableModel, AutoOpenBlock } from '#poker/core/ActiveTableModel'
import type { ProfileInfo } from '#poker/core/lobbyModel'
import type { SessionEndReason } from '#poker/core/PokerEvents'
import type { ClientParams } from '#poker/core/StaticKey'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { getWindowApi } from './windowApi'
import { gameWindows } from './gameWindows'
import type { WindowKind } from './windowConfig'

/** What a window shows. The window of a table is named after `boardId`. */
export type WindowRecord = { roomId?: number; boardId?: string; [field: string]: unknown }

/** What a table is waiting for: the player's turn, or a decision to buy in or rebuy. */
export type WaitingReason = 'turn' | 'seat'

/** All messages between windows, by type. */
type WindowMessagesByType = {
  /** To the opener and the lobby: this page has loaded and needs to know what to show. */
  ready: { type: 'ready' }
  /** Everything that a new window needs to start. Sent as a message, so that the session isn't in the URL. */
  startData: {
    type: 'startData'
    record: WindowRecord
    profile: ProfileInfo | undefined
    clientParams: ClientParams
    autoLoginToken: string
    themeObject: ThemeEngineObject
  }
  /** To the lobby: the window has loaded and shows `record`. */
  opened: { type: 'opened'; record: WindowRecord }
  /**
   * To the lobby: open this window or bring it to the front. If the browser blocks a table's window, the lobby sends
   * this message to the tournament window. If the player has just clicked there, that window may open the table.
   */
  open: { type: 'open'; kind: WindowKind; record: WindowRecord }
  /** To the lobby, in response to `open`: the browser has blocked the window, so the lobby must offer a button. */
  windowBlocked: { type: 'windowBlocked'; record: WindowRecord }
  /** A tournament has moved the player; `from` and `to` are board ids. */
  moved: { type: 'moved'; from: string; to: string; record: WindowRecord }
  /**
   * To the lobby: don't open this table automatically. If `reason` is undefined, the player wants to return to the
   * table, so it may open again. The lobby then forwards the message to the other windows.
   */
  autoOpenBlock: { type: 'autoOpenBlock'; boardId: string; reason: AutoOpenBlock | undefined }
  /** To a tournament table's window: the player's seat is now at the table in `record`. */
  seatMoved: { type: 'seatMoved'; record: ActiveTableModel }
  /** To a table's window that was reloaded while the player was leaving: continue leaving the table. */
  resumeExit: { type: 'resumeExit'; record: ActiveTableModel }
  /** To the window that was last clicked: bring another window to the front. Browsers only allow this after a click. */
  bringForward: { type: 'bringForward'; name: string }
  /**
   * To the window that the player is using, and to the window for external pages: show that the table in `record` is
   * waiting for the player in another window, or has no window yet. Without `record`, remove this notice.
   */
  showWaitingTable: { type: 'showWaitingTable'; record?: ActiveTableModel }
  /** To the window in front: show this message from the lobby, because the lobby may be hidden. */
  showMessage: { type: 'showMessage'; text: string }
  /** To the lobby: the player is now using this window, and may be typing. */
  windowUsed: { type: 'windowUsed'; isTyping: boolean }
  /**
   * To the lobby, which brings waiting tables to the front: this table is waiting for the player, or no longer is.
   * `isNew` is false if the table was already waiting before a reconnect.
   */
  tableWaiting: { type: 'tableWaiting'; boardId: string; reason: WaitingReason | undefined; isNew: boolean }
  /** To the lobby: become the opener of all windows, because another window has brought the tables to the front. */
  'focus-child': 'focus-child'

  /** From the lobby to all windows: the session has ended. `data` contains the reason. */
  logout: { message: 'logout'; data: SessionEndReason }
  balance: { type: 'balance'; realBalance: number; playMoneyBalance: number }
  /** From the lobby to all windows: the URL of the player's avatar. */
  avatar: { type: 'avatar'; avatar: string }
  /** From the settings window through the lobby to one table, whose connection saves the preferences. */
  themeEngineObjectUpdate: { type: 'themeEngineObjectUpdate'; themeObject: ThemeEngineObject }
  /** From a table through the lobby to all other windows: the player's preferences have changed. */
  themeEngineChange: { type: 'themeEngineChange'; themeObject: ThemeEngineObject }

  /** From a table through the lobby to all other windows: the player has changed a note about an opponent. */
  notes: { type: 'notes'; players: Record<string, { name: string; color: string; message: string }> }

  /** From the tournament window to the lobby, which updates its row: whether the player is registered. */
  registration: { type: 'registration'; tournamentId: number; isRegistered: boolean }
  /** To the lobby: show a page that a table's window can't show. */
  open_tournament_lobby: { type: 'open_tournament_lobby'; tournamentId: number }
  Leaderboard: { type: 'Leaderboard'; tournamentId: number }
}
export type WindowMessage = WindowMessagesByType[keyof WindowMessagesByType]
export type WindowStartData = WindowMessagesByType['startData']

/** A window's message handlers, by message type. */
export type WindowMessageHandlers = {
  [Type in keyof WindowMessagesByType]?: (message: WindowMessagesByType[Type], from: PageWindow) => void
}

/** Returns a message's type, which can be in the field `type` or `message`. Some messages consist only of the type. */
function getMessageType(data: unknown) {
  if (typeof data !== 'object' || !data) return data
  const { type, message } = data as { type?: unknown; message?: unknown }
  return type ?? message
}

/** Returns whether a window belongs to the app. Messages from all other windows are ignored. */
function isAppWindow(page: PageWindow) {
  const thisWindow = getWindowApi().getThisWindow()
  return page === thisWindow?.opener || page === thisWindow?.lobbyWindow || Object.values(gameWindows()).includes(page)
}

/** Subscribes to messages from the app's other windows. Returns the function that unsubscribes. */
export const subscribeToWindowMessages = (handlers: WindowMessageHandlers) =>
  getWindowApi().onMessage((message, from) => {
    const type = getMessageType(message)
    if (typeof type !== 'string' || !Object.hasOwn(handlers, type) || !isAppWindow(from)) return
    const handler = handlers[type as keyof WindowMessagesByType] as (message: unknown, from: PageWindow) => void
    handler(message, from)
  })

export const sendToWindow = (page: PageWindow, message: WindowMessage) => getWindowApi().sendMessage(page, message)

/** The window that opened this one. Stored here, because the lobby may replace it as the opener. */
let originalOpener: PageWindow | undefined

export function sendToOpener(message: WindowMessage) {
  const thisWindow = getWindowApi().getThisWindow()
  originalOpener ??= thisWindow && getWindowApi().getOpener(thisWindow)
  if (originalOpener && !originalOpener.closed) sendToWindow(originalOpener, message)
  else originalOpener = undefined
}

export function sendToLobby(message: WindowMessage) {
  const lobby = getWindowApi().getThisWindow()?.lobbyWindow
  if (lobby) sendToWindow(lobby, message)
}

/** Sends a message from the lobby to all other windows except `excluded`, which is usually the sender. */
export function sendToOtherWindows(message: WindowMessage, excluded?: PageWindow) {
  for (const page of Object.values(gameWindows())) if (!page.closed && page !== excluded) sendToWindow(page, message)
}
