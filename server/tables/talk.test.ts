import { openTestTable } from './testTable'

let setup: Awaited<ReturnType<typeof openTestTable>>
afterEach(() => setup.close())

test('a chat message is sent to everyone, including its writer, and kept in the history', async () => {
  setup = await openTestTable()
  const writer = await setup.connectPlayer(5)
  const reader = await setup.connectPlayer(6)
  await writer.sit(2, 40)
  await writer.send('ChatMessageRequest', { message: ` ${'x'.repeat(600)}` })
  await writer.send('ChatMessageRequest', { message: '  ' })
  const message = await reader.waitFor('ChatMessageResponse')
  expect(message).toMatchObject({
    userId: 5,
    userName: 'Guest 5',
    tableIndex: 2,
    chatBubble: true,
    message: 'x'.repeat(500),
  })
  expect(writer.getMessages('ChatMessageResponse')).toHaveLength(1)
  const { answer } = await reader.send('LoadChatRequest')
  expect(answer).toMatchObject({ chatHistory: [{ userId: 5, messageId: 1 }], isMute: false })
})

test('only a moderator can warn and mute players and delete messages', async () => {
  setup = await openTestTable()
  const details = { userId: 9, userName: 'Mod', realBalance: 0, practiceBalance: 0, isModerator: true }
  setup.accounts.signIn('s9', details)
  const writer = await setup.connectPlayer(5)
  const moderator = await setup.connectPlayer(9)
  await writer.send('ChatMessageRequest', { message: 'rude' })
  const mute = { userId: 5, buttonType: 3, reason: 'Muted Chat', MuteTime: 60 }
  expect((await writer.send('ChatManageRequest', mute)).err).toBe("You can't moderate this player.")
  await moderator.send('ChatManageRequest', { userId: 5, buttonType: 1, reason: 'Be kind' })
  expect(await writer.waitFor('WarnResponse')).toMatchObject({
    userId: 5,
    userName: '',
    reason: 'Be kind',
    isWarn: true,
  })
  await moderator.send('ChatManageRequest', { userId: 5, buttonType: 2, messageId: 1 })
  expect(await writer.waitFor('DeleteResponse')).toMatchObject({ chatHistory: [{ messageId: 2, message: 'Be kind' }] })
  await moderator.send('ChatManageRequest', mute)
  expect(await writer.waitFor('MuteResponse')).toMatchObject({ userId: 5, isMute: true })
  expect(moderator.getMessages('MuteResponse')).toEqual([])
  await writer.send('ChatMessageRequest', { message: 'again' })
  expect(moderator.getMessages('ChatMessageResponse')).toHaveLength(1)
  await moderator.send('ChatManageRequest', { ...mute, MuteTime: 0.01 })
  await writer.waitFor('MuteResponse', ({ isMute }) => !isMute)
  await writer.send('ChatMessageRequest', { message: 'sorry' })
  await moderator.waitFor('ChatMessageResponse', ({ message }) => message === 'sorry')
})

test('a note can be saved about any player, even one called "__proto__"', async () => {
  setup = await openTestTable()
  const player = await setup.connectPlayer(5)
  await player.send('PlayerNotesRequest', { userName: '__proto__', color: '#BB4562', message: 'bluffs' })
  const { players } = await player.waitFor('PlayerNotesResponse')
  expect(Object.entries(players)).toEqual([['__proto__', { name: '__proto__', color: '#BB4562', message: 'bluffs' }]])
})

test('changed preferences are returned, without their invalid values', async () => {
  setup = await openTestTable()
  const player = await setup.connectPlayer(5)
  const themeEngineObject = { tableType: 3, vibration: 'loud', customBet: { blind: 0, preFlop: { 1: '5x', 2: '<b>' } } }
  await player.send('ThemeEngineRequest', { themeEngineObject: { customBet: 5 } })
  await player.send('ThemeEngineRequest', { themeEngineObject })
  expect(
    await player.waitFor('ThemeEngineResponse', ({ themeEngineObject }) => themeEngineObject?.tableType === 3),
  ).toMatchObject({
    themeEngineObject: {
      tableType: 3,
      vibration: 1,
      avatarNumber: 6,
      customBet: { blind: 0, preFlop: { 1: '5x' }, postFlop: { 2: '50%' } },
    },
  })
})

