import { isRunningOut } from './turnClock'

test.each([
  [15, 4],
  [10, 3],
  [30, 8],
  [20, 5],
])('in a turn of %d seconds, the warning sounds start %d seconds before the end', (totalTime, first) => {
  const warned = (timeCounter: number) => isRunningOut({ totalTime, timeCounter })
  expect([first + 1, first, 1, 0].map(warned)).toEqual([false, true, true, false])
})
