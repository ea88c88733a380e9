import { ConfigTypes, environment } from '#poker/core/environment'
import { ConfigModel } from '#poker/core/PokerConstants'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { tell } from '#poker/services/tell'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'
import { leavePoker } from './leavePoker'

/** Back from a screen: to the player's menu, or out of the poker layer where the operator has a menu of his own. */
export function onBackBtnPressed() {
  if (ConfigModel.configModelType === ConfigTypes.providerToMenu) return tell('OPEN_LOBBY_MENU', 'lobbyProfilePopup')
  leavePoker()
  if (environment.isProvider) tell('CHANGE_MAIN_EVENT', { screenName: SCREEN_NAMES.LOGIN })
  else ExternalBroadcaster.communicateToOperator('exitPoker', 'exitPoker')
}

/** Hears links from outside that lead to one screen. Gives the function that ends it. */
export function hearDeepLinks(ownScreen: string) {
  const { bridgeBus } = processValues
  const follow = (screenName?: string) => {
    if (screenName !== ownScreen) return
    onBackBtnPressed()
    bridgeBus?.emit(PokerEventNames.REFRESH_MAINLOBBY)
  }
  bridgeBus?.on(PokerEventNames.HANDLE_DEEPLINK, follow)
  return () => void bridgeBus?.off(PokerEventNames.HANDLE_DEEPLINK, follow)
}
