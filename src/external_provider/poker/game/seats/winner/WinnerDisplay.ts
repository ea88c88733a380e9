import { WinningDurations } from '#poker/services/table/hand/winnerTimes'
import { ViewState } from '#shared/ViewState'

/** One result of a hand: what the winner display knows of a pot, an amount or a hand's name. */
export type HandResult = { show: boolean; isRit: boolean; runItTwice: boolean }

type ResultView<Result> = { kind: 'hidden' } | { kind: 'shown' | 'leaving'; result: Result }

const HIDDEN = { kind: 'hidden' } as const

type Board = 'first' | 'second'
const boardOf = ({ runItTwice, isRit }: HandResult): Board => (runItTwice && isRit ? 'second' : 'first')

/**
 * When a seat shows what its player has won. A hand run twice shows the first board's result briefly and then the
 * second's; all parts of the display keep to the same times.
 */
export class WinnerDisplay<Result extends HandResult> {
  readonly view = new ViewState<ResultView<Result>>(HIDDEN)
  private timers: Partial<Record<Board, ReturnType<typeof setTimeout>>> = {}

  constructor(
    /** Milliseconds in which it comes and goes. */
    private motion = 0,
    private onShown?: (result: Result) => void,
  ) {}

  /** Of several results on one board the last one counts; one that is not to be shown takes back those of its board. */
  hear = (results: readonly Result[] = []) => {
    if (!results.length) this.end()
    for (const result of results) {
      const board = boardOf(result)
      if (result.show) this.plan(board, result)
      else this.takeBack(board)
    }
  }

  private takeBack(board: Board) {
    clearTimeout(this.timers[board])
    const shown = this.view.current
    if (shown.kind !== 'hidden' && boardOf(shown.result) === board) this.view.show(HIDDEN)
  }

  reset = () => {
    this.forget()
    this.view.show(HIDDEN)
  }

  private forget() {
    clearTimeout(this.timers.first)
    clearTimeout(this.timers.second)
  }

  private plan(board: Board, result: Result) {
    const { normalShowDelay, ritShowDelay, ritNormalResetDelay, ritRITResetDelay, normalResetDelay } = WinningDurations
    const delay = board === 'second' ? ritShowDelay : normalShowDelay
    const stay = board === 'second' ? ritRITResetDelay : result.runItTwice ? ritNormalResetDelay : normalResetDelay
    this.next(board, delay, () => {
      this.view.show({ kind: 'shown', result })
      this.onShown?.(result)
      this.next(board, this.motion + stay, () => this.leave(board, result))
    })
  }

  private next(board: Board, delay: number, step: () => void) {
    clearTimeout(this.timers[board])
    this.timers[board] = setTimeout(step, delay)
  }

  private leave(board: Board, result: Result) {
    if (!this.motion) return this.view.show(HIDDEN)
    this.view.show({ kind: 'leaving', result })
    this.next(board, this.motion, () => this.view.show(HIDDEN))
  }

  /** The hand is over. */
  private end() {
    this.forget()
    const shown = this.view.current
    if (shown.kind !== 'hidden') this.leave('first', shown.result)
  }
}
