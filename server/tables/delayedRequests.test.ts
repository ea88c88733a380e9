import type { TimeRemainResponse } from '#poker/services/protocol/hand'
import { openTestTable } from './testTable'

const REFUSAL = "You can't do that right now."

let setup: Awaited<ReturnType<typeof openTestTable>>
afterEach(() => setup.close())

test.each([
  ['RaiseRequest', { betAmount: 4 }, REFUSAL, 1],
  ['CheckRequest', {}, REFUSAL, 1],
  ['FoldRequest', {}, REFUSAL, 1],
  ['AdvancedCheckUpdateAction', { checkKey: 1 }, REFUSAL, 2],
  ['ShowCardRequest', { showCardNo1: 1 }, null, 2],
] as const)(
  'a "%s" that was delayed by the connection has no effect on the next hand',
  async (type, fields, err, turn) => {
    setup = await openTestTable({ bots: 0, timeBankSeconds: 0 })
    const { table } = setup
    const timers = jest.spyOn(table, 'runAfter')
    setup.pauseDealing()
    const [ada, ben] = [await setup.connectPlayer(1), await setup.connectPlayer(2)]
    await ada.sit(0, 100)
    await ben.sit(1, 100)
    setup.deal()
    await ada.waitFor('TimeRemainResponse', ({ userId }) => userId === 1)
    // The server doesn't receive anything from Ada until `resume`.
    const { socket } = [...setup.getServerSockets().values()][0]!.conn.request
    socket.pause()
    const response = ada.send(type, fields)
    const [, timeOutTurn] = timers.mock.calls.find(([ms]) => ms === table.turnSeconds * 1000)!
    timeOutTurn()
    await ben.waitFor('TimeRemainResponse', ({ userId, playGroupId }) => userId === 2 && playGroupId === 7000002)
    // `turn` is the player whose turn it is when the request arrives.
    if (turn === 2) socket.resume()
    if (turn === 2) await response
    await ben.send('CallRequest')
    await ada.waitFor('TimeRemainResponse', ({ userId, playGroupId }) => userId === 1 && playGroupId === 7000002)
    // Ada has received her new turn by now, so this request is accepted, even if it arrives together with the late one.
    const nextResponse = ada.send('CheckRequest')
    socket.resume()
    expect([(await response).err, (await nextResponse).err]).toEqual([err, null])
    expect(table.play!.log.at(-1)).toMatchObject({ seat: 0, action: 'CHECK' })
    const isNewTurn = ({ userId, playGroupId, turnRound }: TimeRemainResponse) =>
      userId === 1 && playGroupId === 7000002 && turnRound === 0
    expect(ada.getMessages('TimeRemainResponse').filter(isNewTurn)).toHaveLength(1)
    expect(table.findPlayer(1)!.shownCards).toEqual([])
  },
)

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
