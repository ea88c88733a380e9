import { StaticKey } from '#poker/core/StaticKey'
import { manageChildWindows } from '#poker/services/lobby/childWindows'
import { leavePoker } from '#poker/services/lobby/leavePoker'
import { prepareLobbyConnection } from '#poker/services/lobby/prepareConnections'
import { parseGameUrl } from '#shared/gameUrl'
import { ViewState } from '#shared/ViewState'
import { provideDeviceServices } from './provideDeviceServices'
import { storeGameUrlData } from './storeGameUrlData'

/** One visit to the poker layer, from reading the game URL to closing all connections. */
export class PokerEntry {
  /** Whether the session data is set, so that the screens can be rendered. */
  readonly isOpen = new ViewState(false)

  /** Starts the visit; returns the function that ends it. */
  enter = (link: string, onInvalidLink: () => void) => {
    const launchParams = parseGameUrl(link)
    if (!launchParams) {
      onInvalidLink()
      return () => {}
    }
    provideDeviceServices()
    storeGameUrlData(launchParams)
    prepareLobbyConnection()
    void StaticKey.languageChangeUpdate()
    this.isOpen.show(true)
    const closeWindows = manageChildWindows()
    return () => {
      closeWindows()
      leavePoker()
    }
  }
}
