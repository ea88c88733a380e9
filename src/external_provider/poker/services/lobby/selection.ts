import type { LobbyCategory } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { hasLauncherCategory, emitPokerEvent, notifyAppLoaded } from '#poker/services/uiEvents'
import { processValues } from '#shared/processValues'
import { updateCategoryHighlightData, updateSubCategoryHighlightData } from './categories'
import type { LobbySession } from './session'
import { isSelectedCategoryLoaded, showMatchingRows } from './tableList'

/** Selects categories, tabs and filter chips. */

/** Selects a main category and its initial tab, and deselects all filter chips. */
export function selectMainCategory(lobby: LobbySession, main: LobbyCategory, shouldNotify: boolean, isReload: boolean) {
  const profile = StaticKey.PROFILE_INFO_DATA
  if (!profile) return
  profile.categories = updateCategoryHighlightData(main)
  const selected = profile.categories.find(({ highlight }) => highlight)
  const chips = selected?.subCategories ?? []
  for (const chip of chips) chip.highlight = false
  StaticKey.LOBBY_SUB_CATEGORY = chips[0]

  const previousTabId = StaticKey.LOBBY_MIDDLE_CATEGORY?.id
  const tab = pickInitialTab(selected?.middleCategories ?? [])
  StaticKey.LOBBY_MIDDLE_CATEGORY = tab
  if (tab) updateSubCategoryHighlightData(tab)

  if (hasLauncherCategory()) notifyAppLoaded()
  if (shouldNotify) emitPokerEvent('LOBBY_CATEGORY_UPDATE', profile.categories)
  showMatchingRows(lobby, isReload && previousTabId === tab?.id)
}

/** Returns the tab chosen by the launcher, but only once for each launch. After that, returns the first tab. */
function pickInitialTab(tabs: LobbyCategory[]) {
  const launcherCategory = processValues.selectedIndexInGame
  const launcherTab = launcherCategory?.midCategoryId && tabs.find(({ id }) => id === launcherCategory.midCategoryId)
  if (launcherCategory) launcherCategory.midCategoryId = null
  return launcherTab || tabs.find(({ position }) => position === 1) || tabs[0]
}

export function selectTabOrFilterChip(lobby: LobbySession, category: LobbyCategory) {
  updateSubCategoryHighlightData(category)
  showMatchingRows(lobby)
}

/** Selects the main category chosen by the launcher, if there is one with that index. */
function selectLauncherCategory() {
  const profile = StaticKey.PROFILE_INFO_DATA
  const category = hasLauncherCategory() && profile?.categories[processValues.selectedIndexInGame?.id ?? -1]
  if (!profile || !category) return
  StaticKey.LOBBY_MAIN_CATEGORY = category
  profile.categories = updateCategoryHighlightData(category)
}

/** Selects the launcher's category, but only once, because a reconnect must not undo the player's choice. */
export function applyLauncherCategory(lobby: LobbySession) {
  if (!lobby.isLauncherCategoryApplied) selectLauncherCategory()
  lobby.isLauncherCategoryApplied = true
}

/** Selects the launcher's category again, and shows its rows. */
export function switchToLauncherCategory(lobby: LobbySession) {
  selectLauncherCategory()
  const main = StaticKey.LOBBY_MAIN_CATEGORY
  if (!main) return
  if (isSelectedCategoryLoaded(lobby)) lobby.updateCategoryHighlightData(main)
  else void lobby.getLobbyTables(main)
}
