import { network } from '#platform/network'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { environment } from '#poker/core/environment'
import { IN_APP_SCREEN_EVENT_NAMES } from '#poker/core/PokerConstants'
import { showMessage } from '#poker/services/lobby/events'
import { closeTables } from '#poker/services/lobby/leavePoker'
import { lobbyClients } from '#poker/services/lobby/registry'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'
import { ViewState } from '#shared/ViewState'

const OFFLINE = 'No internet connection. Please try again.'

/** Asks whether the player wants to leave, and takes him out. */
export class LogoutController {
  readonly view = new ViewState<'closed' | 'open' | 'closing'>('closed')
  private isAsking = false
  constructor(private device = { isOnline: network.isOnline }) {}

  hideOrShowPassword = (show: boolean) => {
    if (show)
      ExternalBroadcaster.communicateToOperator('updateGameBgBackDrop', '', ColorPalettesProvider.popups.opacity_bg)
    if (show) this.view.show('open')
    else if (this.view.current === 'open') this.view.show('closing')
  }

  /** The closing motion has run to its end; one that was cut short by a new opening never gets here. */
  closed = () => {
    if (this.view.current === 'closed') return
    this.view.show('closed')
    // The sign-in has a background of its own.
    if (processValues.isInGameScreen) ExternalBroadcaster.communicateToOperator('updateGameBg', '')
  }

  /** Offline the launcher could not sign him out, and he would sit in a dead lobby. */
  onOkButtonPress = async () => {
    if (this.isAsking) return
    this.isAsking = true
    const isOnline = await this.device.isOnline()
    this.isAsking = false
    if (!isOnline) return showMessage(OFFLINE)
    this.leave()
  }

  private leave() {
    const key = environment.socketConfig.nameSpaceMainLobby
    const lobby = lobbyClients.get(key)
    closeTables()
    const { navigateType, navigateLink } = IN_APP_SCREEN_EVENT_NAMES
    if (processValues.isInGameScreen) ExternalBroadcaster.communicateToOperator(navigateType.open, navigateLink.logout)
    // The launcher hears of it first. By then the next player may have a connection of his own.
    setTimeout(() => {
      if (lobbyClients.get(key) === lobby) lobby?.deleteInstance(key)
      lobby?.disconnectSocket()
    })
  }
}
