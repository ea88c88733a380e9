import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { addActiveTable, emptyActiveTables, removeActiveTable } from '#poker/services/table/openTables/activeTables'
import { boardIdOf, splitBoardId } from '#poker/services/table/boardId'
import { type DataService, lobbyClients } from './DataService'
import { openTableData, openTournamentDetailsLobby } from './openTableData'

const row = (more: Partial<LobbyRow> = {}) =>
  ({ lobbyId: 1, gameId: 1, roomId: 123, tournamentId: 0, serverURL: 'play.example', ...more }) as LobbyRow

let heard: [name: string, value?: unknown][]
let opened: ActiveTableModel[]
beforeEach(() => {
  heard = []
  opened = []
  jest.spyOn(StaticKey.GLOBAL_EMITTER, 'emit').mockImplementation((name, value) => !!heard.push([name, value]))
  const changeActiveTableModelData = (table: ActiveTableModel) => {
    opened.push(table)
    addActiveTable(table)
  }
  lobbyClients.set('/ws/mainLobby', { changeActiveTableModelData } as unknown as DataService)
  StaticKey.CURRENT_SCREEN_NAME = 'lobby'
})
afterEach(() => {
  emptyActiveTables()
  jest.restoreAllMocks()
})
const names = () => heard.map(([name]) => name)

test('two quick taps cannot open a fifth table, but each open one can be brought to the front', () => {
  for (const roomId of [1, 2, 3]) void openTableData(row({ roomId }))
  heard = []
  void openTableData(row({ roomId: 4 }))
  void openTableData(row({ roomId: 5 }))
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ boardId }) => boardId)).toEqual(['1', '2', '3', '4'])
  expect(heard.at(-1)).toEqual([PokerEventNames.SHOW_MESSAGE, { message: 'Maximum Tables Reached', status: true }])
  heard = []
  void openTableData(row({ roomId: 2 }))
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ active }) => active)).toEqual([false, true, false, false])
  expect(names()).toEqual([])
})

test('a private table asks for its password, whoever tapped it', () => {
  void openTableData(row({ lobbyId: 7 }), StaticKey.OPEN_TOURNAMENT_LOBBY)
  expect(heard).toEqual([[PokerEventNames.OPEN_LOBBY_PASSWORD_MODEL, { status: true, tableData: row({ lobbyId: 7 }) }]])
})

test.each([
  ['the tournament category', { highlightId: 2 }, true],
  ["a tournament's page", 'open_tournament_lobby', true],
  ['the cash category', { highlightId: 1 }, false],
  ['nowhere', [] as [], false],
])('a tournament tapped from %s shows its details: %s', (_where, origin, isDetails) => {
  void openTableData(row({ lobbyId: 2, tournamentId: 55, roomId: 9 }), origin)
  expect(names().includes(PokerEventNames.OPEN_TOURNAMET_DETAILS_PAGE)).toBe(isDetails)
  expect(opened.map(({ boardId }) => boardId)).toEqual(isDetails ? [] : ['55T9'])
})

test.each([
  ['lobby', 'Initiating the game...'],
  ['game', 'Loading game'],
])('from the %s the loader says "%s"', (screen, text) => {
  StaticKey.CURRENT_SCREEN_NAME = screen
  void openTableData(row())
  expect(heard[0]).toEqual([PokerEventNames.LOADER_ANIMATE_EVENT, { status: true, showLoaderBgColor: true, text }])
})

test('a tournament is found by its number only', async () => {
  StaticKey.LOBBY_TABLE_MODAL_DATA = [row({ lobbyId: 2, tournamentId: 55 })]
  await openTournamentDetailsLobby('55' as unknown as number)
  await openTournamentDetailsLobby(55, { highlightId: 2 })
  expect(names()).toEqual([PokerEventNames.OPEN_TOURNAMET_DETAILS_PAGE])
})

test('every change of the list is told, and nothing else is', () => {
  void openTableData(row())
  const changes = [PokerEventNames.ACTIVE_TABLE_CHANGE_EVENT, PokerEventNames.ON_ACTIVE_TABLE_UPDATE]
  expect(names().slice(1)).toEqual(changes)
  heard = []
  expect([removeActiveTable('9'), removeActiveTable('123'), removeActiveTable('123')]).toEqual([-1, 0, -1])
  emptyActiveTables()
  expect(names()).toEqual(changes)
})

test.each([
  [1, 12, 34, '34', { tournamentId: '', roomId: '34' }],
  [2, 12, 34, '12T34', { tournamentId: '12', roomId: '34' }],
])('in lobby %d tournament %d and room %d are table %s', (lobbyId, tournamentId, roomId, boardId, parts) => {
  expect(boardIdOf(lobbyId, tournamentId, roomId)).toBe(boardId)
  expect(splitBoardId(boardId)).toEqual(parts)
})
