import { TourStatus } from '#poker/services/protocol/tournamentCodes'
import type { TournamentDetailsModel } from '#poker/services/tournament/DataHandler'

/** The stacks show only while there are some. */
export function statsItems({
  mainInfo,
  tournamentStatus,
}: Pick<TournamentDetailsModel, 'mainInfo' | 'tournamentStatus'>) {
  const isRunning = tournamentStatus === TourStatus.STARTED || tournamentStatus === TourStatus.LATE_REGISTRATION
  return [
    ...(mainInfo.isTwodayTournament ? mainInfo.tournamentPauseAndResumeModel : []),
    ...mainInfo.startingChipsModel,
    ...(isRunning ? mainInfo.tournamentDetailsOnStart : []),
  ]
}
