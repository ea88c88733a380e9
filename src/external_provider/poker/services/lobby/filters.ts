import type { FilterItem, LobbyRow } from '#poker/core/lobbyModel'
import type { NumberLike } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { getActiveFilterModel } from './filterSelection'
import { isGroupedView } from './joinState'
import { lobbyTableSorting } from './sorting'

/** Filters the rows of a category by tab, filter popup and filter chip. */

/** Id of the tab for tournaments that the player has registered for. */
const MY_TOURNAMENTS_TAB_ID = 19
const FEATURES_GROUP_ID = 4

type RowFilter = (row: LobbyRow) => boolean

const hasRunItTwice: RowFilter = ({ runItTwiceTable }) => runItTwiceTable
const hasStraddle: RowFilter = ({ straddle }) => straddle
const isAnonymous: RowFilter = ({ anonymousTable }) => anonymousTable
const isTurbo: RowFilter = ({ turbo }) => turbo
const isPlayerRegistered: RowFilter = ({ registrationStatus }) => registrationStatus === 1
const isFeatured: RowFilter = ({ topOfLobbyDisplay }) => topOfLobbyDisplay === 1
const isLateRegistrationOpen: RowFilter = (row) =>
  !isPlayerRegistered(row) && row.tournamentStatus === TournamentStatusCode.LATE_REGISTRATION

/** What each filter chip of the lobby shows, by the chip's id. */
const CHIP_FILTERS: Record<number, RowFilter> = {
  1: hasRunItTwice,
  4: hasRunItTwice,
  11: hasRunItTwice,
  2: hasStraddle,
  5: hasStraddle,
  12: hasStraddle,
  15: hasStraddle,
  3: isAnonymous,
  6: isAnonymous,
  16: isAnonymous,
  7: isTurbo,
  14: isTurbo,
  8: isPlayerRegistered,
  9: isFeatured,
  13: isFeatured,
  10: isLateRegistrationOpen,
}

/** Returns the rows to show, filtered and sorted. */
export const updateTablesOnSubFilterSelection = () => lobbyTableSorting(filterLobbyTables())

function filterLobbyTables() {
  const rows = StaticKey.LOBBY_TABLE_MODAL_DATA
  // In the grouped view, the tab's filter is only applied after the popup's filters, by `filterSelectedSubFilter`.
  const tabRows = isGroupedView() ? rows : rows.filter(createTabFilter())
  return filterSelectedSubFilter(applyPopupFilters(tabRows))
}

/** Returns the selected tab's filter. `gameId` contains a table's poker variant or a tournament's type. */
function createTabFilter(): RowFilter {
  const tab = StaticKey.LOBBY_MIDDLE_CATEGORY
  if (!tab?.dataKey) return () => true
  return tab.id === MY_TOURNAMENTS_TAB_ID
    ? ({ tourStatus }) => tourStatus === TournamentStatusCode.REGISTERED
    : ({ gameId }) => gameId === tab.dataKey
}

function applyPopupFilters(rows: LobbyRow[]) {
  const filterGroups = getActiveFilterModel()
  const selectedItems = filterGroups
    .flatMap(({ subFilters }) => subFilters.filter(({ selected, id }) => selected && id !== '0'))
    .sort((a, b) => a.parentId - b.parentId)
  let matchingRows: LobbyRow[] = []
  for (const parentId of new Set(selectedItems.map((item) => item.parentId))) {
    const items = selectedItems.filter((item) => item.parentId === parentId)
    // If a filter group matches no rows, apply the next group to all rows again.
    matchingRows = filterByItems(items, matchingRows.length ? matchingRows : rows)
  }
  return matchingRows.length || selectedItems.length ? matchingRows : rows
}

/** Returns the rows that match any of the filter items. For tournament features, all items must match. */
function filterByItems(items: FilterItem[], rows: LobbyRow[]) {
  if (items[0]?.parentId === FEATURES_GROUP_ID)
    return rows.filter((row) => items.every((item) => hasFeature(row, item.id)))
  return items.flatMap(({ id, filterKey }) =>
    rows.filter((row) => filterKey && `${row[filterKey] as NumberLike}` === id),
  )
}

const hasFeature = ({ tourGameFeatures }: LobbyRow, id: string) =>
  tourGameFeatures !== 0 && tourGameFeatures[Number(id)]?.value === id

/** Filters by the selected tab and the selected filter chip. */
function filterSelectedSubFilter(rows: LobbyRow[]) {
  const chip = StaticKey.LOBBY_SUB_CATEGORY
  const matchesChip = chip?.highlight ? CHIP_FILTERS[chip.id] : undefined
  const tabRows = rows.filter(createTabFilter())
  return matchesChip ? tabRows.filter(matchesChip) : tabRows
}
