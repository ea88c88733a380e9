import { ViewState } from '#shared/ViewState'
import { ChipState, DealerRoundType } from '#poker/core/TableEnums'
import { createChipModel, type ChipModel } from '#poker/services/table/board/chipModel'
import { SoundManager, SoundType } from '#poker/services/table/SoundManager'
import type { BetSweep } from './BetSweep'

export type ChipView =
  | { kind: 'empty' }
  | { kind: 'rest'; amount: number }
  | { kind: 'flyIn'; amount: number }
  | { kind: 'grow'; from: number; amount: number }
  /** The bet moves to the pots. With `toShiftedPots`, the pots have moved to make room for a second board. */
  | { kind: 'sweep'; amount: number; toShiftedPots: boolean }

const toRestingBetView = ({ chipValue }: ChipModel): ChipView =>
  chipValue > 0 ? { kind: 'rest', amount: chipValue } : { kind: 'empty' }

/** Returns the bet in front of the seat, without chips that are still moving. */
function getSettledBet(view: ChipView) {
  if (view.kind === 'rest') return view.amount
  return view.kind === 'grow' ? view.from : 0
}

/** Controls one seat's bet: flying in, resting, growing with a raise and moving to the pots. */
export class PlayerChipController {
  readonly view: ViewState<ChipView>

  constructor(
    private chip: ChipModel,
    private sweep: BetSweep,
  ) {
    this.view = new ViewState(toRestingBetView(chip))
  }

  /** Shows the bet without animation. */
  redraw = (chip: ChipModel = createChipModel()) => {
    this.chip = chip
    this.show(toRestingBetView(chip))
  }

  updateChipInfo = (chip: ChipModel) => {
    const sounds = SoundManager.getInstance()
    switch (chip.chipState) {
      case ChipState.INIT:
        sounds.stopAllSounds()
        return this.redrawUnlessSweeping(chip)
      case ChipState.FOLD:
        return sounds.stopAllSounds()
      case ChipState.CALL:
      case ChipState.RAISE:
      case ChipState.ALLIN:
        sounds.stopAllSounds()
        return this.showBet(chip)
      case ChipState.CHECK:
        sounds.playSound(SoundType.CHECK_BUTTON)
        chip.chipState = ChipState.INIT
        return
      case ChipState.ROUND:
      case ChipState.WINNING:
        return this.collectBet(chip)
      case ChipState.USERJOIN:
        return this.redrawUnlessSweeping(chip)
      case ChipState.RESET:
        return this.redraw()
    }
  }

  /** Called when an animation has finished, but not when it was interrupted. */
  onMotionEnd = () => {
    const { chip } = this
    if (this.view.current.kind === 'sweep') chip.chipValue = 0
    chip.chipState = ChipState.INIT
    this.show(toRestingBetView(chip))
  }

  /** Shows the bet without animation, unless the same bet is still moving to the pots. */
  private redrawUnlessSweeping(chip: ChipModel) {
    if (this.view.current.kind !== 'sweep' || chip !== this.chip) this.redraw(chip)
  }

  private showBet(chip: ChipModel) {
    const amount = chip.chipValue
    if (amount <= 0) return
    SoundManager.getInstance().playSound(SoundType.PLAYER_BET_ACTION)
    this.chip = chip
    const from = getSettledBet(this.view.current)
    this.show(from ? { kind: 'grow', from, amount } : { kind: 'flyIn', amount })
  }

  private collectBet(chip: ChipModel) {
    if (chip.chipValue <= 0) return
    this.chip = chip
    this.sweep.trackBet(this)
    const toShiftedPots = chip.isRit && chip.dealerRound === DealerRoundType.RIVER
    this.show({ kind: 'sweep', amount: chip.chipValue, toShiftedPots })
  }

  private show(view: ChipView) {
    this.view.show(view)
    if (view.kind !== 'sweep') this.sweep.releaseBet(this)
  }
}
