import { StaticKey } from '#poker/core/StaticKey'
import type { ServerEntry } from '#poker/services/protocol/lobbyMessages'
import { aggregateFun, createLobbyTable, createLobbyTablesModelData } from './rows'
import { enterLobby, createTableEntry, createTournamentEntry } from './testing/lobbyFixtures'

beforeEach(() => void enterLobby())
const { JOIN, JOINWL, PLAYING } = StaticKey.CASH_GAME_STATUS

test.each<[object, number]>([
  [{}, JOIN],
  [{ currentPlayerCount: 6 }, JOINWL],
  [{ waitingListUsers: [42] }, JOINWL],
  [{ currentPlayerCount: 6, playersList: ['42'] }, PLAYING],
])('a table with %p has the join status %d', (overrides, state) =>
  expect(createLobbyTable(createTableEntry(overrides)).cashGameStatus).toBe(state),
)

test.each([
  [99, '1'],
  [100, '2'],
  [500, '2'],
  [501, '3'],
  [2500, '3'],
  [2501, '4'],
])('a minimum buy-in of %d is in filter range %s at cash, practice and private tables', (minBuyIn, range) => {
  const ranges = [1, 4, 7].map((lobbyId) => createLobbyTable(createTableEntry({ minBuyIn, lobbyId })).dataBuyIn)
  expect(new Set(ranges)).toEqual(new Set([range]))
})

test.each([
  [49, '1'],
  [250, '2'],
  [251, '3'],
  [1001, '4'],
])('a tournament that costs %d is in filter range %s', (buyIn, range) =>
  expect(createLobbyTable(createTournamentEntry({ buyIn, entryFee: 0 })).dataBuyIn).toBe(range),
)

const getCellValues = (entry: ServerEntry) => createLobbyTable(entry).lobbyTableConfig.map(({ value }) => value)

test.each<[object, unknown[]]>([
  [{}, [110, '5K', undefined, '4/90']],
  [{ bountyTournament: 2, bountyAmount: 50, bountyEntryFee: 5, noOfPlacesPaid: 9 }, [165, '5K', 9, '4/90']],
  [{ filterType: 7, noOfPlacesPaid: 3 }, ['Ticket', '5K', 3, '4/90']],
  [{ filterType: 5, timerTournament: 1, noOfPlacesPaid: 3 }, ['Ticket', 'Ticket', 'TBD', '4/90']],
  [{ multiDay: 1, tournamentStatus: 5, noOfPlacesPaid: 0 }, [110, '5K', 'TBD', '4/90']],
])('a tournament with %p shows %p', (overrides, cells) =>
  expect(getCellValues(createTournamentEntry(overrides))).toEqual(cells),
)

test('a table shows blinds, buy-in and players; a group counts all its players', () => {
  expect(getCellValues(createTableEntry({ smallBlind: 0.5, bigBlind: 1 }))).toEqual(['0.5/1', '100/400', '2 playing'])
  enterLobby({ quickLobbyView: 1 })
  expect(getCellValues(createTableEntry({ playersCount: 17 }))[2]).toBe('17 playing')
})

test.each([
  [1, 1, 9, 9],
  [1, 8, 3, 8],
  [0, 0, 0, -1],
  [0, 8, 8, 8],
])(
  'registration %d with tournament status %d is shown as %d and filtered as %d',
  (registrationStatus, tournamentStatus, badgeStatus, filterStatus) => {
    const { tourStatus, tournamentFilterStatus } = createLobbyTable(
      createTournamentEntry({ registrationStatus, tournamentStatus }),
    )
    expect([tourStatus, tournamentFilterStatus]).toEqual([badgeStatus, filterStatus])
  },
)

test('sorts tournament groups in display order, each under one header', () => {
  const group = (...starts: number[]) =>
    starts.map((tournamentStartTime) => createTournamentEntry({ tournamentStartTime }))
  const sortedEntries = aggregateFun({ 1: group(2, 1), 3: group(5), 5: group(6), 8: group(7) })
  expect(
    sortedEntries.map(({ sortingId, headerText, tournamentStartTime }) => [sortingId, headerText, tournamentStartTime]),
  ).toEqual([
    [3, 3, 5],
    [8, 8, 7],
    [1, 1, 1],
    [1, 9, 2],
    [5, 5, 6],
  ])
})

test('creates only the rows of the given category', () => {
  const list = {
    lobbyDetailsMap: { 19: [createTableEntry()], 4: [createTableEntry({ id: 7 })] },
    cashGameGroupingDetails: {},
    tournamentGroupingDetails: {},
  }
  const [cash, tournaments] = StaticKey.PROFILE_INFO_DATA!.categories
  expect(createLobbyTablesModelData(list, cash!).map(({ roomId }) => roomId)).toEqual([101])
  expect(createLobbyTablesModelData(list, tournaments!)).toEqual([])
})
