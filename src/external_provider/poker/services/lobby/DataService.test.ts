import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { environment } from '#poker/core/environment'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import type { PlayedTable, TableList } from '#poker/services/protocol/lobbyMessages'
import { GameDataService } from '#poker/services/table/GameDataService'
import { clearActiveTables, setAutoOpenBlock } from '#poker/services/table/openTables/activeTables'
import { createTestBoard, OWN_PLAYER } from '#poker/services/table/testing/scene'
import { retryLostConnections } from '#poker/services/transport/SocketioManager'
import { ModuleCommunicator } from '#shared/bridge/ModuleCommunicator'
import type { EventEmitter } from '#shared/EventEmitter'
import { processValues } from '#shared/processValues'
import { until } from '#shared/testing/until'
import { DataService } from './DataService'
import { leavePoker } from './leavePoker'
import { hasLoadFailed } from './loadFailure'
import { menuList, createPlayerInfo, createTableEntry, createTournamentEntry } from './testing/lobbyFixtures'
import { prepareLobbyConnection } from './prepareConnections'
import { FakeLobbyServer } from './testing/FakeLobbyServer'

const KEY = '/ws/mainLobby'
const list: TableList = {
  lobbyDetailsMap: { 19: [createTableEntry()], 210: [createTournamentEntry()], 4: [] },
  cashGameGroupingDetails: {},
  tournamentGroupingDetails: {},
}

let fakeServer: FakeLobbyServer
/** Events emitted to the screens. Messages to the launcher are recorded as "launcher". */
let emittedEvents: [name: string, ...values: unknown[]][]

const getEventNames = () => emittedEvents.map(([name]) => name)
const getEmittedValues = (name: string) =>
  emittedEvents.filter(([eventName]) => eventName === name).map(([, ...values]) => values)
const getShownRows = () =>
  (getEmittedValues('lobbyTableListingUpdate').at(-1)?.[0] as { tableList: LobbyRow[] } | undefined)?.tableList

const createTable = (fields: Partial<ActiveTableModel>) => ({ serverURL: '', ...fields }) as ActiveTableModel

const connectLobby = () => DataService.getInstance(KEY)
async function enterLobby() {
  const lobby = connectLobby()
  await until(getShownRows)
  return lobby
}

beforeEach(async () => {
  fakeServer = new FakeLobbyServer({
    PlayerInfoRequest: createPlayerInfo(),
    TableRequest: list,
    PrivateTableRequest: { status: true },
  })
  const port = await fakeServer.start()
  jest.replaceProperty(environment.socketConfig, 'params', { reconnectionDelay: 10 })
  StaticKey.GAME_SERVER_CONFIG = { ws: 'ws', server: 'localhost', port }
  StaticKey.sockConClientParams = { sessionId: 's1', displayPlayerName: 'Ada' }
  StaticKey.sockConGameParams = 'g1'
  StaticKey.LOBBY_MAIN_CATEGORY = undefined
  StaticKey.CURRENT_SCREEN_NAME = 'lobby'
  processValues.selectedIndexInGame = { id: 0, subCategoryId: null, midCategoryId: null }
  emittedEvents = []
  const bus: EventEmitter = StaticKey.GLOBAL_EMITTER
  const emit = bus.emit.bind(bus)
  jest.spyOn(bus, 'emit').mockImplementation((name, ...values) => {
    emittedEvents.push([name, ...values])
    return emit(name, ...values)
  })
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', ({ navigationType }) =>
    emittedEvents.push(['launcher', navigationType]),
  )
})

afterEach(async () => {
  leavePoker()
  ModuleCommunicator.MODULE_EMITTER.removeAllListeners()
  jest.restoreAllMocks()
  await fakeServer.stop()
})

test('the lobby connects, loads the profile and shows the table list', async () => {
  await enterLobby()
  expect(fakeServer.cookies).toEqual([
    'UserInfo={"authToken":"s1","additionalParams":{"gameParams":"g1","authToken":"s1"}}',
  ])
  expect(fakeServer.receivedRequests[0]).toMatchObject({
    classObj: { authToken: 's1', aliasName: 'Ada', packVersion: '1.1.43' },
  })
  expect(fakeServer.receivedRequests[1]).toMatchObject({
    type: 'TableRequest',
    classObj: { lobbyId: 1, SessionId: 's1', userId: 42 },
  })
  const order = [
    'profileInfoUpdate',
    'lobbyShimmerLoader',
    'launcher',
    'lobbyCategoryUpdate',
    'lobbyTableListingUpdate',
  ]
  expect(getEventNames().filter((name) => order.includes(name))).toEqual(order)
  expect(getShownRows()!.map(({ roomId }) => roomId)).toEqual([101])
  await until(() => fakeServer.requestTypes().includes('userPlayedTableRequest'))
})

