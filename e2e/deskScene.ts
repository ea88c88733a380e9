import type { Browser, Page } from 'playwright-core'
import type { TournamentSeed } from '../server/tournaments/seeds'
import { type Desk, launchDesk, startDesk } from './DeskVisits'
import { calling } from './housePlayers'
import { PATIENCE } from './PlayerApp'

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
  hands: calling,
  turnSeconds: 300,
} as const

const duel: TournamentSeed = {
  name: 'Duel',
  kind: 6,
  seats: 2,
  room: 2,
  price: [10, 1],
  begins: 'full',
  // Nobody is out before a test is over.
  chips: 1_000_000,
  levelMinutes: 9999,
}

/** Heron and Osprey for two, and two tournaments that begin with their second player: new ones for each test of a file. */
export function freshDesks() {
  let browser: Browser
  let visits: Awaited<ReturnType<typeof startDesk>>
  const options = {
    tables: [table, { ...table, roomId: 2, name: 'Osprey' }],
    tournaments: [duel, { ...duel, name: 'Cup', room: 4 }],
    changesPerSecond: 5,
    tournamentSecond: 100,
    pace: 0.1,
  }
  beforeAll(async () => void (browser = await launchDesk()))
  beforeEach(async () => {
    visits = await startDesk(options, { browser })
    // A loaded machine may answer no ping for seconds. Lines break where a test breaks them.
    visits.server.io.engine.opts.pingTimeout = PATIENCE
  })
  afterEach(() => visits.close())
  afterAll(() => browser.close())
  return {
    visit: (act: (desk: Desk) => Promise<void>) => visits.visit(act),
    server: () => visits.server,
    seat: () => visits.server.tables.find(1)!.players.find(({ bot }) => !bot),
  }
}

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first()

export async function enter(desk: Desk) {
  const lines = await desk.lines()
  await desk.lobby.open('/desktop')
  await desk.lobby.signIn('desk')
  await desk.lobby.isAtTables()
  return lines
}

/** He sits at Heron, in a window of its own. */
export async function playAtHeron(desk: Desk) {
  const lines = await enter(desk)
  return { lines, heron: await sitAt(desk, /^Heron/) }
}

/** Gives the table's window once it is his turn. */
export async function sitAt(desk: Desk, name: RegExp) {
  const page = await desk.opens(button(desk.lobby.page, name).click())
  await button(page, /^Take seat/).click()
  await button(page, 'Buyin').click()
  await button(page, 'Fold').waitFor()
  return page
}

export async function exit(page: Page) {
  const entry = page.getByText('Exit table', { exact: true })
  const press = () =>
    entry.click({ timeout: 15_000 }).then(
      () => true,
      () => false,
    )
  // On a busy machine his time bank or his next turn begins meanwhile. Either closes the menu, and he opens it again.
  do await button(page, 'Menu').click()
  while (!(await press()))
  await button(page, 'Yes').click()
}

/** It begins as soon as he has registered. Gives its window once it is his turn, which would close an open menu. */
export async function playTournament(desk: Desk, name: RegExp) {
  await desk.lobby.press('Tournaments')
  const details = await desk.opens(button(desk.lobby.page, name).click())
  await button(details, 'Register').click()
  const at = await desk.opens(details.getByRole('dialog').getByRole('button', { name: 'Register' }).click())
  await button(details, 'Okay').click()
  await button(at, 'Fold').waitFor()
  return { details, at }
}
