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
const openConnections: ConnectionManagerService[] = []

beforeEach(async () => {
  http = createServer()
  server = new Server(http)
  await new Promise<void>((listening) => http.listen(0, '127.0.0.1', listening))
  url = `ws://127.0.0.1:${(http.address() as AddressInfo).port}`
})
afterEach(async () => {
  for (const connection of openConnections.splice(0)) connection.destroy()
  await server.close()
})

function connect(params: Record<string, unknown> = {}, nameSpace = '/ws/7') {
  const connection = new ConnectionManagerService()
  openConnections.push(connection)
  const emittedEvents: EmittedEvent[] = []
  for (const name of ['connect', 'disconnect', 'response', 'error', 'connect_error', 'reconnect', 'reconnect_failed'])
    connection.on(name, (event) => emittedEvents.push({ name, event }))
  const waitForEvent = async (name: string, count = 1) =>
    (await until(() => emittedEvents.filter((emittedEvent) => emittedEvent.name === name)[count - 1])).event
  connection.createSocketConnection({
    url,
    nameSpace,
    params: { reconnectionDelay: 10, reconnectionDelayMax: 20, query: { cookie: 'authToken=abc' }, ...params },
  })
  return { connection, emittedEvents, waitForEvent }
}
const onTableConnection = (onConnected: (socket: Socket) => void) => server.of('/ws/7').on('connection', onConnected)

test('a successful request returns parsed data, and a failed one an empty record', async () => {
  onTableConnection((socket) =>
    socket.on('request', ({ type }, acknowledge) => {
      if (type === 'Text') acknowledge(null, '{"classObj":{"action":"Done"}}')
      else if (type === 'Broken') acknowledge(null, '{oops')
      else acknowledge('no such thing', { secret: 1 })
    }),
  )
  const { connection, waitForEvent } = connect()
  await waitForEvent('connect')
  const sendRequest = (type: string) => connection.sendServerRequest({ type, classObj: {} })
  expect(await sendRequest('Text')).toEqual({ err: null, data: { classObj: { action: 'Done' } } })
  expect(await sendRequest('Broken')).toEqual({ err: null, data: '{oops' })
  expect(await sendRequest('Other')).toEqual({ err: 'no such thing', data: {} })
})

test('sends only the given query parameters, and emits all four push events as "response"', async () => {
  let query: unknown
  onTableConnection((socket) => {
    query = socket.handshake.query
    for (const name of ['response', 'playerResponse', 'generalResponse', 'tableResponse']) socket.emit(name, { name })
  })
  const { emittedEvents, waitForEvent } = connect()
  await waitForEvent('response', 4)
  expect(query).toMatchObject({ cookie: 'authToken=abc' })
  expect(query).not.toHaveProperty('mobileRequest')
  const pushes = emittedEvents.filter(({ name }) => name === 'response').map(({ event }) => event)
  expect(pushes).toEqual(
    ['response', 'playerResponse', 'generalResponse', 'tableResponse'].map((name) => ({
      connectName: '/ws/7',
      data: { name },
    })),
  )
})

test('handles the next message after a handler has thrown an error', async () => {
  onTableConnection((socket) => {
    socket.on('request', (_message, acknowledge) => acknowledge(null, { classObj: null }))
    for (const name of ['broken', 'good']) socket.emit('response', { name })
  })
  const { connection, waitForEvent } = connect()
  connection.on('response', ({ data }) => {
    if (data.name === 'broken') throw new Error('no such seat')
  })
  await waitForEvent('response', 2)
  const pendingReply = connection.sendServerRequest({ type: 'Any', classObj: {} }, () => {
    throw new Error('no such seat')
  })
  expect(await pendingReply).toMatchObject({ err: null })
})

test('reconnects automatically after a lost connection, and emits "connect" with `reconnect` set', async () => {
  let serverSocket: Socket | undefined
  onTableConnection((socket) => (serverSocket = socket))
  const { emittedEvents, waitForEvent } = connect()
  expect(await waitForEvent('connect')).toEqual({ connectName: '/ws/7', reconnect: false })
  serverSocket?.conn.close()
  await waitForEvent('disconnect')
  expect(await waitForEvent('connect', 2)).toEqual({ connectName: '/ws/7', reconnect: true })
  expect(emittedEvents.map(({ name }) => name)).not.toContain('connect_error')
})

test('a request on a dead connection fails, and is not sent after the reconnect', async () => {
  const receivedTypes: string[] = []
  onTableConnection((socket) => socket.on('request', ({ type }) => receivedTypes.push(type)))
  const { connection, waitForEvent } = connect()
  await waitForEvent('connect')
  // Simulate a phone that wakes up long after the server's last ping.
  jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 3_600_000)
  const failedReply = connection.sendServerRequest({ type: 'CallRequest', classObj: {} })
  expect(await failedReply).toEqual({ err: 'not connected', data: {} })
  await waitForEvent('connect', 2)
  void connection.sendServerRequest({ type: 'InitRequest', classObj: {} })
  while (!receivedTypes.length) await new Promise((resolve) => setTimeout(resolve, 5))
  expect(receivedTypes).toEqual(['InitRequest'])
})

