import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { text } from '#shared/text'
import type {
  GroupTableDetails,
  OwnCards,
  OwnTimer,
  PlayedTable,
  TableToOpen,
  TournamentStart,
} from '#poker/services/protocol/lobbyMessages'
import { newActiveTable } from '#poker/services/table/openTables/activeTables'
import { boardIdOf } from '#poker/services/table/boardId'
import { recordAt } from '#poker/services/table/openTables/strip'
import { cardsOf } from '#poker/services/table/players'

/** Records of tables that the server opens or tells of. */

const recordOf = (details: TableToOpen, roomId: number, boardId: string) =>
  newActiveTable({
    isRitTable: false,
    roomId,
    boardId,
    lobbyId: num(details.lobbyId),
    gameId: num(details.gameId),
    maxPlayers: num(details.maxPlayers),
    tournamentName: text(details.tournamentName),
    smallBlind: num(details.smallBlind),
    bigBlind: num(details.bigBlind),
    serverURL: text(details.serverURL),
  })

/** The table that the server has picked out of a group. */
export const groupTable = (
  details: GroupTableDetails,
  row: Pick<ActiveTableModel, 'groupId' | 'coinType'> = {},
): ActiveTableModel => ({
  ...recordOf(details, details.id, `${details.id}`),
  potAmount: num(details.potAmount),
  isRitTable: !!details.runItTwiceTable,
  ...row,
})

/** A cash table at which the player still has his seat. */
export const playedCashTable = (details: PlayedTable): ActiveTableModel => ({
  ...recordOf(details, details.tableId, `${details.tableId}`),
  isRitTable: details.ritGame === 1,
  tournamentId: details.tournamentId,
})

export const playedTournamentTable = (details: PlayedTable): ActiveTableModel => ({
  ...recordOf(
    details,
    details.tableId,
    boardIdOf(StaticKey.LOBBY_TOURNAMENT_ID, details.tournamentId, details.tableId),
  ),
  tournamentId: details.tournamentId,
})

export const startedTable = (start: TournamentStart): ActiveTableModel => ({
  ...recordOf(start, start.id, boardIdOf(start.gameType, start.tournamentId, startedRoomId(start))),
  tournamentId: start.tournamentId,
})

const startedRoomId = ({ gameType, id, roomId }: TournamentStart) =>
  gameType === StaticKey.LOBBY_TOURNAMENT_ID ? id : (roomId ?? id)

const openTable = ({ gameType, tournamentId, roomId }: Omit<OwnCards | OwnTimer, 'action'>) =>
  recordAt({ boardId: boardIdOf(gameType, tournamentId, roomId) })

export function playerTableCardsResponse(push: OwnCards) {
  const table = openTable(push)
  if (table) table.cards = cardsOf(push.playerCards)
}

export function playerTimerResponse(push: OwnTimer) {
  const table = openTable(push)
  if (table) table.timerActive = push.timerRun
}
