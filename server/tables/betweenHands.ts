import { showStack } from './buyIn'
import type { CashTable } from './CashTable'
import { buyChips, type Player } from './Player'
import { hold, offerSeats } from './reservations'
import { startSittingOut, vacate } from './seating'

const DEALS_AWAY = 10

export function betweenHands(table: CashTable) {
  for (const player of table.players) {
    if (player.reservation) continue
    const { stack } = player
    player.stack += player.topUp
    player.topUp = 0
    if (!player.isConnected && player.isSitOut) player.dealsAway += 1
    if (player.standsUpNext || player.dealsAway >= DEALS_AWAY) vacate(table, player)
    else if (player.stack === 0) buyAgain(table, player)
    // With the chips that he has just bought again, too.
    if (player.sitsOutNext && player.stack > 0) startSittingOut(table, player)
    if (player.stack > stack) showStack(table, player)
  }
  makeRoom(table)
}

/** The chips are gone: the house's players and those who asked for it buy in again, the others are offered to. */
function buyAgain(table: CashTable, player: Player) {
  const { account } = player
  const affordable = Math.min(player.buyIn, account.balance(table.purse))
  if ((player.bot || player.autoBuyIn) && affordable >= table.limits.min) {
    account.move(table.purse, -affordable)
    return buyChips(player, affordable)
  }
  const canBuy = account.balance(table.purse) >= table.limits.min
  vacate(table, player, canBuy ? 1 : 2)
  if (!canBuy || !player.isConnected) return offerSeats(table)
  hold(table, account, player.seat)
  // It is still the same visit to the table.
  table.seats[player.seat]!.session = player.session
}

/** One of the house's players gets up when guests are waiting. */
function makeRoom(table: CashTable) {
  const bot = table.players.findLast((player) => player.bot)
  if (bot && table.waitingList.length > 0 && table.isFull) vacate(table, bot)
}
