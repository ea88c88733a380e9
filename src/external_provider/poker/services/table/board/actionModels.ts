import type { AdvancedCheckbox, PresetBet } from '#poker/services/protocol/hand'

/** The own turn that runs, or ran last. The same object is the same turn, with its time bank and in a new picture. */
export type OwnTurn = {
  /** Parts it from his other turns, whoever tells it. */
  name: string
  /** The player has acted; the server's word is awaited. */
  isAnswered: boolean
}

/** The own buttons while it is his turn. */
export type ActionModel = {
  show: boolean
  fold: boolean
  call: boolean
  check: boolean
  raise: boolean
  allIn: boolean
  callAmount: number
  /** The one possible raise, else 0. */
  raiseAmount: number
}

export const noActions = (): ActionModel => ({
  show: false,
  fold: false,
  call: false,
  check: false,
  raise: false,
  allIn: false,
  callAmount: 0,
  raiseAmount: 0,
})

/** The own boxes while another player acts. */
export type AdvanceModel = AdvancedCheckbox & {
  show: boolean
  /** The ticked box as the server repeats it: 0 none, 3 Check, 4 Fold and Chk/Fold, 5 Call, 6 Call Any and Fold To Any. */
  advancedSelection: number
}

export const noAdvance = (): AdvanceModel => ({
  show: false,
  fold: false,
  checkOrFold: false,
  check: false,
  call: false,
  callAny: false,
  foldToAny: false,
  callAmount: 0,
  advancedSelection: 0,
})

export type RaiseModel = {
  scrollMinValue: number
  scrollMaxValue: number
  showRaiseBar: boolean
  roundBetAmount: number
  ante: number
  customBet: { bets: PresetBet[]; step: number }
}
