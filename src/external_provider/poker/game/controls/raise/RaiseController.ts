import { num } from '#poker/core/num'
import { ViewState } from '#shared/ViewState'
import type { OwnTurn } from '#poker/services/table/board/actionModels'
import type { BoardModel } from '#poker/services/table/boardModel'
import type { PresetBet } from '#poker/services/protocol/hand'
import { amountAt } from '../amount/amountRange'

/** The amount to raise to, as the player has chosen it so far. */
type RaiseView = {
  /** With two decimals, or as he has typed it; empty once he has cleared the field. */
  amount: string
  /** Where the knob stands, from 0 to 1, and how fast it gets there. */
  position: number
  duration: number
  /** The label of the preset pressed last. */
  preset: string
}

type Table = { boardModel: Pick<BoardModel, 'raiseModel' | 'turn'> }

const STEP_MS = 200
/** A short stack may leave no range at all; then the minimum counts. */
const within = (value: number, min: number, max: number) => Math.max(Math.min(value, max), min)
const inCents = (amount: number) => Math.round(amount * 100)

/** What an amount has beyond its last whole step. Cents count only where the steps have them too. */
export function moduloCalculator(amount: number, step: number) {
  const grain = inCents(step) % 10 ? 1 : 10
  return (Math.round((inCents(amount) % inCents(step)) / grain) * grain) / 100
}

/** Field, slider, steps and presets all choose one amount; the raise buttons show it and send it. */
export class RaiseController {
  readonly view = new ViewState<RaiseView>({ amount: '0', position: 0, duration: 0, preset: '' })
  private known?: { turn: OwnTurn; min: number; max: number }

  constructor(private table: Table) {}

  private get range() {
    const { scrollMinValue: min, scrollMaxValue: max, customBet } = this.table.boardModel.raiseModel
    return { min, max, step: customBet.step || 1 }
  }

  /**
   * Each turn begins at the minimum. What others do meanwhile changes his choice only where it can't be bet any more: the
   * buttons then name what can.
   */
  follow = () => {
    const { turn } = this.table.boardModel
    const { min, max } = this.range
    const { known } = this
    if (known?.turn === turn && known.min === min && known.max === max) return
    this.known = { turn, min, max }
    if (known?.turn === turn) this.updateInputValue(this.view.current.amount)
    else this.view.show({ amount: min.toFixed(2), position: min === max ? 1 : 0, duration: 0, preset: '' })
  }

  onPlusBtnPress = () => this.step(1)
  onMinusBtnPress = () => this.step(-1)

  private step(direction: 1 | -1) {
    const { min, max, step } = this.range
    const amount = num(this.bet)
    const by = moduloCalculator(amount, step) || step
    this.choose(within(amount + direction * by, min, max))
  }

  updateSliderValue = (position: number, duration: number) =>
    this.change({ amount: amountAt(this.range, position).toFixed(2), position, duration })

  updatePotButtonsValue = ({ bet_key: preset, bet_value }: PresetBet) => {
    this.choose(num(bet_value))
    this.change({ preset, ...(preset.toLowerCase() === 'max' && { position: 1 }) })
  }

  updateInputValue = (amount: string) => this.change({ amount, position: this.placeOf(num(amount)), duration: STEP_MS })

  private choose = (amount: number) => this.updateInputValue(amount.toFixed(2))

  private placeOf(amount: number) {
    const { min, max } = this.range
    return min === max ? 1 : within((amount - min) / (max - min), 0, 1)
  }

  private change = (part: Partial<RaiseView>) => this.view.show({ ...this.view.current, ...part })

  /** The bet that the buttons name: as he has written it, or the limit that counts in its place. */
  get bet() {
    const { min, max } = this.range
    const { amount } = this.view.current
    const allowed = within(num(amount), min, max)
    return allowed === num(amount) ? amount : allowed.toFixed(2)
  }

  /** The chips to add now: up to that bet, less what already lies in front of him. */
  get chipsToAdd() {
    const { ante, roundBetAmount } = this.table.boardModel.raiseModel
    return inCents(num(this.bet) + ante - roundBetAmount) / 100
  }
}
