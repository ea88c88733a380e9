import type { LeaveEvent } from '#platform/windows.types'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { runWhenPlayerReturns } from '#poker/desktop/gameWindows'
import { hasSnapshot } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { findOwnSeat } from '#poker/services/table/players'
import type { PopupHost } from './PopupHost'
import type { PopupTable } from './sharedPopups'

export const isSelfPlayerSeated = (table: GameDataService) => !!findOwnSeat(table.boardModel)

/**
 * Leaves the table. If the player has a seat, or may have one while the table reconnects, asks for confirmation first.
 */
export function exitTable(host: PopupHost, popupTable: PopupTable) {
  const board = popupTable.table.boardModel
  if (hasSnapshot(board) && !findOwnSeat(board)) isExitTable(host, popupTable)
  else host.show({ ...popupTable, kind: 'exitTable' })
}

/** Leaves the table without asking for confirmation. */
export function isExitTable(host: PopupHost, { table, roomId }: PopupTable) {
  void table.sendExitTableRequest(roomId, table.boardId)
  host.close('exitTable')
}

/**
 * Handles closing a table's window. The browser first asks a seated player for confirmation; if they stay, the app's
 * confirmation popup opens. A player without a seat isn't asked, and no exit request is sent, because the page may only
 * be reloading.
 */
export function exitPopupTable(host: PopupHost, popupTable: PopupTable, event: LeaveEvent) {
  if (!isSelfPlayerSeated(popupTable.table)) return
  event.preventDefault()
  event.returnValue = ''
  runWhenPlayerReturns(() => host.show({ ...popupTable, kind: 'exitTable' }))
}

/**
 * Asks the player to confirm leaving the seat, or shows why leaving isn't possible. While the table is reconnecting,
 * the last known seat counts.
 */
export function leaveSeat(host: PopupHost, popupTable: PopupTable) {
  if (popupTable.lobbyId === StaticKey.LOBBY_TOURNAMENT_ID) host.showTooltip('Leave seat is not available in Tourneys')
  else if (typeof popupTable.table.connection.ownSeat === 'number') host.show({ ...popupTable, kind: 'leaveSeat' })
  else host.showTooltip('Leave seat will be available after take seat')
}

/** Gives up the player's seat. */
export function isLeaveSeat(host: PopupHost, { table, roomId }: PopupTable) {
  // If the seat was only reserved, close the buy-in popup.
  table.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, StaticKey.GAME_POPUP_TYPE.TAKE_SEAT_ACTION, false)
  void table.connection.leaveSeat(roomId)
  host.close('leaveSeat')
}
