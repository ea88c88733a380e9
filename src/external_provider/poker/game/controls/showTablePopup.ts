import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'

/** Asks the host that all tables share for a popup about this one. */
export function showTablePopup(type: number, { boardId, roomId, lobbyId }: ActiveTableModel, more?: object) {
  const options = { status: true, boardId, roomId, lobbyId, ...more }
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, type, options)
}
