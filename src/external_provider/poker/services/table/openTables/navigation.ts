import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { clearBackdrop } from '#poker/core/backdrop'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { isAtTable, emitPokerEvent } from '#poker/services/uiEvents'
import { addActiveTable } from './activeTables'
import { openTableWindow } from './tableWindow'

/** Switches to an open table, from any screen. */
export function changeActiveTable(record: ActiveTableModel) {
  if (StaticKey.IS_DESKTOP_BROWSER) return openTableWindow(record)
  addActiveTable(record)
  emitPokerEvent('ON_ACTIVE_TABLE_CLICK', record)
  if (!isAtTable()) emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.GAME })
}

/**
 * Switches to a table. First closes the popups that would cover it: the shared ones and the table's own confirmations.
 */
export function closePopupsAndShowTable(record: ActiveTableModel) {
  const { CLOSE_ALL_POPUPS } = StaticKey.GAME_POPUP_TYPE
  emitPokerEvent('SHOW_GAME_COMMON_POPUP', CLOSE_ALL_POPUPS)
  emitPokerEvent('SHOW_GAME_COMMON_POPUP', CLOSE_ALL_POPUPS, { boardId: record.boardId })
  changeActiveTable(record)
}

/** Shows the lobby. The tables stay open in the background. */
export function navigateToLobby() {
  clearBackdrop()
  emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY })
}
