import type { Browser, Page } from 'playwright-core'
import type { TournamentSeed } from '../server/tournaments/seeds'
import { type DesktopPlayer, launchDesktopBrowser, startDesktopTestHarness } from './DesktopPlayer'
import { callingBotHands } from './botHands'
import { WAIT_TIMEOUT_MS } from './PlayerApp'

const table = {
  roomId: 1,
  name: 'Heron',
  lobbyId: 1,
  gameId: 1,
  maxPlayers: 2,
  smallBlind: 1,
  bigBlind: 2,
  minBuyIn: 40,
  maxBuyIn: 200,
  bots: 1,
  hands: callingBotHands,
  turnSeconds: 300,
} as const

const headsUpTournament: TournamentSeed = {
  name: 'Duel',
  kind: 6,
  seats: 2,
  room: 2,
  price: [10, 1],
  begins: 'full',
  // Enough chips that no player is eliminated during a test.
  chips: 1_000_000,
  levelMinutes: 9999,
}

/**
 * Starts a new server for each test of a file. It has two heads-up tables, Heron and Osprey, and two tournaments that
 * start when they are full: Duel with two players, and Cup with four players at two tables.
 */
export function setUpDesktopTests() {
  let browser: Browser
  let harness: Awaited<ReturnType<typeof startDesktopTestHarness>>
  const options = {
    tables: [table, { ...table, roomId: 2, name: 'Osprey' }],
    tournaments: [headsUpTournament, { ...headsUpTournament, name: 'Cup', room: 4 }],
    changesPerSecond: 5,
    tournamentSecond: 100,
    pace: 0.1,
  }
  beforeAll(async () => void (browser = await launchDesktopBrowser()))
  beforeEach(async () => {
    harness = await startDesktopTestHarness(options, { browser })
    // Use a long timeout, because a slow machine can take seconds to answer a ping.
    harness.server.io.engine.opts.pingTimeout = WAIT_TIMEOUT_MS
  })
  afterEach(() => harness.close())
  afterAll(() => browser.close())
  return {
    visit: (action: (player: DesktopPlayer) => Promise<void>) => harness.visit(action),
    getServer: () => harness.server,
    getSeatedPlayer: () => harness.server.tables.find(1)!.players.find(({ bot }) => !bot),
  }
}

export const getButton = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first()

export async function signInToLobby(player: DesktopPlayer) {
  const interceptor = await player.interceptConnections()
  await player.lobby.open('/desktop')
  await player.lobby.signIn('desk')
  await player.lobby.waitForLobby()
  return interceptor
}

/** Signs in, takes a seat at the table "Heron" and waits for the player's turn. */
export async function playAtHeron(player: DesktopPlayer) {
  const interceptor = await signInToLobby(player)
  return { interceptor, heron: await takeSeat(player, /^Heron/) }
}

/** Takes a seat and returns the table's window once it is the player's turn. */
export async function takeSeat(player: DesktopPlayer, tableName: RegExp) {
  const page = await player.waitForNewWindow(getButton(player.lobby.page, tableName).click())
  await getButton(page, /^Take seat/).click()
  await getButton(page, 'Buyin').click()
  await getButton(page, 'Fold').waitFor()
  return page
}

export async function exitTable(page: Page) {
  const entry = page.getByText('Exit table', { exact: true })
  const tryToPress = () =>
    entry.click({ timeout: 15_000 }).then(
      () => true,
      () => false,
    )
  // On a slow machine, the time bank or the next turn may start first and close the menu, so open it again.
  do await getButton(page, 'Menu').click()
  while (!(await tryToPress()))
  await getButton(page, 'Yes').click()
}

/**
 * Registers for a tournament, which starts as soon as bots have registered for all other seats. Then waits for the
 * player's turn, because the start of a turn closes an open menu. Returns the windows of the tournament page and of the
 * table.
 */
export async function joinTournament(player: DesktopPlayer, name: RegExp) {
  await player.lobby.press('Tournaments')
  const details = await player.waitForNewWindow(getButton(player.lobby.page, name).click())
  await getButton(details, 'Register').click()
  const tablePage = await player.waitForNewWindow(
    details.getByRole('dialog').getByRole('button', { name: 'Register' }).click(),
  )
  await getButton(details, 'Okay').click()
  await getButton(tablePage, 'Fold').waitFor()
  return { details, tablePage }
}
