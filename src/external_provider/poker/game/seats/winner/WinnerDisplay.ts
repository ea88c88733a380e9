import { WinningDurations } from '#poker/services/table/hand/winnerTimes'
import { ViewState } from '#shared/ViewState'

/** Common fields of the results that a winner's seat shows, such as the won amount or the name of the hand. */
export type HandResult = { show: boolean; isRit: boolean; runItTwice: boolean }

type ResultView<Result> = { kind: 'hidden' } | { kind: 'shown' | 'leaving'; result: Result }

const HIDDEN = { kind: 'hidden' } as const

type Timer = ReturnType<typeof setTimeout>
type Board = 'first' | 'second'
const getResultBoard = ({ runItTwice, isRit }: HandResult): Board => (runItTwice && isRit ? 'second' : 'first')

/**
 * Controls when a seat shows what the player has won. In a hand run twice, the result of the first board is shown
 * briefly before that of the second. All components of a seat use the same timing.
 */
export class WinnerDisplay<Result extends HandResult> {
  readonly view = new ViewState<ResultView<Result>>(HIDDEN)
  private showTimers: Partial<Record<Board, Timer>> = {}
  /**
   * Hides the current result. Each new result replaces this timer. Otherwise, on a slow phone, the timer of the first
   * board's result could hide that of the second too early.
   */
  private hideTimer?: Timer

  constructor(
    /** Duration of the animations in and out, in milliseconds. */
    private animationMs = 0,
    private onShown?: (result: Result) => void,
  ) {}

  /**
   * Schedules the results of a hand. Only the last result for each board counts. If its `show` is false, the board's
   * result is hidden. An empty array ends the hand.
   */
  setResults = (results: readonly Result[] = []) => {
    if (!results.length) this.endHand()
    for (const result of results) {
      const board = getResultBoard(result)
      if (result.show) this.scheduleResult(board, result)
      else this.removeResult(board)
    }
  }

  private removeResult(board: Board) {
    clearTimeout(this.showTimers[board])
    const shown = this.view.current
    if (shown.kind !== 'hidden' && getResultBoard(shown.result) === board) this.hideResult()
  }

  reset = () => {
    this.cancelScheduledResults()
    this.hideResult()
  }

  private cancelScheduledResults() {
    clearTimeout(this.showTimers.first)
    clearTimeout(this.showTimers.second)
  }

  private scheduleResult(board: Board, result: Result) {
    const { normalShowDelay, ritShowDelay, ritNormalResetDelay, ritRITResetDelay, normalResetDelay } = WinningDurations
    const delay = board === 'second' ? ritShowDelay : normalShowDelay
    const durationMs =
      board === 'second' ? ritRITResetDelay : result.runItTwice ? ritNormalResetDelay : normalResetDelay
    clearTimeout(this.showTimers[board])
    this.showTimers[board] = setTimeout(() => {
      this.showView({ kind: 'shown', result }, this.animationMs + durationMs, () => this.animateOut(result))
      this.onShown?.(result)
    }, delay)
  }

  /** Shows a view for `durationMs` and then calls `onEnd`, unless another view replaces it first. */
  private showView(view: ResultView<Result>, durationMs: number, onEnd: () => void) {
    clearTimeout(this.hideTimer)
    this.hideTimer = setTimeout(onEnd, durationMs)
    this.view.show(view)
  }

  private hideResult = () => {
    clearTimeout(this.hideTimer)
    this.view.show(HIDDEN)
  }

  private animateOut(result: Result) {
    if (this.animationMs) this.showView({ kind: 'leaving', result }, this.animationMs, this.hideResult)
    else this.hideResult()
  }

  /** Hides the current result and cancels all scheduled ones. */
  private endHand() {
    this.cancelScheduledResults()
    const shown = this.view.current
    if (shown.kind !== 'hidden') this.animateOut(shown.result)
  }
}
