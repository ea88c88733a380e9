import { toCardCodes } from '../engine/cards'
import type { CashTable } from '../tables/CashTable'
import { findHandPlayer } from '../tables/Play'
import type { LobbyClient } from './LobbyClient'

const NO_HAND = { playerCards: '', timerRun: false }

function getHandState(table: CashTable, userId: number) {
  const player = table.findPlayer(userId)
  // While a seat is reserved, the countdown for the buy-in is running.
  if (player?.reservation) return { playerCards: '', timerRun: true }
  const handPlayer = findHandPlayer(table.play, player)
  if (!handPlayer || handPlayer.folded) return NO_HAND
  return { playerCards: toCardCodes(handPlayer.cards), timerRun: table.play?.turn?.player === handPlayer }
}

/**
 * Sends a player in the lobby their cards at a table, and whether their countdown is running, if either has changed.
 */
export function sendHandUpdate({ account, sentHands, send }: LobbyClient, table: CashTable) {
  const previous = sentHands.get(table.roomId) ?? NO_HAND
  const state = getHandState(table, account.userId)
  const { playerCards, timerRun } = state
  const { tournament, roomId } = table
  const tableFields = { gameType: tournament ? 2 : 1, tournamentId: tournament?.tournamentId ?? 0, roomId }
  if (playerCards !== previous.playerCards) send({ action: 'PlayerTableCardsResponse', ...tableFields, playerCards })
  if (timerRun !== previous.timerRun) send({ action: 'PlayerTimerResponse', ...tableFields, timerRun })
  if (state !== previous) sentHands.set(table.roomId, state)
}
