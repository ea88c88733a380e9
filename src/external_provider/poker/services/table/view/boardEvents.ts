import type { MainPotType, SplitType } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { BoardModel } from '../boardModel'
import type { TableEventEmitter } from '../TableEvents'

/** Functions that emit events for the whole table, not for a single seat. */

export const emitHandStrength = (table: TableEventEmitter, { handStrength }: BoardModel) =>
  table.emit(PokerEventNames.HAND_STRENGTH_UPDATE, handStrength)

export const emitMainPot = (table: TableEventEmitter, { potData }: BoardModel, type: MainPotType) =>
  table.emit(PokerEventNames.MAIN_POT_UPDATE, potData, type)

export const emitSidePots = (table: TableEventEmitter, { splitPotData }: BoardModel, type: SplitType) =>
  table.emit(PokerEventNames.SPLIT_POT_UPDATE, splitPotData, type)

export const emitBoardDetails = (table: TableEventEmitter, { boardInfo, buyInInfo }: BoardModel) =>
  table.emit(PokerEventNames.BOARD_DETAILS_UPDATE, boardInfo, buyInInfo)

/** Does nothing for a cash table, which has no blind levels. */
export function emitBlindLevels(table: TableEventEmitter, { lobbyId, tournamentMainInfo }: BoardModel) {
  if (lobbyId === StaticKey.LOBBY_TOURNAMENT_ID)
    table.emit(PokerEventNames.UPDATE_MINI_TOURNAMENT_DETAILS, tournamentMainInfo.miniTournamentsInfo)
}
