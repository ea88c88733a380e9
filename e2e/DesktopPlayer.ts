import type { Browser, BrowserContext, Page } from 'playwright-core'
import { type ServerOptions, startServer } from '../server/index'
import { until } from '../src/shared/testing/until'
import { launchBrowser } from './launchBrowser'
import { SocketInterceptor } from './SocketInterceptor'
import { WAIT_TIMEOUT_MS, PlayerApp } from './PlayerApp'

/** Size of a table's page when six windows are tiled on a small screen. */
export const TILE_WINDOW_SIZE = { width: 455, height: 331 }

/** A player on desktop, with the lobby's window and all other windows of the app. */
export class DesktopPlayer {
  readonly pageErrors: string[] = []
  constructor(
    readonly lobby: PlayerApp,
    private context: BrowserContext,
  ) {
    const handlePageEvents = (page: Page) => {
      page.on('pageerror', ({ stack }) => this.pageErrors.push(stack ?? ''))
      // Confirms "Leave this page?".
      page.on('dialog', (dialog) => void dialog.accept().catch(() => {}))
    }
    this.windows().forEach(handlePageEvents)
    context.on('page', handlePageEvents)
  }

  /**
   * Intercepts the socket connections of all windows, so that a test can interrupt them. Call this before the app
   * opens.
   */
  interceptConnections = () => SocketInterceptor.intercept(this.context)
  windows = () => this.context.pages()
  getQueryStrings = () => this.windows().map((page) => new URL(page.url()).search)

  until = (condition: () => boolean | Promise<boolean>) => until(condition, WAIT_TIMEOUT_MS)

  /** Waits for an action that opens a window, and returns the new window. */
  async waitForNewWindow(action: Promise<unknown>) {
    const [page] = await Promise.all([this.context.waitForEvent('page'), action])
    return page
  }
}

/** With `blocksPopups`, the browser opens new windows only in response to a click. */
export const launchDesktopBrowser = (blocksPopups = false) =>
  launchBrowser({
    args: ['--screen-info={1920x1080}'],
    ignoreDefaultArgs: blocksPopups ? ['--disable-popup-blocking'] : [],
  })

type DesktopBrowserOptions = { blocksPopups?: boolean; browser?: Browser }

/** Starts a server and a browser for desktop tests. If a browser is passed in, uses that one and doesn't close it. */
export async function startDesktopTestHarness(
  options: ServerOptions,
  { blocksPopups, browser: existingBrowser }: DesktopBrowserOptions = {},
) {
  const server = await startServer({ port: 0, webRoot: 'dist', ...options })
  const browser = existingBrowser ?? (await launchDesktopBrowser(blocksPopups))
  return {
    server,
    async visit(action: (player: DesktopPlayer) => Promise<void>) {
      // Without a viewport, each window keeps the size that the app has given it.
      const context = await browser.newContext({ viewport: null })
      context.setDefaultTimeout(WAIT_TIMEOUT_MS)
      try {
        await action(new DesktopPlayer(new PlayerApp(await context.newPage(), server), context))
      } finally {
        await context.close()
      }
    },
    async close() {
      if (!existingBrowser) await browser.close()
      await server.close()
    },
  }
}
