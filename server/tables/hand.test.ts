import type { TableMessage } from '#poker/services/protocol/tableMessages'
import { handleTableRequest } from './requests'
import { openTestTable, type TestPlayer } from './testTable'

let opened: Awaited<ReturnType<typeof openTestTable>>
afterEach(() => opened.close())

/** Plays a player's turns, with one request for each turn. */
async function play(
  guest: TestPlayer,
  answers: [type: 'CallRequest' | 'CheckRequest' | 'FoldRequest' | 'RaiseRequest', betAmount?: number][],
) {
  let from = 0
  for (const [type, betAmount] of answers) {
    const turn = await guest.next('TimeRemainResponse', (message) => message.userId === guest.userId, from)
    from = guest.heard.indexOf(turn) + 1
    expect(await guest.ask(type, { betAmount })).toMatchObject({ err: null })
  }
}
const order = (heard: TableMessage[], first: TableMessage, last: TableMessage) =>
  heard.slice(heard.indexOf(first), heard.indexOf(last) + 1).map((message) => {
    if (message.action === 'UserButtonActionResponse') return `${message.tableIndex} ${message.actionPerformed}`
    if (message.action === 'TimeRemainResponse') return `${message.tableIndex} to act`
    return message.action === 'RoundResponse' ? message.dealerRoundName : message.action
  })
const asked = (actions: string[]) => actions.flatMap((action) => [`${action[0]} to act`, action])

test('a player receives all messages of a hand in order', async () => {
  opened = await openTestTable({
    bots: 1,
    hands: [
      {
        holeCards: { 0: 'spade_2,heart_7', 3: 'spade_14,heart_14' },
        board: 'club_14,heart_9,spade_5,diamond_3,club_10',
        actions: { 0: ['raise 6', 'call', 'check'] },
      },
    ],
  })
  const guest = await opened.guest(5)
  await guest.sit(3, 100)
  await play(guest, [['CallRequest'], ['RaiseRequest', 8], ['CheckRequest'], ['CheckRequest']])
  const start = await guest.next('StartGameResponse')
  const winner = await guest.next('WinnerResponse')
  expect(order(guest.heard, start, winner)).toEqual([
    'StartGameResponse',
    ...asked(['0 Raise', '3 Call']),
    'FLOP',
    ...asked(['3 Bet', '0 Call']),
    'TURN',
    ...asked(['3 Check', '0 Check']),
    'RIVER',
    ...asked(['3 Check', '0 Check']),
    'WinnerResponse',
  ])
  expect(start).toMatchObject({ playerCards: 'spade_14,heart_14', playing: true, totalPotAmount: 3 })
  expect(guest.all('TimeRemainResponse')[1]).toMatchObject({
    callAmount: 4,
    handStrength: 'One pair',
    showList: { fold: true, check: false, call: true, raised: true, scrollMinVal: 10, roundBetAmount: 2 },
  })
  expect(guest.all('RoundResponse').at(-1)).toMatchObject({ potAmount: 28, potBetOrder: { 0: 28 }, runItTwice: false })
  expect(winner).toMatchObject({
    userId: 5,
    potAmount: 28,
    userWinCards: 'spade_14,heart_14',
    dealerWinCards: 'club_14,heart_9,club_10',
    handWinResults: '28,0,3,5,114,Three of a kind,0',
    gameProfit: { 0: -14, 3: 14 },
  })
  await guest.next('ResetResponse')
})

test('the preset "4x" is four big blinds, even if the plus and minus buttons use small blinds', async () => {
  opened = await openTestTable({ bots: 1, hands: [{ actions: { 0: ['call'] } }] })
  opened.hold()
  const guest = await opened.guest(5)
  const customBet = { blind: 0, preFlop: { 1: '1x', 2: '2x', 3: '4x', 4: 'max' }, postFlop: {} }
  await guest.ask('ThemeEngineRequest', { themeEngineObject: { customBet } })
  await guest.sit(3, 100)
  opened.deal()
  const turn = await guest.next('TimeRemainResponse', ({ userId }) => userId === guest.userId)
  expect(turn.customBet).toMatchObject({
    step: 0,
    bets: [
      { bet_key: '1x', bet_value: 2, disable: true },
      { bet_key: '2x', bet_value: 4, disable: false },
      { bet_key: '4x', bet_value: 8, disable: false },
      { bet_key: 'max' },
    ],
  })
})

test('hole cards are only sent to their owner until they are shown', async () => {
  const holeCards = { 0: 'spade_2,heart_7', 3: 'spade_13,heart_13' }
  opened = await openTestTable({
    bots: 1,
    hands: [{ holeCards, board: 'club_14,heart_9,spade_5,diamond_3,club_10', actions: { 0: [] } }],
  })
  const watcher = await opened.guest(6)
  const guest = await opened.guest(5)
  await guest.sit(3, 100)
  await guest.next('TimeRemainResponse', ({ userId }) => userId === 5)
  // A snapshot of the running hand must also hide the other players' cards.
  for (const player of [watcher, guest]) await player.ask('InitRequest')
  await play(guest, [['CheckRequest'], ['CheckRequest'], ['CheckRequest'], ['CheckRequest']])

  const dealt = Object.values(holeCards).flatMap((cards) => cards.split(','))
  /** Returns which of the dealt cards a player has received before and after the showdown. */
  const known = async (player: TestPlayer) => {
    const shown = player.heard.indexOf(await player.next('WinnerResponse'))
    return [shown, shown + 1].map((end) => {
      const told = JSON.stringify(player.heard.slice(0, end))
      return dealt.filter((card) => told.includes(card))
    })
  }
  expect(await known(watcher)).toEqual([[], dealt])
  expect(await known(guest)).toEqual([['spade_13', 'heart_13'], dealt])
})

