import type { CustomBetChoice, ThemeEngineResponse } from '#poker/services/protocol/preferences'
import type { Account, Preferences } from '../accounts'

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null
const PRESET = /^(\d{1,3}(\.\d{1,2})?[x%]?|max)$/i

const parseBetPresets = (value: unknown, fallback: CustomBetChoice['preFlop']) => {
  if (!isRecord(value)) return fallback
  const presets = Object.entries(value).filter(([key, preset]) => /^[1-9]$/.test(key) && PRESET.test(String(preset)))
  return Object.fromEntries(presets.map(([key, preset]) => [key, String(preset)]))
}

/** Applies the changes sent by a client, but ignores invalid values and invalid bet presets. */
export function updatePreferences(account: Account, changes: unknown) {
  if (!isRecord(changes)) return
  const current = account.preferences
  const { customBet, ...flags } = changes
  const numbers = Object.keys(current).filter((key) => Number.isFinite(flags[key]))
  const next: Preferences = { ...current, ...Object.fromEntries(numbers.map((key) => [key, flags[key]])) }
  if (isRecord(customBet)) {
    next.customBet = {
      blind: customBet.blind === 0 ? 0 : 1,
      preFlop: parseBetPresets(customBet.preFlop, current.customBet.preFlop),
      postFlop: parseBetPresets(customBet.postFlop, current.customBet.postFlop),
    }
  }
  account.preferences = next
}

export const createThemeMessage = ({ preferences, avatarNumber }: Account): ThemeEngineResponse => ({
  action: 'ThemeEngineResponse',
  themeEngineObject: { ...preferences, avatarNumber },
})
