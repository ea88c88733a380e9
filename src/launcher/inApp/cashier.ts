import { appControl } from '#platform/appControl'
import { processValues } from '#shared/processValues'
import { environment } from '../core/environment'

/** Opens a page of the operator's website in a new window and signs the player in there. */
export function addCashToWebPage(path: string) {
  const { s, server } = environment
  const token = processValues.loginData?.userData.autoLoginToken
  const query = token ? `token=${encodeURIComponent(token)}&platform=mobile_app` : 'platform=mobile_app'
  appControl.openUrl(`http${s}://${server}${path}?${query}`)
}

/** Opens the web cashier in a new window. Returns false on a phone, or if the build has no cashier host. */
export function openCashier() {
  if (process.env.EXPO_OS !== 'web' || !environment.server) return false
  addCashToWebPage('/my-account/buychips')
  return true
}
