import type { Account } from '../accounts'
import type { CashTable } from './CashTable'
import { checkOrFoldForLeavingPlayer } from './dealer'
import { startReconnectTimeout, removeFromTable, markDisconnected } from './seating'

export function quitTable(table: CashTable, account: Account) {
  const player = table.findPlayer(account.userId)
  if (player) checkOrFoldForLeavingPlayer(table, player)
  removeFromTable(table, account)
}

/** Time to reconnect for a player who is leaving their seat, in milliseconds. Long enough to reload the page. */
const LEAVER_RECONNECT_MS = 10_000

/**
 * Handles a connection that was closed and didn't just time out. A player who was leaving their seat is removed from
 * the table if they don't reconnect soon, so that the others don't have to wait for their turns.
 */
export function handleDisconnect(table: CashTable, account: Account) {
  markDisconnected(table, account)
  if (table.findPlayer(account.userId)?.standsUpNext)
    startReconnectTimeout(table, account, LEAVER_RECONNECT_MS, () => quitTable(table, account))
}
