import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { showBackdrop } from '#poker/core/backdrop'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { LoaderChange, MessagePopup, SessionEndReason } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { leavePoker } from '#poker/services/lobby/leavePoker'
import { closePopupsAndShowTable } from '#poker/services/table/openTables/navigation'
import {
  getPopupTranslations,
  showMessage,
  emitPokerEvent,
  notifyAppLoaded,
  closeInAppPage,
} from '#poker/services/uiEvents'
import { subscribe } from '#shared/EventEmitter'
import { deviceStorage } from '#shared/deviceStorage'
import { processValues } from '#shared/processValues'
import { toText } from '#shared/text'
import { ViewState } from '#shared/ViewState'

export type PopUpView = {
  loading: boolean
  loaderText: string
  showLoaderBgColor: boolean
  /** Whether the lobby's connection is lost. */
  showDisconnectPopup: boolean
  disconnectText: string
  /** The newest open message. */
  message?: MessagePopup
  /** Whether the session is over. Stays true until the launcher removes the poker layer. */
  sessionExpiry: boolean
  sessionText: string
}

/** Maximum time for a loader. All requests have ended by then, so nothing else would hide the loader. */
const LOADER_TIMEOUT_MS = 30_000
const LOGGED_OUT = { clientParams: '', serverConfig: '', gameParams: '', isLoggedIn: false }
const SIGNED_IN_ELSEWHERE = 2
const SERVER_ERROR = 4

const { GLOBAL_EMITTER } = StaticKey

/** Two messages with the same key count as the same message, such as all that show the progress of a download. */
export const getMessageKey = ({ message, okayText = '', isWaiting }: MessagePopup) =>
  isWaiting ? 'progress' : `${message} ${okayText}`

/**
 * Controls the loader and the messages shown above every poker screen. Only the newest message is visible. Older ones
 * return when it is closed, if the player still has to answer them.
 */
export class MainPopUpController {
  readonly view = new ViewState<PopUpView>({
    loading: false,
    loaderText: '',
    showLoaderBgColor: false,
    showDisconnectPopup: false,
    disconnectText: '',
    sessionExpiry: false,
    sessionText: '',
  })
  private loaderTimer: ReturnType<typeof setTimeout> | undefined
  /** All open messages, the newest last. */
  private messages: MessagePopup[] = []

  /** Subscribes to the events; returns the function that unsubscribes. */
  start = () => {
    const endEvents = subscribe(
      GLOBAL_EMITTER,
      [PokerEventNames.LOADER_ANIMATE_EVENT, this.loaderhandler],
      [PokerEventNames.SHOW_DISCONNECTION_POPUP, this.hideShowDisconnectPopup],
      [PokerEventNames.SHOW_MESSAGE, this.showMessage],
      [PokerEventNames.SHOW_ERROR_MESSAGE_POPUP, this.showErrorMessagePopup],
      [PokerEventNames.LOGOUT_SCREEN_EVENT, leavePoker],
    )
    return () => {
      endEvents()
      clearTimeout(this.loaderTimer)
    }
  }

  private updateView(change: Partial<PopUpView>) {
    clearTimeout(this.loaderTimer)
    const next = { ...this.view.current, ...change }
    if (next.loading) this.loaderTimer = setTimeout(this.onLoaderTimeout, LOADER_TIMEOUT_MS)
    this.view.show(next)
  }

  private onLoaderTimeout = () => {
    this.updateView({ loading: false })
    showMessage(getPopupTranslations().server_error_txt)
  }

  private loaderhandler = ({ status, text = '', showLoaderBgColor = false }: LoaderChange) =>
    this.updateView({ loading: status, loaderText: text, showLoaderBgColor })

  private hideShowDisconnectPopup = (isLost = false, disconnectText = '') => {
    if (isLost) emitPokerEvent('LOBBY_SHIMMER_LOADER', false)
    this.updateView({ showDisconnectPopup: isLost, disconnectText })
  }

  private showMessage = (message: MessagePopup) => {
    if (message.status) {
      // Hide the loaders of the launcher and of the lobby, which would cover the message.
      notifyAppLoaded()
      emitPokerEvent('LOBBY_SHIMMER_LOADER', false)
      const key = getMessageKey(message)
      const unanswered = this.messages.filter(({ onOkay }) => onOkay)
      const same = unanswered.find((other) => getMessageKey(other) === key)
      // If the new message needs no answer, keep the buttons of the old one.
      this.updateMessages([...unanswered.filter((other) => other !== same), (!message.onOkay && same) || message])
    } else if (message.onOkay) this.updateMessages(this.messages.filter((other) => other !== message))
    // A request to close a message that needs no answer doesn't name it, because only one can be open.
    else this.updateMessages(this.messages.filter(({ onOkay }) => onOkay))
  }

  private updateMessages(messages: MessagePopup[]) {
    this.messages = messages
    const message = messages.at(-1)
    if (message === this.view.current.message) return
    // Remove the messages' tint from the status bar area.
    if (!message) showBackdrop()
    this.updateView({ message })
  }

  /** Closes the newest message and returns it. */
  private closeMessage() {
    const { message } = this.view.current
    this.updateMessages(this.messages.slice(0, -1))
    return message
  }

  closePopup = () => this.closeMessage()?.onOkay?.()
  postponeMessage = () => this.closeMessage()?.onLater?.()

  /** Closes the message as if the player had pressed "Later", and opens the waiting table. */
  openWaitingTable = (table: ActiveTableModel) => {
    this.postponeMessage()
    closePopupsAndShowTable(table)
  }

  private showErrorMessagePopup = (reason: SessionEndReason) => {
    // Keep the first reason, because connections that close with the session only report that the session is over.
    if (this.view.current.sessionExpiry) return
    void deviceStorage.setData(StaticKey.LOGGED_IN_USER_INFO, LOGGED_OUT)
    // Prevents the launcher from showing its own popup.
    if (typeof reason === 'object' && reason.status === SIGNED_IN_ELSEWHERE) processValues.isLogOut = true
    // Close all earlier messages, because the player can no longer act on them.
    this.updateMessages([])
    this.updateView({
      sessionExpiry: true,
      sessionText: getSessionErrorText(reason),
      loading: false,
      showDisconnectPopup: false,
    })
    notifyAppLoaded()
    closeInAppPage()
    emitPokerEvent('LOBBY_SHIMMER_LOADER', false)
  }
}

/** Returns the text that tells the player why the session is over. */
export function getSessionErrorText(reason?: SessionEndReason): string {
  const { Invalid_Session, already_login_session, server_error_txt } = getPopupTranslations()
  if (typeof reason === 'string') return reason.includes('Invalid Session') ? Invalid_Session : reason
  if (reason?.status === SIGNED_IN_ELSEWHERE) return already_login_session
  if (reason?.status === SERVER_ERROR) return server_error_txt
  return toText(reason?.data?.classObj?.errorMessage) || Invalid_Session
}
