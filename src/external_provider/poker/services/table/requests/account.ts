import { num, type Num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { text } from '#shared/text'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import type { BalanceRefreshResponse, TopupLoadResponse } from '#poker/services/protocol/account'
import { readMessage } from '#poker/services/transport/readMessage'
import { NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { ownSeat } from '../players'
import { ownUserId } from '../self'
import { notSent, type TableSession } from '../session'
import { reasonOf, toast } from '../toast'
import { answerTo } from './answerTo'
import { isAmount } from './isAmount'

/** The balance that was asked for counts even when it is 0: everything may lie on the table. */
export function balanceRefreshRequest(table: TableSession, roomId: Num) {
  const mode = table.getGameType() === StaticKey.LOBBY_PRACTICE_ID ? 'demo' : 'real'
  return table.send('BalanceRefreshRequest', { roomId, mode }, (reply) => {
    const answer = readMessage<BalanceRefreshResponse>(reply)
    const profile = StaticKey.PROFILE_INFO_DATA
    if (answer && profile && mode === 'real') profile.realBalance = num(answer.realBalance, profile.realBalance)
    if (answer && profile && mode === 'demo')
      profile.practiceBalance = num(answer.playMoneyBalance, profile.practiceBalance)
    table.responseAccumulator(reply)
  })
}

/** The server's reasons that the top-up popup explains itself. */
const EXPLAINED = [102, 103, 105, 106]

/** Asks what may be added to the own stack. Whoever opens the popup does so before: a refusal closes it. */
export function topupLoadRequest(table: TableSession, tableId: Num, override?: unknown) {
  const tableIndex = ownSeat(table.boardModel)?.tableIndex
  // Without a connection nobody is known to sit anywhere.
  if (tableIndex === undefined) return refuseTopUp(table)
  return table.send('TopupLoadRequest', { tableId, override: override ? 1 : 0, tableIndex }, (reply) => {
    const answer = readMessage<TopupLoadResponse>(reply)
    if (answer && (answer.topupLoad || EXPLAINED.includes(num(answer.errorCode)))) offerTopUp(table, answer)
    else refuseTopUp(table, { ...answer, message: text(answer?.message) || reasonOf(reply) })
  })
}

function offerTopUp(table: TableSession, answer: TopupLoadResponse) {
  const offer = { ...answer, blind: table.boardModel.buyInInfo.blinds, buyMaxAmount: answer.maximumBuyIn }
  table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.SHOW_TOPUP_POPUP, true, offer)
}

function refuseTopUp(table: TableSession, refusal = { message: reasonOf({ err: NOT_CONNECTED }) }) {
  toast(table, refusal.message)
  // The popup was waiting for an offer.
  table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.SHOW_TOPUP_POPUP, false, refusal)
}

export function sendTopupRequest(table: TableSession, tableId: Num, amount: Num) {
  const topupAmount = Number(amount)
  return isAmount(topupAmount)
    ? answerTo(table, table.send('TopupRequest', { tableId, topupAmount }))
    : notSent('no amount')
}

/** The whole object; the server knows the options of the bet presets. */
type ThemeToSave = Omit<ThemeEngineObject, 'customBetOptionsPreFlop' | 'customBetOptionsPostFlop'>
export const themeEngineRequest = (table: TableSession, themeEngineObject: ThemeToSave) =>
  table.send('ThemeEngineRequest', { userId: StaticKey.PROFILE_INFO_DATA?.userId ?? 0, themeEngineObject })

/** The pages belong to the popup that asked: one that was opened anew does not get them. */
export function handHistoryRequest(table: TableSession, roomId: Num, handIndex: number) {
  const pages = StaticKey.HAND_HISTORY_MODEL_DATA
  return table.send('HandHistoryRequest', { roomId, handIndex }, (reply) => {
    if (pages === StaticKey.HAND_HISTORY_MODEL_DATA) table.responseAccumulator(reply)
  })
}

export const sendUserStatsRequest = (table: TableSession, userId: Num) =>
  table.sendPlain('PlayerStatsRequest', { userId, roomId: table.boardModel.roomId }, table.responseAccumulator)
export const sendUsersGameStatisticsRequest = (table: TableSession, tableId: Num) =>
  table.sendPlain('GameStatisticsRequest', { userId: ownUserId(), tableId }, table.responseAccumulator)
export const sendUsersProfitLossRequest = (table: TableSession, tableId: Num) =>
  table.sendPlain('UsersProfitLossRequest', { userId: ownUserId(), tableId }, table.responseAccumulator)
