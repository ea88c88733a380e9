import { StaticKey } from '#poker/core/StaticKey'
import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import type { TournamentDetailsModel } from '#poker/services/tournament/DataHandler'

const { ANNOUNCED, REGISTERING, REGISTERED, STARTED, LATE_REGISTRATION, FINISHED, PAUSED } = TourStatus

type Times = Pick<TournamentDetailsModel, 'tournamentStartTime' | 'tournamentEndTime' | 'tournamentResumeTime'>

/** The time that the clock counts to or from. */
export function updateTourTimeStatus(status: number, details: Times) {
  if (status === FINISHED) return details.tournamentEndTime
  return status === PAUSED ? details.tournamentResumeTime : details.tournamentStartTime
}

/** One that waits for its last player has no time to count from until then. */
export const hasBegun = (status: number) => ![ANNOUNCED, REGISTERING, REGISTERED].some((it) => it === status)

/** What the clock counts. */
export function timerLabel(status: number) {
  const texts = StaticKey.LOCALE_DATA.LOBBY_TXT.DesktopLobbyTexts
  if ([STARTED, LATE_REGISTRATION].some((it) => it === status)) return texts.runningsince
  if (!hasBegun(status)) return texts.startingin
  return status === PAUSED ? texts.resumesin : texts.finishedsince
}
