import { log, logWarning } from '#shared/log'
import { processValues } from '#shared/processValues'
import { changeScreen, showSessionPopup } from '../core/launcherBus'
import { SCREEN_NAMES } from '../core/screenNames'
import { GetHeartBeatRequestInfo } from '../services/agentRequests'
import { isLoginRefused, isSessionExpired } from '../services/refusals'
import { type LoginResponse, parseToken } from './loginState'
import { invalidateSessionChecks } from './sessionCheck'
import { deleteStoredLogin, heartBeatApi } from './sessionRequests'

const HEARTBEAT_INTERVAL_MS = 115_000
const logHeartbeat = (...parts: unknown[]) => log('HEARTBEAT', ...parts)
const getTimestamp = () => new Date().toISOString()

/** Keeps the session alive from the launch of the game until the sign-out. Only used if players belong to agents. */
export class HeartBeatHandler {
  private static instance: HeartBeatHandler | undefined
  static getInstance = () => (HeartBeatHandler.instance ??= new HeartBeatHandler())

  private heartBeatIntervalId: ReturnType<typeof setInterval> | undefined
  private beatCount = 0

  /** Starts the heartbeat. The first request is sent after one interval. */
  startHeartBeat() {
    if (this.heartBeatIntervalId) return logHeartbeat('Already running — skipping duplicate start.')
    this.beatCount = 0
    this.heartBeatIntervalId = setInterval(() => void this.sendHearBeatRequest(), HEARTBEAT_INTERVAL_MS)
    logHeartbeat(`Started — interval: ${HEARTBEAT_INTERVAL_MS / 1000}s, time: ${getTimestamp()}`)
  }

  stopHeartBeat() {
    if (!this.heartBeatIntervalId) return logHeartbeat('Stop called but no active heartbeat.')
    clearInterval(this.heartBeatIntervalId)
    this.heartBeatIntervalId = undefined
    logHeartbeat(`Stopped after ${this.beatCount} beat(s) — time: ${getTimestamp()}`)
  }

  async sendHearBeatRequest() {
    // Stop the heartbeat while the poker layer tells the player about a sign-in on another device. Otherwise, a refused
    // heartbeat would close that message.
    if (processValues.isLogOut) return this.stopHeartBeat()
    const beat = `#${++this.beatCount}`
    const start = Date.now()
    logHeartbeat(`${beat} REQUEST  [${getTimestamp()}]`)
    logHeartbeat(`${beat} PARAMS   `, GetHeartBeatRequestInfo())

    const result = await heartBeatApi()
    const duration = `(${Date.now() - start}ms)`
    if (!result) return logHeartbeat(`${beat} DROPPED  ${duration} — the session is over`)
    const { success, error } = result
    if (success?.data) {
      updateLogin(success.data)
      logHeartbeat(`${beat} SUCCESS  ${duration} token refreshed: ${Boolean(success.data.token)}`)
    } else if (success) {
      logHeartbeat(`${beat} SUCCESS  ${duration} no data in response`)
    } else if (isLoginRefused(error)) {
      logWarning('HEARTBEAT', `${beat} FAILED   ${duration} — session expired, redirecting to login`)
      this.showSessioExpirynAndMoveToLogin()
      // Tell the player why the game has closed. For an expired session, `postSessionRequest` has already done that.
      if (!isSessionExpired(error)) showSessionPopup()
    } else {
      // A proxy may respond while the server restarts. Don't sign the player out, because they may be in a hand.
      const reason = error.response ? `status ${error.response.status}` : 'offline'
      logWarning('HEARTBEAT', `${beat} NETWORK  ${duration} — ${reason}, will retry`)
    }
  }

  private showSessioExpirynAndMoveToLogin() {
    this.stopHeartBeat()
    invalidateSessionChecks()
    deleteStoredLogin()
    changeScreen(SCREEN_NAMES.AUTHENTICATION)
  }
}

/**
 * Updates the login from a heartbeat response. `passwordUpdate` and the fields of `userData` keep their values if the
 * response doesn't contain them.
 */
function updateLogin(data: LoginResponse) {
  const currentLogin = processValues.loginData
  // Ignore empty fields, because many servers send null for fields that haven't changed.
  const changedFields = Object.entries(data.userData ?? {}).filter(([, value]) => value !== null && value !== '')
  processValues.loginData = {
    ...data,
    passwordUpdate: data.passwordUpdate ?? currentLogin?.passwordUpdate,
    userData: { ...currentLogin?.userData, ...Object.fromEntries(changedFields) },
  }
  processValues.bearerToken = parseToken(data.token) ?? processValues.bearerToken
}
