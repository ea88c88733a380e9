import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { Envelope } from '#poker/services/protocol/envelope'
import { getPopupTranslations } from '#poker/services/uiEvents'
import { NO_RESPONSE, NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { getRoundTripMs } from '#poker/services/transport/roundTrip'
import { until } from '#shared/testing/until'
import { getTableConnectionParams } from './connectionParams'
import { createEmptyBoard } from './boardModel'
import { GameDataService } from './GameDataService'
import type { ConnectionState } from './TableConnection'
import {
  addActiveTable,
  createActiveTable,
  getAutoOpenBlock,
  hasTableWithAutoOpenBlock,
} from './openTables/activeTables'
import { cancelExit, resumeExit } from './openTables/tableExits'
import { startServerWithTables, reserveSeatAndBuyIn, waitForTableUpdate } from './testing/liveTable'
import { createTestBoard, OWN_PLAYER } from './testing/scene'

beforeEach(() => {
  StaticKey.sockConClientParams = { sessionId: 'abc' }
  StaticKey.GAME_SERVER_CONFIG = null
})
const defaultOptions = {
  transports: ['websocket'],
  multiplex: false,
  reconnectionDelayMax: 5000,
  reconnectionAttempts: 18,
}
const query = { cookie: 'authToken=abc' }

test.each([
  ['123', '/ws/123'],
  ['55T9', '/ws/1:55T9'],
])('table %s connects to the namespace %s', (boardId, nameSpace) => {
  expect(getTableConnectionParams(boardId, 'localhost:80')).toMatchObject({
    nameSpace,
    params: { ...defaultOptions, query },
  })
})

test.each([
  ['123', 'me@elsewhere'],
  ['123/../1', 'localhost'],
])('the session id is not sent to table "%s" at server "%s"', (boardId, server) => {
  expect(getTableConnectionParams(boardId, server)).toBeUndefined()
})

test('connection options from the game URL replace the default options, except for the query', () => {
  StaticKey.GAME_SERVER_CONFIG = { params: {} }
  expect(getTableConnectionParams('1', 'localhost')?.params).toMatchObject(defaultOptions)
  const params = { reconnectionAttempts: 3, query: { cookie: 'x' }, auth: 1 }
  StaticKey.GAME_SERVER_CONFIG = { params }
  expect(getTableConnectionParams('1', 'localhost')?.params).toEqual({ reconnectionAttempts: 3, query })
  expect(params.query).toEqual({ cookie: 'x' })
})

test('a table that has not loaded after 15 seconds reports one failure', () => {
  jest.useFakeTimers()
  const table = GameDataService.getInstance('7')
  table.connectToSocket('7', 'localhost:9')
  const states: ConnectionState[] = []
  const { state } = table.connection
  state.watch(() => states.push(state.current))
  jest.advanceTimersByTime(14_999)
  expect(states).toEqual([])
  jest.advanceTimersByTime(60_000)
  expect(states).toEqual([{ kind: 'failed', message: getPopupTranslations().server_error_txt }])
  table.disconnectSocket('7')
  jest.useRealTimers()
})

test('a table hides the app-wide loader when its screen appears, even if it is already connecting', () => {
  const table = GameDataService.getInstance('7')
  table.connectToSocket('7', 'localhost:9')
  const onLoader = jest.fn()
  StaticKey.GLOBAL_EMITTER.on(PokerEventNames.LOADER_ANIMATE_EVENT, onLoader)
  table.connectToSocket('7', 'localhost:9')
  StaticKey.GLOBAL_EMITTER.off(PokerEventNames.LOADER_ANIMATE_EVENT, onLoader)
  expect(onLoader).toHaveBeenCalledWith({ status: false })
  table.disconnectSocket('7')
})

test('a table that needs ten seconds to connect has the full time to load after that', () => {
  jest.useFakeTimers()
  const table = GameDataService.getInstance('7')
  table.connectToSocket('7', 'localhost:9')
  const { manager, state } = table.connection
  manager.sendServerRequest = () => new Promise(() => {})
  jest.advanceTimersByTime(10_000)
  manager.emit('connect')
  jest.advanceTimersByTime(14_999)
  expect(state.current.kind).toBe('opening')
  jest.advanceTimersByTime(1)
  expect(state.current.kind).toBe('failed')
  table.disconnectSocket('7')
  jest.useRealTimers()
})

test('a table whose connection keeps dropping before it has loaded offers to try again until it loads', async () => {
  jest.useFakeTimers()
  const table = GameDataService.getInstance('7')
  table.connectToSocket('7', 'localhost:9')
  const { manager, state } = table.connection
  let isServerStable = false
  manager.sendServerRequest = async (_envelope, onReply) => {
    if (isServerStable) table.boardModel = createTestBoard({ 0: OWN_PLAYER })
    const reply = { err: isServerStable ? null : NOT_CONNECTED, data: {} }
    onReply?.(reply)
    return reply
  }
  const kinds: string[] = []
  for (let drop = 0; drop < 12; drop++) {
    manager.emit('connect')
    await jest.advanceTimersByTimeAsync(4000)
    manager.emit('disconnect')
    await jest.advanceTimersByTimeAsync(1000)
    kinds.push(state.current.kind)
  }
  expect(kinds).toEqual([...Array(3).fill('opening'), ...Array(9).fill('failed')])
  isServerStable = true
  manager.emit('connect')
  expect(state.current.kind).toBe('live')
  table.disconnectSocket('7')
  jest.useRealTimers()
})

test('the responses measure the round trip time, but failed requests do not', async () => {
  jest.useFakeTimers()
  const { connection } = GameDataService.getInstance('7')
  const measure = async (ms: number, err: unknown = null) => {
    jest.spyOn(connection.manager, 'sendServerRequest').mockImplementation(async (_envelope, onReply) => {
      jest.advanceTimersByTime(ms)
      onReply?.({ err, data: {} })
      return { err, data: {} }
    })
    // Replace the measurements of the other tests.
    for (let request = 0; request < 5; request++) await connection.send({} as Envelope)
    return getRoundTripMs()
  }
  expect(await measure(300)).toBe(300)
  expect(await measure(15, NO_RESPONSE)).toBe(300)
  expect(await measure(0, NOT_CONNECTED)).toBe(300)
  expect(await measure(20, 'Not enough chips')).toBe(20)
  GameDataService.deleteInstance('7')
  jest.useRealTimers()
})

test('a table that drops again before it has reloaded can take its time to reconnect', () => {
  jest.useFakeTimers()
  const table = GameDataService.getInstance('7')
  table.connectToSocket('7', 'localhost:9')
  const { manager, state } = table.connection
  manager.sendServerRequest = () => new Promise(() => {})
  table.boardModel = createTestBoard({ 0: OWN_PLAYER })
  const advance = (event: string, seconds: number) => {
    manager.emit(event)
    jest.advanceTimersByTime(seconds * 1000)
    return state.current.kind
  }
  expect([advance('disconnect', 20), advance('connect', 10), advance('disconnect', 20)]).toEqual(Array(3).fill('lost'))
  expect([advance('connect', 10), advance('disconnect', 6)]).toEqual(['lost', 'failed'])
  table.disconnectSocket('7')
  jest.useRealTimers()
})

test('the countdown of a tournament break stops when the connection drops', () => {
  jest.useFakeTimers()
  const table = GameDataService.getInstance('7')
  table.connectToSocket('7', 'localhost:9')
  table.boardModel = createTestBoard({ 0: OWN_PLAYER })
  const notice = { action: 'TournamentMessageResponse', messageId: 306, remainingMinutes: 5, remainingSeconds: 0 }
  table.responseAccumulator({ data: { classObj: notice } })
  table.connection.manager.emit('disconnect')
  const openPopup = jest.fn()
  table.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, openPopup)
  jest.advanceTimersByTime(2000)
  expect(openPopup).not.toHaveBeenCalled()
  table.disconnectSocket('7')
  jest.useRealTimers()
})

