import type { StartGameResponse } from '#poker/services/protocol/hand'
import { until } from '#shared/testing/until'
import { Accounts, toCents } from '../accounts'
import { createDefaultTableOptions } from '../lobby/tableSeeds'
import { prepareNextHand } from './prepareNextHand'
import { handlePlayerReturn, markDisconnected, countMissedTurn, vacateSeat } from './seating'
import { Tables } from './Tables'
import { openTestTable, type TestPlayer } from './testTable'

let setup: Awaited<ReturnType<typeof openTestTable>>
afterEach(() => setup.close())

const seatActions = (player: TestPlayer) =>
  player
    .getMessages('UserSeatActionResponse')
    .map(({ actionPerformed, userId, header }) => [actionPerformed, userId, header])
const getBalance = (userId: number) => setup.accounts.findByUserId(userId)!.realBalance

test('a seat is reserved for the player who tapped it first, until they release it', async () => {
  setup = await openTestTable()
  const first = await setup.connectPlayer(5)
  const second = await setup.connectPlayer(6)
  await first.send('ReservedRequest', { tableIndex: 2, reserve: true })
  await second.send('ReservedRequest', { tableIndex: 2, reserve: true })
  expect(seatActions(first)).toEqual([
    ['reservedaction', 5, 0],
    ['reservedtimeraction', 5, 0],
  ])
  expect(seatActions(second)).toEqual([
    ['reservedaction', 5, 0],
    ['reservedaction', 6, 102],
  ])
  await first.send('ReservedRequest', { tableIndex: 2, reserve: true })
  expect(seatActions(first)).toHaveLength(4)
  expect(first.getMessages('UserSeatActionResponse')[0]).toMatchObject({
    balance: 1000,
    minBuyIn: 40,
    reservedTimer: 60,
  })
  expect(second.getMessages('UserSeatActionResponse')[0]).not.toHaveProperty('balance')
  await first.send('ReservedRequest', { tableIndex: 2, reserve: false })
  await second.waitFor('UserSeatActionResponse', ({ actionPerformed }) => actionPerformed === 'reservedcancelaction')
  expect(await second.sit(2, 40)).toMatchObject({ answer: { errorCode: 0, tempBetBalance: 40 } })
  expect(getBalance(6)).toBe(960)
})

test.each(['ReservedRequest', 'StandRequest'] as const)(
  'a "%s" releases a reserved seat, but only if it names that seat',
  async (type) => {
    setup = await openTestTable()
    const player = await setup.connectPlayer(5)
    await player.send('ReservedRequest', { tableIndex: 2, reserve: true })
    await player.send(type, { tableIndex: 3, reserve: false })
    expect(setup.table.findPlayer(5)?.seat).toBe(2)
    await player.send(type, { tableIndex: 2, reserve: false })
    expect(setup.table.findPlayer(5)).toBeUndefined()
  },
)

test('the offered maximum buy-in is limited by the balance', async () => {
  setup = await openTestTable({ maxBuyIn: 5000 })
  const player = await setup.connectPlayer(5)
  await player.send('ReservedRequest', { tableIndex: 2, reserve: true })
  expect(player.getMessages('UserSeatActionResponse')[0]).toMatchObject({ balance: 1000, maxBuyIn: 1000 })
})

test.each([
  [-1, 1000, 104],
  [6, 1000, 104],
  [1.5, 1000, 104],
  [2, 39.99, 101],
])('reserving seat %s with a balance of %s is refused with code %d', async (tableIndex, balance, header) => {
  setup = await openTestTable()
  const player = await setup.connectPlayer(5)
  setup.accounts.findByUserId(5)!.changeBalance('realBalance', toCents(balance - 1000))
  await player.send('ReservedRequest', { tableIndex, reserve: true })
  expect(seatActions(player)).toEqual([['reservedaction', 5, header]])
  expect(setup.table.players).toEqual([])
})

