import type { TableMessage } from '#poker/services/protocol/tableMessages'
import { performPlayerAction } from './dealer'
import type { Player } from './Player'
import { handleTableRequest } from './requests'
import { openTestTable, type TestPlayer } from './testTable'

let setup: Awaited<ReturnType<typeof openTestTable>>
afterEach(() => setup.close())

/** Plays a player's turns, with one request for each turn. */
async function answerTurns(
  player: TestPlayer,
  answers: [type: 'CallRequest' | 'CheckRequest' | 'FoldRequest' | 'RaiseRequest', betAmount?: number][],
) {
  let from = 0
  for (const [type, betAmount] of answers) {
    const turn = await player.waitFor('TimeRemainResponse', (message) => message.userId === player.userId, from)
    from = player.received.indexOf(turn) + 1
    expect(await player.send(type, { betAmount })).toMatchObject({ err: null })
  }
}
const listActions = (received: TableMessage[], first: TableMessage, last: TableMessage) =>
  received.slice(received.indexOf(first), received.indexOf(last) + 1).map((message) => {
    if (message.action === 'UserButtonActionResponse') return `${message.tableIndex} ${message.actionPerformed}`
    if (message.action === 'TimeRemainResponse') return `${message.tableIndex} to act`
    return message.action === 'RoundResponse' ? message.dealerRoundName : message.action
  })
const withTurns = (actions: string[]) => actions.flatMap((action) => [`${action[0]} to act`, action])

test('a player receives all messages of a hand in order', async () => {
  setup = await openTestTable({
    bots: 1,
    hands: [
      {
        holeCards: { 0: 'spade_2,heart_7', 3: 'spade_14,heart_14' },
        board: 'club_14,heart_9,spade_5,diamond_3,club_10',
        actions: { 0: ['raise 6', 'call', 'check'] },
      },
    ],
  })
  const player = await setup.connectPlayer(5)
  await player.sit(3, 100)
  await answerTurns(player, [['CallRequest'], ['RaiseRequest', 8], ['CheckRequest'], ['CheckRequest']])
  const start = await player.waitFor('StartGameResponse')
  const winner = await player.waitFor('WinnerResponse')
  expect(listActions(player.received, start, winner)).toEqual([
    'StartGameResponse',
    ...withTurns(['0 Raise', '3 Call']),
    'FLOP',
    ...withTurns(['3 Bet', '0 Call']),
    'TURN',
    ...withTurns(['3 Check', '0 Check']),
    'RIVER',
    ...withTurns(['3 Check', '0 Check']),
    'WinnerResponse',
  ])
  expect(start).toMatchObject({
    playerCards: 'spade_14,heart_14',
    playing: true,
    totalPotAmount: 3,
    details: { 0: { d: true, sb: true, bb: false }, 1: { d: false, sb: false, bb: true } },
  })
  expect(player.getMessages('TimeRemainResponse')[1]).toMatchObject({
    callAmount: 4,
    handStrength: 'One pair',
    showList: { fold: true, check: false, call: true, raised: true, scrollMinVal: 10, roundBetAmount: 2 },
  })
  expect(player.getMessages('RoundResponse').at(-1)).toMatchObject({
    potAmount: 28,
    potBetOrder: { 0: 28 },
    runItTwice: false,
  })
  expect(winner).toMatchObject({
    userId: 5,
    potAmount: 28,
    userWinCards: 'spade_14,heart_14',
    dealerWinCards: 'club_14,heart_9,club_10',
    handWinResults: '28,0,3,5,114,Three of a kind,0',
    gameProfit: { 0: -14, 3: 14 },
  })
  await player.waitFor('ResetResponse')
})

