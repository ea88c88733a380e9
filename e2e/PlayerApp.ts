import type { Locator, Page, Route, WebSocket } from 'playwright-core'
import { type RunningServer, type ServerOptions, startServer } from '../server/index'
import { launchBrowser } from './launchBrowser'

// Long enough for a slow machine. Only a failing test waits this long.
export const WAIT_TIMEOUT_MS = 90_000
jest.setTimeout(3 * WAIT_TIMEOUT_MS)

/** A player who uses the app in a browser, with methods for the most common actions. */
export class PlayerApp {
  /** The open socket connections of the lobby, the tables and the tournament pages. */
  private sockets = new Set<WebSocket>()
  /** Violations of the page's content security policy. */
  readonly policyViolations: string[] = []
  constructor(
    readonly page: Page,
    private server: RunningServer,
  ) {
    page.on('framenavigated', () => this.sockets.clear())
    page.on('websocket', (socket) => {
      this.sockets.add(socket)
      socket.on('close', () => this.sockets.delete(socket))
    })
    page.on('console', (message) => {
      if (message.text().includes('Content Security Policy')) this.policyViolations.push(message.text())
    })
  }

  field = (label: string) => this.page.getByLabel(label, { exact: true })
  button = (name: string) => this.page.getByRole('button', { name, exact: true })
  press = (name: string) => this.button(name).click()
  /** Presses the same button again, after a pause so that this doesn't count as a double tap. */
  async pressAgain(name: string) {
    await this.waitOutDoubleTap()
    await this.press(name)
  }
  /** Waits until another tap no longer counts as a double tap. */
  waitOutDoubleTap = () => this.page.clock.runFor(600)
  waitForText = (text: string) => this.page.getByText(text).first().waitFor()
  /** Waits for a text while an action is still running, because some messages disappear after two seconds. */
  waitForTextDuring = (action: Promise<unknown>, text: string) => Promise.all([this.waitForText(text), action])

  advanceClock = (seconds: number) => this.page.clock.fastForward(seconds * 1000)
  /**
   * Pauses the app's clock, so that a slow machine doesn't change the timing. On such a machine, `pauseAt` may be too
   * late and throw, but it still pauses the clock, so ignore the error.
   */
  async pauseClock() {
    const now = await this.page.evaluate(() => Date.now())
    await this.page.clock.pauseAt(now + 50).catch(() => {})
  }

  open = (path = '/app') => this.page.goto(this.server.url + path)

  async signIn(userName: string, password = 'Passw0rd!') {
    await this.waitForSignIn()
    await this.field('Username').fill(userName)
    await this.field('Password').fill(password)
    await this.press('Log in')
  }

  waitForSignIn = () => this.waitForFirstScreen(this.field('Username'))
  /** Waits for the first screen, and presses "Try again" whenever the server has responded too late. */
  async waitForFirstScreen(target: Locator) {
    const tryAgainButton = this.button('Try again')
    while (!(await target.isVisible())) {
      await target.or(tryAgainButton).filter({ visible: true }).first().waitFor()
      if (await target.isVisible()) return
      // Ignore a failed click, because the button may have just disappeared.
      if (await tryAgainButton.isVisible()) await tryAgainButton.click({ timeout: 1000 }).catch(() => {})
    }
  }
  /** Waits until the app has a socket connection and shows neither the logo nor "Preparing Tables!". */
  async waitForLobby() {
    while (!this.isConnected()) await this.page.waitForEvent('websocket')
    await this.page.getByRole('progressbar').waitFor({ state: 'hidden' })
    await this.page.getByText('Preparing Tables!').waitFor({ state: 'hidden' })
  }
  isConnected = () => this.sockets.size > 0
  async waitForDisconnect() {
    while (this.isConnected()) await this.page.waitForTimeout(50)
  }

  /** Logs out through the lobby's menu. */
  async logOut() {
    const entry = this.page.getByText('Logout', { exact: true }).first()
    if (!(await entry.isVisible())) await this.press('Menu')
    await entry.click()
    await this.page.getByText('Okay', { exact: true }).click()
  }

  /** Passes matching requests to the handler, which can respond, delay or abort them. */
  interceptRequests = (url: string, handler: (route: Route) => Promise<void> | void) => this.page.route(url, handler)
  /** Removes all handlers. Ignores errors of those that are still running. */
  stopIntercepting = () => this.page.unrouteAll({ behavior: 'ignoreErrors' })
}

/** Converts the start times of animations from the app's fake clock to the real clock that the browser uses. */
function alignAnimationClock() {
  const startTime = Object.getOwnPropertyDescriptor(Animation.prototype, 'startTime')!
  Object.defineProperty(Animation.prototype, 'startTime', {
    set(time: number) {
      startTime.set!.call(this, time - performance.now() + Number(document.timeline.currentTime))
    },
  })
}

/** Starts a server and a browser. Each visit has its own storage and clock. */
export async function startTestHarness(options: ServerOptions = {}) {
  const server = await startServer({ port: 0, webRoot: 'dist', ...options })
  const browser = await launchBrowser()
  return {
    server,
    /**
     * With the fake clock, the app can't detect that the page was reloaded. Turn off `usesFakeClock` if a test needs
     * this.
     */
    async visit(action: (app: PlayerApp) => Promise<void>, { usesFakeClock = true } = {}) {
      const context = await browser.newContext({
        viewport: { width: 375, height: 812 },
        permissions: ['geolocation'],
        geolocation: { latitude: 50, longitude: 8 },
      })
      context.setDefaultTimeout(WAIT_TIMEOUT_MS)
      try {
        const page = await context.newPage()
        if (usesFakeClock) {
          await page.clock.install()
          await page.addInitScript(alignAnimationClock)
        }
        const app = new PlayerApp(page, server)
        await action(app)
        await app.stopIntercepting()
        if (app.policyViolations.length) throw new Error(app.policyViolations.join('\n'))
      } finally {
        await context.close()
      }
    },
    async close() {
      await browser.close()
      await server.close()
    },
  }
}
