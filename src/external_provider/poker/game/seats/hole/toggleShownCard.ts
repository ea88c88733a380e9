import type { BoardModel } from '#poker/services/table/boardModel'
import { findOwnSeat } from '#poker/services/table/players'

/**
 * Selects or deselects a hole card that the player wants to show. `position` starts at 1. Returns the positions of all
 * selected cards, which the caller sends to the server.
 */
export function toggleShownCard(board: BoardModel, position: number) {
  const showCardInfo = findOwnSeat(board)?.showCardInfo
  if (!showCardInfo) return undefined
  const shown = showCardInfo.enabledCardIndexes.map(Number)
  const next = shown.includes(position) ? shown.filter((card) => card !== position) : [...shown, position]
  // Store the change immediately, because another tap may come before the server's response.
  showCardInfo.enabledCardIndexes = next
  return next
}
