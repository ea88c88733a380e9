import { ViewState } from '#poker/core/ViewState'

/** One result of a hand: what the winner display knows of a pot, an amount or a hand's name. */
export type HandResult = { show: boolean; isRit: boolean; runItTwice: boolean }

export type ResultView<Result> = { kind: 'hidden' } | { kind: 'shown' | 'leaving'; result: Result }

/** Milliseconds. */
const WinningDurations = {
  normalShowDelay: 900,
  ritShowDelay: 3500,
  normalResetDelay: 8000,
  ritNormalResetDelay: 2000,
  ritRITResetDelay: 5000,
}

/**
 * When a seat shows what its player has won. A hand run twice shows the first board's result briefly and then the
 * second's; all parts of the display keep to the same times.
 */
export class WinnerDisplay<Result extends HandResult> {
  readonly view = new ViewState<ResultView<Result>>({ kind: 'hidden' })
  private timers: { first?: ReturnType<typeof setTimeout>; second?: ReturnType<typeof setTimeout> } = {}

  constructor(
    /** Milliseconds in which it comes and goes. */
    private motion = 0,
    private onShown?: (result: Result) => void,
  ) {}

  /** Of several results on one board the last one counts; one that is not to be shown takes back all of them. */
  hear = (results: readonly Result[] = []) => {
    if (!results.length) return this.leave()
    for (const result of results) {
      if (!result.show) this.reset()
      else if (result.runItTwice && result.isRit) this.plan('second', result, WinningDurations.ritShowDelay)
      else this.plan('first', result, WinningDurations.normalShowDelay)
    }
  }

  reset = () => {
    clearTimeout(this.timers.first)
    clearTimeout(this.timers.second)
    this.view.show({ kind: 'hidden' })
  }

  private plan(board: 'first' | 'second', result: Result, delay: number) {
    const { ritNormalResetDelay, ritRITResetDelay, normalResetDelay } = WinningDurations
    const stay = board === 'second' ? ritRITResetDelay : result.runItTwice ? ritNormalResetDelay : normalResetDelay
    const after = (ms: number, next: () => void) => {
      clearTimeout(this.timers[board])
      this.timers[board] = setTimeout(next, ms)
    }
    after(delay, () => {
      this.view.show({ kind: 'shown', result })
      this.onShown?.(result)
      after(this.motion + stay, () => {
        this.view.show({ kind: 'leaving', result })
        after(this.motion, () => this.view.show({ kind: 'hidden' }))
      })
    })
  }

  private leave() {
    const shown = this.view.current
    this.reset()
    if (shown.kind === 'hidden' || !this.motion) return
    this.view.show({ ...shown, kind: 'leaving' })
    this.timers.first = setTimeout(this.reset, this.motion)
  }
}
