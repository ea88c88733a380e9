import type { LeaveEvent, PageWindow, ScreenArea, WindowBounds, WindowSize } from './windows.types'

const asBrowserWindow = (page: PageWindow) => page as unknown as Window

/** Maximum time in ms between a click and the `focus` event that it causes. Either event can come first. */
const SAME_CLICK_MS = 50

/** Returns whether a key press counts as typing. "Enter" does in a text area, but it submits a single-line field. */
const isTypingKey = (target: EventTarget | null, key: string) =>
  target instanceof HTMLTextAreaElement || (target instanceof HTMLInputElement && key !== 'Enter')

/** Manages the windows of the desktop version. */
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

  /**
   * Returns whether a window has found the lobby. A page that is still loading hasn't, and receives no messages yet. If
   * the page failed to load, reading its properties throws an error.
   */
  hasFoundLobby(page: PageWindow) {
    try {
      return !!page.lobbyWindow
    } catch {
      return false
    }
  },

  getScreenArea(): ScreenArea {
    // `availLeft` and `availTop` aren't in any standard, so a browser may not have them.
    const { availWidth, availHeight, availLeft = 0, availTop = 0 } = window.screen as Screen & Record<string, number>
    return { widthInfo: availWidth, heightInfo: availHeight, x: availLeft, y: availTop }
  },

  /** Returns the URL for a new window. The query string only contains the module to show. */
  getWindowUrl: (module: string) => `${globalThis.location.origin}${globalThis.location.pathname}?module=${module}`,

  /** Opens a window. Returns undefined if the browser blocks it. */
  open(module: string, windowName: string, { width, height, left, top }: WindowBounds): PageWindow | undefined {
    const opened = window.open(
      windows.getWindowUrl(module),
      windowName,
      `width=${width},height=${height},left=${left},top=${top}`,
    )
    return (opened ?? undefined) as unknown as PageWindow | undefined
  },

  /**
   * Brings a window forward. Browsers let a page focus only the windows that it has opened, so this opens the window
   * again by its name. That changes the opener, which gives the window its content after a reload. So the lobby is made
   * the opener again.
   */
  bringForward(page: PageWindow) {
    const lobby = windows.getThisWindow()?.lobbyWindow
    if (page !== lobby && !windows.hasFoundLobby(page)) return asBrowserWindow(page).focus()
    if (page.closed) return
    window.open('', page.name)?.focus()
    if (lobby && page !== lobby) asBrowserWindow(lobby).open('', page.name)
  },
  close(page: PageWindow) {
    page.isClosing = true
    asBrowserWindow(page).close()
    // Browsers only close windows that a page has opened. In any other window, open the sign-in instead, whose URL has
    // no module.
    if (!page.closed) asBrowserWindow(page).location.replace(window.location.pathname)
  },
  setTitle: (title: string) => void (document.title = title),

  getOuterSize: (): WindowSize => ({ width: window.outerWidth, height: window.outerHeight }),
  resize(page: PageWindow, { width, height }: WindowSize) {
    const target = asBrowserWindow(page)
    // Only set `keepSize` if the size changes. Otherwise, it would stay set, because there is no `resize` event to
    // reset it.
    page.keepSize = target.outerWidth !== Math.round(width) || target.outerHeight !== Math.round(height)
    target.resizeTo(width, height)
  },
  move: (page: PageWindow, left: number, top: number) => asBrowserWindow(page).moveTo(left, top),
  onResize(handler: () => void) {
    window.addEventListener('resize', handler)
    return () => window.removeEventListener('resize', handler)
  },

  /** Sends a message, which only a page of the same origin receives. */
  sendMessage: (page: PageWindow, message: unknown) =>
    asBrowserWindow(page).postMessage(message, window.location.origin),
  onMessage(handler: (message: unknown, from: PageWindow) => void) {
    const listener = ({ origin, source, data }: MessageEvent<unknown>) => {
      if (origin === window.location.origin && source) handler(data, source as unknown as PageWindow)
    }
    window.addEventListener('message', listener)
    return () => window.removeEventListener('message', listener)
  },

  onLeave(handler: (event: LeaveEvent) => void) {
    const listener = (event: BeforeUnloadEvent) => {
      if (!(window as unknown as PageWindow).isClosing) handler(event)
    }
    window.addEventListener('beforeunload', listener)
    return () => window.removeEventListener('beforeunload', listener)
  },

  /** Returns whether this window has the focus, and not another window or program. */
  isInFront: () => document.hasFocus(),

  /**
   * Reports when the player switches to this window, clicks or types. A window that opens in front receives no `focus`
   * event, so its first report is the next click or key press.
   */
  onPlayerActivity(handler: (isTyping: boolean) => void) {
    const listeners = new AbortController()
    const { signal } = listeners
    const reportActivity = () => handler(false)
    window.addEventListener('focus', reportActivity, { signal })
    window.addEventListener('pointerdown', reportActivity, { signal, capture: true })
    window.addEventListener('keydown', ({ target, key }) => handler(isTypingKey(target, key)), {
      signal,
      capture: true,
    })
    return () => listeners.abort()
  },

  /** Reports when another window brings this one forward. Ignores the player's own clicks on this window. */
  onBroughtForward(handler: () => void) {
    let timer: ReturnType<typeof setTimeout>
    let clickedAt = -Infinity
    const onPointerDown = () => {
      clickedAt = performance.now()
      clearTimeout(timer)
    }
    const onFocus = () => {
      if (performance.now() - clickedAt > SAME_CLICK_MS) timer = setTimeout(handler, SAME_CLICK_MS)
    }
    window.addEventListener('focus', onFocus)
    window.addEventListener('pointerdown', onPointerDown, true)
    return () => {
      clearTimeout(timer)
      window.removeEventListener('focus', onFocus)
      window.removeEventListener('pointerdown', onPointerDown, true)
    }
  },

  /** Reports the next mouse movement over this window, once. */
  onNextMouseMove: (handler: () => void) => window.addEventListener('pointermove', handler, { once: true }),

  /** Reports that the page is being closed or reloaded. */
  onPageHide(handler: () => void) {
    window.addEventListener('pagehide', handler)
    return () => window.removeEventListener('pagehide', handler)
  },
}