test('requests the table list before the views draw the profile', async () => {
  const lobby = connectLobby()
  const isListRequested = new Promise((resolve) =>
    StaticKey.GLOBAL_EMITTER.once('profileInfoUpdate', () => resolve(!!lobby.latestListRequest)),
  )
  expect(await isListRequested).toBe(true)
})

test.each([
  ['on a phone, also connects to the server of the listed tables', false, ['authToken=s1']],
  ['on desktop, does not connect to the tables, which have their own windows', true, []],
])('%s', async (_what, isDesktop, tableCookies) => {
  StaticKey.IS_DESKTOP_BROWSER = isDesktop
  const serverURL = `localhost:${StaticKey.GAME_SERVER_CONFIG?.port}`
  fakeServer.responses.TableRequest = { ...list, lobbyDetailsMap: { 19: [createTableEntry({ serverURL })] } }
  prepareLobbyConnection()
  await enterLobby()
  StaticKey.IS_DESKTOP_BROWSER = false
  await until(() => fakeServer.rawConnectionCount === 1 + tableCookies.length)
  expect(fakeServer.handshakeCookies).toEqual([fakeServer.cookies[0], ...tableCookies])
  leavePoker()
  await until(() => fakeServer.rawConnectionCount === 0)
})

test('a table that the player opens connects at once, without waiting for its screen', async () => {
  const lobby = await enterLobby()
  const serverURL = `localhost:${StaticKey.GAME_SERVER_CONFIG?.port}`
  lobby.changeActiveTableModelData(createTable({ boardId: '7', serverURL }))
  await until(() => fakeServer.handshakeCookies.includes('authToken=s1'))
})

test('the profile request contains the device type', async () => {
  const lobby = await enterLobby()
  StaticKey.IS_DESKTOP_BROWSER = true
  await lobby.getPlayerInfoResponse()
  StaticKey.IS_DESKTOP_BROWSER = false
  const profileRequests = fakeServer.receivedRequests.filter(({ type }) => type === 'PlayerInfoRequest')
  expect(profileRequests.map(({ classObj }) => classObj.deviceType)).toEqual([2, 1])
})

test('applies the category and tab picked in the launcher to the first list only', async () => {
  processValues.selectedIndexInGame = { id: 1, subCategoryId: null, midCategoryId: 7 }
  const lobby = await enterLobby()
  expect([StaticKey.LOBBY_MAIN_CATEGORY!.id, StaticKey.LOBBY_MIDDLE_CATEGORY!.id]).toEqual([2, 7])
  const [cash] = StaticKey.PROFILE_INFO_DATA!.categories
  StaticKey.LOBBY_MAIN_CATEGORY = cash
  await lobby.getPlayerInfoResponse()
  expect([StaticKey.LOBBY_MAIN_CATEGORY!.id, StaticKey.LOBBY_MIDDLE_CATEGORY!.id]).toEqual([1, 1])
})

test.each([
  ['a failed profile request', 'refuse'],
  ['a profile without lobby categories', createPlayerInfo({ menuList: [] })],
] as const)('%s shows an error instead of the loaders, until a reload succeeds', async (_what, response) => {
  fakeServer.responses.PlayerInfoRequest = response
  const lobby = connectLobby()
  await until(() => hasLoadFailed.current)
  expect(emittedEvents.slice(-2)).toEqual([
    ['launcher', 'appLoaded'],
    ['lobbyShimmerLoader', false],
  ])
  fakeServer.responses.PlayerInfoRequest = createPlayerInfo()
  await lobby.reload()
  expect([hasLoadFailed.current, getShownRows()!.length]).toEqual([false, 1])
})

test('a player whose profile is refused sees the reason, and no tables', async () => {
  const errorMessage = 'Your account is locked.'
  fakeServer.responses.PlayerInfoRequest = { ...createPlayerInfo(), errorCode: 7, errorMessage }
  connectLobby()
  await until(() => getEmittedValues('initialLoader').length)
  expect(getEmittedValues('showErrorMessagePopUP')).toMatchObject([[{ data: { classObj: { errorMessage } } }]])
  expect(fakeServer.requestTypes()).toEqual(['PlayerInfoRequest'])
})

