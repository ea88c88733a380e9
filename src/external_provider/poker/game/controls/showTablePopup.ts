import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'

/** Opens a table's popup in the popup host, which all tables share. */
export function showTablePopup(type: number, { boardId, roomId, lobbyId }: ActiveTableModel, moreOptions?: object) {
  const options = { status: true, boardId, roomId, lobbyId, ...moreOptions }
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, type, options)
}