test.each([
  ['-75.1', 109],
  ['', 109],
  ['50', 0],
])('a table that requires a location answers latitude "%s" with code %d', async (latitude, header) => {
  setup = await openTestTable({ requiresLocation: true })
  const player = await setup.connectPlayer(5)
  expect(player.getMessages('InitResponse')[0]).toMatchObject({ isGeoRestrict: 1 })
  await player.send('ReservedRequest', { tableIndex: 2, reserve: true, latitude, longitude: latitude })
  expect(player.getMessages('UserSeatActionResponse')[0]).toMatchObject({ header })
})

test('a reservation times out, even if the connection is lost', async () => {
  setup = await openTestTable({ reservationSeconds: 0.05 })
  const spectator = await setup.connectPlayer(4)
  const slow = await setup.connectPlayer(5)
  await slow.send('ReservedRequest', { tableIndex: 2, reserve: true })
  await slow.waitFor('UserSeatActionResponse', ({ actionPerformed }) => actionPerformed === 'reservedcancelaction')
  expect(await slow.send('JoinTableRequest', { tempBalance: '50' })).toMatchObject({ answer: { errorCode: 1 } })
  expect(getBalance(5)).toBe(1000)

  const from = spectator.received.length
  await slow.send('ReservedRequest', { tableIndex: 3, reserve: true })
  slow.socket.disconnect()
  await spectator.waitFor(
    'UserSeatActionResponse',
    ({ actionPerformed }) => actionPerformed === 'reservedcancelaction',
    from,
  )
  expect(setup.table.players).toEqual([])
})

test.each([['39.99'], ['200.01'], ['NaN'], ['Infinity'], ['-50'], [undefined]])(
  'a buy-in of %s is refused',
  async (tempBalance) => {
    setup = await openTestTable()
    const player = await setup.connectPlayer(5)
    await player.send('ReservedRequest', { tableIndex: 0, reserve: true })
    expect(await player.send('JoinTableRequest', { tempBalance })).toMatchObject({
      answer: { errorCode: 1, tableIndex: 0 },
    })
    expect(getBalance(5)).toBe(1000)
    expect(setup.table.players).toEqual([])
  },
)

test('a player who returns soon must buy in for the stack they left with', async () => {
  setup = await openTestTable({ antiBankingMinutes: 30 })
  const player = await setup.connectPlayer(5)
  await player.sit(2, 100)
  setup.table.findPlayer(5)!.stack = 25_050
  await player.send('StandRequest', { tableIndex: 2 })
  const from = player.received.length
  await player.send('ReservedRequest', { tableIndex: 0, reserve: true })
  expect(await player.waitFor('UserSeatActionResponse', undefined, from)).toMatchObject({
    minBuyIn: 250.5,
    maxBuyIn: 250.5,
    antiBanking: 1,
    antiBankingTime: 30,
  })
  expect(await player.send('JoinTableRequest', { tempBalance: '100' })).toMatchObject({ answer: { errorCode: 1 } })
  expect(await player.sit(0, 250.5)).toMatchObject({ answer: { errorCode: 0 } })

  // If the player can't afford that stack any more, the limit doesn't apply.
  await player.send('StandRequest', { tableIndex: 0 })
  setup.accounts.findByUserId(5)!.changeBalance('realBalance', toCents(200 - getBalance(5)))
  expect(await player.sit(0, 100)).toMatchObject({ answer: { errorCode: 0 } })
})

test('at a practice table, the buy-in is paid with practice chips', async () => {
  setup = await openTestTable({ lobbyId: 4 })
  const player = await setup.connectPlayer(5)
  await player.sit(0, 100)
  expect(setup.accounts.findByUserId(5)).toMatchObject({ realBalance: 1000, practiceBalance: 900 })
})

test('a buy-in that arrives twice is only paid once, and a seated player cannot take a second seat', async () => {
  setup = await openTestTable()
  const player = await setup.connectPlayer(5)
  await player.sit(0, 100)
  expect(await player.send('JoinTableRequest', { tempBalance: '100', tableIndex: 0 })).toEqual({ err: null })
  await player.sit(1, 100)
  expect(getBalance(5)).toBe(900)
  expect(setup.table.players.map(({ seat }) => seat)).toEqual([0])
})

