import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { PopupOptions } from '#poker/core/PokerEvents'
import { emitPokerEvent } from '#poker/services/uiEvents'

/** Opens a table's popup in the popup host, which all tables share. */
export function showTablePopup(kind: number, { boardId, roomId, lobbyId }: ActiveTableModel, options?: PopupOptions) {
  emitPokerEvent('SHOW_GAME_COMMON_POPUP', kind, { status: true, boardId, roomId, lobbyId, ...options })
}
