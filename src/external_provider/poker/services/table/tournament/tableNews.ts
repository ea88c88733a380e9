import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import type { TournamentNotice } from '#poker/services/protocol/tournament'
import { Notice } from '#poker/services/protocol/tournamentCodes'
import { tell } from '#poker/services/tell'
import { addActiveTable, removeActiveTable, setAside, tellTheStrips } from '../openTables/activeTables'
import { recordAt } from '../openTables/strip'
import type { BreakTimer, TournamentMessageModel } from '../board/tournamentModels'
import type { TableRoutes } from '../routes'
import type { TableSession } from '../session'

/** What a tournament does to its table. */
export const tableNewsRoutes: TableRoutes = {
  TournamentMessageResponse(table, message) {
    takeNotice(table, message)
    return false
  },

  /** The record gets its new key first: the views look there for the table that they are to draw now. */
  TournamentTableWindowRefreshResponse(table, { tournamentId, tableId, newTableId }) {
    const record = recordAt({ boardId: `${tournamentId}T${tableId}` })
    if (!record) return false
    const boardId = `${tournamentId}T${newTableId}`
    // He may be watching that table already: no table is listed twice.
    const isWatched = recordAt({ boardId })?.active
    removeActiveTable(boardId)
    table.boardModel.roomId = newTableId
    Object.assign(record, { roomId: newTableId, tournamentId: Number(tournamentId), boardId })
    table.pushUpdatesToCore('TableShifting', { newTableId, tournamentId, tableId })
    table.moveTo(record)
    tellTheStrips()
    OpenWindow.tellMoved(`${tournamentId}T${tableId}`, record)
    if (isWatched) {
      addActiveTable(record)
      tell('OPEN_NEW_GAME_TABLE', boardId)
    }
    return false
  },
}

/** Shows a notice of the tournament; breaks are counted down. */
export function takeNotice(table: TableSession, message: TournamentNotice) {
  const { boardModel: board, coreGameHandler } = table
  const notice = table.tournamentGameHandler.tournamentMessageUpdate(board, message)
  const { messageId, minutes: remainingMinutes, seconds: remainingSeconds } = board.tourneyBreakTimer

  if (messageId === Notice.BREAK_IN_SECONDS) {
    coreGameHandler.stopBreakTimer()
    announce(table, notice)
    board.tourneyBreakTimer = { seconds: remainingSeconds, minutes: 0, showPopup: true, messageId }
    showBreak(table, board.tourneyBreakTimer)
  } else if (messageId === Notice.BREAK_IN_MINUTES) {
    notice.tourneyBreakTimer = {
      minutes: remainingMinutes,
      seconds: remainingSeconds > 0 ? remainingSeconds : 59,
      messageId,
      showPopup: remainingSeconds > 0,
    }
    announce(table, notice)
    coreGameHandler.updateBreakTimer(remainingMinutes, remainingSeconds, messageId, board, (shown) =>
      showBreak(table, shown.tourneyBreakTimer),
    )
  } else announce(table, notice)
}

const showBreak = (table: TableSession, timer: BreakTimer) =>
  table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.TOURNEY_BREAKS_TIMER, true, timer)

/** Only the break of a tournament of several days stays on the board. */
export function announce(table: TableSession, notice: TournamentMessageModel) {
  const { boardModel } = table
  if (notice.messageId === Notice.OWN_RESULT) {
    // Only a new entry brings him back. His next line may repeat the result, and he may have entered by then.
    if (!table.result) setAside(table.boardId, 'left')
    table.result = notice
  }
  table.emit(PokerEventNames.BOARD_RESPONSE_UPDATE, boardModel, 'TournamentMessageResponse', notice)
  boardModel.message = notice.messageId === Notice.LONG_BREAK ? notice : undefined
}
