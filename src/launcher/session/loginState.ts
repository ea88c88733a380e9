import { tabStorage } from '#platform/storage'
import { processValues, type UserData } from '#shared/processValues'
import { isSet } from '#shared/text'
import { DataStorage } from '../core/DataStorage'
import { changeScreen } from '../core/launcherBus'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { SCREEN_NAMES } from '../core/screenNames'
import { StaticKey } from '../core/StaticKey'
import type { AgentReply } from '../services/agentApi'
import { beginSession } from './sameSession'

/** `data` of a sign-in that was accepted. One token alone serves as both. */
export type LoginAnswer = {
  /** Opens the requests of this session. */
  token?: string
  /** Opens the account again at the next start. */
  authToken?: string
  username?: string
  userId?: number | string
  userData?: UserData
  isDemoUser?: boolean
  securityExist?: boolean
  securityEnable?: boolean
  /** False while the password is still the one that the player was given. */
  passwordUpdate?: boolean
}

/** A token as a server sends it; anything else is none. */
export const tokenIn = (value: unknown) => (typeof value === 'string' && value ? value : undefined)

/** Some servers write them as words. */
const FLAGS = ['isDemoUser', 'securityExist', 'securityEnable', 'passwordUpdate'] as const

/** The account that an answer opens; nothing when it brings no token to go on with. */
export function loginOf({ success, data }: AgentReply): LoginAnswer | undefined {
  if (success !== true || typeof data !== 'object' || data === null) return undefined
  const answer = data as LoginAnswer
  const token = tokenIn(answer.token)
  const authToken = tokenIn(answer.authToken)
  const flags = Object.fromEntries(FLAGS.map((name) => [name, isSet(answer[name])]))
  return token || authToken ? { ...answer, ...flags, token, authToken } : undefined
}

/** The login as it outlives the app; without `Session` only the name is left. */
export type LoginInfo = {
  Session?: string
  userName?: string
  userId?: number | string
  autoLoginToken?: string
  userData?: UserData
}

/** The logins of this page, by their sessions, and whose the last one was: a reload goes on with him. */
const ownSessions = new Set<string>()
let ownName = tabStorage.get('player')

/** A name of digits alone may have come as a number. */
const nameIn = ({ userName }: LoginInfo) => String(userName ?? '').trim()

/** A login that this page finds or keeps there is its own. */
export function ownLogin(login: LoginInfo | null) {
  if (!login?.Session) return login
  ownSessions.add(login.Session)
  ownName = nameIn(login)
  tabStorage.set('player', ownName)
  return login
}

/** The account of this page, or of whoever comes first. */
export const isOwnAccount = (login: LoginInfo) => ownName === null || nameIn(login) === ownName

/**
 * Changes the login that the device keeps; null forgets it. Whoever has signed in since in another tab keeps his, unless
 * the player closes his account for the whole device.
 */
export const changeOwnLogin = (change: (own: LoginInfo) => LoginInfo | null, isWholeDevice = false) =>
  void DataStorage.getInstance().updateData(LauncherStorageKeys.LOGIN_INFO, (stored) => {
    const login = stored as LoginInfo | null
    if (!login) return undefined
    const isOwn = isOwnAccount(login) && (isWholeDevice || !login.Session || ownSessions.has(login.Session))
    return isOwn ? ownLogin(change(login)) : undefined
  })

/** Who played last in this tab, else on this device; nobody where the device keeps no login. */
export async function lastUserName() {
  const stored = (await DataStorage.getInstance().getData(LauncherStorageKeys.LOGIN_INFO)) as LoginInfo | null
  return stored ? (ownName ?? nameIn(stored)) : ''
}

export const getAgentUserName = () => processValues.loginData?.userData.username ?? ''
export const getAgentUserId = () => processValues.loginData?.userData.userId

/**
 * Takes a login over into memory and storage; who the player is may stand in `known` alone. The screen may change before
 * the storage has written it. An agent's session token opens the next start and the pages too; the platform has a token
 * of its own for the pages.
 */
export function normalizeLoginResponse(data: LoginAnswer, known: LoginInfo = {}, pageToken?: string): LoginInfo {
  const bearerToken = data.token ?? data.authToken
  const session = data.authToken ?? data.token
  const userName = data.userData?.username || data.username || known.userName || ''
  const userId = data.userData?.userId ?? data.userId ?? known.userId
  const autoLoginToken = pageToken ?? session
  const userData = { ...data.userData, username: userName, userId, authToken: session, autoLoginToken }

  beginSession()
  // The last session may have ended "signed in elsewhere"; its mark must not silence this one's popup.
  processValues.isLogOut = undefined
  processValues.agentChangePassMode = undefined
  processValues.bearerToken = bearerToken
  processValues.loginData = { ...data, userData }
  StaticKey.USER_DATA = userData

  const record = { Session: session, userName, userId, autoLoginToken, userData }
  void DataStorage.getInstance().setData(LauncherStorageKeys.LOGIN_INFO, ownLogin(record))
  void DataStorage.getInstance().setData(LauncherStorageKeys.IS_AUTHENTICATED, true)
  return record
}

/** A verified security code brings a new session token; the bearer token stays. */
export function updateSessionToken(token: string) {
  const renewed = { authToken: token, autoLoginToken: token }
  const userData = processValues.loginData?.userData
  if (userData) Object.assign(userData, renewed)
  changeOwnLogin((own) => ({
    ...own,
    Session: token,
    autoLoginToken: token,
    userData: { ...(own.userData ?? userData), ...renewed },
  }))
}

/** Shows one of the sign-in pages, sliding as `movement` says. */
export type ScreenHandler = (screenName: string, movement: string) => void

/** Where an accepted login leads: to its security code, to a first password or into the game. */
export function navigateAfterAgentLogin(data: LoginAnswer, showPage: ScreenHandler, movement = 'open') {
  const { isDemoUser, securityExist, securityEnable, passwordUpdate } = data
  if (!isDemoUser && securityEnable) {
    return showPage(securityExist ? SCREEN_NAMES.VERIFICATION : SCREEN_NAMES.SETAUTHENTICATION, movement)
  }
  if (!isDemoUser && !securityExist && !passwordUpdate) {
    processValues.agentChangePassMode = 'fresh'
    return showPage(SCREEN_NAMES.CHANGEPASSWORD, movement)
  }
  changeScreen(SCREEN_NAMES.LAUNCHER)
}
