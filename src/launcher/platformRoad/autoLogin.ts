import { getClientBaseUrl } from '../core/clientBaseUrl'
import { sessionExpired, unreached } from '../core/launcherBus'
import { SCREEN_NAMES } from '../core/screenNames'
import { agentAuthHeader } from '../services/agentRequests'
import { LauncherApiHandler } from '../services/LauncherApiHandler'
import { type FirstScreen, storedLogin } from '../session/autoLogin'
import { isRefusal } from '../session/sessionCalls'
import { forgetStoredTokens } from '../session/signOut'
import { errorTextHandling } from './errorTexts'
import { FirebasePushIns } from './FirebasePushNotificationService'
import { mayAsk, type PlatformLogin } from './gate'
import { geoLocationInit } from './GeoLocationService'
import { deviceFields, isAccepted, letIn } from './signInRequest'

const EXPIRED = 15107
/** Place and token have taken some of the player's patience before. */
const ANSWER_TIME = 15_000

/** Whether the stored session still opens the house from where the player is. */
export async function autoLogin(locate = geoLocationInit): Promise<FirstScreen> {
  const stored = await storedLogin()
  if (!stored) return SCREEN_NAMES.AUTHENTICATION
  const verdict = await locate()
  if (!mayAsk(verdict.geoCode)) {
    sessionExpired(verdict.text, verdict.title)
    return SCREEN_NAMES.AUTHENTICATION
  }
  const fcmToken = await FirebasePushIns.regenerateToken()
  if (fcmToken) void FirebasePushIns.trackZevudPI(fcmToken, 'impression')
  const { success, error } = await LauncherApiHandler.getAuthResponseApi({
    paramsData: deviceFields(verdict, fcmToken),
    header: agentAuthHeader(stored.Session),
    baseURL: getClientBaseUrl(),
    timeLimit: ANSWER_TIME,
  })
  if (success && isAccepted(success)) {
    return letIn(success.data as PlatformLogin, verdict, stored) ? SCREEN_NAMES.LAUNCHER : SCREEN_NAMES.AUTHENTICATION
  }
  if (Number(success?.firstCode ?? error?.errorCode) === EXPIRED) {
    forgetStoredTokens()
    sessionExpired(errorTextHandling(EXPIRED))
  }
  // He was signed in: without a word the form would look as if he had been thrown out.
  if (error && !isRefusal(error)) unreached()
  return SCREEN_NAMES.AUTHENTICATION
}
