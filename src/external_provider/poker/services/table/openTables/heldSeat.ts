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
  offer(message, 'Open table', () => changeActiveTable(table))
}
