import { StaticKey } from '#poker/core/StaticKey'
import { TournamentClock } from './TournamentClock'
import { hasBegun, timerLabel, updateTourTimeStatus } from './tourTime'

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

const read = () => Object.values(clock.view.current ?? {}).join(' ')
const pass = (seconds: number) => jest.advanceTimersByTime(seconds * 1000)

test('it counts down to the start and rests at nothing', () => {
  clock.start('Dec 05, 2025 18:30')
  expect(read()).toBe('')
  pass(1)
  expect(read()).toBe('00 01 29')
  pass(5400)
  expect(read()).toBe('00 00 00')
  expect(jest.getTimerCount()).toBe(0)
})

test('it counts up from a start long ago, also while it is drawn again and again', () => {
  // Between these two no clock is put forward or back.
  jest.setSystemTime(new Date(2025, 8, 1, 17, 0, 0))
  clock.start('May 04, 2025 17:00')
  for (let n = 0; n < 3; n++) {
    pass(0.5)
    clock.start('May 04, 2025 17:00')
  }
  expect(read()).toBe('120 00 00')
  pass(60)
  expect(read()).toBe('120 00 01')
})

test('a phone that slept is right at once', () => {
  clock.start('Dec 06, 2025 17:00')
  jest.setSystemTime(new Date(2025, 11, 6, 10, 0, 0))
  pass(1)
  expect(read()).toBe('00 06 59')
})

test('a time that nobody can read is no time', () => {
  clock.start(undefined)
  pass(1)
  expect(read()).toBe('- - - - - -')
})

test.each([
  [1, 'Starting In', 'start', false],
  [3, 'Running Since', 'start', true],
  [8, 'Running Since', 'start', true],
  [10, 'Resumes in', 'resume', true],
  [5, 'Completed Since', 'end', true],
  [4, 'Completed Since', 'start', true],
])('status %i: "%s" the %s; one that waits for its last player has begun: %s', (status, label, time, begun) => {
  const times = { tournamentStartTime: 'start', tournamentEndTime: 'end', tournamentResumeTime: 'resume' }
  expect([timerLabel(status), updateTourTimeStatus(status, times), hasBegun(status)]).toEqual([label, time, begun])
})
