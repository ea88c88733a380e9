import { LOBBY_FILTER } from '#poker/core/LobbyFilter'
import type { FilterGroup, LobbyCategory } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { filterLobbySelection } from './filterSelection'
import { updateTablesOnSubFilterSelection } from './filters'
import { enterLobby, fillLobbyList, createTableEntry, createTournamentEntry } from './testing/lobbyFixtures'

const toFilterGroups = (groups: (typeof LOBBY_FILTER)['cashPracticeGames']): FilterGroup[] =>
  groups.map(({ filters, ...group }) => ({ ...group, subFilters: filters }))

/** Opens a filter group and taps its items. Returns the ids of the items that are selected afterwards. */
function selectFilterItems(groups: FilterGroup[], title: string, ...ids: string[]) {
  const group = groups.find((candidate) => candidate.title === title)!
  filterLobbySelection(group)
  for (const id of ids) filterLobbySelection(group.subFilters.find((item) => item.id === id)!)
  return group.subFilters.filter(({ selected }) => selected).map(({ id }) => id)
}
const getShownRowIds = () => updateTablesOnSubFilterSelection().map(({ roomId }) => roomId)
/** Returns the ids of the rows that remain when this filter chip is selected. */
function getRowIdsWithFilterChip(id: number) {
  StaticKey.LOBBY_SUB_CATEGORY = { id, highlight: true } as LobbyCategory
  return getShownRowIds()
}

describe('cash tables', () => {
  let filter: FilterGroup[]
  beforeEach(() => {
    enterLobby()
    filter = StaticKey.CASH_PRACTICE_FILTER_DATA = toFilterGroups(LOBBY_FILTER.cashPracticeGames)
  })

  test('are sorted by players, then by stakes', () => {
    const tables = [
      { currentPlayerCount: 3, smallBlind: 1 },
      { currentPlayerCount: 3, smallBlind: 2 },
      { currentPlayerCount: 5, smallBlind: 1 },
    ]
    fillLobbyList(...tables.map((overrides, index) => createTableEntry({ ...overrides, id: index + 1 })))
    expect(getShownRowIds()).toEqual([3, 2, 1])
  })

  test('are filtered from the full list again if the previous filter group matched none', () => {
    fillLobbyList(createTableEntry({ id: 1 }), createTableEntry({ smallBlind: 5, bigBlind: 10, id: 2 }))
    selectFilterItems(filter, 'Players', '4')
    selectFilterItems(filter, 'Blinds', '1/2')
    expect(getShownRowIds()).toEqual([1])
    fillLobbyList(createTableEntry({ id: 1 }), createTableEntry({ smallBlind: 5, bigBlind: 10, maxPlayers: 4, id: 2 }))
    expect(getShownRowIds()).toEqual([])
  })

  test('are filtered by both the tab and the selected filter chip', () => {
    const rows = [{ gameId: 1, straddle: 1 }, { gameId: 2, straddle: 1 }, { gameId: 2 }] as const
    fillLobbyList(...rows.map((overrides, index) => createTableEntry({ ...overrides, id: index + 1 })))
    const [cash] = StaticKey.PROFILE_INFO_DATA!.categories
    StaticKey.LOBBY_MIDDLE_CATEGORY = cash!.middleCategories![2]
    expect(getShownRowIds()).toEqual([2, 3])
    StaticKey.LOBBY_SUB_CATEGORY = { ...cash!.subCategories![1]!, highlight: true }
    expect(getShownRowIds()).toEqual([2])
    StaticKey.LOBBY_SUB_CATEGORY = { ...cash!.subCategories![1]!, id: 999, highlight: true }
    expect(getShownRowIds()).toEqual([2, 3])
  })

  test.each<[string, number[], object]>([
    ['run it twice', [1, 4, 11], { runItTwiceTable: 1 }],
    ['straddle', [2, 5, 12, 15], { straddle: 1 }],
    ['anonymous', [3, 6, 16], { anonymousTable: 1 }],
    ['turbo', [7, 14], { isTurbo: 1 }],
  ])('the filter chip "%s" shows only matching tables, for each of its ids', (_, chips, feature) => {
    fillLobbyList(createTableEntry({ id: 1 }), createTableEntry({ id: 2, ...feature }))
    expect(chips.map((id) => getRowIdsWithFilterChip(id))).toEqual(chips.map(() => [2]))
  })

  test('selecting all filter items, or none, selects "All"', () => {
    expect(selectFilterItems(filter, 'Players', '4', '7')).toEqual(['4', '7'])
    expect(selectFilterItems(filter, 'Players', '9')).toEqual(['0'])
    expect(selectFilterItems(filter, 'Players', '4', '4')).toEqual(['0'])
    expect(selectFilterItems(filter, 'Tables', '1')).toEqual(['1'])
    fillLobbyList(createTableEntry({ currentPlayerCount: 0, id: 1 }), createTableEntry({ id: 2 }))
    expect(getShownRowIds()).toEqual([2])
  })
})

