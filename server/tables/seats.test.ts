import type { StartGameResponse } from '#poker/services/protocol/hand'
import { until } from '#shared/testing/until'
import { Accounts } from '../accounts'
import { usualTables } from '../lobby/tableSeeds'
import { comeBack, loseConnection, missTurn, vacate } from './seating'
import { Tables } from './Tables'
import { openTable, type Guest } from './testTable'

let opened: Awaited<ReturnType<typeof openTable>>
afterEach(() => opened.close())

const seatActions = (guest: Guest) =>
  guest.all('UserSeatActionResponse').map(({ actionPerformed, userId, header }) => [actionPerformed, userId, header])
const moneyOf = (userId: number) => opened.accounts.ofUser(userId)!.realBalance

test('a seat is held for whoever tapped it first, and free again when he gives it back', async () => {
  opened = await openTable()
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
  'a seat that is only held is given back with "%s", and no other one',
  async (type) => {
    opened = await openTable()
    const guest = await opened.guest(5)
    await guest.ask('ReservedRequest', { tableIndex: 2, reserve: true })
    await guest.ask(type, { tableIndex: 3, reserve: false })
    expect(opened.table.playerOf(5)?.seat).toBe(2)
    await guest.ask(type, { tableIndex: 2, reserve: false })
    expect(opened.table.playerOf(5)).toBeUndefined()
  },
)

test('a seat is offered for no more than its player has', async () => {
  opened = await openTable({ maxBuyIn: 5000 })
  const guest = await opened.guest(5)
  await guest.ask('ReservedRequest', { tableIndex: 2, reserve: true })
  expect(guest.all('UserSeatActionResponse')[0]).toMatchObject({ balance: 1000, maxBuyIn: 1000 })
})

test.each([
  ['-75.1', 109],
  ['', 109],
  ['50', 0],
])('a table that asks for the place answers latitude "%s" with %d', async (latitude, header) => {
  opened = await openTable({ asksForPlace: true })
  const guest = await opened.guest(5)
  expect(guest.all('InitResponse')[0]).toMatchObject({ isGeoRestrict: 1 })
  await guest.ask('ReservedRequest', { tableIndex: 2, reserve: true, latitude, longitude: latitude })
  expect(guest.all('UserSeatActionResponse')[0]).toMatchObject({ header })
})

test('a reservation runs out, also when the connection is lost', async () => {
  opened = await openTable({ reservationSeconds: 0.05 })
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
  'no buy-in of %s',
  async (tempBalance) => {
    opened = await openTable()
    const guest = await opened.guest(5)
    await guest.ask('ReservedRequest', { tableIndex: 0, reserve: true })
    expect(await guest.ask('JoinTableRequest', { tempBalance })).toMatchObject({
      answer: { errorCode: 1, tableIndex: 0 },
    })
    expect(moneyOf(5)).toBe(1000)
    expect(opened.table.players).toEqual([])
  },
)

test('whoever comes back soon brings the chips he has left with', async () => {
  opened = await openTable({ antiBankingMinutes: 30 })
  const guest = await opened.guest(5)
  await guest.sit(2, 100)
  opened.table.playerOf(5)!.stack = 25_050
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

test('a buy-in that arrives twice is paid once', async () => {
  opened = await openTable()
  const guest = await opened.guest(5)
  await guest.sit(0, 100)
  expect(await guest.ask('JoinTableRequest', { tempBalance: '100', tableIndex: 0 })).toEqual({ err: null })
  expect(moneyOf(5)).toBe(900)
})

test('without an answer the time bank opens, then the hand is folded; after two such turns he sits out', async () => {
  opened = await openTable({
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

test('whoever plays again after two missed turns is dealt into the next hand, unless he wants to sit out himself', async () => {
  opened = await openTable()
  const { table } = opened
  const [absent, tired, leaving] = await opened.three()
  opened.deal()
  await absent.next('TimeRemainResponse')
  for (const userId of [1, 1, 3, 3]) missTurn(table, table.playerOf(userId)!)
  await tired.ask('SitoutRequest', { sitOut: true })
  for (const { ask } of [absent, tired]) await ask('CallRequest')
  expect(table.players.map(({ sitsOutNext }) => sitsOutNext)).toEqual([false, true, true])
  // Whoever goes away in his turn is not back.
  await leaving.ask('QuitTableRequest')
  const told = tired.all('SitOutResponse').map(({ userId, sitOut }) => [userId, sitOut])
  expect(told).toEqual([
    [1, true],
    [3, true],
    [2, true],
    [1, false],
  ])
})

test('back from sitting out, a player waits for the big blind or pays one to play at once', async () => {
  opened = await openTable({ bots: 3, pace: 0.01 })
  const guest = await opened.guest(5)
  await guest.sit(1, 100)
  guest.socket.on('response', ({ classObj: { action, userId } }) => {
    if (action === 'TimeRemainResponse' && userId === 5) void guest.ask('FoldRequest')
  })
  const comeBack = async () => {
    await guest.ask('SitoutRequest', { sitOut: true })
    const dealt = await guest.next('StartGameResponse', ({ sitOut }) => sitOut, guest.heard.length)
    opened.hold()
    // His own session is still there to look at.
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
  // He presses it twice, and the second press comes late.
  await guest.ask('SitoutRequest', { sitOut: false })
  opened.deal()
  const next = await guest.next('StartGameResponse', undefined, guest.heard.indexOf(back))
  expect(own(next)).toMatchObject({ betAmount: 2 })
})

test.each([
  ['takes his seat again before the next deal', { seat: 0, hands: 0 }, 0],
  ['takes another seat before it', { seat: 4, hands: 0 }, 1],
  ['comes back a hand later', { seat: 0, hands: 1 }, 1],
  ['changes his seat before his first hand', { seat: 4, hands: 0, askedAt: 0 }, 0],
  ['has sat out before', { seat: 0, hands: 0, hasMissedDeal: true }, 1],
  ['comes back after a whole round', { seat: 4, hands: 7 }, 0],
  ['had lost all his chips', { seat: 0, hands: 1, stack: 0 }, 0],
])('nobody gets up to get round his blinds: who %s', async (_, { seat, hands, ...before }, autoPostBB) => {
  opened = await openTable()
  const { table } = opened
  const [guest] = await opened.three()
  expect(guest.all('JoinTableResponse')[0]).toMatchObject({ autoPostBB: 0 })
  Object.assign(table.playerOf(1)!, { askedAt: 1, ...before })
  await guest.ask('StandRequest', { tableIndex: 0 })
  table.handsPlayed += hands
  expect(await guest.sit(seat, 100)).toMatchObject({ answer: { autoPostBB } })
})

test('a lost connection leaves the hand running, and coming back shows it as it stands', async () => {
  opened = await openTable({ bots: 1, hands: [{ actions: { 0: ['raise 6'] } }] })
  // Antes are in the pot before anything is swept there.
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
])('whose line ends in his turn by "%s" has his time bank: %s', async (reason, isAwaited) => {
  opened = await openTable({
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

test('whose line falls silent is still waited for when a new one breaks before he sees the table', async () => {
  opened = await openTable()
  const guest = await opened.guest(5)
  await guest.sit(3, 100)
  const [silent] = [...opened.lines().values()]
  silent!.conn.emit('close', 'ping timeout')
  const tried = await opened.connect('s5')
  tried.disconnect()
  while (opened.lines().size > 0) await new Promise(setImmediate)
  expect(opened.table.playerOf(5)!.isConnected).toBe(true)
})

test('the newest connection of a player replaces the older one', async () => {
  opened = await openTable()
  const older = await opened.guest(5)
  const gone = new Promise((disconnected) => older.socket.on('disconnect', disconnected))
  await older.sit(1, 100)
  const newer = await opened.guest(5)
  expect(await gone).toBe('io server disconnect')
  expect(newer.all('InitResponse')[0]).toMatchObject({ spectators: { details: { 0: { userId: 5, status: 0 } } } })
  expect(opened.table.playerOf(5)!.isConnected).toBe(true)
})

test('whoever leaves when he would have to pay folds, has his stack back and lets the others go on', async () => {
  opened = await openTable({ bots: 1, hands: [{ actions: { 0: ['raise 6'] } }] })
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

test('when both blinds leave, whoever makes them pay wins them and the next hand can begin', async () => {
  opened = await openTable({ maxPlayers: 3 })
  const guests = await opened.three()
  opened.deal()
  const turn = await guests[0].next('TimeRemainResponse')
  for (const guest of guests) {
    if (guest.userId !== turn.userId) expect(await guest.ask('QuitTableRequest')).toEqual({ err: null })
  }
  const winner = guests.find(({ userId }) => userId === turn.userId)!
  await winner.ask('RaiseRequest', { betAmount: 4 })
  expect(await winner.next('WinnerResponse')).toMatchObject({ userId: turn.userId, potAmount: 7 })
  expect(opened.table.playerOf(winner.userId)!.stack).toBe(10_300)
  await winner.next('ResetResponse')
})

test('out of chips, the seat stays his while a new buy-in is offered', async () => {
  const lost = { 0: 'spade_14,heart_14', 3: 'club_2,diamond_7' }
  opened = await openTable({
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

test('whoever wants to sit out does so with the chips that he has just bought again', async () => {
  const holeCards = { 0: 'spade_14,heart_14', 3: 'club_2,diamond_7' }
  const board = 'club_14,heart_9,spade_5,diamond_3,club_10'
  opened = await openTable({ bots: 1, hands: [{ holeCards, board, actions: { 0: ['allin', 'call'] } }] })
  const guest = await opened.guest(5)
  await guest.ask('ReservedRequest', { tableIndex: 3, reserve: true })
  await guest.ask('JoinTableRequest', { tempBalance: '40', autoBuyIn: true })
  await guest.next('TimeRemainResponse', ({ userId }) => userId === 5)
  await guest.ask('SitoutRequest', { sitOut: true })
  await guest.ask('CallRequest')
  await guest.next('UserSeatActionResponse', ({ actionPerformed }) => actionPerformed === 'sitaction')
  expect(opened.table.playerOf(5)).toMatchObject({ stack: 4000, isSitOut: true })
  expect(moneyOf(5)).toBe(920)
})

test('at a full table the first one waiting gets the next free seat', async () => {
  opened = await openTable({ maxPlayers: 2, bots: 2, pace: 0.001 })
  const guest = await opened.guest(5)
  expect(guest.all('InitResponse')[0]).toMatchObject({ waitingList: true, joinWaitList: true })
  await guest.ask('WaitingListRequest', { add: true })
  expect(guest.all('WaitingListResponse').at(-1)).toMatchObject({ joinWaitListButton: false, waitingListUserId: [5] })
  const offered = await guest.next('ReservedAutoResponse')
  const after = guest.heard.slice(guest.heard.indexOf(offered) + 1)
  expect(after[0]).toMatchObject({ actionPerformed: 'reservedaction', userId: 5, tableIndex: offered.tableIndex })
  expect(await guest.ask('JoinTableRequest', { tempBalance: '60' })).toMatchObject({ answer: { errorCode: 0 } })
})

test('whoever changes his held seat leaves the other one to those who wait', async () => {
  opened = await openTable({ maxPlayers: 2 })
  const [changing, waiting] = [await opened.guest(5), await opened.guest(6)]
  await changing.ask('ReservedRequest', { tableIndex: 1, reserve: true })
  // He has too little to play with until his chips from another table are back.
  const { account } = opened.table.viewers.get(6)!
  account.move('realBalance', -100_000)
  await waiting.ask('WaitingListRequest', { add: true })
  account.move('realBalance', 100_000)
  await changing.ask('ReservedRequest', { tableIndex: 0, reserve: true })
  expect(opened.table.players.map(({ seat, account: { userId } }) => [seat, userId])).toEqual([
    [0, 5],
    [1, 6],
  ])
})

test('a line that blinks costs nobody his place in the waiting list, nor the seat that is free by then', async () => {
  opened = await openTable({ maxPlayers: 3 })
  const { table, guest } = opened
  await opened.three()
  const before = await guest(5)
  await before.ask('WaitingListRequest', { add: true })
  before.socket.disconnect()
  await until(() => !table.viewers.has(5))
  vacate(table, table.players[0]!)
  expect(table.players).toHaveLength(2)
  const after = await guest(5)
  expect(after.all('InitResponse')[0]).toMatchObject({ joinWaitList: false })
  expect(await after.next('ReservedAutoResponse')).toMatchObject({ userId: 5 })
})

test('each time that his line is away, whoever waits for a seat has a whole minute', () => {
  jest.useFakeTimers()
  const table = new Tables().open(usualTables()[0]!)
  const account = new Accounts().signIn('s5', { userId: 5, userName: 'Ada', realBalance: 100, practiceBalance: 0 })
  table.waitingList.push(account)
  loseConnection(table, account)
  jest.advanceTimersByTime(50_000)
  comeBack(table, account)
  loseConnection(table, account)
  jest.advanceTimersByTime(50_000)
  expect(table.waitingList).toEqual([account])
  jest.advanceTimersByTime(10_000)
  expect(table.waitingList).toEqual([])
  table.close()
  jest.useRealTimers()
})

test('only known sessions get in, and only to live tables', async () => {
  opened = await openTable()
  await expect(opened.connect('stranger')).rejects.toThrow('Session expired')
  const guest = await opened.guest(5)
  const gone = new Promise((disconnected) => guest.socket.on('disconnect', disconnected))
  opened.accounts.signOut('s5')
  await gone
})
