import { IN_APP_SCREEN_EVENT_NAMES } from '#poker/core/PokerConstants'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { MessagePopup, PokerEvent, PokerEvents } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { getCurrentTexts } from '#poker/core/texts/currentTexts'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'

/** Shows messages and loaders, and sends events to the screens and the launcher. */

export const emitPokerEvent = <Event extends PokerEvent>(
  event: Event,
  ...values: PokerEvents[(typeof PokerEventNames)[Event]]
) => StaticKey.GLOBAL_EMITTER.emit(PokerEventNames[event], ...values)

export const getPopupTranslations = () => getCurrentTexts().LOBBY_TXT.lobbyPopupText

/**
 * Shows a message with an OK button. The next message replaces it. With `onOkay`, the player must answer it, so it
 * returns when the next one is closed.
 */
export const showMessage = (message: string, onOkay?: () => void) => {
  const popup: MessagePopup = { status: true, message, ...(onOkay && { onOkay }) }
  emitPokerEvent('SHOW_MESSAGE', popup)
}

/** Shows a popup that the player must answer. Returns a function that withdraws it, even if a newer message covers it. */
export const showPrompt = (prompt: Omit<MessagePopup, 'status'> & { onOkay: () => void }) => {
  const popup: MessagePopup = { status: true, ...prompt }
  emitPokerEvent('SHOW_MESSAGE', popup)
  return () => {
    popup.status = false
    emitPokerEvent('SHOW_MESSAGE', popup)
  }
}

/** Shows a popup whose buttons let the player act now or later. Returns a function that closes the popup. */
export const showActionPrompt = (message: string, okayText: string, onOkay: () => void, onLater?: () => void) =>
  showPrompt({ message, okayText, onOkay, laterText: 'Later', onLater })

/** Shows a short notice on top of the table screen. */
export const showTableNotice = (text: string) =>
  emitPokerEvent('SHOW_GAME_COMMON_POPUP', StaticKey.GAME_POPUP_TYPE.SHOW_TOOLTIP_POPUP, { status: true }, text)

/** Shows an error message on the current screen, because the player may have changed screens since the request. */
export const showErrorOnCurrentScreen = (text = getPopupTranslations().server_error_txt) =>
  (isAtTable() ? showTableNotice : showMessage)(text)

/** Tells the player that no more tables can be opened. */
export const showTableLimitMessage = () => showMessage(getCurrentTexts().tournamentDetailsLobby.maxTableReachedMsg)

/** Tells the player that the session has expired. Closing the message leads to the sign-in screen. */
export const showSessionExpiredMessage = () =>
  emitPokerEvent('SHOW_ERROR_MESSAGE_POPUP', getPopupTranslations().Invalid_Session)

/** Tells the player that there is no internet connection. */
export const showOfflineMessage = () => showMessage('No internet connection. Please try again.')

export const getTableOpeningText = () => getCurrentTexts().tournamentDetailsLobby.initTheGame

/** Shows a loader while a table opens. Does nothing on desktop, where the table's new window has a loader. */
export function showTableLoader(text = isAtTable() ? 'Loading game' : getTableOpeningText()) {
  if (!StaticKey.IS_DESKTOP_BROWSER)
    emitPokerEvent('LOADER_ANIMATE_EVENT', { status: true, showLoaderBgColor: true, text })
}
export const isAtTable = () => StaticKey.CURRENT_SCREEN_NAME === SCREEN_NAMES.GAME

export const hideLoader = () => emitPokerEvent('LOADER_ANIMATE_EVENT', { status: false })

/** Makes the launcher remove its "Preparing Tables!" loader, which covers all poker screens. */
export const notifyAppLoaded = () => ExternalBroadcaster.communicateToOperator('appLoaded', 'appLoaded')

/** Closes the launcher's page that covers all poker screens, such as "Change Password". Does nothing if none is open. */
export function closeInAppPage() {
  const { navigateType, navigateLink } = IN_APP_SCREEN_EVENT_NAMES
  ExternalBroadcaster.communicateToOperator(navigateType.close, navigateLink.inAppScreen)
}

/**
 * Returns whether the launcher has chosen a category for the lobby. If so, call `notifyAppLoaded` after each loaded
 * list.
 */
export const hasLauncherCategory = () => {
  const id = processValues.selectedIndexInGame?.id
  return id !== undefined && id !== null
}