test('a player without an alias is asked for one', async () => {
  fakeServer.responses.PlayerInfoRequest = { errorCode: 210, errorMessage: '' }
  const lobby = connectLobby()
  await until(() => getEmittedValues('initialLoader').length)
  expect(getEmittedValues('aliasUpdateInfo')).toMatchObject([[{ data: { classObj: { errorCode: 210 } } }]])
  fakeServer.responses.PlayerInfoRequest = 'refuse'
  expect(await lobby.updateAliasName('Eve')).toMatchObject({ err: 'refused' })
  expect(fakeServer.receivedRequests.at(-1)).toMatchObject({ classObj: { aliasName: 'Eve' } })
  expect(getEmittedValues('ShowMessage')).toEqual([])
})

test('returns to the previous category when a new category fails to load', async () => {
  const lobby = await enterLobby()
  const [cash, tournaments] = StaticKey.PROFILE_INFO_DATA!.categories
  fakeServer.responses.TableRequest = 'refuse'
  StaticKey.LOBBY_MAIN_CATEGORY = tournaments
  await lobby.getLobbyTables(tournaments!)
  expect(StaticKey.LOBBY_MAIN_CATEGORY).toMatchObject({ id: cash!.id })
  expect(getShownRows()).toHaveLength(1)
  expect(getEmittedValues('ShowMessage')).toHaveLength(1)
  // Expect a new request for the old list, because the server may now be sending updates for the other category.
  await until(() => fakeServer.receivedRequests.at(-1)?.classObj.lobbyId === cash!.id)
})

test('a new category that fails to load while the player is at a table shows no message and stays selected', async () => {
  const lobby = await enterLobby()
  const [, tournaments] = StaticKey.PROFILE_INFO_DATA!.categories
  fakeServer.responses.TableRequest = 'refuse'
  StaticKey.MAIN_LOBBY_SOCKET_PAUSE = true
  StaticKey.LOBBY_MAIN_CATEGORY = tournaments
  await lobby.getLobbyTables(tournaments!)
  StaticKey.MAIN_LOBBY_SOCKET_PAUSE = false
  expect(getEmittedValues('ShowMessage')).toEqual([])
  expect(StaticKey.LOBBY_MAIN_CATEGORY).toBe(tournaments)
})

test('a failed reload keeps the rows and shows an error', async () => {
  const lobby = await enterLobby()
  const [cash] = StaticKey.PROFILE_INFO_DATA!.categories
  fakeServer.responses.TableRequest = 'refuse'
  emittedEvents = []
  await lobby.getLobbyTables(cash!)
  // Sends the rows again, because a loader may be waiting for them.
  expect([hasLoadFailed.current, getShownRows()!.length]).toEqual([true, 1])
})

test('a player at a table gets their other seats after a reconnect, even if the server does not send the list', async () => {
  await enterLobby()
  await until(() => fakeServer.requestTypes().includes('userPlayedTableRequest'))
  StaticKey.GLOBAL_EMITTER.emit('mainLobbySocketPauseAction', true)
  fakeServer.receivedRequests = []
  fakeServer.responses.TableRequest = 'refuse'
  fakeServer.breakConnections()
  await until(() => fakeServer.requestTypes().includes('userPlayedTableRequest'))
})

test('never shows the rows of one category under another', async () => {
  const lobby = await enterLobby()
  const [cash, tournaments, practice] = StaticKey.PROFILE_INFO_DATA!.categories
  StaticKey.LOBBY_MAIN_CATEGORY = tournaments
  const lateResponse = lobby.getLobbyTables(tournaments!)
  StaticKey.LOBBY_MAIN_CATEGORY = practice
  await lateResponse
  lobby.updateSubCategoryHighlightData(tournaments!.middleCategories![0]!)
  expect(getShownRows()).toEqual([])
  emittedEvents = []
  fakeServer.push({
    action: 'RoomRefreshResponse',
    roomRefreshList: [],
    addDetails: {},
    removeDetails: { 1: { 1: [101] } },
  })
  fakeServer.push({ action: 'BalanceRefreshResponse', realBalance: 0, playMoneyBalance: 7 })
  await until(() => getEmittedValues('playerbalanceupdate').length)
  expect(getEventNames()).toEqual(['playerbalanceupdate'])
  expect(StaticKey.PROFILE_INFO_DATA).toMatchObject({ realBalance: 0, practiceBalance: 7 })
  expect(StaticKey.LOBBY_TABLE_MODAL_DATA).toHaveLength(1)
  expect(cash!.id).toBe(lobby.loadedCategory!.id)
})

