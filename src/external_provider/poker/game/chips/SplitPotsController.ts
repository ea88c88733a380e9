import { SplitType } from '#poker/core/PokerEnums'
import { ViewState } from '#shared/ViewState'
import type { ChipModel } from '#poker/services/table/board/chipModel'
import type { BoardModel } from '#poker/services/table/boardModel'
import { PotTimes } from '#poker/services/table/hand/winnerTimes'

/** A pot or, at the end of a hand, a share of one with its winner's seat index. */
export type Pot = Pick<ChipModel, 'chipValue' | 'winningIndex' | 'delay'>

/** What the pots become once the bets have arrived. */
type Next = { pots: Pot[]; isPayout: boolean }

/** Each motion knows what follows it: by its end the next street may have been told. */
export type PotsView = {
  pots: Pot[]
} & (
  | { kind: 'rest' }
  /** The first pot unfolds in its place; several come out of the middle. */
  | { kind: 'unfold' | 'split'; isPayout: boolean }
  /** They go into the middle, for more to come out of it. */
  | { kind: 'merge'; next: Next }
  /** Those that have become larger swell. */
  | { kind: 'swell'; hasGrown: boolean[] }
  /** Each share flies to its winner after its own delay. */
  | { kind: 'payOut'; wait: number }
)

/** The records are changed in place, so what lies on the table is kept here. */
const potsOf = (chips: ChipModel[]): Pot[] =>
  chips.map(({ chipValue, winningIndex, delay }) => ({ chipValue, winningIndex, delay }))

/** The main pot and the side pots. They change only when the bets have reached the middle. */
export class SplitPotsController {
  readonly view: ViewState<PotsView>
  private next?: Next

  constructor(private board: () => BoardModel) {
    this.view = new ViewState<PotsView>({ kind: 'rest', pots: potsOf(board().splitPotData) })
  }

  /** Shows the pots as they stand. */
  redraw = () => this.lay(potsOf(this.board().splitPotData))

  updatePots = (chips: ChipModel[], type: SplitType) => {
    if (type === SplitType.RESET) return this.lay([])
    const isPayout = type === SplitType.WINNING
    this.next = { pots: potsOf(chips), isPayout }
    if (isPayout && !this.board().players.some(({ chipModel }) => chipModel.chipValue > 0)) this.collect()
  }

  /** The last bet has reached the middle. */
  collect = () => {
    const { next } = this
    if (!next) return
    this.next = undefined
    const shown = next.isPayout ? [] : this.view.current.pots
    if (shown.length > 1 && next.pots.length > shown.length) this.view.show({ kind: 'merge', pots: shown, next })
    else this.bring(next, shown)
  }

  /** The motion of the whole row has run to its end. */
  ended = () => {
    const view = this.view.current
    const { kind, pots } = view
    if (kind === 'rest') return
    if (kind === 'merge') this.bring(view.next, [])
    else if ((kind === 'split' || kind === 'unfold') && view.isPayout)
      this.view.show({ kind: 'payOut', pots, wait: kind === 'split' ? PotTimes.sharesLieStill : 0 })
    else this.view.show({ kind: 'rest', pots: kind === 'payOut' ? [] : pots })
  }

  private bring({ pots, isPayout }: Next, shown: Pot[]) {
    if (pots.length > Math.max(shown.length, 1)) return this.view.show({ kind: 'split', pots, isPayout })
    if (!shown.length) return this.view.show({ kind: 'unfold', pots, isPayout })
    const hasGrown = pots.map(({ chipValue }, place) => chipValue > (shown[place]?.chipValue ?? 0))
    this.view.show({ kind: 'swell', pots, hasGrown })
  }

  /** At once, whatever was moving or about to come. */
  private lay(pots: Pot[]) {
    this.next = undefined
    this.view.show({ kind: 'rest', pots })
  }
}
