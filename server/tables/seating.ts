import type { JoinTableResponse, UserSeatActionResponse } from '#poker/services/protocol/seats'
import { Account, inCents, inMoney } from '../accounts'
import { botCharacter, botName } from './bots'
import type { CashTable } from './CashTable'
import { handOf } from './Play'
import { buyChips, newPlayer, type Player } from './Player'
import { seatRecord } from './seatRecord'
import { tellWaiting, wait } from './waitingList'

/** Why a seat is not given, as the client knows it. */
const REFUSED = { BALANCE: 101, TAKEN: 102, OTHER: 104 }
const DEALS_AWAY = 10
const TURNS_MISSED = 2
const BOT_MONEY = 1_000_000
/** Only the boldest of the house's players put money in blindly. */
const LIKES_TO_STRADDLE = 0.7

const pushChange = (table: CashTable) => {
  tellWaiting(table)
  table.emit('change')
}

// --- From the free seat to the buy-in ---

/** A tap on a free seat: it is held for a while, so that the player can buy in. */
export function reserve(table: CashTable, account: Account, seat: number) {
  const own = table.playerOf(account.userId)
  if (own && (!own.reservation || own.seat === seat)) return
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
  if (account.balance(table.purse) < table.limits.min) return refuse(REFUSED.BALANCE)
  if (own) giveBack(table, own)
  hold(table, account, seat)
}

function hold(table: CashTable, account: Account, seat: number) {
  wait(table, account, false)
  const player = newPlayer(seat, account, table.timeBankSeconds)
  player.reservation = table.after(table.reservationSeconds * 1000, () => giveBack(table, player))
  table.seats[seat] = player
  announceReservation(table, player)
  pushChange(table)
}

function announceReservation(table: CashTable, player: Player) {
  const { account, seat } = player
  const balance = account.balance(table.purse)
  const reserved = (receiver: number): UserSeatActionResponse => ({
    action: 'UserSeatActionResponse',
    actionPerformed: 'reservedaction',
    header: 0,
    message: '',
    ...seatRecord(table, player, receiver),
    reservedTimer: table.reservationSeconds,
  })
  table.tellEach(({ userId }) => {
    if (userId !== account.userId) return reserved(userId)
    return {
      ...reserved(userId),
      balance: inMoney(balance),
      minBuyIn: inMoney(table.limits.min),
      maxBuyIn: inMoney(Math.min(table.limits.max, balance)),
      antiBanking: 0,
      antiBankingTime: 0,
    }
  })
  // Only this one starts the countdown of the buy-in.
  table.tell(account.userId, {
    action: 'UserSeatActionResponse',
    actionPerformed: 'reservedtimeraction',
    userId: account.userId,
    tableIndex: seat,
    header: 0,
    reservedTimer: table.reservationSeconds,
  })
}

/** The seat is free again: given back, timed out or the connection lost before the buy-in. */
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

/** The buy-in: chips for money. Gives nothing when the player has bought in already. */
export function join(table: CashTable, account: Account, amount: number, autoBuyIn: boolean, askedFor: number) {
  const player = table.playerOf(account.userId)
  if (player && !player.reservation) return undefined
  const refuse = (errorMessage: string): JoinTableResponse => ({
    action: 'JoinTableResponse',
    errorCode: 1,
    errorMessage,
    userId: account.userId,
    tableIndex: player?.seat ?? askedFor,
  })
  if (!player) return refuse('Your reservation has run out. Please take a seat again.')
  const cents = inCents(amount)
  const { min, max } = table.limits
  if (!Number.isSafeInteger(cents) || cents < min || cents > max || cents > account.balance(table.purse)) {
    giveBack(table, player)
    return refuse(`The buy-in is ${inMoney(min)} to ${inMoney(max)}, as far as your balance goes.`)
  }
  account.move(table.purse, -cents)
  player.reservation!()
  player.reservation = null
  Object.assign(player, { autoBuyIn, buyIn: cents })
  buyChips(player, cents)
  announceJoin(table, player)
  pushChange(table)
  const answer: JoinTableResponse = {
    action: 'JoinTableResponse',
    errorCode: 0,
    errorMessage: '',
    ...joinFields(table, player, account.userId),
  }
  return answer
}

const joinFields = (table: CashTable, player: Player, receiver: number) => ({
  ...seatRecord(table, player, receiver),
  availableExtraTime: player.timeBank,
  autoPostBB: player.waitsForBigBlind ? 1 : 0,
  autoPostBBButtonClicked: false,
})

/** Tells the others who has sat down. */
export function announceJoin(table: CashTable, player: Player) {
  for (const { account } of table.viewers.values()) if (account !== player.account) showSeat(table, player, account)
}

function showSeat(table: CashTable, player: Player, { userId }: Account) {
  table.tell(userId, { action: 'UserJoinActionResponse', errorCode: 0, ...joinFields(table, player, userId) })
}

