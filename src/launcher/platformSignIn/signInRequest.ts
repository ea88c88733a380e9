import { showSessionPopup } from '../core/launcherBus'
import { type AgentResponse, commonPostRequest } from '../services/agentApi'
import { platform, buildPlatformLogoutRequest } from '../services/agentRequests'
import { type LoginInfo, normalizeLoginResponse } from '../session/loginState'
import { CleverTapIns } from './CleverTapService'
import { isAllowedToPlay, type PlatformLoginResponse } from './locationAccess'
import type { LocationVerdict } from './GeoLocationService'

const SUCCESS_CODE = 10060

/** Device and location fields that both sign-in and auto-login send. */
export const buildDeviceFields = ({ location, GPS }: LocationVerdict, fcmToken: string) => ({
  ucid: 0,
  os_version: '',
  platform: 'Mobile',
  device: process.env.EXPO_OS ?? 'web',
  channel: 2,
  pk_platform: platform.pk_platform,
  region: JSON.stringify(location),
  lat: GPS.latitude,
  lon: GPS.longitude,
  fcmToken,
})

export const isAccepted = ({ success, firstCode, data }: AgentResponse) =>
  success === true && Number(firstCode) === SUCCESS_CODE && !!data?.userData

/**
 * Starts the session after a sign-in. If play isn't allowed at the location, logs the player out instead, shows why and
 * returns false.
 */
export function completeSignIn(login: PlatformLoginResponse, verdict: LocationVerdict, fallback: LoginInfo) {
  const { authToken, autoLoginToken } = login.userData
  if (!isAllowedToPlay(verdict.geoCode, login)) {
    void commonPostRequest(buildPlatformLogoutRequest(authToken))
    showSessionPopup(verdict.text, verdict.title)
    return false
  }
  const { userName: username, userId: userid } = normalizeLoginResponse(
    { ...login, authToken },
    fallback,
    autoLoginToken,
  )
  const remark = 'Login Successful'
  CleverTapIns.userEvent('Login', { status: 'Success', username, userid, attempt: 1, remark })
  return true
}
