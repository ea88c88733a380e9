import type { TournamentDetailsResponse, TournamentInfoResponse } from '#poker/services/protocol/tournament'
import { blindLevelsOf } from './blindLevels'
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

  get blindLevels() {
    return blindLevelsOf(this.info)
  }

  /** The details tell how many rebuys are allowed; until when stands in the last word about the levels. */
  generateMiniDetailsData = (answer: TournamentDetailsResponse) =>
    updateMiniDetailsInfo({ ...answer, infoResponse: this.info })

  generateTournamentInfoResponse = (message: TournamentInfoResponse) => {
    this.info = message
    return this.blindLevels
  }
}
