import { entriesOf } from '#poker/core/maps'
import { num } from '#poker/core/num'
import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import type { ThemeEngineObject, ThemeFields } from '#poker/core/ThemeEngineObject'
import type { CustomBetChoice, CustomBetOptions } from './protocol/preferences'
import type { AvatarFields } from './protocol/seats'

/** Bet presets by their place: sizes, and "max". */
const presetsOf = (presets: CustomBetOptions['preFlop'] | null) =>
  Object.fromEntries(entriesOf(presets).filter(([, preset]) => typeof preset !== 'object'))

/** What the app keeps of the player's preferences; the server sends bet presets and their options beside them. */
export const themeEngineObjectOf = (
  theme: ThemeFields & AvatarFields,
  customBet: CustomBetChoice | null | undefined,
  options: CustomBetOptions | null | undefined,
): ThemeEngineObject => ({
  showBBDetails: num(theme.showBBDetails),
  showAutoTableSwitching: num(theme.showAutoTableSwitching),
  seatPreferenceDetails: theme.seatPreferenceDetails,
  vibration: num(theme.vibration),
  soundType: num(theme.soundType),
  backGroundType: num(theme.backGroundType),
  tableType: num(theme.tableType),
  backCardType: num(theme.backCardType),
  frontCardType: num(theme.frontCardType),
  autoMuck: num(theme.autoMuck),
  orientation: num(theme.orientation),
  avatarImage: resolveAvatarUrl({ avatarNumber: theme.avatarNumber, avatarImage: theme.avatarImage }),
  showHandStrength: num(theme.showHandStrength),
  customBet: {
    blind: num(customBet?.blind),
    preFlop: presetsOf(customBet?.preFlop),
    postFlop: presetsOf(customBet?.postFlop),
  },
  customBetOptionsPreFlop: presetsOf(options?.preFlop),
  customBetOptionsPostFlop: presetsOf(options?.postFlop),
})
