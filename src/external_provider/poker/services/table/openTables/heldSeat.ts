import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { isAtTable, offer, tellAtTables } from '#poker/services/tell'
import type { BoardModel } from '../boardModel'
import { changeActiveTable } from './changeScreen'
import { recordAt, secondsHeld } from './strip'

/** What he can do there in the seconds that are left. In the last one nobody gets there. */
function offerOf(board: BoardModel, name: string) {
  const seconds = secondsHeld(board) ?? 0
  if (seconds <= 1) return undefined
  return board.buyInInfo.active
    ? `Your seat at "${name}" is held for ${seconds} seconds.`
    : `You can rebuy at "${name}" for ${seconds} seconds.`
}

const { GLOBAL_EMITTER } = StaticKey
const { UPDATE_ACTIVE_TABLE, ACTIVE_TABLE_CHANGE_EVENT, CHANGE_SCREEN_EVENT } = PokerEventNames

/** The offer stands for as long as the table's tile counts. At the tables the tile alone says so. */
function offerToOpen(table: ActiveTableModel, message: string) {
  const takeBack = offer(message, 'Open table', () => changeActiveTable(table))
  const news = [`${UPDATE_ACTIVE_TABLE}_${table.boardId}`, ACTIVE_TABLE_CHANGE_EVENT, CHANGE_SCREEN_EVENT]
  const look = () => {
    if (!isAtTable() && (recordAt(table)?.currentPlayerTimer ?? 0) > 1) return
    for (const name of news) GLOBAL_EMITTER.off(name, look)
    takeBack()
  }
  for (const name of news) GLOBAL_EMITTER.on(name, look)
}

/** He has waited for the seat, or lost his last chips there. By now he may be anywhere. */
export function offerTable(board: BoardModel) {
  const table = recordAt(board)
  if (!table || (table.active && isAtTable())) return
  const message = offerOf(board, table.tournamentName)
  if (!message) return
  // Nothing comes between his finger and the buttons of a running hand; the tile takes him there.
  if (isAtTable()) return tellAtTables(message)
  // A turn goes before it: nothing comes between him and the strip, which counts both.
  if (StaticKey.ACTIVE_TABLES_DATA.some((other) => other !== table && other.timerActive && !other.isSeatHeld)) return
  offerToOpen(table, message)
}
