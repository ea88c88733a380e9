import { type MessagePopup, tell } from '#poker/services/tell'

/** Says something before the lobby is there. Its grey outline would lie over the popup. */
export function tellAtDoor(popup: MessagePopup) {
  tell('LOBBY_SHIMMER_LOADER', false)
  tell('SHOW_MESSAGE', popup)
}