/** Chips were bought between two deals: everybody sees them at once, however long the next one takes. */
export function showStack(table: CashTable, player: Player) {
  for (const { account } of table.viewers.values()) showSeat(table, player, account)
}

// --- Sitting out and getting up ---

export function sitOut(table: CashTable, player: Player, isOut: boolean) {
  const { userId } = player.account
  player.sitsOutNext = isOut
  if (!isOut) Object.assign(player, { isSitOut: false, turnsMissed: 0, dealsAway: 0 })
  table.push({ action: 'SitOutResponse', userId, tableIndex: player.seat, sitOut: isOut })
  if (isOut && !handOf(table.play, player)) startSittingOut(table, player)
  if (isOut) return
  table.push({
    action: 'UserSeatActionResponse',
    actionPerformed: 'backaction',
    userId,
    tableIndex: player.seat,
    autoPostBB: player.waitsForBigBlind ? 1 : 0,
    autoPostBBButtonClicked: false,
  })
}

export function startSittingOut(table: CashTable, player: Player) {
  Object.assign(player, { isSitOut: true, sitsOutNext: false, waitsForBigBlind: false })
  table.push({
    action: 'UserSeatActionResponse',
    actionPerformed: 'sitaction',
    userId: player.account.userId,
    tableIndex: player.seat,
    sitOutNextHand: 1,
  })
}

export function missTurn(table: CashTable, player: Player) {
  player.turnsMissed += 1
  if (player.turnsMissed >= TURNS_MISSED && !player.sitsOutNext && !player.isSitOut) sitOut(table, player, true)
}

/** Gets up, at once or after the running hand; the chips go back to the balance. */
export function standUp(table: CashTable, player: Player) {
  if (player.reservation) return giveBack(table, player)
  if (handOf(table.play, player)) player.standsUpNext = true
  else vacate(table, player)
}

/** Frees the seat. `eligible` tells the client whether to offer a new buy-in: 1 yes, 2 not with this balance. */
function vacate(table: CashTable, player: Player, eligible = 0, except?: number) {
  const { account, seat } = player
  account.move(table.purse, player.stack + player.topUp)
  Object.assign(player, { stack: 0, topUp: 0 })
  table.seats[seat] = undefined
  const stood = { userId: account.userId, tableIndex: seat, status: 0, playerInGame: false, eligibileToPlay: eligible }
  table.push({ action: 'UserStandActionResponse', ...stood }, except)
  if (eligible !== 1) offerSeats(table)
  pushChange(table)
}

// --- Coming and going ---

/** Leaves the table for good, with all that is his. The hand has to be folded before. */
export function leave(table: CashTable, account: Account) {
  const player = table.playerOf(account.userId)
  wait(table, account, false)
  if (player?.reservation) giveBack(table, player)
  else if (player) vacate(table, player, 0, account.userId)
  else pushChange(table)
}

/** A player's hand goes on with his clock; whoever has not bought in yet loses his place. */
export function loseConnection(table: CashTable, account: Account) {
  const player = table.playerOf(account.userId)
  if (player && !player.reservation) return showConnection(table, player, false)
  wait(table, account, false)
  if (player) giveBack(table, player)
  else pushChange(table)
}

export function comeBack(table: CashTable, account: Account) {
  const player = table.playerOf(account.userId)
  if (player && !player.isConnected) showConnection(table, player, true)
}

function showConnection(table: CashTable, player: Player, isConnected: boolean) {
  const { userId } = player.account
  Object.assign(player, { isConnected, dealsAway: 0 })
  const status = isConnected ? 0 : 2
  table.push({ action: 'StateChangeResponse', userId, tableIndex: player.seat, status }, userId)
}

export function joinWaitingList(table: CashTable, account: Account, add: boolean) {
  wait(table, account, add)
  if (add) offerSeats(table)
  pushChange(table)
}

// --- Between two hands ---

export function betweenHands(table: CashTable) {
  for (const player of table.players) {
    if (player.reservation) continue
    const { stack } = player
    player.stack += player.topUp
    player.topUp = 0
    if (!player.isConnected && player.isSitOut) player.dealsAway += 1
    if (player.standsUpNext || player.dealsAway >= DEALS_AWAY) vacate(table, player)
    else if (player.stack === 0) buyAgain(table, player)
    else if (player.sitsOutNext) startSittingOut(table, player)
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

/** Free seats go to whoever waits, in their order. */
function offerSeats(table: CashTable) {
  for (const account of table.waitingList.slice()) {
    const seat = table.seats.findIndex((player) => !player)
    if (seat < 0) return
    if (account.balance(table.purse) < table.limits.min) continue
    table.tell(account.userId, { action: 'ReservedAutoResponse', userId: account.userId, tableIndex: seat })
    hold(table, account, seat)
  }
}

/** One of the house's players gets up when guests are waiting. */
function makeRoom(table: CashTable) {
  const bot = table.players.findLast((player) => player.bot)
  if (bot && table.waitingList.length > 0 && table.isFull) vacate(table, bot)
}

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
