import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { whenPlayerIsBack } from '#poker/desktop/gameWindows'
import { isFilled } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { ownSeat } from '#poker/services/table/players'
import type { PopupHost } from './PopupHost'
import type { Where } from './sharedPopups'

export const isSelfPlayerSeated = (table: GameDataService) => !!ownSeat(table.boardModel)

/** A watcher just goes; whoever sits is asked first, and so is he of whom nobody knows between two connections. */
export function exitTable(host: PopupHost, at: Where) {
  const board = at.table.boardModel
  if (isFilled(board) && !ownSeat(board)) isExitTable(host, at)
  else host.show({ ...at, kind: 'exitTable' })
}

/** The table closes once the server has let the player go. */
export function isExitTable(host: PopupHost, { table, roomId }: Where) {
  void table.sendExitTableRequest(roomId, table.boardId)
  host.close('exitTable')
}

/** The browser's event of a page that is about to go. */
export type CloseEvent = { preventDefault(): void; returnValue: unknown }

/**
 * The player closes the window of a table. While he sits there the browser asks him, and behind its question stands ours.
 * A watcher just goes: nobody can tell whether he only loads the page again.
 */
export function exitPopupTable(host: PopupHost, at: Where, event: CloseEvent) {
  if (!isSelfPlayerSeated(at.table)) return
  event.preventDefault()
  event.returnValue = ''
  whenPlayerIsBack(() => host.show({ ...at, kind: 'exitTable' }))
}

/** Between two connections his seat is the one that he had before. */
export function leaveSeat(host: PopupHost, at: Where) {
  if (at.lobbyId === StaticKey.LOBBY_TOURNAMENT_ID) host.showTooltip('Leave seat is not available in Tourneys')
  else if (typeof at.table.connection.ownSeat === 'number') host.show({ ...at, kind: 'leaveSeat' })
  else host.showTooltip('Leave seat will be available after take seat')
}

export function isLeaveSeat(host: PopupHost, { table, roomId }: Where) {
  // A seat that is only held for him needs no buy-in any more.
  table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.TAKE_SEAT_ACTION, false)
  void table.connection.leaveSeat(roomId)
  host.close('leaveSeat')
}
