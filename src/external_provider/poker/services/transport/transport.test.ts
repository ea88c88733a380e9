import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Duplex } from 'node:stream'
import { Server, type Socket } from 'socket.io'
import { until } from '#shared/testing/until'
import { ConnectionManagerService } from './ConnectionManagerService'
import { readMessage } from './readMessage'
import { retryLostConnections } from './SocketioManager'

type Heard = { name: string; event: Record<string, unknown> }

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
  const heard: Heard[] = []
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
const onTable = (greet: (socket: Socket) => void) => server.of('/ws/7').on('connection', greet)

test('an answer comes with its parsed data, a failure with an empty record', async () => {
  onTable((socket) =>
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

test('only the own query goes to the server, and all four kinds of push arrive alike', async () => {
  let query: unknown
  onTable((socket) => {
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

test('a message that its reader stumbles over is dropped, and the next one is read', async () => {
  onTable((socket) => {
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

test('a lost connection comes back by itself and says so', async () => {
  let last: Socket | undefined
  onTable((socket) => (last = socket))
  const { heard, hears } = connect()
  expect(await hears('connect')).toEqual({ connectName: '/ws/7', reconnect: false })
  last?.conn.close()
  await hears('disconnect')
  expect(await hears('connect', 2)).toEqual({ connectName: '/ws/7', reconnect: true })
  expect(heard.map(({ name }) => name)).not.toContain('connect_error')
})

test('what is asked of a line that is gone without having said so ends with it, and is not sent later', async () => {
  const asked: string[] = []
  onTable((socket) => socket.on('request', ({ type }) => asked.push(type)))
  const { connection, hears } = connect()
  await hears('connect')
  // The phone wakes up, long after the server's last sign of life.
  jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 3_600_000)
  const call = connection.sendServerRequest({ type: 'CallRequest', classObj: {} })
  expect(await call).toEqual({ err: 'not connected', data: {} })
  await hears('connect', 2)
  void connection.sendServerRequest({ type: 'InitRequest', classObj: {} })
  while (!asked.length) await new Promise((later) => setTimeout(later, 5))
  expect(asked).toEqual(['InitRequest'])
})

test('a server that keeps silent is waited for a quarter of a minute', async () => {
  onTable(() => undefined)
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] })
  const { connection } = connect()
  await new Promise((open) => connection.once('connect', open))
  const reply = connection.sendServerRequest({ type: 'Any', classObj: {} })
  jest.advanceTimersByTime(15_000)
  expect(await reply).toEqual({ err: 'no answer', data: {} })
  jest.useRealTimers()
})

test('a lost connection does not wait for its next try when the network is back', async () => {
  let last: Socket | undefined
  onTable((socket) => (last = socket))
  const { hears } = connect({ reconnectionDelay: 60_000, reconnectionDelayMax: 60_000 })
  await hears('connect')
  last?.conn.close()
  await hears('disconnect')
  retryLostConnections()
  expect(await hears('connect', 2)).toEqual({ connectName: '/ws/7', reconnect: true })
})

test.each([
  ['whose handshakes take seven seconds', 7, 0, 16],
  ['whose handshakes wait for those of others, twelve seconds in all,', 12, 0, 40],
  ['on which nobody answers for eight seconds', 0, 8, 19],
  ['on which nobody answers for twenty seconds', 0, 20, 28],
])('a line %s comes back in time', async (_what, slow, dead, most) => {
  let last: Socket | undefined
  onTable((socket) => (last = socket))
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
  // Nobody answers those that were given up, and the server would wait for them.
  for (const line of lines) line.destroy()
  expect(isBack()).toBe(true)
})

test('a line that opens and closes at each try is lost once', async () => {
  let isClosing = false
  let tries = 0
  server.engine.on('connection', (line: { close: () => void }) => {
    if (isClosing && ++tries) line.close()
  })
  let last: Socket | undefined
  onTable((socket) => (last = socket))
  const { heard, hears } = connect()
  await hears('connect')
  isClosing = true
  last?.conn.close()
  await until(() => tries >= 3)
  isClosing = false
  await hears('connect', 2)
  expect(heard.filter(({ name }) => name === 'disconnect')).toHaveLength(1)
})

test('a player who is refused again and again is told why', async () => {
  server.of('/ws/7').use((_socket, next) => next(new Error('unknown session')))
  const ended = connect()
  expect(await ended.hears('error')).toMatchObject({ why: 'session', message: 'Session expired: please log in again' })
  const gone = connect({}, '/ws/8')
  expect(await gone.hears('error')).toMatchObject({ why: 'nothing' })
})

test('a server that turns everybody away while it starts costs nobody his session', async () => {
  let refusals = 2
  server.of('/ws/7').use((_socket, next) => next(refusals-- > 0 ? new Error('not yet') : undefined))
  const { heard, hears } = connect()
  await hears('connect')
  expect(heard.map(({ name }) => name)).not.toContain('error')
})

test('a table whose server has just started is waited for, until it has its door again', async () => {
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

test('a refusal after a lost connection, and an end made by the server, count as given up', async () => {
  let last: Socket | undefined
  let refuse = false
  server.of('/ws/7').use((_socket, next) => next(refuse ? new Error('unknown session') : undefined))
  onTable((socket) => (last = socket))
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

test('a server that stays away is given up after the set number of attempts', async () => {
  onTable((socket) => socket.on('leave', () => socket.conn.close()))
  const { connection, hears } = connect({ reconnectionAttempts: 2 })
  await hears('connect')
  http.close()
  connection.socketIOService.socket?.emit('leave')
  await hears('reconnect_failed')
})

test('closing by oneself is no lost connection and leaves nobody listening', async () => {
  onTable(() => undefined)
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
  ['text', '{"classObj":{"action":"A"}}', { action: 'A' }],
  ['broken text', '{', undefined],
  ['nothing', '', undefined],
  ['null', null, undefined],
  ['a failure', {}, undefined],
  ['a list', { classObj: [1] }, undefined],
])('a message is read from %s', (_what, data, message) => {
  expect(readMessage({ data })).toEqual(message)
})

test.each([
  ['numbers', { playing: 1, userFold: 0, timerInitiator: 1, potAmount: 2.5, userName: 7 }],
  ['flags', { playing: true, userFold: false, timerInitiator: true, potAmount: 2.5, userName: '7' }],
  ['words', { playing: 'true', userFold: 'false', timerInitiator: 'true', potAmount: '2.50', userName: '7' }],
])('a message means the same, said in %s', (_how, details) => {
  const heard = { playing: true, userFold: false, timerInitiator: 1, potAmount: 2.5, userName: '7' }
  expect(readMessage({ data: { classObj: { details: [details] } } })).toEqual({ details: [heard] })
})

test('what is no number stays as it was sent', () => {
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
