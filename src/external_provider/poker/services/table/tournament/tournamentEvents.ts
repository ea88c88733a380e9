import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import type { TournamentNotice } from '#poker/services/protocol/tournament'
import { TournamentNoticeId } from '#poker/services/protocol/tournamentCodes'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { addActiveTable, removeActiveTable, setAutoOpenBlock, emitOpenTablesChanged } from '../openTables/activeTables'
import { findOpenTable } from '../openTables/tableStrip'
import type { BreakTimer, TournamentMessageModel } from '../board/tournamentModels'
import type { TableRoutes } from '../routes'
import type { TableSession } from '../session'

/** Handles tournament notices and the player's moves to other tables. */
export const tournamentEventRoutes = {
  TournamentMessageResponse(table, message) {
    showTournamentNotice(table, message)
    return false
  },

  /**
   * Moves the player to another table of the tournament. Updates the open table's record before notifying the views,
   * because they use the record to find their table.
   */
  TournamentTableWindowRefreshResponse(table, { tournamentId, tableId, newTableId }) {
    const record = findOpenTable({ boardId: `${tournamentId}T${tableId}` })
    if (!record) return false
    const boardId = `${tournamentId}T${newTableId}`
    // If the player is already watching the new table, remove its record, so that the table isn't listed twice.
    const isNewTableVisible = findOpenTable({ boardId })?.active
    removeActiveTable(boardId)
    table.boardModel.roomId = newTableId
    Object.assign(record, { roomId: newTableId, tournamentId: Number(tournamentId), boardId })
    table.pushUpdatesToCore('TableShifting', { newTableId, tournamentId, tableId })
    table.moveToTable(record)
    emitOpenTablesChanged()
    OpenWindow.notifyTableMoved(`${tournamentId}T${tableId}`, record)
    if (isNewTableVisible) {
      addActiveTable(record)
      emitPokerEvent('OPEN_NEW_GAME_TABLE', boardId)
    }
    return false
  },
} satisfies TableRoutes

/** Shows a tournament notice and, if it announces a break, the time left. */
export function showTournamentNotice(table: TableSession, message: TournamentNotice) {
  const { boardModel: board, coreGameHandler } = table
  const notice = table.tournamentGameHandler.tournamentMessageUpdate(board, message)
  const { messageId, minutes: remainingMinutes, seconds: remainingSeconds } = board.tourneyBreakTimer

  if (messageId === TournamentNoticeId.BREAK_IN_SECONDS) {
    coreGameHandler.stopBreakTimer()
    sendNoticeToViews(table, notice)
    board.tourneyBreakTimer = { seconds: remainingSeconds, minutes: 0, showPopup: true, messageId }
    emitBreakTimer(table, board.tourneyBreakTimer)
  } else if (messageId === TournamentNoticeId.BREAK_IN_MINUTES) {
    notice.tourneyBreakTimer = {
      minutes: remainingMinutes,
      seconds: remainingSeconds > 0 ? remainingSeconds : 59,
      messageId,
      showPopup: remainingSeconds > 0,
    }
    sendNoticeToViews(table, notice)
    coreGameHandler.updateBreakTimer(remainingMinutes, remainingSeconds, messageId, board, (updatedBoard) =>
      emitBreakTimer(table, updatedBoard.tourneyBreakTimer),
    )
  } else sendNoticeToViews(table, notice)
}

const emitBreakTimer = (table: TableSession, timer: BreakTimer) =>
  table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.TOURNEY_BREAKS_TIMER, true, timer)

/**
 * Sends a notice to the views. The player's result is also stored in `table.result`, and the notice of a multi-day
 * tournament's long break in `boardModel.message`, for views that open later.
 */
export function sendNoticeToViews(table: TableSession, notice: TournamentMessageModel) {
  const { boardModel } = table
  if (notice.messageId === TournamentNoticeId.OWN_RESULT) {
    // Don't open the tournament automatically until the player enters it again. Only do this once, because a reconnect
    // may repeat the result after the player has entered again.
    if (!table.result) setAutoOpenBlock(table.boardId, 'left')
    table.result = notice
  }
  table.emit(PokerEventNames.BOARD_RESPONSE_UPDATE, boardModel, 'TournamentMessageResponse', notice)
  boardModel.message = notice.messageId === TournamentNoticeId.LONG_BREAK ? notice : undefined
}
