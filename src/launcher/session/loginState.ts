import { tabStorage } from '#platform/storage'
import { processValues, type UserData } from '#shared/processValues'
import { parseFlag } from '#shared/text'
import { DataStorage } from '../core/DataStorage'
import { changeScreen } from '../core/launcherBus'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { SCREEN_NAMES } from '../core/screenNames'
import { StaticKey } from '../core/StaticKey'
import type { AgentResponse } from '../services/agentApi'
import { invalidateSessionChecks } from './sessionCheck'

/**
 * The `data` field of a successful sign-in response. If the server sends only one of the two tokens, the launcher uses
 * it for both purposes.
 */
export type LoginResponse = {
  /** Authorises the requests of this session. */
  token?: string
  /** Signs the player in again at the next start. */
  authToken?: string
  username?: string
  userId?: number | string
  userData?: UserData
  isDemoUser?: boolean
  securityExist?: boolean
  securityEnable?: boolean
  /** False until the player has replaced the initial password. */
  passwordUpdate?: boolean
}

/** Returns the value if it is a non-empty string, otherwise undefined. */
export const parseToken = (value: unknown) => (typeof value === 'string' && value ? value : undefined)

/** Flags that some servers send as text. */
const FLAG_FIELDS = ['isDemoUser', 'securityExist', 'securityEnable', 'passwordUpdate'] as const

/** Returns the login from a response, or undefined if the sign-in was refused or the response has no token. */
export function parseLogin({ success, data }: AgentResponse): LoginResponse | undefined {
  if (success !== true || typeof data !== 'object' || data === null) return undefined
  const response = data as LoginResponse
  const token = parseToken(response.token)
  const authToken = parseToken(response.authToken)
  const flags = Object.fromEntries(FLAG_FIELDS.map((name) => [name, parseFlag(response[name])]))
  return token || authToken ? { ...response, ...flags, token, authToken } : undefined
}

/** The login as stored on the device. Without `Session`, it only supplies the user name for the sign-in form. */
export type LoginInfo = {
  Session?: string
  userName?: string
  userId?: number | string
  autoLoginToken?: string
  userData?: UserData
}

/** Session tokens of this tab's logins. A stored login with any other token comes from another tab. */
const tabSessions = new Set<string>()
/** User name of this tab's last player. It survives a reload. */
let tabUserName = tabStorage.get('player')

/** Returns the user name as a string, because servers may send a name that consists of digits as a number. */
export const getUserName = ({ userName }: LoginInfo) => String(userName ?? '').trim()

/** Marks a login as belonging to this tab, and returns it. */
export function markAsTabLogin(login: LoginInfo | null) {
  if (!login?.Session) return login
  tabSessions.add(login.Session)
  tabUserName = getUserName(login)
  tabStorage.set('player', tabUserName)
  return login
}

/** Returns whether a login belongs to this tab's player. A tab without a player accepts any login. */
export const isLoginOfTabPlayer = (login: LoginInfo) => tabUserName === null || getUserName(login) === tabUserName

/**
 * Updates the stored login, or deletes it if `change` returns null. Doesn't touch a login that another tab has stored
 * in the meantime, unless `includeOtherTabs` is set and the login belongs to the same player.
 */
export const updateStoredLogin = (change: (currentLogin: LoginInfo) => LoginInfo | null, includeOtherTabs = false) =>
  void DataStorage.getInstance().updateData(LauncherStorageKeys.LOGIN_INFO, (stored) => {
    const login = stored as LoginInfo | null
    if (!login) return undefined
    const belongsToTab =
      isLoginOfTabPlayer(login) && (includeOtherTabs || !login.Session || tabSessions.has(login.Session))
    return belongsToTab ? markAsTabLogin(change(login)) : undefined
  })

/**
 * Returns the user name of this tab's last player, or of the device's last player if the tab has had none. Returns an
 * empty string if no login is stored.
 */
export async function loadLastUserName() {
  const stored = (await DataStorage.getInstance().getData(LauncherStorageKeys.LOGIN_INFO)) as LoginInfo | null
  return stored ? (tabUserName ?? getUserName(stored)) : ''
}

export const getAgentUserName = () => processValues.loginData?.userData.username ?? ''
export const getAgentUserId = () => processValues.loginData?.userData.userId

/**
 * Starts a session: keeps the login in memory, and stores it without waiting for the storage. `fallback` supplies the
 * user name and id if the response doesn't contain them. `pageToken` signs the player in to the web pages; without it,
 * the session token is used.
 */
export function normalizeLoginResponse(data: LoginResponse, fallback: LoginInfo = {}, pageToken?: string): LoginInfo {
  const bearerToken = data.token ?? data.authToken
  const session = data.authToken ?? data.token
  const userName = data.userData?.username || data.username || fallback.userName || ''
  const userId = data.userData?.userId ?? data.userId ?? fallback.userId
  const autoLoginToken = pageToken ?? session
  const userData = { ...data.userData, username: userName, userId, authToken: session, autoLoginToken }

  invalidateSessionChecks()
  // Reset this flag of the previous session. Otherwise, it could hide a popup of the new one.
  processValues.isLogOut = undefined
  processValues.agentChangePassMode = undefined
  processValues.bearerToken = bearerToken
  processValues.loginData = { ...data, userData }
  StaticKey.USER_DATA = userData

  const record = { Session: session, userName, userId, autoLoginToken, userData }
  void DataStorage.getInstance().setData(LauncherStorageKeys.LOGIN_INFO, markAsTabLogin(record))
  void DataStorage.getInstance().setData(LauncherStorageKeys.IS_AUTHENTICATED, true)
  return record
}

/** Replaces the session token after the security code has been verified. The bearer token stays the same. */
export function updateSessionToken(token: string) {
  const renewed = { authToken: token, autoLoginToken: token }
  const userData = processValues.loginData?.userData
  if (userData) Object.assign(userData, renewed)
  updateStoredLogin((currentLogin) => ({
    ...currentLogin,
    Session: token,
    autoLoginToken: token,
    userData: { ...(currentLogin.userData ?? userData), ...renewed },
  }))
}

/** Opens a sign-in page. It slides in from the right if `movement` is "open", otherwise from the left. */
export type ScreenHandler = (screenName: string, movement: string) => void

/** Opens the next screen after a successful login: the security code, the choice of a password, or the game. */
export function navigateAfterAgentLogin(data: LoginResponse, showPage: ScreenHandler, movement = 'open') {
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
