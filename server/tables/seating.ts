import type { Account } from '../accounts'
import type { CashTable } from './CashTable'
import { findHandPlayer } from './Play'
import { getPostBigBlindFields, getSeatStatus, type Player } from './Player'
import { broadcastReservation, releaseReservation, offerFreeSeats, rememberFormerPlayer } from './reservations'
import { broadcastSeatChange, setOnWaitingList } from './waitingList'

const MAX_MISSED_TURNS = 2
/** How long a disconnected player stays on the waiting list, in milliseconds. */
const WAITING_LIST_GRACE_MS = 60_000
/**
 * How long a player still counts as connected after a ping timeout, in milliseconds. The phone may just be in a tunnel.
 */
const PING_TIMEOUT_GRACE_MS = 35_000

/** Makes a player sit out from the next hand on, or return to the game. */
export function setSittingOut(table: CashTable, player: Player, isOut: boolean) {
  const { userId } = player.account
  player.sitsOutNext = isOut
  if (!isOut) {
    Object.assign(player, { isSitOut: false, turnsMissed: 0, dealsAway: 0 })
    player.waitsForBigBlind = player.hasMissedDeal && !player.postsBigBlind && !table.tournament
  }
  table.broadcast({ action: 'SitOutResponse', userId, tableIndex: player.seat, sitOut: isOut })
  if (isOut && !findHandPlayer(table.play, player)) startSittingOut(table, player)
  if (isOut) return
  table.broadcast({
    action: 'UserSeatActionResponse',
    actionPerformed: 'backaction',
    userId,
    tableIndex: player.seat,
    ...getPostBigBlindFields(player),
  })
}

export function startSittingOut(table: CashTable, player: Player) {
  Object.assign(player, { isSitOut: true, sitsOutNext: false, waitsForBigBlind: false, postsBigBlind: false })
  table.broadcast({
    action: 'UserSeatActionResponse',
    actionPerformed: 'sitaction',
    userId: player.account.userId,
    tableIndex: player.seat,
    sitOutNextHand: 1,
  })
}

/** Counts a turn in which the player didn't act. After two in a row, they sit out. */
export function countMissedTurn(table: CashTable, player: Player) {
  if (player.sitsOutNext || player.isSitOut) return
  player.turnsMissed += 1
  if (player.turnsMissed >= MAX_MISSED_TURNS) setSittingOut(table, player, true)
}

/**
 * Resets the missed turns of a player who acts again. If they would have sat out because of these turns, they stay in
 * the game.
 */
export function resetMissedTurns(table: CashTable, player: Player) {
  if (player.turnsMissed >= MAX_MISSED_TURNS && player.sitsOutNext && !player.standsUpNext)
    setSittingOut(table, player, false)
  player.turnsMissed = 0
}

/**
 * Frees a player's seat and returns the chips to the balance. During a hand, waits until they fold or the hand is over.
 * `unnotifiedUserId` doesn't get the message about the free seat.
 */
export function standUp(table: CashTable, player: Player, unnotifiedUserId?: number) {
  if (player.reservation) return releaseReservation(table, player)
  const handPlayer = findHandPlayer(table.play, player)
  if (handPlayer && !handPlayer.folded) return void (player.standsUpNext = true)
  if (handPlayer) table.play!.dealtPlayers.delete(player.seat)
  vacateSeat(table, player, 0, unnotifiedUserId)
}

/** Frees the seat at once, and returns the chips to the balance. */
export function vacateSeat(table: CashTable, player: Player, buyInEligibility = 0, unnotifiedUserId?: number) {
  const { account, seat } = player
  rememberFormerPlayer(table, player)
  account.changeBalance(table.balanceType, player.stack + player.topUp)
  Object.assign(player, { stack: 0, topUp: 0 })
  table.seats[seat] = undefined
  broadcastFreeSeat(table, player, buyInEligibility, unnotifiedUserId)
  if (buyInEligibility !== 1) offerFreeSeats(table)
  broadcastSeatChange(table)
}

/**
 * Notifies the viewers, except `exceptUserId`, that a player has left their seat. For a player without chips,
 * `buyInEligibility` is 1 if they can buy in again, and 2 if their balance is too low.
 */
export function broadcastFreeSeat(
  table: CashTable,
  { account, seat }: Player,
  buyInEligibility = 0,
  exceptUserId?: number,
) {
  const message = {
    userId: account.userId,
    tableIndex: seat,
    status: 0,
    playerInGame: false,
    eligibileToPlay: buyInEligibility,
  }
  table.broadcast({ action: 'UserStandActionResponse', ...message }, exceptUserId)
}

/**
 * Removes a player from the table and its waiting list. During a hand, they keep the seat until they fold or the hand
 * is over.
 */
export function removeFromTable(table: CashTable, account: Account) {
  const player = table.findPlayer(account.userId)
  setOnWaitingList(table, account, false)
  if (!player) return broadcastSeatChange(table)
  player.hasLeft = true
  standUp(table, player, account.userId)
}

export function startReconnectTimeout(table: CashTable, account: Account, ms: number, onTimeout: () => void) {
  cancelReconnectTimeout(table, account)
  const cancel = table.runAfter(ms, () => {
    cancelReconnectTimeout(table, account)
    onTimeout()
  })
  table.reconnectTimeouts.set(account.userId, cancel)
}

function cancelReconnectTimeout({ reconnectTimeouts }: CashTable, { userId }: Account) {
  reconnectTimeouts.get(userId)?.()
  reconnectTimeouts.delete(userId)
}

/**
 * Gives a player time to connect, during which they count as connected and can use their time bank. Called after a ping
 * timeout, because the app may still be open, and when a tournament has seated the player at this table.
 */
export const startConnectionGracePeriod = (table: CashTable, account: Account) =>
  startReconnectTimeout(table, account, PING_TIMEOUT_GRACE_MS, () => markDisconnected(table, account))

/**
 * Marks a seated player as disconnected. Their turn keeps running, and so does the countdown for a buy-in. A player on
 * the waiting list loses their place there if they don't reconnect within a minute.
 */
export function markDisconnected(table: CashTable, account: Account) {
  const player = table.findPlayer(account.userId)
  if (player?.reservation) return
  if (player) updateConnectionStatus(table, player, false)
  else if (table.waitingList.includes(account))
    startReconnectTimeout(table, account, WAITING_LIST_GRACE_MS, () => updateWaitingList(table, account, false))
}

export function handlePlayerReturn(table: CashTable, account: Account) {
  const player = table.findPlayer(account.userId)
  cancelReconnectTimeout(table, account)
  if (player) player.hasLeft = false
  if (player && !player.isConnected) updateConnectionStatus(table, player, true)
  // Delayed, so that the client receives the snapshot first. A player on the waiting list may now get a free seat,
  // because disconnected players are skipped.
  table.runAfter(0, () => {
    if (player?.reservation) broadcastReservation(table, player)
    else if (table.waitingList.includes(account)) offerFreeSeats(table)
  })
}

function updateConnectionStatus(table: CashTable, player: Player, isConnected: boolean) {
  const { userId } = player.account
  Object.assign(player, { isConnected, dealsAway: 0 })
  const change = { userId, tableIndex: player.seat, status: getSeatStatus(player) }
  table.broadcast({ action: 'StateChangeResponse', ...change }, userId)
}

export function updateWaitingList(table: CashTable, account: Account, isJoining: boolean) {
  setOnWaitingList(table, account, isJoining)
  if (isJoining) offerFreeSeats(table)
  broadcastSeatChange(table)
}
