import { hasSnapshot, type BoardModel } from '../boardModel'
import { closeTable } from '../openTables/activeTables'
import { emptyPlayerModel, replaceSeatEntry } from '../players'
import type { TableRoutes } from '../routes'
import { isOwnUserId } from '../ownUser'
import { updateLoggedInUserInfo } from './rotation'

export const leavingRoutes = {
  /** Closes the table after the player has left it, and then notifies its views. */
  QuitTableResponse(table, message) {
    const { boardId } = message
    table.disconnectSocket(boardId)
    closeTable(boardId)
    return { extra: message }
  },

  UserStandActionResponse(table, message) {
    const board = table.boardModel
    const { userId, tableIndex, playerInGame, eligibileToPlay } = message
    const isSelf = isOwnUserId(userId)
    if (hasSnapshot(board)) {
      replaceSeatEntry(board, emptyPlayerModel(board, message))
      if (isSelf) resetSeatedPlayerOptions(board)
      updateLoggedInUserInfo(board)
    }
    if (isSelf) board.playerStatus = { isPlaying: playerInGame, playerInGame }
    return { extra: { userId, tableIndex, eligibileToPlay } }
  },
} satisfies TableRoutes

/**
 * Resets all options and buttons that need a seat. The cards and bets stay, because the player keeps watching the hand.
 */
function resetSeatedPlayerOptions(board: BoardModel) {
  // Switch off options such as "Straddle", which only applied to the seat. This doesn't change preferences such as
  // "Auto muck", because the settings drawer reads those from `THEME_ENGINE_OBJECT`.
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
