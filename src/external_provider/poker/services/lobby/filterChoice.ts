import type { FilterGroup, FilterItem } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'

/** What the player ticks in the filter popup. The rows follow when he presses "Apply". */

const ALL = '0'
/** Its items may all be ticked without meaning "All". */
const GROUP_WITH_ALL_TICKED = 3

export const getActiveFilterModel = () =>
  StaticKey.LOBBY_MAIN_CATEGORY?.id === StaticKey.LOBBY_TOURNAMENT_ID
    ? StaticKey.TOURNAMENT_FILTER_DATA
    : StaticKey.CASH_PRACTICE_FILTER_DATA

/** Opens a group, or ticks an item of the open one; the tapped item tells how it was before the tap. */
export function filterLobbySelection(tapped: FilterGroup | FilterItem) {
  const model = getActiveFilterModel()
  if (tapped.filterType === 'MAIN') {
    for (const group of model) group.selected = group.title === tapped.title
    return
  }
  const open = model.find(({ selected }) => selected)
  if (open) open.subFilters = ticked(open.subFilters, tapped)
}

function ticked(items: FilterItem[], tapped: FilterItem): FilterItem[] {
  const onlyAll = items.map((item) => ({ ...item, selected: item.id === ALL }))
  if (tapped.id === ALL) return onlyAll

  const others = items.filter(({ id }) => id !== ALL)
  const isFull = others.every(({ id, selected }) => selected || id === tapped.id)
  if (isFull && tapped.parentId !== GROUP_WITH_ALL_TICKED) return onlyAll

  const next = items.map((item) => ({
    ...item,
    selected: item.id === tapped.id ? !tapped.selected : item.id !== ALL && item.selected,
  }))
  return next.some(({ selected }) => selected) ? next : onlyAll
}
