import { toNumber } from '#poker/core/toNumber'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { toText } from '#shared/text'
import { emitPokerEvent } from '#poker/services/uiEvents'
import type { TableRoutes } from './routes'
import { showTableToast } from './toast'

/** Handles balance updates, top-ups and notices from the server. */
export const accountRoutes = {
  /** Ignores balances of 0. In a push message, 0 stands for a balance that the server has left out. */
  BalanceRefreshResponse(_table, { realBalance, playMoneyBalance }) {
    const profile = StaticKey.PROFILE_INFO_DATA
    if (!profile) return false
    profile.realBalance = toNumber(realBalance) || profile.realBalance
    profile.practiceBalance = toNumber(playMoneyBalance) || profile.practiceBalance
    emitPokerEvent('PLAYER_BALANCE_UPDATE', profile)
    return false
  },

  TopupResponse(table, message) {
    showTableToast(table, toText(message.message))
    table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.SHOW_TOPUP_POPUP, false, message)
    return false
  },

  ReservedAutoResponse: () => undefined,

  IpBlockResponse({ boardModel }, message) {
    boardModel.ipRestriction = true
    return { extra: message }
  },

  PromotionalMessageResponse({ boardModel }, message) {
    const { messageDesc, messageId } = message
    boardModel.serverMessage = { message: toText(messageDesc), messageId: toNumber(messageId) }
    return { extra: message }
  },
} satisfies TableRoutes
