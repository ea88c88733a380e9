import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import { isFilled } from '#poker/services/table/boardModel'
import { sessions, type GameDataService } from '#poker/services/table/GameDataService'
import { ownSeat } from '#poker/services/table/players'
import type { PopupHost } from './PopupHost'

export const isSelfPlayerSeated = (table: GameDataService | undefined) => !!table && !!ownSeat(table.boardModel)

/** A watcher just goes; whoever sits is asked first, and so is he of whom nobody knows between two connections. */
export function exitTable(host: PopupHost) {
  const { boardId, roomId } = host.view.current
  const board = host.table?.boardModel
  if (board && isFilled(board) && !ownSeat(board)) isExitTable(host, boardId, roomId)
  else host.change({ openExitTable: true })
}

/** The table closes once the server has let the player go. */
export function isExitTable(host: PopupHost, boardId: string, roomId: number) {
  void sessions.get(boardId)?.sendExitTableRequest(roomId, boardId)
  host.close('openExitTable')
}

/** The browser's event of a page that is about to go. */
export type CloseEvent = { preventDefault(): void; returnValue: unknown }

/**
 * The player closes the window of a table. While he sits there the browser asks him, and behind its question stands ours.
 * A watcher just goes: nobody can tell whether he only loads the page again.
 */
export function exitPopupTable(host: PopupHost, { boardId, roomId }: ActiveTableModel, event: CloseEvent) {
  if (!isSelfPlayerSeated(sessions.get(boardId))) return
  event.preventDefault()
  event.returnValue = ''
  host.change({ boardId, roomId, openExitTable: true })
}

export function leaveSeat(host: PopupHost) {
  if (host.view.current.lobbyId === StaticKey.LOBBY_TOURNAMENT_ID)
    host.showTooltip('Leave seat is not available in Tourneys')
  else if (isSelfPlayerSeated(host.table)) host.change({ openLeaveSeat: true })
  else host.showTooltip('Leave seat will be available after take seat')
}

export function isLeaveSeat(host: PopupHost) {
  const { table } = host
  // Between two connections nobody knows who sits where; the question stays until the player can be answered.
  if (table && table.boardModel.players.length === 0) return
  const seat = table && ownSeat(table.boardModel)
  if (seat) {
    const { tableIndex } = seat
    void table.sendLeaveSeatRequest({ tableIndex, isButtonTrigger: 1, roomId: host.view.current.roomId })
  }
  host.close('openLeaveSeat')
}
