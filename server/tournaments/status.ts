import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import { LEVELS_BETWEEN_BREAKS } from './levels'
import type { Tournament } from './Tournament'

const toMinutes = (seconds: number) => Math.ceil(seconds / 60)

/** Returns whether late registration is open. It closes early if the tournament is full or the first prize is paid. */
export const isLateRegistrationOpen = ({ isRunning, level, seed, prizes, entries }: Tournament) =>
  isRunning && level <= (seed.lateUntil ?? 0) && !prizes && entries < seed.room

export const isRegistrationOpen = (tournament: Tournament) =>
  (tournament.phase === TournamentStatusCode.REGISTERING && tournament.entries < tournament.seed.room) ||
  isLateRegistrationOpen(tournament)

/**
 * Returns the seconds until the end of a level. Before the start, all levels count in full. The current break counts as
 * part of the level before it; later breaks are ignored.
 */
function getSecondsToLevelEnd(level: number, { level: currentLevel, levelMinutes, phase, secondsLeft }: Tournament) {
  const levelSeconds = levelMinutes * 60
  const hasBegun = phase === TournamentStatusCode.STARTED || phase === TournamentStatusCode.ON_BREAK
  return hasBegun ? (level - currentLevel) * levelSeconds + secondsLeft : (level - currentLevel + 1) * levelSeconds
}
export const getLateRegistrationMinutesLeft = (tournament: Tournament) =>
  tournament.seed.lateUntil ? Math.max(0, toMinutes(getSecondsToLevelEnd(tournament.seed.lateUntil, tournament))) : 0
export const getLevelMinutesLeft = ({ phase, secondsLeft, levelMinutes }: Tournament) =>
  phase === TournamentStatusCode.STARTED ? toMinutes(secondsLeft) : levelMinutes
export const getMinutesToEnd = (tournament: Tournament) =>
  tournament.seed.endsAfter ? toMinutes(getSecondsToLevelEnd(tournament.seed.endsAfter, tournament)) : 0
export const getMinutesToBreak = (tournament: Tournament) =>
  toMinutes(
    getSecondsToLevelEnd(Math.ceil(tournament.level / LEVELS_BETWEEN_BREAKS) * LEVELS_BETWEEN_BREAKS, tournament),
  )

/** Returns the status for clients. While a tournament runs, it only shows whether late registration is open. */
export const getLobbyStatus = (tournament: Tournament) =>
  !tournament.isRunning
    ? tournament.phase
    : isLateRegistrationOpen(tournament)
      ? TournamentStatusCode.LATE_REGISTRATION
      : TournamentStatusCode.STARTED
