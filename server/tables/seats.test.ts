import type { StartGameResponse } from '#poker/services/protocol/hand'
import { until } from '#shared/testing/until'
import { Accounts } from '../accounts'
import { createDefaultTables } from '../lobby/tableSeeds'
import { handlePlayerReturn, markDisconnected, countMissedTurn, vacateSeat } from './seating'
import { Tables } from './Tables'
import { openTestTable, type TestPlayer } from './testTable'

let opened: Awaited<ReturnType<typeof openTestTable>>
afterEach(() => opened.close())

const seatActions = (guest: TestPlayer) =>
  guest.all('UserSeatActionResponse').map(({ actionPerformed, userId, header }) => [actionPerformed, userId, header])
const moneyOf = (userId: number) => opened.accounts.findByUserId(userId)!.realBalance

test('a seat is reserved for the player who tapped it first, until they release it', async () => {
  opened = await openTestTable()
  const first = await opened.guest(5)
  const second = await opened.guest(6)
  await first.ask('ReservedRequest', { tableIndex: 2, reserve: true })
  await second.ask('ReservedRequest', { tableIndex: 2, reserve: true })
  expect(seatActions(first)).toEqual([
    ['reservedaction', 5, 0],
    ['reservedtimeraction', 5, 0],
  ])
  expect(seatActions(second)).toEqual([
    ['reservedaction', 5, 0],
    ['reservedaction', 6, 102],
  ])
  await first.ask('ReservedRequest', { tableIndex: 2, reserve: true })
  expect(seatActions(first)).toHaveLength(4)
  expect(first.all('UserSeatActionResponse')[0]).toMatchObject({ balance: 1000, minBuyIn: 40, reservedTimer: 60 })
  expect(second.all('UserSeatActionResponse')[0]).not.toHaveProperty('balance')
  await first.ask('ReservedRequest', { tableIndex: 2, reserve: false })
  await second.next('UserSeatActionResponse', ({ actionPerformed }) => actionPerformed === 'reservedcancelaction')
  expect(await second.sit(2, 40)).toMatchObject({ answer: { errorCode: 0, tempBetBalance: 40 } })
  expect(moneyOf(6)).toBe(960)
})

test.each(['ReservedRequest', 'StandRequest'] as const)(
  'a "%s" releases a reserved seat, but only if it names that seat',
  async (type) => {
    opened = await openTestTable()
    const guest = await opened.guest(5)
    await guest.ask('ReservedRequest', { tableIndex: 2, reserve: true })
    await guest.ask(type, { tableIndex: 3, reserve: false })
    expect(opened.table.findPlayer(5)?.seat).toBe(2)
    await guest.ask(type, { tableIndex: 2, reserve: false })
    expect(opened.table.findPlayer(5)).toBeUndefined()
  },
)

test('the offered maximum buy-in is limited by the balance', async () => {
  opened = await openTestTable({ maxBuyIn: 5000 })
  const guest = await opened.guest(5)
  await guest.ask('ReservedRequest', { tableIndex: 2, reserve: true })
  expect(guest.all('UserSeatActionResponse')[0]).toMatchObject({ balance: 1000, maxBuyIn: 1000 })
})

test.each([
  ['-75.1', 109],
  ['', 109],
  ['50', 0],
])('a table that requires a location answers latitude "%s" with code %d', async (latitude, header) => {
  opened = await openTestTable({ requiresLocation: true })
  const guest = await opened.guest(5)
  expect(guest.all('InitResponse')[0]).toMatchObject({ isGeoRestrict: 1 })
  await guest.ask('ReservedRequest', { tableIndex: 2, reserve: true, latitude, longitude: latitude })
  expect(guest.all('UserSeatActionResponse')[0]).toMatchObject({ header })
})

test('a reservation times out, even if the connection is lost', async () => {
  opened = await openTestTable({ reservationSeconds: 0.05 })
  const watcher = await opened.guest(4)
  const slow = await opened.guest(5)
  await slow.ask('ReservedRequest', { tableIndex: 2, reserve: true })
  await slow.next('UserSeatActionResponse', ({ actionPerformed }) => actionPerformed === 'reservedcancelaction')
  expect(await slow.ask('JoinTableRequest', { tempBalance: '50' })).toMatchObject({ answer: { errorCode: 1 } })
  expect(moneyOf(5)).toBe(1000)

  const from = watcher.heard.length
  await slow.ask('ReservedRequest', { tableIndex: 3, reserve: true })
  slow.socket.disconnect()
  await watcher.next(
    'UserSeatActionResponse',
    ({ actionPerformed }) => actionPerformed === 'reservedcancelaction',
    from,
  )
  expect(opened.table.players).toEqual([])
})

