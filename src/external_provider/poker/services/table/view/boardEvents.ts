import type { MainPotType, SplitType } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { BoardModel } from '../boardModel'
import type { TableBus } from '../TableEvents'

/** What the middle of the table is told. */

export const tellHandStrength = (table: TableBus, { handStrength }: BoardModel) =>
  table.emit(PokerEventNames.HAND_STRENGTH_UPDATE, handStrength)

export const tellMainPot = (table: TableBus, { potData }: BoardModel, type: MainPotType) =>
  table.emit(PokerEventNames.MAIN_POT_UPDATE, potData, type)

export const tellSidePots = (table: TableBus, { splitPotData }: BoardModel, type: SplitType) =>
  table.emit(PokerEventNames.SPLIT_POT_UPDATE, splitPotData, type)

export const tellBoardDetails = (table: TableBus, { boardInfo, buyInInfo }: BoardModel) =>
  table.emit(PokerEventNames.BOARD_DETAILS_UPDATE, boardInfo, buyInInfo)

/** A cash table has no levels. */
export function tellLevels(table: TableBus, { lobbyId, tournamentMainInfo }: BoardModel) {
  if (lobbyId === StaticKey.LOBBY_TOURNAMENT_ID)
    table.emit(PokerEventNames.UPDATE_MINI_TOURNAMENT_DETAILS, tournamentMainInfo.miniTournamentsInfo)
}
