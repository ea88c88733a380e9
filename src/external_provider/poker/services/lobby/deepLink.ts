import { ConfigTypes, environment } from '#poker/core/environment'
import { ConfigModel } from '#poker/core/PokerConstants'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { processValues } from '#shared/processValues'
import { leavePoker } from './leavePoker'

/** Handles the lobby's menu button: opens the lobby's menu, or leaves poker if the operator's own app has the menu. */
export function onBackBtnPressed() {
  if (ConfigModel.configModelType === ConfigTypes.providerToMenu)
    return emitPokerEvent('OPEN_LOBBY_MENU', 'lobbyProfilePopup')
  leavePoker()
  if (environment.isProvider) emitPokerEvent('CHANGE_MAIN_EVENT', { screenName: SCREEN_NAMES.LOGIN })
  else ExternalBroadcaster.communicateToOperator('exitPoker', 'exitPoker')
}

/**
 * Runs the action of the lobby's menu button when a deep link names this screen. Nothing in this build sends such deep
 * links. Returns the function that unsubscribes.
 */
export function subscribeToMenuDeepLinks(ownScreen: string) {
  const { bridgeBus } = processValues
  const onDeepLink = (screenName?: string) => {
    if (screenName !== ownScreen) return
    onBackBtnPressed()
    bridgeBus?.emit(PokerEventNames.REFRESH_MAINLOBBY)
  }
  bridgeBus?.on(PokerEventNames.HANDLE_DEEPLINK, onDeepLink)
  return () => void bridgeBus?.off(PokerEventNames.HANDLE_DEEPLINK, onDeepLink)
}
