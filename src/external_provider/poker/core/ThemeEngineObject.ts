import type { NumberLike } from './toNumber'

/** The player's bet presets. Both records are keyed by button number, from 1. */
export type CustomBet = {
  /** Step of the raise slider: 0 for the small blind, 1 for the big blind. */
  blind: number
  /** Multiples of the big blind, such as "3x", or "max". */
  preFlop: Record<string, NumberLike>
  /** Percentages of the pot, such as "50%", or "max". */
  postFlop: Record<string, NumberLike>
}

/**
 * The player's table preferences, stored by the server. Switches are 0 or 1. Themes are numbered in the order of their
 * picker.
 */
export type ThemeFields = {
  showBBDetails: number
  showAutoTableSwitching: number
  seatPreferenceDetails: unknown
  vibration: number
  soundType: number
  backGroundType: number
  tableType: number
  backCardType: number
  frontCardType: number
  autoMuck: number
  orientation: number
  showHandStrength: number
}

export type ThemeEngineObject = ThemeFields & {
  avatarImage: string
  customBet: CustomBet
  customBetOptionsPreFlop: Record<string, NumberLike>
  customBetOptionsPostFlop: Record<string, NumberLike>
}

/** Returns a new object each time, because the settings screens change it in place. */
export const createDefaultThemeEngineObject = (): ThemeEngineObject => ({
  showBBDetails: 0,
  showAutoTableSwitching: 0,
  seatPreferenceDetails: null,
  vibration: 0,
  soundType: 0,
  backGroundType: 0,
  tableType: 0,
  backCardType: 0,
  frontCardType: 0,
  autoMuck: 0,
  orientation: 0,
  avatarImage: '',
  showHandStrength: 0,
  customBet: { blind: 0, preFlop: {}, postFlop: {} },
  customBetOptionsPreFlop: {},
  customBetOptionsPostFlop: {},
})
