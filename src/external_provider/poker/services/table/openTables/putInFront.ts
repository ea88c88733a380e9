import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import { isAtTable } from '#poker/services/tell'
import { sessions } from '../GameDataService'
import { addActiveTable } from './activeTables'
import { offerTable } from './heldSeat'

/** A table comes to the front. If the one before it was asking him for a buy-in or rebuy, he reads for how long it still does. */
export function putInFront(table: ActiveTableModel) {
  const seen = isAtTable() ? StaticKey.ACTIVE_TABLES_DATA.filter(({ active }) => active) : []
  addActiveTable(table)
  for (const { boardId } of seen) {
    const board = sessions.get(boardId)?.boardModel
    if (board) offerTable(board)
  }
}
