import { openTestTable, type TestPlayer } from './testTable'

let opened: Awaited<ReturnType<typeof openTestTable>>
afterEach(() => opened.close())

test('a straddle doubles the amount to call, and its player acts last before the flop', async () => {
  opened = await openTestTable({ straddle: true })
  const [button, small, big] = await opened.three()
  expect((await button.ask('StraddleRequest', { straddle: true })).err).toBeNull()
  opened.deal()
  const { details } = await button.next('StartGameResponse')
  expect(Object.values(details).map(({ betAmount }) => betAmount)).toEqual([4, 1, 2])

  const turnOf = ({ userId }: TestPlayer) => button.next('TimeRemainResponse', (turn) => turn.userId === userId)
  expect(await turnOf(small)).toMatchObject({ callAmount: 3, showList: { scrollMinVal: 8 } })
  await small.ask('CallRequest')
  await turnOf(big)
  await big.ask('CallRequest')
  expect(await turnOf(button)).toMatchObject({ callAmount: 0, showList: { check: true, raised: true } })
})

test('at an anonymous table players do not see the names of others, and cannot chat', async () => {
  opened = await openTestTable({ anonymous: true, bots: 1 })
  const guest = await opened.guest(5)
  const watcher = await opened.guest(6)
  await guest.sit(3, 100)
  await guest.ask('ChatMessageRequest', { message: 'It is me, Guest 5' })
  await watcher.next('SpectatorResponse')
  const { answer } = await watcher.ask('GameStatisticsRequest')
  expect(answer).toMatchObject({ usersProfitLossList: [{ userName: 'Player 1' }, { userName: 'Player 4' }] })
  expect(JSON.stringify(watcher.heard)).not.toContain('Guest 5')
  expect(JSON.stringify(guest.heard)).toContain('Guest 5')
})

/** Returns the players of a hand in seat order, with their blinds. */
async function blindsOf(guest: TestPlayer, hand: number) {
  const { details } = await guest.next('StartGameResponse', ({ playGroupId }) => playGroupId % 10 === hand)
  return Object.values(details).map(({ userId, sb, bb }) => `${userId}${sb ? ' small' : ''}${bb ? ' big' : ''}`)
}

test('when the button leaves and two players remain, the previous big blind pays the small blind', async () => {
  opened = await openTestTable()
  const [button, small, big] = await opened.three()
  opened.deal()
  expect(await blindsOf(big, 1)).toEqual(['1', '2 small', '3 big'])
  await button.ask('QuitTableRequest')
  await big.next('TimeRemainResponse', ({ userId }) => userId === small.userId)
  await small.ask('FoldRequest')
  expect(await blindsOf(big, 2)).toEqual(['2 big', '3 small'])
})

test('when the small blind leaves, no player is skipped for the big blind', async () => {
  opened = await openTestTable()
  const [button, small, big] = await opened.three()
  const next = await opened.guest(4)
  await next.sit(3, 100)
  opened.deal()
  expect(await blindsOf(big, 1)).toEqual(['1', '2 small', '3 big', '4'])
  await small.ask('QuitTableRequest')
  for (const { ask, userId } of [next, button]) {
    await big.next('TimeRemainResponse', (turn) => turn.userId === userId)
    await ask('FoldRequest')
  }
  expect(await blindsOf(big, 2)).toEqual(['1', '3 small', '4 big'])
})

test.each([
  ['button, no player pays the big blind twice in a row', 1, false, ['1 big', '4', '2', '3 small']],
  ['small blind, no player pays the big blind twice in a row', 3, false, ['1 big', '2', '4', '3 small']],
  ['button, a player who waits for the big blind still gets it next', 1, true, ['1', '4', '2', '3 small', '5 big']],
])('when a player sits down to the left of the %s', async (_, seat, isAwaited, blinds) => {
  opened = await openTestTable()
  opened.hold()
  const [button, small, big] = [await opened.guest(1), await opened.guest(2), await opened.guest(3)]
  for (const [index, { sit }] of [button, small, big].entries()) await sit(index * 2, 100)
  opened.deal()
  expect(await blindsOf(big, 1)).toEqual(['1', '2 small', '3 big'])
  await (await opened.guest(4)).sit(seat, 100)
  if (isAwaited) {
    await (await opened.guest(5)).sit(5, 100)
    opened.table.findPlayer(5)!.waitsForBigBlind = true
  }
  for (const { ask, userId } of [button, small]) {
    await big.next('TimeRemainResponse', (turn) => turn.userId === userId)
    await ask('FoldRequest')
  }
  expect(await blindsOf(big, 2)).toEqual(blinds)
})
