import { type Browser, chromium, type Page, type Route, type WebSocket } from 'playwright-core'
import { findChromium } from '../scripts/chromium'
import { type RunningServer, type ServerOptions, startServer } from '../server/index'

/** One player with the app in front of him; what he does is written as he would tell it. */
export class PlayerApp {
  /** Connections to the lobby and the tables. */
  private sockets = new Set<WebSocket>()
  constructor(
    readonly page: Page,
    private server: RunningServer,
  ) {
    page.on('framenavigated', () => this.sockets.clear())
    page.on('websocket', (socket) => {
      this.sockets.add(socket)
      socket.on('close', () => this.sockets.delete(socket))
    })
  }

  field = (label: string) => this.page.getByLabel(label, { exact: true })
  button = (name: string) => this.page.getByRole('button', { name, exact: true })
  press = (name: string) => this.button(name).click()
  sees = (text: string) => this.page.getByText(text).first().waitFor()

  /** Moves the app's clock on. */
  pass = (seconds: number) => this.page.clock.fastForward(seconds * 1000)

  /** Lets second after second pass until it is so; only for waits that no answer of the server can end. */
  async passUntil(isSo: () => boolean | Promise<boolean>) {
    for (let second = 0; !(await isSo()); second++) {
      if (second > 90) throw new Error('It has not come in 90 seconds')
      await this.pass(1)
      await new Promise((done) => setTimeout(done, 30))
    }
  }
  passUntilSeen = (text: string) => this.passUntil(() => this.page.getByText(text).isVisible())

  open = (path = '/app') => this.page.goto(this.server.url + path)

  /** The start goes its way, and nobody waits for the logo. */
  async starts() {
    await this.page.locator('[role=progressbar][aria-valuenow]:not([aria-valuenow="0"])').waitFor()
    await this.pass(3)
  }

  async start() {
    await this.open()
    await this.starts()
  }

  async signIn(userName: string, password = 'Passw0rd!') {
    await this.field('Username').fill(userName)
    await this.field('Password').fill(password)
    await this.press('Log in')
  }

  isAtSignIn = () => this.field('Username').waitFor()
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

/** One server and one browser for a whole file of tests; each visit has storage and a clock of its own. */
export async function startVisits(options: ServerOptions = {}) {
  const server = await startServer({ port: 0, webRoot: 'dist', ...options })
  const browser: Browser = await chromium.launch({ executablePath: findChromium() })
  return {
    async visit(act: (app: PlayerApp) => Promise<void>) {
      const context = await browser.newContext({ viewport: { width: 375, height: 812 } })
      context.setDefaultTimeout(30_000)
      try {
        const page = await context.newPage()
        await page.clock.install()
        await act(new PlayerApp(page, server))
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
