import type { Socket } from 'socket.io'
import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { ProfileInfo } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { ObservedTable } from '#poker/services/protocol/tournament'
import { addActiveTable, clearActiveTables } from '#poker/services/table/openTables/activeTables'
import type { EventEmitter } from '#shared/EventEmitter'
import { until } from '#shared/testing/until'
import { DataHandler } from './DataHandler'
import { DataService } from './DataService'
import { sampleDetails, sampleFigures, sampleInfo, startFakeTournamentServer } from './testing/tournamentFixtures'

const bus: EventEmitter = StaticKey.GLOBAL_EMITTER
const table: ObservedTable = {
  action: 'TournamentObserveTableResponse',
  lobbyId: 2,
  gameId: 1,
  id: 812,
  tableId: 40,
  tournamentId: 812,
  maxPlayers: 9,
  tournamentName: 'Evening Cup',
  smallBlind: 50,
  bigBlind: 100,
  serverURL: 'localhost',
}

let fakeServer: Awaited<ReturnType<typeof startFakeTournamentServer>>
let tournament: DataService
let emittedEvents: string[]

const waitForBusEvent = (name: string) =>
  new Promise<void>((resolve) => {
    const listener = () => {
      bus.off(name, listener)
      resolve()
    }
    bus.on(name, listener)
  })

beforeEach(async () => {
  void StaticKey.languageChangeUpdate()
  StaticKey.sockConClientParams = { sessionId: 'the session' }
  StaticKey.PROFILE_INFO_DATA = { userId: 42, username: 'Ada', realBalance: 500 } as ProfileInfo
  StaticKey.tournamentInfo = {}
  DataHandler.tournamentDetailsObject.activeTabContainerTab = 0
  emittedEvents = []
  for (const name of Object.values(PokerEventNames)) bus.on(name, () => emittedEvents.push(name))
  for (const tab of [0, 1, 2, 3, 4]) bus.on(`tournamentInfoUpdate_${tab}`, () => emittedEvents.push(`tab ${tab}`))
  fakeServer = await startFakeTournamentServer({
    TournamentDetailsRequest: sampleDetails,
    ScheduledTournmentRegRequest: { tournamentId: 812, message: 'Welcome' },
    BalanceRefreshRequest: { realBalance: 390 },
    TournamentObserveTableRequest: table,
    TournamentJoinNowTableRequest: table,
  })
})
afterEach(async () => {
  tournament.destroySocket(812)
  bus.removeAllListeners()
  clearActiveTables()
  await fakeServer.close()
})

async function open() {
  const loaded = waitForBusEvent('showLoaderInTournamentDetails')
  const record = { tournamentId: 812, roomId: 812, serverURL: fakeServer.serverURL, tournamentName: 'Evening Cup' }
  tournament = DataService.getInstance(record)
  expect(DataService.getInstance(record)).toBe(tournament)
  await loaded
  emittedEvents = []
}

test('connects to a tournament only once and requests its details', async () => {
  await open()
  expect(fakeServer.receivedRequests).toEqual([
    {
      type: 'TournamentDetailsRequest',
      classObj: { tournamentId: 812, gameType: 2, userId: 42, sessionId: 'the session' },
    },
  ])
  expect(DataHandler.tournamentDetailsObject.tournamentName).toBe('Evening Cup')
})

test('a tournament update notifies the active tab first, then the footer, then the satellites', async () => {
  await open()
  const model = DataHandler.tournamentDetailsObject
  model.activeTabContainerTab = 3
  fakeServer.push(sampleInfo)
  fakeServer.push({ ...sampleDetails, details: { ...sampleFigures, tournmentName: 'Late Cup' } })
  await waitForBusEvent('refreshSatellite')
  const expectedEvents = ['tab 3', 'refreshTournamentDetailFooter', 'refreshSatellite']
  expect(emittedEvents).toEqual([...expectedEvents, ...expectedEvents])
  expect(DataHandler.tournamentDetailsObject).toBe(model)
  expect([model.tournamentName, model.blinds.length, model.activeTabContainerTab]).toEqual(['Late Cup', 2, 3])
})

test('ignores the stored blinds of another tournament', async () => {
  StaticKey.tournamentInfo = { ...sampleInfo, tournamentId: 7 }
  await open()
  expect(DataHandler.tournamentDetailsObject.blinds).toEqual([])
})

