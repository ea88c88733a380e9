import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Duplex } from 'node:stream'
import { Server, type Socket } from 'socket.io'
import { until } from '#shared/testing/until'
import { ConnectionManagerService } from './ConnectionManagerService'
import { readMessage } from './readMessage'
import { retryLostConnections } from './SocketioManager'

type EmittedEvent = { name: string; event: Record<string, unknown> }

let http: ReturnType<typeof createServer>
let server: Server
let url: string
const open: ConnectionManagerService[] = []

beforeEach(async () => {
  http = createServer()
  server = new Server(http)
  await new Promise<void>((listening) => http.listen(0, '127.0.0.1', listening))
  url = `ws://127.0.0.1:${(http.address() as AddressInfo).port}`
})
afterEach(async () => {
  for (const connection of open.splice(0)) connection.destroy()
  await server.close()
})

function connect(params: Record<string, unknown> = {}, nameSpace = '/ws/7') {
  const connection = new ConnectionManagerService()
  open.push(connection)
  const heard: EmittedEvent[] = []
  for (const name of ['connect', 'disconnect', 'response', 'error', 'connect_error', 'reconnect', 'reconnect_failed'])
    connection.on(name, (event) => heard.push({ name, event }))
  const hears = async (name: string, count = 1) =>
    (await until(() => heard.filter((one) => one.name === name)[count - 1])).event
  connection.createSocketConnection({
    url,
    nameSpace,
    params: { reconnectionDelay: 10, reconnectionDelayMax: 20, query: { cookie: 'authToken=abc' }, ...params },
  })
  return { connection, heard, hears }
}
const onTableConnection = (greet: (socket: Socket) => void) => server.of('/ws/7').on('connection', greet)

test('a successful request returns parsed data, and a failed one an empty record', async () => {
  onTableConnection((socket) =>
    socket.on('request', ({ type }, answer) => {
      if (type === 'Text') answer(null, '{"classObj":{"action":"Done"}}')
      else if (type === 'Broken') answer(null, '{oops')
      else answer('no such thing', { secret: 1 })
    }),
  )
  const { connection, hears } = connect()
  await hears('connect')
  const ask = (type: string) => connection.sendServerRequest({ type, classObj: {} })
  expect(await ask('Text')).toEqual({ err: null, data: { classObj: { action: 'Done' } } })
  expect(await ask('Broken')).toEqual({ err: null, data: '{oops' })
  expect(await ask('Other')).toEqual({ err: 'no such thing', data: {} })
})

test('sends only the given query parameters, and emits all four push events as "response"', async () => {
  let query: unknown
  onTableConnection((socket) => {
    query = socket.handshake.query
    for (const name of ['response', 'playerResponse', 'generalResponse', 'tableResponse']) socket.emit(name, { name })
  })
  const { heard, hears } = connect()
  await hears('response', 4)
  expect(query).toMatchObject({ cookie: 'authToken=abc' })
  expect(query).not.toHaveProperty('mobileRequest')
  const pushes = heard.filter(({ name }) => name === 'response').map(({ event }) => event)
  expect(pushes).toEqual(
    ['response', 'playerResponse', 'generalResponse', 'tableResponse'].map((name) => ({
      connectName: '/ws/7',
      data: { name },
    })),
  )
})

test('handles the next message after a handler has thrown an error', async () => {
  onTableConnection((socket) => {
    socket.on('request', (_message, answer) => answer(null, { classObj: null }))
    for (const name of ['broken', 'good']) socket.emit('response', { name })
  })
  const { connection, hears } = connect()
  connection.on('response', ({ data }) => {
    if (data.name === 'broken') throw new Error('no such seat')
  })
  await hears('response', 2)
  const asked = connection.sendServerRequest({ type: 'Any', classObj: {} }, () => {
    throw new Error('no such seat')
  })
  expect(await asked).toMatchObject({ err: null })
})

test('reconnects automatically after a lost connection, and emits "connect" with `reconnect` set', async () => {
  let last: Socket | undefined
  onTableConnection((socket) => (last = socket))
  const { heard, hears } = connect()
  expect(await hears('connect')).toEqual({ connectName: '/ws/7', reconnect: false })
  last?.conn.close()
  await hears('disconnect')
  expect(await hears('connect', 2)).toEqual({ connectName: '/ws/7', reconnect: true })
  expect(heard.map(({ name }) => name)).not.toContain('connect_error')
})