test('the preset "4x" is four big blinds, and "50%" is a call plus half of the pot after it', async () => {
  setup = await openTestTable({ bots: 1, hands: [{ actions: { 0: ['call', 'raise 2'] } }] })
  setup.pauseDealing()
  const player = await setup.connectPlayer(5)
  // With `blind` 0, the plus and minus buttons use small blinds, but the presets don't.
  const customBet = { blind: 0, preFlop: { 1: '1x', 2: '2x', 3: '4x', 4: 'max' }, postFlop: { 1: '50%', 2: 'max' } }
  await player.send('ThemeEngineRequest', { themeEngineObject: { customBet } })
  await player.sit(3, 100)
  setup.deal()
  const turn = await player.waitFor('TimeRemainResponse', ({ userId }) => userId === player.userId)
  expect(turn.customBet).toMatchObject({
    step: 0,
    bets: [
      { bet_key: '1x', bet_value: 2, disable: true },
      { bet_key: '2x', bet_value: 4, disable: false },
      { bet_key: '4x', bet_value: 8, disable: false },
      { bet_key: 'max', disable: false },
    ],
  })
  await answerTurns(player, [['CheckRequest'], ['CheckRequest']])
  const facingBet = await player.waitFor('TimeRemainResponse', ({ userId, callAmount }) => userId === 5 && !!callAmount)
  expect(facingBet).toMatchObject({ callAmount: 2, customBet: { bets: [{ bet_value: 6 }, { bet_key: 'max' }] } })
})

test('hole cards are only sent to their owner until they are shown', async () => {
  const holeCards = { 0: 'spade_2,heart_7', 3: 'spade_13,heart_13' }
  setup = await openTestTable({
    bots: 1,
    hands: [{ holeCards, board: 'club_14,heart_9,spade_5,diamond_3,club_10', actions: { 0: [] } }],
  })
  const spectator = await setup.connectPlayer(6)
  const testPlayer = await setup.connectPlayer(5)
  await testPlayer.sit(3, 100)
  await testPlayer.waitFor('TimeRemainResponse', ({ userId }) => userId === 5)
  // A snapshot of the running hand must also hide the other players' cards.
  for (const player of [spectator, testPlayer]) await player.send('InitRequest')
  await answerTurns(testPlayer, [['CheckRequest'], ['CheckRequest'], ['CheckRequest'], ['CheckRequest']])

  const dealtCards = Object.values(holeCards).flatMap((cards) => cards.split(','))
  /** Returns the dealt cards that a player has received before the showdown, and those received by the end of it. */
  const getKnownCards = async (player: TestPlayer) => {
    const showdownIndex = player.received.indexOf(await player.waitFor('WinnerResponse'))
    return [showdownIndex, showdownIndex + 1].map((end) => {
      const received = JSON.stringify(player.received.slice(0, end))
      return dealtCards.filter((card) => received.includes(card))
    })
  }
  expect(await getKnownCards(spectator)).toEqual([[], dealtCards])
  expect(await getKnownCards(testPlayer)).toEqual([['spade_13', 'heart_13'], dealtCards])
})

test('when players are all in, a reopened table shows their cards, but not those of a player who has folded', async () => {
  const holeCards = { 0: 'spade_14,heart_14', 1: 'spade_13,heart_13', 2: 'spade_12,heart_12' }
  setup = await openTestTable({ hands: [{ holeCards }] })
  const [button] = await setup.seatThreePlayers()
  setup.deal()
  await button.waitFor('TimeRemainResponse')
  const { table } = setup
  const [first, second, third] = table.players as [Player, Player, Player]
  performPlayerAction(table, first, { kind: 'fold' })
  performPlayerAction(table, second, { kind: 'raise', to: 10_000 })
  performPlayerAction(table, third, { kind: 'call' })
  await new Promise(setImmediate)
  const cards = ['back_card,back_card', holeCards[1], holeCards[2]]
  expect(handleTableRequest(table, third.account, 'InitRequest', {}).data).toMatchObject({
    spectators: { details: Object.fromEntries(cards.map((playersCards, index) => [index, { playersCards }])) },
  })
})

test.each([
  ['the losing cards', 'club_2,diamond_7', 'back_card,back_card'],
  ['no winning cards', 'spade_14,heart_14', 'spade_14,heart_14'],
])('at the showdown, "Auto muck" hides %s', async (_, cards, shownCards) => {
  const holeCards = { 0: 'spade_13,heart_13', 3: cards }
  setup = await openTestTable({
    bots: 1,
    hands: [{ holeCards, board: 'club_14,heart_9,spade_5,diamond_3,club_10', actions: { 0: [] } }],
  })
  const player = await setup.connectPlayer(5)
  await player.send('AutoMuckRequest', { autoMuck: true })
  await player.sit(3, 100)
  await answerTurns(player, [['CheckRequest'], ['CheckRequest'], ['CheckRequest'], ['CheckRequest']])
  const { otherDetails } = await player.waitFor('WinnerResponse')
  expect(Object.values(otherDetails).find(({ userId }) => userId === 5)!.playersCards).toBe(shownCards)
})

