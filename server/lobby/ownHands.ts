import { cardCodes } from '../engine/cards'
import type { CashTable } from '../tables/CashTable'
import { handOf } from '../tables/Play'
import type { Client } from './Client'

const NOTHING = { playerCards: '', timerRun: false }

function ownHand(table: CashTable, userId: number) {
  const player = table.playerOf(userId)
  // His time to buy in runs.
  if (player?.reservation) return { playerCards: '', timerRun: true }
  const place = handOf(table.play, player)
  if (!place || place.folded) return NOTHING
  return { playerCards: cardCodes(place.cards), timerRun: table.play?.turn?.player === place }
}

/** Tells a player in the lobby of new cards at a table of his, and when it is his turn there. */
export function tellHand({ account, strip, push }: Client, table: CashTable) {
  const before = strip.get(table.roomId) ?? NOTHING
  const now = ownHand(table, account.userId)
  const { playerCards, timerRun } = now
  const { tournament, roomId } = table
  const ofTable = { gameType: tournament ? 2 : 1, tournamentId: tournament?.tournamentId ?? 0, roomId }
  if (playerCards !== before.playerCards) push({ action: 'PlayerTableCardsResponse', ...ofTable, playerCards })
  if (timerRun !== before.timerRun) push({ action: 'PlayerTimerResponse', ...ofTable, timerRun })
  if (now !== before) strip.set(table.roomId, now)
}
