import { AGENT_ERRORS } from '../agent/AgentAccount'
import type { AgentReply, AgentService } from '../agent/AgentService'
import { isRestrictedLatitude } from '../restrictedArea'

type RequestBody = Record<string, unknown>
type Tokens = { token: string; authToken: string; userData: { username: string; userId: number }; isDemoUser: boolean }

const SUCCESS = 10060
const SESSION_EXPIRED = 15107
/** The platform's error codes, by error code of the account server. */
const PLATFORM_ERRORS: Partial<Record<number, number>> = {
  [AGENT_ERRORS.unknownName]: 10045,
  [AGENT_ERRORS.wrongPassword]: 10046,
  [AGENT_ERRORS.blocked]: 10047,
  [AGENT_ERRORS.sessionExpired]: SESSION_EXPIRED,
}

const VERSION = '1.1.0'
const RESTRICTED_STATE = 'Polar Plateau'
const COUNTRY = 'Brenland'

/**
 * Returns a made-up country, and its state at the given latitude. Playing is forbidden only in the state south of 60°
 * S.
 */
export const getRegion = (latitude: number) => ({
  address: isRestrictedLatitude(latitude)
    ? { country: COUNTRY, state: RESTRICTED_STATE }
    : { country: COUNTRY, state: 'Harbour' },
})

/** The latest version of the phone app. The same as the installed one, so that players aren't asked to update. */
export const versionFile = { versionName: VERSION, forceUpdate: false, whatsNew: '', apkUrl: '' }

/** The maintenance status that the game loads before it opens the lobby. `status` 1 means closed for maintenance. */
export const pokerStatus = { status: 0, description: '', message: '', contentVersion: VERSION, appVersion: VERSION }

const apk = { forceUpgrade: false, releaseNote: [], version: VERSION }
const launcherStatus = {
  message: 'Live Mode',
  appVersionUpdate: { apk, ios: apk },
  pokerMaintenance: false,
  rummyMaintenance: false,
  geoAllowedCountry: [COUNTRY],
  geoRestrictionState: [RESTRICTED_STATE],
  geoRestrictionStateMobile: [RESTRICTED_STATE],
  geoRestrictionMsg: "Brenvale isn't available in your location.",
  ipBlockedStatus: 0,
  geoAllowedPlatform: [],
}

const createSuccessReply = (data?: unknown): AgentReply => ({
  status: 200,
  body: { success: true, firstCode: SUCCESS, data },
})
const createErrorReply = (errorCode: number): AgentReply => ({
  status: 200,
  body: { success: false, firstCode: errorCode },
})

/**
 * The operator's own platform. It shares its accounts with the account server, which also handles all requests that
 * both have in common. The other responses have a different format.
 */
export class PlatformService {
  constructor(private readonly agent: AgentService) {}

  handlePlatformRequest(action: string, body: RequestBody, bearer: string): AgentReply | null {
    if (action === 'maintenanceMode') return createSuccessReply([launcherStatus])
    if (action === 'getAuthResponse') return this.toPlatformSignInReply(this.agent.renewTokens(bearer))
    if (action === 'logout') return this.agent.handleAgentRequest('logoutAction', body, bearer)
    if (action !== 'authenticate') return this.agent.handleAgentRequest(action, body, bearer)
    const password = Buffer.from(String(body.password)).toString('base64')
    return this.toPlatformSignInReply(this.agent.login({ userName: body.username, password }, false))
  }

  private toPlatformSignInReply(agentReply: AgentReply): AgentReply {
    const { data, errorCode = 0 } = agentReply.body as { data?: Tokens; errorCode?: number }
    if (!data) return createErrorReply(PLATFORM_ERRORS[errorCode] ?? SESSION_EXPIRED)
    const { token, authToken, userData, isDemoUser } = data
    return createSuccessReply({
      userData: { ...userData, isDemoUser, authToken: token, autoLoginToken: authToken },
      userwiseGeoWhiteList: userData.username.toLowerCase().startsWith('listed') ? 1 : 0,
    })
  }
}