test.each([
  ['has a seat', createTestBoard({ 0: OWN_PLAYER })],
  ['has not received a snapshot yet', createEmptyBoard()],
  [
    'is on the waiting list',
    { ...createTestBoard({ 3: { userId: 5 } }), waitingTable: { active: true, selected: true } },
  ],
])('an exit from a table stays pending until the server confirms it if the player %s', async (_who, board) => {
  jest.useFakeTimers()
  const table = GameDataService.getInstance('7')
  const { connection } = table
  table.connectToSocket('7', 'localhost:9')
  table.boardModel = board
  addActiveTable(createActiveTable({ boardId: '7', roomId: 7 } as never))
  void table.sendExitTableRequest(7, '7')
  jest.advanceTimersByTime(59_999)
  expect(connection.state.current).not.toHaveProperty('isUnconfirmed')
  jest.advanceTimersByTime(600_000)
  // Simulate the player opening the table again from the lobby.
  table.connectToSocket('7', 'localhost:9')
  expect(connection.state.current).toMatchObject({ kind: 'leaving', isUnconfirmed: true })
  // Simulate the player pressing "Exit" again, which closes the table without waiting.
  void table.sendExitTableRequest(7, '7')
  expect([StaticKey.ACTIVE_TABLES_DATA, connection.state.current.kind]).toEqual([[], 'leaving'])
  // The server still holds the seat, but must not be able to open the table again.
  expect(hasTableWithAutoOpenBlock('leaving')).toBe(true)

  const requests: string[] = []
  connection.manager.sendServerRequest = async ({ type }) => {
    requests.push(type)
    return { err: null, data: {} }
  }
  connection.manager.emit('connect')
  await jest.advanceTimersByTimeAsync(0)
  expect([requests[0], connection.state.current.kind]).toEqual(['QuitTableRequest', 'closed'])
  expect(hasTableWithAutoOpenBlock('left')).toBe(true)
  jest.useRealTimers()
})