test('a player who does not act gets the time bank, then folds, and after two such turns sits out', async () => {
  setup = await openTestTable({
    turnSeconds: 0.03,
    timeBankSeconds: 0.03,
    bots: 1,
    hands: [{ actions: { 0: ['raise 6'] } }, { actions: { 0: ['raise 6'] } }],
  })
  const player = await setup.connectPlayer(5)
  await player.sit(3, 100)
  await player.waitFor('SitOutResponse', ({ userId, sitOut }) => userId === 5 && sitOut)
  const turns = player.getMessages('TimeRemainResponse').filter(({ userId }) => userId === 5)
  expect(turns.slice(0, 2).map(({ extraTime }) => extraTime)).toEqual([false, true])
  expect(player.getMessages('UserButtonActionResponse').filter(({ userId }) => userId === 5)).toHaveLength(2)
  await player.waitFor('UserSeatActionResponse', ({ actionPerformed }) => actionPerformed === 'sitaction')
  const from = player.received.length
  await player.send('SitoutRequest', { sitOut: false })
  await player.waitFor('StartGameResponse', ({ playing }) => playing, from)
})

test('a player who acts again after two missed turns is dealt in again, unless they asked to sit out', async () => {
  setup = await openTestTable()
  const { table } = setup
  const [absent, tired, leaving] = await setup.seatThreePlayers()
  setup.deal()
  await absent.waitFor('TimeRemainResponse')
  for (const userId of [1, 1, 3, 3]) countMissedTurn(table, table.findPlayer(userId)!)
  await tired.send('SitoutRequest', { sitOut: true })
  for (const { send } of [absent, tired]) await send('CallRequest')
  expect(table.players.map(({ sitsOutNext }) => sitsOutNext)).toEqual([false, true, true])
  // Leaving the table during a turn doesn't count as acting.
  await leaving.send('QuitTableRequest')
  const messages = tired.getMessages('SitOutResponse').map(({ userId, sitOut }) => [userId, sitOut])
  expect(messages).toEqual([
    [1, true],
    [3, true],
    [2, true],
    [1, false],
  ])
})

test('after sitting out, a player waits for the big blind or posts one to play at once', async () => {
  setup = await openTestTable({ bots: 3, pace: 0.01 })
  const player = await setup.connectPlayer(5)
  await player.sit(1, 100)
  player.socket.on('response', ({ classObj: { action, userId } }) => {
    if (action === 'TimeRemainResponse' && userId === 5) void player.send('FoldRequest')
  })
  const sitOutAndReturn = async () => {
    await player.send('SitoutRequest', { sitOut: true })
    const dealt = await player.waitFor('StartGameResponse', ({ sitOut }) => sitOut, player.received.length)
    setup.pauseDealing()
    // Players who sit out still count as seated (`playerInGame`), so that they can look at their results.
    for (const message of [dealt, (await player.send('InitRequest')).answer])
      expect(message).toMatchObject({ playing: false, playerInGame: true, sitOut: true })
    const from = player.received.length
    await player.send('SitoutRequest', { sitOut: false })
    return player.waitFor('UserSeatActionResponse', ({ actionPerformed }) => actionPerformed === 'backaction', from)
  }
  const isDealt = ({ playing }: { playing: boolean }) => playing
  const findOwnSeat = ({ details }: StartGameResponse) => Object.values(details).find(({ userId }) => userId === 5)!

  expect(await sitOutAndReturn()).toMatchObject({ autoPostBB: 1, autoPostBBButtonClicked: false })
  setup.deal()
  const waited = await player.waitFor('StartGameResponse', isDealt, player.received.length)
  expect(findOwnSeat(waited)).toMatchObject({ bb: true, betAmount: 2 })
  expect(waited.autoPostBB).toBe(0)

  const reconnected = await sitOutAndReturn()
  await player.send('waitBBStateRequest', { status: 1 })
  // Simulate the second request of a double tap, which arrives late.
  await player.send('SitoutRequest', { sitOut: false })
  setup.deal()
  const next = await player.waitFor('StartGameResponse', undefined, player.received.indexOf(reconnected))
  expect(findOwnSeat(next)).toMatchObject({ betAmount: 2 })
  // The choice comes too late, because the player has already been dealt in.
  await player.send('waitBBStateRequest', { status: 0 })
  expect(setup.table.findPlayer(5)!.waitsForBigBlind).toBe(false)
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
  setup = await openTestTable()
  const { table } = setup
  const [player] = await setup.seatThreePlayers()
  expect(player.getMessages('JoinTableResponse')[0]).toMatchObject({ autoPostBB: 0 })
  Object.assign(table.findPlayer(1)!, { promptedAt: 1, ...before })
  await player.send('StandRequest', { tableIndex: 0 })
  table.handsPlayed += hands
  // At a table without a limit for returning players, they can bring fewer chips than they left with.
  expect(await player.sit(seat, 60)).toMatchObject({ answer: { errorCode: 0, autoPostBB } })
})

