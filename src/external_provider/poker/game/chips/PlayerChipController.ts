import { ViewState } from '#shared/ViewState'
import { ChipState, DealerRoundType } from '#poker/core/TableEnums'
import { freshChips, type ChipModel } from '#poker/services/table/board/chipModel'
import { SoundManager, SoundType } from '#poker/services/table/SoundManager'
import type { BetSweep } from './BetSweep'

export type ChipView =
  | { kind: 'empty' }
  | { kind: 'rest'; amount: number }
  | { kind: 'flyIn'; amount: number }
  | { kind: 'grow'; from: number; amount: number }
  /** To the pots; they lie lower while the second board is on the table. */
  | { kind: 'sweep'; amount: number; toSecondRow: boolean }

const atRest = ({ chipValue }: ChipModel): ChipView =>
  chipValue > 0 ? { kind: 'rest', amount: chipValue } : { kind: 'empty' }

/** What lies in front of the seat while more is on its way. */
function lyingThere(view: ChipView) {
  if (view.kind === 'rest') return view.amount
  return view.kind === 'grow' ? view.from : 0
}

/** One seat's bet: it flies in, rests, grows with a raise and is swept into the pot. */
export class PlayerChipController {
  readonly view: ViewState<ChipView>

  constructor(
    private chip: ChipModel,
    private sweep: BetSweep,
  ) {
    this.view = new ViewState(atRest(chip))
  }

  /** Shows the bet as it stands. */
  redraw = (chip: ChipModel = freshChips()) => {
    this.chip = chip
    this.show(atRest(chip))
  }

  updateChipInfo = (chip: ChipModel) => {
    const sounds = SoundManager.getInstance()
    switch (chip.chipState) {
      case ChipState.INIT:
        sounds.stopAllSounds()
        return this.settle(chip)
      case ChipState.FOLD:
        return sounds.stopAllSounds()
      case ChipState.CALL:
      case ChipState.RAISE:
      case ChipState.ALLIN:
        sounds.stopAllSounds()
        return this.bet(chip)
      case ChipState.CHECK:
        sounds.playSound(SoundType.CHECK_BUTTON)
        chip.chipState = ChipState.INIT
        return
      case ChipState.ROUND:
      case ChipState.WINNING:
        return this.collect(chip)
      case ChipState.USERJOIN:
        return this.settle(chip)
      case ChipState.RESET:
        return this.redraw()
    }
  }

  /** The motion has run to its end; one that was cut short never gets here. */
  landed = () => {
    const { chip } = this
    if (this.view.current.kind === 'sweep') chip.chipValue = 0
    chip.chipState = ChipState.INIT
    this.show(atRest(chip))
  }

  /** Somebody who sits down does not call back a bet that is on its way to the pot. */
  private settle(chip: ChipModel) {
    if (this.view.current.kind !== 'sweep' || chip !== this.chip) this.redraw(chip)
  }

  private bet(chip: ChipModel) {
    const amount = chip.chipValue
    if (amount <= 0) return
    SoundManager.getInstance().playSound(SoundType.PLAYER_BET_ACTION)
    this.chip = chip
    const from = lyingThere(this.view.current)
    this.show(from ? { kind: 'grow', from, amount } : { kind: 'flyIn', amount })
  }

  private collect(chip: ChipModel) {
    if (chip.chipValue <= 0) return
    this.chip = chip
    this.sweep.begin(this)
    const toSecondRow = chip.isRit && chip.dealerRound === DealerRoundType.RIVER
    this.show({ kind: 'sweep', amount: chip.chipValue, toSecondRow })
  }

  private show(view: ChipView) {
    this.view.show(view)
    if (view.kind !== 'sweep') this.sweep.end(this)
  }
}
