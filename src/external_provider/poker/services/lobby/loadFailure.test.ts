import { environment } from '#poker/core/environment'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { StaticKey } from '#poker/core/StaticKey'
import { clearActiveTables } from '#poker/services/table/openTables/activeTables'
import { NO_RESPONSE } from '#poker/services/transport/SocketioManager'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { until } from '#shared/testing/until'
import { DataService } from './DataService'
import { leavePoker } from './leavePoker'
import { hasLoadFailed, isReloading } from './loadFailure'
import { sendUserPlayedTableRequest } from './tableOpening'
import { FakeLobbyServer } from './testing/FakeLobbyServer'
import { createPlayerInfo, createTableEntry, createTournamentEntry } from './testing/lobbyFixtures'

const list = {
  lobbyDetailsMap: { 19: [createTableEntry()] },
  cashGameGroupingDetails: {},
  tournamentGroupingDetails: {},
}
const tournamentStart = {
  ...createTournamentEntry(),
  action: 'TournamentTableStartResponse',
  tournamentId: 201,
  gameType: 2,
  id: 9,
} as never

let fakeServer: FakeLobbyServer
const hasFailed = () => hasLoadFailed.current

/** Connects the lobby to a server that refuses one kind of request. */
async function connectLobby(refused?: 'PlayerInfoRequest' | 'TableRequest') {
  fakeServer = new FakeLobbyServer({ PlayerInfoRequest: createPlayerInfo(), TableRequest: list })
  if (refused) fakeServer.responses[refused] = 'refuse'
  StaticKey.GAME_SERVER_CONFIG = { ws: 'ws', server: 'localhost', port: await fakeServer.start() }
  return DataService.getInstance('/ws/mainLobby')
}

beforeEach(() => {
  jest.replaceProperty(environment.socketConfig, 'params', { reconnectionDelay: 10 })
  StaticKey.sockConClientParams = { sessionId: 's1', displayPlayerName: 'Ada' }
  StaticKey.PROFILE_INFO_DATA = undefined
  StaticKey.LOBBY_MAIN_CATEGORY = undefined
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.LOBBY
})
afterEach(async () => {
  leavePoker()
  clearActiveTables()
  jest.restoreAllMocks()
  await fakeServer.stop()
})

test('if the server refuses the profile, a reload opens the lobby and the tables that opened meanwhile', async () => {
  const lobby = await connectLobby('PlayerInfoRequest')
  await until(hasFailed)
  fakeServer.push(tournamentStart)
  // The server responds in order, so this response arrives after the push.
  await lobby.privateTableRequest('', 1)
  // Without a profile, a table wouldn't recognise its player.
  expect(StaticKey.ACTIVE_TABLES_DATA).toEqual([])
  fakeServer.responses.PlayerInfoRequest = createPlayerInfo()
  await lobby.reload()
  expect(hasFailed()).toBe(false)
  await until(() => fakeServer.requestTypes().includes('userPlayedTableRequest'))
})

test('a lobby that fails to load again can be reloaded once more, and its error ends with the session', async () => {
  const lobby = await connectLobby('TableRequest')
  await until(hasFailed)
  const reload = lobby.reload()
  expect(isReloading.current).toBe(true)
  await reload
  expect([hasFailed(), isReloading.current]).toEqual([true, false])
  leavePoker()
  expect(hasFailed()).toBe(false)
})

test('if the server refuses the list, the lobby loads when the player returns from a table', async () => {
  const lobby = await connectLobby('TableRequest')
  await until(hasFailed)
  emitPokerEvent('MAIN_LOBBY_SOCKET_PAUSE_ACTION', true)
  fakeServer.responses.TableRequest = list
  emitPokerEvent('MAIN_LOBBY_SOCKET_PAUSE_ACTION', false)
  await until(() => lobby.loadedCategory)
  expect(hasFailed()).toBe(false)
})

test('once the lobby has loaded, errors of earlier requests are not shown', async () => {
  const lobby = await connectLobby('TableRequest')
  await until(hasFailed)
  fakeServer.responses.TableRequest = list
  await lobby.reload()
  fakeServer.responses.PlayerInfoRequest = 'refuse'
  await lobby.getPlayerInfoResponse()
  expect(hasFailed()).toBe(false)
  // A request that times out after a newer one has succeeded.
  let timeOut = (_reply: { err: string }) => {}
  jest.spyOn(lobby, 'sendRequest').mockReturnValueOnce(new Promise((resolve) => (timeOut = resolve as never)))
  const lateReload = lobby.reload()
  await lobby.reload()
  timeOut({ err: NO_RESPONSE })
  await lateReload
  expect(hasFailed()).toBe(false)
})

test('after a refused profile, the lobby shows the old one and the error until a reload gets the balance', async () => {
  const lobby = await connectLobby()
  await until(() => lobby.loadedCategory)
  fakeServer.responses.PlayerInfoRequest = 'refuse'
  fakeServer.receivedRequests = []
  fakeServer.breakConnections()
  await until(() => fakeServer.requestTypes().includes('TableRequest'))
  await lobby.privateTableRequest('', 1)
  expect(hasFailed()).toBe(true)
  fakeServer.responses.PlayerInfoRequest = createPlayerInfo({ realBalance: 70 })
  await lobby.reload()
  expect([hasFailed(), StaticKey.PROFILE_INFO_DATA!.realBalance]).toEqual([false, 70])
})

test("the request for the player's tables is repeated until the server accepts it", async () => {
  const lobby = await connectLobby()
  await until(() => fakeServer.requestTypes().includes('userPlayedTableRequest'))
  await lobby.privateTableRequest('', 1)
  jest.useFakeTimers()
  const sendRequest = jest.spyOn(lobby, 'sendRequest')
  for (const err of ['refused', NO_RESPONSE, null]) sendRequest.mockResolvedValueOnce({ err } as never)
  void sendUserPlayedTableRequest(lobby)
  await jest.advanceTimersByTimeAsync(60_000)
  expect(sendRequest).toHaveBeenCalledTimes(3)
  jest.useRealTimers()
})
