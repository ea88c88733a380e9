import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { BoardModel } from '../boardModel'
import { announceHeldSeat } from '../openTables/heldSeat'
import { getBuyInSecondsLeft } from '../openTables/tableStrip'
import type { TableRoutes } from '../routes'
import {
  generateAddOnBtnResponseData,
  generateAddOnResponseData,
  generateAddonLoadDetails,
  generateRebuyInResponseData,
  generateRebuyOutResponseData,
} from './rebuys'

const hasBuyInOffer = (board: BoardModel) => getBuyInSecondsLeft(board) !== undefined

export const tournamentRoutes = {
  AddonAutoButtonShowHideResponse: ({ boardModel }, message) => ({
    extra: generateAddOnBtnResponseData(boardModel, message),
  }),
  AddonLoadResponse: (_table, message) => ({ extra: generateAddonLoadDetails(message) }),
  AddonResponse: ({ boardModel }, message) => ({ extra: generateAddOnResponseData(boardModel, message) }),

  /** The server sends this every second, but the player is only notified once. */
  RebuyAutoButtonResponse({ boardModel: board }, message) {
    const hadOffer = hasBuyInOffer(board)
    const offer = generateRebuyInResponseData(board, message)
    if (hasBuyInOffer(board) && !hadOffer) announceHeldSeat(board)
    return { extra: offer }
  },
  ResetRebuyAutoButtonResponse({ boardModel: board }, message) {
    generateRebuyOutResponseData(board, message)
    return { extra: message }
  },
  /** The response to the player's choice in a rebuy offer. */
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
} satisfies TableRoutes
