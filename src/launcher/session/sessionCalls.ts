import { processValues } from '#shared/processValues'
import { getClientBaseUrl } from '../core/clientBaseUrl'
import { DataStorage } from '../core/DataStorage'
import { changeScreen, hideLoader, sessionExpired } from '../core/launcherBus'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { SCREEN_NAMES } from '../core/screenNames'
import { type AgentRequest, commonPostRequest, type HttpFailure, type HttpResult } from '../services/agentApi'
import { agentAuthHeader, buildGameLaunchParams, GetHeartBeatRequestInfo } from '../services/agentRequests'
import { changeOwnLogin, type LoginAnswer } from './loginState'
import { sameSession } from './sameSession'

const BLOCKED = 105
const EXPIRED = [132, 160]
const BLOCKED_PAUSE = 2000

/** The next start asks for the password again. */
export function forgetStoredLogin(isWholeDevice = false) {
  void DataStorage.getInstance().removeData(LauncherStorageKeys.IS_AUTHENTICATED)
  changeOwnLogin(() => null, isWholeDevice)
}

/** The server itself says that the session is over; the player is told so at once, whoever has asked. */
export const isExpiry = (error: HttpFailure | null) =>
  error?.errorCode !== undefined && EXPIRED.includes(error.errorCode)

/** Too slow, or too many at once: the same login may be taken a moment later. */
const NOT_NOW = [408, 429]

/** The server was reached and says no: the same login would be refused again. */
export const isRefusal = (error: HttpFailure) =>
  isExpiry(error) || (error.code === 'ERR_BAD_REQUEST' && !NOT_NOW.includes(error.response!.status))

/** Some answers end the session, whoever has asked. The caller gets the answer itself at once. */
function endSessionFor({ success, error }: HttpResult, isCurrent: () => boolean) {
  if (isExpiry(error)) {
    hideLoader()
    forgetStoredLogin()
    sessionExpired()
  } else if (Number(success?.errorCode) === BLOCKED) {
    // At once: whoever is quicker than the pause would be signed in again at the next start.
    forgetStoredLogin(true)
    setTimeout(() => {
      // Not when somebody else has signed in meanwhile.
      if (isCurrent()) changeScreen(SCREEN_NAMES.AUTHENTICATION)
    }, BLOCKED_PAUSE)
  }
}

/** The answer, or nothing when its session is over. */
async function callInSession<Data>(request: AgentRequest) {
  const isCurrent = sameSession()
  const result = await commonPostRequest<Data>({ ...request, baseURL: getClientBaseUrl() })
  if (!isCurrent()) return undefined
  endSessionFor(result as HttpResult, isCurrent)
  return result
}

export const gameLaunchApi = () =>
  callInSession<{ URL?: string }>({
    url: 'gameLaunchAction',
    paramsData: buildGameLaunchParams(),
    header: agentAuthHeader(processValues.bearerToken?.trim()),
  })

/** Waits for ever. */
export const heartBeatApi = () =>
  callInSession<LoginAnswer>({
    url: 'heartBeatAction',
    paramsData: GetHeartBeatRequestInfo(),
    header: { Accept: '*/*', 'Content-Type': 'application/json', ...agentAuthHeader() },
    timeLimit: 0,
  })