test('a hand goes on while a player is disconnected, and a reconnect shows its current state', async () => {
  setup = await openTestTable({ bots: 1, hands: [{ actions: { 0: ['raise 6'] } }] })
  // With antes, there are chips in the pot before any bets are collected.
  setup.table.stakes.ante = 50
  const spectator = await setup.connectPlayer(4)
  const player = await setup.connectPlayer(5)
  await player.sit(3, 100)
  await player.waitFor('TimeRemainResponse', ({ userId }) => userId === 5)
  expect(setup.table.play!.log.slice(0, 2)).toMatchObject([{ amount: 100 }, { amount: 200 }])
  player.socket.disconnect()
  expect(await spectator.waitFor('StateChangeResponse')).toMatchObject({ userId: 5, tableIndex: 3, status: 2 })
  const reconnected = await setup.connectPlayer(5)
  const [snapshot] = reconnected.getMessages('InitResponse')
  expect(snapshot!.potBetOrder).toEqual({})
  expect(snapshot).toMatchObject({
    playGroupId: 7000001,
    playing: true,
    potAmount: 9,
    spectators: { details: { 0: { betAmount: 6, lastAction: 'RAISEDACTION' }, 1: { status: 0 } } },
    // Before the flop, the client counts the ante as part of the bet.
    timerResponse: {
      userId: 5,
      loggedInUserId: 5,
      callAmount: 4,
      timerInitiator: 1,
      showList: { roundBetAmount: 2.5 },
    },
  })
  await spectator.waitFor('StateChangeResponse', ({ status }) => status === 0)
  expect(await reconnected.send('CallRequest')).toEqual({ err: null })
})

test.each([
  ['ping timeout', true],
  ['transport close', false],
])('a player whose connection ends with "%s" during their turn gets the time bank: %s', async (reason, isAwaited) => {
  setup = await openTestTable({
    bots: 1,
    turnSeconds: 0.3,
    timeBankSeconds: 0.3,
    hands: [{ actions: { 0: ['raise 6'] } }],
  })
  const spectator = await setup.connectPlayer(4)
  const player = await setup.connectPlayer(5)
  await player.sit(3, 100)
  await player.waitFor('TimeRemainResponse', ({ userId }) => userId === 5)
  const [, connection] = [...setup.getServerSockets().values()]
  connection!.conn.emit('close', reason)
  await spectator.waitFor(
    'UserButtonActionResponse',
    ({ userId, actionPerformed }) => userId === 5 && actionPerformed === 'Fold',
  )
  const turns = spectator.getMessages('TimeRemainResponse').filter(({ userId }) => userId === 5)
  expect(turns.map(({ extraTime }) => extraTime)).toEqual(isAwaited ? [false, true] : [false])
})

