import type { LeaveEvent, PageWindow, ScreenArea, WindowPlace, WindowSize } from './windows.types'

const asBrowserWindow = (page: PageWindow) => page as unknown as Window

/** Maximum time in ms between a click and the `focus` event that it causes. Either of them can come first. */
const SAME_CLICK_MS = 50

/**
 * Returns whether a window has found the lobby. A page that is still loading hasn't, and reading a property throws if
 * the page failed to load.
 */
function hasFoundLobby(page: PageWindow) {
  try {
    return !!page.lobbyWindow
  } catch {
    return false
  }
}

/** Returns whether a key press counts as typing. "Enter" does in a text area, but it submits a single-line field. */
const isTypingKey = (target: EventTarget | null, key: string) =>
  target instanceof HTMLTextAreaElement || (target instanceof HTMLInputElement && key !== 'Enter')

/** Manages the browser's windows. No other code in the app accesses them directly. */
export const windows = {
  /** Returns undefined in plain Node, where the services of the poker layer also run. */
  getThisWindow: () => globalThis.window as unknown as PageWindow | undefined,

  /** Returns whether the page runs in the desktop shell, which sets this property. */
  isInDesktopShell: () => (globalThis as { isDesktopShell?: boolean }).isDesktopShell === true,

  setName: (name: string) => void (window.name = name),

  /** Returns which module this window shows, according to its URL. Empty in the lobby. */
  getModule: () => new URLSearchParams(globalThis.location?.search).get('module') ?? '',

  /** Returns the window that opened a page. Ignores other origins, because reading their properties throws. */
  getOpener(page: PageWindow): PageWindow | undefined {
    try {
      const { opener } = page
      return opener && asBrowserWindow(opener).location.origin === window.location.origin ? opener : undefined
    } catch {
      return undefined
    }
  },

  getScreenArea(): ScreenArea {
    // `availLeft` and `availTop` aren't in any standard, but every browser has them.
    const { availWidth, availHeight, availLeft = 0, availTop = 0 } = window.screen as Screen & Record<string, number>
    return { widthInfo: availWidth, heightInfo: availHeight, x: availLeft, y: availTop }
  },

  /** Returns the URL for a new window. The query string only contains the module to show. */
  getWindowUrl: (module: string) => `${globalThis.location.origin}${globalThis.location.pathname}?module=${module}`,

  /** Opens a window. Returns undefined if the browser blocks it. */
  open(module: string, name: string, { width, height, left, top }: WindowPlace): PageWindow | undefined {
    const opened = window.open(
      windows.getWindowUrl(module),
      name,
      `width=${width},height=${height},left=${left},top=${top}`,
    )
    return (opened ?? undefined) as unknown as PageWindow | undefined
  },

  /**
   * Brings a window forward. A browser allows that for windows that this page has opened, and for any other window if
   * this page opens it again by its name. But then this page is the window's opener, which has to tell it what to show
   * after a reload. Only the lobby can always do that, and only for windows that have found the lobby.
   */
  focus(page: PageWindow) {
    if (windows.getModule()) asBrowserWindow(page).focus()
    else windows.bringForward(page)
  },
  /** Brings a window forward from any window that was just clicked, then makes the lobby its opener again. */
  bringForward(page: PageWindow) {
    const lobby = windows.getThisWindow()?.lobbyWindow
    if (page !== lobby && !hasFoundLobby(page)) return asBrowserWindow(page).focus()
    if (page.closed) return
    window.open('', page.name)?.focus()
    if (lobby && page !== lobby) asBrowserWindow(lobby).open('', page.name)
  },
  close(page: PageWindow) {
    page.isClosing = true
    asBrowserWindow(page).close()
    // A browser closes only windows that a page has opened. Any other window goes to the sign-in instead, whose URL has
    // no module.
    if (!page.closed) asBrowserWindow(page).location.replace(window.location.pathname)
  },
  setTitle: (title: string) => void (document.title = title),

  getOuterSize: (): WindowSize => ({ width: window.outerWidth, height: window.outerHeight }),
  resize(page: PageWindow, { width, height }: WindowSize) {
    const target = asBrowserWindow(page)
    // A window that already has this size emits no `resize` event.
    page.keepSize = target.outerWidth !== Math.round(width) || target.outerHeight !== Math.round(height)
    target.resizeTo(width, height)
  },
  move: (page: PageWindow, left: number, top: number) => asBrowserWindow(page).moveTo(left, top),
  onResize(act: () => void) {
    window.addEventListener('resize', act)
    return () => window.removeEventListener('resize', act)
  },

  /** Sends a message, which only a page of the same origin receives. */
  sendMessage: (page: PageWindow, message: unknown) =>
    asBrowserWindow(page).postMessage(message, window.location.origin),
  onMessage(take: (message: unknown, from: PageWindow) => void) {
    const listener = ({ origin, source, data }: MessageEvent<unknown>) => {
      if (origin === window.location.origin && source) take(data, source as unknown as PageWindow)
    }
    window.addEventListener('message', listener)
    return () => window.removeEventListener('message', listener)
  },

  onLeave(ask: (event: LeaveEvent) => void) {
    const listener = (event: BeforeUnloadEvent) => {
      if (!(window as unknown as PageWindow).isClosing) ask(event)
    }
    window.addEventListener('beforeunload', listener)
    return () => window.removeEventListener('beforeunload', listener)
  },

  /** Returns whether this window has the focus, and not another window or program. */
  isInFront: () => document.hasFocus(),

  /**
   * Reports when the player switches to this window, clicks or types. If the window opens in front, the first click or
   * key is the first report.
   */
  onPlayerActivity(act: (isTyping: boolean) => void) {
    const end = new AbortController()
    const { signal } = end
    const visit = () => act(false)
    window.addEventListener('focus', visit, { signal })
    window.addEventListener('pointerdown', visit, { signal, capture: true })
    window.addEventListener('keydown', ({ target, key }) => act(isTypingKey(target, key)), { signal, capture: true })
    return () => end.abort()
  },

  /** Reports when another window brings this one forward. Ignores the player's own clicks on this window. */
  onBroughtForward(act: () => void) {
    let timer: ReturnType<typeof setTimeout>
    let clickedAt = -Infinity
    const clicked = () => {
      clickedAt = performance.now()
      clearTimeout(timer)
    }
    const inFront = () => {
      if (performance.now() - clickedAt > SAME_CLICK_MS) timer = setTimeout(act, SAME_CLICK_MS)
    }
    window.addEventListener('focus', inFront)
    window.addEventListener('pointerdown', clicked, true)
    return () => {
      clearTimeout(timer)
      window.removeEventListener('focus', inFront)
      window.removeEventListener('pointerdown', clicked, true)
    }
  },

  /** Reports the next mouse movement over this window, once. */
  onNextMouseMove: (act: () => void) => window.addEventListener('pointermove', act, { once: true }),

  /** Reports that the page is being closed or reloaded. */
  onPageHide(act: () => void) {
    window.addEventListener('pagehide', act)
    return () => window.removeEventListener('pagehide', act)
  },
}