test('when players are all in before the river, the hand is run twice for half of each pot', async () => {
  setup = await openTestTable({
    bots: 1,
    runItTwice: true,
    gameId: 2,
    hands: [
      {
        holeCards: { 0: 'spade_13,heart_13,club_2,diamond_3', 3: 'spade_14,heart_14,club_4,diamond_5' },
        board: 'club_7,heart_9,spade_9,diamond_11,club_10',
        secondBoard: 'club_3,heart_2,diamond_2,club_12,diamond_13',
        actions: { 0: ['call', 'raise 200'] },
      },
    ],
  })
  const player = await setup.connectPlayer(5)
  await player.sit(3, 40)
  await answerTurns(player, [['CheckRequest'], ['RaiseRequest', 4], ['CallRequest'], ['RaiseRequest', 200]])
  const winner = await player.waitFor('WinnerResponse')
  const rounds = player.getMessages('RoundResponse')
  expect(
    rounds.map(({ dealerRoundName, runItTwice, showCardSize }) => [dealerRoundName, runItTwice, showCardSize]),
  ).toEqual([
    ['FLOP', false, 0],
    ['TURN', false, 0],
    ['RIVER', true, 1],
  ])
  expect(rounds.map(({ dealerCardsRit }) => dealerCardsRit)).toEqual([
    null,
    null,
    'club_7,heart_9,spade_9,diamond_11,diamond_13',
  ])
  expect(rounds.at(-1)).toMatchObject({ potAmount: 80, potBetOrder: { 0: 40 }, potBetOrderRit: { 0: 40 } })
  const bots = winner.handWinResults.split('|')[1]!.split(',')
  expect(winner.handWinResults.split('|')[0]).toBe('40,0,3,5,40,Two pair,0')
  expect([bots[0], bots[2], bots[5], bots[6]]).toEqual(['40', '0', 'Full house', '1'])
  expect(winner).toMatchObject({ gameProfit: { 0: -20, 3: 20 }, gameProfitRit: { 0: 20, 3: -20 } })
  expect(player.getMessages('FlipCardResponse')).toHaveLength(1)
})

const REFUSAL = "You can't do that right now."

test('an action that is out of turn or not allowed is refused, and the player can still act', async () => {
  setup = await openTestTable()
  const [button, small] = await setup.seatThreePlayers()
  setup.deal()
  await small.waitFor('TimeRemainResponse')
  for (const type of ['FoldRequest', 'CallRequest'] as const) expect((await small.send(type)).err).toBe(REFUSAL)
  expect((await button.send('CheckRequest')).err).toBe(REFUSAL)
  // A pre-action that arrives too late doesn't start the turn again.
  await button.send('AdvancedCheckUpdateAction', { checkKey: -1 })
  // Only the player whose turn it is gets the turn again, because their buttons must return.
  expect([button, small].map((player) => player.getMessages('TimeRemainResponse').length)).toEqual([2, 1])
  expect(setup.table.play!.log.map(({ action }) => action)).toEqual(['SB', 'BB'])
  expect((await button.send('CallRequest')).err).toBeNull()
})

test('a raise counts as a call if it is exactly the amount to call, or if no raise is allowed', async () => {
  setup = await openTestTable()
  const players = await setup.seatThreePlayers()
  const { table } = setup
  table.findPlayer(2)!.stack = 800
  setup.deal()
  await players[0].waitFor('TimeRemainResponse')
  // The small blind goes all in for 8, which is less than the minimum raise.
  for (const [index, betAmount] of [6, 7, 6].entries())
    expect((await players[index]!.send('RaiseRequest', { betAmount })).err).toBeNull()
  // The amount to call is 2. A player who offers less must not pay more.
  expect((await players[0].send('RaiseRequest', { betAmount: 1 })).err).toBe(REFUSAL)
  expect((await players[0].send('RaiseRequest', { betAmount: 94 })).err).toBeNull()
  expect(table.play!.log.slice(-2)).toMatchObject([
    { seat: 2, action: 'CALL', amount: 600 },
    { seat: 0, action: 'CALL', amount: 200 },
  ])
})

