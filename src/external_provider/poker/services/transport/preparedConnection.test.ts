import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Duplex } from 'node:stream'
import { Server, type Socket } from 'socket.io'
import { until } from '#shared/testing/until'
import { closePreparedConnection } from './preparedConnection'
import { prepareConnection, SocketioManager } from './SocketioManager'

let http: ReturnType<typeof createServer>
let server: Server
let url: string
/** Handshakes that the server has received. */
let handshakes: Duplex[]
const openManagers: SocketioManager[] = []

beforeEach(async () => {
  http = createServer()
  server = new Server(http, { pingInterval: 50 })
  server.of('/ws/7').on('connection', () => {})
  handshakes = []
  http.prependListener('upgrade', (_request, socket) => handshakes.push(socket))
  await new Promise<void>((listening) => http.listen(0, '127.0.0.1', listening))
  url = `ws://127.0.0.1:${(http.address() as AddressInfo).port}`
})
afterEach(async () => {
  jest.restoreAllMocks()
  closePreparedConnection()
  for (const manager of openManagers.splice(0)) manager.dispose()
  for (const socket of handshakes) socket.destroy()
  await server.close()
})

const createParams = (session = 'abc') => ({ url, nameSpace: '/ws/7', params: { query: { cookie: session } } })
const prepare = async () => prepareConnection(createParams())
async function prepareAndWait() {
  await prepare()
  await until(() => server.engine.clientsCount === 1)
  // Let the client receive the end of the handshake.
  await new Promise((resolve) => setTimeout(resolve, 20))
}
function connect(session?: string) {
  const manager = new SocketioManager()
  openManagers.push(manager)
  const events: string[] = []
  for (const name of ['connect', 'disconnect', 'connect_error', 'error', 'reconnect_failed'])
    manager.on(name, () => events.push(name))
  manager.createSocket(createParams(session))
  return { manager, events }
}
const findTableSocket = (): Socket | undefined => [...server.of('/ws/7').sockets.values()][0]

test.each([
  ['that is connected', prepareAndWait],
  ['that is still connecting', prepare],
])('a new connection takes over a prepared one %s, and reconnects if it drops', async (_state, prepareFirst) => {
  await prepareFirst()
  const { events } = connect()
  await until(() => events.includes('connect'))
  expect(handshakes.length).toBe(1)
  findTableSocket()?.conn.close()
  await until(() => events.length === 3)
  expect(events).toEqual(['connect', 'disconnect', 'connect'])
})

test.each([
  ['another session uses the server', () => connect('def')],
  ['a phone has slept for a minute', () => connect(void jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000))],
])('a prepared connection is closed, not used, when %s', async (_when, connectLater) => {
  await prepareAndWait()
  const { events } = connectLater()
  await until(() => events.includes('connect'))
  expect(handshakes.length).toBe(2)
  await until(() => server.engine.clientsCount === 1)
})

type RawConnection = Socket['conn']
const replaceMessageHandler = (onMessage: (connection: RawConnection) => void) =>
  server.engine.once('connection', (connection: RawConnection) =>
    connection.removeAllListeners('data').on('data', () => onMessage(connection)),
  )
const closeWhenUsed = () => replaceMessageHandler((connection) => connection.close())
const ignoreMessages = () => replaceMessageHandler(() => {})
const refuseHandshake = () => http.prependOnceListener('upgrade', (_request, socket) => socket.destroy())

test.each([
  ['closes it', closeWhenUsed, prepareAndWait, 400],
  ['refuses it', refuseHandshake, prepare, 400],
  ['no longer responds to it', ignoreMessages, prepareAndWait, 2400],
])('a new connection replaces the prepared one in time if the server %s', async (_what, fail, prepareFirst, maxMs) => {
  fail()
  await prepareFirst()
  const startTime = performance.now()
  const { events } = connect()
  await until(() => events.length)
  expect(events).toEqual(['connect'])
  expect(performance.now() - startTime).toBeLessThan(maxMs)
  expect(handshakes.length).toBe(2)
})

test('a prepared connection is closed when another connection drops, even while connecting', async () => {
  const { events } = connect('def')
  await until(() => events.includes('connect'))
  http.removeAllListeners('upgrade').on('upgrade', (_request, socket) => handshakes.push(socket.resume()))
  await prepare()
  await until(() => handshakes.length === 2)
  findTableSocket()?.conn.close()
  await until(() => handshakes[1]?.readableEnded)
})
