import { network } from '#platform/network'
import { showBackdrop } from '#poker/core/backdrop'
import { environment } from '#poker/core/environment'
import { IN_APP_SCREEN_EVENT_NAMES } from '#poker/core/PokerConstants'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { lobbyClients } from '#poker/services/lobby/DataService'
import { closeAllTables } from '#poker/services/lobby/leavePoker'
import { showOfflineMessage } from '#poker/services/uiEvents'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'
import { SheetController } from '../sheet/SheetController'

/** Controls the logout popup, and logs the player out. */
export class LogoutController {
  readonly sheet = new SheetController(undefined, showBackdrop)
  private isCheckingConnection = false
  constructor(private device = { isOnline: network.isOnline }) {}

  /** Opens or closes the logout popup. */
  hideOrShowPassword = (show: boolean) => (show ? this.sheet.open() : this.sheet.close())

  /**
   * Logs the player out if the device is online. Offline, the launcher couldn't sign out, and the player would be left
   * in a lobby without a connection.
   */
  onOkButtonPress = async () => {
    if (this.isCheckingConnection) return
    this.isCheckingConnection = true
    const isOnline = await this.device.isOnline()
    this.isCheckingConnection = false
    if (!isOnline) return showOfflineMessage()
    this.logOut()
  }

  private logOut() {
    const key = environment.socketConfig.nameSpaceMainLobby
    const lobby = lobbyClients.get(key)
    OpenWindow.closeAllChild()
    closeAllTables()
    const { navigateType, navigateLink } = IN_APP_SCREEN_EVENT_NAMES
    if (processValues.isInGameScreen) ExternalBroadcaster.communicateToOperator(navigateType.open, navigateLink.logout)
    // Let the launcher sign out first. When this runs, `key` may already belong to the next player's connection.
    setTimeout(() => {
      if (lobbyClients.get(key) === lobby) lobby?.deleteInstance(key)
      lobby?.disconnectSocket()
    })
  }
}
