import { processValues } from '#shared/processValues'
import { getClientBaseUrl } from '../core/clientBaseUrl'
import { environment } from '../core/environment'
import { StaticKey } from '../core/StaticKey'
import { getAgentUserId, getAgentUserName, type LoginInfo } from '../session/loginState'
import type { AgentRequest } from './agentApi'

const productName = 'brenvale'
const version = environment.launcherVersion
const sessionId = ''

const platforms = {
  android: { osType: 0, device: 'apk', pk_platform: 'PKAPK' },
  ios: { osType: 1, device: 'ipa', pk_platform: 'PKIPA' },
  web: { osType: 2, device: 'web', pk_platform: 'PKMWEB' },
}
const os = process.env.EXPO_OS
export const platform = platforms[os === 'android' || os === 'ios' ? os : 'web']

/** Encodes the text's UTF-8 bytes as base64, because `btoa` alone rejects some characters of a password. */
const toBase64 = (text: string) => btoa(String.fromCharCode(...new TextEncoder().encode(text)))

export const agentAuthHeader = (token = processValues.bearerToken): Record<string, string> =>
  token ? { Authorization: `Bearer ${token}` } : {}

export const buildLoginParams = (userName: string, password: string) => ({
  userName,
  password: toBase64(password),
  domainName: '',
  isCat: true,
  productName,
  version,
  platform: 'Mobile',
  ...platform,
  ucid: 'web',
  os_version: 'web',
  browserType: 0,
})

export const buildAutoLoginParams = (storedLogin: LoginInfo) => ({
  userId: storedLogin.userId ?? storedLogin.userData?.userId,
  userName: storedLogin.userName ?? storedLogin.userData?.username,
  authToken: storedLogin.Session ?? storedLogin.autoLoginToken,
  sessionId,
  password: '',
  domainName: '',
  isCat: true,
  osType: 2,
  productName,
  version,
  browserType: 0,
})

export const buildLogoutParams = (): Omit<AgentRequest, 'url'> => ({
  paramsData: { userName: getAgentUserName(), userId: getAgentUserId(), sessionId, productName },
  header: agentAuthHeader(),
  baseURL: getClientBaseUrl(),
})

/** Builds the logout request for the operator's own platform, which identifies the player by the token alone. */
export const buildPlatformLogoutRequest = (token = processValues.bearerToken): AgentRequest => ({
  url: 'logout',
  paramsData: { userAgent: '', ucid: 'stringucid', channel: '1', ipAddress: '' },
  header: agentAuthHeader(token),
  baseURL: getClientBaseUrl(),
})

export const buildValidateSecurityCodeParams = (securityCode: string) => ({
  userName: getAgentUserName(),
  securityCode,
  sessionId,
  productName,
  browserType: 0,
})

export const buildSecurityUpdateParams = (securityCode: string, confirmSecurityCode: string) => ({
  userName: getAgentUserName(),
  sessionId,
  securityCode,
  confirmSecurityCode,
  productName,
})

export const buildChangePassParams = (currPass = '', newPass = '', conPass = '') => ({
  userName: getAgentUserName(),
  currPass: toBase64(currPass),
  newPass: toBase64(newPass),
  conPass: toBase64(conPass),
})

export const buildGameLaunchParams = () => ({
  userId: getAgentUserId(),
  userName: getAgentUserName(),
  gameId: 'b2b_poker',
  deviceType: 'MOBILE',
  productName,
  brandType: 1,
})

export const GetHeartBeatRequestInfo = () => ({
  userId: StaticKey.USER_DATA.userId,
  userName: StaticKey.USER_DATA.username,
  sessionId,
})
