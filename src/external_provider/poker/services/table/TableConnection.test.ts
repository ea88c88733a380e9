import { StaticKey } from '#poker/core/StaticKey'
import { popupTexts } from '#poker/services/tell'
import { tableConnection } from './connectionParams'
import { GameDataService } from './GameDataService'
import type { ConnectionState } from './TableConnection'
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
  expect(seen).toEqual([{ kind: 'failed', message: popupTexts().server_error_txt, isTried: true }])
  table.disconnectSocket('7')
  jest.useRealTimers()
})

test.each([
  ['a seat reads after a minute that his exit was not heard', { 0: OWN }, 'failed'],
  ['no seat has left by then', {}, 'closed'],
])('without a line, whoever has %s', (_what, seats, end) => {
  jest.useFakeTimers()
  const table = GameDataService.getInstance('7')
  table.connectToSocket('7', 'localhost:9')
  table.boardModel = boardWith(seats)
  void table.sendExitTableRequest(7, '7')
  const { state } = table.connection
  jest.advanceTimersByTime(59_999)
  expect(state.current.kind).toBe('leaving')
  jest.advanceTimersByTime(1)
  expect(state.current.kind).toBe(end)
  table.disconnectSocket('7')
  jest.useRealTimers()
})
