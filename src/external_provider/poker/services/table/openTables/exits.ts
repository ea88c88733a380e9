import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { tellLobby } from '#poker/desktop/windowMessages'
import { GameDataService, sessions } from '../GameDataService'

/** An exit outlives the window in which it was pressed: what one page cannot finish another one goes on with. */

export function goOnLeaving({ boardId, roomId, serverURL }: ActiveTableModel) {
  const table = GameDataService.getInstance(boardId)
  table.connectToSocket(boardId, serverURL)
  void table.sendExitTableRequest(roomId, boardId)
}

/** The window goes, or is loaded anew. */
export function handOverExits() {
  for (const { connection, activeTableModel: record } of sessions.values())
    if (record && connection.state.current.kind === 'leaving') tellLobby({ type: 'exit', record })
}
