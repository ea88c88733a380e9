import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { shownTexts } from '#poker/core/texts/shownTexts'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'

/** What the services say to the screens, and a few things to the launcher. */

export const tell = (event: keyof typeof PokerEventNames, ...values: unknown[]) =>
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames[event], ...values)

export const popupTexts = () => shownTexts().LOBBY_TXT.lobbyPopupText

/** A popup with one button; `onOkay` runs when it is pressed. A text for "later" brings a second one. */
export type MessagePopup = {
  status: boolean
  message: string
  onOkay?: () => void
  okayText?: string
  onLater?: () => void
  laterText?: string
  heading?: string
  /** Something is under way: there is nothing to press. */
  isWaiting?: boolean
}

export const showMessage = (message: string, onOkay?: () => void) => {
  const popup: MessagePopup = { status: true, message, ...(onOkay && { onOkay }) }
  tell('SHOW_MESSAGE', popup)
}

/** He may take it up now, or later where he finds it by himself. Gives the function that takes it back. */
export const offer = (message: string, okayText: string, onOkay: () => void, onLater?: () => void) => {
  const popup: MessagePopup = { status: true, message, okayText, onOkay, laterText: 'Later', onLater }
  tell('SHOW_MESSAGE', popup)
  return () => {
    popup.status = false
    tell('SHOW_MESSAGE', popup)
  }
}

/** A line above whatever is open at the tables. */
export const tellAtTables = (text: string) =>
  tell('SHOW_GAME_COMMON_POPUP', StaticKey.GAME_POPUP_TYPE.SHOW_TOOLTIP_POPUP, { status: true }, text)

/** What the player has asked for was not done. By now he may be anywhere. */
export const tellRefusal = (text = popupTexts().server_error_txt) => (isAtTable() ? tellAtTables : showMessage)(text)

/** Every place for a table is taken. */
export const tellFull = () => showMessage(shownTexts().tournamentDetailsLobby.maxTableReachedMsg)

/** The message leads to the sign-in. */
export const tellSessionOver = () => tell('SHOW_ERROR_MESSAGE_POPUP', popupTexts().Invalid_Session)

/** Nobody can be signed out without the network. */
export const showOffline = () => showMessage('No internet connection. Please try again.')

export const openingText = () => shownTexts().tournamentDetailsLobby.initTheGame

/** The loader of a table that opens. At a desk the new window shows by itself that it loads. */
export function showTableLoader(text = isAtTable() ? 'Loading game' : openingText()) {
  if (!StaticKey.IS_DESKTOP_BROWSER) tell('LOADER_ANIMATE_EVENT', { status: true, showLoaderBgColor: true, text })
}
export const isAtTable = () => StaticKey.CURRENT_SCREEN_NAME === SCREEN_NAMES.GAME

export const hideLoader = () => tell('LOADER_ANIMATE_EVENT', { status: false })

/** The launcher takes its "Preparing Tables!" down, which lies above everything of ours. */
export const tellAppLoaded = () => ExternalBroadcaster.communicateToOperator('appLoaded', 'appLoaded')

/** The category that was picked before the lobby opened; while it is known the launcher hears of every list. */
export const isHintPending = () => {
  const id = processValues.selectedIndexInGame?.id
  return id !== undefined && id !== null
}

/** The lobby cannot open: whatever lies over it goes, so that the message can be read. */
export function tellClosed(again: () => void) {
  tellAppLoaded()
  tell('LOBBY_SHIMMER_LOADER', false)
  tell('LOBBY_TABLE_LOADER', false, true)
  showMessage(popupTexts().server_error_txt, () => {
    // A tournament may have taken him to his table meanwhile.
    if (!isAtTable()) tell('LOADER_ANIMATE_EVENT', { status: true })
    again()
  })
}