test('a pre-action is performed without waiting for the player, unless the amount to call has changed', async () => {
  setup = await openTestTable()
  const [button, small, big] = await setup.seatThreePlayers()
  setup.deal()
  const check = { checkKey: 3, betAmount: 0 }
  const first = await big.waitFor('TimeRemainResponse')
  expect(first.advancedCheckbox).toMatchObject({ check: true, checkOrFold: true, call: false, callAmount: 0 })
  await big.send('AdvancedCheckUpdateAction', check)
  for (const { send } of [button, small]) await send('CallRequest')
  const flop = await big.waitFor('RoundResponse')
  expect(big.getMessages('TimeRemainResponse').filter(({ userId }) => userId === 3)).toEqual([])
  await big.waitFor(
    'TimeRemainResponse',
    ({ advancedSelection }) => advancedSelection === 0,
    big.received.indexOf(flop),
  )
  await big.send('AdvancedCheckUpdateAction', check)
  await small.send('RaiseRequest', { betAmount: 5 })
  const turn = await big.waitFor('TimeRemainResponse', ({ userId }) => userId === 3)
  expect(turn).toMatchObject({ turnRound: 1, callAmount: 5, advancedCheckbox: null })
})

test.each([
  ['withdraw a pre-action, and then has to act', 6, -1, undefined, 2],
  ['change a pre-action, which is then performed', 1, 6, 'Call', 0],
])('just as the turn begins, a player can still %s', async (_what, first, second, expectedAction, expectedSeat) => {
  setup = await openTestTable()
  const [, , big] = await setup.seatThreePlayers()
  setup.deal()
  await big.waitFor('TimeRemainResponse')
  const { table, accounts } = setup
  const request = (userId: number, type: string, fields = {}) =>
    handleTableRequest(table, accounts.findByUserId(userId)!, type, fields)
  const choosePreAction = (checkKey: number) => request(3, 'AdvancedCheckUpdateAction', { checkKey })
  choosePreAction(first)
  request(1, 'CallRequest')
  request(2, 'RaiseRequest', { betAmount: 50 })
  // Simulate a player who hasn't received the last ping yet.
  table.viewers.get(3)!.unansweredPingAt = 0
  choosePreAction(second)
  await new Promise(setImmediate)
  expect([table.play!.lastActions.get(2), table.play!.turn!.player.seat]).toEqual([expectedAction, expectedSeat])
})

test.each([
  ['is performed at the price that the player saw', 'CallRequest', {}, 'Call'],
  ['is not performed after another raise', 'RaiseRequest', { betAmount: 20 }, undefined],
] as const)('the pre-action "Call" %s', async (_, type, fields, expectedAction) => {
  setup = await openTestTable()
  const [, , big] = await setup.seatThreePlayers()
  setup.deal()
  await big.waitFor('TimeRemainResponse')
  const { table, accounts } = setup
  const request = (userId: number, requestType: string, requestFields = {}) =>
    handleTableRequest(table, accounts.findByUserId(userId)!, requestType, requestFields).err
  request(1, 'RaiseRequest', { betAmount: 6 })
  const raised = await big.waitFor('TimeRemainResponse', ({ userId }) => userId === 2)
  const boxes = { fold: true, checkOrFold: false, check: false, call: true, callAmount: 4 }
  expect(raised.advancedCheckbox).toMatchObject(boxes)
  expect(request(3, 'AdvancedCheckUpdateAction', { checkKey: 5, betAmount: 4 })).toBeNull()
  expect(request(2, type, fields)).toBeNull()
  await new Promise(setImmediate)
  expect(table.play!.lastActions.get(2)).toBe(expectedAction)
})