test('a request on a dead connection fails, and is not sent after the reconnect', async () => {
  const asked: string[] = []
  onTableConnection((socket) => socket.on('request', ({ type }) => asked.push(type)))
  const { connection, hears } = connect()
  await hears('connect')
  // Simulate a phone that wakes up long after the server's last ping.
  jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 3_600_000)
  const call = connection.sendServerRequest({ type: 'CallRequest', classObj: {} })
  expect(await call).toEqual({ err: 'not connected', data: {} })
  await hears('connect', 2)
  void connection.sendServerRequest({ type: 'InitRequest', classObj: {} })
  while (!asked.length) await new Promise((later) => setTimeout(later, 5))
  expect(asked).toEqual(['InitRequest'])
})

test('a request without a response times out after 15 seconds', async () => {
  onTableConnection(() => undefined)
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] })
  const { connection } = connect()
  await new Promise((open) => connection.once('connect', open))
  const reply = connection.sendServerRequest({ type: 'Any', classObj: {} })
  jest.advanceTimersByTime(15_000)
  expect(await reply).toEqual({ err: 'no answer', data: {} })
  jest.useRealTimers()
})

test('reconnects at once when the network is back', async () => {
  let last: Socket | undefined
  onTableConnection((socket) => (last = socket))
  const { hears } = connect({ reconnectionDelay: 60_000, reconnectionDelayMax: 60_000 })
  await hears('connect')
  last?.conn.close()
  await hears('disconnect')
  retryLostConnections()
  expect(await hears('connect', 2)).toEqual({ connectName: '/ws/7', reconnect: true })
})

test.each([
  ['the handshakes take seven seconds', 7, 0, 16],
  ['the handshakes take twelve seconds', 12, 0, 40],
  ['the server does not respond for eight seconds', 0, 8, 19],
  ['the server does not respond for twenty seconds', 0, 20, 28],
])('reconnects in time when %s', async (_what, slow, dead, most) => {
  let last: Socket | undefined
  onTableConnection((socket) => (last = socket))
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] })
  const { connection, heard } = connect()
  await new Promise((open) => connection.once('connect', open))
  const lines: Duplex[] = []
  const [answer] = http.listeners('upgrade') as ((...call: unknown[]) => void)[]
  let second = 0
  http.removeAllListeners('upgrade').on('upgrade', (...call) => {
    lines.push(call[1])
    if (second >= dead) setTimeout(() => answer!(...call), slow * 1000)
  })
  last?.conn.close()
  const isBack = () => heard.some(({ event }) => event.reconnect)
  for (; second < most && !isBack(); second++) {
    jest.advanceTimersByTime(1000)
    for (let turn = 0; turn < 100; turn++) await new Promise(setImmediate)
  }
  jest.useRealTimers()
  connection.destroy()
  // Close abandoned attempts, because the server would wait for them when it closes.
  for (const line of lines) line.destroy()
  expect(isBack()).toBe(true)
})

test('emits only one "disconnect" while reconnection attempts keep failing', async () => {
  let isClosing = false
  let tries = 0
  server.engine.on('connection', (line: { close: () => void }) => {
    if (isClosing && ++tries) line.close()
  })
  let last: Socket | undefined
  onTableConnection((socket) => (last = socket))
  const { heard, hears } = connect()
  await hears('connect')
  isClosing = true
  last?.conn.close()
  await until(() => tries >= 3)
  isClosing = false
  await hears('connect', 2)
  expect(heard.filter(({ name }) => name === 'disconnect')).toHaveLength(1)
})

test('reports the reason when the server keeps refusing the first connection attempts', async () => {
  server.of('/ws/7').use((_socket, next) => next(new Error('unknown session')))
  const ended = connect()
  expect(await ended.hears('error')).toMatchObject({ why: 'session', message: 'Session expired: please log in again' })
  const gone = connect({}, '/ws/8')
  expect(await gone.hears('error')).toMatchObject({ why: 'nothing' })
})

