import type { Page } from 'playwright-core'
import { startServer } from '#server/index'
import { openPhone, press, withBrowser } from './fourTables'

const SLOWED = 4
/** A weak mobile line: bytes a second and milliseconds. */
const LINE = { offline: false, downloadThroughput: 200_000, uploadThroughput: 94_000, latency: 150 }
/** Between two keys. */
const TYPING = 150
/** A thumb's way from one field to the next, and to the button. */
const REACHING = 700

/** Both fields are on screen, labels too, and in the app's own letters. A text, because it runs in the page. */
const SIGN_IN_IS_READABLE = `
  ['Username', 'Password'].every((name) => {
    const field = document.querySelector('input[aria-label="' + name + '"]')?.getBoundingClientRect()
    return field && field.width > 0 && field.left >= 0 && field.right <= innerWidth && field.bottom <= innerHeight
  }) && document.fonts.check('16px Roboto-Regular') && document.fonts.check('16px Roboto-Medium') && performance.now()`

/** A row of the list, and nothing that covers it. */
const LOBBY_IS_THERE = `
  document.querySelector('[role=button][aria-label*=" 1/2,"]') &&
    !document.body.innerText.includes('Preparing Tables!') && performance.now()`

/** Milliseconds since the page was opened, as soon as the text gives some. */
async function momentOf(page: Page, text: string) {
  const found = await page.waitForFunction(text, undefined, { polling: 10, timeout: 60_000 })
  return (await found.jsonValue()) as number
}

const seconds = (ms: number) => `${(ms / 1000).toFixed(1)} s`

/** A new visitor with a slow phone on a weak line: how long until he can sign in, and then until he sees the tables? */
export async function benchStart(webRoot: string) {
  const server = await startServer({ webRoot, changesPerSecond: 0 })
  try {
    await withBrowser(async (browser) => {
      const page = await openPhone(browser)
      const cdp = await page.context().newCDPSession(page)
      await cdp.send('Network.enable')
      await cdp.send('Network.emulateNetworkConditions', LINE)
      await cdp.send('Emulation.setCPUThrottlingRate', { rate: SLOWED })
      await page.goto(`${server.url}/app`, { waitUntil: 'commit' })
      const signIn = await momentOf(page, SIGN_IN_IS_READABLE)
      for (const [label, text] of Object.entries({ Username: 'newcomer', Password: 'Passw0rd!' })) {
        await page.getByLabel(label, { exact: true }).pressSequentially(text, { delay: TYPING })
        await page.waitForTimeout(REACHING)
      }
      const tapped = await page.evaluate<number>('performance.now()')
      await press(page, 'Log in')
      const lobby = await momentOf(page, LOBBY_IS_THERE)
      console.log(`Start: a new visitor, 1.6 Mbit/s with ${LINE.latency} ms, processor slowed ${SLOWED} times`)
      console.log(
        `  sign-in readable after ${seconds(signIn)} (aim: 3.2), lobby ${seconds(lobby - tapped)} after "Log in"`,
      )
    })
  } finally {
    await server.close()
  }
}
