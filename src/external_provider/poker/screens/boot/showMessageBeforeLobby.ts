import type { MessagePopup } from '#poker/core/PokerEvents'
import { emitPokerEvent } from '#poker/services/uiEvents'

/**
 * Shows a message before the lobby is open, or closes it if `status` is false. Hides the lobby's loading placeholder,
 * which would cover the popup.
 */
export function showMessageBeforeLobby(popup: MessagePopup) {
  emitPokerEvent('LOBBY_SHIMMER_LOADER', false)
  emitPokerEvent('SHOW_MESSAGE', popup)
}
