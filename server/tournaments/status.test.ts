import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { getLateRegistrationMinutesLeft, getMinutesToEnd } from './status'
import type { Tournament } from './Tournament'

test.each([
  ['before the start', { phase: TournamentStatusCode.REGISTERING, level: 1, secondsLeft: 500 }, 12, 30],
  ['in the middle of a level', { phase: TournamentStatusCode.STARTED, level: 5, secondsLeft: 60 }, 3, 21],
  ['in the break after that level', { phase: TournamentStatusCode.ON_BREAK, level: 5, secondsLeft: 60 }, 3, 21],
  ['in the last level for late registration', { phase: TournamentStatusCode.STARTED, level: 6, secondsLeft: 1 }, 1, 19],
  ['after late registration', { phase: TournamentStatusCode.STARTED, level: 7, secondsLeft: 120 }, 0, 18],
])('minutes until the end of late registration and of the tournament: %s', (_when, now, late, end) => {
  const tournament = { ...now, levelMinutes: 2, seed: { lateUntil: 6, endsAfter: 15 } } as Tournament
  expect([getLateRegistrationMinutesLeft(tournament), getMinutesToEnd(tournament)]).toEqual([late, end])
})
