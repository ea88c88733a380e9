import { EventEmitter } from '#shared/EventEmitter'

export const PING_PONG_UPDATE_EVENT = {
  SUCCESS_EVENT: 'success_event',
  FAILED_EVENT: 'failed_event',
  DISCONNECTED_EVENT: 'disconnect_event',
  SESSION_EXPIRED_EVENT: 'session_expired_event',
} as const

const Events = PING_PONG_UPDATE_EVENT

/** Repeats one request and counts those that get no answer, so that a silent server is noticed. */
export class Polling extends EventEmitter {
  private timer: ReturnType<typeof setTimeout> | undefined
  private isOn = false
  private isRunning = false
  private interval = 0
  private disconnectDelay = 0
  private sessionExpired = 0
  private unanswered = 0

  /** Switching on sends nothing: the next request is the one that is repeated. */
  enablePingPongTimer = (isOn = false, seconds = 5, disconnectDelay = 3, sessionExpired = 20) => {
    this.isOn = isOn
    this.resetPingPongTimeOut()
    if (!isOn) return
    this.interval = seconds * 1000
    this.disconnectDelay = disconnectDelay
    this.sessionExpired = sessionExpired
    this.unanswered = 0
    this.isRunning = false
  }

  resetPingPongTimeOut = () => clearTimeout(this.timer)

  /** Sends a request. Any one that is answered begins the count anew. */
  async send<Answer>(request: () => Promise<Answer>): Promise<Answer> {
    this.unanswered += 1
    const answer = request()
    if (this.isOn && !this.isRunning) {
      this.isRunning = true
      this.next(request)
    }
    const received = await answer
    this.unanswered = 0
    return received
  }

  private next(request: () => Promise<unknown>) {
    this.resetPingPongTimeOut()
    if (this.unanswered > this.sessionExpired) {
      this.enablePingPongTimer()
      this.emit(Events.SESSION_EXPIRED_EVENT)
    } else if (this.unanswered > this.disconnectDelay) {
      this.emit(Events.DISCONNECTED_EVENT)
    }
    // Whoever has heard of it may have switched it off.
    if (this.isOn) this.timer = setTimeout(() => this.poll(request), this.interval)
  }

  private poll(request: () => Promise<unknown>) {
    this.send(request).then(
      (answer) => this.emit(Events.SUCCESS_EVENT, answer),
      (failure) => this.emit(Events.FAILED_EVENT, failure),
    )
    this.next(request)
  }
}
