import { PokerTexts } from '#poker/core/texts/PokerTexts'
import type { UserSeatActionResponse } from '#poker/services/protocol/seats'
import { centsToMoney, type Account } from '../accounts'
import { isRestrictedLatitude } from '../restrictedArea'
import type { CashTable } from './CashTable'
import { createPlayer, type Player } from './Player'
import { createSeatRecord } from './seatRecord'
import { broadcastSeatChange, setOnWaitingList } from './waitingList'

/** Codes that tell the client why a seat was refused. */
const REFUSAL_CODES = { BALANCE: 101, TAKEN: 102, OTHER: 104, LOCATION: 109 }

/** Reserves a free seat that a player has tapped, to give them time to buy in. */
export function reserveSeat(table: CashTable, account: Account, seat: number, latitude: number) {
  const current = table.findPlayer(account.userId)
  if (current && !current.reservation) return
  // Repeat the message about the reservation, because the player may have missed the first one.
  if (current?.seat === seat) return broadcastReservation(table, current)
  const refuse = (header: number, message = '') =>
    table.sendTo(account.userId, {
      action: 'UserSeatActionResponse',
      actionPerformed: 'reservedaction',
      userId: account.userId,
      tableIndex: seat,
      header,
      message,
    })
  if (!Number.isInteger(seat) || seat < 0 || seat >= table.seats.length)
    return refuse(REFUSAL_CODES.OTHER, "This seat isn't available. Please choose another one.")
  if (table.seats[seat]) return refuse(REFUSAL_CODES.TAKEN)
  if (table.options.requiresLocation && (Number.isNaN(latitude) || isRestrictedLatitude(latitude)))
    return refuse(REFUSAL_CODES.LOCATION, PokerTexts.en.ALERT.geo_restriction)
  if (account.getBalance(table.balanceType) < table.buyInLimits.min) return refuse(REFUSAL_CODES.BALANCE)
  if (current) {
    // Occupy the new seat first, so that waiting players are only offered the old one.
    table.seats[seat] = current
    releaseReservation(table, current)
  }
  createReservation(table, account, seat)
}

const MINUTE = 60_000

export function rememberFormerPlayer({ options, formerPlayers, handsPlayed: hand }: CashTable, player: Player) {
  const { account, seat, stack, topUp, hasMissedDeal } = player
  const until = Date.now() + (options.antiBankingMinutes ?? 0) * MINUTE
  const previous = formerPlayers.get(account.userId)
  // If a player returns and leaves again before the next hand, `promptedAt` is 0, so keep the value from their previous
  // stay.
  const promptedAt = player.promptedAt || (previous?.hand === hand ? previous.promptedAt : 0)
  formerPlayers.set(account.userId, { seat, stack: stack + topUp, hasMissedDeal, promptedAt, until, hand })
}

/**
 * Returns whether a returning player may have left to avoid the blinds. That is the case if they left with chips,
 * returned within as many hands as there are seats, and have missed a deal or changed their seat. If they were never
 * dealt in, only a deal that they sat out counts.
 */
export function mayHaveAvoidedBlinds({ formerPlayers, handsPlayed, seats }: CashTable, { account, seat }: Player) {
  const former = formerPlayers.get(account.userId)
  if (!former?.stack || handsPlayed - former.hand > seats.length) return false
  return former.hasMissedDeal || (former.promptedAt > 0 && (former.seat !== seat || former.hand < handsPlayed))
}

/**
 * Returns the minimum and maximum buy-in for a player, in cents. `isBound` means that a player who returns soon must
 * buy in for the stack they left with, if it is above the table's minimum and they can afford it.
 */
export function getBuyInRange({ buyInLimits, balanceType, formerPlayers }: CashTable, account: Account) {
  const { min, max } = buyInLimits
  const balance = account.getBalance(balanceType)
  const { stack, until } = formerPlayers.get(account.userId) ?? { stack: 0, until: 0 }
  const isBound = until > Date.now() && stack > min && stack <= balance
  return isBound ? { min: stack, max: stack, isBound } : { min, max: Math.min(max, balance), isBound }
}

export function createReservation(table: CashTable, account: Account, seat: number) {
  setOnWaitingList(table, account, false)
  const player = createPlayer(seat, account, table.timeBankSeconds)
  const reservationMs = table.reservationSeconds * 1000
  player.reservation = table.runAfter(reservationMs, () => releaseReservation(table, player))
  player.reservedUntil = Date.now() + reservationMs
  table.seats[seat] = player
  broadcastReservation(table, player)
  broadcastSeatChange(table)
}

export function broadcastReservation(table: CashTable, player: Player) {
  const { account, seat } = player
  const reservedTimer = Math.ceil((player.reservedUntil - Date.now()) / 1000)
  const { min, max, isBound } = getBuyInRange(table, account)
  const createMessage = (receiverId: number): UserSeatActionResponse => ({
    action: 'UserSeatActionResponse',
    actionPerformed: 'reservedaction',
    header: 0,
    message: '',
    ...createSeatRecord(table, player, receiverId),
    reservedTimer,
  })
  table.sendToEach(({ userId }) => {
    if (userId !== account.userId) return createMessage(userId)
    return {
      ...createMessage(userId),
      balance: centsToMoney(account.getBalance(table.balanceType)),
      minBuyIn: centsToMoney(min),
      maxBuyIn: centsToMoney(max),
      antiBanking: isBound ? 1 : 0,
      antiBankingTime: table.options.antiBankingMinutes ?? 0,
    }
  })
  // Only this message starts the player's countdown for the buy-in.
  table.sendTo(account.userId, {
    action: 'UserSeatActionResponse',
    actionPerformed: 'reservedtimeraction',
    userId: account.userId,
    tableIndex: seat,
    header: 0,
    reservedTimer,
  })
}

/** Frees a reserved seat for which the player hasn't bought in, and offers it to the waiting list. */
export function releaseReservation(table: CashTable, player: Player) {
  if (!player.reservation) return
  player.reservation()
  player.reservation = null
  table.seats[player.seat] = undefined
  table.broadcast({
    action: 'UserSeatActionResponse',
    actionPerformed: 'reservedcancelaction',
    userId: player.account.userId,
    tableIndex: player.seat,
  })
  offerFreeSeats(table)
  broadcastSeatChange(table)
}

/** Reserves free seats for waiting players, in order. Skips players who are disconnected or can't afford the buy-in. */
export function offerFreeSeats(table: CashTable) {
  for (const account of table.waitingList.slice()) {
    const seat = table.seats.findIndex((player) => !player)
    if (seat < 0) return
    if (account.getBalance(table.balanceType) < table.buyInLimits.min || !table.viewers.has(account.userId)) continue
    table.sendTo(account.userId, { action: 'ReservedAutoResponse', userId: account.userId, tableIndex: seat })
    createReservation(table, account, seat)
  }
}
