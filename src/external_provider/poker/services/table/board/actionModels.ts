import type { AdvancedCheckbox, PresetBet } from '#poker/services/protocol/hand'

/**
 * The player's current or last turn. It stays the same object during one turn, even if the time bank starts or a new
 * snapshot arrives.
 */
export type OwnTurn = {
  /** Identifies the turn. The key is the same for all messages about one turn. */
  key: string
  /** Whether the player has acted. False again if the server refuses the action. */
  hasActed: boolean
}

/** The action buttons during the player's turn. */
export type ActionModel = {
  show: boolean
  fold: boolean
  call: boolean
  check: boolean
  raise: boolean
  allIn: boolean
  callAmount: number
  /** The raise amount, if only one is possible. 0 if the player can choose an amount or can't raise. */
  raiseAmount: number
}

export const createActionModel = (): ActionModel => ({
  show: false,
  fold: false,
  call: false,
  check: false,
  raise: false,
  allIn: false,
  callAmount: 0,
  raiseAmount: 0,
})

/** The pre-action checkboxes, which are shown while another player acts. */
export type AdvanceModel = AdvancedCheckbox & {
  show: boolean
  /**
   * The server's code for the ticked checkbox: 0 none, 3 Check, 4 Fold or Chk/Fold, 5 Call, 6 Call Any or Fold To Any.
   */
  advancedSelection: number
}

export const createAdvanceModel = (): AdvanceModel => ({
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