test('reloading the rows after a return from a table does not count as a new selection', async () => {
  await enterLobby()
  emittedEvents = []
  StaticKey.GLOBAL_EMITTER.emit('mainLobbySocketPauseAction', false)
  await until(getShownRows)
  expect(getEmittedValues('lobbyTableListingUpdate')).toMatchObject([[{ isRefreshTable: false }]])
})

test('a return from a table highlights and loads the selected category, even if the lobby still lists another one', async () => {
  await enterLobby()
  StaticKey.LOBBY_MAIN_CATEGORY = StaticKey.PROFILE_INFO_DATA!.categories[1]
  emittedEvents = []
  StaticKey.GLOBAL_EMITTER.emit('mainLobbySocketPauseAction', false)
  // The lobby is drawn before the rows have arrived.
  expect(StaticKey.PROFILE_INFO_DATA!.categories.map(({ highlight }) => highlight)).toEqual([false, true, false])
  await until(getShownRows)
  expect(getShownRows()!.map(({ roomId }) => roomId)).toEqual([201])
})

const { GLOBAL_EMITTER } = StaticKey
test.each([
  ['a return from a table', () => void GLOBAL_EMITTER.emit('mainLobbySocketPauseAction', false)],
  [
    'a reconnect',
    () =>
      new Promise((reconnected) => {
        // The event is emitted when the connection drops, and again when it returns.
        GLOBAL_EMITTER.once('showDisconnectionPopUp', () => GLOBAL_EMITTER.once('showDisconnectionPopUp', reconnected))
        fakeServer.breakConnections()
      }),
  ],
])(
  'a late response after %s does not change the tab and filter chip that the player has selected',
  async (_, returnToLobby) => {
    const lobby = await enterLobby()
    const { middleCategories, subCategories } = StaticKey.LOBBY_MAIN_CATEGORY!
    await returnToLobby()
    StaticKey.LOBBY_MIDDLE_CATEGORY = middleCategories![1]
    StaticKey.LOBBY_SUB_CATEGORY = { ...subCategories![0]!, highlight: true }
    emittedEvents = []
    lobby.filterLobbyTables()
    expect(getShownRows()).toEqual([])
    await until(() => getEmittedValues('lobbyTableListingUpdate').length > 1)
    expect(getShownRows()).toEqual([])
    expect([StaticKey.LOBBY_MIDDLE_CATEGORY!.id, StaticKey.LOBBY_SUB_CATEGORY]).toMatchObject([2, { highlight: true }])
  },
)

test('a category without tabs shows all its rows and selects no filter chip', async () => {
  const lobby = await enterLobby()
  StaticKey.LOBBY_SUB_CATEGORY = { ...StaticKey.LOBBY_SUB_CATEGORY!, highlight: true }
  StaticKey.LOBBY_MAIN_CATEGORY = StaticKey.PROFILE_INFO_DATA!.categories[2]
  fakeServer.responses.TableRequest = { ...list, lobbyDetailsMap: { 4: [createTableEntry({ id: 9, lobbyId: 4 })] } }
  await lobby.getLobbyTables(StaticKey.LOBBY_MAIN_CATEGORY!)
  expect(getShownRows()!.map(({ roomId }) => roomId)).toEqual([9])
  expect(StaticKey.LOBBY_MIDDLE_CATEGORY).toBeUndefined()
  expect(StaticKey.LOBBY_SUB_CATEGORY).toMatchObject({ id: menuList[2]!.subTabCategories![0]!.id, highlight: false })
})

test('shows the counts, additions and removals of one message as separate updates', async () => {
  await enterLobby()
  emittedEvents = []
  fakeServer.push({
    action: 'RoomRefreshResponse',
    roomRefreshList: [
      {
        id: 101,
        lobbyId: 1,
        gameId: 1,
        maxPlayers: 6,
        currentPlayerCount: 1,
        waitingListUsers: [],
        playerRefresh: { Ada: 5 },
        anonumousPlayers: null,
      },
    ],
    addDetails: { 1: { 1: [createTableEntry({ id: 102 })] } },
    removeDetails: { 1: { 1: [101] } },
  })
  await until(() => getEventNames().length === 3)
  expect(getEmittedValues('lobbyTableListingUpdate')).toMatchObject(
    [[101], [102, 101], [102]].map((ids) => [
      { tableList: ids.map((roomId) => ({ roomId })), isRefreshTable: false, preserveSelection: true },
    ]),
  )
})

