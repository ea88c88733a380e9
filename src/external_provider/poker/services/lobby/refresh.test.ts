import { StaticKey } from '#poker/core/StaticKey'
import type { TableCount, TableRefresh, TournamentCount } from '#poker/services/protocol/lobbyMessages'
import * as refresh from './refresh'
import { rebuildRow } from './rows'
import { enterLobby, show, tableEntry, tournamentEntry } from './testing/lobby'

const { JOIN, JOINWL, PLAYING } = StaticKey.CASH_GAME_STATUS
const ids = () => StaticKey.LOBBY_TABLE_MODAL_DATA.map(({ roomId }) => roomId)
const push = (more: Partial<TableRefresh>) => ({ action: 'RoomRefreshResponse', ...more }) as TableRefresh
const count = (names: string[], more: Partial<TableCount> = {}) =>
  ({
    id: 101,
    maxPlayers: 6,
    currentPlayerCount: names.length,
    waitingListUsers: [],
    playerRefresh: Object.fromEntries(names.map((name) => [name, 100])),
    ...more,
  }) as TableCount

beforeEach(() => void enterLobby())

test('a count changes the row in place; seated players come by name', () => {
  const [row] = show(tableEntry())
  refresh.updateCurrentPlayerCount([count(['Bo', 'Ada']), count([], { id: 999 })])
  expect(row).toMatchObject({ currentPlayerCount: 2, cashGameStatus: PLAYING })
  expect(row!.lobbyTableConfig[2]!.value).toBe('2/6')
  refresh.updateCurrentPlayerCount([count(['a', 'b', 'c', 'd', 'e', 'f'])])
  expect(row).toMatchObject({ cashGameStatus: JOINWL, fullTable: '0', emptyTable: '1' })
  refresh.updateCurrentPlayerCount([count([])])
  expect(row).toMatchObject({ cashGameStatus: JOIN, fullTable: '2', emptyTable: '0' })
})

test('names are only names: nobody sits at a table because of what objects inherit', () => {
  enterLobby({ displayUserName: 'constructor' })
  const [row] = show(tableEntry())
  refresh.updateCurrentPlayerCount([count(['Bo'])])
  expect(row!.cashGameStatus).toBe(JOIN)
})

test('what a count has told outlives the next building of the row', () => {
  const [row] = show(tableEntry())
  refresh.updateCurrentPlayerCount([count(['Bo', 'Ada', 'Cy'])])
  rebuildRow(row!, { straddle: 1 })
  expect(row).toMatchObject({ currentPlayerCount: 3, cashGameStatus: PLAYING, straddle: true })
})

test('a tournament moves on with its badge, its filter state and its cells', () => {
  const [row] = show(tournamentEntry({ registrationStatus: 1, tournamentStartTime: 77 }))
  refresh.updateTournamentCurrentPlayerCount([{ id: 201, tournamentPlayerCount: 8, tournamentStatus: 8 }])
  expect(row).toMatchObject({ tourStatus: 3, tournamentFilterStatus: 8, tournamentStatus: 8, tournamentStartTime: 77 })
  expect(row!.lobbyTableConfig[3]!.value).toBe('8/90')
  refresh.updateTournamentCurrentPlayerCount([{ id: 201, tournamentPlayerCount: 9 } as TournamentCount])
  expect(row).toMatchObject({ tourStatus: 3, tournamentPlayerCount: 9 })
})

test('the prize of a tournament grows with its entries, and stands where the server does not tell it', () => {
  const [row] = show(tournamentEntry({ tournamentWinAmount: 300, noOfPlacesPaid: 2 }))
  const tell = (more: Partial<TournamentCount>) => {
    refresh.updateTournamentCurrentPlayerCount([{ id: 201, tournamentPlayerCount: 9, tournamentStatus: 1, ...more }])
    return [row!.tournamentWinAmount, row!.lobbyTableConfig[1]!.value, row!.tournamentWinnerCount]
  }
  expect(tell({})).toEqual([300, 300, 2])
  expect(tell({ tournamentWinAmount: 350, noOfPlacesPaid: 3 })).toEqual([350, 350, 3])
})

test('a tournament says that the player has registered in its own window, and a table of the same number nothing', () => {
  const [row, table] = show(tournamentEntry(), tableEntry())
  expect(refresh.updateRegistration(201, true)).toBe(true)
  expect(row).toMatchObject({ tourStatus: 9, tournamentFilterStatus: 9 })
  expect(refresh.updateRegistration(201, true)).toBe(false)
  expect(refresh.updateRegistration(101, true)).toBe(false)
  expect(table!.registrationStatus).toBeUndefined()
  refresh.updateRegistration(201, false)
  expect(row!.tourStatus).toBe(1)
})

test('news find their row by its number, also where they bring it as text', () => {
  const text = '101' as unknown as number
  const [row] = show(tableEntry())
  refresh.updateCurrentPlayerCount([count(['Bo', 'Cy', 'Di'], { id: text })])
  expect(row!.currentPlayerCount).toBe(3)
  refresh.addLobbyTableModalConfig({ 1: { 1: [tableEntry({ id: text })] } }, '1')
  expect(ids()).toEqual([101])
  refresh.removeLobbyTableModalConfig({ 1: { 1: [text] } }, '1')
  expect(ids()).toEqual([])
})

test('tables come and go once, and only those of the lobby on screen', () => {
  show(tableEntry({ id: 1 }))
  const added = [tableEntry({ id: 1 }), tableEntry({ id: 2 }), tableEntry({ id: 3, lobbyId: 4 })]
  refresh.addLobbyTableModalConfig({ 1: { 1: added }, 2: { 1: [tableEntry({ id: 9 })] } }, '1')
  expect(ids()).toEqual([1, 2])
  refresh.removeLobbyTableModalConfig({ 1: { 1: [1, 55] } }, '1')
  expect(ids()).toEqual([2])
})

test('a refreshed group is built anew, one that went and came back stands at the end', () => {
  enterLobby({ quickLobbyView: 1 })
  const [first] = show(
    tableEntry({ id: 1, groupId: 10 }),
    tableEntry({ id: 2, groupId: 20 }),
    tableEntry({ id: 3, groupId: 30 }),
  )
  const message = push({
    cashGameGroupingRemovedNew: { 1: [{ groupId: 20 }] },
    privateCashGameGroupingRefresh: { 1: [{ groupId: 10, straddle: 1, playersCount: 8 }] },
    cashGameGroupingAddedNew: { 1: [tableEntry({ id: 4, groupId: 20 })] },
  })
  expect(refresh.hasGroupChanges(message)).toBe(true)
  refresh.addGroupingLobbyTableModalConfig(message)
  expect(ids()).toEqual([1, 3, 4])
  expect(first).toMatchObject({ straddle: true, tournamentName: 'Oak' })
  expect(first!.lobbyTableConfig[2]!.value).toBe('8 playing')
  expect(refresh.hasGroupChanges(push({ cashGameGroupingRefresh: {} }))).toBe(false)
})
