import type { LobbyCategory } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLobbyClient } from '#poker/services/lobby/DataService'
import { emitPokerEvent } from '#poker/services/uiEvents'

type HighlightEvent = 'MAIN_CATEGORRY_BTN_ACTIVE' | 'SUB_CATEGORRY_BTN_ACTIVE' | 'SUB_TAB_BTN_ACTIVE'

/** Highlights a button or removes its highlight. Each button listens to its own event. */
export const setButtonHighlight = (event: HighlightEvent, key: number, isActive: boolean) =>
  StaticKey.GLOBAL_EMITTER.emit(`${PokerEventNames[event]}_${key}`, isActive)

/** Title of a category that is announced but has no tables yet. */
const COMING_SOON = 'Free Tourneys'

/** Stores the tapped main category, tab or filter chip as the selection, highlights its button and updates the rows. */
export function onItemTapped(category: LobbyCategory) {
  if (category.type === 'MAIN') onMainCategoryTapped(category)
  else if (category.type === 'MIDDLE') onTabTapped(category)
  else if (category.type === 'SUB') onFilterChipTapped(category)
}

function onMainCategoryTapped(main: LobbyCategory) {
  // Read the previous category from the store, because a failed request for rows also changes it.
  const previous = StaticKey.LOBBY_MAIN_CATEGORY
  StaticKey.LOBBY_MAIN_CATEGORY = main
  emitPokerEvent('LOBBY_BALANCE_BANNER_UPDATE', main)
  if (previous) setButtonHighlight('MAIN_CATEGORRY_BTN_ACTIVE', previous.dataKey, false)
  setButtonHighlight('MAIN_CATEGORRY_BTN_ACTIVE', main.dataKey, true)
  deselectFilterChip()
  const isComingSoon = main.title === COMING_SOON
  if (!isComingSoon) emitPokerEvent('LOBBY_TABLE_LOADER', true, true)
  emitPokerEvent('OPEN_COMING_SOON', isComingSoon)
  if (!isComingSoon) void getLobbyClient()?.getLobbyTables(main)
}

function onTabTapped(tab: LobbyCategory) {
  const previous = StaticKey.LOBBY_MIDDLE_CATEGORY
  StaticKey.LOBBY_MIDDLE_CATEGORY = tab
  deselectFilterChip()
  if (previous) setButtonHighlight('SUB_CATEGORRY_BTN_ACTIVE', previous.id, false)
  emitPokerEvent('LOBBY_SUB_CATEGORY', StaticKey.PROFILE_INFO_DATA?.categories)
  getLobbyClient()?.updateSubCategoryHighlightData(tab)
}

function onFilterChipTapped(chip: LobbyCategory) {
  const previous = StaticKey.LOBBY_SUB_CATEGORY
  // Change the chip itself, because the row filter reads its `highlight`.
  chip.highlight = true
  StaticKey.LOBBY_SUB_CATEGORY = chip
  if (previous && previous.id !== chip.id) setButtonHighlight('SUB_TAB_BTN_ACTIVE', previous.id, false)
  setButtonHighlight('SUB_TAB_BTN_ACTIVE', chip.id, true)
  getLobbyClient()?.updateSubCategoryHighlightData(chip)
}

/** Deselects the filter chip. It stays in the store, but no longer filters the rows. */
function deselectFilterChip() {
  const chip = StaticKey.LOBBY_SUB_CATEGORY
  if (!chip) return
  chip.highlight = false
  setButtonHighlight('SUB_TAB_BTN_ACTIVE', chip.id, false)
}

/** Deselects the filter chip, and shows the rows that were hidden because of it. */
export function clearFilterChip() {
  const chip = StaticKey.LOBBY_SUB_CATEGORY
  if (!chip?.highlight) return
  deselectFilterChip()
  getLobbyClient()?.updateSubCategoryHighlightData(chip)
}
