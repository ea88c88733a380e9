import type { ProfileInfo } from '#poker/core/lobbyModel'
import { num } from '#poker/core/num'
import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import { StaticKey } from '#poker/core/StaticKey'
import { text } from '#shared/text'
import { defaultThemeEngineObject } from '#poker/core/ThemeEngineObject'
import type { PlayerInfo } from '#poker/services/protocol/lobbyMessages'
import { themeEngineObjectOf } from '#poker/services/themeEngineObject'
import { log } from '#shared/log'
import { categoriesOf, updateCategoryHighlightData } from './categories'

/**
 * Takes over what the server tells of the player and of the menu. It comes anew with every connection; the category and
 * the tab that the player has chosen stay. Without a menu there is no lobby, and nothing is taken over.
 */
export function createLobbyProfileModelData(answer: PlayerInfo): ProfileInfo | undefined {
  log('createLobbyProfileModelData=>', answer)
  const categories = categoriesOf(answer.menuList)
  const active = categories.find(({ highlight }) => highlight) ?? categories[0]
  if (!active) return undefined

  const { avatarNumber, themeEngineObject: theme } = answer
  const avatar = resolveAvatarUrl({ avatarNumber, avatarImage: theme?.avatarImage })
  StaticKey.THEME_ENGINE_OBJECT = theme
    ? themeEngineObjectOf({ ...theme, avatarNumber }, answer.customBet, answer.customBetOptions)
    : { ...defaultThemeEngineObject(), avatarImage: avatar }
  const profile: ProfileInfo = {
    username: text(answer.displayUserName),
    userId: answer.userId,
    avatar,
    realBalance: num(answer.realBalance),
    promoBalance: num(answer.realPromoBalance),
    practiceBalance: num(answer.playMoneyBalance),
    userPlayedTables: answer.userPlayedTables,
    errorText: answer.errorMessage,
    errorCode: answer.errorCode,
    categories,
    quickLobbyView: num(answer.quickLobbyView),
    cashGameGroupingId: answer.cashGameGroupingId,
    tournamentGroupingId: answer.tournamentGroupingId,
  }
  StaticKey.PROFILE_INFO_DATA = profile

  const { LOBBY_MAIN_CATEGORY: before, LOBBY_MIDDLE_CATEGORY: tab } = StaticKey
  const main = categories.find(({ id }) => id === before?.id) ?? active
  const tabs = main.middleCategories ?? []
  StaticKey.LOBBY_MAIN_CATEGORY = main
  StaticKey.LOBBY_MIDDLE_CATEGORY = tabs.find(({ id }) => id === tab?.id) ?? tabs.find(({ highlight }) => highlight)
  profile.categories = updateCategoryHighlightData(main)
  StaticKey.SHOW_PRELODER_SHIMMER = true
  return profile
}