test('stops the live updates of a list that arrives while the player is at a table', async () => {
  const lobby = await enterLobby()
  await until(() => fakeServer.requestTypes().includes('userPlayedTableRequest'))
  StaticKey.GLOBAL_EMITTER.emit('mainLobbySocketPauseAction', true)
  await lobby.getLobbyTables(StaticKey.LOBBY_MAIN_CATEGORY!)
  await until(() => fakeServer.requestTypes().at(-1) === 'LobbyRefreshRemoveRequest')
  expect(fakeServer.requestTypes().slice(-3)).toEqual([
    'LobbyRefreshRemoveRequest',
    'TableRequest',
    'LobbyRefreshRemoveRequest',
  ])
})

test('at a table, the lobby still handles balance and avatar changes and new tables, but no row changes', async () => {
  await enterLobby()
  const pause = (isPaused: boolean) => StaticKey.GLOBAL_EMITTER.emit('mainLobbySocketPauseAction', isPaused)
  pause(true)
  emittedEvents = []
  fakeServer.push({
    action: 'RoomRefreshResponse',
    roomRefreshList: [],
    addDetails: {},
    removeDetails: { 1: { 1: [101] } },
  })
  fakeServer.push({ action: 'AvatarResponse', avatarNumber: 9, avatarImage: '' })
  fakeServer.push({ action: 'BalanceRefreshResponse', realBalance: 908, playMoneyBalance: 1 })
  // In a tournament, `id` identifies the table, even if the message also has a `roomId`.
  fakeServer.push({ action: 'TournamentTableStartResponse', gameType: 2, id: 9, roomId: 3, tournamentId: 55 } as never)
  const createPlayedTables = (details: Partial<PlayedTable>) => ({ userId: 42, tableDetails: [details as PlayedTable] })
  fakeServer.push({ action: 'CashGamePlayedTablesResponse', ...createPlayedTables({ tableId: 7 }) })
  fakeServer.push({
    action: 'TournamentGamePlayedTablesResponse',
    ...createPlayedTables({ tableId: 8, tournamentId: 56 }),
  })
  await until(() => StaticKey.ACTIVE_TABLES_DATA.length === 3)
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ boardId }) => boardId)).toEqual(['55T9', '7', '56T8'])
  expect(getShownRows()).toBeUndefined()
  expect(getEmittedValues('playerbalanceupdate')).toHaveLength(1)
  expect(StaticKey.PROFILE_INFO_DATA).toMatchObject({ realBalance: 908, avatar: expect.stringMatching(/\/9\.png$/) })
  pause(false)
  await until(getShownRows)
  expect(fakeServer.requestTypes().slice(-2)).toEqual(['LobbyRefreshRemoveRequest', 'TableRequest'])
})

test('a lobby reconnect clears the cards on table tiles, except for tables with their own connection', async () => {
  const lobby = await enterLobby()
  for (const boardId of ['1', '2']) lobby.changeActiveTableModelData(createTable({ boardId, cards: ['club_2'] }))
  GameDataService.getInstance('2').boardModel = createTestBoard({ 4: OWN_PLAYER })
  lobby.connectionManager.emit('reconnect')
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ cards }) => cards)).toEqual([[], ['club_2']])
})

test("the lobby's messages show the player's cards and turn on the table's tile", async () => {
  const lobby = await enterLobby()
  for (const boardId of ['9', '55T9']) lobby.changeActiveTableModelData(createTable({ boardId }))
  const table = { gameType: 2, tournamentId: 55, roomId: 9 }
  fakeServer.push({ action: 'PlayerTableCardsResponse', ...table, playerCards: 'club_2,club_3' })
  fakeServer.push({ action: 'PlayerTimerResponse', ...table, timerRun: true })
  const [otherTable, tournamentTable] = StaticKey.ACTIVE_TABLES_DATA
  await until(() => tournamentTable!.timerActive)
  expect(tournamentTable!.cards).toEqual(['club_2', 'club_3'])
  expect(otherTable!.timerActive).toBeUndefined()
})

