import { logWarning } from '#shared/log'
import { getClientBaseUrl } from '../core/clientBaseUrl'
import { DataStorage } from '../core/DataStorage'
import { showRetryPopup } from '../core/launcherBus'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { SCREEN_NAMES } from '../core/screenNames'
import { LauncherApiHandler } from '../services/LauncherApiHandler'
import { buildAutoLoginParams } from '../services/agentRequests'
import { canRetry, getServerProblem } from '../services/refusals'
import { type LoginInfo, isLoginOfTabPlayer, parseLogin, normalizeLoginResponse, markAsTabLogin } from './loginState'

export type FirstScreen = typeof SCREEN_NAMES.LAUNCHER | typeof SCREEN_NAMES.AUTHENTICATION

/** Returns the stored login if it may be used for auto-login, and marks it as belonging to this tab. */
export async function loadStoredLogin() {
  const storage = DataStorage.getInstance()
  // Don't resume a sign-in that the player left before entering the security code.
  if (await storage.getData(LauncherStorageKeys.SIGN_IN_PENDING)) return null
  if (await storage.getData(LauncherStorageKeys.AUTO_LOGIN_STOP)) return null
  const stored = (await storage.getData(LauncherStorageKeys.LOGIN_INFO)) as LoginInfo | null
  // After a reload, ignore a login that another tab has since stored for a different player.
  return stored?.Session && isLoginOfTabPlayer(stored) ? markAsTabLogin(stored) : null
}

/**
 * Signs in with the stored login. Returns the first screen to show, which is the sign-in if anything fails. Unless the
 * server has refused the login, a popup above the sign-in offers to try again.
 */
export async function autoLogin(): Promise<FirstScreen> {
  const stored = await loadStoredLogin()
  if (!stored) return SCREEN_NAMES.AUTHENTICATION
  const result = await LauncherApiHandler.getAuthResponseApi({
    paramsData: buildAutoLoginParams(stored),
    baseURL: getClientBaseUrl(),
  })
  const { success, error } = result
  const login = success && parseLogin(success)
  if (!login) {
    logWarning('LOGIN', 'agent auto-login failed:', error?.message ?? success?.errorCode)
    if (canRetry(result)) showRetryPopup(getServerProblem(result))
    return SCREEN_NAMES.AUTHENTICATION
  }
  normalizeLoginResponse(login, stored)
  return SCREEN_NAMES.LAUNCHER
}
