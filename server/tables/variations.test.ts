import { openTestTable, type TestPlayer } from './testTable'

let setup: Awaited<ReturnType<typeof openTestTable>>
afterEach(() => setup.close())

test('a straddle doubles the amount to call, and its player acts last before the flop', async () => {
  setup = await openTestTable({ straddle: true })
  const [button, small, big] = await setup.seatThreePlayers()
  expect((await button.send('StraddleRequest', { straddle: true })).err).toBeNull()
  expect((await button.send('InitRequest')).answer).toMatchObject({ isStraddle: 1, straddleCheckBox: true })
  setup.deal()
  const { details } = await button.waitFor('StartGameResponse')
  expect(Object.values(details).map(({ betAmount }) => betAmount)).toEqual([4, 1, 2])

  const waitForTurn = ({ userId }: TestPlayer) => button.waitFor('TimeRemainResponse', (turn) => turn.userId === userId)
  expect(await waitForTurn(small)).toMatchObject({ callAmount: 3, showList: { scrollMinVal: 8 } })
  await small.send('CallRequest')
  await waitForTurn(big)
  await big.send('CallRequest')
  expect(await waitForTurn(button)).toMatchObject({ callAmount: 0, showList: { check: true, raised: true } })
})

test.each([
  ['would be all in with a straddle', true, 400],
  ['has turned "Straddle" off again', false, 10_000],
])('a player who %s does not straddle', async (_, straddle, stack) => {
  setup = await openTestTable({ straddle: true })
  const [button] = await setup.seatThreePlayers()
  for (const isOn of [true, straddle]) await button.send('StraddleRequest', { straddle: isOn })
  setup.table.findPlayer(1)!.stack = stack
  setup.deal()
  const { details } = await button.waitFor('StartGameResponse')
  expect(Object.values(details).map(({ betAmount }) => betAmount)).toEqual([0, 1, 2])
})

test.each([
  ['post it, unless they pay a blind anyway', false, [2, 1, 2]],
  ['do not pay it in addition to a straddle', true, [4, 1, 2]],
])('players who owe a big blind %s', async (_, straddles, bets) => {
  setup = await openTestTable({ straddle: true })
  const [button] = await setup.seatThreePlayers()
  for (const player of setup.table.players) Object.assign(player, { postsBigBlind: true, straddles })
  setup.deal()
  const { details } = await button.waitFor('StartGameResponse')
  expect(Object.values(details).map(({ betAmount }) => betAmount)).toEqual(bets)
})

test('at an anonymous table players do not see the names of others, and cannot chat', async () => {
  setup = await openTestTable({ anonymous: true, bots: 1 })
  const player = await setup.connectPlayer(5)
  const spectator = await setup.connectPlayer(6)
  await player.sit(3, 100)
  await player.send('ChatMessageRequest', { message: 'It is me, Guest 5' })
  await spectator.waitFor('SpectatorResponse')
  const { answer } = await spectator.send('GameStatisticsRequest')
  expect(answer).toMatchObject({ usersProfitLossList: [{ userName: 'Player 1' }, { userName: 'Player 4' }] })
  expect(JSON.stringify(spectator.received)).not.toContain('Guest 5')
  expect(JSON.stringify(player.received)).toContain('Guest 5')
})

/** Returns the players of a hand in seat order, with their blinds. */
async function listBlinds(player: TestPlayer, hand: number) {
  const { details } = await player.waitFor('StartGameResponse', ({ playGroupId }) => playGroupId % 10 === hand)
  return Object.values(details).map(({ userId, sb, bb }) => `${userId}${sb ? ' small' : ''}${bb ? ' big' : ''}`)
}

test('a player who waits for the big blind is only dealt in when they pay it', async () => {
  setup = await openTestTable()
  const [button, small] = await setup.seatThreePlayers()
  const waiting = await setup.connectPlayer(4)
  await waiting.sit(3, 100)
  setup.table.findPlayer(4)!.waitsForBigBlind = true
  // The player chooses to post a big blind, and changes their mind.
  for (const status of [1, 0]) await waiting.send('waitBBStateRequest', { status })
  setup.deal()
  for (const { send, userId } of [button, small]) {
    await waiting.waitFor('TimeRemainResponse', (turn) => turn.userId === userId)
    await send('FoldRequest')
  }
  expect(await listBlinds(waiting, 2)).toEqual(['1', '2', '3 small', '4 big'])
  expect(waiting.getMessages('StartGameResponse').map(({ playing }) => playing)).toEqual([false, true])
})

test('when the button leaves and two players remain, the previous big blind pays the small blind', async () => {
  setup = await openTestTable()
  const [button, small, big] = await setup.seatThreePlayers()
  setup.deal()
  expect(await listBlinds(big, 1)).toEqual(['1', '2 small', '3 big'])
  await button.send('QuitTableRequest')
  await big.waitFor('TimeRemainResponse', ({ userId }) => userId === small.userId)
  await small.send('FoldRequest')
  expect(await listBlinds(big, 2)).toEqual(['2 big', '3 small'])
})

test('when the small blind leaves, no player is skipped for the big blind', async () => {
  setup = await openTestTable()
  const [button, small, big] = await setup.seatThreePlayers()
  const next = await setup.connectPlayer(4)
  await next.sit(3, 100)
  setup.deal()
  expect(await listBlinds(big, 1)).toEqual(['1', '2 small', '3 big', '4'])
  await small.send('QuitTableRequest')
  for (const { send, userId } of [next, button]) {
    await big.waitFor('TimeRemainResponse', (turn) => turn.userId === userId)
    await send('FoldRequest')
  }
  expect(await listBlinds(big, 2)).toEqual(['1', '3 small', '4 big'])
})

test.each([
  ['button, no player pays the big blind twice in a row', 1, false, ['1 big', '4', '2', '3 small']],
  ['small blind, no player pays the big blind twice in a row', 3, false, ['1 big', '2', '4', '3 small']],
  ['button, a player who waits for the big blind still gets it next', 1, true, ['1', '4', '2', '3 small', '5 big']],
])('when a player sits down to the left of the %s', async (_, seat, isAwaited, blinds) => {
  setup = await openTestTable()
  setup.pauseDealing()
  const [button, small, big] = [
    await setup.connectPlayer(1),
    await setup.connectPlayer(2),
    await setup.connectPlayer(3),
  ]
  for (const [index, { sit }] of [button, small, big].entries()) await sit(index * 2, 100)
  setup.deal()
  expect(await listBlinds(big, 1)).toEqual(['1', '2 small', '3 big'])
  await (await setup.connectPlayer(4)).sit(seat, 100)
  if (isAwaited) {
    await (await setup.connectPlayer(5)).sit(5, 100)
    setup.table.findPlayer(5)!.waitsForBigBlind = true
  }
  for (const { send, userId } of [button, small]) {
    await big.waitFor('TimeRemainResponse', (turn) => turn.userId === userId)
    await send('FoldRequest')
  }
  expect(await listBlinds(big, 2)).toEqual(blinds)
})
