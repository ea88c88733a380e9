import { EventEmitter } from '#shared/EventEmitter'

export const PING_PONG_UPDATE_EVENT = {
  SUCCESS_EVENT: 'success_event',
  FAILED_EVENT: 'failed_event',
  DISCONNECTED_EVENT: 'disconnect_event',
  SESSION_EXPIRED_EVENT: 'session_expired_event',
} as const

const Events = PING_PONG_UPDATE_EVENT

/** Polls a server by repeating one request, and detects when the server stops responding. */
export class Polling extends EventEmitter {
  private timer: ReturnType<typeof setTimeout> | undefined
  private isEnabled = false
  private isRunning = false
  private intervalMs = 0
  private disconnectDelay = 0
  private sessionExpired = 0
  private unansweredCount = 0

  /**
   * Enables or disables polling. Enabling sends nothing yet: polling repeats the next request passed to `sendAndPoll`.
   * `disconnectDelay` and `sessionExpired` are numbers of unanswered requests, not seconds.
   */
  enablePingPongTimer = (isOn = false, seconds = 5, disconnectDelay = 3, sessionExpired = 20) => {
    this.isEnabled = isOn
    this.resetPingPongTimeOut()
    if (!isOn) return
    this.intervalMs = seconds * 1000
    this.disconnectDelay = disconnectDelay
    this.sessionExpired = sessionExpired
    this.unansweredCount = 0
    this.isRunning = false
  }

  resetPingPongTimeOut = () => clearTimeout(this.timer)

  /**
   * Sends a request. If polling is enabled but hasn't started yet, also starts repeating this request. Only a
   * successful response resets the count of unanswered requests.
   */
  async sendAndPoll<Answer>(request: () => Promise<Answer>): Promise<Answer> {
    this.unansweredCount += 1
    const response = request()
    if (this.isEnabled && !this.isRunning) {
      this.isRunning = true
      this.scheduleNextPoll(request)
    }
    const answer = await response
    this.unansweredCount = 0
    return answer
  }

  private scheduleNextPoll(request: () => Promise<unknown>) {
    this.resetPingPongTimeOut()
    if (this.unansweredCount > this.sessionExpired) {
      this.enablePingPongTimer()
      this.emit(Events.SESSION_EXPIRED_EVENT)
    } else if (this.unansweredCount > this.disconnectDelay) {
      this.emit(Events.DISCONNECTED_EVENT)
    }
    // Check again, because a listener may have disabled polling.
    if (this.isEnabled) this.timer = setTimeout(() => this.poll(request), this.intervalMs)
  }

  private poll(request: () => Promise<unknown>) {
    this.sendAndPoll(request).then(
      (answer) => this.emit(Events.SUCCESS_EVENT, answer),
      (failure) => this.emit(Events.FAILED_EVENT, failure),
    )
    this.scheduleNextPoll(request)
  }
}
