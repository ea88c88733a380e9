import { performPlayerAction } from './dealer'
import { openTestTable } from './testTable'

let opened: Awaited<ReturnType<typeof openTestTable>>
afterEach(() => opened.close())

test.each([
  ['RaiseRequest', { betAmount: 4 }, "You can't do that right now."],
  ['CheckRequest', {}, "You can't do that right now."],
  ['FoldRequest', {}, "You can't do that right now."],
  ['AdvancedCheckUpdateAction', { checkKey: 1 }, null],
  ['ShowCardRequest', { showCardNo1: 1 }, null],
] as const)('a "%s" that was delayed by the connection has no effect on the next hand', async (type, fields, err) => {
  opened = await openTestTable({ bots: 0 }, 20)
  const { table } = opened
  opened.hold()
  const [ada, ben] = [await opened.guest(1), await opened.guest(2)]
  await ada.sit(0, 100)
  await ben.sit(1, 100)
  opened.deal()
  await ada.next('TimeRemainResponse', ({ userId }) => userId === 1)
  const line = [...opened.lines().values()][0]!.conn
  await new Promise((resolve) => line.once('heartbeat', resolve))
  line.request.socket.pause()
  const answer = ada.ask(type, fields)
  await new Promise<void>((resolve) => {
    line.on('packetCreate', ({ type: packet }: { type: string }) => packet === 'ping' && resolve())
  })
  // Ada's turn ends and the next hand begins, both after the ping.
  await new Promise((resolve) => setTimeout(resolve, 2))
  performPlayerAction(table, table.findPlayer(1)!, { kind: 'fold' })
  await ben.next('TimeRemainResponse', ({ userId, playGroupId }) => userId === 2 && playGroupId === 7000002)
  const isAction = err !== null
  if (!isAction) line.request.socket.resume()
  if (!isAction) await answer
  await ben.ask('CallRequest')
  await ben.next('TimeRemainResponse', ({ userId, playGroupId }) => userId === 1 && playGroupId === 7000002)
  line.request.socket.resume()
  expect((await answer).err).toBe(err)
  expect(table.play!.turn!.player.seat).toBe(0)
  expect(table.findPlayer(1)!.shownCards).toEqual([])
  // By now Ada has received the current turn, so her request is accepted.
  expect((await ada.ask('CheckRequest')).err).toBeNull()
})

test('a message only counts as received when the client has answered a later ping', async () => {
  opened = await openTestTable({ bots: 0 }, 20)
  await opened.guest(1)
  const { conn } = [...opened.lines().values()][0]!
  await new Promise<void>((resolve) => {
    conn.on('packetCreate', ({ type }: { type: string }) => type === 'ping' && resolve())
  })
  const onReceived = jest.fn()
  opened.table.viewers.get(1)!.afterNextPong(onReceived)
  for (const calls of [0, 1]) {
    await new Promise((resolve) => conn.once('heartbeat', resolve))
    expect(onReceived).toHaveBeenCalledTimes(calls)
  }
})
