import type { ThemeFields } from '#poker/core/ThemeEngineObject'
import type { AvatarFields } from './seats'

/** The player's bet presets, by button number. `CustomBet` explains the values. */
export type CustomBetChoice = {
  /** Step of the raise slider: 1 for the big blind, 0 for the small blind. */
  blind?: number
  preFlop?: Record<string, string | number>
  postFlop?: Record<string, string | number>
}
export type CustomBetOptions = {
  preFlop?: Record<string, string | number>
  postFlop?: Record<string, string | number>
}

export type ThemeRecord = ThemeFields & AvatarFields & { customBet?: CustomBetChoice }

export type ThemeEngineResponse = { action: 'ThemeEngineResponse'; themeEngineObject?: ThemeRecord }
