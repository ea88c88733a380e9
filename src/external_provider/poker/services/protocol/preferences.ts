import type { ThemeFields } from '#poker/core/ThemeEngineObject'
import type { AvatarFields } from './seats'

/** A player's choice of bet presets, by the position of the button. */
export type CustomBetChoice = {
  /** 1 in big blinds, 0 in small blinds. */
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
