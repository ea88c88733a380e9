import type { ProfileInfo } from '#poker/core/lobbyModel'
import { toNumber } from '#poker/core/toNumber'
import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import { StaticKey } from '#poker/core/StaticKey'
import { toText } from '#shared/text'
import { createDefaultThemeEngineObject } from '#poker/core/ThemeEngineObject'
import type { PlayerInfo } from '#poker/services/protocol/lobbyMessages'
import { toThemeEngineObject } from '#poker/services/themeEngineObject'
import { log } from '#shared/log'
import { toLobbyCategories, updateCategoryHighlightData } from './categories'

/**
 * Stores the player's profile, preferences and lobby categories. Keeps the selected category and tab if they still
 * exist. Without categories, the lobby can't open: stores nothing and returns undefined.
 */
export function createLobbyProfileModelData(answer: PlayerInfo): ProfileInfo | undefined {
  log('createLobbyProfileModelData=>', answer)
  const categories = toLobbyCategories(answer.menuList)
  const active = categories.find(({ highlight }) => highlight) ?? categories[0]
  if (!active) return undefined

  const { avatarNumber, themeEngineObject: theme } = answer
  const avatar = resolveAvatarUrl({ avatarNumber, avatarImage: theme?.avatarImage })
  StaticKey.THEME_ENGINE_OBJECT = theme
    ? toThemeEngineObject({ ...theme, avatarNumber }, answer.customBet, answer.customBetOptions)
    : { ...createDefaultThemeEngineObject(), avatarImage: avatar }
  const profile: ProfileInfo = {
    username: toText(answer.displayUserName),
    userId: answer.userId,
    avatar,
    realBalance: toNumber(answer.realBalance),
    promoBalance: toNumber(answer.realPromoBalance),
    practiceBalance: toNumber(answer.playMoneyBalance),
    userPlayedTables: answer.userPlayedTables,
    errorText: answer.errorMessage,
    errorCode: answer.errorCode,
    categories,
    quickLobbyView: toNumber(answer.quickLobbyView),
    cashGameGroupingId: answer.cashGameGroupingId,
    tournamentGroupingId: answer.tournamentGroupingId,
  }
  StaticKey.PROFILE_INFO_DATA = profile

  const { LOBBY_MAIN_CATEGORY: previousMain, LOBBY_MIDDLE_CATEGORY: previousTab } = StaticKey
  const main = categories.find(({ id }) => id === previousMain?.id) ?? active
  const tabs = main.middleCategories ?? []
  StaticKey.LOBBY_MAIN_CATEGORY = main
  StaticKey.LOBBY_MIDDLE_CATEGORY =
    tabs.find(({ id }) => id === previousTab?.id) ?? tabs.find(({ highlight }) => highlight)
  profile.categories = updateCategoryHighlightData(main)
  StaticKey.SHOW_PRELODER_SHIMMER = true
  return profile
}
