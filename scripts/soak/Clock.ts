import timers from 'node:timers'

type Act = (...args: unknown[]) => void

const EIGHT_IN_THE_EVENING = Date.UTC(2030, 0, 1, 20)

/** Until nobody has anything more to say: a new connection takes most of them, when both ends greet each other. */
const TURNS = 15
const turn = () => new Promise<void>((go) => setImmediate(go))

class Timer {
  at = 0

  constructor(
    private readonly clock: Clock,
    private readonly wait: number,
    private readonly isRepeated: boolean,
    private readonly act: () => void,
  ) {
    this.refresh()
  }

  refresh = () => {
    this.at = this.clock.now + this.wait
    this.clock.running.add(this)
    return this
  }
  ref = () => this
  unref = () => this

  run() {
    if (this.isRepeated) this.refresh()
    else this.clock.running.delete(this)
    this.act()
  }
}

/**
 * The time of app and server at once. It stands still while a message is on its way, and jumps to the next timer when
 * nobody has anything to say: a minute without a line is over at once, and the same luck brings the same evening.
 */
export class Clock {
  now = EIGHT_IN_THE_EVENING
  readonly running = new Set<Timer>()

  constructor() {
    const start =
      (isRepeated: boolean) =>
      (act: Act, ms = 0, ...args: unknown[]) =>
        new Timer(this, Math.max(1, ms), isRepeated, () => act(...args))
    const stop = (timer: unknown) => void this.running.delete(timer as Timer)
    const own = {
      setTimeout: start(false),
      setInterval: start(true),
      clearTimeout: stop,
      clearInterval: stop,
    }
    Object.assign(globalThis, own)
    // The server's side of a connection takes them from here.
    Object.assign(timers, own)
    Date.now = () => this.now
  }

  async pass(ms: number) {
    const end = this.now + ms
    for (;;) {
      await this.deliver()
      let next: Timer | undefined
      for (const timer of this.running) if (!next || timer.at < next.at) next = timer
      if (!next || next.at > end) break
      this.now = next.at
      next.run()
    }
    this.now = end
  }

  private async deliver() {
    for (let taken = 0; taken < TURNS; taken++) await turn()
  }
}
