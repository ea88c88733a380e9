import { isRunningOut } from './turnClock'

test.each([
  [15, 4],
  [10, 3],
  [30, 8],
  [20, 5],
])('in a turn of %d seconds, the warning sounds start %d seconds before the end', (totalTime, firstWarning) => {
  const isWarned = (timeCounter: number) => isRunningOut({ totalTime, timeCounter })
  expect([firstWarning + 1, firstWarning, 1, 0].map(isWarned)).toEqual([false, true, true, false])
})