test('returning to a tournament cancels the pending exit from it, but not from another tournament', () => {
  const tables = ['5T9', '6T9'].map((boardId) => {
    const table = GameDataService.getInstance(boardId)
    table.connectToSocket(boardId, 'localhost:9')
    table.boardModel = createTestBoard({ 0: OWN_PLAYER })
    void table.sendExitTableRequest(9, boardId)
    return table
  })
  cancelExit('5T')
  expect(tables.map(({ connection }) => connection.state.current.kind)).toEqual(['closed', 'leaving'])
  tables[1]!.disconnectSocket('6T9')
})

test.each([
  ['without a connection', false],
  ['when the connection drops during the exit', true],
])(
  'a watcher leaves a table immediately %s, and can still be seated in that tournament',
  async (_when, isConnected) => {
    const boardId = '7T9'
    const table = GameDataService.getInstance(boardId)
    table.connectToSocket(boardId, 'localhost:9')
    table.boardModel = createTestBoard({}, { lobbyId: 2 })
    const sendServerRequest = async () => ({ err: NOT_CONNECTED, data: {} })
    Object.defineProperties(table.connection.manager, {
      isConnected: { value: isConnected },
      sendServerRequest: { value: sendServerRequest },
    })
    await table.sendExitTableRequest(9, boardId)
    expect(table.connection.state.current.kind).toBe('closed')
    expect(getAutoOpenBlock({ boardId } as ActiveTableModel)).toBeUndefined()
  },
)

test('a table that the player reopens immediately after the exit stays open', async () => {
  const table = GameDataService.getInstance('7')
  table.connectToSocket('7', 'localhost:9')
  table.boardModel = createTestBoard({ 0: OWN_PLAYER })
  const { connection } = table
  const sendServerRequest = async ({ type }: Envelope) => {
    // The server has confirmed the exit, and the table is only waiting for the new balance.
    if (type === 'BalanceRefreshRequest') connection.reopen('7', 'localhost:9')
    return { err: null, data: {} }
  }
  Object.defineProperties(connection.manager, {
    isConnected: { value: true },
    sendServerRequest: { value: sendServerRequest },
  })
  await table.sendExitTableRequest(7, '7')
  expect(connection.state.current.kind).toBe('opening')
  table.disconnectSocket('7')
})

