import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { emptyActiveTables } from '#poker/services/table/openTables/activeTables'
import { popupTexts } from '#poker/services/tell'
import { DataService } from '#poker/services/tournament/DataService'
import { details, figures, tournamentPeer } from '#poker/services/tournament/testing/scene'
import { TournamentDetailsController } from './TournamentDetailsController'

const bus = StaticKey.GLOBAL_EMITTER
let peer: Awaited<ReturnType<typeof tournamentPeer>>
let screen: TournamentDetailsController
let end: () => void
let said: unknown[][]

const openTables = (count: number) => {
  StaticKey.ACTIVE_TABLES_DATA = Array.from({ length: count }, (_, n) => ({ boardId: `812T${n}` })) as never
}
const recordOf = (id: number) => ({ tournamentId: id, roomId: id, serverURL: peer.serverURL, tournamentName: 'Cup' })

const shown = () =>
  new Promise<void>((done) => {
    const stop = screen.view.watch(() => {
      if (screen.view.current.showLoader) return
      stop()
      done()
    })
  })

async function open(change: Partial<typeof details> = {}) {
  peer.answers.TournamentDetailsRequest = { ...details, ...change }
  screen = new TournamentDetailsController()
  const loaded = shown()
  end = screen.start(recordOf(812))
  await loaded
  said = []
}

beforeEach(async () => {
  void StaticKey.languageChangeUpdate()
  StaticKey.sockConClientParams = { sessionId: 'the session' }
  StaticKey.PROFILE_INFO_DATA = { userId: 42, username: 'Ada', realBalance: 500 } as ProfileInfo
  peer = await tournamentPeer({})
  said = []
  for (const name of ['setShowActionPopup', 'ShowMessage', 'operationalintegration', 'loaderanimationEvent'])
    bus.on(name, (value: unknown) => said.push([name, value]))
})
afterEach(async () => {
  end()
  bus.removeAllListeners()
  emptyActiveTables()
  await peer.close()
})

test.each([
  ['Register', { registerType: 1 }, [['setShowActionPopup', true]], true],
  ['Unregister', { registerType: 2 }, [['setShowActionPopup', true]], false],
  ['Deposit', { registerType: 3 }, [['operationalintegration', 'deposit']], false],
  ['nothing, as the last seat is taken under his finger', { registerType: 0 }, [], false],
  [
    'a ticket that pays for who has no money',
    { registerType: 3, ticketAvailable: true, details: { ...figures, tournmentCoinType: 8 } },
    [['setShowActionPopup', true]],
    false,
  ],
])('the button does what it says: %s', async (_what, change, events, showAmount) => {
  await open(change)
  screen.registerButtonPress()
  expect(said).toEqual(events)
  expect(screen.view.current.showAmount).toBe(showAmount)
})

test('a fifth table is refused, one of the four can be watched again', async () => {
  await open()
  openTables(4)
  screen.onObserveTablePressed(9)
  expect(said).toEqual([['ShowMessage', { status: true, message: 'Maximum Tables Reached' }]])
  expect(peer.asked).toHaveLength(1)
  said = []
  screen.onObserveTablePressed(3)
  expect(said).toEqual([])
  openTables(3)
  screen.onObserveTablePressed(9)
  expect(said).toMatchObject([['loaderanimationEvent', { status: true, text: 'Initiating the game...' }]])
})

test('a satellite takes the place of the tournament, and nothing stays connected in the end', async () => {
  await open()
  const loaded = shown()
  screen.loadDifferentTournament(recordOf(900))
  expect(screen.view.current.showLoader).toBe(true)
  expect([...DataService.classIns.keys()]).toEqual([900])
  await loaded
  openTables(4)
  screen.onObserveTablePressed(3)
  expect(said).toMatchObject([['ShowMessage', {}]])
  end()
  expect(DataService.classIns.size).toBe(0)
})

test('a tournament that does not answer sends the player back to the lobby', () => {
  jest.useFakeTimers()
  screen = new TournamentDetailsController()
  end = screen.start({ ...recordOf(812), serverURL: 'nobody there' })
  jest.advanceTimersByTime(20_000)
  expect(said).toMatchObject([['ShowMessage', { status: true }]])
  const went: unknown[] = []
  bus.on('changeScreenEvent', (to: unknown) => went.push(to))
  const [, message] = said[0] as [string, { onOkay: () => void }]
  message.onOkay()
  expect(went).toEqual([{ screenName: 'lobby' }])
  jest.useRealTimers()
})

test('a player whose session has ended reads so, and not of a line that is lost', async () => {
  await open()
  const told = new Promise((heard) => bus.on('showErrorMessagePopUP', heard))
  peer.signOut()
  expect(await told).toBe(popupTexts().Invalid_Session)
  expect(said).toEqual([])
})
