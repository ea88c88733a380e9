import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import { isAtTable } from '#poker/services/tell'
import { sessions } from '../GameDataService'
import { addActiveTable } from './activeTables'
import { callToTable } from './heldSeat'

/** The server may open it while he is asked something at another one: he hasn't left that by himself. */
export function putInFront(table: ActiveTableModel) {
  const seen = isAtTable() ? StaticKey.ACTIVE_TABLES_DATA.filter(({ active }) => active) : []
  addActiveTable(table)
  for (const { boardId } of seen) {
    const board = sessions.get(boardId)?.boardModel
    if (board) callToTable(board)
  }
}
