import type { ThemeFields } from '#poker/core/ThemeEngineObject'
import type { AvatarFields } from './seats'

/** The player's bet presets, by button position. */
export type CustomBetChoice = {
  /** Unit of the bet sizes: 1 for big blinds, 0 for small blinds. */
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
