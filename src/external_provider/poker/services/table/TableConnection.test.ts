import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { popupTexts } from '#poker/services/tell'
import { NO_ANSWER, NOT_CONNECTED } from '#poker/services/transport/SocketioManager'
import { until } from '#shared/testing/until'
import { tableConnection } from './connectionParams'
import { emptyBoard } from './boardModel'
import { GameDataService } from './GameDataService'
import type { ConnectionState } from './TableConnection'
import { addActiveTable, newActiveTable } from './openTables/activeTables'
import { comeBack } from './openTables/exits'
import { liveTables, sitDown, told } from './testing/liveTable'
import { boardWith, OWN } from './testing/scene'

beforeEach(() => {
  StaticKey.sockConClientParams = { sessionId: 'abc' }
  StaticKey.GAME_SERVER_CONFIG = null
})
const usual = { transports: ['websocket'], multiplex: false, reconnectionDelayMax: 5000, reconnectionAttempts: 18 }
const query = { cookie: 'authToken=abc' }

test.each([
  ['123', '/ws/123'],
  ['55T9', '/ws/1:55T9'],
])('table %s is behind the door %s', (boardId, nameSpace) => {
  expect(tableConnection(boardId, 'localhost:80')).toMatchObject({ nameSpace, params: { ...usual, query } })
})

test.each([
  ['123', 'me@elsewhere'],
  ['123/../1', 'localhost'],
])('the session id does not go to table "%s" at "%s"', (boardId, server) => {
  expect(tableConnection(boardId, server)).toBeUndefined()
})

test('options of the game address count when there are any, but never its query', () => {
  StaticKey.GAME_SERVER_CONFIG = { params: {} }
  expect(tableConnection('1', 'localhost')?.params).toMatchObject(usual)
  const params = { reconnectionAttempts: 3, query: { cookie: 'x' }, auth: 1 }
  StaticKey.GAME_SERVER_CONFIG = { params }
  expect(tableConnection('1', 'localhost')?.params).toEqual({ reconnectionAttempts: 3, query })
  expect(params.query).toEqual({ cookie: 'x' })
})

test('a table that has not come within 15 seconds says so once', () => {
  jest.useFakeTimers()
  const table = GameDataService.getInstance('7')
  table.connectToSocket('7', 'localhost:9')
  const seen: ConnectionState[] = []
  const { state } = table.connection
  state.watch(() => seen.push(state.current))
  jest.advanceTimersByTime(14_999)
  expect(seen).toEqual([])
  jest.advanceTimersByTime(60_000)
  expect(seen).toEqual([{ kind: 'failed', message: popupTexts().server_error_txt }])
  table.disconnectSocket('7')
  jest.useRealTimers()
})

test.each([
  ['has a seat', boardWith({ 0: OWN })],
  ['has not seen his table yet', emptyBoard()],
  ['waits for a seat', { ...boardWith({ 3: { userId: 5 } }), waitingTable: { active: true, selected: true } }],
])('an exit holds until the server has heard it, for whoever %s', async (_who, board) => {
  jest.useFakeTimers()
  const table = GameDataService.getInstance('7')
  const { connection } = table
  table.connectToSocket('7', 'localhost:9')
  table.boardModel = board
  addActiveTable(newActiveTable({ boardId: '7', roomId: 7 } as never))
  void table.sendExitTableRequest(7, '7')
  jest.advanceTimersByTime(59_999)
  expect(connection.state.current).not.toHaveProperty('isUnheard')
  jest.advanceTimersByTime(600_000)
  // He has been in the lobby meanwhile, and looks at his table again.
  table.connectToSocket('7', 'localhost:9')
  expect(connection.state.current).toMatchObject({ kind: 'leaving', isUnheard: true })
  // He does not want to see it any more.
  void table.sendExitTableRequest(7, '7')
  expect([StaticKey.ACTIVE_TABLES_DATA, connection.state.current.kind]).toEqual([[], 'leaving'])

  const asked: string[] = []
  connection.manager.sendServerRequest = async ({ type }) => {
    asked.push(type)
    return { err: null, data: {} }
  }
  connection.manager.emit('connect')
  await jest.advanceTimersByTimeAsync(0)
  expect([asked[0], connection.state.current.kind]).toEqual(['QuitTableRequest', 'closed'])
  jest.useRealTimers()
})