test('a connection closed by the server is not reopened automatically, because the table may be open elsewhere', () => {
  jest.useFakeTimers()
  const table = GameDataService.getInstance('7')
  table.connectToSocket('7', 'localhost:9')
  table.boardModel = createTestBoard({ 0: OWN_PLAYER })
  const { manager, state } = table.connection
  const reconnect = jest.spyOn(manager.socketIOService, 'retry')
  manager.emit('disconnect')
  manager.emit('reconnect_failed', { kind: 'closed' })
  jest.advanceTimersByTime(60_000)
  expect([state.current.kind, reconnect.mock.calls]).toEqual(['failed', []])
  table.disconnectSocket('7')
  jest.useRealTimers()
})

/**
 * Leaves a seat, responds with `err`, calls `beforeReconnect` and reconnects. Returns the sent requests to give up the
 * seat or the table.
 */
async function leaveSeatAndReconnect(err: string | null, beforeReconnect: (table: GameDataService) => void = () => {}) {
  const table = GameDataService.getInstance('7')
  table.connectToSocket('7', 'localhost:9')
  table.boardModel = createTestBoard({ 3: OWN_PLAYER })
  const leaveRequests: unknown[] = []
  const answerRequests = () => {
    const { manager } = table.connection
    Object.defineProperty(manager, 'isConnected', { value: err !== NOT_CONNECTED })
    manager.sendServerRequest = async ({ type, classObj }) => {
      if (type === 'StandRequest' || type === 'QuitTableRequest') leaveRequests.push(classObj)
      return { err, data: {} }
    }
    return manager
  }
  answerRequests()
  await table.connection.leaveSeat(7)
  beforeReconnect(table)
  answerRequests().emit('connect')
  table.disconnectSocket('7')
  return leaveRequests
}

test.each([
  [
    'again after a reconnect, and the player is warned',
    NOT_CONNECTED,
    2,
    [expect.stringContaining('may still have your seat')],
  ],
  ['again if there was no response', NO_RESPONSE, 2, []],
  ['once if it was accepted', null, 1, []],
  ['once if it was refused, and the player is told why', 'Not now', 1, ['Not now']],
])('the request to leave a seat is sent %s', async (_when, err, times, expectedTooltips) => {
  const tooltips: unknown[] = []
  const recordTooltip = (_kind: number, _shown: unknown, text: unknown) => {
    if (text) tooltips.push(text)
  }
  StaticKey.GLOBAL_EMITTER.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, recordTooltip)
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.GAME
  expect(await leaveSeatAndReconnect(err)).toMatchObject(Array(times).fill({ tableIndex: 3, roomId: 7 }))
  expect(tooltips).toEqual(expectedTooltips)
  StaticKey.GLOBAL_EMITTER.off(PokerEventNames.SHOW_GAME_COMMON_POPUP, recordTooltip)
})

test('a player who leaves the seat, exits and then reopens the table keeps the seat', async () => {
  const leaveRequests = await leaveSeatAndReconnect(NOT_CONNECTED, (table) => {
    void table.sendExitTableRequest(7, '7')
    table.connection.reopen('7', 'localhost:9')
  })
  expect(leaveRequests).toHaveLength(1)
})

type LiveTables = Awaited<ReturnType<typeof startServerWithTables>>
test.each<[string, (table: GameDataService, server: LiveTables['server']) => void]>([
  [
    'is sent while the server closes the connection',
    (table, { tables }) => {
      tables.find(7)!.viewers.get(42)!.disconnect()
      void table.sendExitTableRequest(7, '7')
    },
  ],
  [
    'continues after its window was closed',
    (table, { port }) => {
      table.disconnectSocket('7')
      resumeExit({ boardId: '7', roomId: 7, serverURL: `localhost:${port}` } as ActiveTableModel)
    },
  ],
])("an exit that %s frees the player's seat", async (_when, exitTable) => {
  const live = await startServerWithTables()
  const table = live.open()
  await waitForTableUpdate(table, 'InitResponse')
  await reserveSeatAndBuyIn(table, 3, 100)
  const cashTable = live.server.tables.find(7)!
  exitTable(table, live.server)
  const isFree = await until(() => !cashTable.players.length, 5000).catch(() => false)
  await live.close()
  expect(isFree).toBe(true)
})