test.each([['39.99'], ['200.01'], ['NaN'], ['Infinity'], ['-50'], [undefined]])(
  'a buy-in of %s is refused',
  async (tempBalance) => {
    opened = await openTestTable()
    const guest = await opened.guest(5)
    await guest.ask('ReservedRequest', { tableIndex: 0, reserve: true })
    expect(await guest.ask('JoinTableRequest', { tempBalance })).toMatchObject({
      answer: { errorCode: 1, tableIndex: 0 },
    })
    expect(moneyOf(5)).toBe(1000)
    expect(opened.table.players).toEqual([])
  },
)

test('a player who returns soon must buy in for the stack they left with', async () => {
  opened = await openTestTable({ antiBankingMinutes: 30 })
  const guest = await opened.guest(5)
  await guest.sit(2, 100)
  opened.table.findPlayer(5)!.stack = 25_050
  await guest.ask('StandRequest', { tableIndex: 2 })
  const from = guest.heard.length
  await guest.ask('ReservedRequest', { tableIndex: 0, reserve: true })
  expect(await guest.next('UserSeatActionResponse', undefined, from)).toMatchObject({
    minBuyIn: 250.5,
    maxBuyIn: 250.5,
    antiBanking: 1,
    antiBankingTime: 30,
  })
  expect(await guest.ask('JoinTableRequest', { tempBalance: '100' })).toMatchObject({ answer: { errorCode: 1 } })
  expect(await guest.sit(0, 250.5)).toMatchObject({ answer: { errorCode: 0 } })
})

test('a buy-in that arrives twice is only paid once', async () => {
  opened = await openTestTable()
  const guest = await opened.guest(5)
  await guest.sit(0, 100)
  expect(await guest.ask('JoinTableRequest', { tempBalance: '100', tableIndex: 0 })).toEqual({ err: null })
  expect(moneyOf(5)).toBe(900)
})

test('a player who does not act gets the time bank, then folds, and after two such turns sits out', async () => {
  opened = await openTestTable({
    turnSeconds: 0.03,
    timeBankSeconds: 0.03,
    bots: 1,
    hands: [{ actions: { 0: ['raise 6'] } }, { actions: { 0: ['raise 6'] } }],
  })
  const guest = await opened.guest(5)
  await guest.sit(3, 100)
  await guest.next('SitOutResponse', ({ userId, sitOut }) => userId === 5 && sitOut)
  const turns = guest.all('TimeRemainResponse').filter(({ userId }) => userId === 5)
  expect(turns.slice(0, 2).map(({ extraTime }) => extraTime)).toEqual([false, true])
  expect(guest.all('UserButtonActionResponse').filter(({ userId }) => userId === 5)).toHaveLength(2)
  await guest.next('UserSeatActionResponse', ({ actionPerformed }) => actionPerformed === 'sitaction')
  const from = guest.heard.length
  await guest.ask('SitoutRequest', { sitOut: false })
  await guest.next('StartGameResponse', ({ playing }) => playing, from)
})

test('a player who acts again after two missed turns is dealt in again, unless they asked to sit out', async () => {
  opened = await openTestTable()
  const { table } = opened
  const [absent, tired, leaving] = await opened.three()
  opened.deal()
  await absent.next('TimeRemainResponse')
  for (const userId of [1, 1, 3, 3]) countMissedTurn(table, table.findPlayer(userId)!)
  await tired.ask('SitoutRequest', { sitOut: true })
  for (const { ask } of [absent, tired]) await ask('CallRequest')
  expect(table.players.map(({ sitsOutNext }) => sitsOutNext)).toEqual([false, true, true])
  // Leaving the table during a turn doesn't count as acting.
  await leaving.ask('QuitTableRequest')
  const told = tired.all('SitOutResponse').map(({ userId, sitOut }) => [userId, sitOut])
  expect(told).toEqual([
    [1, true],
    [3, true],
    [2, true],
    [1, false],
  ])
})

