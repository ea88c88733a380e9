import { appControl } from '#platform/appControl'
import { processValues } from '#shared/processValues'
import { environment } from '../core/environment'

/** Opens a page of the operator's own site in a window of its own, where the player is signed in as well. */
export function addCashToWebPage(path: string) {
  const { s, server } = environment
  const token = processValues.loginData?.userData.autoLoginToken
  const query = token ? `token=${encodeURIComponent(token)}&platform=mobile_app` : 'platform=mobile_app'
  appControl.openUrl(`http${s}://${server}${path}?${query}`)
}

/** Whether there is a cashier to open: browsers have it in a window, on the host that the build names. */
export function openCashier() {
  if (process.env.EXPO_OS !== 'web' || !environment.server) return false
  addCashToWebPage('/my-account/buychips')
  return true
}
