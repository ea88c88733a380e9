import type { CustomBetChoice, ThemeEngineResponse } from '#poker/services/protocol/preferences'
import type { Account, Preferences } from '../accounts'

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null
const PRESET = /^(\d{1,3}(\.\d{1,2})?[x%]?|max)$/i

const parseBetPresets = (value: unknown, kept: CustomBetChoice['preFlop']) => {
  if (!isRecord(value)) return kept
  const presets = Object.entries(value).filter(([key, preset]) => /^[1-9]$/.test(key) && PRESET.test(String(preset)))
  return Object.fromEntries(presets.map(([key, preset]) => [key, String(preset)]))
}

/** Applies the changes sent by a client. Invalid fields keep their old value, but invalid bet presets are removed. */
export function updatePreferences(account: Account, changes: unknown) {
  if (!isRecord(changes)) return
  const old = account.preferences
  const { customBet: bets, ...flags } = changes
  const numbers = Object.keys(old).filter((key) => Number.isFinite(flags[key]))
  const next: Preferences = { ...old, ...Object.fromEntries(numbers.map((key) => [key, flags[key]])) }
  if (isRecord(bets)) {
    next.customBet = {
      blind: bets.blind === 0 ? 0 : 1,
      preFlop: parseBetPresets(bets.preFlop, old.customBet.preFlop),
      postFlop: parseBetPresets(bets.postFlop, old.customBet.postFlop),
    }
  }
  account.preferences = next
}

export const createThemeMessage = ({ preferences, avatarNumber }: Account): ThemeEngineResponse => ({
  action: 'ThemeEngineResponse',
  themeEngineObject: { ...preferences, avatarNumber },
})
