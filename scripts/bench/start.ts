import type { Page } from 'playwright-core'
import { startServer } from '#server/index'
import { openPhonePage, tapButton, withBrowser } from './fourTables'

const CPU_SLOWDOWN = 4
/** A slow mobile network: throughput in bytes per second, latency in milliseconds. */
const SLOW_NETWORK = { offline: false, downloadThroughput: 200_000, uploadThroughput: 94_000, latency: 150 }
/** Time in milliseconds between two keystrokes. */
const KEYSTROKE_DELAY_MS = 150
/** Time in milliseconds that a thumb needs to reach the next field or the button. */
const TAP_DELAY_MS = 700

/**
 * Script that returns the time once both fields are on screen and their fonts are loaded, and `false` until then.
 */
const SIGN_IN_VISIBLE_SCRIPT = `
  ['Username', 'Password'].every((name) => {
    const field = document.querySelector('input[aria-label="' + name + '"]')?.getBoundingClientRect()
    return field && field.width > 0 && field.left >= 0 && field.right <= innerWidth && field.bottom <= innerHeight
  }) && document.fonts.check('16px Roboto-Regular') && document.fonts.check('16px Roboto-Medium') && performance.now()`

/**
 * Script that returns the time once a table row is visible and the loading message has gone, and a falsy value until
 * then.
 */
const LOBBY_VISIBLE_SCRIPT = `
  document.querySelector('[role=button][aria-label*=" 1/2,"]') &&
    !document.body.innerText.includes('Preparing Tables!') && performance.now()`

/** Waits until `script` returns a time. Returns that time in milliseconds since the page was opened. */
async function waitForTimestamp(page: Page, script: string) {
  const result = await page.waitForFunction(script, undefined, { polling: 10, timeout: 60_000 })
  return (await result.jsonValue()) as number
}

const formatSeconds = (ms: number) => `${(ms / 1000).toFixed(1)} s`

/**
 * Measures a first visit on a slow phone with a slow network: the time until the player can sign in, and the time from
 * "Log in" to the lobby.
 */
export async function benchStart(webRoot: string) {
  const server = await startServer({ webRoot, changesPerSecond: 0 })
  try {
    await withBrowser(async (browser) => {
      const page = await openPhonePage(browser)
      const cdp = await page.context().newCDPSession(page)
      await cdp.send('Network.enable')
      await cdp.send('Network.emulateNetworkConditions', SLOW_NETWORK)
      await cdp.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN })
      await page.goto(`${server.url}/app`, { waitUntil: 'commit' })
      const signInTime = await waitForTimestamp(page, SIGN_IN_VISIBLE_SCRIPT)
      for (const [label, text] of Object.entries({ Username: 'newcomer', Password: 'Passw0rd!' })) {
        await page.getByLabel(label, { exact: true }).pressSequentially(text, { delay: KEYSTROKE_DELAY_MS })
        await page.waitForTimeout(TAP_DELAY_MS)
      }
      const tapTime = await page.evaluate<number>('performance.now()')
      await tapButton(page, 'Log in')
      const lobbyTime = await waitForTimestamp(page, LOBBY_VISIBLE_SCRIPT)
      console.log(
        `Start: first visit, 1.6 Mbit/s with ${SLOW_NETWORK.latency} ms latency, processor ${CPU_SLOWDOWN} times slower`,
      )
      console.log(
        `  sign-in readable after ${formatSeconds(signInTime)} (target: 3.2 s), lobby ${formatSeconds(lobbyTime - tapTime)} after "Log in"`,
      )
    })
  } finally {
    await server.close()
  }
}
