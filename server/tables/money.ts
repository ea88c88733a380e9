import type { BalanceRefreshResponse, TopupLoadResponse } from '#poker/services/protocol/account'
import { toCents, centsToMoney, type Account } from '../accounts'
import { broadcastStack } from './buyIn'
import type { CashTable } from './CashTable'
import { findHandPlayer } from './Play'
import { addBoughtChips, type Player } from './Player'

export const createBalanceMessage = ({ realBalance, practiceBalance }: Account): BalanceRefreshResponse => ({
  action: 'BalanceRefreshResponse',
  realBalance,
  playMoneyBalance: practiceBalance,
})

const TOP_UP_CODES = { POSSIBLE: 0, BALANCE: 102, FULL: 103 }

/**
 * Returns the minimum and maximum top-up in cents. The maximum fills the stack up to the maximum buy-in. The minimum is
 * 100 cents, or more if the stack would still be below the minimum buy-in, but never exceeds the maximum.
 */
function getTopUpRange(table: CashTable, { stack, topUp }: Player) {
  const max = table.buyInLimits.max - stack - topUp
  return { max, min: Math.min(max, Math.max(100, table.buyInLimits.min - stack - topUp)) }
}

export function createTopUpOffer(table: CashTable, player: Player): TopupLoadResponse {
  const balance = player.account.getBalance(table.balanceType)
  const { max, min } = getTopUpRange(table, player)
  const errorCode = max <= 0 ? TOP_UP_CODES.FULL : balance < min ? TOP_UP_CODES.BALANCE : TOP_UP_CODES.POSSIBLE
  return {
    action: 'TopupLoadResponse',
    topupLoad: errorCode === TOP_UP_CODES.POSSIBLE,
    errorCode,
    message: errorCode === TOP_UP_CODES.FULL ? 'Your stack is already at the table maximum.' : '',
    balance: centsToMoney(balance),
    minimumBuyIn: centsToMoney(Math.max(0, min)),
    maximumBuyIn: centsToMoney(Math.max(0, max)),
    tableId: table.roomId,
  }
}

/** Buys more chips. During a hand, the player can't bet them yet: they are added to the stack when the hand is over. */
export function buyTopUp(table: CashTable, player: Player, amount: number) {
  const { account } = player
  const sendResult = (message: string) =>
    table.sendTo(account.userId, { action: 'TopupResponse', userId: account.userId, message })
  const cents = toCents(amount)
  const { max } = getTopUpRange(table, player)
  if (!Number.isSafeInteger(cents) || cents <= 0 || cents > max || cents > account.getBalance(table.balanceType)) {
    return sendResult("You can't add this amount. Please try another one.")
  }
  account.changeBalance(table.balanceType, -cents)
  if (!findHandPlayer(table.play, player)) {
    addBoughtChips(player, cents)
    broadcastStack(table, player)
    return sendResult(`${centsToMoney(cents)} has been added to your stack.`)
  }
  player.topUp += cents
  player.session.boughtIn += cents
  sendResult(`${centsToMoney(cents)} will be added to your stack after this hand.`)
}