test('after a ping timeout, a failed reconnect does not end the grace period', async () => {
  setup = await openTestTable()
  const player = await setup.connectPlayer(5)
  await player.sit(3, 100)
  const [connection] = [...setup.getServerSockets().values()]
  connection!.conn.emit('close', 'ping timeout')
  const retry = await setup.openSocket('s5')
  retry.disconnect()
  while (setup.getServerSockets().size > 0) await new Promise(setImmediate)
  expect(setup.table.findPlayer(5)!.isConnected).toBe(true)
})

test('the newest connection of a player replaces the older one', async () => {
  setup = await openTestTable()
  const older = await setup.connectPlayer(5)
  const disconnected = new Promise((resolve) => older.socket.on('disconnect', resolve))
  await older.sit(1, 100)
  const newer = await setup.connectPlayer(5)
  expect(await disconnected).toBe('io server disconnect')
  expect(newer.getMessages('InitResponse')[0]).toMatchObject({
    spectators: { details: { 0: { userId: 5, status: 0 } } },
  })
  expect(setup.table.findPlayer(5)!.isConnected).toBe(true)
  await newer.send('SitoutRequest', { sitOut: true })
  expect(newer.getMessages('SitOutResponse')).toHaveLength(1)
})

test('a player who leaves when facing a bet folds, gets the stack back, and the hand goes on', async () => {
  setup = await openTestTable({ bots: 1, hands: [{ actions: { 0: ['raise 6'] } }] })
  const player = await setup.connectPlayer(5)
  const spectator = await setup.connectPlayer(4)
  await player.sit(3, 100)
  await player.waitFor('TimeRemainResponse', ({ userId }) => userId === 5)
  expect(await player.send('QuitTableRequest')).toEqual({ err: null })
  expect(await player.send('BalanceRefreshRequest')).toMatchObject({ answer: { realBalance: 998 } })
  expect(player.getMessages('UserStandActionResponse')).toEqual([])
  expect(await spectator.waitFor('WinnerResponse')).toMatchObject({
    handWinResults: '4,0,0,1000070,' + setup.table.players[0]!.stack / 100 + ',,0',
  })
})

test('a player who takes the seat of a player who has folded does not get their cards', async () => {
  setup = await openTestTable()
  const [button] = await setup.seatThreePlayers()
  setup.deal()
  await button.waitFor('TimeRemainResponse')
  await button.send('FoldRequest')
  await button.send('StandRequest', { tableIndex: 0 })
  const next = await setup.connectPlayer(4)
  await next.sit(0, 100)
  expect((await next.send('InitRequest')).answer).toMatchObject({ playing: false, playerCards: '' })
})

test('a player who leaves after folding gets back all chips, also those bought during the hand', async () => {
  setup = await openTestTable()
  const [button] = await setup.seatThreePlayers()
  setup.deal()
  await button.waitFor('TimeRemainResponse')
  await button.send('TopupRequest', { topupAmount: 50 })
  expect(getBalance(1)).toBe(850)
  await button.send('FoldRequest')
  await button.send('StandRequest', { tableIndex: 0 })
  expect(getBalance(1)).toBe(1000)
})

test('when both blinds leave, the player who raises wins the pot and the next hand can begin', async () => {
  setup = await openTestTable({ maxPlayers: 3 })
  const players = await setup.seatThreePlayers()
  setup.deal()
  const turn = await players[0].waitFor('TimeRemainResponse')
  for (const player of players) {
    if (player.userId !== turn.userId) expect(await player.send('QuitTableRequest')).toEqual({ err: null })
  }
  const winner = players.find(({ userId }) => userId === turn.userId)!
  await winner.send('RaiseRequest', { betAmount: 4 })
  expect(await winner.waitFor('WinnerResponse')).toMatchObject({ userId: turn.userId, potAmount: 7 })
  expect(setup.table.findPlayer(winner.userId)!.stack).toBe(10_300)
  await winner.waitFor('ResetResponse')
})

