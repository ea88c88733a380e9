import { type Browser, chromium, type Locator, type Page, type Route, type WebSocket } from 'playwright-core'
import { findChromium } from '../scripts/chromium'
import { type RunningServer, type ServerOptions, startServer } from '../server/index'

// A loaded machine takes its time; only a player who waits in vain gets so far.
export const PATIENCE = 90_000
jest.setTimeout(3 * PATIENCE)

/** One player with the app in front of him; what he does is written as he would tell it. */
export class PlayerApp {
  /** Connections to the lobby and the tables. */
  private sockets = new Set<WebSocket>()
  /** What the page's own policy did not let it do. */
  readonly forbidden: string[] = []
  constructor(
    readonly page: Page,
    private server: RunningServer,
  ) {
    page.on('framenavigated', () => this.sockets.clear())
    page.on('websocket', (socket) => {
      this.sockets.add(socket)
      socket.on('close', () => this.sockets.delete(socket))
    })
    page.on('console', (line) => {
      if (line.text().includes('Content Security Policy')) this.forbidden.push(line.text())
    })
  }

  field = (label: string) => this.page.getByLabel(label, { exact: true })
  button = (name: string) => this.page.getByRole('button', { name, exact: true })
  press = (name: string) => this.button(name).click()
  /** The same button once more. At once it would count as the second tap of a quick thumb. */
  async pressAgain(name: string) {
    await this.comesToRest()
    await this.press(name)
  }
  /** The player waits until nothing takes his next tap for the second one of a quick thumb. */
  comesToRest = () => this.page.clock.runFor(600)
  sees = (text: string) => this.page.getByText(text).first().waitFor()
  /** The banner at the top is gone after two seconds: the player looks at it while he acts. */
  readsAfter = (act: Promise<unknown>, text: string) => Promise.all([this.sees(text), act])

  /** Moves the app's clock on. */
  pass = (seconds: number) => this.page.clock.fastForward(seconds * 1000)
  /** Holds the app's clock, so that a loaded machine changes no rhythm. A moment that has passed by then holds it as well. */
  async holdClock() {
    const now = await this.page.evaluate(() => Date.now())
    await this.page.clock.pauseAt(now + 50).catch(() => {})
  }

  open = (path = '/app') => this.page.goto(this.server.url + path)

  async signIn(userName: string, password = 'Passw0rd!') {
    await this.isAtSignIn()
    await this.field('Username').fill(userName)
    await this.field('Password').fill(password)
    await this.press('Log in')
  }

  isAtSignIn = () => this.startsWith(this.field('Username'))
  /** The app gives its server three seconds at the start: when a loaded machine needs more, the player tries again. */
  async startsWith(sight: Locator) {
    const again = this.button('Try again')
    while (!(await sight.isVisible())) {
      await sight.or(again).filter({ visible: true }).first().waitFor()
      if (await sight.isVisible()) return
      // It goes as soon as it is pressed.
      if (await again.isVisible()) await again.click({ timeout: 1000 }).catch(() => {})
    }
  }
  /** The lobby has connected and taken the launcher's cover away. */
  async isAtTables() {
    while (!this.isConnected()) await this.page.waitForEvent('websocket')
    await this.page.getByText('Preparing Tables!').waitFor({ state: 'hidden' })
  }
  isConnected = () => this.sockets.size > 0
  async hasLeft() {
    while (this.isConnected()) await this.page.waitForTimeout(50)
  }

  /** Through the lobby's menu. */
  async logOut() {
    const entry = this.page.getByText('Logout', { exact: true }).first()
    if (!(await entry.isVisible())) await this.press('Menu')
    await entry.click()
    await this.page.getByText('Okay', { exact: true }).click()
  }

  /** Answers in the place of the server. */
  answer = (address: string, answer: (route: Route) => Promise<void> | void) => this.page.route(address, answer)
}

/** The browser moves things by its own time: what begins now on the app's clock has to begin now there as well. */
function beginMotionsNow() {
  const startTime = Object.getOwnPropertyDescriptor(Animation.prototype, 'startTime')!
  Object.defineProperty(Animation.prototype, 'startTime', {
    set(began: number) {
      startTime.set!.call(this, began - performance.now() + Number(document.timeline.currentTime))
    },
  })
}

/** One server and one browser for a whole file of tests; each visit has storage and a clock of its own. */
export async function startVisits(options: ServerOptions = {}) {
  const server = await startServer({ port: 0, webRoot: 'dist', ...options })
  const browser: Browser = await chromium.launch({ executablePath: findChromium() })
  return {
    server,
    /** Under a clock of its own a page no longer knows whether it has been reloaded. */
    async visit(act: (app: PlayerApp) => Promise<void>, { ownClock = true } = {}) {
      const context = await browser.newContext({
        viewport: { width: 375, height: 812 },
        permissions: ['geolocation'],
        geolocation: { latitude: 50, longitude: 8 },
      })
      context.setDefaultTimeout(PATIENCE)
      try {
        const page = await context.newPage()
        if (ownClock) {
          await page.clock.install()
          await page.addInitScript(beginMotionsNow)
        }
        const app = new PlayerApp(page, server)
        await act(app)
        if (app.forbidden.length) throw new Error(app.forbidden.join('\n'))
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
