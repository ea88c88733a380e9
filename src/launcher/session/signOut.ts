import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { StaticKey } from '../core/StaticKey'
import { commonPostRequest } from '../services/agentApi'
import { buildLogoutParams, buildPlatformLogoutRequest } from '../services/agentRequests'
import { HeartBeatHandler } from './HeartBeatHandler'
import { updateStoredLogin, type LoginInfo } from './loginState'
import { invalidateSessionChecks } from './sessionCheck'

/** Removes all tokens, but keeps the name for the sign-in form. */
function removeTokens({ Session: _s, autoLoginToken: _a, userData, ...otherFields }: LoginInfo): LoginInfo {
  const { authToken: _t, autoLoginToken: _u, token: _k, ...otherUserData } = userData ?? {}
  return { ...otherFields, userData: otherUserData }
}

/** Stops the heartbeat and resets the login state in memory. */
export function clearLoginState() {
  HeartBeatHandler.getInstance().stopHeartBeat()
  invalidateSessionChecks()
  processValues.loginData = undefined
  processValues.bearerToken = undefined
  processValues.agentChangePassMode = undefined
  processValues.gameUrl = ''
  processValues.isInGameScreen = false
  StaticKey.USER_DATA = {}
}

/**
 * Ends the session immediately, and notifies the server without waiting for the response. With `keepName`, the sign-in
 * form still contains the user name. `isSessionOver` means that the server has already ended the session.
 */
export function signOut({ keepName, isSessionOver = false }: { keepName: boolean; isSessionOver?: boolean }) {
  const request = settings.isAgent ? { ...buildLogoutParams(), url: 'logoutAction' } : buildPlatformLogoutRequest()
  clearLoginState()
  // This session may have ended because the player has signed in on another tab. Keep that tab's login, because the
  // player may still be using it.
  deleteStoredTokens(keepName, !isSessionOver)
  void commonPostRequest(request)
}

/** Deletes the stored tokens, and the name unless `keepName` is set. The next start then asks for the password. */
export const deleteStoredTokens = (keepName = true, includeOtherTabs = false) =>
  updateStoredLogin((login) => (keepName ? removeTokens(login) : null), includeOtherTabs)