test('opens up to four tables on the game screen, and tells the player which one has to wait', async () => {
  const lobby = await enterLobby()
  // The group doesn't matter, because the server lists single tables here.
  const openTable = (roomId: number) =>
    lobby.changeActiveTableModelData(createTable({ roomId, boardId: `${roomId}`, groupId: 8 }))
  openTable(1)
  openTable(2)
  openTable(1)
  expect(getEmittedValues('openNewGameTable')).toEqual([['1'], ['2'], ['1']])
  expect(getEmittedValues('changeScreenEvent')[0]).toEqual([{ screenName: 'game' }])
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ active }) => active)).toEqual([true, false])

  const playedTables = [2, 3, 4, 5].map((tableId) => ({ tableId, tournamentName: `No. ${tableId}` }) as PlayedTable)
  processValues.DEEPLINK_DATA = { tourneyId: 9 }
  fakeServer.push({ action: 'CashGamePlayedTablesResponse', userId: 42, tableDetails: playedTables })
  await until(() => getEmittedValues('ShowMessage').length)
  expect(processValues.DEEPLINK_DATA).toBeUndefined()
  // Simulate the same push after a reconnect. The player gets no second message and stays on the current screen.
  emittedEvents = emittedEvents.filter(([name]) => name !== 'changeScreenEvent')
  fakeServer.push({ action: 'CashGamePlayedTablesResponse', userId: 42, tableDetails: playedTables })
  fakeServer.push({ action: 'BalanceRefreshResponse', realBalance: 1, playMoneyBalance: 1 })
  await until(() => getEmittedValues('playerbalanceupdate').length > 1)
  expect(getEmittedValues('changeScreenEvent')).toEqual([])
  expect(getEmittedValues('ShowMessage')).toEqual([
    [{ status: true, message: expect.stringMatching(/^Maximum Tables Reached[^]*"No. 5"/) }],
  ])
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ boardId }) => boardId)).toEqual(['1', '2', '3', '4'])
})

test('after a reconnect, the other windows receive the balance and the avatar, which may have changed', async () => {
  await enterLobby()
  const postMessage = jest.fn()
  Object.assign(globalThis, { window: { gameWindows: { 'game?7': { postMessage } }, location: {} } })
  fakeServer.responses.PlayerInfoRequest = createPlayerInfo({ realBalance: 908, avatarNumber: '9' })
  fakeServer.breakConnections()
  await until(() => postMessage.mock.calls.length > 1)
  Reflect.deleteProperty(globalThis, 'window')
  expect(postMessage.mock.calls.map(([message]) => message)).toMatchObject([
    { type: 'balance', realBalance: 908 },
    { type: 'avatar', avatar: expect.stringMatching(/\/9\.png$/) },
  ])
})

test.each([
  ['has no seat', undefined],
  ['is leaving their only table', 'leaving'],
  ['has left their only table, where the server still holds the seat,', 'left'],
] as const)('a player who %s stays in the lobby', async (_who, block) => {
  await enterLobby()
  if (block) setAutoOpenBlock('7', block)
  const tableDetails = block ? [{ tableId: 7, tournamentName: 'Harbour' } as PlayedTable] : []
  emittedEvents = []
  fakeServer.push({ action: 'CashGamePlayedTablesResponse', userId: 42, tableDetails })
  fakeServer.push({ action: 'BalanceRefreshResponse', realBalance: 1, playMoneyBalance: 1 })
  await until(() => getEmittedValues('playerbalanceupdate').length)
  expect(getEventNames()).toEqual(['playerbalanceupdate'])
})

