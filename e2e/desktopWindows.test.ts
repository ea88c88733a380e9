import type { Page } from 'playwright-core'
import type { TournamentSeed } from '../server/tournaments/seeds'
import { type DesktopPlayer, startDesktopTestHarness } from './DesktopPlayer'

const table = { lobbyId: 1, gameId: 1, minBuyIn: 40, maxBuyIn: 200, pace: 0.3, turnSeconds: 300 } as const
const CALLS = { actions: { 0: ['call', 'call'] } }
const tables = [
  { ...table, roomId: 1, name: 'Heron', smallBlind: 1, bigBlind: 2, maxPlayers: 2, bots: 1, hands: [CALLS] },
  { ...table, roomId: 2, name: 'Osprey', smallBlind: 5, bigBlind: 10, maxPlayers: 9, bots: 4 },
]

const getButton = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first()
const getRow = (player: DesktopPlayer, name: RegExp) => player.lobby.page.getByRole('button', { name }).first()
const getWindowBounds = (page: Page) => page.evaluate(() => [screenX, screenY, outerWidth, outerHeight])

async function signInToLobby({ lobby }: DesktopPlayer, name: string) {
  await lobby.open('/desktop')
  await lobby.signIn(name)
  await lobby.waitForLobby()
  await lobby.button('Cash games').waitFor()
}

async function takeSeat(page: Page) {
  await getButton(page, /^Take seat/).click()
  await getButton(page, 'Buyin').click()
}

/** Presses "Open table" whenever it is offered, until the given number of windows is open. */
async function openOfferedTables(player: DesktopPlayer, windowCount: number) {
  const openTableButton = player.lobby.button('Open table')
  await player.until(async () => {
    if (player.windows().length < windowCount && (await openTableButton.isVisible()))
      await openTableButton.click({ timeout: 1000 }).catch(() => {})
    return player.windows().length === windowCount
  })
}

async function raiseTo(page: Page, amount: string) {
  const raise = getButton(page, /^Raise/)
  const field = page.getByLabel('Amount to bet', { exact: true })
  await raise.waitFor()
  if (!(await field.isVisible())) await raise.click()
  await field.fill(amount)
  // Wait, so that the next click doesn't count as a double click.
  await page.waitForTimeout(500)
  await raise.click()
}

test('every table has its own window, and all of them close when the player logs out', async () => {
  const harness = await startDesktopTestHarness({ tables, changesPerSecond: 0 })
  try {
    await harness.visit(async (player) => {
      await signInToLobby(player, 'desk')
      const heron = await player.waitForNewWindow(getRow(player, /Heron/).click())
      const osprey = await player.waitForNewWindow(getRow(player, /Osprey/).click())
      await getRow(player, /Heron/).click()

      await takeSeat(heron)
      await raiseTo(heron, '25')
      await heron.getByText('POT: $ 50').first().waitFor()

      await getButton(heron, 'Layouts').click()
      // Press Enter instead of clicking. The menu grows while it opens, so a click could hit another entry.
      await heron.getByRole('menuitem', { name: 'Tile' }).press('Enter')
      await player.until(async () => {
        const [left, right] = await Promise.all([getWindowBounds(heron), getWindowBounds(osprey)])
        return left[0]! + left[2]! <= right[0]! && left[1] === right[1]
      })

      await heron.reload()
      await heron.getByText('POT: ').first().waitFor()
      await getButton(heron, 'Fold').or(getButton(heron, 'Layouts')).first().waitFor()
      expect(player.getQueryStrings()).toEqual(['', '?module=game', '?module=game'])
      // Only the lobby needs the operator's configuration.
      const urls = await heron.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name))
      expect(urls.filter((url) => url.includes('root_config'))).toEqual([])

      const names = player.lobby.page.getByText('Osprey', { exact: true })
      expect(await names.count()).toBe(2)
      await osprey.close()
      // The lobby still lists the table, but no longer shows it in the strip of open tables.
      await player.until(async () => (await names.count()) === 1)
      await player.lobby.logOut()
      await player.until(() => player.windows().length === 1)
      await player.lobby.waitForSignIn()
      expect(player.pageErrors).toEqual([])
    })
  } finally {
    await harness.close()
  }
})

test('after signing in again, each table opens with a click if the browser blocks popups', async () => {
  const harness = await startDesktopTestHarness({ tables, changesPerSecond: 0 }, { blocksPopups: true })
  try {
    await harness.visit(async (player) => {
      await signInToLobby(player, 'returner')
      for (const name of [/Heron/, /Osprey/])
        await takeSeat(await player.waitForNewWindow(getRow(player, name).click()))

      // Wait for the buy-ins, because until then the seats are reserved only for a short time.
      const hasChips = (roomId: number) =>
        harness.server.tables.find(roomId)!.players.some(({ bot, stack }) => !bot && stack > 0)
      await player.until(() => hasChips(1) && hasChips(2))

      // Reloading the lobby closes the tables' windows, but the server keeps the seats for a while.
      await player.lobby.page.reload()
      await player.until(() => player.windows().length === 1)
      await player.lobby.signIn('returner')
      // After a slow sign-in, the browser blocks even the first table's window, because the click on "Log in" was too
      // long ago.
      await openOfferedTables(player, 3)
      expect(player.getQueryStrings()).toEqual(['', '?module=game', '?module=game'])
      for (const page of player.windows().slice(1)) await page.getByText('returner').first().waitFor()
      expect(player.pageErrors).toEqual([])
    })
  } finally {
    await harness.close()
  }
})

test('the table of a tournament that starts can be opened even if the browser blocks popups', async () => {
  const duel: TournamentSeed = { name: 'Duel', kind: 6, seats: 2, room: 2, price: [10, 1], begins: 'full' }
  const options = { tables, tournaments: [duel], changesPerSecond: 5, tournamentSecond: 100 }
  const harness = await startDesktopTestHarness(options, { blocksPopups: true })
  try {
    await harness.visit(async (player) => {
      await signInToLobby(player, 'duellist')
      await player.lobby.press('Tournaments')
      const details = await player.waitForNewWindow(getRow(player, /^Duel/).click())
      await getButton(details, 'Register').click()
      await details.getByRole('dialog').getByRole('button', { name: 'Register', exact: true }).click()
      await openOfferedTables(player, 3)
      expect(player.getQueryStrings()).toEqual(['', '?module=tournament_details', '?module=game'])
      await player.windows()[2]!.getByText('POT: ').first().waitFor()
      expect(player.pageErrors).toEqual([])
    })
  } finally {
    await harness.close()
  }
})
