import { type Browser, chromium, type Page } from 'playwright-core'
import { type RunningServer, startServer } from '#server/index'
import { findChromium } from '../chromium'
import { seeded } from '#server/engine/seeded'

export const NAMES = ['Heron', 'Osprey', 'Linden', 'Kestrel']
const RULES = { lobbyId: 1, gameId: 1, maxPlayers: 9, smallBlind: 1, bigBlind: 2, minBuyIn: 40, maxBuyIn: 200 } as const

export type FourTables = { page: Page; server: RunningServer }
type Scene = { webRoot: string; bots: number; pace?: number }

/** A phone's browser for as long as it is needed. */
export async function withBrowser(work: (browser: Browser) => Promise<void>) {
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    await work(browser)
  } finally {
    await browser.close()
  }
}

/** The page's own rules let nobody run a text in it; a bench measures by some. */
export const openPhone = (browser: Browser) =>
  browser.newPage({ viewport: { width: 375, height: 812 }, hasTouch: true, bypassCSP: true })

export const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).first().tap()

/** A player with four full tables open; the last one is in front. Each run plays the same hands. */
export async function withFourTables({ webRoot, bots, pace }: Scene, work: (scene: FourTables) => Promise<void>) {
  const tables = NAMES.map((name, place) => ({ ...RULES, name, bots, pace, roomId: place + 1, chance: seeded(place) }))
  const server = await startServer({ webRoot, tables, changesPerSecond: 0 })
  try {
    await withBrowser(async (browser) => {
      const page = await openPhone(browser)
      await page.goto(`${server.url}/app`)
      await page.getByLabel('Username', { exact: true }).fill('bench.tables')
      await page.getByLabel('Password', { exact: true }).fill('Passw0rd!')
      await press(page, 'Log in')
      for (const name of NAMES) {
        if (name !== NAMES[0]) await press(page, 'Open another table')
        await press(page, new RegExp(`^${name},`))
        await page.getByText('Blinds: 1/2').filter({ visible: true }).first().waitFor()
        if (bots < RULES.maxPlayers) await sitDown(page)
      }
      await work({ page, server })
    })
  } finally {
    await server.close()
  }
}

async function sitDown(page: Page) {
  await press(page, /^Take seat/)
  await press(page, 'Buyin')
  await page.getByRole('button', { name: 'Buyin', exact: true }).waitFor({ state: 'detached' })
}