test('when players are all in before the river, the hand is run twice for half of each pot', async () => {
  opened = await openTestTable({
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
  const guest = await opened.guest(5)
  await guest.sit(3, 40)
  await play(guest, [['CheckRequest'], ['RaiseRequest', 4], ['CallRequest'], ['RaiseRequest', 200]])
  const winner = await guest.next('WinnerResponse')
  const rounds = guest.all('RoundResponse')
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
  expect(guest.all('FlipCardResponse')).toHaveLength(1)
})

test('a pre-action is performed without waiting for the player, unless the amount to call has changed', async () => {
  opened = await openTestTable()
  const [button, small, big] = await opened.three()
  opened.deal()
  const check = { checkKey: 3, betAmount: 0 }
  const first = await big.next('TimeRemainResponse')
  expect(first.advancedCheckbox).toMatchObject({ check: true, checkOrFold: true, call: false, callAmount: 0 })
  await big.ask('AdvancedCheckUpdateAction', check)
  for (const { ask } of [button, small]) await ask('CallRequest')
  const flop = await big.next('RoundResponse')
  expect(big.all('TimeRemainResponse').filter(({ userId }) => userId === 3)).toEqual([])
  await big.next('TimeRemainResponse', ({ advancedSelection }) => advancedSelection === 0, big.heard.indexOf(flop))
  await big.ask('AdvancedCheckUpdateAction', check)
  await small.ask('RaiseRequest', { betAmount: 5 })
  const asked = await big.next('TimeRemainResponse', ({ userId }) => userId === 3)
  expect(asked).toMatchObject({ turnRound: 1, callAmount: 5, advancedCheckbox: null })
})

test.each([
  ['withdraw a pre-action, and then has to act', 6, -1, undefined, 2],
  ['change a pre-action, which is then performed', 1, 6, 'Call', 0],
])('just as the turn begins, a player can still %s', async (_what, first, then, done, asked) => {
  opened = await openTestTable()
  const [, , big] = await opened.three()
  opened.deal()
  await big.next('TimeRemainResponse')
  const { table, accounts } = opened
  const say = (userId: number, type: string, fields = {}) =>
    handleTableRequest(table, accounts.findByUserId(userId)!, type, fields)
  const tick = (checkKey: number) => say(3, 'AdvancedCheckUpdateAction', { checkKey })
  tick(first)
  say(1, 'CallRequest')
  say(2, 'RaiseRequest', { betAmount: 50 })
  // The player hasn't received the last ping yet.
  table.viewers.get(3)!.unansweredPingAt = 0
  tick(then)
  await new Promise(setImmediate)
  expect([table.play!.lastActions.get(2), table.play!.turn!.player.seat]).toEqual([done, asked])
})

test('a pre-action that arrives after the player has acted is refused, not applied to the next street', async () => {
  opened = await openTestTable()
  const [, small] = await opened.three()
  opened.deal()
  await small.next('TimeRemainResponse')
  const { table, accounts } = opened
  const say = (userId: number, type: string, fields = {}) =>
    handleTableRequest(table, accounts.findByUserId(userId)!, type, fields).err
  const tick = () => say(2, 'AdvancedCheckUpdateAction', { checkKey: 6 })
  say(1, 'CallRequest')
  say(2, 'CallRequest')
  expect([table.play!.turn!.player.seat, tick()]).toEqual([2, "You can't do that right now."])
  say(3, 'CheckRequest')
  expect([table.play!.turn, tick()]).toEqual([null, "You can't do that right now."])
})

test('a pre-action is accepted without effect when all opponents are all-in', async () => {
  opened = await openTestTable()
  const [, , big] = await opened.three()
  const { table } = opened
  // One cent, so that a call is all-in
  table.findPlayer(1)!.stack = 1
  opened.deal()
  await big.next('TimeRemainResponse')
  const say = (userId: number, type: string, fields = {}) =>
    handleTableRequest(table, table.findPlayer(userId)!.account, type, fields).err
  expect([say(1, 'CallRequest'), say(2, 'FoldRequest'), table.play!.turn]).toEqual([null, null, null])
  expect(say(3, 'AdvancedCheckUpdateAction', { checkKey: 1 })).toBeNull()
  expect(table.findPlayer(3)!.preAction).toBeNull()
})

test('a request to show a card is accepted even if it was sent before the next street arrived', async () => {
  opened = await openTestTable()
  const [guest] = await opened.three()
  opened.deal()
  await guest.next('TimeRemainResponse')
  const { table } = opened
  const player = table.findPlayer(1)!
  // The player has received neither the last ping nor the street that was sent after it.
  table.viewers.get(1)!.unansweredPingAt = table.play!.dealtAt
  player.promptedAt = table.play!.dealtAt + 1
  handleTableRequest(table, player.account, 'ShowCardRequest', { showCardNo1: 1 })
  expect(player.shownCards).toEqual([1])
})
