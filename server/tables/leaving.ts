import type { Account } from '../accounts'
import type { CashTable } from './CashTable'
import { passTurn } from './dealer'
import { startReconnectTimeout, removeFromTable, markDisconnected } from './seating'

export function quitTable(table: CashTable, account: Account) {
  const player = table.findPlayer(account.userId)
  if (player) passTurn(table, player)
  removeFromTable(table, account)
}

/** Time for a player who is leaving their seat to reconnect, in milliseconds. Reloading the page takes half of it. */
const LEAVER_RECONNECT_MS = 10_000

/** Handles a closed connection. Soon removes a player who was leaving their seat, so that the others don't wait. */
export function handleDisconnect(table: CashTable, account: Account) {
  markDisconnected(table, account)
  if (table.findPlayer(account.userId)?.standsUpNext)
    startReconnectTimeout(table, account, LEAVER_RECONNECT_MS, () => quitTable(table, account))
}
