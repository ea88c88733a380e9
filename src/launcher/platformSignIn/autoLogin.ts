/*
 * Tries to sign the player in from the stored session at start-up, without the form. The steps run
 * in a fixed order: the stored login, the location verdict, the push token, then the request that
 * contains the results of all three. A missing login, a verdict that rules out the request, or a
 * refused reply leads to the authentication screen.
 */
import { getClientBaseUrl } from '../core/clientBaseUrl'
import { showRetryPopup, showSessionPopup } from '../core/launcherBus'
import { SCREEN_NAMES } from '../core/screenNames'
import { agentAuthHeader } from '../services/agentRequests'
import { LauncherApiHandler } from '../services/LauncherApiHandler'
import { canRetry, getServerProblem } from '../services/refusals'
import { type FirstScreen, loadStoredLogin } from '../session/autoLogin'
import { deleteStoredTokens } from '../session/signOut'
import { errorTextHandling } from './errorTexts'
import { FirebasePushIns } from './FirebasePushNotificationService'
import { canRequestSignIn, type PlatformLoginResponse } from './locationAccess'
import { geoLocationInit } from './GeoLocationService'
import { buildDeviceFields, isAccepted, completeSignIn } from './signInRequest'

const EXPIRED_CODE = 15107
/** This timeout is short, because locating the player and getting a push token have already taken some time. */
const AUTO_LOGIN_TIMEOUT_MS = 15_000

/** Signs in with the stored session if the player may play at their location. Returns the first screen to show. */
export async function autoLogin(locate = geoLocationInit): Promise<FirstScreen> {
  const stored = await loadStoredLogin()
  if (!stored) return SCREEN_NAMES.AUTHENTICATION
  const verdict = await locate()
  if (!canRequestSignIn(verdict.geoCode)) {
    showSessionPopup(verdict.text, verdict.title, true)
    return SCREEN_NAMES.AUTHENTICATION
  }
  const fcmToken = await FirebasePushIns.regenerateToken()
  // The report isn't awaited, so it doesn't delay the sign-in.
  if (fcmToken) void FirebasePushIns.trackZevudPI(fcmToken, 'impression')
  const result = await LauncherApiHandler.getAuthResponseApi({
    paramsData: buildDeviceFields(verdict, fcmToken),
    header: agentAuthHeader(stored.Session),
    baseURL: getClientBaseUrl(),
    timeoutMs: AUTO_LOGIN_TIMEOUT_MS,
  })
  const { success, error } = result
  if (success && isAccepted(success)) {
    // The verdict is passed on, because an accepted session can still end at the authentication
    // screen if the player may not play at this location.
    return completeSignIn(success.data as PlatformLoginResponse, verdict, stored)
      ? SCREEN_NAMES.LAUNCHER
      : SCREEN_NAMES.AUTHENTICATION
  }
  // The code can be in the reply or in the error. Without either, `Number(undefined)` is NaN and
  // matches nothing.
  if (Number(success?.firstCode ?? error?.errorCode) === EXPIRED_CODE) {
    // Otherwise, the next start would send the expired session again.
    deleteStoredTokens()
    showSessionPopup(errorTextHandling(EXPIRED_CODE))
  } else if (canRetry(result)) {
    showRetryPopup(getServerProblem(result))
  }
  return SCREEN_NAMES.AUTHENTICATION
}
