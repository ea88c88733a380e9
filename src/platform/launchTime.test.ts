import type * as phone from './launchTime'

test("the time since the launch is still right after the phone's clock was set back", () => {
  jest.useFakeTimers()
  // The full file name loads the phone's version. Without the extension, the test would get the browser's.
  const { getMsSinceLaunch } = jest.requireActual<typeof phone>('./launchTime.ts')
  jest.advanceTimersByTime(2000)
  jest.setSystemTime(Date.now() - 3_600_000)
  expect(getMsSinceLaunch()).toBe(2000)
  jest.useRealTimers()
})
