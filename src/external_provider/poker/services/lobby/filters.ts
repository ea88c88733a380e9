import type { FilterItem, LobbyRow } from '#poker/core/lobbyModel'
import type { Num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { getActiveFilterModel } from './filterChoice'
import { isGroupedView } from './joinState'
import { lobbyTableSorting } from './sorting'

/** From all rows of a category to those on screen: the tab, the filter popup, the chip. */

/** The tab of the tournaments that the player registered for. */
const MY_TOURNAMENTS = 19
const FEATURES = 4

type Test = (row: LobbyRow) => boolean

const hasRunItTwice: Test = ({ runItTwiceTable }) => runItTwiceTable
const hasStraddle: Test = ({ straddle }) => straddle
const isAnonymous: Test = ({ anonymousTable }) => anonymousTable
const isTurbo: Test = ({ turbo }) => turbo
const isMine: Test = ({ registrationStatus }) => registrationStatus === 1
const isFeatured: Test = ({ topOfLobbyDisplay }) => topOfLobbyDisplay === 1
const isLate: Test = (row) => !isMine(row) && row.tournamentStatus === TourStatus.LATE_REGISTRATION

/** What each chip keeps, by its id. */
const CHIPS: Record<number, Test> = {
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
  8: isMine,
  9: isFeatured,
  13: isFeatured,
  10: isLate,
}

/** The rows to show. */
export const updateTablesOnSubFilterSelection = () => lobbyTableSorting(filterLobbyTables())

function filterLobbyTables() {
  const rows = StaticKey.LOBBY_TABLE_MODAL_DATA
  // The popup's choices meet a group of tables before the tab does.
  const onTab = isGroupedView() ? rows : rows.filter(isOnTab())
  return filterSelectedSubFilter(filterChosen(onTab))
}

/** A tab names a variant of tables or a kind of tournaments; `gameId` has either. */
function isOnTab(): Test {
  const tab = StaticKey.LOBBY_MIDDLE_CATEGORY
  if (!tab?.dataKey) return () => true
  return tab.id === MY_TOURNAMENTS
    ? ({ tourStatus }) => tourStatus === TourStatus.REGISTERED
    : ({ gameId }) => gameId === tab.dataKey
}

function filterChosen(rows: LobbyRow[]) {
  const model = getActiveFilterModel()
  const chosen = model
    .flatMap(({ subFilters }) => subFilters.filter(({ selected, id }) => selected && id !== '0'))
    .sort((one, other) => one.parentId - other.parentId)
  let left: LobbyRow[] = []
  for (const parentId of new Set(chosen.map((item) => item.parentId))) {
    const items = chosen.filter((item) => item.parentId === parentId)
    // After a group that kept nothing the next one starts again from all rows.
    left = keptBy(items, left.length ? left : rows)
  }
  return left.length || chosen.length ? left : rows
}

/** Any of the items will do, except that a tournament must have all chosen features. */
function keptBy(items: FilterItem[], rows: LobbyRow[]) {
  if (items[0]?.parentId === FEATURES) return rows.filter((row) => items.every((item) => hasFeature(row, item.id)))
  return items.flatMap(({ id, filterKey }) => rows.filter((row) => filterKey && `${row[filterKey] as Num}` === id))
}

const hasFeature = ({ tourGameFeatures }: LobbyRow, id: string) =>
  tourGameFeatures !== 0 && tourGameFeatures[Number(id)]?.value === id

/** The tab also holds in the grouped view, and the chip only while it is lit. */
function filterSelectedSubFilter(rows: LobbyRow[]) {
  const chip = StaticKey.LOBBY_SUB_CATEGORY
  const test = chip?.highlight ? CHIPS[chip.id] : undefined
  const onTab = rows.filter(isOnTab())
  return test ? onTab.filter(test) : onTab
}