test('whoever wants to be back in a tournament takes back its exit, and no other', () => {
  const tables = ['5T9', '6T9'].map((boardId) => {
    const table = GameDataService.getInstance(boardId)
    table.connectToSocket(boardId, 'localhost:9')
    table.boardModel = boardWith({ 0: OWN })
    void table.sendExitTableRequest(9, boardId)
    return table
  })
  comeBack('5T')
  expect(tables.map(({ connection }) => connection.state.current.kind)).toEqual(['closed', 'leaving'])
  tables[1]!.disconnectSocket('6T9')
})

test.each([
  ['without a line', false],
  ['when his line dies with his exit', true],
])('a watcher leaves %s', async (_when, isConnected) => {
  const table = GameDataService.getInstance('7')
  table.connectToSocket('7', 'localhost:9')
  table.boardModel = boardWith({})
  const sendServerRequest = async () => ({ err: NOT_CONNECTED, data: {} })
  Object.defineProperties(table.connection.manager, {
    isConnected: { value: isConnected },
    sendServerRequest: { value: sendServerRequest },
  })
  await table.sendExitTableRequest(7, '7')
  expect(table.connection.state.current.kind).toBe('closed')
})

/** A player says that he leaves his seat, is answered with `err`, and then gets another line, with `meanwhile` before it. */
async function leaveSeat(err: string | null, meanwhile: (table: GameDataService) => void = () => {}) {
  const table = GameDataService.getInstance('7')
  table.connectToSocket('7', 'localhost:9')
  table.boardModel = boardWith({ 3: OWN })
  const said: unknown[] = []
  const answerAll = () => {
    const { manager } = table.connection
    Object.defineProperty(manager, 'isConnected', { value: err !== NOT_CONNECTED })
    manager.sendServerRequest = async ({ type, classObj }) => {
      if (type === 'StandRequest') said.push(classObj)
      return { err, data: {} }
    }
    return manager
  }
  answerAll()
  await table.connection.leaveSeat(7)
  meanwhile(table)
  answerAll().emit('connect')
  table.disconnectSocket('7')
  return said
}

test.each([
  [
    'again when the line is gone, and he reads it',
    NOT_CONNECTED,
    2,
    [expect.stringContaining('may still have your seat')],
  ],
  ['again when the server has kept silent', NO_ANSWER, 2, []],
  ['once when it was heard', null, 1, []],
  ['once when it was refused, and he reads why', 'Not now', 1, ['Not now']],
])('that he leaves his seat is said %s', async (_when, err, times, read) => {
  const tooltips: unknown[] = []
  const hear = (_kind: number, _shown: unknown, text?: string) => {
    if (text) tooltips.push(text)
  }
  StaticKey.GLOBAL_EMITTER.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, hear)
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.GAME
  expect(await leaveSeat(err)).toMatchObject(Array(times).fill({ tableIndex: 3, roomId: 7 }))
  expect(tooltips).toEqual(read)
  StaticKey.GLOBAL_EMITTER.off(PokerEventNames.SHOW_GAME_COMMON_POPUP, hear)
})

test('whoever exits after that and then opens his table again keeps his seat', async () => {
  const said = await leaveSeat(NOT_CONNECTED, (table) => {
    void table.sendExitTableRequest(7, '7')
    table.connection.reopen('7', 'localhost:9')
  })
  expect(said).toHaveLength(1)
})

test('an exit that meets a server which is just hanging up frees the seat all the same', async () => {
  const live = await liveTables()
  const table = live.open()
  await told(table, 'InitResponse')
  await sitDown(table, 3, 100)
  const cashTable = live.server.tables.find(7)!
  cashTable.viewers.get(42)!.disconnect()
  void table.sendExitTableRequest(7, '7')
  const isFree = await until(() => !cashTable.players.length, 5000).catch(() => false)
  await live.close()
  expect(isFree).toBe(true)
})
