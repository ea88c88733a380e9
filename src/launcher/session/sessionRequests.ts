import { processValues } from '#shared/processValues'
import { getClientBaseUrl } from '../core/clientBaseUrl'
import { DataStorage } from '../core/DataStorage'
import { changeScreen, hideLoader, showSessionPopup } from '../core/launcherBus'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { SCREEN_NAMES } from '../core/screenNames'
import { type AgentRequest, commonPostRequest, type HttpResult } from '../services/agentApi'
import { agentAuthHeader, buildGameLaunchParams, GetHeartBeatRequestInfo } from '../services/agentRequests'
import { BLOCKED_CODE, isSessionExpired } from '../services/refusals'
import { updateStoredLogin, type LoginResponse } from './loginState'
import { createSessionCheck } from './sessionCheck'

const BLOCKED_PAUSE_MS = 2000

/** Deletes the stored login, so that the next start asks for the password. */
export function deleteStoredLogin(includeOtherTabs = false) {
  void DataStorage.getInstance().removeData(LauncherStorageKeys.IS_AUTHENTICATED)
  updateStoredLogin(() => null, includeOtherTabs)
}

/** Ends the session if the request has failed because the session has expired, or if the account is blocked. */
function endSessionIfNeeded({ success, error }: HttpResult, isCurrent: () => boolean) {
  if (isSessionExpired(error)) {
    hideLoader()
    deleteStoredLogin()
    showSessionPopup()
  } else if (Number(success?.errorCode) === BLOCKED_CODE) {
    // Delete the login now, not after the pause below. Otherwise a player who restarts the app in the meantime would be
    // signed in again.
    deleteStoredLogin(true)
    setTimeout(() => {
      // Another player may have signed in since.
      if (isCurrent()) changeScreen(SCREEN_NAMES.AUTHENTICATION)
    }, BLOCKED_PAUSE_MS)
  }
}

/**
 * Sends a request, and ends the session if the response says that it is over. Returns undefined if the player has
 * signed out in the meantime.
 */
async function postSessionRequest<Data>(request: AgentRequest) {
  const isCurrent = createSessionCheck()
  const header = agentAuthHeader(processValues.bearerToken?.trim())
  const result = await commonPostRequest<Data>({ header, ...request, baseURL: getClientBaseUrl() })
  if (!isCurrent()) return undefined
  endSessionIfNeeded(result as HttpResult, isCurrent)
  return result
}

export const gameLaunchApi = () =>
  postSessionRequest<{ URL?: string }>({
    url: 'gameLaunchAction',
    paramsData: buildGameLaunchParams(),
  })

/** Sends a heartbeat, without a timeout. */
export const heartBeatApi = () =>
  postSessionRequest<LoginResponse>({
    url: 'heartBeatAction',
    paramsData: GetHeartBeatRequestInfo(),
    header: { Accept: '*/*', 'Content-Type': 'application/json', ...agentAuthHeader() },
    timeoutMs: 0,
  })
