import { toNumber, type NumberLike } from '#poker/core/toNumber'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { toText } from '#shared/text'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import type { BalanceRefreshResponse, TopupLoadResponse } from '#poker/services/protocol/account'
import { readMessage } from '#poker/services/transport/readMessage'
import { NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { findOwnSeat } from '../players'
import { getOwnUserId } from '../ownUser'
import { createUnsentReply, type TableSession } from '../session'
import { getErrorMessage, showTableToast } from '../toast'
import { awaitUrgentResponse } from './awaitUrgentResponse'
import { INVALID_AMOUNT, isValidAmount } from './isValidAmount'

/**
 * Requests the player's balance. Unlike in the balance message that a table pushes, 0 is a valid balance here: all the
 * player's money may be on the table. The server doesn't use `roomId`, so some callers pass the player's seat number.
 */
export function balanceRefreshRequest(table: TableSession, roomId: NumberLike) {
  const mode = table.getGameType() === StaticKey.LOBBY_PRACTICE_ID ? 'demo' : 'real'
  return table.send('BalanceRefreshRequest', { roomId, mode }, (reply) => {
    const response = readMessage<BalanceRefreshResponse>(reply)
    const profile = StaticKey.PROFILE_INFO_DATA
    if (response && profile && mode === 'real')
      profile.realBalance = toNumber(response.realBalance, profile.realBalance)
    if (response && profile && mode === 'demo')
      profile.practiceBalance = toNumber(response.playMoneyBalance, profile.practiceBalance)
    table.responseAccumulator(reply)
  })
}

/** Error codes that the top-up popup explains to the player. */
const ERRORS_SHOWN_IN_POPUP = [102, 103, 105, 106]

/**
 * Asks the server how many chips the player can add. `isConfirmed` means that the player has confirmed the server's
 * notice. Open the top-up popup before calling this, because a refusal closes it.
 */
export function topupLoadRequest(table: TableSession, tableId: NumberLike, isConfirmed?: unknown) {
  const tableIndex = findOwnSeat(table.boardModel)?.tableIndex
  // Without a connection, the player's seat is unknown.
  if (tableIndex === undefined) return showTopUpRefusal(table)
  return table.send('TopupLoadRequest', { tableId, override: isConfirmed ? 1 : 0, tableIndex }, (reply) => {
    const response = readMessage<TopupLoadResponse>(reply)
    if (response && (response.topupLoad || ERRORS_SHOWN_IN_POPUP.includes(toNumber(response.errorCode))))
      showTopUpOffer(table, response)
    else showTopUpRefusal(table, { ...response, message: toText(response?.message) || getErrorMessage(reply) })
  })
}

function showTopUpOffer(table: TableSession, response: TopupLoadResponse) {
  const offer = { ...response, blind: table.boardModel.buyInInfo.blinds, buyMaxAmount: response.maximumBuyIn }
  table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.SHOW_TOPUP_POPUP, true, offer)
}

function showTopUpRefusal(table: TableSession, refusal = { message: getErrorMessage({ err: NOT_CONNECTED }) }) {
  showTableToast(table, refusal.message)
  // Close the top-up popup, which was opened before the request.
  table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.SHOW_TOPUP_POPUP, false, refusal)
}

export function sendTopupRequest(table: TableSession, tableId: NumberLike, amount: NumberLike) {
  const topupAmount = Number(amount)
  return isValidAmount(topupAmount)
    ? awaitUrgentResponse(table, table.send('TopupRequest', { tableId, topupAmount }))
    : createUnsentReply(INVALID_AMOUNT)
}

/** All preferences except the options for the bet presets, which come from the server. */
type PreferencesToSave = Omit<ThemeEngineObject, 'customBetOptionsPreFlop' | 'customBetOptionsPostFlop'>
export const themeEngineRequest = (table: TableSession, themeEngineObject: PreferencesToSave) =>
  table.send('ThemeEngineRequest', { userId: StaticKey.PROFILE_INFO_DATA?.userId ?? 0, themeEngineObject })

/**
 * Requests a page of the hand history; the first page is 1. The response is ignored if the popup has been closed or
 * reopened.
 */
export function handHistoryRequest(table: TableSession, roomId: NumberLike, page: number) {
  const pages = StaticKey.HAND_HISTORY_MODEL_DATA
  return table.send('HandHistoryRequest', { roomId, handIndex: page }, (reply) => {
    if (pages === StaticKey.HAND_HISTORY_MODEL_DATA) table.responseAccumulator(reply)
  })
}

export const sendUserStatsRequest = (table: TableSession, userId: NumberLike) =>
  table.sendWithoutLobbyId('PlayerStatsRequest', { userId, roomId: table.boardModel.roomId }, table.responseAccumulator)
export const sendUsersGameStatisticsRequest = (table: TableSession, tableId: NumberLike) =>
  table.sendWithoutLobbyId('GameStatisticsRequest', { userId: getOwnUserId(), tableId }, table.responseAccumulator)
export const sendUsersProfitLossRequest = (table: TableSession, tableId: NumberLike) =>
  table.sendWithoutLobbyId('UsersProfitLossRequest', { userId: getOwnUserId(), tableId }, table.responseAccumulator)