describe('tournaments', () => {
  let filter: FilterGroup[]
  beforeEach(() => {
    const { categories } = enterLobby()
    StaticKey.LOBBY_MAIN_CATEGORY = categories[1]
    StaticKey.LOBBY_MIDDLE_CATEGORY = undefined
    filter = StaticKey.TOURNAMENT_FILTER_DATA = toFilterGroups(LOBBY_FILTER.tournamentGames)
  })

  test('are sorted by status, unlisted ones first', () => {
    fillLobbyList(
      ...[5, 8, 1, 10].map((tournamentStatus) => createTournamentEntry({ tournamentStatus, id: tournamentStatus })),
    )
    expect(getShownRowIds()).toEqual([10, 8, 1, 5])
  })

  test('with the same status are sorted by pin, entries, price and prize', () => {
    const rows = [
      {},
      { tournamentWinAmount: 6000 },
      { buyIn: 101 },
      { tournamentPlayerCount: 5 },
      { topOfLobbyDisplay: 1, tournamentPlayerCount: 0 },
    ]
    fillLobbyList(...rows.map((overrides, index) => createTournamentEntry({ ...overrides, id: index + 1 })))
    expect(getShownRowIds()).toEqual([5, 4, 3, 2, 1])
  })

  test.each<[string, number[], object]>([
    ['my tourney', [8], { registrationStatus: 1, tournamentStatus: 8 }],
    ['featured', [9, 13], { topOfLobbyDisplay: 1 }],
    ['late registration', [10], { tournamentStatus: 8 }],
  ])('the filter chip "%s" shows only matching tournaments', (_, chips, feature) => {
    fillLobbyList(createTournamentEntry({ id: 1 }), createTournamentEntry({ id: 2, ...feature }))
    expect(chips.map((id) => getRowIdsWithFilterChip(id))).toEqual(chips.map(() => [2]))
  })

  test('must match one of the selected prices and all selected features', () => {
    const rows = [
      { buyIn: 10, isRebuy: 1, dealMaking: 1 },
      { buyIn: 200, isRebuy: 1 },
      { buyIn: 2000, isRebuy: 1, dealMaking: 1 },
    ]
    fillLobbyList(...rows.map((overrides, index) => createTournamentEntry({ ...overrides, id: index + 1 })))
    selectFilterItems(filter, 'Buy-In', '1', '2')
    expect(new Set(getShownRowIds())).toEqual(new Set([1, 2]))
    selectFilterItems(filter, 'Features', '2', '4')
    expect(getShownRowIds()).toEqual([1])
  })

  test('appear in a separate tab if the player has registered', () => {
    const rows = [{ registrationStatus: 1 }, { registrationStatus: 0 }]
    fillLobbyList(...rows.map((overrides, index) => createTournamentEntry({ ...overrides, id: index + 1 })))
    StaticKey.LOBBY_MIDDLE_CATEGORY = StaticKey.LOBBY_MAIN_CATEGORY!.middleCategories![2]
    expect(getShownRowIds()).toEqual([1])
  })
})
