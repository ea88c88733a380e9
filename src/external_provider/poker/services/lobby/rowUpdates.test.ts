import { StaticKey } from '#poker/core/StaticKey'
import type { TableRowUpdate, TableRefresh, TournamentRowUpdate } from '#poker/services/protocol/lobbyMessages'
import * as refresh from './rowUpdates'
import { updateRow } from './rows'
import { enterLobby, fillLobbyList, createTableEntry, createTournamentEntry } from './testing/lobbyFixtures'

const { JOIN, JOINWL, PLAYING } = StaticKey.CASH_GAME_STATUS
const getRowIds = () => StaticKey.LOBBY_TABLE_MODAL_DATA.map(({ roomId }) => roomId)
const createTableRefresh = (overrides: Partial<TableRefresh>) =>
  ({ action: 'RoomRefreshResponse', ...overrides }) as TableRefresh
const createTableUpdate = (names: string[], overrides: Partial<TableRowUpdate> = {}) =>
  ({
    id: 101,
    maxPlayers: 6,
    currentPlayerCount: names.length,
    waitingListUsers: [],
    playerRefresh: Object.fromEntries(names.map((name) => [name, 100])),
    ...overrides,
  }) as TableRowUpdate

beforeEach(() => void enterLobby())

test('a player count updates the table row in place, and finds the player by name', () => {
  const [row] = fillLobbyList(createTableEntry())
  refresh.updateCurrentPlayerCount([createTableUpdate(['Bo', 'Ada']), createTableUpdate([], { id: 999 })])
  expect(row).toMatchObject({ currentPlayerCount: 2, cashGameStatus: PLAYING })
  expect(row!.lobbyTableConfig[2]!.value).toBe('2/6')
  refresh.updateCurrentPlayerCount([createTableUpdate(['a', 'b', 'c', 'd', 'e', 'f'])])
  expect(row).toMatchObject({ cashGameStatus: JOINWL, fullTable: '0', emptyTable: '1' })
  refresh.updateCurrentPlayerCount([createTableUpdate([])])
  expect(row).toMatchObject({ cashGameStatus: JOIN, fullTable: '2', emptyTable: '0' })
})

test('a player called "constructor" is not mistaken for a seated player', () => {
  enterLobby({ displayUserName: 'constructor' })
  const [row] = fillLobbyList(createTableEntry())
  refresh.updateCurrentPlayerCount([createTableUpdate(['Bo'])])
  expect(row!.cashGameStatus).toBe(JOIN)
})

test('rebuilding a lobby row keeps its latest player counts', () => {
  const [row] = fillLobbyList(createTableEntry())
  refresh.updateCurrentPlayerCount([createTableUpdate(['Bo', 'Ada', 'Cy'])])
  updateRow(row!, { straddle: 1 })
  expect(row).toMatchObject({ currentPlayerCount: 3, cashGameStatus: PLAYING, straddle: true })
})

test('a tournament update changes the badge, the filter status and the cells of the row', () => {
  const [row] = fillLobbyList(createTournamentEntry({ registrationStatus: 1, tournamentStartTime: 77 }))
  refresh.updateTournamentCurrentPlayerCount([{ id: 201, tournamentPlayerCount: 8, tournamentStatus: 8 }])
  expect(row).toMatchObject({ tourStatus: 3, tournamentFilterStatus: 8, tournamentStatus: 8, tournamentStartTime: 77 })
  expect(row!.lobbyTableConfig[3]!.value).toBe('8/90')
  refresh.updateTournamentCurrentPlayerCount([{ id: 201, tournamentPlayerCount: 9 } as TournamentRowUpdate])
  expect(row).toMatchObject({ tourStatus: 3, tournamentPlayerCount: 9 })
})

test('updates the prize of a tournament, and keeps it if the server does not send it', () => {
  const [row] = fillLobbyList(createTournamentEntry({ tournamentWinAmount: 300, noOfPlacesPaid: 2 }))
  const applyUpdate = (change: Partial<TournamentRowUpdate>) => {
    refresh.updateTournamentCurrentPlayerCount([{ id: 201, tournamentPlayerCount: 9, tournamentStatus: 1, ...change }])
    return [row!.tournamentWinAmount, row!.lobbyTableConfig[1]!.value, row!.tournamentWinnerCount]
  }
  expect(applyUpdate({})).toEqual([300, 300, 2])
  expect(applyUpdate({ tournamentWinAmount: 350, noOfPlacesPaid: 3 })).toEqual([350, 350, 3])
})

test('a registration in another window updates the row of a tournament, but not that of a table', () => {
  const [row, table] = fillLobbyList(createTournamentEntry(), createTableEntry())
  expect(refresh.updateRegistrationStatus(201, true)).toBe(true)
  expect(row).toMatchObject({ tourStatus: 9, tournamentFilterStatus: 9 })
  expect(refresh.updateRegistrationStatus(201, true)).toBe(false)
  expect(refresh.updateRegistrationStatus(101, true)).toBe(false)
  expect(table!.registrationStatus).toBeUndefined()
  refresh.updateRegistrationStatus(201, false)
  expect(row!.tourStatus).toBe(1)
})

test('live updates find their row even if its id is sent as text', () => {
  const idAsText = '101' as unknown as number
  const [tableRow] = fillLobbyList(createTableEntry())
  refresh.updateCurrentPlayerCount([createTableUpdate(['Bo', 'Cy', 'Di'], { id: idAsText })])
  expect(tableRow!.currentPlayerCount).toBe(3)
  refresh.addLobbyTableModalConfig({ 1: { 1: [createTableEntry({ id: idAsText })] } }, '1')
  expect(getRowIds()).toEqual([101])
  refresh.removeLobbyTableModalConfig({ 1: { 1: [idAsText] } }, '1')
  expect(getRowIds()).toEqual([])
})

test('live updates add and remove each table only once, and only in the selected lobby', () => {
  fillLobbyList(createTableEntry({ id: 1 }))
  const added = [createTableEntry({ id: 1 }), createTableEntry({ id: 2 }), createTableEntry({ id: 3, lobbyId: 4 })]
  refresh.addLobbyTableModalConfig({ 1: { 1: added }, 2: { 1: [createTableEntry({ id: 9 })] } }, '1')
  expect(getRowIds()).toEqual([1, 2])
  refresh.removeLobbyTableModalConfig({ 1: { 1: [1, 55] } }, '1')
  expect(getRowIds()).toEqual([2])
})

test('live updates rebuild a changed group, and move one that was removed and added again to the end', () => {
  enterLobby({ quickLobbyView: 1 })
  const [first] = fillLobbyList(
    createTableEntry({ id: 1, groupId: 10 }),
    createTableEntry({ id: 2, groupId: 20 }),
    createTableEntry({ id: 3, groupId: 30 }),
  )
  const message = createTableRefresh({
    cashGameGroupingRemovedNew: { 1: [{ groupId: 20 }] },
    privateCashGameGroupingRefresh: { 1: [{ groupId: 10, straddle: 1, playersCount: 8 }] },
    cashGameGroupingAddedNew: { 1: [createTableEntry({ id: 4, groupId: 20 })] },
  })
  expect(refresh.hasGroupChanges(message)).toBe(true)
  refresh.addGroupingLobbyTableModalConfig(message)
  expect(getRowIds()).toEqual([1, 3, 4])
  expect(first).toMatchObject({ straddle: true, tournamentName: 'Oak' })
  expect(first!.lobbyTableConfig[2]!.value).toBe('8 playing')
  expect(refresh.hasGroupChanges(createTableRefresh({ cashGameGroupingRefresh: {} }))).toBe(false)
})
