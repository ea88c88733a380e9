import { type Browser, chromium, type Page } from 'playwright-core'
import { type RunningServer, startServer } from '#server/index'
import { findOrInstallChromium } from '../chromium'
import { createSeededRandom } from '#server/engine/seededRandom'

export const TABLE_NAMES = ['Heron', 'Osprey', 'Linden', 'Kestrel']
const TABLE_OPTIONS = {
  lobbyId: 1,
  gameId: 1,
  maxPlayers: 9,
  smallBlind: 1,
  bigBlind: 2,
  minBuyIn: 40,
  maxBuyIn: 200,
} as const

export type FourTablesScene = { page: Page; server: RunningServer }
type FourTablesOptions = { webRoot: string; bots: number; pace?: number }

/** Starts a browser, passes it to `run` and closes it afterwards. */
export async function withBrowser(run: (browser: Browser) => Promise<void>) {
  const browser = await chromium.launch({ executablePath: findOrInstallChromium() })
  try {
    await run(browser)
  } finally {
    await browser.close()
  }
}

/**
 * Opens a phone-sized page. The Content Security Policy is bypassed, because the benchmarks run scripts in the page.
 */
export const openPhonePage = (browser: Browser) =>
  browser.newPage({ viewport: { width: 375, height: 812 }, hasTouch: true, bypassCSP: true })

export const tapButton = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).first().tap()

/**
 * Signs in a player, opens four tables with nine players each, and calls `run` with the last table in front. The random
 * numbers of the tables are the same each time, so that results can be compared.
 */
export async function withFourTables(
  { webRoot, bots, pace }: FourTablesOptions,
  run: (scene: FourTablesScene) => Promise<void>,
) {
  const tables = TABLE_NAMES.map((name, index) => ({
    ...TABLE_OPTIONS,
    name,
    bots,
    pace,
    roomId: index + 1,
    random: createSeededRandom(index),
  }))
  const server = await startServer({ webRoot, tables, changesPerSecond: 0 })
  try {
    await withBrowser(async (browser) => {
      const page = await openPhonePage(browser)
      await page.goto(`${server.url}/app`)
      await page.getByLabel('Username', { exact: true }).fill('bench.tables')
      await page.getByLabel('Password', { exact: true }).fill('Passw0rd!')
      await tapButton(page, 'Log in')
      for (const name of TABLE_NAMES) {
        if (name !== TABLE_NAMES[0]) await tapButton(page, 'Open another table')
        await tapButton(page, new RegExp(`^${name},`))
        await page.getByText('Blinds: 1/2').filter({ visible: true }).first().waitFor()
        if (bots < TABLE_OPTIONS.maxPlayers) await takeSeat(page)
      }
      await run({ page, server })
    })
  } finally {
    await server.close()
  }
}

async function takeSeat(page: Page) {
  await tapButton(page, /^Take seat/)
  await tapButton(page, 'Buyin')
  await page.getByRole('button', { name: 'Buyin', exact: true }).waitFor({ state: 'detached' })
}
