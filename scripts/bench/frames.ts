import { type CDPSession, chromium } from 'playwright-core'
import { startServer } from '#server/index'
import { findChromium } from '../chromium'
import { seeded } from '../soak/chance'
import { COUNT_FRAMES, shareMissed } from './countFrames'

const NAMES = ['Heron', 'Osprey', 'Linden', 'Kestrel']
const SLOWED = 4
const SECONDS = 20

/** Milliseconds that the page has worked so far, by its own clock: a busy machine does not count. */
async function workOf(cdp: CDPSession) {
  const { metrics } = await cdp.send('Performance.getMetrics')
  const of = (name: string) => (metrics.find((metric) => metric.name === name)?.value ?? 0) * 1000
  return {
    all: of('TaskDuration'),
    script: of('ScriptDuration'),
    style: of('RecalcStyleDuration'),
    layout: of('LayoutDuration'),
  }
}

/** Four tables on a slow phone, full of players: what does a second of them cost, and do the frames come in time? */
export async function benchFrames(webRoot = 'dist') {
  const table = { lobbyId: 1, gameId: 1, maxPlayers: 9, bots: 9, smallBlind: 1, bigBlind: 2 } as const
  const tables = NAMES.map((name, place) => ({ ...table, minBuyIn: 40, maxBuyIn: 200, roomId: place + 1, name }))
  // Each run plays the same hands.
  const server = await startServer({ webRoot, tables, changesPerSecond: 0, chance: seeded(7) })
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    const page = await browser.newPage({ viewport: { width: 375, height: 812 }, hasTouch: true })
    await page.goto(`${server.url}/app`)
    await page.getByLabel('Username', { exact: true }).fill('bench.frames')
    await page.getByLabel('Password', { exact: true }).fill('Passw0rd!')
    await page.getByRole('button', { name: 'Log in', exact: true }).tap()
    for (const name of NAMES) {
      if (name !== NAMES[0]) await page.getByRole('button', { name: 'Open another table', exact: true }).tap()
      await page.getByRole('button', { name: new RegExp(`^${name},`) }).tap()
      await page
        .getByText(/^POT: /)
        .filter({ visible: true })
        .first()
        .waitFor()
    }

    const cdp = await page.context().newCDPSession(page)
    await cdp.send('Performance.enable', { timeDomain: 'threadTicks' })
    await cdp.send('Emulation.setCPUThrottlingRate', { rate: SLOWED })
    await page.evaluate(COUNT_FRAMES)
    const before = await workOf(cdp)
    await page.waitForTimeout(SECONDS * 1000)
    const after = await workOf(cdp)
    const frames = (await page.evaluate<number[]>('frames')).slice(2)
    const spent = (kind: keyof typeof after) => ((after[kind] - before[kind]) / SECONDS).toFixed(0)
    console.log(`Tables: ${NAMES.length} open, 9 players each, processor slowed ${SLOWED} times`)
    console.log(
      `  work in a second: ${spent('all')} ms (script ${spent('script')}, style ${spent('style')}, layout ${spent('layout')})`,
    )
    console.log(`  frames over 16.7 ms: ${shareMissed(frames)} %, longest ${Math.max(...frames).toFixed(0)} ms`)
  } finally {
    await browser.close()
    await server.close()
  }
}
