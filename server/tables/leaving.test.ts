import { handleDisconnect } from './leaving'
import type { TableOptions } from './options'
import { handleTableRequest } from './requests'
import { handlePlayerReturn } from './seating'
import { advanceUntil, playHand } from './testHand'

const ACES = 'spade_14,heart_14'
const KINGS = 'spade_13,heart_13'
const NOTHING = 'club_2,diamond_7'
const TO_THE_RIVER = ['Call', ...Array<string>(6).fill('Check')]

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test.each<
  [
    when: string,
    cards: string[],
    chips: number[],
    moves: string[],
    expectedBalance: number,
    opponentActions?: string[],
    options?: Partial<TableOptions>,
  ]
>([
  ['all in, and wins', [ACES, NOTHING], [200, 200], ['Raise 199', 'Call'], 1200],
  ['all in, and loses', [NOTHING, ACES], [200, 200], ['Raise 199', 'Call'], 800],
  ['all in, and not called yet', [ACES, NOTHING], [200, 200], ['Raise 199'], 1002, ['Fold']],
  ['all in, with a side pot', [ACES, NOTHING, KINGS], [40, 99, 99], ['Raise 40', 'Call', 'Call'], 1080],
  ['has called an all-in, and has chips left', [ACES, NOTHING], [200, 50], ['Call', 'Raise 48', 'Call'], 1050],
  ['all in with the blind', [ACES, NOTHING], [1, 200], [], 1001],
  ['all in, hand run twice', [ACES, KINGS], [200, 200], ['Raise 199', 'Call'], 1000, [], { runItTwice: true }],
  ['the last bet has been called', [ACES, KINGS], [99, 99], ['Call', ...Array<string>(7).fill('Check')], 1002],
  ['the others have to answer a bet', [ACES, KINGS], [99, 99], [...TO_THE_RIVER, 'Raise 40'], 1042, ['Call']],
  ['checking is free in the current turn', [ACES, KINGS], [99, 99], ['Call', 'Check', 'Check'], 1002],
  ['an opponent bets later', [ACES, KINGS], [99, 99], ['Call', 'Check'], 998, ['Raise 10']],
])(
  'a player who leaves the table stays in the hand for as long as that costs nothing: %s',
  (_, cards, chips, moves, expectedBalance, opponentActions = [], options = {}) => {
    const { table, players, received, leave } = playHand(cards, chips, moves, options)
    const [leaver] = players
    advanceUntil(() => !!table.play)
    const before = leaver!.realBalance
    // Simulate a double tap, which sends the request twice.
    leave()
    leave()
    expect([leaver!.realBalance, table.findPlayer(1)?.seat]).toEqual([before, 0])
    table.viewers.delete(1)
    const { id } = table.play!
    const remainingActions = [...opponentActions]
    const isHandOver = () => received.some(({ action }) => action === 'ResetResponse')
    advanceUntil(isHandOver, () => {
      jest.advanceTimersByTime(100)
      const turn = table.play?.turn
      if (!turn || turn.player.seat === 0) return
      const [kind, betAmount] = (remainingActions.shift() ?? 'Check').split(' ')
      handleTableRequest(table, players[turn.player.seat]!, `${kind}Request`, { betAmount })
    })
    const winnerMessage = received.find((message) => message.action === 'WinnerResponse')!
    expect(winnerMessage.playGroupId).toBe(id)
    expect(Object.values(winnerMessage.otherDetails).map(({ userId }) => userId)).toContain(1)
    expect([leaver!.realBalance, table.findPlayer(1)]).toEqual([expectedBalance, undefined])
    const leavers = received.flatMap((message) =>
      message.action === 'UserStandActionResponse' ? [message.userId] : [],
    )
    expect(leavers.filter((userId) => userId === 1)).toHaveLength(1)
    table.close()
  },
)

const TO_THE_FLOP = ['Call', 'Call', 'Check', 'Check']

