import { toNumber } from '#poker/core/toNumber'
import { ViewState } from '#shared/ViewState'
import type { OwnTurn } from '#poker/services/table/board/actionModels'
import type { BoardModel } from '#poker/services/table/boardModel'
import type { PresetBet } from '#poker/services/protocol/hand'
import { toSliderAmount } from '../amount/amountRange'

/** What the raise bar shows. */
type RaiseView = {
  /** The amount to raise to, with two decimals or as typed; empty if the player has cleared the field. */
  amount: string
  /** Position of the slider's knob, from 0 to 1, and the duration of its movement, in ms. */
  position: number
  duration: number
  /** Label of the preset button that was pressed last. */
  preset: string
}

type Table = { boardModel: Pick<BoardModel, 'raiseModel' | 'turn'> }

const STEP_MS = 200
/** Limits a value to a range. If the range is empty, which happens with a short stack, the minimum is returned. */
const clamp = (value: number, min: number, max: number) => Math.max(Math.min(value, max), min)
const toCents = (amount: number) => Math.round(amount * 100)

/**
 * Returns the remainder of `amount` divided by `step`, rounded to ten cents, or to one cent if the step requires it.
 */
export function moduloCalculator(amount: number, step: number) {
  const grain = toCents(step) % 10 ? 1 : 10
  return (Math.round((toCents(amount) % toCents(step)) / grain) * grain) / 100
}

/**
 * Holds the raise amount. The input field, slider, step buttons and presets change the amount; the raise buttons show
 * and send it.
 */
export class RaiseController {
  readonly view = new ViewState<RaiseView>({ amount: '0', position: 0, duration: 0, preset: '' })
  private syncedLimits?: { turn: OwnTurn; min: number; max: number }

  constructor(private table: Table) {}

  private get range() {
    const { scrollMinValue: min, scrollMaxValue: max, customBet } = this.table.boardModel.raiseModel
    return { min, max, step: customBet.step || 1 }
  }

  /**
   * Resets the amount to the minimum when a turn starts. If the limits change during a turn, the player's choice is
   * kept, and the buttons show the nearest amount that is still possible.
   */
  syncWithTurn = () => {
    const { turn } = this.table.boardModel
    const { min, max } = this.range
    const { syncedLimits } = this
    if (syncedLimits?.turn === turn && syncedLimits.min === min && syncedLimits.max === max) return
    this.syncedLimits = { turn, min, max }
    if (syncedLimits?.turn === turn) this.updateInputValue(this.view.current.amount)
    else this.view.show({ amount: min.toFixed(2), position: min === max ? 1 : 0, duration: 0, preset: '' })
  }

  onPlusBtnPress = () => this.changeByStep(1)
  onMinusBtnPress = () => this.changeByStep(-1)

  private changeByStep(direction: 1 | -1) {
    const { min, max, step } = this.range
    const amount = toNumber(this.bet)
    const change = moduloCalculator(amount, step) || step
    this.setAmount(clamp(amount + direction * change, min, max))
  }

  updateSliderValue = (position: number, duration: number) =>
    this.updateView({ amount: toSliderAmount(this.range, position).toFixed(2), position, duration })

  updatePotButtonsValue = ({ bet_key: preset, bet_value }: PresetBet) => {
    this.setAmount(toNumber(bet_value))
    this.updateView({ preset, ...(preset.toLowerCase() === 'max' && { position: 1 }) })
  }

  updateInputValue = (amount: string) =>
    this.updateView({ amount, position: this.getKnobPosition(toNumber(amount)), duration: STEP_MS })

  private setAmount = (amount: number) => this.updateInputValue(amount.toFixed(2))

  private getKnobPosition(amount: number) {
    const { min, max } = this.range
    return min === max ? 1 : clamp((amount - min) / (max - min), 0, 1)
  }

  private updateView = (part: Partial<RaiseView>) => this.view.show({ ...this.view.current, ...part })

  /** The bet that the buttons show: the amount as typed, or the nearest limit if the amount is out of range. */
  get bet() {
    const { min, max } = this.range
    const { amount } = this.view.current
    const allowed = clamp(toNumber(amount), min, max)
    return allowed === toNumber(amount) ? amount : allowed.toFixed(2)
  }

  /** The chips that `bet` adds to those already in front of the player. */
  get chipsToAdd() {
    const { ante, roundBetAmount } = this.table.boardModel.raiseModel
    return toCents(toNumber(this.bet) + ante - roundBetAmount) / 100
  }
}