describe('in the grouped view', () => {
  const groupTable = createTable({ boardId: '101', roomId: 101, groupId: 8, gameId: 1, coinType: 1 })
  beforeEach(() => (fakeServer.responses.PlayerInfoRequest = createPlayerInfo({ quickLobbyView: 1 })))

  test('the server picks the table, unless the player taps one that is already open', async () => {
    const lobby = await enterLobby()
    fakeServer.responses.CashGameGroupTableOpenRequest = { tableDetails: { id: 333, lobbyId: 1 } as never }
    lobby.changeActiveTableModelData(groupTable)
    await until(() => getEmittedValues('openNewGameTable').length)
    expect(StaticKey.ACTIVE_TABLES_DATA).toMatchObject([{ boardId: '333', groupId: 8, active: true }])
    lobby.changeActiveTableModelData({ ...groupTable, boardId: '333' })
    expect(fakeServer.requestTypes().filter((type) => type === 'CashGameGroupTableOpenRequest')).toHaveLength(1)
  })

  test('a table that the server assigns opens, and a private one asks for its password first', async () => {
    await enterLobby()
    for (const tableDetails of [{ id: 333, lobbyId: 1 } as never, { id: 334, lobbyId: 7 } as never])
      fakeServer.push({ action: 'CashGameGroupTableOpenResponse', tableDetails })
    await until(() => getEmittedValues('openLobbyPasswordModel').length)
    expect(getEmittedValues('openLobbyPasswordModel')).toMatchObject([[{ status: true, tableData: { roomId: 334 } }]])
    expect(getEmittedValues('openNewGameTable')).toEqual([['333']])
  })

  test('hides the loader and shows a message when the server has no table for the group', async () => {
    const lobby = await enterLobby()
    fakeServer.responses.CashGameGroupTableOpenRequest = 'refuse'
    lobby.changeActiveTableModelData(groupTable)
    await until(() => getEmittedValues('ShowMessage').length)
    expect(getEmittedValues('loaderanimationEvent')).toEqual([[{ status: false }]])
  })

  test('live updates keep tournaments in their groups', async () => {
    processValues.selectedIndexInGame!.id = 1
    const createEntry = (id: number) => createTournamentEntry({ id })
    fakeServer.responses.TableRequest = {
      ...list,
      tournamentGroupingDetails: { 210: { 3: [createEntry(1), createEntry(2)], 7: [createEntry(3)] } },
    }
    await enterLobby()
    emittedEvents = []
    fakeServer.push({
      action: 'TournamentRoomRefreshResponse',
      removeDetails: { 3: [createEntry(1)] },
      addDetails: { 3: [createEntry(1), createEntry(2)], 99: [createEntry(9)] },
      roomRefreshList: { 7: [{ id: 3, tournamentPlayerCount: 80, tournamentName: null as never }] },
    })
    await until(getShownRows)
    expect(getShownRows()!.map(({ roomId, headerText }) => [roomId, headerText])).toEqual([
      [2, 3],
      [1, 9],
      [3, 7],
    ])
    expect(getShownRows()![2]).toMatchObject({ tournamentPlayerCount: 80, tournamentName: 'Sunday' })
  })
})

test('the lobby reconnects automatically after a lost connection, and pending requests fail', async () => {
  const lobby = await enterLobby()
  StaticKey.LOBBY_MAIN_CATEGORY = StaticKey.PROFILE_INFO_DATA!.categories[1]
  fakeServer.responses.PrivateTableRequest = 'keep silent'
  const pendingReply = lobby.privateTableRequest('0'.repeat(32), 5)
  await until(() => fakeServer.requestTypes().includes('PrivateTableRequest'))
  // Simulate a buy-in at a table, which changes the balance.
  fakeServer.responses.PlayerInfoRequest = createPlayerInfo({ realBalance: 100 })
  emittedEvents = []
  fakeServer.breakConnections()
  expect(await pendingReply).toMatchObject({ err: 'not connected' })
  expect(await lobby.privateTableRequest('0'.repeat(32), 5)).toMatchObject({ err: 'not connected' })
  await until(getShownRows)
  expect(getEmittedValues('showDisconnectionPopUp')).toEqual([[true, ''], [false]])
  expect(getEmittedValues('ShowMessage')).toEqual([])
  expect(getEmittedValues('playerbalanceupdate')).toMatchObject([[{ realBalance: 100 }]])
  expect(StaticKey.LOBBY_MAIN_CATEGORY!.id).toBe(2)
})

test('the lobby lets an open table reconnect first', async () => {
  const lobby = await enterLobby()
  const getDelayAfterDrop = () => {
    lobby.connectionManager.emit('disconnect')
    return lobby.connectionManager.socketIOService.socket?.io.reconnectionDelay()
  }
  expect(getDelayAfterDrop()).toBe(10)
  lobby.changeActiveTableModelData(createTable({ boardId: '1' }))
  expect(getDelayAfterDrop()).toBe(20)
  clearActiveTables()
  expect(getDelayAfterDrop()).toBe(10)
})

