import { Account, inCents } from '../accounts'
import { botCharacter, botName } from './bots'
import { announceJoin } from './buyIn'
import type { CashTable } from './CashTable'
import { buyChips, newPlayer } from './Player'
import { pushChange } from './waitingList'

const BOT_MONEY = 1_000_000

/** Only the boldest of the house's players put money in blindly. */
const LIKES_TO_STRADDLE = 0.7

/** Seats the house's players. */
export function seatBots(table: CashTable) {
  const { maxPlayers, bots = 0 } = table.options
  const count = Math.min(bots, maxPlayers)
  // Spread round the table, so that a guest finds neighbours on both sides.
  for (let place = 0; place < count; place++) seatBot(table, Math.floor((place * maxPlayers) / count))
}

/** One of the house's players sits down, with a buy-in of his own taste. */
export function seatBot(table: CashTable, seat: number) {
  const { min, max } = table.limits
  const account = table.botAccounts.find(({ userId }) => !table.playerOf(userId)) ?? newBot(table)
  const player = newPlayer(seat, account, table.timeBankSeconds, botCharacter(table.mood))
  player.straddles = !!table.options.straddle && player.bot!.daring > LIKES_TO_STRADDLE
  const steps = Math.floor((max - min) / table.stakes.bigBlind)
  player.buyIn = min + table.mood(steps + 1) * table.stakes.bigBlind
  if (account.balance(table.purse) < player.buyIn) account.move(table.purse, inCents(BOT_MONEY))
  account.move(table.purse, -player.buyIn)
  buyChips(player, player.buyIn)
  table.seats[seat] = player
  announceJoin(table, player)
  pushChange(table)
}

function newBot(table: CashTable) {
  const { roomId, botAccounts } = table
  const place = botAccounts.length
  const account = new Account({
    userId: 1_000_000 + roomId * 10 + place,
    userName: botName(roomId, place),
    avatarNumber: ((roomId + place) % 8) + 1,
    realBalance: BOT_MONEY,
    practiceBalance: BOT_MONEY,
  })
  botAccounts.push(account)
  return account
}
