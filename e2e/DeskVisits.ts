import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core'
import { findChromium } from '../scripts/chromium'
import { type ServerOptions, startServer } from '../server/index'
import { until } from '../src/shared/testing/until'
import { Lines } from './Lines'
import { PATIENCE, PlayerApp } from './PlayerApp'

/** The window of one of six tables that lie side by side on a small screen. */
export const TILE = { width: 455, height: 331 }

/** A player at a desk: the lobby in front of him, and every window that it opens. */
export class Desk {
  readonly faults: string[] = []
  constructor(
    readonly lobby: PlayerApp,
    private context: BrowserContext,
  ) {
    const watch = (page: Page) => {
      page.on('pageerror', ({ stack }) => this.faults.push(stack ?? ''))
      // "Leave this page?"
      page.on('dialog', (dialog) => void dialog.accept().catch(() => {}))
    }
    this.windows().forEach(watch)
    context.on('page', watch)
  }

  /** Those of all windows; to be told before the first one opens. */
  lines = () => Lines.of(this.context)
  windows = () => this.context.pages()
  /** What the windows' addresses say beyond the page. */
  addresses = () => this.windows().map((page) => new URL(page.url()).search)

  until = (holds: () => boolean | Promise<boolean>) => until(holds, PATIENCE)

  /** The window that comes of an act. */
  async opens(act: Promise<unknown>) {
    const [page] = await Promise.all([this.context.waitForEvent('page'), act])
    return page
  }
}

/** Only with `blocksPopups` the browser opens no window without a tap. */
export const launchDesk = (blocksPopups = false) =>
  chromium.launch({
    executablePath: findChromium(),
    args: ['--screen-info={1920x1080}'],
    ignoreDefaultArgs: blocksPopups ? ['--disable-popup-blocking'] : [],
  })

type DeskBrowser = { blocksPopups?: boolean; browser?: Browser }

/** One server at a desk, and a browser of its own unless one is given, which stays open. */
export async function startDesk(options: ServerOptions, { blocksPopups, browser: given }: DeskBrowser = {}) {
  const server = await startServer({ port: 0, webRoot: 'dist', ...options })
  const browser = given ?? (await launchDesk(blocksPopups))
  return {
    server,
    async visit(act: (desk: Desk) => Promise<void>) {
      // Every window keeps the size in which it was opened.
      const context = await browser.newContext({ viewport: null })
      context.setDefaultTimeout(PATIENCE)
      try {
        await act(new Desk(new PlayerApp(await context.newPage(), server), context))
      } finally {
        await context.close()
      }
    },
    async close() {
      if (!given) await browser.close()
      await server.close()
    },
  }
}
