import { environment } from '#poker/core/environment'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { ScreenChange } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { DataService } from '#poker/services/lobby/DataService'
import { leavePoker } from '#poker/services/lobby/leavePoker'
import { sendUserPlayedTableRequest } from '#poker/services/lobby/tableOpening'
import { FakeLobbyServer } from '#poker/services/lobby/testing/FakeLobbyServer'
import { createPlayerInfo, createTableEntry, createTournamentEntry } from '#poker/services/lobby/testing/lobbyFixtures'
import { clearActiveTables } from '#poker/services/table/openTables/activeTables'
import { NO_RESPONSE } from '#poker/services/transport/SocketioManager'
import { emitPokerEvent, getPopupTranslations } from '#poker/services/uiEvents'
import { until } from '#shared/testing/until'
import { LobbyListController } from '../lobby/list/LobbyListController'
import { MainPopUpController } from './MainPopUpController'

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
let popUps: MainPopUpController
let endPopUps: () => void
let screenChanges: string[]
const recordScreenChange = ({ screenName }: ScreenChange) => void screenChanges.push(screenName)
const getMessage = () => popUps.view.current.message
const isReloadOffered = () => getMessage()?.message === getPopupTranslations().server_error_txt

/** Connects the lobby to a server that refuses one kind of request. */
async function connectLobby(refused?: 'PlayerInfoRequest' | 'TableRequest') {
  fakeServer = new FakeLobbyServer({ PlayerInfoRequest: createPlayerInfo(), TableRequest: list })
  if (refused) fakeServer.responses[refused] = 'refuse'
  StaticKey.GAME_SERVER_CONFIG = { ws: 'ws', server: 'localhost', port: await fakeServer.start() }
  return DataService.getInstance('/ws/mainLobby')
}

beforeEach(async () => {
  await StaticKey.languageChangeUpdate()
  jest.replaceProperty(environment.socketConfig, 'params', { reconnectionDelay: 10 })
  StaticKey.sockConClientParams = { sessionId: 's1', displayPlayerName: 'Ada' }
  StaticKey.PROFILE_INFO_DATA = undefined
  StaticKey.LOBBY_MAIN_CATEGORY = undefined
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.LOBBY
  popUps = new MainPopUpController()
  endPopUps = popUps.start()
  screenChanges = []
  StaticKey.GLOBAL_EMITTER.on(PokerEventNames.CHANGE_SCREEN_EVENT, recordScreenChange)
})
afterEach(async () => {
  endPopUps()
  StaticKey.GLOBAL_EMITTER.off(PokerEventNames.CHANGE_SCREEN_EVENT, recordScreenChange)
  leavePoker()
  clearActiveTables()
  jest.restoreAllMocks()
  await fakeServer.stop()
})

test('if the server refuses the profile, "Try again" loads the lobby and the tables that opened meanwhile', async () => {
  const lobby = await connectLobby('PlayerInfoRequest')
  await until(isReloadOffered)
  fakeServer.push(tournamentStart)
  // The server responds in order, so this response arrives after the push.
  await lobby.privateTableRequest('', 1)
  // Without a profile, a table wouldn't recognise its player.
  expect([StaticKey.ACTIVE_TABLES_DATA, getMessage()!.laterText]).toEqual([[], undefined])
  fakeServer.responses.PlayerInfoRequest = createPlayerInfo()
  popUps.closePopup()
  await until(() => lobby.loadedCategory && fakeServer.requestTypes().includes('userPlayedTableRequest'))
  expect(getMessage()).toBeUndefined()
})

test('if the server refuses the list, "Later" leads to an open table, and the lobby loads on return', async () => {
  const lobby = await connectLobby('TableRequest')
  await until(isReloadOffered)
  expect(getMessage()!.laterText).toBeUndefined()
  fakeServer.push(tournamentStart)
  await until(() => StaticKey.ACTIVE_TABLES_DATA.length)
  emitPokerEvent('MAIN_LOBBY_SOCKET_PAUSE_ACTION', true)
  fakeServer.responses.PlayerInfoRequest = 'refuse'
  await lobby.getPlayerInfoResponse()
  expect(getMessage()).toBeUndefined()

  fakeServer.responses.PlayerInfoRequest = createPlayerInfo()
  emitPokerEvent('MAIN_LOBBY_SOCKET_PAUSE_ACTION', false)
  await until(isReloadOffered)
  screenChanges = []
  popUps.postponeMessage()
  expect(screenChanges).toEqual([SCREEN_NAMES.GAME])

  emitPokerEvent('MAIN_LOBBY_SOCKET_PAUSE_ACTION', true)
  fakeServer.responses.TableRequest = list
  emitPokerEvent('MAIN_LOBBY_SOCKET_PAUSE_ACTION', false)
  await until(() => lobby.loadedCategory)
  expect(getMessage()).toBeUndefined()
})

test("after a refused list, the lobby doesn't claim that there are no tables", async () => {
  await connectLobby('TableRequest')
  await until(isReloadOffered)
  const onRows = jest.fn()
  StaticKey.GLOBAL_EMITTER.on(PokerEventNames.LOBBY_TABLE_LISTING_UPDATE, onRows)
  new LobbyListController().start()()
  expect(onRows).not.toHaveBeenCalled()
  StaticKey.GLOBAL_EMITTER.off(PokerEventNames.LOBBY_TABLE_LISTING_UPDATE, onRows)
})

test('once the lobby has loaded, errors of earlier requests are not shown', async () => {
  const lobby = await connectLobby('TableRequest')
  await until(isReloadOffered)
  fakeServer.responses.TableRequest = list
  await lobby.reload()
  expect(getMessage()).toBeUndefined()
  fakeServer.responses.PlayerInfoRequest = 'refuse'
  await lobby.getPlayerInfoResponse()
  expect(getMessage()).toBeUndefined()
  // A request that times out after a newer one has succeeded.
  let timeOut = (_reply: { err: string }) => {}
  jest.spyOn(lobby, 'sendRequest').mockReturnValueOnce(new Promise((resolve) => (timeOut = resolve as never)))
  const lateReload = lobby.reload()
  await lobby.reload()
  timeOut({ err: NO_RESPONSE })
  await lateReload
  expect(getMessage()).toBeUndefined()
})

test('after a refused profile, the lobby shows the old one, and loads the balance on the next return', async () => {
  const lobby = await connectLobby()
  await until(() => lobby.loadedCategory)
  fakeServer.push(tournamentStart)
  await until(() => StaticKey.ACTIVE_TABLES_DATA.length)
  screenChanges = []
  fakeServer.responses.PlayerInfoRequest = 'refuse'
  fakeServer.breakConnections()
  await until(isReloadOffered)
  popUps.postponeMessage()
  expect(screenChanges).toEqual([])
  fakeServer.responses.PlayerInfoRequest = createPlayerInfo({ realBalance: 70 })
  emitPokerEvent('MAIN_LOBBY_SOCKET_PAUSE_ACTION', true)
  emitPokerEvent('MAIN_LOBBY_SOCKET_PAUSE_ACTION', false)
  await until(() => StaticKey.PROFILE_INFO_DATA!.realBalance === 70)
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