test('a played hand is included in the hand history and in the statistics', async () => {
  setup = await openTestTable({
    bots: 1,
    hands: [
      {
        holeCards: { 0: 'spade_14,heart_14', 3: 'club_2,diamond_7' },
        board: 'club_14,heart_9,spade_5,diamond_3,club_10',
        actions: { 0: ['raise 6', 'raise 10'] },
      },
      { actions: { 0: ['fold'] } },
    ],
  })
  const player = await setup.connectPlayer(5)
  await player.sit(3, 100)
  const first = await player.waitFor('TimeRemainResponse', ({ userId }) => userId === 5)
  await player.send('CallRequest')
  const second = await player.waitFor(
    'TimeRemainResponse',
    ({ userId }) => userId === 5,
    player.received.indexOf(first) + 1,
  )
  await player.send('CheckRequest')
  await player.waitFor('TimeRemainResponse', ({ userId }) => userId === 5, player.received.indexOf(second) + 1)
  await player.send('FoldRequest')
  await player.waitFor('WinnerResponse')
  const { answer } = await player.send('HandHistoryRequest', { handIndex: 1 })
  const hand = (answer as unknown as { data: { hands: unknown[] } }).data.hands.at(-1)
  expect(hand).toMatchObject({
    totalPot: 22,
    communityCards: ['club_14', 'heart_9', 'spade_5'],
    openingBalance: 100,
    closingBalance: 94,
    playerDetails: [
      { username: 'Guest 5', playerPosition: 'BB', winnings: -6, holeCards: ['club_2', 'diamond_7'] },
      { playerPosition: 'BTN', winnings: 6, holeCards: ['back_card', 'back_card'] },
    ],
  })
  expect(Object.keys((hand as { roundDetails: object }).roundDetails)).toEqual(['PREFLOP', 'FLOP'])
  expect((await player.send('PlayerStatsRequest', { userId: 1000070 })).answer).toMatchObject({
    playerStats: { vpip: 100, pfr: 100, cBet: 100 },
  })
  expect((await player.send('GameStatisticsRequest')).answer).toMatchObject({
    totalBuyIn: 100,
    profit: -6,
    flopSeen: 1,
  })
})

test('a player can buy chips up to the limit; chips bought during a hand are added when it is over', async () => {
  setup = await openTestTable({ bots: 1, hands: [{ actions: { 0: ['raise 6'] } }] })
  const player = await setup.connectPlayer(5)
  await player.sit(3, 100)
  await player.waitFor('TimeRemainResponse', ({ userId }) => userId === 5)
  expect((await player.send('TopupLoadRequest')).answer).toMatchObject({
    topupLoad: true,
    minimumBuyIn: 1,
    maximumBuyIn: 102,
    balance: 900,
  })
  for (const topupAmount of [103, -50]) await player.send('TopupRequest', { topupAmount })
  expect(setup.accounts.findByUserId(5)!.realBalance).toBe(900)
  // The second amount is refused, because it exceeds the limit together with the first.
  for (const topupAmount of [50, 53, 52]) await player.send('TopupRequest', { topupAmount })
  expect(setup.table.findPlayer(5)).toMatchObject({ stack: 9800, topUp: 10_200 })
  expect(setup.accounts.findByUserId(5)!.realBalance).toBe(798)
  setup.pauseDealing()
  await player.send('FoldRequest')
  await player.waitFor('ResetResponse')
  expect(setup.table.findPlayer(5)).toMatchObject({ stack: 20_000, topUp: 0 })
})

test('chips bought between two hands are shown at once', async () => {
  setup = await openTestTable()
  const player = await setup.connectPlayer(5)
  const spectator = await setup.connectPlayer(6)
  await player.sit(3, 100)
  await player.send('TopupRequest', { topupAmount: 50 })
  for (const viewer of [player, spectator])
    await viewer.waitFor('UserJoinActionResponse', ({ tempBetBalance }) => tempBetBalance === 150)
})
