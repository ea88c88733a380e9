import type { LobbyCategory } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { lobbyClient } from '#poker/services/lobby/DataService'
import { tell } from '#poker/services/tell'

/** A tap on a main category, a tab or a chip: the choice goes into the store, the buttons hear of it, the rows follow. */

type Button = 'MAIN_CATEGORRY_BTN_ACTIVE' | 'SUB_CATEGORRY_BTN_ACTIVE' | 'SUB_TAB_BTN_ACTIVE'

/** Each button hears only of itself. */
export const light = (button: Button, key: number, isActive: boolean) =>
  StaticKey.GLOBAL_EMITTER.emit(`${PokerEventNames[button]}_${key}`, isActive)

/** Announced, but without any tables yet. */
const COMING_SOON = 'Free Tourneys'

export function onItemTapped(category: LobbyCategory) {
  if (category.type === 'MAIN') chooseMain(category)
  else if (category.type === 'MIDDLE') chooseTab(category)
  else if (category.type === 'SUB') chooseChip(category)
}

function chooseMain(main: LobbyCategory) {
  // The store knows the old choice, also after a list that never came has set it back.
  const before = StaticKey.LOBBY_MAIN_CATEGORY
  StaticKey.LOBBY_MAIN_CATEGORY = main
  tell('LOBBY_BALANCE_BANNER_UPDATE', main)
  if (before) light('MAIN_CATEGORRY_BTN_ACTIVE', before.dataKey, false)
  light('MAIN_CATEGORRY_BTN_ACTIVE', main.dataKey, true)
  clearChip()
  const isComingSoon = main.title === COMING_SOON
  if (!isComingSoon) tell('LOBBY_TABLE_LOADER', true, true)
  tell('OPEN_COMING_SOON', isComingSoon)
  if (!isComingSoon) void lobbyClient()?.getLobbyTables(main)
}

function chooseTab(tab: LobbyCategory) {
  const before = StaticKey.LOBBY_MIDDLE_CATEGORY
  StaticKey.LOBBY_MIDDLE_CATEGORY = tab
  clearChip()
  if (before) light('SUB_CATEGORRY_BTN_ACTIVE', before.id, false)
  tell('LOBBY_SUB_CATEGORY', StaticKey.PROFILE_INFO_DATA?.categories)
  lobbyClient()?.updateSubCategoryHighlightData(tab)
}

function chooseChip(chip: LobbyCategory) {
  const before = StaticKey.LOBBY_SUB_CATEGORY
  // The rows are filtered by this very record.
  chip.highlight = true
  StaticKey.LOBBY_SUB_CATEGORY = chip
  if (before && before.id !== chip.id) light('SUB_TAB_BTN_ACTIVE', before.id, false)
  light('SUB_TAB_BTN_ACTIVE', chip.id, true)
  lobbyClient()?.updateSubCategoryHighlightData(chip)
}

/** The chip stays in the store and keeps nothing back. */
function clearChip() {
  const chip = StaticKey.LOBBY_SUB_CATEGORY
  if (!chip) return
  chip.highlight = false
  light('SUB_TAB_BTN_ACTIVE', chip.id, false)
}

/** Lets the rows back in that the chip has kept out. */
export function releaseChip() {
  const chip = StaticKey.LOBBY_SUB_CATEGORY
  if (!chip?.highlight) return
  clearChip()
  lobbyClient()?.updateSubCategoryHighlightData(chip)
}
