import { createHash } from 'node:crypto'
import type { Socket } from 'socket.io-client'
import type {
  LobbyPush,
  LobbyPushAction,
  LobbyRequests,
  LobbyRequestType,
} from '#poker/services/protocol/lobbyMessages'
import { startServer } from '../index'
import type { LobbyTableOptions } from './tableSeeds'
import { enterLobby, connectToTable } from './testClient'
import { TEST_TABLE } from '../tables/testTableOptions'

/** An example in PROTOCOL.md: why a message is sent, the message itself and its response, if any. */
export type LobbyExample = { name: string; text: string; sent: object[] }

const PASSWORD = 'after eight'
const session = { sessionId: 's1' }

/** All lobby requests as the app sends them, in the order of PROTOCOL.md. */
const REQUESTS: { [Type in LobbyRequestType]: [text: string, fields: LobbyRequests[Type]] } = {
  PlayerInfoRequest: [
    'The first request of every connection. Returns the player, their preferences and the menu. With `errorCode` 210 the player has to choose an alias: the client shows the `errorMessage` and repeats the request with another `aliasName`.',
    {
      authToken: 's1',
      aliasName: 'Guest 1',
      aliasNameRequest: 1,
      deviceUniqueId: '',
      buildVersion: '',
      packVersion: '1.1.43',
      mobileRequest: 1,
      isIOSFlag: 0,
      gameType: 1,
      appType: 4,
      browserName: 'Chrome',
      deviceModel: 'NA',
      deviceType: 2,
      operatingSystem: 'Android 5.0',
      screenSize: '1080 x 1920',
    },
  ],
  TableRequest: [
    'Returns the rows of a main category, under its `filterType`. From then on the client gets the updates of this category, and of no other. `lobbyId` 1: cash games, 2: tournaments, 4: practice games, 7: private tables.',
    { lobbyId: 1, gameId: 0, gameType: 1, pcRequest: 0, SessionId: 's1', userId: 1, ...session },
  ],
  CashGameGroupTableOpenRequest: [
    'Players with a `quickLobbyView` other than 0 see groups: of similar tables in `cashGameGroupingDetails`, of tournaments in `tournamentGroupingDetails`. This request opens a table of a group; the server picks it.',
    { lobbyId: 1, gameId: 1, groupId: 1, coinType: 1, userId: 1, ...session },
  ],
  userPlayedTableRequest: [
    'Requests the tables at which the player still has a seat. If there are any, `CashGamePlayedTablesResponse` or `TournamentGamePlayedTablesResponse` follows.',
    { gameType: 1, userId: 1, ...session },
  ],
  PrivateTableRequest: [
    'Checks the password of a private table, sent as the 32 hexadecimal characters of its MD5. If it is right, the player may open the table.',
    { password: createHash('md5').update(PASSWORD).digest('hex'), roomId: 8, gameType: '1', ...session },
  ],
  AllTicketRequest: ["The player's tournament tickets.", { gameType: 1, userId: 1, ...session }],
  LobbyRefreshRemoveRequest: [
    'Stops the updates of a category when a table covers the lobby.',
    { lobbyId: 1, ...session },
  ],
}

/** Pushes that this server never sends, or that PROTOCOL.md shows under another heading. */
type PushWithoutExample =
  | 'CashGameGroupTableOpenResponse'
  | 'PlayMoneyRingGamesRoomRefreshResponse'
  | 'privateCashGamesRoomRefreshResponse'
  | 'ThemeEngineResponse'
  | 'TournamentGamePlayedTablesResponse'
  | 'TournamentTableStartResponse'
  | 'UserTournamentStatusResponse'

const PUSHES: { [Action in LobbyPushAction]?: string } = {
  RoomRefreshResponse:
    'Seats at cash tables were taken or left. For practice games the same message is called `PlayMoneyRingGamesRoomRefreshResponse`, for private tables `privateCashGamesRoomRefreshResponse`. New and closed tables are in `addDetails` and `removeDetails`, always under "1" and their game id.',
  TournamentRoomRefreshResponse:
    'Entries, statuses and start times of tournaments have changed. New and removed tournaments are under "2".',
  CashGamePlayedTablesResponse: 'The tables at which the player still has a seat.',
  PlayerTableCardsResponse: 'New cards of the player at an open table; "" when the hand is over or folded.',
  PlayerTimerResponse: "The player's turn, or the countdown for their buy-in, begins or ends at an open table.",
  BalanceRefreshResponse: 'A balance of the player has changed. Always contains both.',
  AvatarResponse: 'The player has changed their avatar.',
  LogoutResponse: 'Status 2: the player has opened the lobby with a newer session, so this one has ended.',
} satisfies Record<Exclude<LobbyPushAction, PushWithoutExample>, string>

const TABLE: LobbyTableOptions = {
  ...TEST_TABLE,
  maxPlayers: 2,
  bots: 1,
  pace: 0.01,
}

/** Sends every request to a real lobby. Returns the requests and messages for PROTOCOL.md. */
export async function recordLobbyExamples(): Promise<{ requests: LobbyExample[]; pushes: LobbyExample[] }> {
  const tables = [TABLE, { ...TABLE, roomId: 8, name: 'Friday Night', lobbyId: 7 as const }]
  const server = await startServer({ tables, privatePassword: PASSWORD, changesPerSecond: 0, chance: () => 0 })
  const { account, socket, send, received, waitFor } = await enterLobby(server, 1)
  const otherSockets: Socket[] = []
  try {
    await send('TableRequest', { lobbyId: 1 })
    const table = await connectToTable(server, 1, TABLE.roomId)
    otherSockets.push(table.socket)
    await table.send('InitRequest')
    await table.sit(1, 100)
    await waitFor('PlayerTableCardsResponse')

    const requests: LobbyExample[] = []
    for (const [type, [text, classObj]] of Object.entries(REQUESTS)) {
      const answer = await send(type as LobbyRequestType, classObj)
      requests.push({ name: type, text, sent: [{ type, classObj }, ...(answer ? [{ classObj: answer }] : [])] })
    }

    await send('TableRequest', { lobbyId: 2 })
    server.lobby.advanceTournaments()
    server.lobby.changeAvatar(account, 3)
    otherSockets.push((await enterLobby(server, 1, 'another session')).socket)
    await waitFor('LogoutResponse')
    const names = new Set([...(Object.keys(PUSHES) as LobbyPushAction[]), ...received.map(({ action }) => action)])
    const pushes = [...names].map((name) => {
      const push = received.filter(({ action }) => action === name).find(isPreferredExample)
      return { name, text: PUSHES[name] ?? '', sent: [{ classObj: push, timestamp: 1_790_000_000_000 }] }
    })
    return { requests, pushes }
  } finally {
    for (const openSocket of [socket, ...otherSockets]) openSocket.disconnect()
    await server.close()
  }
}

/** Returns whether a message is a good example. A seat update should contain the player. */
const isPreferredExample = (push: LobbyPush) =>
  push.action !== 'RoomRefreshResponse' || push.roomRefreshList.some(({ playerRefresh }) => 'Guest 1' in playerRefresh)
