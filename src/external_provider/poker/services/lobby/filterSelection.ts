import type { FilterGroup, FilterItem } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'

/**
 * The player's selection in the filter popup. It is applied when the popup closes, or earlier if a live update filters
 * the rows again.
 */

const ALL_ITEM_ID = '0'
/** Id of the filter group where selecting all items doesn't select "All". */
const GROUP_ID_WITHOUT_AUTO_ALL = 3

export const getActiveFilterModel = () =>
  StaticKey.LOBBY_MAIN_CATEGORY?.id === StaticKey.LOBBY_TOURNAMENT_ID
    ? StaticKey.TOURNAMENT_FILTER_DATA
    : StaticKey.CASH_PRACTICE_FILTER_DATA

/** Opens a filter group, or toggles an item of the open group. `tapped` contains the state before the tap. */
export function filterLobbySelection(tapped: FilterGroup | FilterItem) {
  const groups = getActiveFilterModel()
  if (tapped.filterType === 'MAIN') {
    for (const group of groups) group.selected = group.title === tapped.title
    return
  }
  const openGroup = groups.find(({ selected }) => selected)
  if (openGroup) openGroup.subFilters = toggleFilterItem(openGroup.subFilters, tapped)
}

function toggleFilterItem(items: FilterItem[], tapped: FilterItem): FilterItem[] {
  const onlyAll = items.map((item) => ({ ...item, selected: item.id === ALL_ITEM_ID }))
  if (tapped.id === ALL_ITEM_ID) return onlyAll

  const others = items.filter(({ id }) => id !== ALL_ITEM_ID)
  const isFull = others.every(({ id, selected }) => selected || id === tapped.id)
  if (isFull && tapped.parentId !== GROUP_ID_WITHOUT_AUTO_ALL) return onlyAll

  const next = items.map((item) => ({
    ...item,
    selected: item.id === tapped.id ? !tapped.selected : item.id !== ALL_ITEM_ID && item.selected,
  }))
  return next.some(({ selected }) => selected) ? next : onlyAll
}
