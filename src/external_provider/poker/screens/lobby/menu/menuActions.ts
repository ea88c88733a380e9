import { IN_APP_SCREEN_EVENT_NAMES } from '#poker/core/PokerConstants'
import { THEME_CODE, THEME_KEY } from '#poker/core/StaticKey'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { deviceStorage } from '#shared/deviceStorage'

/** Runs the action of a side-menu entry. */
export function onIconPress(navigationLink: string) {
  const { navigateType, navigateLink } = IN_APP_SCREEN_EVENT_NAMES
  if (navigationLink === 'logout') emitPokerEvent('OPEN_LOGOUT_MODEL', true)
  else if (navigationLink === 'avatar')
    ExternalBroadcaster.communicateToOperator(navigateType.open, navigateLink.avatar)
  else if (navigationLink === 'changepassword')
    ExternalBroadcaster.communicateToOperator(navigateType.open, navigateLink.changepassword)
  else emitPokerEvent('OPERATIONAL_INTEGRATION', navigationLink)
}

/** Applies the theme immediately, and stores it for the next visit. */
export async function changeDefaultTheme(isDark: boolean) {
  const code = isDark ? THEME_CODE.DARK : THEME_CODE.LIGHT
  emitPokerEvent('THEME_CHANGE_UPDATE', code)
  await deviceStorage.setData(THEME_KEY, code)
  return true
}
