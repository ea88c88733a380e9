import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { GameDataService, tableSessions } from '../GameDataService'
import { getTournamentOrTableKey, setAutoOpenBlock } from './activeTables'

/** Resumes an exit after its page was closed or reloaded, and repeats it until the server confirms it. */
export function resumeExit({ boardId, roomId, serverURL }: ActiveTableModel) {
  const table = GameDataService.getInstance(boardId)
  table.connectToSocket(boardId, serverURL)
  void table.sendExitTableRequest(roomId, boardId)
}

const findSessionsByKey = (key: string) =>
  [...tableSessions.values()].filter(({ boardId }) => getTournamentOrTableKey(boardId) === key)

/** Returns the other open tables of the same tournament. The player has a seat at only one of its tables. */
export const getOtherTournamentTables = (boardId: string) =>
  findSessionsByKey(getTournamentOrTableKey(boardId)).filter((table) => table.boardId !== boardId)

/**
 * Cancels unconfirmed exits from a table, or from all tables of its tournament, even if they are no longer shown. The
 * tables can then open automatically again.
 */
export function cancelExit(boardId: string) {
  setAutoOpenBlock(boardId)
  for (const table of findSessionsByKey(getTournamentOrTableKey(boardId)))
    if (table.connection.state.current.kind === 'leaving') table.disconnectSocket(table.boardId)
}
