import { REFUSED } from '../agent/AgentAccount'
import type { AgentReply, AgentService } from '../agent/AgentService'
import { isOnPlateau } from '../places'

type Body = Record<string, unknown>
type Tokens = { token: string; authToken: string; userData: { username: string; userId: number }; isDemoUser: boolean }

const SUCCESS = 10060
const EXPIRED = 15107
/** What the accounts refuse, in the platform's own codes. */
const CODES: Partial<Record<number, number>> = {
  [REFUSED.unknownName]: 10045,
  [REFUSED.wrongPassword]: 10046,
  [REFUSED.blocked]: 10047,
  [REFUSED.sessionExpired]: EXPIRED,
}

const VERSION = '1.1.0'
const POLAR_PLATEAU = 'Polar Plateau'
const HOME = 'Brenland'

/** Everybody may play but the few south of 60° south. */
export const placeOf = (latitude: number) => ({
  address: isOnPlateau(latitude) ? { country: HOME, state: POLAR_PLATEAU } : { country: HOME, state: 'Harbour' },
})

/** The newest version for a phone; it is the installed one, so that nobody is asked to renew it. */
export const versionFile = { versionName: VERSION, forceUpdate: false, whatsNew: '', apkUrl: '' }

/** What the tables are told before they open; status 1 is a closed house. */
export const tableNews = { status: 0, description: '', message: '', contentVersion: VERSION, appVersion: VERSION }

const apk = { forceUpgrade: false, releaseNote: [], version: VERSION }
const launcherNews = {
  message: 'Live Mode',
  appVersionUpdate: { apk, ios: apk },
  pokerMaintenance: false,
  rummyMaintenance: false,
  geoAllowedCountry: [HOME],
  geoRestrictionState: [POLAR_PLATEAU],
  geoRestrictionStateMobile: [POLAR_PLATEAU],
  geoRestrictionMsg: 'Brenvale may not be played where you are.',
  ipBlockedStatus: 0,
  geoAllowedPlatform: [],
}

const done = (data?: unknown): AgentReply => ({ status: 200, body: { success: true, firstCode: SUCCESS, data } })
const refused = (firstCode: number): AgentReply => ({ status: 200, body: { success: false, firstCode } })

/** The operator's own platform: its players are the accounts of the agent server, its answers have their own form. */
export class PlatformService {
  constructor(private readonly agent: AgentService) {}

  answer(action: string, body: Body, bearer: string): AgentReply | null {
    if (action === 'maintenanceMode') return done([launcherNews])
    if (action === 'getAuthResponse') return this.signedIn(this.agent.renew(bearer))
    if (action === 'logout') return this.agent.answer('logoutAction', body, bearer)
    if (action === 'gameLaunchAction' || action === 'changePassAction') return this.agent.answer(action, body, bearer)
    if (action !== 'authenticate') return null
    const password = Buffer.from(String(body.password)).toString('base64')
    return this.signedIn(this.agent.login({ userName: body.username, password }, false))
  }

  private signedIn(reply: AgentReply): AgentReply {
    const { data, errorCode = 0 } = reply.body as { data?: Tokens; errorCode?: number }
    if (!data) return refused(CODES[errorCode] ?? EXPIRED)
    const { token, authToken, userData, isDemoUser } = data
    return done({
      userData: { ...userData, isDemoUser, authToken: token, autoLoginToken: authToken },
      userwiseGeoWhiteList: userData.username.toLowerCase().startsWith('listed') ? 1 : 0,
    })
  }
}