test('a player who is out of chips keeps the seat while a new buy-in is offered', async () => {
  const holeCards = { 0: 'spade_14,heart_14', 3: 'club_2,diamond_7' }
  setup = await openTestTable({
    bots: 1,
    hands: [{ holeCards, board: 'club_14,heart_9,spade_5,diamond_3,club_10', actions: { 0: ['allin', 'call'] } }],
  })
  const player = await setup.connectPlayer(5)
  await player.sit(3, 40)
  await player.waitFor('TimeRemainResponse', ({ userId }) => userId === 5)
  await player.send('CallRequest')
  const standMessage = await player.waitFor('UserStandActionResponse')
  expect(standMessage).toMatchObject({ userId: 5, eligibileToPlay: 1 })
  const after = player.received.slice(player.received.indexOf(standMessage) + 1)
  expect(after.slice(0, 2)).toMatchObject([
    { actionPerformed: 'reservedaction', header: 0, tableIndex: 3 },
    { actionPerformed: 'reservedtimeraction', header: 0, tableIndex: 3 },
  ])
  expect(await player.send('JoinTableRequest', { tempBalance: '60' })).toMatchObject({ answer: { tempBetBalance: 60 } })
})

test('a player who wants to sit out also does so after an automatic buy-in', async () => {
  const holeCards = { 0: 'spade_14,heart_14', 3: 'club_2,diamond_7' }
  const board = 'club_14,heart_9,spade_5,diamond_3,club_10'
  setup = await openTestTable({ bots: 1, hands: [{ holeCards, board, actions: { 0: ['allin', 'call'] } }] })
  const player = await setup.connectPlayer(5)
  await player.send('ReservedRequest', { tableIndex: 3, reserve: true })
  await player.send('JoinTableRequest', { tempBalance: '40', autoBuyIn: true })
  await player.waitFor('TimeRemainResponse', ({ userId }) => userId === 5)
  await player.send('SitoutRequest', { sitOut: true })
  await player.send('CallRequest')
  await player.waitFor('UserSeatActionResponse', ({ actionPerformed }) => actionPerformed === 'sitaction')
  expect(setup.table.findPlayer(5)).toMatchObject({ stack: 4000, isSitOut: true })
  expect(getBalance(5)).toBe(920)
})

test.each([
  ['buys in for the same amount again', 900, 10_000, 800],
  ['buys in for less if the balance is lower', 50, 5000, 0],
  ['loses the seat if the balance is below the minimum', 39.99, undefined, 39.99],
])('with auto buy-in, a player who has lost all chips %s', async (_, balance, stack, balanceAfter) => {
  setup = await openTestTable()
  await setup.seatThreePlayers()
  const { table } = setup
  Object.assign(table.findPlayer(1)!, { stack: 0, autoBuyIn: true })
  setup.accounts.findByUserId(1)!.changeBalance('realBalance', toCents(balance - 900))
  prepareNextHand(table)
  expect([table.findPlayer(1)?.stack, getBalance(1)]).toEqual([stack, balanceAfter])
})

test('players keep their seats and reservations when a hand ends, even if other players are waiting', async () => {
  setup = await openTestTable({ maxPlayers: 4 })
  const { table } = setup
  await setup.seatThreePlayers()
  const [late, waiting, spectator] = [
    await setup.connectPlayer(4),
    await setup.connectPlayer(5),
    await setup.connectPlayer(6),
  ]
  await late.send('ReservedRequest', { tableIndex: 3, reserve: true })
  await waiting.send('WaitingListRequest', { add: true })
  // Leaving must not remove another player from the waiting list.
  await spectator.send('QuitTableRequest')
  const reserved = table.findPlayer(4)
  // This player is offered a new buy-in.
  table.findPlayer(1)!.stack = 0
  prepareNextHand(table)
  expect(table.players.map(({ account }) => account.userId)).toEqual([1, 2, 3, 4])
  expect(table.findPlayer(4)).toBe(reserved)
  expect(table.waitingList.map(({ userId }) => userId)).toEqual([5])
})

