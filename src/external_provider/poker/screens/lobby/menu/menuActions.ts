import { IN_APP_SCREEN_EVENT_NAMES } from '#poker/core/PokerConstants'
import { THEME_CODE, THEME_KEY } from '#poker/core/StaticKey'
import { tell } from '#poker/services/tell'
import { ExternalBroadcaster } from '#shared/bridge/ExternalBroadcaster'
import { keptValues } from '#shared/keptValues'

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

/** The screens change at once; the next visit begins with the theme that is kept. */
export async function changeDefaultTheme(isDark: boolean) {
  const code = isDark ? THEME_CODE.DARK : THEME_CODE.LIGHT
  tell('THEME_CHANGE_UPDATE', code)
  await keptValues.setData(THEME_KEY, code)
  return true
}
