import { log } from '#shared/log'
import { processValues } from '#shared/processValues'
import { changeScreen, sessionExpired } from '../core/launcherBus'
import { SCREEN_NAMES } from '../core/screenNames'
import { GetHeartBeatRequestInfo } from '../services/agentRequests'
import { type LoginAnswer, tokenIn } from './loginState'
import { beginSession } from './sameSession'
import { forgetStoredLogin, heartBeatApi, isExpiry } from './sessionCalls'

const INTERVAL = 115_000
const say = (...parts: unknown[]) => log('HEARTBEAT', ...parts)
const now = () => new Date().toISOString()

/** Keeps the session alive while the player is in the launcher or at the tables. */
export class HeartBeatHandler {
  private static instance: HeartBeatHandler | undefined
  static getInstance = () => (HeartBeatHandler.instance ??= new HeartBeatHandler())

  private heartBeatIntervalId: ReturnType<typeof setInterval> | undefined
  private beatCount = 0

  /** The first beat goes out after one whole interval. */
  startHeartBeat() {
    if (this.heartBeatIntervalId) return say('Already running — skipping duplicate start.')
    this.beatCount = 0
    this.heartBeatIntervalId = setInterval(() => void this.sendHearBeatRequest(), INTERVAL)
    say(`Started — interval: ${INTERVAL / 1000}s, time: ${now()}`)
  }

  stopHeartBeat() {
    if (!this.heartBeatIntervalId) return say('Stop called but no active heartbeat.')
    clearInterval(this.heartBeatIntervalId)
    this.heartBeatIntervalId = undefined
    say(`Stopped after ${this.beatCount} beat(s) — time: ${now()}`)
  }

  async sendHearBeatRequest() {
    // He reads that he has signed in elsewhere, and a refusal would take that away.
    if (processValues.isLogOut) return this.stopHeartBeat()
    const beat = `#${++this.beatCount}`
    const start = Date.now()
    say(`${beat} REQUEST  [${now()}]`)
    say(`${beat} PARAMS   `, GetHeartBeatRequestInfo())

    const result = await heartBeatApi()
    const took = `(${Date.now() - start}ms)`
    if (!result) return say(`${beat} DROPPED  ${took} — the session is over`)
    const { success, error } = result
    if (success?.data) {
      renewLogin(success.data)
      say(`${beat} SUCCESS  ${took} token refreshed: ${Boolean(success.data.token)}`)
    } else if (success) {
      say(`${beat} SUCCESS  ${took} no data in response`)
    } else if (error && !error.response) {
      say(`${beat} NETWORK  ${took} — offline, will retry`)
    } else {
      say(`${beat} FAILED   ${took} — session expired, redirecting to login`)
      this.showSessioExpirynAndMoveToLogin()
      // He may have been in the middle of a hand.
      if (!isExpiry(error)) sessionExpired()
    }
  }

  private showSessioExpirynAndMoveToLogin() {
    this.stopHeartBeat()
    beginSession()
    forgetStoredLogin()
    changeScreen(SCREEN_NAMES.AUTHENTICATION)
  }
}

/** A beat need not repeat what is known of the player: name, id and the tokens of the next start stay. */
function renewLogin(data: LoginAnswer) {
  const known = processValues.loginData
  // Many a server writes null where it has nothing to say.
  const news = Object.entries(data.userData ?? {}).filter(([, value]) => value !== null && value !== '')
  processValues.loginData = {
    ...data,
    passwordUpdate: data.passwordUpdate ?? known?.passwordUpdate,
    userData: { ...known?.userData, ...Object.fromEntries(news) },
  }
  processValues.bearerToken = tokenIn(data.token) ?? processValues.bearerToken
}
