import type { Page } from 'playwright-core'
import type { TournamentSeed } from '../server/tournaments/seeds'
import { type Desk, startDesk } from './DeskVisits'

const table = { lobbyId: 1, gameId: 1, minBuyIn: 40, maxBuyIn: 200, pace: 0.3, turnSeconds: 300 } as const
const CALLS = { actions: { 0: ['call', 'call'] } }
const tables = [
  { ...table, roomId: 1, name: 'Heron', smallBlind: 1, bigBlind: 2, maxPlayers: 2, bots: 1, hands: [CALLS] },
  { ...table, roomId: 2, name: 'Osprey', smallBlind: 5, bigBlind: 10, maxPlayers: 9, bots: 4 },
]

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first()
const row = (desk: Desk, name: RegExp) => desk.lobby.page.getByRole('button', { name }).first()
const placeOf = (page: Page) => page.evaluate(() => [screenX, screenY, outerWidth, outerHeight])

async function enter({ lobby }: Desk, name: string) {
  await lobby.open('/desktop')
  await lobby.signIn(name)
  await lobby.isAtTables()
  await lobby.button('Cash games').waitFor()
}

async function sitDown(page: Page) {
  await button(page, /^Take seat/).click()
  await button(page, 'Buyin').click()
}

/** Presses "Open table", as often as it is offered, until so many windows are there. */
async function takeOffers(desk: Desk, windows: number) {
  const offer = desk.lobby.button('Open table')
  await desk.until(async () => {
    if (desk.windows().length < windows && (await offer.isVisible()))
      await offer.click({ timeout: 1000 }).catch(() => {})
    return desk.windows().length === windows
  })
}

async function raiseTo(page: Page, amount: string) {
  const raise = button(page, /^Raise/)
  const field = page.getByLabel('Amount to bet', { exact: true })
  await raise.waitFor()
  if (!(await field.isVisible())) await raise.click()
  await field.fill(amount)
  // A second tap that comes sooner was meant for nothing.
  await page.waitForTimeout(500)
  await raise.click()
}

test('every table has a window of its own, and they all go with their player', async () => {
  const visits = await startDesk({ tables, changesPerSecond: 0 })
  try {
    await visits.visit(async (desk) => {
      await enter(desk, 'desk')
      const heron = await desk.opens(row(desk, /Heron/).click())
      const osprey = await desk.opens(row(desk, /Osprey/).click())
      await row(desk, /Heron/).click()

      await sitDown(heron)
      await raiseTo(heron, '25')
      await heron.getByText('POT: $ 50').first().waitFor()

      await button(heron, 'Layouts').click()
      // The menu grows as it opens: a mouse may meet another entry.
      await heron.getByRole('menuitem', { name: 'Tile' }).press('Enter')
      await desk.until(async () => {
        const [left, right] = await Promise.all([placeOf(heron), placeOf(osprey)])
        return left[0]! + left[2]! <= right[0]! && left[1] === right[1]
      })

      await heron.reload()
      await heron.getByText('POT: ').first().waitFor()
      await button(heron, 'Fold').or(button(heron, 'Layouts')).first().waitFor()
      expect(desk.addresses()).toEqual(['', '?module=game', '?module=game'])

      const names = desk.lobby.page.getByText('Osprey', { exact: true })
      expect(await names.count()).toBe(2)
      await osprey.close()
      // It stays in the list and leaves the strip of open tables.
      await desk.until(async () => (await names.count()) === 1)
      await desk.lobby.logOut()
      await desk.until(() => desk.windows().length === 1)
      await desk.lobby.isAtSignIn()
      expect(desk.faults).toEqual([])
    })
  } finally {
    await visits.close()
  }
})

test('after a new sign-in each table opens by a tap, however many the browser holds back', async () => {
  const visits = await startDesk({ tables, changesPerSecond: 0 }, { blocksPopups: true })
  try {
    await visits.visit(async (desk) => {
      await enter(desk, 'returner')
      for (const name of [/Heron/, /Osprey/]) await sitDown(await desk.opens(row(desk, name).click()))

      // A seat without chips goes with its window.
      const hasChips = (roomId: number) =>
        visits.server.tables.find(roomId)!.players.some(({ bot, stack }) => !bot && stack > 0)
      await desk.until(() => hasChips(1) && hasChips(2))

      // The lobby takes its windows along, and the seats are kept for a while.
      await desk.lobby.page.reload()
      await desk.until(() => desk.windows().length === 1)
      await desk.lobby.signIn('returner')
      // The browser forgets a tap after some seconds: a slow sign-in leaves the first table to a tap as well.
      await takeOffers(desk, 3)
      expect(desk.addresses()).toEqual(['', '?module=game', '?module=game'])
      for (const page of desk.windows().slice(1)) await page.getByText('returner').first().waitFor()
      expect(desk.faults).toEqual([])
    })
  } finally {
    await visits.close()
  }
})

test('a tournament that begins brings its table, though the browser lets nothing open by itself', async () => {
  const duel: TournamentSeed = { name: 'Duel', kind: 6, seats: 2, room: 2, price: [10, 1], begins: 'full' }
  const options = { tables, tournaments: [duel], changesPerSecond: 5, tournamentSecond: 100 }
  const visits = await startDesk(options, { blocksPopups: true })
  try {
    await visits.visit(async (desk) => {
      await enter(desk, 'duellist')
      await desk.lobby.press('Tournaments')
      const details = await desk.opens(row(desk, /^Duel/).click())
      await button(details, 'Register').click()
      await details.getByRole('dialog').getByRole('button', { name: 'Register', exact: true }).click()
      await takeOffers(desk, 3)
      expect(desk.addresses()).toEqual(['', '?module=tournament_details', '?module=game'])
      await desk.windows()[2]!.getByText('POT: ').first().waitFor()
      expect(desk.faults).toEqual([])
    })
  } finally {
    await visits.close()
  }
})
