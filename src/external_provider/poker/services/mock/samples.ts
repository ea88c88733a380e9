import { environment } from '#poker/core/environment'
import type { LobbyPush, PlayedTable } from '#poker/services/protocol/lobbyMessages'
import { createCashTable } from './cashTables'

const ROOM_ID = 12556
const TOURNAMENT_ID = 11
const tableReference = { gameType: 1, tournamentId: TOURNAMENT_ID, roomId: ROOM_ID }

function createPlayedTable(
  lobbyId: number,
  tableId: number,
  tournamentId: number,
  tournamentName: string,
): PlayedTable {
  const { mainLobbyServer, port } = environment.socketConfig
  const serverURL = `${mainLobbyServer}:${port}`
  const stakes = { ritGame: 0, maxPlayers: 6, smallBlind: 2, bigBlind: 4 } as const
  return { lobbyId, gameId: 1, tableId, tournamentId, tournamentName, serverURL, ...stakes }
}

/** Canned server pushes to the lobby. Each call creates a new one. */
export const samplePushes = {
  getNewTable: () => ({
    action: 'RoomRefreshResponse',
    roomRefreshList: [],
    addDetails: {
      1: {
        1: [createCashTable(1, [198609, 'New duel', 1, 20, 100, 2])],
        17: [createCashTable(17, [198608, 'New five fingers', 1, 20, 100, 2])],
      },
    },
    removeDetails: {},
  }),
  removeTable: () => ({
    action: 'RoomRefreshResponse',
    roomRefreshList: [
      {
        id: 19002,
        lobbyId: 1,
        gameId: 1,
        maxPlayers: 5,
        currentPlayerCount: 2,
        waitingListUsers: [],
        playerRefresh: { Hazel: 412, Rowan: 388 },
        anonumousPlayers: null,
      },
    ],
    addDetails: {},
    removeDetails: { 1: { 1: [198609], 17: [198608] } },
  }),
  getBalanceRefreshResponse: () => ({
    action: 'BalanceRefreshResponse',
    realBalance: 110_825.33,
    playMoneyBalance: 25_000,
  }),
  getCashGamePlayedTableResponse: () => ({
    action: 'CashGamePlayedTablesResponse',
    userId: 1129,
    tableDetails: [createPlayedTable(1, ROOM_ID, TOURNAMENT_ID, 'Heads up')],
  }),
  getTournamentGamePlayedTableResponse: () => ({
    action: 'TournamentGamePlayedTablesResponse',
    tableDetails: [createPlayedTable(2, 9280, 15162, 'Evening Cup')],
  }),
  getPlayerTableCardResponse: () => ({
    action: 'PlayerTableCardsResponse',
    ...tableReference,
    playerCards: 'club_6,heart_11',
  }),
  getPlayerTimerResponse: () => ({ action: 'PlayerTimerResponse', ...tableReference, timerRun: true }),
} satisfies Record<string, () => LobbyPush>
