import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { BoardModel } from '../boardModel'
import { offerTable } from '../openTables/heldSeat'
import { secondsHeld } from '../openTables/strip'
import type { TableRoutes } from '../routes'
import {
  generateAddOnBtnResponseData,
  generateAddOnResponseData,
  generateAddonLoadDetails,
  generateRebuyInResponseData,
  generateRebuyOutResponseData,
} from './rebuys'

const isAsked = (board: BoardModel) => secondsHeld(board) !== undefined

export const tournamentRoutes: TableRoutes = {
  AddonAutoButtonShowHideResponse: ({ boardModel }, message) => ({
    extra: generateAddOnBtnResponseData(boardModel, message),
  }),
  AddonLoadResponse: (_table, message) => ({ extra: generateAddonLoadDetails(message) }),
  AddonResponse: ({ boardModel }, message) => ({ extra: generateAddOnResponseData(boardModel, message) }),

  /** Told again each second; he reads of it once. */
  RebuyAutoButtonResponse({ boardModel: board }, message) {
    const wasAsked = isAsked(board)
    const offer = generateRebuyInResponseData(board, message)
    if (isAsked(board) && !wasAsked) offerTable(board)
    return { extra: offer }
  },
  ResetRebuyAutoButtonResponse({ boardModel: board }, message) {
    generateRebuyOutResponseData(board, message)
    return { extra: message }
  },
  /** The answer to the own choice. */
  RebuyAutoResponse({ boardModel: board }, message) {
    board.rebuyTimer = []
    return { extra: message }
  },

  TournamentInfoResponse(table, message) {
    const levels = table.tournamentGameHandler.generateTournamentInfoResponse(message)
    if (levels.length) table.emit(PokerEventNames.UPDATE_TOURNAMENT_INFO, levels)
    return false
  },
  BountyEliminatedResponse: (_table, message) => ({ extra: message }),
}
