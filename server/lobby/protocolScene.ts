import { createHash } from 'node:crypto'
import type { Socket } from 'socket.io-client'
import type {
  LobbyPush,
  LobbyPushAction,
  LobbyRequests,
  LobbyRequestType,
} from '#poker/services/protocol/lobbyMessages'
import { startServer } from '../index'
import type { LobbyTable } from './tableSeeds'
import { enterLobby, goToTable } from './testClient'
import { HARBOUR } from '../tables/harbour'

/** One message of the document: why it is sent, and what goes over the wire, the answer last. */
export type LobbyExample = { name: string; text: string; sent: object[] }

const PASSWORD = 'after eight'
const asked = { sessionId: 's1' }

/** Everything a client asks, as the app asks it, in the order of the document. */
const REQUESTS: { [Type in LobbyRequestType]?: [text: string, fields: LobbyRequests[Type]] } = {
  PlayerInfoRequest: [
    'Opens every connection: the player, his preferences and the menu. `errorCode` 210 with an `errorMessage` asks for an alias; the client repeats the request with another `aliasName`.',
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
    "Lists a main category, under its `filterType`, and sends that lobby's refreshes from then on, and no other's. 1 cash games, 2 tournaments, 4 practice games, 7 private tables.",
    { lobbyId: 1, gameId: 0, gameType: 1, pcRequest: 0, SessionId: 's1', userId: 1, ...asked },
  ],
  CashGameGroupTableOpenRequest: [
    'Whoever has a `quickLobbyView` other than 0 is sent groups: of like tables in `cashGameGroupingDetails`, of tournaments in `tournamentGroupingDetails`. This asks for a table of a group, and the house picks it.',
    { lobbyId: 1, gameId: 1, groupId: 1, coinType: 1, userId: 1, ...asked },
  ],
  userPlayedTableRequest: [
    'Asks for the tables at which the player still has a seat. If there are any, `CashGamePlayedTablesResponse` follows.',
    { gameType: 1, userId: 1, ...asked },
  ],
  PrivateTableRequest: [
    'Tries the password of a private table, as 32 hexadecimal characters of its MD5. After a right one the table lets the player in.',
    { password: createHash('md5').update(PASSWORD).digest('hex'), roomId: 8, gameType: '1', ...asked },
  ],
  AllTicketRequest: ["The player's tournament tickets.", { gameType: 1, userId: 1, ...asked }],
  LobbyRefreshRemoveRequest: [
    'Stops the refreshes of a lobby, when a table comes to the front.',
    { lobbyId: 1, ...asked },
  ],
}

const PUSHES: { [Action in LobbyPushAction]?: string } = {
  RoomRefreshResponse:
    'Seats of cash tables were taken or left. The same for practice games is called `PlayMoneyRingGamesRoomRefreshResponse`, for private tables `privateCashGamesRoomRefreshResponse`. New and closed tables stand in `addDetails` and `removeDetails`, always under "1" and their game id.',
  TournamentRoomRefreshResponse: 'Entries, statuses and start times of tournaments. The details stand under "2".',
  CashGamePlayedTablesResponse: 'The tables at which the player still has a seat.',
  PlayerTableCardsResponse: 'His new hand at a table he has open; "" when it is over or folded.',
  PlayerTimerResponse: 'His turn at such a table begins or ends.',
  BalanceRefreshResponse: 'His money has changed. Always both balances.',
  AvatarResponse: 'He has another avatar.',
  LogoutResponse: '2: he has signed in elsewhere, and this session is over.',
}

const TABLE: LobbyTable = {
  ...HARBOUR,
  maxPlayers: 2,
  bots: 1,
  pace: 0.01,
}

/** A player does everything once in a real lobby, so that the document shows what is really sent. */
export async function playLobbyScene(): Promise<{ requests: LobbyExample[]; pushes: LobbyExample[] }> {
  const tables = [TABLE, { ...TABLE, roomId: 8, name: 'Friday Night', lobbyId: 7 as const }]
  const server = await startServer({ tables, privatePassword: PASSWORD, changesPerSecond: 0, chance: () => 0 })
  const { account, socket, ask, heard, next } = await enterLobby(server, 1)
  const elsewhere: Socket[] = []
  try {
    await ask('TableRequest', { lobbyId: 1 })
    const table = await goToTable(server, 1, TABLE.roomId)
    elsewhere.push(table.socket)
    await table.ask('InitRequest')
    await table.sit(1, 100)
    await next('PlayerTableCardsResponse')

    const requests: LobbyExample[] = []
    for (const [type, [text, classObj]] of Object.entries(REQUESTS)) {
      const answer = await ask(type as LobbyRequestType, classObj)
      requests.push({ name: type, text, sent: [{ type, classObj }, ...(answer ? [{ classObj: answer }] : [])] })
    }

    await ask('TableRequest', { lobbyId: 2 })
    server.lobby.moveTournaments()
    server.lobby.changeAvatar(account, 3)
    elsewhere.push((await enterLobby(server, 1, 'another session')).socket)
    await next('LogoutResponse')
    const names = new Set([...(Object.keys(PUSHES) as LobbyPushAction[]), ...heard.map(({ action }) => action)])
    const pushes = [...names].map((name) => {
      const push = heard.filter(({ action }) => action === name).find(isTelling)
      return { name, text: PUSHES[name] ?? '', sent: [{ classObj: push, timestamp: 1_790_000_000_000 }] }
    })
    return { requests, pushes }
  } finally {
    for (const one of [socket, ...elsewhere]) one.disconnect()
    await server.close()
  }
}

/** Of several alike the one that says most. */
const isTelling = (push: LobbyPush) =>
  push.action !== 'RoomRefreshResponse' || push.roomRefreshList.some(({ playerRefresh }) => 'Guest 1' in playerRefresh)
