import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { tableSessions } from '#poker/services/table/GameDataService'
import { getTableInFront } from '#poker/services/table/openTables/tableStrip'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { DataService } from '#poker/services/tournament/DataService'

/** Requests the player's balance again, through the table in front and every open tournament page. */
export function refreshBalance() {
  if (StaticKey.CURRENT_SCREEN_NAME === SCREEN_NAMES.GAME) {
    const table = getTableInFront()
    if (table) void tableSessions.get(table.boardId)?.balanceRefreshRequest(table.roomId)
  }
  refreshTournaments()
}

export function refreshTournaments() {
  for (const [roomId, tournament] of DataService.classIns) void refreshTournament(roomId, tournament)
}

/**
 * Requests the balance and reloads the tournament, because the server decides whether the player can afford the
 * tournament.
 */
async function refreshTournament(roomId: number, tournament: DataService) {
  await tournament.balanceRefreshRequest(roomId)
  await tournament.getTournamentInfoResponse()
  emitPokerEvent('REFRESH_TOURNAMENT_DETAIL_FOOTER', true)
}
