import type { NumberLike } from '#poker/core/toNumber'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { TableRequests } from '#poker/services/protocol/tableRequests'
import { NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { updateTileCountdown } from '../openTables/tableStrip'
import { createUnsentReply, type TableSession } from '../session'
import { getErrorMessage, showRequestFailure } from '../toast'
import { awaitUrgentResponse } from './awaitUrgentResponse'
import { INVALID_AMOUNT, isValidAmount } from './isValidAmount'

/** Bets or raises. `amount` is the number of chips that the player adds now. */
export function raiseRequest(table: TableSession, roomId: NumberLike, amount: NumberLike) {
  const betAmount = Number(amount)
  return isValidAmount(betAmount)
    ? sendBettingAction(table, 'RaiseRequest', { roomId, betAmount })
    : createUnsentReply(INVALID_AMOUNT)
}

/**
 * Sends the player's pre-action. `checkKey` is the code of the ticked checkbox, or -1 for none. `callAmount` is the
 * amount that the player agrees to call; only "Call" needs it.
 */
export function sendAdvancedCheckboxRequest(
  table: TableSession,
  roomId: NumberLike,
  checkKey: number,
  callAmount: NumberLike = 0,
) {
  const betAmount = Number(callAmount)
  return isValidAmount(betAmount)
    ? table.send('AdvancedCheckUpdateAction', { roomId, checkKey, betAmount })
    : createUnsentReply(INVALID_AMOUNT)
}

export const callRequest = (table: TableSession, roomId: NumberLike) =>
  sendBettingAction(table, 'CallRequest', { roomId })
export const checkRequest = (table: TableSession, roomId: NumberLike) =>
  sendBettingAction(table, 'CheckRequest', { roomId })
export const foldRequest = (table: TableSession, roomId: NumberLike) =>
  sendBettingAction(table, 'FoldRequest', { roomId })
export const straddleRequest = (table: TableSession, straddle: boolean, _boardId: string, roomId: NumberLike) =>
  table.send('StraddleRequest', { straddle, roomId })
export const autoMuckRequest = (table: TableSession, choice: TableRequests['AutoMuckRequest']) =>
  table.send('AutoMuckRequest', choice)

type BettingRequestType = 'CallRequest' | 'CheckRequest' | 'FoldRequest' | 'RaiseRequest'

/**
 * Sends the player's action, but only one per turn. If the server refuses it, tells the player why and lets them act
 * again.
 */
async function sendBettingAction<Type extends BettingRequestType>(
  table: TableSession,
  type: Type,
  fields: TableRequests[Type],
) {
  const { turn, userActions } = table.boardModel
  if (!userActions.actionModel.show || turn.hasActed) return createUnsentReply('not your turn')
  const setHasActed = (hasActed: boolean) => {
    turn.hasActed = hasActed
    updateTileCountdown(table)
    table.emit(PokerEventNames.OWN_ACTIONS_UPDATE)
  }
  setHasActed(true)
  const reply = await awaitUrgentResponse(table, table.send(type, fields))
  if (reply.err) {
    setHasActed(false)
    // Don't report a lost connection, because the table already shows it.
    if (reply.err !== NOT_CONNECTED) showRequestFailure(table, getErrorMessage(reply))
  }
  return reply
}
