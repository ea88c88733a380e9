import { num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { text } from '#shared/text'
import { tell } from '#poker/services/tell'
import type { TableRoutes } from './routes'
import { toast } from './toast'

/** What the server tells the signed-in player himself: his money, and notices. */
export const accountRoutes: TableRoutes = {
  /** Untold, a balance of 0 means that the server says nothing about it. */
  BalanceRefreshResponse(_table, { realBalance, playMoneyBalance }) {
    const profile = StaticKey.PROFILE_INFO_DATA
    if (!profile) return false
    profile.realBalance = num(realBalance) || profile.realBalance
    profile.practiceBalance = num(playMoneyBalance) || profile.practiceBalance
    tell('PLAYER_BALANCE_UPDATE', profile)
    return false
  },

  TopupResponse(table, answer) {
    toast(table, text(answer.message))
    table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.SHOW_TOPUP_POPUP, false, answer)
    return false
  },

  ReservedAutoResponse: () => undefined,

  IpBlockResponse({ boardModel }, message) {
    boardModel.ipRestriction = true
    return { extra: message }
  },

  PromotionalMessageResponse({ boardModel }, message) {
    const { messageDesc, messageId } = message
    boardModel.serverMessage = { message: text(messageDesc), messageId: num(messageId) }
    return { extra: message }
  },
}
