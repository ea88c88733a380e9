import type { NumberLike } from '#poker/core/toNumber'
import type { TableRequests } from '#poker/services/protocol/tableRequests'
import { splitBoardId } from '../boardId'
import { findOwnSeat } from '../players'
import { getOwnUserId } from '../ownUser'
import { createUnsentReply, type TableSession } from '../session'
import { awaitUrgentResponse } from './awaitUrgentResponse'
import { INVALID_AMOUNT, isValidAmount } from './isValidAmount'

export type SeatLocation = { latitude?: NumberLike; longitude?: NumberLike }

/** Reserves a seat, or releases the reserved seat if `isReserving` is false. */
export const reserveSeatRequest = (
  table: TableSession,
  isReserving: boolean,
  tableIndex: number,
  { latitude = '', longitude = '' }: SeatLocation = {},
) =>
  awaitUrgentResponse(
    table,
    table.send('ReservedRequest', {
      tableIndex,
      reserve: isReserving,
      roomId: splitBoardId(table.boardId).roomId,
      latitude,
      longitude,
    }),
  )

export type BuyIn = { buyIn: number; tableIndex: number; autoTopup: boolean }

/**
 * Buys in at a reserved seat. The result may arrive as a response or as a push message, and both are handled the same
 * way.
 */
export function joinTableRequest(table: TableSession, { buyIn, tableIndex, autoTopup }: BuyIn) {
  if (!isValidAmount(buyIn)) return createUnsentReply(INVALID_AMOUNT)
  const { roomId } = table.boardModel
  const fields = { tempBalance: String(buyIn), tableIndex, autoBuyIn: autoTopup, buyIn: true, roomId } as const
  return awaitUrgentResponse(table, table.send('JoinTableRequest', fields, table.responseAccumulator))
}

/** Chooses when the player is dealt in. `status` 1: in the next hand. 0: only when they get the big blind. */
export const sendAutoBbRequest = (table: TableSession, { roomId, status }: { roomId: NumberLike; status: number }) => {
  const tableIndex = findOwnSeat(table.boardModel)?.tableIndex ?? -1
  return table.send('waitBBStateRequest', { tableIndex, roomId, status, autoPostBBCheckBox: true })
}

/** Unused. Asks the server for another table from this table's group. */
export const findSeat = (table: TableSession) => {
  const { boardModel, activeTableModel } = table
  const { lobbyId, gameId } = boardModel
  return table.sendWithoutLobbyId('CashGameGroupTableOpenRequest', {
    lobbyId,
    gameId,
    groupId: activeTableModel?.groupId,
    userId: getOwnUserId(),
    coinType: activeTableModel?.coinType,
  })
}

export const sitOutRequest = (table: TableSession, sitOut: boolean, roomId: NumberLike) =>
  table.send('SitoutRequest', { sitOut, type: 1, roomId })
/**
 * Gives up the player's seat, but sends the request only once. The "Leave Seat" button uses `connection.leaveSeat`,
 * which repeats the request until the server responds.
 */
export const sendLeaveSeatRequest = (table: TableSession, seat: TableRequests['StandRequest']) =>
  awaitUrgentResponse(table, table.send('StandRequest', seat))
export const sendJoinWaitingTableRequest = (table: TableSession, isJoining: boolean, roomId: NumberLike) =>
  table.send('WaitingListRequest', { add: isJoining, roomId })
