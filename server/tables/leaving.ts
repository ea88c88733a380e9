import type { Account } from '../accounts'
import type { CashTable } from './CashTable'
import { passTurn } from './dealer'
import { awaitLine, leave, loseConnection } from './seating'

export function quit(table: CashTable, account: Account) {
  const player = table.playerOf(account.userId)
  if (player) passTurn(table, player)
  leave(table, account)
}

/** Milliseconds after which somebody who gets up and has no line any more has gone; a page that is loaded anew needs half of them. */
const GOES_AFTER = 10_000

/** A line has ended. Nobody waits for the clock of a player who has got up and closed his window. */
export function hangUp(table: CashTable, account: Account) {
  loseConnection(table, account)
  if (table.playerOf(account.userId)?.standsUpNext) awaitLine(table, account, GOES_AFTER, () => quit(table, account))
}