test.each<[who: string, requestType: string, moves: string[], laterMoves?: string[], expectedBalance?: number]>([
  ['has folded', 'QuitTableRequest', ['Fold', 'Raise 98', 'Call']],
  ['has folded', 'StandRequest', ['Fold', 'Raise 98', 'Call']],
  ['faces a bet now', 'QuitTableRequest', []],
  ['faces a bet later', 'QuitTableRequest', TO_THE_FLOP, ['Raise 10'], 998],
  ['folds later', 'StandRequest', TO_THE_FLOP, ['Raise 10', 'Fold'], 998],
  ['misses two turns', 'StandRequest', [...TO_THE_FLOP, 'Check', 'Wait'], ['Raise 10', 'Call', 'Wait'], 998],
])(
  'leaving returns the chips before the hand ends if the player %s: %s',
  (_, requestType, moves, laterMoves = [], expectedBalance = 1000) => {
    const { table, players, received, play, leave } = playHand([NOTHING, ACES, KINGS], [99, 99, 99], moves)
    if (!moves.length) advanceUntil(() => !!table.play?.turn)
    leave(requestType)
    laterMoves.forEach(play)
    jest.advanceTimersByTime(500)
    expect([players[0]!.realBalance, table.findPlayer(1)]).toEqual([expectedBalance, undefined])
    expect(table.play?.isSettled).toBe(false)
    // Clients must not be told that the player is sitting out, because another player may have the seat by now.
    expect(received.map(({ action }) => action)).not.toContain('SitOutResponse')
    table.close()
  },
)

test.each([
  ['has only left the seat', 'StandRequest'],
  ['comes back during the hand', 'QuitTableRequest'],
])('a player who %s can finish the hand', (_, requestType) => {
  const { table, players, play, leave } = playHand([ACES, KINGS], [99, 99], ['Call', 'Check'])
  advanceUntil(() => !!table.play?.turn)
  leave(requestType)
  handlePlayerReturn(table, players[0]!)
  handleTableRequest(table, players[1]!, 'RaiseRequest', { betAmount: 10 })
  jest.advanceTimersByTime(5000)
  expect(handleTableRequest(table, players[0]!, 'CallRequest', {}).err).toBeNull()
  // Both players check on the last two streets.
  for (let turn = 0; turn < 4; turn++) play('Check')
  advanceUntil(() => !table.play)
  expect([players[0]!.realBalance, table.findPlayer(1)]).toEqual([1012, undefined])
  table.close()
})

test.each([
  ['the current turn is passed', ['Call', 'Check', 'Check'], 0, [], 1],
  ['the next turn is passed', ['Call', 'Check'], 0, ['Raise 10'], undefined],
  ['a player who is back in time plays on', ['Call', 'Check'], 8000, ['Raise 10'], 0],
  ['a player who is back in time keeps the current turn', ['Call', 'Check', 'Check'], 8000, [], 0],
])(
  'a player who leaves the seat and then disconnects has ten seconds to reconnect: %s',
  (_, moves, reconnectAfterMs, laterMoves, expectedSeat) => {
    const { table, players, play, leave } = playHand([ACES, KINGS], [99, 99], moves)
    advanceUntil(() => !!table.play?.turn)
    leave('StandRequest')
    handleDisconnect(table, players[0]!)
    jest.advanceTimersByTime(reconnectAfterMs)
    if (reconnectAfterMs) handlePlayerReturn(table, players[0]!)
    jest.advanceTimersByTime(10_000)
    laterMoves.forEach(play)
    jest.advanceTimersByTime(3000)
    expect(table.play?.turn?.player.seat).toBe(expectedSeat)
    table.close()
  },
)

test('a player who disconnects without leaving keeps the seat', () => {
  const { table, players, play } = playHand([ACES, KINGS], [99, 99], ['Call'])
  handleDisconnect(table, players[0]!)
  jest.advanceTimersByTime(15_000)
  play('Fold')
  advanceUntil(() => !table.play)
  expect(table.findPlayer(1)?.seat).toBe(0)
  table.close()
})
