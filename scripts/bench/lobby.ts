import { type CDPSession, chromium, type Page } from 'playwright-core'
import { createManyTableOptions } from '#server/lobby/tableSeeds'
import { startServer } from '#server/index'
import { findOrInstallChromium } from '../chromium'
import { RECORD_FRAMES_SCRIPT, getDroppedFramesPercent } from './frameTimes'
import { openPhonePage } from './fourTables'

const TABLE_COUNT = 1000
const CHANGES_PER_SECOND = 50
const CPU_SLOWDOWN = 4
const SCROLL_COUNT = 12

type RoomRefresh = { roomRefreshList?: { id: number; currentPlayerCount: number }[] }

/**
 * Tracks the player counts that the server sends. Returns a map with the latest count for each table and the time when
 * it was received.
 */
function trackPlayerCounts(page: Page) {
  const playerCounts = new Map<string, { count: number; receivedAt: number }>()
  page.on('websocket', (socket) =>
    socket.on('framereceived', ({ payload }) => {
      const text = String(payload)
      if (!text.includes('"RoomRefreshResponse"')) return
      const [, push] = JSON.parse(text.slice(text.indexOf('['))) as [string, { classObj: RoomRefresh }]
      for (const { id, currentPlayerCount } of push.classObj.roomRefreshList ?? [])
        playerCounts.set(`Table ${id - 10_000}`, { count: currentPlayerCount, receivedAt: Date.now() })
    }),
  )
  return playerCounts
}

/** Script that returns the screen-reader label of each table row, such as "Table 7, HOLD’EM 1/2, 3/6". */
const ROW_LABELS_SCRIPT = `[...document.querySelectorAll('[aria-label^="Table "]')].map((row) => row.ariaLabel)`

const readDisplayedPlayerCounts = async (page: Page) =>
  (await page.evaluate<string[]>(ROW_LABELS_SCRIPT)).map((label) => {
    const [name = '', , players = ''] = label.split(', ')
    return { name, count: Number.parseInt(players) }
  })

const scrollLobby = (cdp: CDPSession, yDistance: number) =>
  cdp.send('Input.synthesizeScrollGesture', { x: 180, y: 500, yDistance, speed: 1500, gestureSourceType: 'touch' })

/** Measures how smoothly a lobby with a thousand tables scrolls on a slow phone while players join and leave. */
export async function benchLobby(webRoot: string) {
  const server = await startServer({
    webRoot,
    tables: createManyTableOptions(TABLE_COUNT),
    changesPerSecond: CHANGES_PER_SECOND,
  })
  const browser = await chromium.launch({ executablePath: findOrInstallChromium() })
  try {
    const page = await openPhonePage(browser)
    const sentPlayerCounts = trackPlayerCounts(page)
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
    await cdp.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN })
    await page.evaluate(RECORD_FRAMES_SCRIPT)

    let maxDelay = 0
    for (let n = 0; n < SCROLL_COUNT; n++) {
      await scrollLobby(cdp, n % 4 === 3 ? 1200 : -1200)
      for (const { name, count } of await readDisplayedPlayerCounts(page)) {
        const sentCount = sentPlayerCounts.get(name)
        if (sentCount && sentCount.count !== count) maxDelay = Math.max(maxDelay, Date.now() - sentCount.receivedAt)
      }
    }
    const frames = (await page.evaluate<number[]>('frames')).slice(2)
    console.log(
      `Lobby: ${TABLE_COUNT} tables, ${CHANGES_PER_SECOND} changes per second, processor ${CPU_SLOWDOWN} times slower`,
    )
    console.log(
      `  frames missed while scrolling: ${getDroppedFramesPercent(frames)} % of ${frames.length} (target: under 5 %)`,
    )
    console.log(`  longest frame: ${Math.max(...frames).toFixed(0)} ms`)
    console.log(`  oldest player count on screen: ${maxDelay} ms behind the server (target: under 1000)`)
  } finally {
    await browser.close()
    await server.close()
  }
}
