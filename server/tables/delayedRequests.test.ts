import { performPlayerAction } from './dealer'
import { openTestTable } from './testTable'

let setup: Awaited<ReturnType<typeof openTestTable>>
afterEach(() => setup.close())

test.each([
  ['RaiseRequest', { betAmount: 4 }, "You can't do that right now."],
  ['CheckRequest', {}, "You can't do that right now."],
  ['FoldRequest', {}, "You can't do that right now."],
  ['AdvancedCheckUpdateAction', { checkKey: 1 }, null],
  ['ShowCardRequest', { showCardNo1: 1 }, null],
] as const)('a "%s" that was delayed by the connection has no effect on the next hand', async (type, fields, err) => {
  setup = await openTestTable({ bots: 0 }, 20)
  const { table } = setup
  setup.pauseDealing()
  const [ada, ben] = [await setup.connectPlayer(1), await setup.connectPlayer(2)]
  await ada.sit(0, 100)
  await ben.sit(1, 100)
  setup.deal()
  await ada.waitFor('TimeRemainResponse', ({ userId }) => userId === 1)
  const connection = [...setup.getServerSockets().values()][0]!.conn
  await new Promise((resolve) => connection.once('heartbeat', resolve))
  connection.request.socket.pause()
  const response = ada.send(type, fields)
  await new Promise<void>((resolve) => {
    connection.on('packetCreate', ({ type: packet }: { type: string }) => packet === 'ping' && resolve())
  })
  // Wait until the clock has advanced, so that Ada's turn ends and the next hand begins later than the ping.
  await new Promise((resolve) => setTimeout(resolve, 2))
  performPlayerAction(table, table.findPlayer(1)!, { kind: 'fold' })
  await ben.waitFor('TimeRemainResponse', ({ userId, playGroupId }) => userId === 2 && playGroupId === 7000002)
  const isAction = err !== null
  if (!isAction) connection.request.socket.resume()
  if (!isAction) await response
  await ben.send('CallRequest')
  await ben.waitFor('TimeRemainResponse', ({ userId, playGroupId }) => userId === 1 && playGroupId === 7000002)
  connection.request.socket.resume()
  expect((await response).err).toBe(err)
  expect(table.play!.turn!.player.seat).toBe(0)
  expect(table.findPlayer(1)!.shownCards).toEqual([])
  // Ada's client has received the current turn by now, so her request is accepted.
  expect((await ada.send('CheckRequest')).err).toBeNull()
})

test('a message only counts as received when the client has answered a later ping', async () => {
  setup = await openTestTable({ bots: 0 }, 20)
  await setup.connectPlayer(1)
  const { conn } = [...setup.getServerSockets().values()][0]!
  await new Promise<void>((resolve) => {
    conn.on('packetCreate', ({ type }: { type: string }) => type === 'ping' && resolve())
  })
  const onReceived = jest.fn()
  setup.table.viewers.get(1)!.afterNextPong(onReceived)
  for (const calls of [0, 1]) {
    await new Promise((resolve) => conn.once('heartbeat', resolve))
    expect(onReceived).toHaveBeenCalledTimes(calls)
  }
})
