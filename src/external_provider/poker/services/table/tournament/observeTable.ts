import { StaticKey } from '#poker/core/StaticKey'
import type { ObservedTable } from '#poker/services/protocol/tournament'
import { toText } from '#shared/text'
import { addActiveTable, createActiveTable } from '../openTables/activeTables'
import { createBoardId } from '../boardId'
import { openTableWindow } from '../openTables/tableWindow'

/**
 * Returns the room number of the table to open: `tableId` for tournament tables, but `id` for cash tables and in a
 * "TournamentTableStartResponse".
 */
function getObservedRoomId({ action, lobbyId, tableId, id }: ObservedTable) {
  return action !== 'TournamentTableStartResponse' && lobbyId === StaticKey.LOBBY_TOURNAMENT_ID ? (tableId ?? id) : id
}

export const getObservedBoardId = (observed: ObservedTable) =>
  createBoardId(observed.lobbyId, observed.tournamentId, getObservedRoomId(observed))

/** Opens the table from a response, or brings it to the front if it is already open. */
export function observeTableResponse(observed: ObservedTable) {
  const { lobbyId, gameId, tournamentId, tournamentName, maxPlayers, smallBlind, bigBlind, serverURL } = observed
  const table = createActiveTable({
    isRitTable: false,
    roomId: getObservedRoomId(observed),
    boardId: getObservedBoardId(observed),
    lobbyId,
    gameId,
    tournamentId,
    tournamentName: toText(tournamentName),
    maxPlayers,
    smallBlind,
    bigBlind,
    serverURL,
  })
  if (StaticKey.IS_DESKTOP_BROWSER) openTableWindow(table)
  else addActiveTable(table)
  return StaticKey.ACTIVE_TABLES_DATA
}
