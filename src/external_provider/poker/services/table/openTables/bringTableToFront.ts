import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import { isAtTable } from '#poker/services/uiEvents'
import { tableSessions } from '../GameDataService'
import { addActiveTable } from './activeTables'
import { announceHeldSeat } from './heldSeat'

/**
 * Brings a table to the front. If the previous table has a reserved seat or a rebuy offer, tells the player how much
 * time is left.
 */
export function bringTableToFront(table: ActiveTableModel) {
  const previousTables = isAtTable() ? StaticKey.ACTIVE_TABLES_DATA.filter(({ active }) => active) : []
  addActiveTable(table)
  for (const { boardId } of previousTables) {
    const board = tableSessions.get(boardId)?.boardModel
    if (board) announceHeldSeat(board)
  }
}
