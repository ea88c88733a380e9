import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { GameDataService, sessions } from '../GameDataService'
import { placeOf, setAside } from './activeTables'

/** An exit outlives the page in which it was pressed: another one goes on with it until the server has heard it. */
export function goOnLeaving({ boardId, roomId, serverURL }: ActiveTableModel) {
  const table = GameDataService.getInstance(boardId)
  table.connectToSocket(boardId, serverURL)
  void table.sendExitTableRequest(roomId, boardId)
}

const tablesAt = (place: string) => [...sessions.values()].filter(({ boardId }) => placeOf(boardId) === place)

/** Other open tables of the same tournament, in which he has one seat. */
export const tablesBeside = (boardId: string) => tablesAt(placeOf(boardId)).filter((table) => table.boardId !== boardId)

/** He wants to be there again. An exit that nobody has heard is taken back, also where he no longer sees it. */
export function comeBack(boardId: string) {
  setAside(boardId)
  for (const table of tablesAt(placeOf(boardId)))
    if (table.connection.state.current.kind === 'leaving') table.disconnectSocket(table.boardId)
}