test('a request reaches the server although the client has replaced the slow connection', async () => {
  const sockets: Duplex[] = []
  http.on('connection', (socket) => sockets.push(socket))
  const receivedTypes: string[] = []
  onTableConnection((socket) => socket.on('request', ({ type }) => receivedTypes.push(type)))
  const { connection, waitForEvent } = connect()
  await waitForEvent('connect')
  sockets[0]!.pause()
  void connection.sendServerRequest({ type: 'CallRequest', classObj: {} })
  await new Promise((resolve) => setTimeout(resolve, 10))
  connection.retry()
  await waitForEvent('connect', 2)
  sockets[0]!.resume()
  await until(() => receivedTypes.length)
  expect(receivedTypes).toEqual(['CallRequest'])
})

test('a request without a response times out after 15 seconds', async () => {
  onTableConnection(() => undefined)
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] })
  const { connection } = connect()
  await new Promise((resolve) => connection.once('connect', resolve))
  const reply = connection.sendServerRequest({ type: 'Any', classObj: {} })
  jest.advanceTimersByTime(15_000)
  expect(await reply).toEqual({ err: 'no answer', data: {} })
  jest.useRealTimers()
})

test('reconnects at once when the network is back', async () => {
  let serverSocket: Socket | undefined
  onTableConnection((socket) => (serverSocket = socket))
  const { waitForEvent } = connect({ reconnectionDelay: 60_000, reconnectionDelayMax: 60_000 })
  await waitForEvent('connect')
  serverSocket?.conn.close()
  await waitForEvent('disconnect')
  retryLostConnections()
  expect(await waitForEvent('connect', 2)).toEqual({ connectName: '/ws/7', reconnect: true })
})

test('when the network is back, a connection that yields reconnects after the others', async () => {
  onTableConnection(() => undefined)
  const delays = { reconnectionDelay: 60_000, reconnectionDelayMax: 120_000 }
  const lobby = connect({ ...delays, query: { cookie: 'lobby' } })
  await lobby.waitForEvent('connect')
  const table = connect({ ...delays, query: { cookie: 'table' } })
  await table.waitForEvent('connect')
  for (const { connection } of [lobby, table]) connection.socketIOService.socket?.io.engine.close()
  lobby.connection.yieldReconnect(true)
  const cookies: unknown[] = []
  http.on('upgrade', ({ url = '' }) => cookies.push(new URL(url, 'ws://localhost').searchParams.get('cookie')))
  retryLostConnections()
  await until(() => cookies.length === 2)
  expect(cookies).toEqual(['table', 'lobby'])
})

/** Advances the fake clock, and lets the connections work. */
async function advanceOneSecond() {
  jest.advanceTimersByTime(1000)
  for (let eventLoopTurn = 0; eventLoopTurn < 100; eventLoopTurn++) await new Promise(setImmediate)
}

test('connects and reconnects with one attempt each if the handshakes take seven seconds', async () => {
  let serverSocket: Socket | undefined
  onTableConnection((socket) => (serverSocket = socket))
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] })
  const [handleUpgrade] = http.listeners('upgrade') as ((...args: unknown[]) => void)[]
  http.removeAllListeners('upgrade').on('upgrade', (...args) => setTimeout(() => handleUpgrade!(...args), 7000))
  const { emittedEvents } = connect()
  for (let second = 0; second < 9; second++) await advanceOneSecond()
  serverSocket?.conn.close()
  for (let second = 0; second < 9; second++) await advanceOneSecond()
  jest.useRealTimers()
  expect(emittedEvents.map(({ name }) => name)).toEqual(['connect', 'disconnect', 'reconnect', 'connect'])
})

test.each([
  ['the handshakes take seven seconds', 7, 0, 16],
  ['the handshakes take twelve seconds', 12, 0, 40],
  ['the server does not respond for eight seconds', 0, 8, 19],
  ['the server does not respond for twenty seconds', 0, 20, 28],
])('reconnects in time when %s', async (_what, handshakeSeconds, silentSeconds, maxSeconds) => {
  let serverSocket: Socket | undefined
  onTableConnection((socket) => (serverSocket = socket))
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] })
  const { connection, emittedEvents } = connect()
  await new Promise((resolve) => connection.once('connect', resolve))
  const openSockets: Duplex[] = []
  const [handleUpgrade] = http.listeners('upgrade') as ((...args: unknown[]) => void)[]
  let second = 0
  http.removeAllListeners('upgrade').on('upgrade', (...args) => {
    openSockets.push(args[1])
    if (second >= silentSeconds) setTimeout(() => handleUpgrade!(...args), handshakeSeconds * 1000)
  })
  serverSocket?.conn.close()
  const hasReconnected = () => emittedEvents.some(({ event }) => event.reconnect)
  for (; second < maxSeconds && !hasReconnected(); second++) await advanceOneSecond()
  jest.useRealTimers()
  connection.destroy()
  // Close the sockets of abandoned connection attempts. Otherwise, the server would wait for them when it closes.
  for (const openSocket of openSockets) openSocket.destroy()
  expect(hasReconnected()).toBe(true)
})

