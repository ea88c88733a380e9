import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { TableOpenResult } from '#poker/core/TableOpenValidator'
import { newActiveTable } from '#poker/services/table/openTables/activeTables'
import { boardIdOf } from '#poker/services/table/boardId'
import { showTableLoader, tell, tellFull } from '#poker/services/tell'
import { lobbyClient } from './DataService'
import { mayOpen, PRIVATE } from './opening'

/** Where a row was tapped: the lobby with its highlighted category, a tournament's own page, or nowhere. */
export type TapOrigin = { highlightId?: number } | string | []

/** A row of the list, or the table that the server has picked out of a group. */
export type PrivateTable = LobbyRow | ActiveTableModel

/** Opens what a row of the lobby stands for: a table, the details of a tournament, or the question for a password. */
export async function openTableData(row: LobbyRow, origin?: TapOrigin) {
  if (row.lobbyId === PRIVATE) return askForPassword(row)
  if (isTournamentTap(origin)) return void tell('OPEN_TOURNAMET_DETAILS_PAGE', row)
  const table = { ...tableOf(row), coinType: row.coinType, groupId: row.groupId }
  commonCheckWindow(table, row, mayOpen(table))
}

/** The password was right. Without a group in its record the table is not asked for again. */
export const openPrivateTable = (row: PrivateTable) => open(tableOf(row))

const tableOf = (row: PrivateTable) =>
  newActiveTable({
    lobbyId: row.lobbyId,
    gameId: row.gameId ?? 0,
    isRitTable: 'isRitTable' in row ? row.isRitTable : row.runItTwiceTable,
    roomId: row.roomId,
    maxPlayers: row.maxPlayers,
    boardId: boardIdOf(row.lobbyId, row.tournamentId, row.roomId),
    tournamentName: row.tournamentName,
    smallBlind: row.smallBlind,
    bigBlind: row.bigBlind,
    serverURL: row.serverURL,
  })

function isTournamentTap(origin?: TapOrigin) {
  if (typeof origin === 'string') return origin === StaticKey.OPEN_TOURNAMENT_LOBBY
  return !!origin && 'highlightId' in origin && origin.highlightId === StaticKey.LOBBY_TOURNAMENT_ID
}

const askForPassword = (tableData: LobbyRow) => void tell('OPEN_LOBBY_PASSWORD_MODEL', { status: true, tableData })

/** Does what the limit of open tables allows. */
export function commonCheckWindow(table: ActiveTableModel, row: LobbyRow, result: TableOpenResult) {
  if (result === TableOpenResult.NEW && row.lobbyId === PRIVATE) return askForPassword(row)
  open(table, result)
}

/** Decided and put into the list at once: two quick taps cannot both take the last place. */
function open(table: ActiveTableModel, result = mayOpen(table)) {
  if (result === TableOpenResult.LIMIT_REACHED) return tellFull()
  if (result === TableOpenResult.NEW) showTableLoader()
  lobbyClient()?.changeActiveTableModelData(table)
}

/** Opens the first row of a tournament; the id is compared as a number. */
export async function openTournamentDetailsLobby(tournamentId: number, origin?: TapOrigin) {
  const row = StaticKey.LOBBY_TABLE_MODAL_DATA.find((one) => Number(one.tournamentId) === tournamentId)
  if (row) await openTableData(row, origin)
}
