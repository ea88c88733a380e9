import { network } from '#platform/network'
import { showBackdrop } from '#poker/core/backdrop'
import { environment } from '#poker/core/environment'
import { IN_APP_SCREEN_EVENT_NAMES } from '#poker/core/PokerConstants'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { lobbyClients } from '#poker/services/lobby/DataService'
import { closeTables } from '#poker/services/lobby/leavePoker'
import { showOffline } from '#poker/services/tell'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'
import { SheetController } from '../sheet/SheetController'

/** Asks whether the player wants to leave, and takes him out. */
export class LogoutController {
  readonly sheet = new SheetController(undefined, showBackdrop)
  private isAsking = false
  constructor(private device = { isOnline: network.isOnline }) {}

  hideOrShowPassword = (show: boolean) => (show ? this.sheet.open() : this.sheet.close())

  /** Offline the launcher could not sign him out, and he would sit in a dead lobby. */
  onOkButtonPress = async () => {
    if (this.isAsking) return
    this.isAsking = true
    const isOnline = await this.device.isOnline()
    this.isAsking = false
    if (!isOnline) return showOffline()
    this.leave()
  }

  private leave() {
    const key = environment.socketConfig.nameSpaceMainLobby
    const lobby = lobbyClients.get(key)
    OpenWindow.closeAllChild()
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
