import { type CDPSession, chromium, type Page } from 'playwright-core'
import { manyTables } from '#server/lobby/tableSeeds'
import { startServer } from '#server/index'
import { findChromium } from '../chromium'
import { COUNT_FRAMES, shareMissed } from './countFrames'
import { openPhone } from './fourTables'

const TABLES = 1000
const PUSHES_A_SECOND = 50
const SLOWED = 4
const SCROLLS = 12

type Refresh = { roomRefreshList?: { id: number; currentPlayerCount: number }[] }

/** What the server has told of each table, and when. */
function hearCounts(page: Page) {
  const told = new Map<string, { count: number; at: number }>()
  page.on('websocket', (socket) =>
    socket.on('framereceived', ({ payload }) => {
      const text = String(payload)
      if (!text.includes('"RoomRefreshResponse"')) return
      const [, push] = JSON.parse(text.slice(text.indexOf('['))) as [string, { classObj: Refresh }]
      for (const { id, currentPlayerCount } of push.classObj.roomRefreshList ?? [])
        told.set(`Table ${id - 10_000}`, { count: currentPlayerCount, at: Date.now() })
    }),
  )
  return told
}

/** "Table 7, HOLD’EM 1/2, 3/6" is what a row tells a screen reader. */
const LABELS = `[...document.querySelectorAll('[aria-label^="Table "]')].map((row) => row.ariaLabel)`

const shownCounts = async (page: Page) =>
  (await page.evaluate<string[]>(LABELS)).map((label) => {
    const [name = '', , players = ''] = label.split(', ')
    return { name, count: Number.parseInt(players) }
  })

const scroll = (cdp: CDPSession, yDistance: number) =>
  cdp.send('Input.synthesizeScrollGesture', { x: 180, y: 500, yDistance, speed: 1500, gestureSourceType: 'touch' })

/** A full lobby on a slow phone: does the list scroll smoothly while its seats fill and empty? */
export async function benchLobby(webRoot: string) {
  const server = await startServer({ webRoot, tables: manyTables(TABLES), changesPerSecond: PUSHES_A_SECOND })
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    const page = await openPhone(browser)
    const told = hearCounts(page)
    await page.goto(`${server.url}/app`)
    await page.getByLabel('Username', { exact: true }).fill('bench.lobby')
    await page.getByLabel('Password', { exact: true }).fill('Passw0rd!')
    await page.getByRole('button', { name: 'Log in', exact: true }).click()
    await page
      .getByRole('button', { name: /^Table / })
      .first()
      .waitFor()
    await page.waitForTimeout(1000)

    const cdp = await page.context().newCDPSession(page)
    await cdp.send('Emulation.setCPUThrottlingRate', { rate: SLOWED })
    await page.evaluate(COUNT_FRAMES)

    let stale = 0
    for (let n = 0; n < SCROLLS; n++) {
      await scroll(cdp, n % 4 === 3 ? 1200 : -1200)
      for (const { name, count } of await shownCounts(page)) {
        const news = told.get(name)
        if (news && news.count !== count) stale = Math.max(stale, Date.now() - news.at)
      }
    }
    const frames = (await page.evaluate<number[]>('frames')).slice(2)
    console.log(`Lobby: ${TABLES} tables, ${PUSHES_A_SECOND} changes a second, processor slowed ${SLOWED} times`)
    console.log(`  frames over 16.7 ms while scrolling: ${shareMissed(frames)} % of ${frames.length} (aim: under 5 %)`)
    console.log(`  longest frame: ${Math.max(...frames).toFixed(0)} ms`)
    console.log(`  oldest count on screen: ${stale} ms behind the server (aim: under 1000)`)
  } finally {
    await browser.close()
    await server.close()
  }
}
