import { Account, toCents } from '../accounts'
import { createBotCharacter, getBotName } from './bots'
import { broadcastJoin } from './buyIn'
import type { CashTable } from './CashTable'
import { addBoughtChips, createPlayer } from './Player'
import { broadcastSeatChange } from './waitingList'

const BOT_BALANCE = 1_000_000

/** Bots whose `daring` is above this value straddle. */
const MIN_DARING_TO_STRADDLE = 0.7

/** Seats the initial bots of a new table. */
export function seatInitialBots(table: CashTable) {
  const { maxPlayers, bots = 0 } = table.options
  const count = Math.min(bots, maxPlayers)
  // Spread the bots around the table, so that a player has neighbours on both sides.
  for (let index = 0; index < count; index++) seatBot(table, Math.floor((index * maxPlayers) / count))
}

/** Seats a bot, with a random buy-in. */
export function seatBot(table: CashTable, seat: number) {
  const { min, max } = table.buyInLimits
  const account = table.botAccounts.find(({ userId }) => !table.findPlayer(userId)) ?? createBot(table)
  const player = createPlayer(seat, account, table.timeBankSeconds, createBotCharacter(table.botRandom))
  player.straddles = !!table.options.straddle && player.bot!.daring > MIN_DARING_TO_STRADDLE
  const steps = Math.floor((max - min) / table.stakes.bigBlind)
  player.buyIn = min + table.botRandom(steps + 1) * table.stakes.bigBlind
  if (account.getBalance(table.balanceType) < player.buyIn)
    account.changeBalance(table.balanceType, toCents(BOT_BALANCE))
  account.changeBalance(table.balanceType, -player.buyIn)
  addBoughtChips(player, player.buyIn)
  table.seats[seat] = player
  broadcastJoin(table, player)
  broadcastSeatChange(table)
}

function createBot(table: CashTable) {
  const { roomId, botAccounts } = table
  const index = botAccounts.length
  const account = new Account({
    userId: 1_000_000 + roomId * 10 + index,
    userName: getBotName(roomId, index),
    avatarNumber: ((roomId + index) % 8) + 1,
    realBalance: BOT_BALANCE,
    practiceBalance: BOT_BALANCE,
  })
  botAccounts.push(account)
  return account
}
