import type { Account } from '../accounts'
import type { CashTable } from './CashTable'
import { handOf } from './Play'
import { entryOffer, statusOf, type Player } from './Player'
import { announceReservation, giveBack, offerSeats, rememberLeaver } from './reservations'
import { pushChange, wait } from './waitingList'

const TURNS_MISSED = 2
/** Milliseconds for which somebody without a line keeps his place in the waiting list. */
const WAITS_FOR_LINE = 60_000
/** Milliseconds for which somebody whose line has fallen silent, as in a tunnel, still counts as being there. */
const WAITS_FOR_SILENT_LINE = 35_000

export function sitOut(table: CashTable, player: Player, isOut: boolean) {
  const { userId } = player.account
  player.sitsOutNext = isOut
  if (!isOut) {
    Object.assign(player, { isSitOut: false, turnsMissed: 0, dealsAway: 0 })
    player.waitsForBigBlind = player.hasMissedDeal && !player.postsBigBlind && !table.tournament
  }
  table.push({ action: 'SitOutResponse', userId, tableIndex: player.seat, sitOut: isOut })
  if (isOut && !handOf(table.play, player)) startSittingOut(table, player)
  if (isOut) return
  table.push({
    action: 'UserSeatActionResponse',
    actionPerformed: 'backaction',
    userId,
    tableIndex: player.seat,
    ...entryOffer(player),
  })
}

export function startSittingOut(table: CashTable, player: Player) {
  Object.assign(player, { isSitOut: true, sitsOutNext: false, waitsForBigBlind: false, postsBigBlind: false })
  table.push({
    action: 'UserSeatActionResponse',
    actionPerformed: 'sitaction',
    userId: player.account.userId,
    tableIndex: player.seat,
    sitOutNextHand: 1,
  })
}

export function missTurn(table: CashTable, player: Player) {
  if (player.sitsOutNext || player.isSitOut) return
  player.turnsMissed += 1
  if (player.turnsMissed >= TURNS_MISSED) sitOut(table, player, true)
}

/** Whoever plays again by himself is there: the turns that he has missed no longer make him sit out. */
export function playAgain(table: CashTable, player: Player) {
  if (player.turnsMissed >= TURNS_MISSED && player.sitsOutNext && !player.standsUpNext) sitOut(table, player, false)
  player.turnsMissed = 0
}

/** Gets up, with a hand that he still holds when it is over; the chips go back to the balance. */
export function standUp(table: CashTable, player: Player, except?: number) {
  if (player.reservation) return giveBack(table, player)
  const place = handOf(table.play, player)
  if (place && !place.folded) return void (player.standsUpNext = true)
  if (place) table.play!.dealt.delete(player.seat)
  vacate(table, player, 0, except)
}

/** Frees the seat, and gives the chips back. */
export function vacate(table: CashTable, player: Player, eligible = 0, except?: number) {
  const { account, seat } = player
  rememberLeaver(table, player)
  account.move(table.purse, player.stack + player.topUp)
  Object.assign(player, { stack: 0, topUp: 0 })
  table.seats[seat] = undefined
  tellFreeSeat(table, player, eligible, except)
  if (eligible !== 1) offerSeats(table)
  pushChange(table)
}

/** A seat is free. `eligible` tells the client whether to offer a new buy-in: 1 yes, 2 not with this balance. */
export function tellFreeSeat(table: CashTable, { account, seat }: Player, eligible = 0, except?: number) {
  const stood = { userId: account.userId, tableIndex: seat, status: 0, playerInGame: false, eligibileToPlay: eligible }
  table.push({ action: 'UserStandActionResponse', ...stood }, except)
}

/** Leaves the table for good, with all that is his; a hand that is still in play comes first. */
export function leave(table: CashTable, account: Account) {
  const player = table.playerOf(account.userId)
  wait(table, account, false)
  if (!player) return pushChange(table)
  player.hasLeft = true
  standUp(table, player, account.userId)
}

export function awaitLine(table: CashTable, account: Account, ms: number, giveUp: () => void) {
  stopWaiting(table, account)
  const end = table.after(ms, () => {
    stopWaiting(table, account)
    giveUp()
  })
  table.linesAwaited.set(account.userId, end)
}

function stopWaiting({ linesAwaited }: CashTable, { userId }: Account) {
  linesAwaited.get(userId)?.()
  linesAwaited.delete(userId)
}

/** He has not closed the app and means to come back: his time bank and his seat wait for him. */
export const awaitConnection = (table: CashTable, account: Account) =>
  awaitLine(table, account, WAITS_FOR_SILENT_LINE, () => loseConnection(table, account))

/** A player's hand goes on with his clock, and so does the time to buy in. */
export function loseConnection(table: CashTable, account: Account) {
  const player = table.playerOf(account.userId)
  if (player?.reservation) return
  if (player) showConnection(table, player, false)
  else if (table.waitingList.includes(account))
    awaitLine(table, account, WAITS_FOR_LINE, () => joinWaitingList(table, account, false))
}

export function comeBack(table: CashTable, account: Account) {
  const player = table.playerOf(account.userId)
  stopWaiting(table, account)
  if (player) player.hasLeft = false
  if (player && !player.isConnected) showConnection(table, player, true)
  // What he is asked follows the table's picture; a seat may have become free meanwhile.
  table.after(0, () => {
    if (player?.reservation) announceReservation(table, player)
    else if (table.waitingList.includes(account)) offerSeats(table)
  })
}

function showConnection(table: CashTable, player: Player, isConnected: boolean) {
  const { userId } = player.account
  Object.assign(player, { isConnected, dealsAway: 0 })
  const change = { userId, tableIndex: player.seat, status: statusOf(player) }
  table.push({ action: 'StateChangeResponse', ...change }, userId)
}

export function joinWaitingList(table: CashTable, account: Account, add: boolean) {
  wait(table, account, add)
  if (add) offerSeats(table)
  pushChange(table)
}
