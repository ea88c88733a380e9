import type { BalanceRefreshResponse, TopupLoadResponse } from '#poker/services/protocol/account'
import { inCents, inMoney, type Account } from '../accounts'
import { showStack } from './buyIn'
import type { CashTable } from './CashTable'
import { handOf } from './Play'
import { buyChips, type Player } from './Player'

export const balances = ({ realBalance, practiceBalance }: Account): BalanceRefreshResponse => ({
  action: 'BalanceRefreshResponse',
  realBalance,
  playMoneyBalance: practiceBalance,
})

const OFFER = { POSSIBLE: 0, BALANCE: 102, FULL: 103 }

/** How much a player can add: up to the table's limit, in whole units where the range has room for them. */
function range(table: CashTable, { stack, topUp }: Player) {
  const most = table.limits.max - stack - topUp
  return { most, least: Math.min(most, Math.max(100, table.limits.min - stack - topUp)) }
}

export function topUpOffer(table: CashTable, player: Player): TopupLoadResponse {
  const balance = player.account.balance(table.purse)
  const { most, least } = range(table, player)
  const errorCode = most <= 0 ? OFFER.FULL : balance < least ? OFFER.BALANCE : OFFER.POSSIBLE
  return {
    action: 'TopupLoadResponse',
    topupLoad: errorCode === OFFER.POSSIBLE,
    errorCode,
    message: errorCode === OFFER.FULL ? 'You already have the largest stack you can buy at this table.' : '',
    balance: inMoney(balance),
    minimumBuyIn: inMoney(Math.max(0, least)),
    maximumBuyIn: inMoney(Math.max(0, most)),
    tableId: table.roomId,
  }
}

/** Buys more chips. During a hand they wait beside the stack, so that nobody bets with them yet. */
export function topUp(table: CashTable, player: Player, amount: number) {
  const { account } = player
  const answer = (message: string) =>
    table.tell(account.userId, { action: 'TopupResponse', userId: account.userId, message })
  const cents = inCents(amount)
  const { most } = range(table, player)
  if (!Number.isSafeInteger(cents) || cents <= 0 || cents > most || cents > account.balance(table.purse)) {
    return answer('This amount cannot be added.')
  }
  account.move(table.purse, -cents)
  if (!handOf(table.play, player)) {
    buyChips(player, cents)
    showStack(table, player)
    return answer(`${inMoney(cents)} has been added to your stack.`)
  }
  player.topUp += cents
  player.session.boughtIn += cents
  answer(`${inMoney(cents)} will be added to your stack after this hand.`)
}
