import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { lateMinutes, minutesToEnd } from './status'
import type { Tournament } from './Tournament'

test.each([
  ['before the start', { phase: TourStatus.REGISTERING, level: 1, secondsLeft: 500 }, 12, 30],
  ['in the middle of a level', { phase: TourStatus.STARTED, level: 5, secondsLeft: 60 }, 3, 21],
  ['in the break after it', { phase: TourStatus.ON_BREAK, level: 5, secondsLeft: 60 }, 3, 21],
  ['in the last late level', { phase: TourStatus.STARTED, level: 6, secondsLeft: 1 }, 1, 19],
  ['after it', { phase: TourStatus.STARTED, level: 7, secondsLeft: 120 }, 0, 18],
])('late registration and the end by the clock: %s', (_when, now, late, end) => {
  const tournament = { ...now, levelMinutes: 2, seed: { lateUntil: 6, endsAfter: 15 } } as Tournament
  expect([lateMinutes(tournament), minutesToEnd(tournament)]).toEqual([late, end])
})
