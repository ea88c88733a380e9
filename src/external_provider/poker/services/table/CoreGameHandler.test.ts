import { CoreGameHandler } from './CoreGameHandler'
import { boardWith, OWN } from './testing/scene'

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

/** A table whose clocks note what they show, second by second. */
function clocks() {
  const board = boardWith({ 0: OWN, 3: { userId: 5 } })
  const seen: unknown[] = []
  const core = new CoreGameHandler()
  const turnOf = (seat: number, seconds: number) =>
    core.updateTimer(board, seconds, seat, () => seen.push(board.players[seat]!.timerModel.timeCounter))
  return { board, seen, core, turnOf }
}

test.each([
  [3, [2, 1, 0]],
  [0, [-1]],
])('a turn of %d seconds shows %p and stops', (seconds, shown) => {
  const { seen, turnOf } = clocks()
  turnOf(3, seconds)
  expect(seen).toEqual([])
  jest.advanceTimersByTime(9000)
  expect(seen).toEqual(shown)
  expect(jest.getTimerCount()).toBe(0)
})

test('the clocks go on from their true time when the phone has slept, and none of them beyond its end', () => {
  const { board, core, turnOf } = clocks()
  turnOf(3, 15)
  core.updateBuyInTimer(board, OWN.userId, 30, () => {})
  core.updateBreakTimer(5, 30, 306, board, () => {})
  const shownAfter = (sleep: number) => {
    jest.setSystemTime(Date.now() + sleep * 1000)
    jest.advanceTimersByTime(1000)
    const { minutes, seconds } = board.tourneyBreakTimer
    return [Math.max(board.players[3]!.timerModel.timeCounter, 0), board.buyInInfo.timer, `${minutes}:${seconds}`]
  }
  expect(shownAfter(8)).toEqual([6, 21, '5:21'])
  // The phone's clock is set back.
  expect(shownAfter(-3600)).toEqual([5, 20, '5:20'])
  expect(shownAfter(3660)).toEqual([0, 0, '5:0'])
})

test.each([
  ['nothing follows', 3, () => {}, 1],
  ['it was over when it was drawn, and nothing follows', 0, () => {}, 1],
  ['somebody acts', 3, (core: CoreGameHandler) => core.stopTimer(), 0],
])('a turn whose time has run out is silent when %s', (_what, seconds, follow, times) => {
  const { board, core } = clocks()
  const onSilence = jest.fn()
  core.updateTimer(board, seconds, 3, () => {}, onSilence)
  jest.advanceTimersByTime(seconds ? 7000 : 5000)
  expect(onSilence).not.toHaveBeenCalled()
  follow(core)
  jest.advanceTimersByTime(9000)
  expect(onSilence).toHaveBeenCalledTimes(times)
  expect(jest.getTimerCount()).toBe(0)
})

test('a line is not silent before what came while the player was away is read', () => {
  const { board, core } = clocks()
  const onSilence = jest.fn()
  core.updateTimer(board, 0, 3, () => {}, onSilence)
  jest.advanceTimersByTime(2000)
  jest.setSystemTime(Date.now() + 60_000)
  jest.advanceTimersByTime(3000)
  expect(onSilence).not.toHaveBeenCalled()
  jest.advanceTimersByTime(1000)
  expect(onSilence).toHaveBeenCalled()
})

test('only one turn runs at a time, and a time below 0 leaves it alone', () => {
  const { board, seen, turnOf } = clocks()
  turnOf(0, 20)
  turnOf(3, 10)
  turnOf(3, -1)
  jest.advanceTimersByTime(2000)
  expect(seen).toEqual([9, 8])
  expect(board.players[0]!.timerModel.timeCounter).toBe(0)
})

test('a seat that the table does not have gets no countdown', () => {
  const { board, core } = clocks()
  core.updateTimer(board, 20, 9, () => undefined)
  expect(jest.getTimerCount()).toBe(0)
})

test('the own time bank is used up with the clock, that of another player is not shown', () => {
  const { board, turnOf } = clocks()
  for (const { timerModel } of board.players) Object.assign(timerModel, { extraTime: true, reminingExtraTime: 30 })
  turnOf(0, 30)
  jest.advanceTimersByTime(4000)
  turnOf(3, 30)
  jest.advanceTimersByTime(4000)
  expect([0, 3].map((seat) => board.players[seat]!.timerModel.reminingExtraTime)).toEqual([26, 30])
})

test.each([
  [5, 0, ['5:0', '4:59', '4:58'], '4:0', 61],
  [5, 30, ['5:30', '5:29', '5:28'], '5:0', 31],
  [1, 40, ['0:0'], '0:0', 1],
  [0, 40, [], undefined, 0],
])('a break named as %d:%d is counted to the next whole minute', (minutes, seconds, first, last, count) => {
  const { board, core } = clocks()
  const seen: string[] = []
  core.updateBreakTimer(minutes, seconds, 306, board, ({ tourneyBreakTimer: shown }) =>
    seen.push(`${shown.minutes}:${shown.seconds}`),
  )
  jest.advanceTimersByTime(200_000)
  expect([seen.slice(0, 3), seen.at(-1), seen.length]).toEqual([first, last, count])
})

test('a new hand stops the turn and the break; the own buy-in runs on', () => {
  const { board, core, turnOf } = clocks()
  turnOf(3, 20)
  core.updateBreakTimer(5, 0, 306, board, () => undefined)
  core.updateBuyInTimer(board, '42', 30, () => undefined)
  core.updateBuyInTimer(board, 5, 10, () => undefined)
  core.dispose()
  expect(jest.getTimerCount()).toBe(1)
  jest.advanceTimersByTime(2000)
  expect(board.buyInInfo.timer).toBe(28)
  core.stopBuyInTimer()
  expect(jest.getTimerCount()).toBe(0)
})
