import { getNonNullEntries } from '#poker/core/maps'
import { toNumber } from '#poker/core/toNumber'
import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import type { ThemeEngineObject, ThemeFields } from '#poker/core/ThemeEngineObject'
import type { CustomBetChoice, CustomBetOptions } from './protocol/preferences'
import type { AvatarFields } from './protocol/seats'

/** Returns the preset of each bet button: a bet size or "max". Drops malformed values. */
const toBetPresets = (presets: CustomBetOptions['preFlop'] | null) =>
  Object.fromEntries(getNonNullEntries(presets).filter(([, preset]) => typeof preset !== 'object'))

/** Builds the player's preferences from the server's three records: theme, chosen bet presets and available presets. */
export const toThemeEngineObject = (
  theme: ThemeFields & AvatarFields,
  customBet: CustomBetChoice | null | undefined,
  options: CustomBetOptions | null | undefined,
): ThemeEngineObject => ({
  showBBDetails: toNumber(theme.showBBDetails),
  showAutoTableSwitching: toNumber(theme.showAutoTableSwitching),
  seatPreferenceDetails: theme.seatPreferenceDetails,
  vibration: toNumber(theme.vibration),
  soundType: toNumber(theme.soundType),
  backGroundType: toNumber(theme.backGroundType),
  tableType: toNumber(theme.tableType),
  backCardType: toNumber(theme.backCardType),
  frontCardType: toNumber(theme.frontCardType),
  autoMuck: toNumber(theme.autoMuck),
  orientation: toNumber(theme.orientation),
  avatarImage: resolveAvatarUrl({ avatarNumber: theme.avatarNumber, avatarImage: theme.avatarImage }),
  showHandStrength: toNumber(theme.showHandStrength),
  customBet: {
    blind: toNumber(customBet?.blind),
    preFlop: toBetPresets(customBet?.preFlop),
    postFlop: toBetPresets(customBet?.postFlop),
  },
  customBetOptionsPreFlop: toBetPresets(options?.preFlop),
  customBetOptionsPostFlop: toBetPresets(options?.postFlop),
})
