import type { Num } from '#poker/core/num'
import type { Reply } from '#poker/services/protocol/envelope'
import { readMessage } from '#poker/services/transport/readMessage'
import { log } from '#shared/log'
import { accountRoutes } from './account'
import { isFilled, type BoardModel } from './boardModel'
import { bettingRoutes } from './hand/betting'
import { dealingRoutes, isUnderWay } from './hand/dealing'
import { showdownRoutes } from './hand/showdown'
import { shownCardsRoutes } from './hand/shownCards'
import { turnRoutes } from './hand/turn'
import { pictureRoutes } from './picture'
import { preferencesRoutes } from './preferences'
import { balanceRefreshRequest } from './requests/account'
import type { RoutedAction, RoutedMessage, TableRoutes } from './routes'
import { leavingRoutes } from './seats/leaving'
import { seatingRoutes } from './seats/seating'
import { waitingRoutes } from './seats/waiting'
import { isOthers, isOwn } from './self'
import type { TableSession } from './session'
import { statisticsRoutes } from './statistics'
import { dropCards, playerTableTimerResponse, recordAt, tellOpenTables, updateActiveTable } from './openTables/strip'
import { showInTitle } from './openTables/windowTitle'
import { chatRoutes } from './talk/chat'
import { notesRoutes } from './talk/notes'
import { tableNewsRoutes } from './tournament/tableNews'
import { tournamentRoutes } from './tournament/offers'

type Incoming = { action: RoutedAction; playGroupId?: unknown; userId?: Num; tableIndex?: Num; roomId?: unknown }
type Route = (table: TableSession, message: Incoming) => ReturnType<NonNullable<TableRoutes['InitResponse']>>

/** By the message's name. It comes from outside, so the table has no prototype to find things in. */
const routes = Object.assign(
  Object.create(null),
  pictureRoutes,
  seatingRoutes,
  leavingRoutes,
  waitingRoutes,
  dealingRoutes,
  turnRoutes,
  bettingRoutes,
  showdownRoutes,
  shownCardsRoutes,
  chatRoutes,
  notesRoutes,
  statisticsRoutes,
  preferencesRoutes,
  accountRoutes,
  tournamentRoutes,
  tableNewsRoutes,
) as Record<string, Route | undefined>

type Effects = { [Action in RoutedAction]?: (table: TableSession, message: RoutedMessage<Action>) => void }

const beforehand: Effects = {
  UserButtonActionResponse: (table, message) => table.updatingRemainExtraTimer(message),
  WinnerResponse: (table, message) => void (table.boardModel.paidHand = message.playGroupId),
}

/** What the open tables' strip and the balance hear once the views know. */
const afterwards: Effects = {
  SpectatorResponse: showNewHand,
  StartGameResponse: showNewHand,
  ResetResponse: (table) => showInStrip(table, {}, true),
  RoundStopResponse: (table) => showInStrip(table, {}, true),
  UserButtonActionResponse(table) {
    if (recordAt(table)?.active) tellOpenTables()
    // The pot of a table behind changes together with what is seen of the one in front: the page draws once for both.
    else table.coreGameHandler.tellLate(tellOpenTables)
  },
  WinnerResponse: tellOpenTables,
  JoinTableResponse(table, { errorCode, userId, tableIndex }) {
    if (!errorCode && isOwn(userId)) void balanceRefreshRequest(table, tableIndex)
  },
  UserStandActionResponse(table, { userId, tableIndex }) {
    if (!isOwn(userId)) return
    dropCards(table)
    void balanceRefreshRequest(table, tableIndex)
  },
}

function showNewHand(table: TableSession, message: Parameters<typeof updateActiveTable>[1]) {
  showInStrip(table, message)
  showInTitle(table.boardModel)
}

function showInStrip(table: TableSession, message: Parameters<typeof updateActiveTable>[1], isOver = false) {
  updateActiveTable(table, message, isOver)
  tellOpenTables()
}

/** These begin a hand, and some servers tell them again while it is played. */
const DEALS = new Set<string>(['SpectatorResponse', 'StartGameResponse'])

/** Once the pots are paid, these would take chips out of a winner's stack again. */
const BETTING = new Set<string>(['UserButtonActionResponse', 'TimeRemainResponse', 'RoundResponse', 'FlipCardResponse'])

/** Late messages of an earlier hand must not touch the one being played. */
function isStale(board: BoardModel, { action, playGroupId }: Incoming) {
  const { boardInfo, boardCardsInfo, paidHand } = board
  if (action === 'InitResponse' || playGroupId === undefined || playGroupId === null) return false
  if (DEALS.has(action)) return isUnderWay(board, playGroupId)
  // The winners may be told again while they are shown, not once the table is clean.
  const isToldAgain = action === 'WinnerResponse' && !boardCardsInfo.isWin
  if (playGroupId === paidHand && (BETTING.has(action) || isToldAgain)) return true
  return boardInfo.playGroupId > 0 && playGroupId !== boardInfo.playGroupId
}

/** These mean one player's own affairs. Some servers tell them to the whole table. */
const PERSONAL = new Set<string>([
  'IpBlockResponse',
  'RebuyAutoResponse',
  'ReservedAutoResponse',
  'ShowCardResponse',
  'TopupResponse',
])

/** The one door for pushes, answers and the session's own messages. Each is finished before the next is read. */
export function routeMessage(table: TableSession, reply: Pick<Reply, 'data'>) {
  const message = readMessage<Incoming>(reply)
  const route = typeof message?.action === 'string' ? routes[message.action] : undefined
  if (!message || !route || (isFilled(table.boardModel) && isStale(table.boardModel, message))) return
  if (PERSONAL.has(message.action) && isOthers(message.userId)) return
  try {
    take(table, message, route)
  } catch (error) {
    log('TABLE', message.action, message.roomId, error instanceof Error ? error.message : '')
    // Half of it may have been applied.
    if (message.action !== 'InitResponse') table.refresh()
  }
}

function take(table: TableSession, message: Incoming, route: Route) {
  const { action, userId, tableIndex } = message
  beforehand[action]?.(table, message as never)
  const outcome = route(table, message)
  playerTableTimerResponse(message, table)
  if (outcome === false) return
  table.pushUpdatesToCore(outcome?.as ?? action, outcome?.extra ?? { userId, tableIndex })
  afterwards[action]?.(table, message as never)
}
