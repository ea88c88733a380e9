import type { LobbyCategory } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { isHintPending, tell, tellAppLoaded } from '#poker/services/tell'
import { processValues } from '#shared/processValues'
import { updateCategoryHighlightData, updateSubCategoryHighlightData } from './categories'
import type { LobbySession } from './session'
import { hasRowsOfSelected, tellRows } from './tableList'

/** Which category, tab and chip are chosen. */

/** After each list the first tab is chosen and no chip. */
export function chooseMain(lobby: LobbySession, main: LobbyCategory, announce: boolean, isReload: boolean) {
  const profile = StaticKey.PROFILE_INFO_DATA
  if (!profile) return
  profile.categories = updateCategoryHighlightData(main)
  const shown = profile.categories.find(({ highlight }) => highlight)
  const chips = shown?.subCategories ?? []
  for (const chip of chips) chip.highlight = false
  StaticKey.LOBBY_SUB_CATEGORY = chips[0]

  const before = StaticKey.LOBBY_MIDDLE_CATEGORY?.id
  const tab = firstTab(shown?.middleCategories ?? [])
  StaticKey.LOBBY_MIDDLE_CATEGORY = tab
  if (tab) updateSubCategoryHighlightData(tab)

  if (isHintPending()) tellAppLoaded()
  if (announce) tell('LOBBY_CATEGORY_UPDATE', profile.categories)
  tellRows(lobby, isReload && before === tab?.id)
}

/** The tab that was picked before the lobby opened counts once. */
function firstTab(tabs: LobbyCategory[]) {
  const hint = processValues.selectedIndexInGame
  const hinted = hint?.midCategoryId && tabs.find(({ id }) => id === hint.midCategoryId)
  if (hint) hint.midCategoryId = null
  return hinted || tabs.find(({ position }) => position === 1) || tabs[0]
}

export function chooseTabOrChip(lobby: LobbySession, category: LobbyCategory) {
  updateSubCategoryHighlightData(category)
  tellRows(lobby)
}

/** Selects the main category that was picked before the lobby opened; a place outside the menu is none. */
function selectHinted() {
  const profile = StaticKey.PROFILE_INFO_DATA
  const wanted = isHintPending() && profile?.categories[processValues.selectedIndexInGame?.id ?? -1]
  if (!profile || !wanted) return
  StaticKey.LOBBY_MAIN_CATEGORY = wanted
  profile.categories = updateCategoryHighlightData(wanted)
}

/** Later profiles come with reconnections and must not throw the player back. */
export function applyHint(lobby: LobbySession) {
  if (!lobby.isHintUsed) selectHinted()
  lobby.isHintUsed = true
}

/** The launcher names another category while the lobby is open. */
export function takeNewHint(lobby: LobbySession) {
  selectHinted()
  const main = StaticKey.LOBBY_MAIN_CATEGORY
  if (!main) return
  if (hasRowsOfSelected(lobby)) lobby.updateCategoryHighlightData(main)
  else void lobby.getLobbyTables(main)
}
