import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { leavePoker } from '#poker/services/lobby/leavePoker'
import { leavePageForTable } from '#poker/services/table/openTables/changeScreen'
import { type MessagePopup, popupTexts, showMessage, tell, tellAppLoaded } from '#poker/services/tell'
import { hear } from '#shared/EventEmitter'
import { keptValues } from '#shared/keptValues'
import { processValues } from '#shared/processValues'
import { ViewState } from '#shared/ViewState'

export type PopUpView = {
  loading: boolean
  loaderText: string
  showLoaderBgColor: boolean
  /** The lobby's connection is lost. */
  showDisconnectPopup: boolean
  disconnectText: string
  message?: MessagePopup
  /** Stays until the launcher takes the poker layer away. */
  sessionExpiry: boolean
  sessionText: string
}

type LoaderChange = { status: boolean; text?: string; showLoaderBgColor?: boolean }

/** No answer takes longer; a loader that is still there has been forgotten. */
const LONGEST_LOADER = 30_000
const LOGGED_OUT = { clientParams: '', serverConfig: '', gameParams: '', isLoggedIn: false }
const SIGNED_IN_ELSEWHERE = 2
const SERVER_ERROR = 4

const { GLOBAL_EMITTER } = StaticKey

/** The loader and the messages that lie over every poker screen. */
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

  /** Begins to listen. Gives the function that ends it. */
  start = () => {
    const endEvents = hear(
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

  private show(change: Partial<PopUpView>) {
    clearTimeout(this.loaderTimer)
    const next = { ...this.view.current, ...change }
    if (next.loading) this.loaderTimer = setTimeout(this.loaderForgotten, LONGEST_LOADER)
    this.view.show(next)
  }

  private loaderForgotten = () => {
    this.show({ loading: false })
    showMessage(popupTexts().server_error_txt)
  }

  private loaderhandler = ({ status, text = '', showLoaderBgColor = false }: LoaderChange) =>
    this.show({ loading: status, loaderText: text, showLoaderBgColor })

  private hideShowDisconnectPopup = (isLost = false, disconnectText = '') => {
    if (isLost) tell('LOBBY_SHIMMER_LOADER', false)
    this.show({ showDisconnectPopup: isLost, disconnectText })
  }

  private showMessage = (message: MessagePopup) => {
    // An offer that is taken back may have given way to another message.
    if (!message.status && message.onOkay && message !== this.view.current.message) return
    // The launcher's own loader would lie over it.
    if (message.status) tellAppLoaded()
    this.show({ message })
  }

  closePopup = () => {
    const { message } = this.view.current
    this.show({ message: undefined })
    message?.onOkay?.()
  }

  putOff = () => {
    const { message } = this.view.current
    this.show({ message: undefined })
    message?.onLater?.()
  }

  /** One of his tables asks him. */
  goToTable = (table: ActiveTableModel) => {
    this.putOff()
    leavePageForTable(table)
  }

  private showErrorMessagePopup = (reason: unknown) => {
    // The first one knows why; each line that ends with the session only says that it is over.
    if (this.view.current.sessionExpiry) return
    void keptValues.setData(StaticKey.LOGGED_IN_USER_INFO, LOGGED_OUT)
    // The launcher then keeps its own popup to itself.
    if (statusOf(reason) === SIGNED_IN_ELSEWHERE) processValues.isLogOut = true
    this.show({
      sessionExpiry: true,
      sessionText: sessionErrorText(reason),
      loading: false,
      showDisconnectPopup: false,
      // A table that waits for him, or a line that is lost, is nothing he could act on now.
      message: undefined,
    })
    tellAppLoaded()
    tell('LOBBY_SHIMMER_LOADER', false)
  }
}

type Reason = { status?: unknown; data?: { classObj?: { errorMessage?: unknown } } } | null

const statusOf = (reason: unknown) => num((reason as Reason)?.status)

/** Why the session is over, in words. */
export function sessionErrorText(reason: unknown): string {
  const { Invalid_Session, already_login_session, server_error_txt } = popupTexts()
  if (typeof reason === 'string') return reason.includes('Invalid Session') ? Invalid_Session : reason
  if (statusOf(reason) === SIGNED_IN_ELSEWHERE) return already_login_session
  if (statusOf(reason) === SERVER_ERROR) return server_error_txt
  const message = (reason as Reason)?.data?.classObj?.errorMessage
  return typeof message === 'string' && message ? message : (Invalid_Session ?? '')
}
