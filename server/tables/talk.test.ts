import { openTestTable } from './testTable'

let opened: Awaited<ReturnType<typeof openTestTable>>
afterEach(() => opened.close())

test('a chat message is sent to everyone, including its writer, and kept in the history', async () => {
  opened = await openTestTable()
  const writer = await opened.guest(5)
  const reader = await opened.guest(6)
  await writer.sit(2, 40)
  await writer.ask('ChatMessageRequest', { message: ` ${'x'.repeat(600)}` })
  await writer.ask('ChatMessageRequest', { message: '  ' })
  const line = await reader.next('ChatMessageResponse')
  expect(line).toMatchObject({
    userId: 5,
    userName: 'Guest 5',
    tableIndex: 2,
    chatBubble: true,
    message: 'x'.repeat(500),
  })
  expect(writer.all('ChatMessageResponse')).toHaveLength(1)
  const { answer } = await reader.ask('LoadChatRequest')
  expect(answer).toMatchObject({ chatHistory: [{ userId: 5, messageId: 1 }], isMute: false })
})

test('only a moderator can warn and mute players and delete messages', async () => {
  opened = await openTestTable()
  const details = { userId: 9, userName: 'Mod', realBalance: 0, practiceBalance: 0, isModerator: true }
  opened.accounts.signIn('s9', details)
  const writer = await opened.guest(5)
  const moderator = await opened.guest(9)
  await writer.ask('ChatMessageRequest', { message: 'rude' })
  const mute = { userId: 5, buttonType: 3, reason: 'Muted Chat', MuteTime: 60 }
  expect((await writer.ask('ChatManageRequest', mute)).err).toBe("You can't moderate this player.")
  await moderator.ask('ChatManageRequest', { userId: 5, buttonType: 1, reason: 'Be kind' })
  expect(await writer.next('WarnResponse')).toMatchObject({
    userId: 5,
    userName: '',
    reason: 'Be kind',
    isWarn: true,
  })
  await moderator.ask('ChatManageRequest', { userId: 5, buttonType: 2, messageId: 1 })
  expect(await writer.next('DeleteResponse')).toMatchObject({ chatHistory: [{ messageId: 2, message: 'Be kind' }] })
  await moderator.ask('ChatManageRequest', mute)
  expect(await writer.next('MuteResponse')).toMatchObject({ userId: 5, isMute: true })
  expect(moderator.all('MuteResponse')).toEqual([])
  await writer.ask('ChatMessageRequest', { message: 'again' })
  expect(moderator.all('ChatMessageResponse')).toHaveLength(1)
  await moderator.ask('ChatManageRequest', { ...mute, MuteTime: 0.01 })
  await writer.next('MuteResponse', ({ isMute }) => !isMute)
  await writer.ask('ChatMessageRequest', { message: 'sorry' })
  await moderator.next('ChatMessageResponse', ({ message }) => message === 'sorry')
})

test('a note can be saved about any player, even one called "__proto__"', async () => {
  opened = await openTestTable()
  const guest = await opened.guest(5)
  await guest.ask('PlayerNotesRequest', { userName: '__proto__', color: '#BB4562', message: 'bluffs' })
  const { players } = await guest.next('PlayerNotesResponse')
  expect(Object.entries(players)).toEqual([['__proto__', { name: '__proto__', color: '#BB4562', message: 'bluffs' }]])
})

test('changed preferences are returned, without their invalid values', async () => {
  opened = await openTestTable()
  const guest = await opened.guest(5)
  const themeEngineObject = { tableType: 3, vibration: 'loud', customBet: { blind: 0, preFlop: { 1: '5x', 2: '<b>' } } }
  await guest.ask('ThemeEngineRequest', { themeEngineObject: { customBet: 5 } })
  await guest.ask('ThemeEngineRequest', { themeEngineObject })
  expect(
    await guest.next('ThemeEngineResponse', ({ themeEngineObject }) => themeEngineObject?.tableType === 3),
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
  opened = await openTestTable({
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
  const guest = await opened.guest(5)
  await guest.sit(3, 100)
  const first = await guest.next('TimeRemainResponse', ({ userId }) => userId === 5)
  await guest.ask('CallRequest')
  const second = await guest.next('TimeRemainResponse', ({ userId }) => userId === 5, guest.heard.indexOf(first) + 1)
  await guest.ask('CheckRequest')
  await guest.next('TimeRemainResponse', ({ userId }) => userId === 5, guest.heard.indexOf(second) + 1)
  await guest.ask('FoldRequest')
  await guest.next('WinnerResponse')
  const { answer } = await guest.ask('HandHistoryRequest', { handIndex: 1 })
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
  expect((await guest.ask('PlayerStatsRequest', { userId: 1000070 })).answer).toMatchObject({
    playerStats: { vpip: 100, pfr: 100, cBet: 100 },
  })
  expect((await guest.ask('GameStatisticsRequest')).answer).toMatchObject({ totalBuyIn: 100, profit: -6, flopSeen: 1 })
})

test('a player can buy chips up to the limit; chips bought during a hand are added when it is over', async () => {
  opened = await openTestTable({ bots: 1, hands: [{ actions: { 0: ['raise 6'] } }] })
  const guest = await opened.guest(5)
  await guest.sit(3, 100)
  await guest.next('TimeRemainResponse', ({ userId }) => userId === 5)
  expect((await guest.ask('TopupLoadRequest')).answer).toMatchObject({
    topupLoad: true,
    maximumBuyIn: 102,
    balance: 900,
  })
  await guest.ask('TopupRequest', { topupAmount: 103 })
  expect(opened.accounts.findByUserId(5)!.realBalance).toBe(900)
  await guest.ask('TopupRequest', { topupAmount: 50 })
  expect(opened.table.findPlayer(5)).toMatchObject({ stack: 9800, topUp: 5000 })
  opened.hold()
  await guest.ask('FoldRequest')
  await guest.next('ResetResponse')
  expect(opened.table.findPlayer(5)).toMatchObject({ stack: 14800, topUp: 0 })
})

test('chips bought between two hands are shown at once', async () => {
  opened = await openTestTable()
  const guest = await opened.guest(5)
  const watcher = await opened.guest(6)
  await guest.sit(3, 100)
  await guest.ask('TopupRequest', { topupAmount: 50 })
  for (const one of [guest, watcher])
    await one.next('UserJoinActionResponse', ({ tempBetBalance }) => tempBetBalance === 150)
})