test.each([
  ['"Chk/Fld" checks if no opponent has raised', 4, 'CallRequest', 'CHECK'],
  ['"Chk/Fld" folds after a raise', 4, 'RaiseRequest', 'FOLD'],
  ['"Call Any" calls a raise', 6, 'RaiseRequest', 'CALL'],
] as const)('the pre-action %s, and stays ticked until then', async (_, checkKey, type, expectedAction) => {
  setup = await openTestTable()
  const [button, small, big] = await setup.seatThreePlayers()
  setup.deal()
  await big.waitFor('TimeRemainResponse')
  await big.send('AdvancedCheckUpdateAction', { checkKey, betAmount: 0 })
  await button.send('CallRequest')
  const { advancedSelection } = await big.waitFor('TimeRemainResponse', ({ userId }) => userId === 2)
  expect(advancedSelection).toBe(checkKey)
  await small.send(type, { betAmount: 9 })
  await big.waitFor('UserButtonActionResponse', ({ userId }) => userId === 3)
  expect(setup.table.play!.log.find(({ seat, action }) => seat === 2 && action !== 'BB')!.action).toBe(expectedAction)
})

test('a pre-action that arrives after the player has acted is refused, not applied to the next street', async () => {
  setup = await openTestTable()
  const [, small] = await setup.seatThreePlayers()
  setup.deal()
  await small.waitFor('TimeRemainResponse')
  const { table, accounts } = setup
  const request = (userId: number, type: string, fields = {}) =>
    handleTableRequest(table, accounts.findByUserId(userId)!, type, fields).err
  const choosePreAction = () => request(2, 'AdvancedCheckUpdateAction', { checkKey: 6 })
  request(1, 'CallRequest')
  request(2, 'CallRequest')
  expect([table.play!.turn!.player.seat, choosePreAction()]).toEqual([2, REFUSAL])
  request(3, 'CheckRequest')
  expect([table.play!.turn, choosePreAction()]).toEqual([null, REFUSAL])
})

test('a pre-action is accepted without effect when all opponents are all-in', async () => {
  setup = await openTestTable()
  const [, , big] = await setup.seatThreePlayers()
  const { table } = setup
  // One cent, so that a call is all-in.
  table.findPlayer(1)!.stack = 1
  setup.deal()
  await big.waitFor('TimeRemainResponse')
  const request = (userId: number, type: string, fields = {}) =>
    handleTableRequest(table, table.findPlayer(userId)!.account, type, fields).err
  expect([request(1, 'CallRequest'), request(2, 'FoldRequest'), table.play!.turn]).toEqual([null, null, null])
  expect(request(3, 'AdvancedCheckUpdateAction', { checkKey: 1 })).toBeNull()
  expect(table.findPlayer(3)!.preAction).toBeNull()
})

test('a request to show a card is accepted on the next street, too, but not kept for the next hand', async () => {
  setup = await openTestTable({ hands: [{ holeCards: { 0: 'spade_14,heart_13' } }] })
  const [testPlayer, opponent] = await setup.seatThreePlayers()
  setup.deal()
  await testPlayer.waitFor('TimeRemainResponse')
  const { table } = setup
  const player = table.findPlayer(1)!
  // Simulate a player who has received neither the last ping nor the street that was sent after it.
  table.viewers.get(1)!.unansweredPingAt = table.play!.dealtAt
  player.promptedAt = table.play!.dealtAt + 1
  handleTableRequest(table, player.account, 'ShowCardRequest', { showCardNo1: 1 })
  expect(player.shownCards).toEqual([1])
  for (const userId of [1, 2]) performPlayerAction(table, table.findPlayer(userId)!, { kind: 'fold' })
  // The hand is over and opponents have seen the first card, so it stays marked.
  const { data } = handleTableRequest(table, player.account, 'ShowCardRequest', { showCardNo2: 1 })
  expect(data).toMatchObject({ showCardNo1: 1, showCardNo2: 0 })
  const getShownCards = async (viewer: TestPlayer) => (await viewer.waitFor('WinnerResponse')).showCardDetails
  expect(await getShownCards(testPlayer)).toEqual({ 1: 'spade_14,heart_13~1,0' })
  expect(await getShownCards(opponent)).toEqual({ 1: 'spade_14,back_card~1,0' })
  await testPlayer.waitFor('StartGameResponse', ({ playGroupId }) => playGroupId === 7000002)
  expect(player.shownCards).toEqual([])
})