test('after sitting out, a player waits for the big blind or posts one to play at once', async () => {
  opened = await openTestTable({ bots: 3, pace: 0.01 })
  const guest = await opened.guest(5)
  await guest.sit(1, 100)
  guest.socket.on('response', ({ classObj: { action, userId } }) => {
    if (action === 'TimeRemainResponse' && userId === 5) void guest.ask('FoldRequest')
  })
  const comeBack = async () => {
    await guest.ask('SitoutRequest', { sitOut: true })
    const dealt = await guest.next('StartGameResponse', ({ sitOut }) => sitOut, guest.heard.length)
    opened.hold()
    // The player still has a seat and can look at their results.
    for (const told of [dealt, (await guest.ask('InitRequest')).answer])
      expect(told).toMatchObject({ playing: false, playerInGame: true })
    const from = guest.heard.length
    await guest.ask('SitoutRequest', { sitOut: false })
    return guest.next('UserSeatActionResponse', ({ actionPerformed }) => actionPerformed === 'backaction', from)
  }
  const isDealt = ({ playing }: { playing: boolean }) => playing
  const own = ({ details }: StartGameResponse) => Object.values(details).find(({ userId }) => userId === 5)!

  expect(await comeBack()).toMatchObject({ autoPostBB: 1, autoPostBBButtonClicked: false })
  opened.deal()
  const waited = await guest.next('StartGameResponse', isDealt, guest.heard.length)
  expect(own(waited)).toMatchObject({ bb: true, betAmount: 2 })
  expect(waited.autoPostBB).toBe(0)

  const back = await comeBack()
  await guest.ask('waitBBStateRequest', { status: 1 })
  // The second request of a double tap, which arrives late.
  await guest.ask('SitoutRequest', { sitOut: false })
  opened.deal()
  const next = await guest.next('StartGameResponse', undefined, guest.heard.indexOf(back))
  expect(own(next)).toMatchObject({ betAmount: 2 })
})

test.each([
  ['takes the same seat again before the next deal owes no blind', { seat: 0, hands: 0 }, 0],
  ['takes another seat before the next deal owes a blind', { seat: 4, hands: 0 }, 1],
  ['takes the same seat again a hand later owes a blind', { seat: 0, hands: 1 }, 1],
  ['changes seats before the first hand owes no blind', { seat: 4, hands: 0, promptedAt: 0 }, 0],
  ['had sat out before leaving owes a blind', { seat: 0, hands: 0, hasMissedDeal: true }, 1],
  ['comes back after a whole round owes no blind', { seat: 4, hands: 7 }, 0],
  ['had lost all chips owes no blind', { seat: 0, hands: 1, stack: 0 }, 0],
])('after leaving the seat, a player who %s', async (_, { seat, hands, ...before }, autoPostBB) => {
  opened = await openTestTable()
  const { table } = opened
  const [guest] = await opened.three()
  expect(guest.all('JoinTableResponse')[0]).toMatchObject({ autoPostBB: 0 })
  Object.assign(table.findPlayer(1)!, { promptedAt: 1, ...before })
  await guest.ask('StandRequest', { tableIndex: 0 })
  table.handsPlayed += hands
  expect(await guest.sit(seat, 100)).toMatchObject({ answer: { autoPostBB } })
})

test('a hand goes on while a player is disconnected, and a reconnect shows its current state', async () => {
  opened = await openTestTable({ bots: 1, hands: [{ actions: { 0: ['raise 6'] } }] })
  // Antes are in the pot before any bets are collected.
  opened.table.stakes.ante = 50
  const watcher = await opened.guest(4)
  const guest = await opened.guest(5)
  await guest.sit(3, 100)
  await guest.next('TimeRemainResponse', ({ userId }) => userId === 5)
  expect(opened.table.play!.log.slice(0, 2)).toMatchObject([{ amount: 100 }, { amount: 200 }])
  guest.socket.disconnect()
  expect(await watcher.next('StateChangeResponse')).toMatchObject({ userId: 5, tableIndex: 3, status: 2 })
  const back = await opened.guest(5)
  expect(back.all('InitResponse')[0]).toMatchObject({
    playGroupId: 7000001,
    playing: true,
    potAmount: 9,
    potBetOrder: {},
    spectators: { details: { 0: { betAmount: 6, lastAction: 'RAISEDACTION' }, 1: { status: 0 } } },
    timerResponse: { userId: 5, loggedInUserId: 5, callAmount: 4, timerInitiator: 1 },
  })
  await watcher.next('StateChangeResponse', ({ status }) => status === 0)
  expect(await back.ask('CallRequest')).toEqual({ err: null })
})

