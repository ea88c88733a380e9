import timers from 'node:timers'

type TimerCallback = (...args: unknown[]) => void

const START_TIME = Date.UTC(2030, 0, 1, 20)

/**
 * Event-loop iterations after which every message has been delivered. The handshake of a new connection needs the most.
 */
const DELIVERY_TURNS = 15
const waitForEventLoop = () => new Promise<void>((resolve) => setImmediate(resolve))

class Timer {
  dueTime = 0

  constructor(
    private readonly clock: VirtualClock,
    private readonly delay: number,
    private readonly isRepeated: boolean,
    private readonly callback: () => void,
  ) {
    this.refresh()
  }

  refresh = () => {
    this.dueTime = this.clock.now + this.delay
    this.clock.activeTimers.add(this)
    return this
  }
  ref = () => this
  unref = () => this

  fire() {
    if (this.isRepeated) this.refresh()
    else this.clock.activeTimers.delete(this)
    this.callback()
  }
}

/**
 * A virtual clock for app and server. Stands still while messages are being delivered, then jumps to the next timer. So
 * a minute without a connection takes almost no real time, and the same seed always gives the same session.
 */
export class VirtualClock {
  now = START_TIME
  readonly activeTimers = new Set<Timer>()

  constructor() {
    const createTimerStarter =
      (isRepeated: boolean) =>
      (callback: TimerCallback, ms = 0, ...args: unknown[]) =>
        new Timer(this, Math.max(1, ms), isRepeated, () => callback(...args))
    const stop = (timer: unknown) => void this.activeTimers.delete(timer as Timer)
    const virtualTimers = {
      setTimeout: createTimerStarter(false),
      setInterval: createTimerStarter(true),
      clearTimeout: stop,
      clearInterval: stop,
    }
    Object.assign(globalThis, virtualTimers)
    // Replace the timers in Node's `timers` module too, because the server's socket library uses them.
    Object.assign(timers, virtualTimers)
    Date.now = () => this.now
    performance.now = () => this.now
  }

  async advance(ms: number) {
    const end = this.now + ms
    for (;;) {
      await this.deliverMessages()
      let next: Timer | undefined
      for (const timer of this.activeTimers) if (!next || timer.dueTime < next.dueTime) next = timer
      if (!next || next.dueTime > end) break
      this.now = next.dueTime
      next.fire()
    }
    this.now = end
  }

  private async deliverMessages() {
    for (let turn = 0; turn < DELIVERY_TURNS; turn++) await waitForEventLoop()
  }
}
