import type { JoinTableResponse } from '#poker/services/protocol/seats'
import { toCents, centsToMoney, type Account } from '../accounts'
import type { CashTable } from './CashTable'
import { addBoughtChips, getPostBigBlindFields, type Player } from './Player'
import { getBuyInRange, releaseReservation, mayHaveAvoidedBlinds } from './reservations'
import { createSeatRecord } from './seatRecord'
import { broadcastSeatChange } from './waitingList'

/**
 * Buys a player in at their reserved seat. Returns the response for the client, or undefined if the player had already
 * bought in. An invalid amount also ends the reservation.
 */
export function buyInAtReservedSeat(
  table: CashTable,
  account: Account,
  amount: number,
  autoBuyIn: boolean,
  requestedSeat: number,
) {
  const player = table.findPlayer(account.userId)
  if (player && !player.reservation) return undefined
  const refuse = (errorMessage: string): JoinTableResponse => ({
    action: 'JoinTableResponse',
    errorCode: 1,
    errorMessage,
    userId: account.userId,
    tableIndex: player?.seat ?? requestedSeat,
  })
  if (!player) return refuse('Your seat reservation has expired. Please take a seat again.')
  const cents = toCents(amount)
  const { min, max } = getBuyInRange(table, account)
  if (!Number.isSafeInteger(cents) || cents < min || cents > max) {
    releaseReservation(table, player)
    const range = max > min ? `between ${centsToMoney(min)} and ${centsToMoney(max)}` : centsToMoney(min)
    return refuse(`The buy-in must be ${range}.`)
  }
  account.changeBalance(table.balanceType, -cents)
  player.reservation!()
  player.reservation = null
  Object.assign(player, { autoBuyIn, buyIn: cents })
  player.hasMissedDeal = player.waitsForBigBlind = mayHaveAvoidedBlinds(table, player)
  addBoughtChips(player, cents)
  broadcastJoin(table, player)
  broadcastSeatChange(table)
  const response: JoinTableResponse = {
    action: 'JoinTableResponse',
    errorCode: 0,
    errorMessage: '',
    ...createJoinFields(table, player, account.userId),
  }
  return response
}

const createJoinFields = (table: CashTable, player: Player, receiverId: number) => ({
  ...createSeatRecord(table, player, receiverId),
  availableExtraTime: player.timeBank,
  ...getPostBigBlindFields(player),
})

/** Tells all other viewers that a player has sat down. */
export function broadcastJoin(table: CashTable, player: Player) {
  for (const userId of table.viewers.keys()) if (userId !== player.account.userId) sendSeat(table, player, userId)
}

function sendSeat(table: CashTable, player: Player, receiverId: number) {
  const fields = createJoinFields(table, player, receiverId)
  table.sendTo(receiverId, { action: 'UserJoinActionResponse', errorCode: 0, ...fields })
}

/** Sends a player's seat and stack to all viewers now, because the next deal may be far off. */
export function broadcastStack(table: CashTable, player: Player) {
  for (const userId of table.viewers.keys()) sendSeat(table, player, userId)
}
