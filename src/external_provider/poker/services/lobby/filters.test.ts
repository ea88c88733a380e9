import { LOBBY_FILTER } from '#poker/core/LobbyFilter'
import type { FilterGroup, LobbyCategory } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { filterLobbySelection } from './filterChoice'
import { updateTablesOnSubFilterSelection } from './filters'
import { enterLobby, show, tableEntry, tournamentEntry } from './testing/lobby'

const model = (groups: (typeof LOBBY_FILTER)['cashPracticeGames']): FilterGroup[] =>
  groups.map(({ filters, ...group }) => ({ ...group, subFilters: filters }))

/** Opens the group and taps its items, each as it looks at that moment. */
function tick(groups: FilterGroup[], title: string, ...ids: string[]) {
  const group = groups.find((one) => one.title === title)!
  filterLobbySelection(group)
  for (const id of ids) filterLobbySelection(group.subFilters.find((item) => item.id === id)!)
  return group.subFilters.filter(({ selected }) => selected).map(({ id }) => id)
}
const shown = () => updateTablesOnSubFilterSelection().map(({ roomId }) => roomId)
/** What a lit chip leaves. */
function lit(id: number) {
  StaticKey.LOBBY_SUB_CATEGORY = { id, highlight: true } as LobbyCategory
  return shown()
}

describe('cash tables', () => {
  let filter: FilterGroup[]
  beforeEach(() => {
    enterLobby()
    filter = StaticKey.CASH_PRACTICE_FILTER_DATA = model(LOBBY_FILTER.cashPracticeGames)
  })

  test('come by players, then by stakes', () => {
    const tables = [
      { currentPlayerCount: 3, smallBlind: 1 },
      { currentPlayerCount: 3, smallBlind: 2 },
      { currentPlayerCount: 5, smallBlind: 1 },
    ]
    show(...tables.map((more, n) => tableEntry({ ...more, id: n + 1 })))
    expect(shown()).toEqual([3, 2, 1])
  })

  test('a group that keeps nothing lets the next one start again', () => {
    show(tableEntry({ id: 1 }), tableEntry({ smallBlind: 5, bigBlind: 10, id: 2 }))
    tick(filter, 'Players', '4')
    tick(filter, 'Blinds', '1/2')
    expect(shown()).toEqual([1])
    show(tableEntry({ id: 1 }), tableEntry({ smallBlind: 5, bigBlind: 10, maxPlayers: 4, id: 2 }))
    expect(shown()).toEqual([])
  })

  test('the tab and the lit chip both narrow the list', () => {
    const rows = [{ gameId: 1, straddle: 1 }, { gameId: 2, straddle: 1 }, { gameId: 2 }] as const
    show(...rows.map((more, n) => tableEntry({ ...more, id: n + 1 })))
    const [cash] = StaticKey.PROFILE_INFO_DATA!.categories
    StaticKey.LOBBY_MIDDLE_CATEGORY = cash!.middleCategories![2]
    expect(shown()).toEqual([2, 3])
    StaticKey.LOBBY_SUB_CATEGORY = { ...cash!.subCategories![1]!, highlight: true }
    expect(shown()).toEqual([2])
    StaticKey.LOBBY_SUB_CATEGORY = { ...cash!.subCategories![1]!, id: 999, highlight: true }
    expect(shown()).toEqual([2, 3])
  })

  test.each<[string, number[], object]>([
    ['run it twice', [1, 4, 11], { runItTwiceTable: 1 }],
    ['straddle', [2, 5, 12, 15], { straddle: 1 }],
    ['anonymous', [3, 6, 16], { anonymousTable: 1 }],
    ['turbo', [7, 14], { isTurbo: 1 }],
  ])('the chip "%s" keeps tables of its kind, under each of its numbers', (_, chips, kind) => {
    show(tableEntry({ id: 1 }), tableEntry({ id: 2, ...kind }))
    expect(chips.map((id) => lit(id))).toEqual(chips.map(() => [2]))
  })

  test('ticking every item, or none, means all', () => {
    expect(tick(filter, 'Players', '4', '7')).toEqual(['4', '7'])
    expect(tick(filter, 'Players', '9')).toEqual(['0'])
    expect(tick(filter, 'Players', '4', '4')).toEqual(['0'])
    expect(tick(filter, 'Tables', '1')).toEqual(['1'])
    show(tableEntry({ currentPlayerCount: 0, id: 1 }), tableEntry({ id: 2 }))
    expect(shown()).toEqual([2])
  })
})

describe('tournaments', () => {
  let filter: FilterGroup[]
  beforeEach(() => {
    const { categories } = enterLobby()
    StaticKey.LOBBY_MAIN_CATEGORY = categories[1]
    StaticKey.LOBBY_MIDDLE_CATEGORY = undefined
    filter = StaticKey.TOURNAMENT_FILTER_DATA = model(LOBBY_FILTER.tournamentGames)
  })

  test('come by their state, unknown ones first', () => {
    show(...[5, 8, 1, 10].map((tournamentStatus) => tournamentEntry({ tournamentStatus, id: tournamentStatus })))
    expect(shown()).toEqual([10, 8, 1, 5])
  })

  test('of one state come by pin, entries, price and prize', () => {
    const rows = [
      {},
      { tournamentWinAmount: 6000 },
      { buyIn: 101 },
      { tournamentPlayerCount: 5 },
      { topOfLobbyDisplay: 1, tournamentPlayerCount: 0 },
    ]
    show(...rows.map((more, n) => tournamentEntry({ ...more, id: n + 1 })))
    expect(shown()).toEqual([5, 4, 3, 2, 1])
  })

  test.each<[string, number[], object]>([
    ['my tourney', [8], { registrationStatus: 1, tournamentStatus: 8 }],
    ['featured', [9, 13], { topOfLobbyDisplay: 1 }],
    ['late registration', [10], { tournamentStatus: 8 }],
  ])('the chip "%s" keeps tournaments of its kind', (_, chips, kind) => {
    show(tournamentEntry({ id: 1 }), tournamentEntry({ id: 2, ...kind }))
    expect(chips.map((id) => lit(id))).toEqual(chips.map(() => [2]))
  })

  test('any chosen price will do, but every chosen feature must be there', () => {
    const rows = [
      { buyIn: 10, isRebuy: 1, dealMaking: 1 },
      { buyIn: 200, isRebuy: 1 },
      { buyIn: 2000, isRebuy: 1, dealMaking: 1 },
    ]
    show(...rows.map((more, n) => tournamentEntry({ ...more, id: n + 1 })))
    tick(filter, 'Buy-In', '1', '2')
    expect(new Set(shown())).toEqual(new Set([1, 2]))
    tick(filter, 'Features', '2', '4')
    expect(shown()).toEqual([1])
  })

  test('the own tournaments have a tab of their own', () => {
    const rows = [{ registrationStatus: 1 }, { registrationStatus: 0 }]
    show(...rows.map((more, n) => tournamentEntry({ ...more, id: n + 1 })))
    StaticKey.LOBBY_MIDDLE_CATEGORY = StaticKey.LOBBY_MAIN_CATEGORY!.middleCategories![2]
    expect(shown()).toEqual([1])
  })
})
