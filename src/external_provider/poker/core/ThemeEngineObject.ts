import type { Num } from './num'

/** The amounts behind the preset buttons; the records are keyed by the button's place, from 1. */
export type CustomBet = {
  /** 1: sizes step in big blinds, 0: in small blinds. */
  blind: number
  preFlop: Record<string, Num>
  /** Per cent of the pot, or "max". */
  postFlop: Record<string, Num>
}

/** How the player likes his tables; the server keeps it. Switches are 0 or 1, designs are places in their picker. */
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
  customBetOptionsPreFlop: Record<string, Num>
  customBetOptionsPostFlop: Record<string, Num>
}

/** A new record each time, because the settings screens change it in place. */
export const defaultThemeEngineObject = (): ThemeEngineObject => ({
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
