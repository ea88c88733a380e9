import type { TournamentDetailsResponse, TournamentInfoResponse } from '#poker/services/protocol/tournament'
import { parseBlindLevels } from './blindLevels'
import { updateMiniDetailsInfo } from './miniDetails'
import { emptyTournamentMessageModel, tournamentMessageUpdate } from './notices'
import { observeTableResponse } from './observeTable'
import { generateManualRebuyResponseData } from './rebuys'

/** Parses the tournament messages of one table and stores the latest tournament info. */
export class GameTournamentHandler {
  private info: Partial<TournamentInfoResponse> = {}

  tournamentMessageUpdate = tournamentMessageUpdate
  emptyTournamentMessageModel = emptyTournamentMessageModel
  generateManualRebuyResponseData = generateManualRebuyResponseData
  observeTableResponse = observeTableResponse

  get blindLevels() {
    return parseBlindLevels(this.info)
  }

  /** Returns the data for the tournament drawer. The last level for rebuys comes from `TournamentInfoResponse`. */
  generateMiniDetailsData = (response: TournamentDetailsResponse) =>
    updateMiniDetailsInfo({ ...response, infoResponse: this.info })

  generateTournamentInfoResponse = (message: TournamentInfoResponse) => {
    this.info = message
    return this.blindLevels
  }
}
