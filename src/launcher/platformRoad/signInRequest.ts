import { sessionExpired } from '../core/launcherBus'
import { type AgentReply, commonPostRequest } from '../services/agentApi'
import { platform, platformLogout } from '../services/agentRequests'
import { type LoginInfo, normalizeLoginResponse } from '../session/loginState'
import { CleverTapIns } from './CleverTapService'
import { mayEnter, type PlatformLogin } from './gate'
import type { Verdict } from './GeoLocationService'

const SUCCESS = 10060

/** What both ways in tell of device and place. */
export const deviceFields = ({ location, GPS }: Verdict, fcmToken: string) => ({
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

export const isAccepted = ({ success, firstCode, data }: AgentReply) =>
  success === true && Number(firstCode) === SUCCESS && !!data?.userData

/** Whether an accepted player gets in from where he is. If not he reads why, and his new session ends at once. */
export function letIn(login: PlatformLogin, verdict: Verdict, known: LoginInfo) {
  const { authToken, autoLoginToken } = login.userData
  if (!mayEnter(verdict.geoCode, login)) {
    void commonPostRequest(platformLogout(authToken))
    sessionExpired(verdict.text, verdict.title)
    return false
  }
  const { userName: username, userId: userid } = normalizeLoginResponse({ ...login, authToken }, known, autoLoginToken)
  const remark = 'Login Successful'
  CleverTapIns.userEvent('Login', { status: 'Success', username, userid, attempt: 1, remark })
  return true
}
