import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { GameDataService, sessions } from '../GameDataService'
import { placeOf, setAside } from './activeTables'

/** An exit outlives the page in which it was pressed: another one goes on with it until the server has heard it. */
export function goOnLeaving({ boardId, roomId, serverURL }: ActiveTableModel) {
  const table = GameDataService.getInstance(boardId)
  table.connectToSocket(boardId, serverURL)
  void table.sendExitTableRequest(roomId, boardId)
}

/** He wants to be there again. An exit that nobody has heard is taken back, also where he no longer sees it. */
export function comeBack(boardId: string) {
  setAside(boardId)
  for (const [id, { connection, disconnectSocket }] of sessions)
    if (placeOf(id) === placeOf(boardId) && connection.state.current.kind === 'leaving') disconnectSocket(id)
}
