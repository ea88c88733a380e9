import type { TournamentDetailsResponse, TournamentInfoResponse } from '#poker/services/protocol/tournament'
import { updateMiniDetailsInfo } from './miniDetails'
import { emptyTournamentMessageModel, tournamentMessageUpdate } from './notices'
import { observeTableResponse } from './observing'
import { generateManualRebuyResponseData } from './rebuys'

/** What a tournament table remembers of its tournament. */
export class GameTournamentHandler {
  private info: Partial<TournamentInfoResponse> = {}

  tournamentMessageUpdate = tournamentMessageUpdate
  emptyTournamentMessageModel = emptyTournamentMessageModel
  generateManualRebuyResponseData = generateManualRebuyResponseData
  observeTableResponse = observeTableResponse

  /** The details tell how many rebuys are allowed; until when stands in the last word about the levels. */
  generateMiniDetailsData = (answer: TournamentDetailsResponse) =>
    updateMiniDetailsInfo({ ...answer, infoResponse: this.info })

  /** The blind levels, in their order. */
  generateTournamentInfoResponse = (message: TournamentInfoResponse) => {
    this.info = message
    return Object.values(message.tournamentStakeLevel ?? {}).map(
      ({ level, smallBlind, bigBlind, ante, levelPeriod }) => ({
        level,
        blind: `${smallBlind}/${bigBlind}`,
        ante,
        minutes: levelPeriod,
      }),
    )
  }
}
