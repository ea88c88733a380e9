import { isFilled, type BoardModel } from '../boardModel'
import { closeTable } from '../openTables/activeTables'
import { emptyPlayerModel, seatPlayer } from '../players'
import type { TableRoutes } from '../routes'
import { isOwn } from '../self'
import { updateLoggedInUserInfo } from './rotation'

export const leavingRoutes: TableRoutes = {
  /** The server has let the player go. His table closes, and its views hear of it last. */
  QuitTableResponse(table, message) {
    const { boardId } = message
    table.disconnectSocket(boardId)
    closeTable(boardId)
    return { extra: message }
  },

  UserStandActionResponse(table, message) {
    const board = table.boardModel
    const { userId, tableIndex, playerInGame, eligibileToPlay } = message
    const isSelf = isOwn(userId)
    if (isFilled(board)) {
      seatPlayer(board, emptyPlayerModel(board, message))
      if (isSelf) nothingToDecide(board)
      updateLoggedInUserInfo(board)
    }
    if (isSelf) board.playerStatus = { isPlaying: playerInGame, playerInGame }
    return { extra: { userId, tableIndex, eligibileToPlay } }
  },
}

/** Whoever has no seat is asked nothing, and looks on while the hand is played. */
function nothingToDecide(board: BoardModel) {
  // What he has switched on there goes with his seat.
  for (const row of board.tableSettings) row.active = false
  board.handStrength = { show: false, handStrength: '' }
  board.waitingTable = { active: false, selected: false }
  board.autobbButton = { active: false, selected: false }
  board.sitoutJoinButton = false
  board.enableSitOutInMenu = false
  board.sitoutStatus = false
  board.userActions.actionModel.show = false
  board.userActions.advanceModel.show = false
}
