import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { StaticKey } from '../core/StaticKey'
import { commonPostRequest } from '../services/agentApi'
import { buildLogoutParams, platformLogout } from '../services/agentRequests'
import { HeartBeatHandler } from './HeartBeatHandler'
import { changeOwnLogin, type LoginInfo } from './loginState'
import { beginSession } from './sameSession'

/** The name stays for the sign-in form; whatever opens the account goes. */
function withoutTokens({ Session: _s, autoLoginToken: _a, userData, ...rest }: LoginInfo): LoginInfo {
  const { authToken: _t, autoLoginToken: _u, token: _k, ...harmless } = userData ?? {}
  return { ...rest, userData: harmless }
}

/** Leaves memory as it was before the sign-in. */
export function forgetLogin() {
  HeartBeatHandler.getInstance().stopHeartBeat()
  beginSession()
  processValues.loginData = undefined
  processValues.bearerToken = undefined
  processValues.agentChangePassMode = undefined
  processValues.gameUrl = ''
  processValues.isInGameScreen = false
  StaticKey.USER_DATA = {}
}

/**
 * Ends the session here at once and tells the server without waiting for it. With `keepName` the sign-in form still
 * knows who played; after a changed code or password nothing of the login is kept.
 */
export function signOut({ keepName, isOver = false }: { keepName: boolean; isOver?: boolean }) {
  const request = settings.isAgent ? { ...buildLogoutParams(), url: 'logoutAction' } : platformLogout()
  forgetLogin()
  // Where the session is over already, he may play on in another tab.
  forgetStoredTokens(keepName, !isOver)
  void commonPostRequest(request)
}

/** The next start asks for the password again. */
export const forgetStoredTokens = (keepName = true, isWholeDevice = false) =>
  changeOwnLogin((own) => (keepName ? withoutTokens(own) : null), isWholeDevice)
