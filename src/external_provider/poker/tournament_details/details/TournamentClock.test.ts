import { StaticKey } from '#poker/core/StaticKey'
import { TournamentClock } from './TournamentClock'
import { hasBegun, getTimerLabel, updateTourTimeStatus } from './tourTime'

const NOW = new Date(2025, 11, 5, 17, 0, 0)
let clock: TournamentClock

beforeEach(() => {
  void StaticKey.languageChangeUpdate()
  jest.useFakeTimers({ now: NOW })
  clock = new TournamentClock()
})
afterEach(() => {
  clock.stop()
  expect(jest.getTimerCount()).toBe(0)
  jest.useRealTimers()
})

const readClock = () => Object.values(clock.view.current ?? {}).join(' ')
const advanceSeconds = (seconds: number) => jest.advanceTimersByTime(seconds * 1000)

test('the clock counts down to the start and stops at zero', () => {
  clock.start('Dec 05, 2025 18:30')
  expect(readClock()).toBe('')
  advanceSeconds(1)
  expect(readClock()).toBe('00 01 29')
  advanceSeconds(5400)
  expect(readClock()).toBe('00 00 00')
  expect(jest.getTimerCount()).toBe(0)
})

test('the clock counts up from a past start, even if every render starts it again', () => {
  // Use two dates without a daylight-saving change in between.
  jest.setSystemTime(new Date(2025, 8, 1, 17, 0, 0))
  clock.start('May 04, 2025 17:00')
  for (let n = 0; n < 3; n++) {
    advanceSeconds(0.5)
    clock.start('May 04, 2025 17:00')
  }
  expect(readClock()).toBe('120 00 00')
  advanceSeconds(60)
  expect(readClock()).toBe('120 00 01')
})

test('the clock is correct at the first tick after the phone was asleep', () => {
  clock.start('Dec 06, 2025 17:00')
  jest.setSystemTime(new Date(2025, 11, 6, 10, 0, 0))
  advanceSeconds(1)
  expect(readClock()).toBe('00 06 59')
})

test('the clock shows dashes if the start time is invalid', () => {
  clock.start(undefined)
  advanceSeconds(1)
  expect(readClock()).toBe('- - - - - -')
})

test.each([
  [1, 'Starting In', 'start', false],
  [3, 'Running Since', 'start', true],
  [8, 'Running Since', 'start', true],
  [10, 'Resumes in', 'resume', true],
  [5, 'Completed Since', 'end', true],
  [4, 'Completed Since', 'start', true],
])('a tournament with status %i shows "%s" with the %s time (has begun: %s)', (status, label, time, begun) => {
  const times = { tournamentStartTime: 'start', tournamentEndTime: 'end', tournamentResumeTime: 'resume' }
  expect([getTimerLabel(status), updateTourTimeStatus(status, times), hasBegun(status)]).toEqual([label, time, begun])
})
