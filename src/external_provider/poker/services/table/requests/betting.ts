import type { Num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { TableRequests } from '#poker/services/protocol/tableRequests'
import { NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { notSent, type TableSession } from '../session'
import { reasonOf, tellFailure } from '../toast'
import { answerTo } from './answerTo'
import { isAmount } from './isAmount'

/** Raising and betting are one request: the chips to add now. */
export function raiseRequest(table: TableSession, roomId: Num, amount: Num) {
  const betAmount = Number(amount)
  return isAmount(betAmount) ? act(table, 'RaiseRequest', { roomId, betAmount }) : notSent('no amount')
}

/** Chooses ahead of the own turn; -1 takes the choice back. */
export function sendAdvancedCheckboxRequest(table: TableSession, roomId: Num, checkKey: number, amount: Num = 0) {
  const betAmount = Number(amount)
  return isAmount(betAmount)
    ? table.send('AdvancedCheckUpdateAction', { roomId, checkKey, betAmount })
    : notSent('no amount')
}

export const callRequest = (table: TableSession, roomId: Num) => act(table, 'CallRequest', { roomId })
export const checkRequest = (table: TableSession, roomId: Num) => act(table, 'CheckRequest', { roomId })
export const foldRequest = (table: TableSession, roomId: Num) => act(table, 'FoldRequest', { roomId })
export const straddleRequest = (table: TableSession, straddle: boolean, _boardId: string, roomId: Num) =>
  table.send('StraddleRequest', { straddle, roomId })
export const autoMuckRequest = (table: TableSession, choice: TableRequests['AutoMuckRequest']) =>
  table.send('AutoMuckRequest', choice)

type Action = 'CallRequest' | 'CheckRequest' | 'FoldRequest' | 'RaiseRequest'

/** One answer a turn. A refused one leaves the turn open, and the player reads why. */
async function act<Type extends Action>(table: TableSession, type: Type, fields: TableRequests[Type]) {
  const { turn, userActions } = table.boardModel
  if (!userActions.actionModel.show || turn.isAnswered) return notSent('not his turn')
  turn.isAnswered = true
  table.emit(PokerEventNames.OWN_ACTIONS_UPDATE)
  const reply = await answerTo(table, table.send(type, fields))
  if (reply.err) {
    turn.isAnswered = false
    table.emit(PokerEventNames.OWN_ACTIONS_UPDATE)
    // Without its line the table says itself how it stands.
    if (reply.err !== NOT_CONNECTED) tellFailure(table, reasonOf(reply))
  }
  return reply
}
