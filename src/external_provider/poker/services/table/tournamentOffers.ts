import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { TableRoutes } from './routes'
import {
  generateAddOnBtnResponseData,
  generateAddOnResponseData,
  generateAddonLoadDetails,
  generateRebuyInResponseData,
  generateRebuyOutResponseData,
} from './tournament/rebuys'

export const tournamentRoutes: TableRoutes = {
  AddonAutoButtonShowHideResponse: ({ boardModel }, message) => ({
    extra: generateAddOnBtnResponseData(boardModel, message),
  }),
  AddonLoadResponse: (_table, message) => ({ extra: generateAddonLoadDetails(message) }),
  AddonResponse: ({ boardModel }, message) => ({ extra: generateAddOnResponseData(boardModel, message) }),

  RebuyAutoButtonResponse: ({ boardModel }, message) => ({ extra: generateRebuyInResponseData(boardModel, message) }),
  ResetRebuyAutoButtonResponse({ boardModel }, message) {
    generateRebuyOutResponseData(boardModel, message)
    return { extra: message }
  },
  /** The answer to the own choice; it repeats the id exactly as the profile has it. */
  RebuyAutoResponse: (_table, message) => message.userId === StaticKey.PROFILE_INFO_DATA?.userId && { extra: message },

  TournamentInfoResponse(table, message) {
    const levels = table.tournamentGameHandler.generateTournamentInfoResponse(message)
    if (levels.length) table.emit(PokerEventNames.UPDATE_TOURNAMENT_INFO, levels)
    return false
  },
  BountyEliminatedResponse: (_table, message) => ({ extra: message }),
}
