import { takeAction } from './dealer'
import { openTable } from './testTable'

let opened: Awaited<ReturnType<typeof openTable>>
afterEach(() => opened.close())

test.each([
  ['RaiseRequest', { betAmount: 4 }, 'Not possible now'],
  ['CheckRequest', {}, 'Not possible now'],
  ['FoldRequest', {}, 'Not possible now'],
  ['AdvancedCheckUpdateAction', { checkKey: 1 }, null],
  ['ShowCardRequest', { showCardNo1: 1 }, null],
] as const)('"%s" that has stuck on its line counts for nothing in the next hand', async (type, fields, err) => {
  opened = await openTable({ bots: 0 }, 20)
  const { table } = opened
  opened.hold()
  const [ada, ben] = [await opened.guest(1), await opened.guest(2)]
  await ada.sit(0, 100)
  await ben.sit(1, 100)
  opened.deal()
  await ada.next('TimeRemainResponse', ({ userId }) => userId === 1)
  const line = [...opened.lines().values()][0]!.conn
  await new Promise((answered) => line.once('heartbeat', answered))
  line.request.socket.pause()
  const answer = ada.ask(type, fields)
  await new Promise<void>((pinged) => {
    line.on('packetCreate', ({ type: packet }: { type: string }) => packet === 'ping' && pinged())
  })
  // Her time runs out, and the next hand begins, both later than the ping.
  await new Promise((passed) => setTimeout(passed, 2))
  takeAction(table, table.playerOf(1)!, { kind: 'fold' })
  await ben.next('TimeRemainResponse', ({ userId, playGroupId }) => userId === 2 && playGroupId === 7000002)
  const isAction = err !== null
  if (!isAction) line.request.socket.resume()
  if (!isAction) await answer
  await ben.ask('CallRequest')
  await ben.next('TimeRemainResponse', ({ userId, playGroupId }) => userId === 1 && playGroupId === 7000002)
  line.request.socket.resume()
  expect((await answer).err).toBe(err)
  expect(table.play!.turn!.player.seat).toBe(0)
  expect(table.playerOf(1)!.shownCards).toEqual([])
  // What she says now is an answer to what she sees.
  expect((await ada.ask('CheckRequest')).err).toBeNull()
})
