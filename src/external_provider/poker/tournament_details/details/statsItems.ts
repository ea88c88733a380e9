import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import type { TournamentDetailsModel } from '#poker/services/tournament/DataHandler'

/** Returns the stats to show. Current stacks are included only while the tournament is running. */
export function getStatsItems({
  mainInfo,
  tournamentStatus,
}: Pick<TournamentDetailsModel, 'mainInfo' | 'tournamentStatus'>) {
  const isRunning =
    tournamentStatus === TournamentStatusCode.STARTED || tournamentStatus === TournamentStatusCode.LATE_REGISTRATION
  return [
    ...(mainInfo.isTwodayTournament ? mainInfo.tournamentPauseAndResumeModel : []),
    ...mainInfo.startingChipsModel,
    ...(isRunning ? mainInfo.tournamentDetailsOnStart : []),
  ]
}
