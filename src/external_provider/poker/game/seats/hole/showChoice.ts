import type { BoardModel } from '#poker/services/table/boardModel'
import { ownSeat } from '#poker/services/table/players'

/** Adds one of the own cards, counted from 1, to those that the table may see, or takes it back; answers with all. */
export function toggleShownCard(board: BoardModel, position: number) {
  const choice = ownSeat(board)?.showCardInfo
  if (!choice) return undefined
  const shown = choice.enabledCardIndexes.map(Number)
  const next = shown.includes(position) ? shown.filter((card) => card !== position) : [...shown, position]
  // A second tap may come before the server's answer.
  choice.enabledCardIndexes = next
  return next
}