test('emits only one "disconnect" while reconnection attempts keep failing', async () => {
  let isRefusing = false
  let attempts = 0
  server.engine.on('connection', (engineSocket: { close: () => void }) => {
    if (isRefusing && ++attempts) engineSocket.close()
  })
  let serverSocket: Socket | undefined
  onTableConnection((socket) => (serverSocket = socket))
  const { emittedEvents, waitForEvent } = connect()
  await waitForEvent('connect')
  isRefusing = true
  serverSocket?.conn.close()
  await until(() => attempts >= 3)
  isRefusing = false
  await waitForEvent('connect', 2)
  expect(emittedEvents.filter(({ name }) => name === 'disconnect')).toHaveLength(1)
})

test('reports the reason when the server keeps refusing the first connection attempts', async () => {
  server.of('/ws/7').use((_socket, next) => next(new Error('unknown session')))
  const refused = connect()
  expect(await refused.waitForEvent('error')).toMatchObject({
    kind: 'session',
    message: 'Session expired: please log in again',
  })
  const missingNamespace = connect({}, '/ws/8')
  expect(await missingNamespace.waitForEvent('error')).toMatchObject({ kind: 'missing' })
})

test('does not report an expired session when a starting server refuses the first attempts', async () => {
  let refusals = 2
  server.of('/ws/7').use((_socket, next) => next(refusals-- > 0 ? new Error('not yet') : undefined))
  const { emittedEvents, waitForEvent } = connect()
  await waitForEvent('connect')
  expect(emittedEvents.map(({ name }) => name)).not.toContain('error')
})

test('keeps reconnecting while a restarted server has not opened the table yet', async () => {
  let serverSocket: Socket | undefined
  let isOpen = true
  let refusals = 0
  server
    .of((_name, _auth, next) => next(null, isOpen || ++refusals > 8))
    .on('connection', (socket) => (serverSocket = socket))
  const { emittedEvents, waitForEvent } = connect()
  await waitForEvent('connect')
  isOpen = false
  server._nsps.delete('/ws/7')
  serverSocket?.conn.close()
  await waitForEvent('connect', 2)
  expect(refusals).toBe(9)
  expect(emittedEvents.map(({ name }) => name)).not.toContain('reconnect_failed')
})

test('stops reconnecting when the server refuses the session or closes the connection', async () => {
  let serverSocket: Socket | undefined
  let isRefusing = false
  server.of('/ws/7').use((_socket, next) => next(isRefusing ? new Error('unknown session') : undefined))
  onTableConnection((socket) => (serverSocket = socket))
  const first = connect()
  await first.waitForEvent('connect')
  isRefusing = true
  serverSocket?.conn.close()
  expect(await first.waitForEvent('reconnect_failed')).toMatchObject({ kind: 'session' })
  isRefusing = false
  const second = connect()
  await second.waitForEvent('connect')
  serverSocket?.disconnect()
  expect(await second.waitForEvent('reconnect_failed')).toMatchObject({ kind: 'closed' })
  expect(second.emittedEvents.map(({ name }) => name)).toEqual(['connect', 'disconnect', 'reconnect_failed'])
})

test('stops reconnecting after the configured number of attempts when the server stays unreachable', async () => {
  onTableConnection((socket) => socket.on('leave', () => socket.conn.close()))
  const { connection, waitForEvent } = connect({ reconnectionAttempts: 2 })
  await waitForEvent('connect')
  http.close()
  connection.socketIOService.socket?.emit('leave')
  await waitForEvent('reconnect_failed')
})

test('closing the connection emits no "disconnect" and removes all handlers', async () => {
  onTableConnection(() => undefined)
  const { connection, emittedEvents, waitForEvent } = connect()
  await waitForEvent('connect')
  const { socket } = connection.socketIOService
  connection.disconnectSocket()
  await new Promise((resolve) => setTimeout(resolve, 30))
  expect(emittedEvents.map(({ name }) => name)).toEqual(['connect'])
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
  const converted = { playing: true, userFold: false, timerInitiator: 1, potAmount: 2.5, userName: '7' }
  expect(readMessage({ data: { classObj: { details: [details] } } })).toEqual({ details: [converted] })
})

test('readMessage keeps text, null and missing values in number fields', () => {
  const ids = { playGroupId: '7', messageId: '007', handId: '12345678901234567890' }
  const fields = {
    ...ids,
    smallestStake: '',
    level: 'Final',
    sitOut: null,
    potAmount: null,
    message: null,
    bb: undefined,
  }
  expect(readMessage({ data: { classObj: structuredClone(fields) } })).toEqual(fields)
})
