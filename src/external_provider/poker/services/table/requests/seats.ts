import type { Num } from '#poker/core/num'
import type { TableRequests } from '#poker/services/protocol/tableRequests'
import { splitBoardId } from '../boardId'
import { ownSeat } from '../players'
import { ownUserId } from '../self'
import { notSent, type TableSession } from '../session'
import { answerTo } from './answerTo'
import { isAmount } from './isAmount'

export type SeatLocation = { latitude?: Num; longitude?: Num }

export const reserveSeatRequest = (
  table: TableSession,
  reserve: boolean,
  tableIndex: number,
  { latitude = '', longitude = '' }: SeatLocation = {},
) =>
  answerTo(
    table,
    table.send('ReservedRequest', {
      tableIndex,
      reserve,
      roomId: splitBoardId(table.boardId).roomId,
      latitude,
      longitude,
    }),
  )

export type BuyIn = { buyIn: number; tableIndex: number; autoTopup: boolean }

/** The answer opens the seat, whether it comes as an answer or as a push. */
export function joinTableRequest(table: TableSession, { buyIn, tableIndex, autoTopup }: BuyIn) {
  if (!isAmount(buyIn)) return notSent('no amount')
  const { roomId } = table.boardModel
  const fields = { tempBalance: String(buyIn), tableIndex, autoBuyIn: autoTopup, buyIn: true, roomId } as const
  return answerTo(table, table.send('JoinTableRequest', fields, table.responseAccumulator))
}

/** 1 comes in at once, 0 waits for the big blind. */
export const sendAutoBbRequest = (table: TableSession, { roomId, status }: { roomId: Num; status: number }) => {
  const tableIndex = ownSeat(table.boardModel)?.tableIndex ?? -1
  return table.send('waitBBStateRequest', { tableIndex, roomId, status, autoPostBBCheckBox: true })
}

/** Asks for a seat at any table of the same group. */
export const findSeat = (table: TableSession) => {
  const { boardModel, activeTableModel } = table
  const { lobbyId, gameId } = boardModel
  return table.sendPlain('CashGameGroupTableOpenRequest', {
    lobbyId,
    gameId,
    groupId: activeTableModel?.groupId,
    userId: ownUserId(),
    coinType: activeTableModel?.coinType,
  })
}

export const sitOutRequest = (table: TableSession, sitOut: boolean, roomId: Num) =>
  table.send('SitoutRequest', { sitOut, type: 1, roomId })
/** Tries once. What a player presses is `connection.leaveSeat`, which says it until the server has heard it. */
export const sendLeaveSeatRequest = (table: TableSession, seat: TableRequests['StandRequest']) =>
  answerTo(table, table.send('StandRequest', seat))
export const sendJoinWaitingTableRequest = (table: TableSession, add: boolean, roomId: Num) =>
  table.send('WaitingListRequest', { add, roomId })
