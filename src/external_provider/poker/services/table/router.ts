import type { NumberLike } from '#poker/core/toNumber'
import type { Reply } from '#poker/services/protocol/envelope'
import { readMessage } from '#poker/services/transport/readMessage'
import { logWarning } from '#shared/log'
import { accountRoutes } from './account'
import { hasSnapshot, type BoardModel } from './boardModel'
import { bettingRoutes } from './hand/betting'
import { dealingRoutes, hasBettingStarted } from './hand/dealing'
import { showdownRoutes } from './hand/showdown'
import { shownCardsRoutes } from './hand/shownCards'
import { turnRoutes } from './hand/turn'
import { snapshotRoutes } from './snapshot'
import { preferencesRoutes } from './preferences'
import { balanceRefreshRequest } from './requests/account'
import type { RoutedAction, RoutedMessage, TableRoutes } from './routes'
import { leavingRoutes } from './seats/leaving'
import { seatingRoutes } from './seats/seating'
import { waitingRoutes } from './seats/waiting'
import { isOtherPlayer, isOwnUserId } from './ownUser'
import type { TableSession } from './session'
import { statisticsRoutes } from './statistics'
import {
  clearTileCards,
  playerTableTimerResponse,
  findOpenTable,
  emitAllTileUpdates,
  updateActiveTable,
} from './openTables/tableStrip'
import { updateWindowTitle } from './openTables/windowTitle'
import { chatRoutes } from './talk/chat'
import { notesRoutes } from './talk/notes'
import { tournamentEventRoutes } from './tournament/tournamentEvents'
import { tournamentRoutes } from './tournament/offers'

type IncomingMessage = {
  action: RoutedAction
  playGroupId?: unknown
  userId?: NumberLike
  tableIndex?: NumberLike
  roomId?: unknown
}
type MessageHandler = (
  table: TableSession,
  message: IncomingMessage,
) => ReturnType<NonNullable<TableRoutes['InitResponse']>>

/**
 * Handlers by message name. The object has no prototype, so that a message called "constructor" has no handler.
 * "BurstPopupResponse" is ignored.
 */
const messageHandlers = Object.assign(Object.create(null), {
  ...snapshotRoutes,
  ...seatingRoutes,
  ...leavingRoutes,
  ...waitingRoutes,
  ...dealingRoutes,
  ...turnRoutes,
  ...bettingRoutes,
  ...showdownRoutes,
  ...shownCardsRoutes,
  ...chatRoutes,
  ...notesRoutes,
  ...statisticsRoutes,
  ...preferencesRoutes,
  ...accountRoutes,
  ...tournamentRoutes,
  ...tournamentEventRoutes,
} satisfies Omit<Required<TableRoutes>, 'BurstPopupResponse'>) as Record<string, MessageHandler | undefined>

type SideEffects = { [Action in RoutedAction]?: (table: TableSession, message: RoutedMessage<Action>) => void }

const effectsBeforeHandler: SideEffects = {
  UserButtonActionResponse: (table, message) => table.updatingRemainExtraTimer(message),
  WinnerResponse: (table, message) => void (table.boardModel.paidHand = message.playGroupId),
}

/** Updates the table strip and the balance after the views have been notified. */
const effectsAfterViewUpdate: SideEffects = {
  SpectatorResponse: updateTileAndTitle,
  StartGameResponse: updateTileAndTitle,
  ResetResponse: (table) => updateTableTile(table, {}, true),
  RoundStopResponse: (table) => updateTableTile(table, {}, true),
  UserButtonActionResponse(table) {
    if (findOpenTable(table)?.active) emitAllTileUpdates()
    // A background table's pot isn't urgent, so combine its update with others.
    else table.coreGameHandler.scheduleMinorUpdate(emitAllTileUpdates)
  },
  WinnerResponse: emitAllTileUpdates,
  JoinTableResponse(table, { errorCode, userId, tableIndex }) {
    if (!errorCode && isOwnUserId(userId)) void balanceRefreshRequest(table, tableIndex)
  },
  UserStandActionResponse(table, { userId, tableIndex }) {
    if (!isOwnUserId(userId)) return
    clearTileCards(table)
    void balanceRefreshRequest(table, tableIndex)
  },
}

function updateTileAndTitle(table: TableSession, message: Parameters<typeof updateActiveTable>[1]) {
  updateTableTile(table, message)
  updateWindowTitle(table.boardModel)
}

function updateTableTile(table: TableSession, message: Parameters<typeof updateActiveTable>[1], isReset = false) {
  updateActiveTable(table, message, isReset)
  emitAllTileUpdates()
}

/** Messages that start a hand. Some servers repeat them during the hand. */
const DEAL_MESSAGES = new Set<string>(['SpectatorResponse', 'StartGameResponse'])

/** Messages that are ignored after the pots are paid, because they would undo the payout on the board. */
const BETTING_MESSAGES = new Set<string>([
  'UserButtonActionResponse',
  'TimeRemainResponse',
  'RoundResponse',
  'FlipCardResponse',
])

/** Whether a message belongs to another hand, or to a phase of the current hand that is over. */
function isMessageOutdated(board: BoardModel, { action, playGroupId }: IncomingMessage) {
  const { boardInfo, boardCardsInfo, paidHand } = board
  if (action === 'InitResponse' || playGroupId === undefined || playGroupId === null) return false
  if (DEAL_MESSAGES.has(action)) return hasBettingStarted(board, playGroupId)
  // Accept a repeated winner message while the winners are shown, but not after the table has been cleared.
  const isLateRepeat = action === 'WinnerResponse' && !boardCardsInfo.isWin
  if (playGroupId === paidHand && (BETTING_MESSAGES.has(action) || isLateRepeat)) return true
  return boardInfo.playGroupId > 0 && playGroupId !== boardInfo.playGroupId
}

/** Messages for a single player. Some servers send them to the whole table, so those for other players are ignored. */
const PERSONAL_MESSAGES = new Set<string>([
  'IpBlockResponse',
  'RebuyAutoResponse',
  'ReservedAutoResponse',
  'ShowCardResponse',
  'TopupResponse',
])

/**
 * Passes a push message, response or local message to its handler and then updates the views. All this is synchronous,
 * so each message is finished before the next one.
 */
export function routeMessage(table: TableSession, reply: Pick<Reply, 'data'>) {
  const message = readMessage<IncomingMessage>(reply)
  const route = typeof message?.action === 'string' ? messageHandlers[message.action] : undefined
  if (!message || !route || (hasSnapshot(table.boardModel) && isMessageOutdated(table.boardModel, message))) return
  if (PERSONAL_MESSAGES.has(message.action) && isOtherPlayer(message.userId)) return
  try {
    handleMessage(table, message, route)
  } catch (error) {
    logWarning('TABLE', message.action, message.roomId, error instanceof Error ? error.message : '')
    // The message may be only partly applied, so request a new snapshot.
    if (message.action !== 'InitResponse') table.refresh()
  }
}

function handleMessage(table: TableSession, message: IncomingMessage, route: MessageHandler) {
  const { action, userId, tableIndex } = message
  effectsBeforeHandler[action]?.(table, message as never)
  const result = route(table, message)
  playerTableTimerResponse(message, table)
  if (result === false) return
  table.pushUpdatesToCore(result?.as ?? action, result?.extra ?? { userId, tableIndex })
  effectsAfterViewUpdate[action]?.(table, message as never)
}
