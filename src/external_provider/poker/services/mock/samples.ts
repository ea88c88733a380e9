import { environment } from '#poker/core/environment'
import type { LobbyPush, PlayedTable } from '#poker/services/protocol/lobbyMessages'
import { cashTable } from './cashTables'

const ROOM = 12556
const TOURNAMENT = 11
const ofTable = { gameType: 1, tournamentId: TOURNAMENT, roomId: ROOM }

function played(lobbyId: number, tableId: number, tournamentId: number, tournamentName: string): PlayedTable {
  const { mainLobbyServer, port } = environment.socketConfig
  const serverURL = `${mainLobbyServer}:${port}`
  const stakes = { ritGame: 0, maxPlayers: 6, smallBlind: 2, bigBlind: 4 } as const
  return { lobbyId, gameId: 1, tableId, tournamentId, tournamentName, serverURL, ...stakes }
}

/** What a server would push to the lobby, made anew for each call. */
export const samples = {
  getNewTable: () => ({
    action: 'RoomRefreshResponse',
    roomRefreshList: [],
    addDetails: {
      1: {
        1: [cashTable(1, [198609, 'New duel', 1, 20, 100, 2])],
        17: [cashTable(17, [198608, 'New five fingers', 1, 20, 100, 2])],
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
    tableDetails: [played(1, ROOM, TOURNAMENT, 'Heads up')],
  }),
  getTournamentGamePlayedTableResponse: () => ({
    action: 'TournamentGamePlayedTablesResponse',
    tableDetails: [played(2, 9280, 15162, 'Evening Cup')],
  }),
  getPlayerTableCardResponse: () => ({
    action: 'PlayerTableCardsResponse',
    ...ofTable,
    playerCards: 'club_6,heart_11',
  }),
  getPlayerTimerResponse: () => ({ action: 'PlayerTimerResponse', ...ofTable, timerRun: true }),
} satisfies Record<string, () => LobbyPush>
