import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { clearBackdrop } from '#poker/core/backdrop'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { isAtTable, tell } from '#poker/services/tell'
import { addActiveTable } from './activeTables'
import { openTableWindow } from './tableWindow'

/** Brings an open table to the front, from the lobby too. */
export function changeActiveTable(record: ActiveTableModel) {
  if (StaticKey.IS_DESKTOP_BROWSER) return openTableWindow(record)
  addActiveTable(record)
  tell('ON_ACTIVE_TABLE_CLICK', record)
  if (!isAtTable()) tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.GAME })
}

/** From a page or a message that may lie over a menu, or over a question about that very table. */
export function leavePageForTable(record: ActiveTableModel) {
  const { CLOSE_ALL_POPUPS } = StaticKey.GAME_POPUP_TYPE
  tell('SHOW_GAME_COMMON_POPUP', CLOSE_ALL_POPUPS)
  tell('SHOW_GAME_COMMON_POPUP', CLOSE_ALL_POPUPS, { boardId: record.boardId })
  changeActiveTable(record)
}

/** The tables stay open behind the lobby. */
export function navigateToLobby() {
  StaticKey.IS_INTERRUPTED = true
  clearBackdrop()
  tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.LOBBY })
}
