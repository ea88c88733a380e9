import type { ProfileInfo } from '#poker/core/lobbyModel'
import type { MessagePopup } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { clearActiveTables } from '#poker/services/table/openTables/activeTables'
import { getPopupTranslations } from '#poker/services/uiEvents'
import { DataService } from '#poker/services/tournament/DataService'
import {
  sampleDetails,
  sampleFigures,
  startFakeTournamentServer,
} from '#poker/services/tournament/testing/tournamentFixtures'
import type { EventEmitter } from '#shared/EventEmitter'
import { TournamentDetailsController } from './TournamentDetailsController'

const bus: EventEmitter = StaticKey.GLOBAL_EMITTER
let tournamentServer: Awaited<ReturnType<typeof startFakeTournamentServer>>
let screen: TournamentDetailsController
let closeScreen: () => void
let emittedEvents: unknown[][]

const setOpenTableCount = (count: number) => {
  StaticKey.ACTIVE_TABLES_DATA = Array.from({ length: count }, (_, n) => ({ boardId: `812T${n}` })) as never
}
const createTournamentRecord = (id: number) => ({
  tournamentId: id,
  roomId: id,
  serverURL: tournamentServer.serverURL,
  tournamentName: 'Cup',
})

const waitUntilLoaded = () =>
  new Promise<void>((resolve) => {
    const stopWatching = screen.view.watch(() => {
      if (screen.view.current.showLoader) return
      stopWatching()
      resolve()
    })
  })

async function openTournament(change: Partial<typeof sampleDetails> = {}) {
  tournamentServer.responses.TournamentDetailsRequest = { ...sampleDetails, ...change }
  screen = new TournamentDetailsController()
  const loaded = waitUntilLoaded()
  closeScreen = screen.start(createTournamentRecord(812))
  await loaded
  emittedEvents = []
}

beforeEach(async () => {
  void StaticKey.languageChangeUpdate()
  StaticKey.sockConClientParams = { sessionId: 'the session' }
  StaticKey.PROFILE_INFO_DATA = { userId: 42, username: 'Ada', realBalance: 500 } as ProfileInfo
  tournamentServer = await startFakeTournamentServer({})
  emittedEvents = []
  for (const name of ['setShowActionPopup', 'ShowMessage', 'operationalintegration', 'loaderanimationEvent'])
    bus.on(name, (value: unknown) => emittedEvents.push([name, value]))
})
afterEach(async () => {
  closeScreen()
  bus.removeAllListeners()
  clearActiveTables()
  await tournamentServer.close()
})

test.each([
  ['Register', { registerType: 1 }, [['setShowActionPopup', true]], true],
  ['Unregister', { registerType: 2 }, [['setShowActionPopup', true]], false],
  ['Deposit', { registerType: 3 }, [['operationalintegration', 'deposit']], false],
  [
    'Join Now, which is refused while four other tables are open',
    { joinNow: true, playerCurrentTableId: 9 },
    [['ShowMessage', { status: true, message: 'Maximum Tables Reached' }]],
    false,
  ],
  ['nothing, if the last seat was taken during the tap', { registerType: 0 }, [], false],
  [
    'a ticket, which also works without money',
    { registerType: 3, ticketAvailable: true, details: { ...sampleFigures, tournmentCoinType: 8 } },
    [['setShowActionPopup', true]],
    false,
  ],
])('the registration button runs the action that it shows: %s', async (_case, change, events, showAmount) => {
  await openTournament(change)
  setOpenTableCount(4)
  screen.registerButtonPress()
  expect(emittedEvents).toEqual(events)
  expect(screen.view.current.showAmount).toBe(showAmount)
})

test('a fifth table is refused, but one of the four open tables can be opened again', async () => {
  await openTournament()
  setOpenTableCount(4)
  screen.onObserveTablePressed(9)
  expect(emittedEvents).toEqual([['ShowMessage', { status: true, message: 'Maximum Tables Reached' }]])
  expect(tournamentServer.receivedRequests).toHaveLength(1)
  emittedEvents = []
  screen.onObserveTablePressed(3)
  expect(emittedEvents).toEqual([])
  setOpenTableCount(3)
  screen.onObserveTablePressed(9)
  expect(emittedEvents).toMatchObject([['loaderanimationEvent', { status: true, text: 'Initiating the game...' }]])
})

test('a satellite replaces the tournament, and leaving the page closes all connections', async () => {
  await openTournament()
  const loaded = waitUntilLoaded()
  screen.loadDifferentTournament(createTournamentRecord(900))
  expect(screen.view.current.showLoader).toBe(true)
  expect([...DataService.classIns.keys()]).toEqual([900])
  await loaded
  setOpenTableCount(4)
  screen.onObserveTablePressed(3)
  expect(emittedEvents).toMatchObject([['ShowMessage', {}]])
  closeScreen()
  expect(DataService.classIns.size).toBe(0)
})

/** Opens a tournament whose server doesn't respond, and returns the error message that appears. */
function waitForErrorMessage() {
  jest.useFakeTimers()
  screen = new TournamentDetailsController()
  closeScreen = screen.start({ ...createTournamentRecord(812), serverURL: 'unreachable' })
  jest.advanceTimersByTime(20_000)
  jest.useRealTimers()
  expect(emittedEvents).toMatchObject([['ShowMessage', { status: true }]])
  return emittedEvents[0]![1] as MessagePopup
}

test('if the tournament server does not respond, an error message leads the player back to the lobby', () => {
  const message = waitForErrorMessage()
  const screenChanges: unknown[] = []
  bus.on('changeScreenEvent', (to: unknown) => screenChanges.push(to))
  message.onOkay!()
  expect(screenChanges).toEqual([{ screenName: 'lobby' }])
})

test.each([
  ['a table replaces the page', () => closeScreen()],
  ['the tournament loads after all', () => void bus.emit('showLoaderInTournamentDetails', false)],
])('the error message closes when %s', (_condition, act) => {
  const message = waitForErrorMessage()
  act()
  expect(emittedEvents.slice(1)).toEqual([['ShowMessage', message]])
  expect(message.status).toBe(false)
})

test('the player sees that the session has ended, not that the connection was lost', async () => {
  await openTournament()
  const errorMessage = new Promise((resolve) => bus.on('showErrorMessagePopUP', resolve))
  tournamentServer.signOut()
  expect(await errorMessage).toBe(getPopupTranslations().Invalid_Session)
  expect(emittedEvents).toEqual([])
})
