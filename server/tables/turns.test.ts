import { cancelHand } from './dealer'
import { handleTableRequest } from './requests'
import { advanceUntil, playHand } from './testHand'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const RANDOM_CARDS = ['', '', '']

test('a player who acts in the time bank keeps the rest of it, and the next player gets a full turn', () => {
  const { table, play } = playHand(RANDOM_CARDS, [99, 99, 99], [])
  const timeBanks = () => table.players.map(({ timeBank }) => timeBank)
  advanceUntil(() => !!table.play?.turn)
  jest.advanceTimersByTime(20_000 + 5000)
  play('Raise 6')
  expect(timeBanks()).toEqual([25, 30, 30])
  jest.advanceTimersByTime(20_000 + 29_000)
  expect(table.play!.turn!.player.seat).toBe(1)
  play('Fold')
  play('Fold')
  advanceUntil(() => table.handsPlayed === 2)
  // Each hand adds a second, but never more than the time bank had at the beginning.
  expect(timeBanks()).toEqual([26, 2, 30])
  table.close()
})

test("a change of the server's clock doesn't change a player's time bank", () => {
  const { table, play } = playHand(RANDOM_CARDS, [99, 99, 99], [])
  advanceUntil(() => !!table.play?.turn)
  jest.advanceTimersByTime(20_000 + 5000)
  jest.setSystemTime(Date.now() - 3_600_000)
  play('Raise 6')
  expect(table.players[0]!.timeBank).toBe(25)
  table.close()
})

test('a player who leaves just before the deal is not dealt in, and the game goes on when they return', () => {
  const { table, players, leave } = playHand(['', ''], [99, 99], [])
  jest.advanceTimersByTime(500)
  leave()
  jest.advanceTimersByTime(5000)
  expect(table.handsPlayed).toBe(0)
  handleTableRequest(table, players[0]!, 'ReservedRequest', { reserve: true, tableIndex: 3 })
  handleTableRequest(table, players[0]!, 'JoinTableRequest', { tempBalance: 99 })
  jest.advanceTimersByTime(5000)
  expect(table.handsPlayed).toBe(1)
  table.close()
})

test('a player who sits out just before the deal is not dealt in', () => {
  const { table, players } = playHand(RANDOM_CARDS, [99, 99, 99], [])
  handleTableRequest(table, players[0]!, 'SitoutRequest', { sitOut: true })
  advanceUntil(() => table.handsPlayed === 1)
  expect(table.play!.hand.players.map(({ seat }) => seat)).toEqual([2, 1])
  table.close()
})

test.each([
  ['during a turn returns all bets', ['Raise 60'], [9900, 9900, 9900]],
  ['between two streets returns all bets', ['Call', 'Call', 'Check'], [9900, 9900, 9900]],
  ['after the pot has been paid returns nothing', ['Fold', 'Fold'], [9900, 9800, 10_000]],
])('a hand that is cancelled %s, and does not go on', (_, moves, stacks) => {
  const { table } = playHand(RANDOM_CARDS, [99, 99, 99], moves)
  cancelHand(table)
  jest.advanceTimersByTime(120_000)
  expect([table.play, ...table.players.map(({ stack }) => stack)]).toEqual([null, ...stacks])
  table.close()
})
