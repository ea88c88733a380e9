import { broadcastStack } from './buyIn'
import type { CashTable } from './CashTable'
import { addBoughtChips, type Player } from './Player'
import { createReservation, offerFreeSeats } from './reservations'
import { startSittingOut, vacateSeat } from './seating'

const MAX_DEALS_AWAY = 10

/** Applies what had to wait for the end of the hand: top-ups, leaving the seat, new buy-ins and sitting out. */
export function prepareNextHand(table: CashTable) {
  for (const player of table.players) {
    if (player.reservation) continue
    const { stack } = player
    player.stack += player.topUp
    player.topUp = 0
    if (!player.isConnected && player.isSitOut) player.dealsAway += 1
    if (player.standsUpNext || player.dealsAway >= MAX_DEALS_AWAY) vacateSeat(table, player)
    else if (player.stack === 0) handleEmptyStack(table, player)
    // Also applies to players who have just bought in automatically.
    if (player.sitsOutNext && player.stack > 0) startSittingOut(table, player)
    if (player.stack > stack) broadcastStack(table, player)
  }
  freeSeatForWaitingPlayer(table)
}

/**
 * Handles a player without chips. Bots and players with auto buy-in buy in again. Others are offered a new buy-in if
 * they are connected and can afford it, and otherwise lose their seat.
 */
function handleEmptyStack(table: CashTable, player: Player) {
  const { account } = player
  const affordable = Math.min(player.buyIn, account.getBalance(table.balanceType))
  if ((player.bot || player.autoBuyIn) && affordable >= table.buyInLimits.min) {
    account.changeBalance(table.balanceType, -affordable)
    return addBoughtChips(player, affordable)
  }
  const canBuy = account.getBalance(table.balanceType) >= table.buyInLimits.min
  vacateSeat(table, player, canBuy ? 1 : 2)
  if (!canBuy || !player.isConnected) return offerFreeSeats(table)
  createReservation(table, account, player.seat)
  // Keep the results of the session, because the player hasn't left the table.
  table.seats[player.seat]!.session = player.session
}

/** Removes a bot from a full table if players are waiting for a seat. */
function freeSeatForWaitingPlayer(table: CashTable) {
  const bot = table.players.findLast((player) => player.bot)
  if (bot && table.waitingList.length > 0 && table.isFull) vacateSeat(table, bot)
}
