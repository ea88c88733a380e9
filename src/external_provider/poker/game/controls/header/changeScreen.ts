import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { clearBackdrop } from '#poker/core/backdrop'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { createLobbyAcitveTableModelData } from '#poker/services/table/openTables/strip'
import { isAtTable, tell } from '#poker/services/tell'

/** Brings another open table to the front, from the lobby too. */
export function changeActiveTable(record: ActiveTableModel) {
  createLobbyAcitveTableModelData(record)
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.ON_ACTIVE_TABLE_CLICK, record)
  if (!isAtTable()) tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.GAME })
}

/** From a page that may lie over the menu of a table. */
export function leavePageForTable(record: ActiveTableModel) {
  tell('SHOW_GAME_COMMON_POPUP', StaticKey.GAME_POPUP_TYPE.CLOSE_ALL_POPUPS)
  changeActiveTable(record)
}

/** The tables stay open behind the lobby. */
export function navigateToLobby() {
  StaticKey.IS_INTERRUPTED = true
  clearBackdrop()
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.CHANGE_SCREEN_EVENT, { screenName: SCREEN_NAMES.LOBBY })
}