test('a disconnected player who sits out gets the chips back after ten hands', async () => {
  setup = await openTestTable()
  await setup.seatThreePlayers()
  const { table } = setup
  for (const userId of [1, 2]) table.findPlayer(userId)!.isSitOut = true
  const { account } = table.findPlayer(1)!
  markDisconnected(table, account)
  for (let hand = 1; hand < 10; hand++) prepareNextHand(table)
  // After a reconnect, the player has another ten hands.
  handlePlayerReturn(table, account)
  markDisconnected(table, account)
  for (let hand = 1; hand < 10; hand++) prepareNextHand(table)
  expect(table.players).toHaveLength(3)
  prepareNextHand(table)
  expect(table.players.map(({ account }) => account.userId)).toEqual([2, 3])
  expect(getBalance(1)).toBe(1000)
})

test('at a full table a player on the waiting list gets the next free seat', async () => {
  setup = await openTestTable({ maxPlayers: 2, bots: 2 })
  setup.pauseDealing()
  const player = await setup.connectPlayer(5)
  expect(player.getMessages('InitResponse')[0]).toMatchObject({ waitingList: true, joinWaitList: true })
  // Simulate a double tap.
  for (const add of [true, true]) await player.send('WaitingListRequest', { add })
  expect(player.getMessages('WaitingListResponse').at(-1)).toMatchObject({
    joinWaitListButton: false,
    waitingListUserId: [5],
  })
  setup.deal()
  const offered = await player.waitFor('ReservedAutoResponse')
  const after = player.received.slice(player.received.indexOf(offered) + 1)
  expect(after[0]).toMatchObject({ actionPerformed: 'reservedaction', userId: 5, tableIndex: offered.tableIndex })
  expect(await player.send('JoinTableRequest', { tempBalance: '60' })).toMatchObject({ answer: { errorCode: 0 } })
  // A late tap doesn't put a seated player on the waiting list again.
  await player.send('WaitingListRequest', { add: true })
  expect(setup.table.waitingList).toEqual([])
})

test('when a player reserves another seat instead, the first one is offered to the waiting list', async () => {
  setup = await openTestTable({ maxPlayers: 2 })
  const [changing, waiting] = [await setup.connectPlayer(5), await setup.connectPlayer(6)]
  await changing.send('ReservedRequest', { tableIndex: 1, reserve: true })
  // The waiting player can't afford the buy-in until their chips from another table are back.
  const { account } = setup.table.viewers.get(6)!
  account.changeBalance('realBalance', -100_000)
  await waiting.send('WaitingListRequest', { add: true })
  account.changeBalance('realBalance', 100_000)
  await changing.send('ReservedRequest', { tableIndex: 0, reserve: true })
  expect(setup.table.players.map(({ seat, account: { userId } }) => [seat, userId])).toEqual([
    [0, 5],
    [1, 6],
  ])
})

test('after a short disconnect a waiting player still gets a seat that has become free in the meantime', async () => {
  setup = await openTestTable({ maxPlayers: 3 })
  const { table, connectPlayer } = setup
  await setup.seatThreePlayers()
  const before = await connectPlayer(5)
  await before.send('WaitingListRequest', { add: true })
  before.socket.disconnect()
  await until(() => !table.viewers.has(5))
  vacateSeat(table, table.players[0]!)
  expect(table.players).toHaveLength(2)
  const after = await connectPlayer(5)
  expect(after.getMessages('InitResponse')[0]).toMatchObject({ joinWaitList: false })
  expect(await after.waitFor('ReservedAutoResponse')).toMatchObject({ userId: 5 })
})

test('after each disconnect, a player on the waiting list has a full minute to reconnect', () => {
  jest.useFakeTimers()
  const table = new Tables().createTable(createDefaultTableOptions()[0]!)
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
  setup = await openTestTable()
  await expect(setup.openSocket('stranger')).rejects.toThrow('Session expired')
  const player = await setup.connectPlayer(5)
  const disconnected = new Promise((resolve) => player.socket.on('disconnect', resolve))
  setup.accounts.signOut('s5')
  await disconnected
})
