import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { sessions } from '#poker/services/table/GameDataService'
import { tableInFront } from '#poker/services/table/openTables/strip'
import { tell } from '#poker/services/tell'
import { DataService } from '#poker/services/tournament/DataService'

/** The lobby hears of new money by itself, but is muted while a table or a tournament is in front: these have to ask. */
export function refreshBalance() {
  if (StaticKey.CURRENT_SCREEN_NAME === SCREEN_NAMES.GAME) {
    const table = tableInFront()
    if (table) void sessions.get(table.boardId)?.balanceRefreshRequest(table.roomId)
  }
  refreshTournaments()
}

export function refreshTournaments() {
  for (const [roomId, tournament] of DataService.classIns) void askTournament(roomId, tournament)
}

/** Whether the player can pay for the tournament is the server's word. */
async function askTournament(roomId: number, tournament: DataService) {
  await tournament.balanceRefreshRequest(roomId)
  await tournament.getTournamentInfoResponse()
  tell('REFRESH_TOURNAMENT_DETAIL_FOOTER', true)
}
