import { StaticKey } from '#poker/core/StaticKey'
import type { ObservedTable } from '#poker/services/protocol/tournament'
import { addActiveTable, newActiveTable } from '../openTables/activeTables'
import { boardIdOf } from '../boardId'
import { openTableWindow } from '../openTables/tableWindow'

/** The table that the answer is about: a table list names it `tableId`, a start `id`. */
function observedRoomId({ action, lobbyId, tableId, id }: ObservedTable) {
  return action !== 'TournamentTableStartResponse' && lobbyId === StaticKey.LOBBY_TOURNAMENT_ID ? (tableId ?? id) : id
}

export const observedBoardId = (answer: ObservedTable) =>
  boardIdOf(answer.lobbyId, answer.tournamentId, observedRoomId(answer))

/** Opens a table to watch, or brings it to the front when it is open already. */
export function observeTableResponse(answer: ObservedTable) {
  const { lobbyId, gameId, tournamentId, tournamentName, maxPlayers, smallBlind, bigBlind, serverURL } = answer
  const table = newActiveTable({
    isRitTable: false,
    roomId: observedRoomId(answer),
    boardId: observedBoardId(answer),
    lobbyId,
    gameId,
    tournamentId,
    tournamentName,
    maxPlayers,
    smallBlind,
    bigBlind,
    serverURL,
  })
  if (StaticKey.IS_DESKTOP_BROWSER) openTableWindow(table)
  else addActiveTable(table)
  return StaticKey.ACTIVE_TABLES_DATA
}
