import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { addActiveTable, clearActiveTables, removeActiveTable } from '#poker/services/table/openTables/activeTables'
import { createBoardId, splitBoardId } from '#poker/services/table/boardId'
import { type DataService, lobbyClients } from './DataService'
import { openTableData, openTournamentDetailsLobby } from './openTableData'

const createRow = (overrides: Partial<LobbyRow> = {}) =>
  ({ lobbyId: 1, gameId: 1, roomId: 123, tournamentId: 0, serverURL: 'play.example', ...overrides }) as LobbyRow

let emittedEvents: [name: string, ...values: unknown[]][]
let opened: ActiveTableModel[]
beforeEach(() => {
  emittedEvents = []
  opened = []
  jest.spyOn(StaticKey.GLOBAL_EMITTER, 'emit').mockImplementation((...event) => !!emittedEvents.push(event))
  const changeActiveTableModelData = (table: ActiveTableModel) => {
    opened.push(table)
    addActiveTable(table)
  }
  lobbyClients.set('/ws/mainLobby', { changeActiveTableModelData } as unknown as DataService)
  StaticKey.CURRENT_SCREEN_NAME = 'lobby'
})
afterEach(() => {
  clearActiveTables()
  jest.restoreAllMocks()
})
const getEventNames = () => emittedEvents.map(([name]) => name)

test('two quick taps cannot open a fifth table, but each open one can be brought to the front', () => {
  for (const roomId of [1, 2, 3]) void openTableData(createRow({ roomId }))
  emittedEvents = []
  void openTableData(createRow({ roomId: 4 }))
  void openTableData(createRow({ roomId: 5 }))
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ boardId }) => boardId)).toEqual(['1', '2', '3', '4'])
  expect(emittedEvents.at(-1)).toEqual([
    PokerEventNames.SHOW_MESSAGE,
    { message: 'Maximum Tables Reached', status: true },
  ])
  emittedEvents = []
  void openTableData(createRow({ roomId: 2 }))
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ active }) => active)).toEqual([false, true, false, false])
  expect(getEventNames()).toEqual([])
})

test('tapping a private table asks for its password, even on a tournament page', () => {
  void openTableData(createRow({ lobbyId: 7 }), StaticKey.OPEN_TOURNAMENT_LOBBY)
  expect(emittedEvents).toEqual([
    [PokerEventNames.OPEN_LOBBY_PASSWORD_MODEL, { status: true, tableData: createRow({ lobbyId: 7 }) }],
  ])
})

test.each([
  ['the tournament category', { highlightId: 2 }, true],
  ["a tournament's page", 'open_tournament_lobby', true],
  ['the cash category', { highlightId: 1 }, false],
  ['an unknown place', [] as [], false],
])('a tournament tapped in %s shows its details: %s', (_where, origin, isDetails) => {
  void openTableData(createRow({ lobbyId: 2, tournamentId: 55, roomId: 9 }), origin)
  expect(getEventNames().includes(PokerEventNames.OPEN_TOURNAMET_DETAILS_PAGE)).toBe(isDetails)
  expect(opened.map(({ lobbyId, boardId }) => [lobbyId, boardId])).toEqual(isDetails ? [] : [[2, '55T9']])
})

test.each([
  ['lobby', 'Initiating the game...'],
  ['game', 'Loading game'],
])('a table opened from the %s screen shows the loader "%s"', (screen, text) => {
  StaticKey.CURRENT_SCREEN_NAME = screen
  void openTableData(createRow())
  expect(emittedEvents[0]).toEqual([
    PokerEventNames.LOADER_ANIMATE_EVENT,
    { status: true, showLoaderBgColor: true, text },
  ])
})

test('finds a tournament only by a numeric id', async () => {
  StaticKey.LOBBY_TABLE_MODAL_DATA = [createRow({ lobbyId: 2, tournamentId: 55 })]
  await openTournamentDetailsLobby('55' as unknown as number)
  await openTournamentDetailsLobby(55, { highlightId: 2 })
  expect(getEventNames()).toEqual([PokerEventNames.OPEN_TOURNAMET_DETAILS_PAGE])
})

test('emits events only when the list of open tables changes', () => {
  void openTableData(createRow())
  const changes = [PokerEventNames.ACTIVE_TABLE_CHANGE_EVENT, PokerEventNames.ON_ACTIVE_TABLE_UPDATE]
  expect(getEventNames().slice(1)).toEqual(changes)
  emittedEvents = []
  expect([removeActiveTable('9'), removeActiveTable('123'), removeActiveTable('123')]).toEqual([-1, 0, -1])
  clearActiveTables()
  expect(getEventNames()).toEqual(changes)
})

test.each([
  [1, 12, 34, '34', { tournamentId: '', roomId: '34' }],
  [2, 12, 34, '12T34', { tournamentId: '12', roomId: '34' }],
])(
  'lobby %d, tournament %d and room %d have the board id %s',
  (lobbyId, tournamentId, roomId, boardId, expectedParts) => {
    expect(createBoardId(lobbyId, tournamentId, roomId)).toBe(boardId)
    expect(splitBoardId(boardId)).toEqual(expectedParts)
  },
)
