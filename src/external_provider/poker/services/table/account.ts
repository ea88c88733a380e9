import { num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { text } from '#shared/text'
import { tell } from '#poker/services/tell'
import type { TableRoutes } from './routes'
import { isOwn } from './self'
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
    if (!isOwn(answer.userId)) return false
    toast(table, text(answer.message))
    table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.SHOW_TOPUP_POPUP, false, answer)
    return false
  },

  ReservedAutoResponse: (_table, { userId }) => (isOwn(userId) ? undefined : false),

  IpBlockResponse({ boardModel }, message) {
    boardModel.ipRestriction = isOwn(message.userId)
    return { extra: message }
  },

  PromotionalMessageResponse({ boardModel }, message) {
    const { messageDesc, messageId } = message
    boardModel.serverMessage = { message: text(messageDesc), messageId: num(messageId) }
    return { extra: message }
  },
}