test('does not report an expired session when a starting server refuses the first attempts', async () => {
  let refusals = 2
  server.of('/ws/7').use((_socket, next) => next(refusals-- > 0 ? new Error('not yet') : undefined))
  const { heard, hears } = connect()
  await hears('connect')
  expect(heard.map(({ name }) => name)).not.toContain('error')
})

test('keeps reconnecting while a restarted server has not opened the table yet', async () => {
  let last: Socket | undefined
  let isOpen = true
  let refusals = 0
  server.of((_name, _auth, next) => next(null, isOpen || ++refusals > 8)).on('connection', (socket) => (last = socket))
  const { heard, hears } = connect()
  await hears('connect')
  isOpen = false
  server._nsps.delete('/ws/7')
  last?.conn.close()
  await hears('connect', 2)
  expect(refusals).toBe(9)
  expect(heard.map(({ name }) => name)).not.toContain('reconnect_failed')
})

test('stops reconnecting when the server refuses the session or closes the connection', async () => {
  let last: Socket | undefined
  let refuse = false
  server.of('/ws/7').use((_socket, next) => next(refuse ? new Error('unknown session') : undefined))
  onTableConnection((socket) => (last = socket))
  const first = connect()
  await first.hears('connect')
  refuse = true
  last?.conn.close()
  expect(await first.hears('reconnect_failed')).toMatchObject({ why: 'session' })
  refuse = false
  const second = connect()
  await second.hears('connect')
  last?.disconnect()
  expect(await second.hears('reconnect_failed')).toMatchObject({ why: 'closed' })
  expect(second.heard.map(({ name }) => name)).toEqual(['connect', 'disconnect', 'reconnect_failed'])
})

test('stops reconnecting after the configured number of attempts when the server stays unreachable', async () => {
  onTableConnection((socket) => socket.on('leave', () => socket.conn.close()))
  const { connection, hears } = connect({ reconnectionAttempts: 2 })
  await hears('connect')
  http.close()
  connection.socketIOService.socket?.emit('leave')
  await hears('reconnect_failed')
})

test('closing the connection emits no "disconnect" and removes all handlers', async () => {
  onTableConnection(() => undefined)
  const { connection, heard, hears } = connect()
  await hears('connect')
  const { socket } = connection.socketIOService
  connection.disconnectSocket()
  await new Promise((later) => setTimeout(later, 30))
  expect(heard.map(({ name }) => name)).toEqual(['connect'])
  expect(socket?.listeners('response')).toEqual([])
  expect(connection.socketIOService.listenerCount()).toBe(0)
})

test.each([
  ['a record', { classObj: { action: 'A' } }, { action: 'A' }],
  ['JSON text', '{"classObj":{"action":"A"}}', { action: 'A' }],
  ['invalid JSON', '{', undefined],
  ['empty text', '', undefined],
  ['null', null, undefined],
  ['a failed request', {}, undefined],
  ['a list', { classObj: [1] }, undefined],
])('readMessage extracts the message, if any, from %s', (_what, data, message) => {
  expect(readMessage({ data })).toEqual(message)
})

test.each([
  ['numbers', { playing: 1, userFold: 0, timerInitiator: 1, potAmount: 2.5, userName: 7 }],
  ['booleans', { playing: true, userFold: false, timerInitiator: true, potAmount: 2.5, userName: '7' }],
  ['text', { playing: 'true', userFold: 'false', timerInitiator: 'true', potAmount: '2.50', userName: '7' }],
])('readMessage returns the same fields when they are sent as %s', (_how, details) => {
  const heard = { playing: true, userFold: false, timerInitiator: 1, potAmount: 2.5, userName: '7' }
  expect(readMessage({ data: { classObj: { details: [details] } } })).toEqual({ details: [heard] })
})

test('readMessage keeps text, null and missing values in number fields', () => {
  const ids = { playGroupId: '7', messageId: '007', handId: '12345678901234567890' }
  const said = {
    ...ids,
    smallestStake: '',
    level: 'Final',
    sitOut: null,
    potAmount: null,
    message: null,
    bb: undefined,
  }
  expect(readMessage({ data: { classObj: structuredClone(said) } })).toEqual(said)
})
