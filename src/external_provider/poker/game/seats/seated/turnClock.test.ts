import { isRunningOut } from './turnClock'

test.each([
  [15, 4],
  [10, 3],
  [30, 8],
  [20, 5],
])('a turn of %d seconds runs out from %d on', (totalTime, first) => {
  const warned = (timeCounter: number) => isRunningOut({ totalTime, timeCounter })
  expect([first + 1, first, 1, 0].map(warned)).toEqual([false, true, true, false])
})
