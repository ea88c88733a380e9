import { PokerTexts } from '#poker/core/texts/PokerTexts'
import type { UserSeatActionResponse } from '#poker/services/protocol/seats'
import { inMoney, type Account } from '../accounts'
import { isOnPlateau } from '../places'
import type { CashTable } from './CashTable'
import { newPlayer, type Player } from './Player'
import { seatRecord } from './seatRecord'
import { pushChange, wait } from './waitingList'

/** Why a seat is not given, as the client knows it. */
const REFUSED = { BALANCE: 101, TAKEN: 102, OTHER: 104, PLACE: 109 }

/** A tap on a free seat: it is held for a while, so that the player can buy in. */
export function reserve(table: CashTable, account: Account, seat: number, latitude: number) {
  const own = table.playerOf(account.userId)
  if (own && !own.reservation) return
  // He may have missed that it is his.
  if (own?.seat === seat) return announceReservation(table, own)
  const refuse = (header: number, message = '') =>
    table.tell(account.userId, {
      action: 'UserSeatActionResponse',
      actionPerformed: 'reservedaction',
      userId: account.userId,
      tableIndex: seat,
      header,
      message,
    })
  if (!Number.isInteger(seat) || seat < 0 || seat >= table.seats.length) return refuse(REFUSED.OTHER, 'No such seat')
  if (table.seats[seat]) return refuse(REFUSED.TAKEN)
  if (table.options.asksForPlace && (Number.isNaN(latitude) || isOnPlateau(latitude)))
    return refuse(REFUSED.PLACE, PokerTexts.en.ALERT.geo_restriction)
  if (account.balance(table.purse) < table.limits.min) return refuse(REFUSED.BALANCE)
  if (own) {
    // Whoever waits is offered the seat that he leaves, not the one that he takes.
    table.seats[seat] = own
    giveBack(table, own)
  }
  hold(table, account, seat)
}

const MINUTE = 60_000

export function rememberLeaver({ options, leftWith, handsPlayed: hand }: CashTable, player: Player) {
  const { account, seat, stack, topUp, hasMissedDeal } = player
  const until = Date.now() + (options.antiBankingMinutes ?? 0) * MINUTE
  const before = leftWith.get(account.userId)
  // Whoever gets up twice between two hands has played all the same.
  const askedAt = player.askedAt || (before?.hand === hand ? before.askedAt : 0)
  leftWith.set(account.userId, { seat, stack: stack + topUp, hasMissedDeal, askedAt, until, hand })
}

/**
 * Whoever is back within a round may have got up to get round his blinds, unless all is as it was, he had no chips left, or
 * he had not been dealt in yet.
 */
export function isBackWithoutBlinds({ leftWith, handsPlayed, seats }: CashTable, { account, seat }: Player) {
  const left = leftWith.get(account.userId)
  if (!left?.stack || handsPlayed - left.hand > seats.length) return false
  return left.hasMissedDeal || (left.askedAt > 0 && (left.seat !== seat || left.hand < handsPlayed))
}

/** What a player may buy in for, in cents. */
export function buyInRange({ limits, purse, leftWith }: CashTable, account: Account) {
  const { min, max } = limits
  const balance = account.balance(purse)
  const { stack, until } = leftWith.get(account.userId) ?? { stack: 0, until: 0 }
  const isBound = until > Date.now() && stack > min && stack <= balance
  return isBound ? { min: stack, max: stack, isBound } : { min, max: Math.min(max, balance), isBound }
}

export function hold(table: CashTable, account: Account, seat: number) {
  wait(table, account, false)
  const player = newPlayer(seat, account, table.timeBankSeconds)
  const held = table.reservationSeconds * 1000
  player.reservation = table.after(held, () => giveBack(table, player))
  player.reservedUntil = Date.now() + held
  table.seats[seat] = player
  announceReservation(table, player)
  pushChange(table)
}

export function announceReservation(table: CashTable, player: Player) {
  const { account, seat } = player
  const reservedTimer = Math.ceil((player.reservedUntil - Date.now()) / 1000)
  const { min, max, isBound } = buyInRange(table, account)
  const reserved = (receiver: number): UserSeatActionResponse => ({
    action: 'UserSeatActionResponse',
    actionPerformed: 'reservedaction',
    header: 0,
    message: '',
    ...seatRecord(table, player, receiver),
    reservedTimer,
  })
  table.tellEach(({ userId }) => {
    if (userId !== account.userId) return reserved(userId)
    return {
      ...reserved(userId),
      balance: inMoney(account.balance(table.purse)),
      minBuyIn: inMoney(min),
      maxBuyIn: inMoney(max),
      antiBanking: isBound ? 1 : 0,
      antiBankingTime: table.options.antiBankingMinutes ?? 0,
    }
  })
  // Only this one starts the countdown of the buy-in.
  table.tell(account.userId, {
    action: 'UserSeatActionResponse',
    actionPerformed: 'reservedtimeraction',
    userId: account.userId,
    tableIndex: seat,
    header: 0,
    reservedTimer,
  })
}

/** The seat is free again: given back or timed out. */
export function giveBack(table: CashTable, player: Player) {
  if (!player.reservation) return
  player.reservation()
  player.reservation = null
  table.seats[player.seat] = undefined
  table.push({
    action: 'UserSeatActionResponse',
    actionPerformed: 'reservedcancelaction',
    userId: player.account.userId,
    tableIndex: player.seat,
  })
  offerSeats(table)
  pushChange(table)
}

/** Free seats go to whoever waits, in their order; nobody is called while his line is away. */
export function offerSeats(table: CashTable) {
  for (const account of table.waitingList.slice()) {
    const seat = table.seats.findIndex((player) => !player)
    if (seat < 0) return
    if (account.balance(table.purse) < table.limits.min || !table.viewers.has(account.userId)) continue
    table.tell(account.userId, { action: 'ReservedAutoResponse', userId: account.userId, tableIndex: seat })
    hold(table, account, seat)
  }
}
