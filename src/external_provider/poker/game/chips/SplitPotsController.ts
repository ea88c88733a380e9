import { SplitType } from '#poker/core/PokerEnums'
import { ViewState } from '#shared/ViewState'
import type { ChipModel } from '#poker/services/table/board/chipModel'
import type { BoardModel } from '#poker/services/table/boardModel'
import { PotTimes } from '#poker/services/table/hand/winnerTimes'

/** A pot or, at the end of a hand, a share of one with its winner's seat index. */
export type Pot = Pick<ChipModel, 'chipValue' | 'winningIndex' | 'delay'>

export type PotsView = {
  pots: Pot[]
} & (
  | { kind: 'rest' }
  /** The first pot unfolds in its place; several come out of the middle, or go back into it. */
  | { kind: 'unfold' | 'split' | 'merge' }
  /** Those that have become larger swell. */
  | { kind: 'swell'; hasGrown: boolean[] }
  /** Each share flies to its winner after its own delay. */
  | { kind: 'payOut'; wait: number }
)

/** What the pots become once the bets have arrived. */
type Next = { pots: Pot[]; isPayout: boolean }

/** The records are changed in place, so what lies on the table is kept here. */
const potsOf = (chips: ChipModel[]): Pot[] =>
  chips.map(({ chipValue, winningIndex, delay }) => ({ chipValue, winningIndex, delay }))

/** The main pot and the side pots. They change only when the bets have reached the middle. */
export class SplitPotsController {
  readonly view: ViewState<PotsView>
  private next?: Next
  private isPayout = false

  constructor(private board: () => BoardModel) {
    this.view = new ViewState<PotsView>({ kind: 'rest', pots: potsOf(board().splitPotData) })
  }

  /** Shows the pots as they stand. */
  redraw = () => this.rest(potsOf(this.board().splitPotData))

  updatePots = (chips: ChipModel[], type: SplitType) => {
    if (type === SplitType.RESET) return this.rest([])
    const isPayout = type === SplitType.WINNING
    this.next = { pots: potsOf(chips), isPayout }
    if (isPayout && !this.board().players.some(({ chipModel }) => chipModel.chipValue > 0)) this.collect()
  }

  /** The last bet has reached the middle. */
  collect = () => {
    if (!this.next) return
    const shown = this.next.isPayout ? [] : this.view.current.pots
    if (shown.length > 1 && this.next.pots.length > shown.length) this.view.show({ kind: 'merge', pots: shown })
    else this.bring(this.next, shown)
  }

  /** The motion of the whole row has run to its end. */
  ended = () => {
    const { kind, pots } = this.view.current
    if (kind === 'rest') return
    if (kind === 'merge' && this.next) this.bring(this.next, [])
    else if (kind !== 'payOut' && this.isPayout)
      this.view.show({ kind: 'payOut', pots, wait: kind === 'split' ? PotTimes.sharesLieStill : 0 })
    else this.rest(kind === 'payOut' ? [] : pots)
  }

  private bring({ pots, isPayout }: Next, shown: Pot[]) {
    this.next = undefined
    this.isPayout = isPayout
    if (pots.length > Math.max(shown.length, 1)) return this.view.show({ kind: 'split', pots })
    if (!shown.length) return this.view.show({ kind: 'unfold', pots })
    const hasGrown = pots.map(({ chipValue }, place) => chipValue > (shown[place]?.chipValue ?? 0))
    this.view.show({ kind: 'swell', pots, hasGrown })
  }

  private rest(pots: Pot[]) {
    this.next = undefined
    this.isPayout = false
    this.view.show({ kind: 'rest', pots })
  }
}
