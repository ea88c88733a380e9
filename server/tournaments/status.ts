import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import { LEVELS_TO_BREAK } from './levels'
import type { Tournament } from './Tournament'

const inMinutes = (seconds: number) => Math.ceil(seconds / 60)

/** Latecomers may enter while there is room, unless prizes are being paid already. */
export const isLateOpen = ({ isRunning, level, seed, prizes, entries }: Tournament) =>
  isRunning && level <= (seed.lateUntil ?? 0) && !prizes && entries < seed.room

export const isOpen = (tournament: Tournament) =>
  (tournament.phase === TourStatus.REGISTERING && tournament.entries < tournament.seed.room) || isLateOpen(tournament)

/** Seconds until a level is over; whole ones before the start. A break ends the level that it follows. */
function secondsTo(level: number, { level: now, levelMinutes, phase, secondsLeft }: Tournament) {
  const whole = levelMinutes * 60
  const hasBegun = phase === TourStatus.STARTED || phase === TourStatus.ON_BREAK
  return hasBegun ? (level - now) * whole + secondsLeft : (level - now + 1) * whole
}
export const lateMinutes = (tournament: Tournament) =>
  tournament.seed.lateUntil ? Math.max(0, inMinutes(secondsTo(tournament.seed.lateUntil, tournament))) : 0
export const levelMinutesLeft = ({ phase, secondsLeft, levelMinutes }: Tournament) =>
  phase === TourStatus.STARTED ? inMinutes(secondsLeft) : levelMinutes
export const minutesToEnd = (tournament: Tournament) =>
  tournament.seed.endsAfter ? inMinutes(secondsTo(tournament.seed.endsAfter, tournament)) : 0
export const minutesToBreak = (tournament: Tournament) =>
  inMinutes(secondsTo(Math.ceil(tournament.level / LEVELS_TO_BREAK) * LEVELS_TO_BREAK, tournament))

/** The `TourStatus` that clients are told: while it runs, only whether latecomers may still enter. */
export const lobbyStatus = (tournament: Tournament) =>
  !tournament.isRunning ? tournament.phase : isLateOpen(tournament) ? TourStatus.LATE_REGISTRATION : TourStatus.STARTED
