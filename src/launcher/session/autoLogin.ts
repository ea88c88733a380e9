import { log } from '#shared/log'
import { getClientBaseUrl } from '../core/clientBaseUrl'
import { DataStorage } from '../core/DataStorage'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { SCREEN_NAMES } from '../core/screenNames'
import { LauncherApiHandler } from '../services/LauncherApiHandler'
import { buildAutoLoginParams } from '../services/agentRequests'
import { type LoginInfo, isOwnAccount, loginOf, normalizeLoginResponse, ownLogin } from './loginState'

export type FirstScreen = typeof SCREEN_NAMES.LAUNCHER | typeof SCREEN_NAMES.AUTHENTICATION

/** The login that the last visit has left, if it may be used. */
export async function storedLogin() {
  const storage = DataStorage.getInstance()
  // Whoever left before he had entered his security code has not signed in yet.
  if (await storage.getData(LauncherStorageKeys.SIGN_IN_PENDING)) return null
  if (await storage.getData(LauncherStorageKeys.AUTO_LOGIN_STOP)) return null
  const stored = (await storage.getData(LauncherStorageKeys.LOGIN_INFO)) as LoginInfo | null
  // A page that starts anew goes on with its own player, not with whoever has signed in beside him.
  return stored?.Session && isOwnAccount(stored) ? ownLogin(stored) : null
}

/** Whether the stored login still opens the account; whatever goes wrong leads to the sign-in. */
export async function autoLogin(): Promise<FirstScreen> {
  const stored = await storedLogin()
  if (!stored) return SCREEN_NAMES.AUTHENTICATION
  const { success, error } = await LauncherApiHandler.getAuthResponseApi({
    paramsData: buildAutoLoginParams(stored),
    baseURL: getClientBaseUrl(),
  })
  const login = success && loginOf(success)
  if (!login) {
    log('LOGIN', 'agent auto-login failed:', error?.message ?? success?.errorCode)
    return SCREEN_NAMES.AUTHENTICATION
  }
  normalizeLoginResponse(login, stored)
  return SCREEN_NAMES.LAUNCHER
}
