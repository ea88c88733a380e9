import { StaticKey } from '#poker/core/StaticKey'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import type { TournamentDetailsModel } from '#poker/services/tournament/DataHandler'

const { ANNOUNCED, REGISTERING, REGISTERED, STARTED, LATE_REGISTRATION, FINISHED, PAUSED } = TournamentStatusCode

type Times = Pick<TournamentDetailsModel, 'tournamentStartTime' | 'tournamentEndTime' | 'tournamentResumeTime'>

/** Returns the time that the clock counts to or from. */
export function updateTourTimeStatus(status: number, details: Times) {
  if (status === FINISHED) return details.tournamentEndTime
  return status === PAUSED ? details.tournamentResumeTime : details.tournamentStartTime
}

/**
 * Returns whether the tournament has begun or was cancelled. Until then, a sit-and-go has no start time, so its clock
 * isn't shown.
 */
export const hasBegun = (status: number) => ![ANNOUNCED, REGISTERING, REGISTERED].some((code) => code === status)

/** Returns the label of the clock, such as "Starting In". */
export function getTimerLabel(status: number) {
  const texts = StaticKey.LOCALE_DATA.LOBBY_TXT.DesktopLobbyTexts
  if ([STARTED, LATE_REGISTRATION].some((code) => code === status)) return texts.runningsince
  if (!hasBegun(status)) return texts.startingin
  return status === PAUSED ? texts.resumesin : texts.finishedsince
}