test.each([
  ['ping timeout', true],
  ['transport close', false],
])('a player whose connection ends with "%s" during their turn gets the time bank: %s', async (reason, isAwaited) => {
  opened = await openTestTable({
    bots: 1,
    turnSeconds: 0.3,
    timeBankSeconds: 0.3,
    hands: [{ actions: { 0: ['raise 6'] } }],
  })
  const watcher = await opened.guest(4)
  const guest = await opened.guest(5)
  await guest.sit(3, 100)
  await guest.next('TimeRemainResponse', ({ userId }) => userId === 5)
  const [, line] = [...opened.lines().values()]
  line!.conn.emit('close', reason)
  await watcher.next(
    'UserButtonActionResponse',
    ({ userId, actionPerformed }) => userId === 5 && actionPerformed === 'Fold',
  )
  const turns = watcher.all('TimeRemainResponse').filter(({ userId }) => userId === 5)
  expect(turns.map(({ extraTime }) => extraTime)).toEqual(isAwaited ? [false, true] : [false])
})

test('after a ping timeout, a failed reconnect does not end the grace period', async () => {
  opened = await openTestTable()
  const guest = await opened.guest(5)
  await guest.sit(3, 100)
  const [silent] = [...opened.lines().values()]
  silent!.conn.emit('close', 'ping timeout')
  const tried = await opened.connect('s5')
  tried.disconnect()
  while (opened.lines().size > 0) await new Promise(setImmediate)
  expect(opened.table.findPlayer(5)!.isConnected).toBe(true)
})

test('the newest connection of a player replaces the older one', async () => {
  opened = await openTestTable()
  const older = await opened.guest(5)
  const gone = new Promise((resolve) => older.socket.on('disconnect', resolve))
  await older.sit(1, 100)
  const newer = await opened.guest(5)
  expect(await gone).toBe('io server disconnect')
  expect(newer.all('InitResponse')[0]).toMatchObject({ spectators: { details: { 0: { userId: 5, status: 0 } } } })
  expect(opened.table.findPlayer(5)!.isConnected).toBe(true)
})

test('a player who leaves when facing a bet folds, gets the stack back, and the hand goes on', async () => {
  opened = await openTestTable({ bots: 1, hands: [{ actions: { 0: ['raise 6'] } }] })
  const guest = await opened.guest(5)
  const watcher = await opened.guest(4)
  await guest.sit(3, 100)
  await guest.next('TimeRemainResponse', ({ userId }) => userId === 5)
  expect(await guest.ask('QuitTableRequest')).toEqual({ err: null })
  expect(await guest.ask('BalanceRefreshRequest')).toMatchObject({ answer: { realBalance: 998 } })
  expect(guest.all('UserStandActionResponse')).toEqual([])
  expect(await watcher.next('WinnerResponse')).toMatchObject({
    handWinResults: '4,0,0,1000070,' + opened.table.players[0]!.stack / 100 + ',,0',
  })
})

test('when both blinds leave, the player who raises wins the pot and the next hand can begin', async () => {
  opened = await openTestTable({ maxPlayers: 3 })
  const guests = await opened.three()
  opened.deal()
  const turn = await guests[0].next('TimeRemainResponse')
  for (const guest of guests) {
    if (guest.userId !== turn.userId) expect(await guest.ask('QuitTableRequest')).toEqual({ err: null })
  }
  const winner = guests.find(({ userId }) => userId === turn.userId)!
  await winner.ask('RaiseRequest', { betAmount: 4 })
  expect(await winner.next('WinnerResponse')).toMatchObject({ userId: turn.userId, potAmount: 7 })
  expect(opened.table.findPlayer(winner.userId)!.stack).toBe(10_300)
  await winner.next('ResetResponse')
})

test('a player who is out of chips keeps the seat while a new buy-in is offered', async () => {
  const lost = { 0: 'spade_14,heart_14', 3: 'club_2,diamond_7' }
  opened = await openTestTable({
    bots: 1,
    hands: [{ holeCards: lost, board: 'club_14,heart_9,spade_5,diamond_3,club_10', actions: { 0: ['allin', 'call'] } }],
  })
  const guest = await opened.guest(5)
  await guest.sit(3, 40)
  await guest.next('TimeRemainResponse', ({ userId }) => userId === 5)
  await guest.ask('CallRequest')
  const stood = await guest.next('UserStandActionResponse')
  expect(stood).toMatchObject({ userId: 5, eligibileToPlay: 1 })
  const after = guest.heard.slice(guest.heard.indexOf(stood) + 1)
  expect(after.slice(0, 2)).toMatchObject([
    { actionPerformed: 'reservedaction', header: 0, tableIndex: 3 },
    { actionPerformed: 'reservedtimeraction', header: 0, tableIndex: 3 },
  ])
  expect(await guest.ask('JoinTableRequest', { tempBalance: '60' })).toMatchObject({ answer: { tempBetBalance: 60 } })
})

