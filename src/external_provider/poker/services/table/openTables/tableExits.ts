import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { GameDataService, tableSessions } from '../GameDataService'
import { clearAutoOpenBlock, getTournamentOrTableKey } from './activeTables'

/**
 * Continues leaving a table after its page was closed or reloaded. Repeats the request until the server confirms the
 * exit.
 */
export function resumeExit({ boardId, roomId, serverURL }: ActiveTableModel) {
  const table = GameDataService.getInstance(boardId)
  table.connectToSocket(boardId, serverURL)
  void table.sendExitTableRequest(roomId, boardId)
}

const findSessionsByKey = (tournamentOrTableKey: string) =>
  [...tableSessions.values()].filter(({ boardId }) => getTournamentOrTableKey(boardId) === tournamentOrTableKey)

/** Returns the other open tables of the same tournament. */
export const getOtherTournamentTables = (boardId: string) =>
  findSessionsByKey(getTournamentOrTableKey(boardId)).filter((table) => table.boardId !== boardId)

/**
 * Cancels a pending exit from a table, unless the server has already confirmed it. In a tournament, cancels the exit
 * from all of its tables. Also works if the table is no longer shown. Afterwards, the tables can open automatically
 * again.
 */
export function cancelExit(boardId: string) {
  clearAutoOpenBlock(boardId)
  for (const table of findSessionsByKey(getTournamentOrTableKey(boardId)))
    if (table.connection.state.current.kind === 'leaving') table.disconnectSocket(table.boardId)
}