test.each([undefined, ''])('accepts details and an info record whose tournament id is %j', async (missingId) => {
  fakeServer.responses.TournamentDetailsRequest = { ...sampleDetails, tournamentId: missingId as never }
  await open()
  fakeServer.push({ ...sampleInfo, tournamentId: missingId as never })
  await waitForBusEvent('refreshSatellite')
  expect(DataHandler.tournamentDetailsObject).toMatchObject({ tournamentId: 812, blinds: [{}, {}] })
})

test('ignores incomplete tournament details', async () => {
  await open()
  fakeServer.push({ ...sampleDetails, tournamentPlayerList: undefined as never, tournamentId: 1 })
  fakeServer.push({ ...sampleDetails, registerType: 2 })
  await waitForBusEvent('refreshSatellite')
  expect(emittedEvents).toHaveLength(3)
  expect(DataHandler.tournamentDetailsObject).toMatchObject({ tournamentId: 812, registerType: 2 })
})

test('registering updates the balance, and returns undefined if the server refuses', async () => {
  await open()
  expect(await tournament.sendUserRegisterRequest(1)).toEqual({ tournamentId: 812, message: 'Welcome' })
  await until(() => StaticKey.PROFILE_INFO_DATA?.realBalance === 390)
  fakeServer.responses.ScheduledTournmentRegRequest = 'refuse'
  expect(await tournament.sendUserRegisterRequest(2)).toBeUndefined()
  const player = { tournamentId: 812, userId: 42, userName: 'Ada' }
  expect(
    fakeServer.receivedRequests
      .filter(({ type }) => type === 'ScheduledTournmentRegRequest')
      .map(({ classObj }) => classObj),
  ).toMatchObject([
    { action: 'REGISTER', ...player },
    { action: 'UNREGISTER', ...player },
  ])
})

test('opens a table of a tournament without a name', async () => {
  fakeServer.responses.TournamentObserveTableRequest = { ...table, tournamentName: undefined as never }
  await open()
  await tournament.sendObserveTableRequest(40)
  expect(StaticKey.ACTIVE_TABLES_DATA).toMatchObject([{ roomId: 40, tournamentName: '' }])
})

test('brings a watched table to the front, and hides the loader if it was open already', async () => {
  await open()
  addActiveTable({ boardId: '7' } as ActiveTableModel)
  await tournament.sendObserveTableRequest(40)
  expect(StaticKey.ACTIVE_TABLES_DATA).toMatchObject([
    { boardId: '7', active: false },
    { boardId: '812T40', roomId: 40, active: true },
  ])
  expect(emittedEvents.slice(-2)).toEqual(['loaderanimationEvent', 'changeScreenEvent'])
  const loaders: boolean[] = []
  bus.on('loaderanimationEvent', ({ status }: { status: boolean }) => loaders.push(status))
  const shownIndexes: unknown[] = []
  bus.on('updateActiveTables', (shown: number[]) => shownIndexes.push(shown))
  await tournament.sendJoinNowRequest(40)
  expect([StaticKey.ACTIVE_TABLES_DATA.length, loaders, shownIndexes]).toEqual([2, [false], [[1]]])
})

test('shows a message when a table cannot be watched, unless the tournament page was closed', async () => {
  fakeServer.responses.TournamentObserveTableRequest = 'refuse'
  await open()
  await tournament.sendObserveTableRequest(40)
  expect(emittedEvents).toEqual(['loaderanimationEvent', 'ShowMessage'])
  emittedEvents = []
  const pendingRequest = tournament.sendObserveTableRequest(40)
  tournament.destroySocket(812)
  await pendingRequest
  expect([emittedEvents, DataService.classIns.size]).toEqual([[], 0])
})

test.each<[string, (socket: Socket) => void]>([
  ['was lost', (socket) => socket.conn.close()],
  ['was closed by the server', (socket) => void socket.disconnect()],
])('requests the tournament details again after the connection %s', async (_what, endConnection) => {
  await open()
  const reloaded = waitForBusEvent('showLoaderInTournamentDetails')
  fakeServer.sockets.forEach(endConnection)
  await reloaded
  expect(fakeServer.receivedRequests).toHaveLength(2)
})