test('the lobby keeps reconnecting without a message while a table is open', async () => {
  const lobby = await enterLobby()
  lobby.changeActiveTableModelData(createTable({ boardId: '1' }))
  const goTo = (screenName: string) => {
    StaticKey.CURRENT_SCREEN_NAME = screenName
    StaticKey.GLOBAL_EMITTER.emit('mainLobbySocketPauseAction', screenName === 'game')
  }
  goTo('game')
  emittedEvents = []
  fakeServer.closeConnections()
  await until(() => getEmittedValues('showDisconnectionPopUp').length)
  retryLostConnections() // the network is back
  await until(getShownRows)

  const { setTimeout } = global
  const timeoutSpy = jest.spyOn(global, 'setTimeout')
  timeoutSpy.mockImplementation((callback, ms) => setTimeout(callback, ms === 30_000 ? 10 : ms))
  emittedEvents = []
  lobby.connectionManager.emit('reconnect_failed', { kind: 'unreachable' })
  // Rows that were still on their way may arrive before the reconnect, so wait for "Reconnecting..." to end, too.
  await until(() => getShownRows() && getEmittedValues('showDisconnectionPopUp').length === 2)
  timeoutSpy.mockRestore()

  emittedEvents = []
  fakeServer.closeConnections()
  await until(() => getEmittedValues('showDisconnectionPopUp').length)
  goTo('lobby')
  await until(() => getShownRows() && getEmittedValues('showDisconnectionPopUp').length > 1)
  expect(getEmittedValues('showDisconnectionPopUp')).toEqual([[true, ''], [false]])
  expect(getEmittedValues('showErrorMessagePopUP')).toEqual([])

  clearActiveTables()
  lobby.connectionManager.emit('reconnect_failed', { kind: 'unreachable' })
  expect(getEmittedValues('showErrorMessagePopUP')).toHaveLength(1)
})

test('reconnects after the server has closed the connection, and ends the session only if it is refused', async () => {
  await enterLobby()
  emittedEvents = []
  fakeServer.closeConnections()
  await until(getShownRows)
  expect(getEmittedValues('showErrorMessagePopUP')).toEqual([])
  fakeServer.isSessionOver = true
  fakeServer.closeConnections()
  await until(() => getEmittedValues('showErrorMessagePopUP').length)
})

test('asks the player to sign in again if the server refuses the first connection', async () => {
  fakeServer.isSessionOver = true
  connectLobby()
  await until(() => getEmittedValues('showErrorMessagePopUP').length)
})

test('reports an expired session even while a table is open, and the table stops offering to reconnect', async () => {
  const lobby = await enterLobby()
  lobby.changeActiveTableModelData(createTable({ boardId: '1' }))
  const { state } = GameDataService.getInstance('1').connection
  state.show({ kind: 'lost' })
  emittedEvents = []
  fakeServer.isSessionOver = true
  fakeServer.breakConnections()
  await until(() => getEmittedValues('showErrorMessagePopUP').length)
  expect(getEmittedValues('showDisconnectionPopUp')).toEqual([[true, ''], [false]])
  expect(state.current.kind).toBe('closed')
})

test('closes all connections before showing why the server has signed the player out', async () => {
  const listeners = StaticKey.GLOBAL_EMITTER.listenerCount()
  const lobby = await enterLobby()
  StaticKey.GLOBAL_EMITTER.once('logoutScreenEvent', leavePoker)
  lobby.changeActiveTableModelData(createTable({ boardId: '1' }))
  StaticKey.GLOBAL_EMITTER.emit('mainLobbySocketPauseAction', true)
  emittedEvents = []
  fakeServer.push({ action: 'LogoutResponse', status: 2 })
  await until(() => getEmittedValues('showErrorMessagePopUP').length)
  expect(getEventNames().at(-1)).toBe('showErrorMessagePopUP')
  expect([DataService.classIns.size, StaticKey.ACTIVE_TABLES_DATA.length]).toEqual([0, 0])
  expect(StaticKey.GLOBAL_EMITTER.listenerCount()).toBe(listeners)
  await until(() => fakeServer.connectionCount === 0)
})

test('entering and leaving the lobby fifty times leaks no connections or listeners', async () => {
  const listeners = StaticKey.GLOBAL_EMITTER.listenerCount()
  for (let visitIndex = 0; visitIndex < 50; visitIndex++) {
    const previousConnections = fakeServer.cookies.length
    connectLobby().changeActiveTableModelData(createTable({ boardId: '1' }))
    // End every other visit before the connection is established.
    if (visitIndex % 2) await until(() => fakeServer.cookies.length > previousConnections)
    leavePoker()
  }
  await until(() => fakeServer.connectionCount === 0)
  expect(StaticKey.GLOBAL_EMITTER.listenerCount()).toBe(listeners)
})

test('the lobby does not connect to an untrusted server', () => {
  StaticKey.GAME_SERVER_CONFIG = { ws: 'ws', server: 'localhost/x?', port: 1 }
  connectLobby()
  expect(getEventNames()).toEqual(['showErrorMessagePopUP', 'showDisconnectionPopUp'])
})
