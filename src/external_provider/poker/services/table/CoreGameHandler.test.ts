import { recordRoundTrip } from '#poker/services/transport/roundTrip'
import { CoreGameHandler } from './CoreGameHandler'
import { createTestBoard, OWN_PLAYER } from './testing/scene'

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

/** Creates the timers of a table, and records the seconds left at each tick of a turn. */
function createTimers() {
  const board = createTestBoard({ 0: OWN_PLAYER, 3: { userId: 5 } })
  const ticks: unknown[] = []
  const timers = new CoreGameHandler()
  const startTurn = (seat: number, seconds: number) =>
    timers.updateTimer(board, seconds, seat, () => ticks.push(board.players[seat]!.timerModel.timeCounter))
  return { board, ticks, timers, startTurn }
}

test.each([
  [3, [2, 1, 0]],
  [0, [-1]],
])('a turn countdown from %d seconds ticks with %p and then stops', (seconds, shown) => {
  const { ticks, startTurn } = createTimers()
  startTurn(3, seconds)
  expect(ticks).toEqual([])
  jest.advanceTimersByTime(9000)
  expect(ticks).toEqual(shown)
  expect(jest.getTimerCount()).toBe(0)
})

test('a turn countdown ends exactly when the time is up, also if the turn has a fraction of a second left', () => {
  const { board, ticks, startTurn } = createTimers()
  Object.assign(board.players[3]!.timerModel, { totalTimerValue: 3, timeCounterStarted: Date.now() - 300 })
  startTurn(3, 3)
  const ticksAfter = (ms: number) => {
    jest.advanceTimersByTime(ms)
    return [...ticks]
  }
  expect([699, 1, 1999, 1].map(ticksAfter)).toEqual([[], [2], [2, 1], [2, 1, 0]])
})

test('countdowns show the actual time left after the phone was asleep, and stop at the end', () => {
  const { board, timers, startTurn } = createTimers()
  startTurn(3, 15)
  timers.updateBuyInTimer(board, OWN_PLAYER.userId, 30, () => {})
  timers.updateBreakTimer(5, 30, 306, board, () => {})
  const shownAfter = (sleep: number) => {
    jest.setSystemTime(Date.now() + sleep * 1000)
    jest.advanceTimersByTime(1000)
    const { minutes, seconds } = board.tourneyBreakTimer
    return [Math.max(board.players[3]!.timerModel.timeCounter, 0), board.buyInInfo.timer, `${minutes}:${seconds}`]
  }
  expect(shownAfter(8)).toEqual([6, 21, '5:21'])
  // Set the phone's clock back by an hour.
  expect(shownAfter(-3600)).toEqual([5, 20, '5:20'])
  expect(shownAfter(3660)).toEqual([0, 0, '5:0'])
})

test.each([
  ['detected if no message follows', 3, () => {}, 1],
  ['detected if the turn was already over when the table was drawn', 0, () => {}, 1],
  ['not detected if a player acts', 3, (timers: CoreGameHandler) => timers.stopTimer(), 0],
])('after a turn times out, a dead connection is %s', (_what, seconds, respond, times) => {
  const { board, timers } = createTimers()
  const onSilence = jest.fn()
  timers.updateTimer(board, seconds, 3, () => {}, onSilence)
  jest.advanceTimersByTime(seconds ? 7000 : 5000)
  expect(onSilence).not.toHaveBeenCalled()
  respond(timers)
  jest.advanceTimersByTime(9000)
  expect(onSilence).toHaveBeenCalledTimes(times)
  expect(jest.getTimerCount()).toBe(0)
})

test('on a slow network, a dead connection is detected one round trip later', () => {
  for (let count = 0; count < 5; count++) recordRoundTrip(2000)
  const { board, timers } = createTimers()
  const onSilence = jest.fn()
  timers.updateTimer(board, 0, 3, () => {}, onSilence)
  jest.advanceTimersByTime(7000)
  expect(onSilence).not.toHaveBeenCalled()
  jest.advanceTimersByTime(1000)
  expect(onSilence).toHaveBeenCalled()
  for (let count = 0; count < 5; count++) recordRoundTrip(0)
})

test('after a pause in the background, pending messages are read before the connection counts as dead', () => {
  const { board, timers } = createTimers()
  const onSilence = jest.fn()
  timers.updateTimer(board, 0, 3, () => {}, onSilence)
  jest.advanceTimersByTime(2000)
  jest.setSystemTime(Date.now() + 60_000)
  jest.advanceTimersByTime(3000)
  expect(onSilence).not.toHaveBeenCalled()
  jest.advanceTimersByTime(1000)
  expect(onSilence).toHaveBeenCalled()
})

test('a new turn countdown replaces the running one, unless its time is negative', () => {
  const { board, ticks, startTurn } = createTimers()
  startTurn(0, 20)
  startTurn(3, 10)
  startTurn(3, -1)
  jest.advanceTimersByTime(2000)
  expect(ticks).toEqual([9, 8])
  expect(board.players[0]!.timerModel.timeCounter).toBe(0)
})

test('no countdown starts for an unknown seat', () => {
  const { board, timers } = createTimers()
  timers.updateTimer(board, 20, 9, () => undefined)
  expect(jest.getTimerCount()).toBe(0)
})

test("a turn countdown reduces the signed-in player's time bank, but not another player's", () => {
  const { board, startTurn } = createTimers()
  for (const { timerModel } of board.players) Object.assign(timerModel, { extraTime: true, reminingExtraTime: 30 })
  startTurn(0, 30)
  jest.advanceTimersByTime(4000)
  startTurn(3, 30)
  jest.advanceTimersByTime(4000)
  expect([0, 3].map((seat) => board.players[seat]!.timerModel.reminingExtraTime)).toEqual([26, 30])
})

test.each([
  [5, 0, ['5:0', '4:59', '4:58'], '4:0', 61],
  [5, 30, ['5:30', '5:29', '5:28'], '5:0', 31],
  [1, 40, ['0:0'], '0:0', 1],
  [0, 40, [], undefined, 0],
])(
  'a tournament break of %d:%d counts down to the next full minute, unless less than two minutes are left',
  (minutes, seconds, first, last, count) => {
    const { board, timers } = createTimers()
    const ticks: string[] = []
    timers.updateBreakTimer(minutes, seconds, 306, board, ({ tourneyBreakTimer: shown }) =>
      ticks.push(`${shown.minutes}:${shown.seconds}`),
    )
    jest.advanceTimersByTime(200_000)
    expect([ticks.slice(0, 3), ticks.at(-1), ticks.length]).toEqual([first, last, count])
  },
)

test("disposing of a table's timers stops all countdowns except that of the buy-in", () => {
  const { board, timers, startTurn } = createTimers()
  startTurn(3, 20)
  timers.updateBreakTimer(5, 0, 306, board, () => undefined)
  timers.updateBuyInTimer(board, '42', 30, () => undefined)
  timers.updateBuyInTimer(board, 5, 10, () => undefined)
  timers.dispose()
  expect(jest.getTimerCount()).toBe(1)
  jest.advanceTimersByTime(2000)
  expect(board.buyInInfo.timer).toBe(28)
  timers.stopBuyInTimer()
  expect(jest.getTimerCount()).toBe(0)
})
