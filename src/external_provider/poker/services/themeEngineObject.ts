import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import type { ThemeEngineObject, ThemeFields } from '#poker/core/ThemeEngineObject'
import type { CustomBetChoice, CustomBetOptions } from './protocol/preferences'
import type { AvatarFields } from './protocol/seats'

/** What the app keeps of the player's preferences; the server sends bet presets and their options beside them. */
export const themeEngineObjectOf = (
  theme: ThemeFields & AvatarFields,
  customBet: CustomBetChoice | null | undefined,
  options: CustomBetOptions | null | undefined,
): ThemeEngineObject => ({
  showBBDetails: theme.showBBDetails,
  showAutoTableSwitching: theme.showAutoTableSwitching,
  seatPreferenceDetails: theme.seatPreferenceDetails,
  vibration: theme.vibration,
  soundType: theme.soundType,
  backGroundType: theme.backGroundType,
  tableType: theme.tableType,
  backCardType: theme.backCardType,
  frontCardType: theme.frontCardType,
  autoMuck: theme.autoMuck,
  orientation: theme.orientation,
  avatarImage: resolveAvatarUrl({ avatarNumber: theme.avatarNumber, avatarImage: theme.avatarImage }),
  showHandStrength: theme.showHandStrength,
  customBet: {
    blind: customBet?.blind ?? 0,
    preFlop: customBet?.preFlop ?? {},
    postFlop: customBet?.postFlop ?? {},
  },
  customBetOptionsPreFlop: options?.preFlop ?? {},
  customBetOptionsPostFlop: options?.postFlop ?? {},
})
