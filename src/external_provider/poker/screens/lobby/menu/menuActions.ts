import { IN_APP_SCREEN_EVENT_NAMES } from '#poker/core/PokerConstants'
import { tell } from '#poker/services/tell'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'

/** What an entry of the side menu does. */
export function onIconPress(navigationLink: string) {
  const { navigateType, navigateLink } = IN_APP_SCREEN_EVENT_NAMES
  if (navigationLink === 'logout') tell('OPEN_LOGOUT_MODEL', true)
  else if (navigationLink === 'avatar')
    ExternalBroadcaster.communicateToOperator(navigateType.open, navigateLink.avatar)
  else if (navigationLink === 'changepassword')
    ExternalBroadcaster.communicateToOperator(navigateType.open, navigateLink.changepassword)
  else tell('OPERATIONAL_INTEGRATION', navigationLink)
}
