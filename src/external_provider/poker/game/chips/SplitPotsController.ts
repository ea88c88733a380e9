import { SplitType } from '#poker/core/PokerEnums'
import { ViewState } from '#shared/ViewState'
import type { ChipModel } from '#poker/services/table/board/chipModel'
import type { BoardModel } from '#poker/services/table/boardModel'
import { PotTimes } from '#poker/services/table/hand/winnerTimes'

/** A pot or, at the end of a hand, a winner's share of a pot; `winningIndex` is the winner's seat index. */
export type Pot = Pick<ChipModel, 'chipValue' | 'winningIndex' | 'delay'>

/** The pots to show once all bets have reached the middle of the table. */
type PendingPots = { pots: Pot[]; isPayout: boolean }

/**
 * The displayed pots and their animation. The view also contains what to show next, because new pots may replace
 * `pendingPots` before the animation ends.
 */
export type PotsView = {
  pots: Pot[]
} & (
  | { kind: 'rest' }
  /** A single new pot unfolds in place; several pots move out of the middle. */
  | { kind: 'unfold' | 'split'; isPayout: boolean }
  /** The pots merge in the middle, before a larger number of pots slides out again. */
  | { kind: 'merge'; next: PendingPots }
  /** Pots whose amount has increased grow for a moment. */
  | { kind: 'swell'; hasGrown: boolean[] }
  /** Each share flies to its winner after `wait` plus the share's own delay, in ms. */
  | { kind: 'payOut'; wait: number }
)

/** Copies the displayed values, because the chip models are mutated in place. */
const copyPots = (chips: ChipModel[]): Pot[] =>
  chips.map(({ chipValue, winningIndex, delay }) => ({ chipValue, winningIndex, delay }))

/** Controls the main pot and the side pots. New amounts appear once all bets have reached the middle of the table. */
export class SplitPotsController {
  readonly view: ViewState<PotsView>
  private pendingPots?: PendingPots

  constructor(private getBoard: () => BoardModel) {
    this.view = new ViewState<PotsView>({ kind: 'rest', pots: copyPots(getBoard().splitPotData) })
  }

  /** Shows the current pots without animation. */
  redraw = () => this.showAtRest(copyPots(this.getBoard().splitPotData))

  updatePots = (chips: ChipModel[], type: SplitType) => {
    if (type === SplitType.RESET) return this.showAtRest([])
    const isPayout = type === SplitType.WINNING
    this.pendingPots = { pots: copyPots(chips), isPayout }
    if (isPayout && !this.getBoard().players.some(({ chipModel }) => chipModel.chipValue > 0)) this.onBetsArrived()
  }

  /** Animates the pending pots. Called when no more bets are moving to the middle of the table. */
  onBetsArrived = () => {
    const { pendingPots } = this
    if (!pendingPots) return
    this.pendingPots = undefined
    const shown = pendingPots.isPayout ? [] : this.view.current.pots
    if (shown.length > 1 && pendingPots.pots.length > shown.length)
      this.view.show({ kind: 'merge', pots: shown, next: pendingPots })
    else this.animateNewPots(pendingPots, shown)
  }

  /** Called when the animation of the whole row has ended. */
  onMotionEnd = () => {
    const view = this.view.current
    const { kind, pots } = view
    if (kind === 'rest') return
    if (kind === 'merge') this.animateNewPots(view.next, [])
    else if ((kind === 'split' || kind === 'unfold') && view.isPayout)
      this.view.show({ kind: 'payOut', pots, wait: kind === 'split' ? PotTimes.sharePause : 0 })
    else this.view.show({ kind: 'rest', pots: kind === 'payOut' ? [] : pots })
  }

  private animateNewPots({ pots, isPayout }: PendingPots, shownPots: Pot[]) {
    if (pots.length > Math.max(shownPots.length, 1)) return this.view.show({ kind: 'split', pots, isPayout })
    if (!shownPots.length) return this.view.show({ kind: 'unfold', pots, isPayout })
    const hasGrown = pots.map(({ chipValue }, index) => chipValue > (shownPots[index]?.chipValue ?? 0))
    this.view.show({ kind: 'swell', pots, hasGrown })
  }

  /** Shows pots without animation and discards pending ones. */
  private showAtRest(pots: Pot[]) {
    this.pendingPots = undefined
    this.view.show({ kind: 'rest', pots })
  }
}