test('a player who wants to sit out also does so after an automatic buy-in', async () => {
  const holeCards = { 0: 'spade_14,heart_14', 3: 'club_2,diamond_7' }
  const board = 'club_14,heart_9,spade_5,diamond_3,club_10'
  opened = await openTestTable({ bots: 1, hands: [{ holeCards, board, actions: { 0: ['allin', 'call'] } }] })
  const guest = await opened.guest(5)
  await guest.ask('ReservedRequest', { tableIndex: 3, reserve: true })
  await guest.ask('JoinTableRequest', { tempBalance: '40', autoBuyIn: true })
  await guest.next('TimeRemainResponse', ({ userId }) => userId === 5)
  await guest.ask('SitoutRequest', { sitOut: true })
  await guest.ask('CallRequest')
  await guest.next('UserSeatActionResponse', ({ actionPerformed }) => actionPerformed === 'sitaction')
  expect(opened.table.findPlayer(5)).toMatchObject({ stack: 4000, isSitOut: true })
  expect(moneyOf(5)).toBe(920)
})

test('at a full table a player on the waiting list gets the next free seat', async () => {
  opened = await openTestTable({ maxPlayers: 2, bots: 2, pace: 0.001 })
  const guest = await opened.guest(5)
  expect(guest.all('InitResponse')[0]).toMatchObject({ waitingList: true, joinWaitList: true })
  await guest.ask('WaitingListRequest', { add: true })
  expect(guest.all('WaitingListResponse').at(-1)).toMatchObject({ joinWaitListButton: false, waitingListUserId: [5] })
  const offered = await guest.next('ReservedAutoResponse')
  const after = guest.heard.slice(guest.heard.indexOf(offered) + 1)
  expect(after[0]).toMatchObject({ actionPerformed: 'reservedaction', userId: 5, tableIndex: offered.tableIndex })
  expect(await guest.ask('JoinTableRequest', { tempBalance: '60' })).toMatchObject({ answer: { errorCode: 0 } })
})

test('when a player reserves another seat instead, the first one is offered to the waiting list', async () => {
  opened = await openTestTable({ maxPlayers: 2 })
  const [changing, waiting] = [await opened.guest(5), await opened.guest(6)]
  await changing.ask('ReservedRequest', { tableIndex: 1, reserve: true })
  // The waiting player can't afford the buy-in until their chips from another table are back.
  const { account } = opened.table.viewers.get(6)!
  account.changeBalance('realBalance', -100_000)
  await waiting.ask('WaitingListRequest', { add: true })
  account.changeBalance('realBalance', 100_000)
  await changing.ask('ReservedRequest', { tableIndex: 0, reserve: true })
  expect(opened.table.players.map(({ seat, account: { userId } }) => [seat, userId])).toEqual([
    [0, 5],
    [1, 6],
  ])
})

test('after a short disconnect a waiting player still gets a seat that has become free in the meantime', async () => {
  opened = await openTestTable({ maxPlayers: 3 })
  const { table, guest } = opened
  await opened.three()
  const before = await guest(5)
  await before.ask('WaitingListRequest', { add: true })
  before.socket.disconnect()
  await until(() => !table.viewers.has(5))
  vacateSeat(table, table.players[0]!)
  expect(table.players).toHaveLength(2)
  const after = await guest(5)
  expect(after.all('InitResponse')[0]).toMatchObject({ joinWaitList: false })
  expect(await after.next('ReservedAutoResponse')).toMatchObject({ userId: 5 })
})

test('after each disconnect, a player on the waiting list has a full minute to reconnect', () => {
  jest.useFakeTimers()
  const table = new Tables().createTable(createDefaultTables()[0]!)
  const account = new Accounts().signIn('s5', { userId: 5, userName: 'Ada', realBalance: 100, practiceBalance: 0 })
  table.waitingList.push(account)
  markDisconnected(table, account)
  jest.advanceTimersByTime(50_000)
  handlePlayerReturn(table, account)
  markDisconnected(table, account)
  jest.advanceTimersByTime(50_000)
  expect(table.waitingList).toEqual([account])
  jest.advanceTimersByTime(10_000)
  expect(table.waitingList).toEqual([])
  table.close()
  jest.useRealTimers()
})

test('a table only admits clients with a valid session, and disconnects them when the session ends', async () => {
  opened = await openTestTable()
  await expect(opened.connect('stranger')).rejects.toThrow('Session expired')
  const guest = await opened.guest(5)
  const gone = new Promise((resolve) => guest.socket.on('disconnect', resolve))
  opened.accounts.signOut('s5')
  await gone
})
