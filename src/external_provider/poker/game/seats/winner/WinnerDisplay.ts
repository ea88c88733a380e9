import { WinningDurations } from '#poker/services/table/hand/winnerTimes'
import { ViewState } from '#shared/ViewState'

/** One result of a hand: what the winner display knows of a pot, an amount or a hand's name. */
export type HandResult = { show: boolean; isRit: boolean; runItTwice: boolean }

type ResultView<Result> = { kind: 'hidden' } | { kind: 'shown' | 'leaving'; result: Result }

const HIDDEN = { kind: 'hidden' } as const

type Timer = ReturnType<typeof setTimeout>
type Board = 'first' | 'second'
const boardOf = ({ runItTwice, isRit }: HandResult): Board => (runItTwice && isRit ? 'second' : 'first')

/**
 * When a seat shows what its player has won. A hand run twice shows the first board's result briefly and then the
 * second's; all parts of the display keep to the same times.
 */
export class WinnerDisplay<Result extends HandResult> {
  readonly view = new ViewState<ResultView<Result>>(HIDDEN)
  private coming: Partial<Record<Board, Timer>> = {}
  /** Of what is shown. On a busy phone the first board's result may still be there when the second's comes. */
  private going?: Timer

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
    clearTimeout(this.coming[board])
    const shown = this.view.current
    if (shown.kind !== 'hidden' && boardOf(shown.result) === board) this.hide()
  }

  reset = () => {
    this.forget()
    this.hide()
  }

  private forget() {
    clearTimeout(this.coming.first)
    clearTimeout(this.coming.second)
  }

  private plan(board: Board, result: Result) {
    const { normalShowDelay, ritShowDelay, ritNormalResetDelay, ritRITResetDelay, normalResetDelay } = WinningDurations
    const delay = board === 'second' ? ritShowDelay : normalShowDelay
    const stay = board === 'second' ? ritRITResetDelay : result.runItTwice ? ritNormalResetDelay : normalResetDelay
    clearTimeout(this.coming[board])
    this.coming[board] = setTimeout(() => {
      this.show({ kind: 'shown', result }, this.motion + stay, () => this.leave(result))
      this.onShown?.(result)
    }, delay)
  }

  /** Until its own time is over, or something else is shown. */
  private show(view: ResultView<Result>, stay: number, end: () => void) {
    clearTimeout(this.going)
    this.going = setTimeout(end, stay)
    this.view.show(view)
  }

  private hide = () => {
    clearTimeout(this.going)
    this.view.show(HIDDEN)
  }

  private leave(result: Result) {
    if (this.motion) this.show({ kind: 'leaving', result }, this.motion, this.hide)
    else this.hide()
  }

  /** The hand is over. */
  private end() {
    this.forget()
    const shown = this.view.current
    if (shown.kind !== 'hidden') this.leave(shown.result)
  }
}
