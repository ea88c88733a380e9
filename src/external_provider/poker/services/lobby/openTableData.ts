import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { TableOpenResult } from '#poker/core/TableOpenValidator'
import { createActiveTable } from '#poker/services/table/openTables/activeTables'
import { createBoardId } from '#poker/services/table/boardId'
import { showTableLoader, emitPokerEvent, showTableLimitMessage } from '#poker/services/uiEvents'
import { getLobbyClient } from './DataService'
import { checkTableLimit, PRIVATE_LOBBY_ID } from './tableOpening'

/** Where the player tapped a row: a lobby category, by its id, or a tournament page. `[]` if there was no tap. */
export type TapOrigin = { highlightId?: number } | string | []

/** A lobby row, or the table that the server has picked from a group. */
export type PrivateTable = LobbyRow | ActiveTableModel

/** Opens a lobby row: a table, a tournament's details, or the password popup of a private table. */
export async function openTableData(row: LobbyRow, origin?: TapOrigin) {
  if (row.lobbyId === PRIVATE_LOBBY_ID) return openPasswordPopup(row)
  if (isTournamentTap(origin)) return void emitPokerEvent('OPEN_TOURNAMET_DETAILS_PAGE', row)
  const table = { ...toActiveTable(row), coinType: row.coinType, groupId: row.groupId }
  commonCheckWindow(table, row, checkTableLimit(table))
}

/** Opens a private table whose password was correct. Omits the group, so that the server doesn't pick another table. */
export const openPrivateTable = (row: PrivateTable) => openWithinTableLimit(toActiveTable(row))

const toActiveTable = (row: PrivateTable) =>
  createActiveTable({
    lobbyId: row.lobbyId,
    gameId: row.gameId ?? 0,
    isRitTable: 'isRitTable' in row ? row.isRitTable : row.runItTwiceTable,
    roomId: row.roomId,
    maxPlayers: row.maxPlayers,
    boardId: createBoardId(row.lobbyId, row.tournamentId, row.roomId),
    tournamentName: row.tournamentName,
    smallBlind: row.smallBlind,
    bigBlind: row.bigBlind,
    serverURL: row.serverURL,
  })

function isTournamentTap(origin?: TapOrigin) {
  if (typeof origin === 'string') return origin === StaticKey.OPEN_TOURNAMENT_LOBBY
  return !!origin && 'highlightId' in origin && origin.highlightId === StaticKey.LOBBY_TOURNAMENT_ID
}

const openPasswordPopup = (tableData: LobbyRow) =>
  void emitPokerEvent('OPEN_LOBBY_PASSWORD_MODEL', { status: true, tableData })

/** Opens a table, unless the table limit is reached. If a private table isn't open yet, asks for its password first. */
export function commonCheckWindow(table: ActiveTableModel, row: LobbyRow, result: TableOpenResult) {
  if (result === TableOpenResult.NEW && row.lobbyId === PRIVATE_LOBBY_ID) return openPasswordPopup(row)
  openWithinTableLimit(table, result)
}

/**
 * Opens a table, or shows a message if the limit is reached. Don't make this async: two quick taps could then exceed
 * the limit.
 */
function openWithinTableLimit(table: ActiveTableModel, result = checkTableLimit(table)) {
  if (result === TableOpenResult.LIMIT_REACHED) return showTableLimitMessage()
  if (result === TableOpenResult.NEW) showTableLoader()
  getLobbyClient()?.changeActiveTableModelData(table)
}

/** Opens a tournament if it is listed. The id must be a number, because a string never matches. */
export async function openTournamentDetailsLobby(tournamentId: number, origin?: TapOrigin) {
  const row = StaticKey.LOBBY_TABLE_MODAL_DATA.find((lobbyRow) => Number(lobbyRow.tournamentId) === tournamentId)
  if (row) await openTableData(row, origin)
}
