import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { toNumber } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { toText } from '#shared/text'
import type {
  GroupTableDetails,
  OwnCards,
  OwnTimer,
  PlayedTable,
  TableToOpen,
  TournamentStart,
} from '#poker/services/protocol/lobbyMessages'
import { createActiveTable } from '#poker/services/table/openTables/activeTables'
import { createBoardId } from '#poker/services/table/boardId'
import { findOpenTable } from '#poker/services/table/openTables/tableStrip'
import { parseCards } from '#poker/services/table/players'

/** Creates and updates the records of open tables from the server's messages. */

const createTableRecord = (details: TableToOpen, roomId: number, boardId: string) =>
  createActiveTable({
    isRitTable: false,
    roomId,
    boardId,
    lobbyId: toNumber(details.lobbyId),
    gameId: toNumber(details.gameId),
    maxPlayers: toNumber(details.maxPlayers),
    tournamentName: toText(details.tournamentName),
    smallBlind: toNumber(details.smallBlind),
    bigBlind: toNumber(details.bigBlind),
    serverURL: toText(details.serverURL),
  })

/** Creates the record of a table that the server has picked from a group. */
export const toGroupTableRecord = (
  details: GroupTableDetails,
  groupFields: Pick<ActiveTableModel, 'groupId' | 'coinType'> = {},
): ActiveTableModel => ({
  ...createTableRecord(details, details.id, `${details.id}`),
  potAmount: toNumber(details.potAmount),
  isRitTable: !!details.runItTwiceTable,
  ...groupFields,
})

/** Creates the record of a cash table where the player still has a seat. */
export const toPlayedCashTableRecord = (details: PlayedTable): ActiveTableModel => ({
  ...createTableRecord(details, details.tableId, `${details.tableId}`),
  isRitTable: details.ritGame === 1,
  tournamentId: details.tournamentId,
})

export const toPlayedTournamentTableRecord = (details: PlayedTable): ActiveTableModel => ({
  ...createTableRecord(
    details,
    details.tableId,
    createBoardId(StaticKey.LOBBY_TOURNAMENT_ID, details.tournamentId, details.tableId),
  ),
  tournamentId: details.tournamentId,
})

export const toStartedTableRecord = (start: TournamentStart): ActiveTableModel => ({
  ...createTableRecord(start, start.id, createBoardId(start.gameType, start.tournamentId, getStartedRoomId(start))),
  tournamentId: start.tournamentId,
})

const getStartedRoomId = ({ gameType, id, roomId }: TournamentStart) =>
  gameType === StaticKey.LOBBY_TOURNAMENT_ID ? id : (roomId ?? id)

const findTableOfPush = ({ gameType, tournamentId, roomId }: Omit<OwnCards | OwnTimer, 'action'>) =>
  findOpenTable({ boardId: createBoardId(gameType, tournamentId, roomId) })

/** Stores the player's cards for the table's tile. */
export function playerTableCardsResponse(push: OwnCards) {
  const table = findTableOfPush(push)
  if (table) table.cards = parseCards(push.playerCards)
}

/** Stores whether the table is waiting for the player. */
export function playerTimerResponse(push: OwnTimer) {
  const table = findTableOfPush(push)
  if (table) table.timerActive = push.timerRun
}
