import type { LeaveEvent, PageWindow, ScreenArea, WindowPlace, WindowSize } from './windows.types'

const browser = (page: PageWindow) => page as unknown as Window

/** The browser tells of a click and of the window that it brings forward one after the other, in either order. */
const SAME_CLICK_MS = 50

/** A page that is being loaded has yet to find the lobby, and one that can't be loaded may not even be asked. */
function hasFoundLobby(page: PageWindow) {
  try {
    return !!page.lobbyWindow
  } catch {
    return false
  }
}

/** "Enter" ends a line of several, or all that he has to write. */
const isWriting = (target: EventTarget | null, key: string) =>
  target instanceof HTMLTextAreaElement || (target instanceof HTMLInputElement && key !== 'Enter')

/** The windows of the browser. Nothing else in the app touches them. */
export const windows = {
  /** Nothing in plain Node, where the services run as well. */
  own: () => globalThis.window as unknown as PageWindow | undefined,

  /** The page runs in the desktop shell, which says so. */
  isShell: () => (globalThis as { isDesktopShell?: boolean }).isDesktopShell === true,

  rename: (name: string) => void (window.name = name),

  /** What this window shows, by its address; nothing in the lobby. */
  module: () => new URLSearchParams(globalThis.location?.search).get('module') ?? '',

  /** A page of somebody else that has led here is no window of ours, and may not even be asked for its name. */
  openerOf(page: PageWindow): PageWindow | undefined {
    try {
      const { opener } = page
      return opener && browser(opener).location.origin === window.location.origin ? opener : undefined
    } catch {
      return undefined
    }
  },

  screenArea(): ScreenArea {
    // The area's corner is known to every browser, but stands in no standard.
    const { availWidth, availHeight, availLeft = 0, availTop = 0 } = window.screen as Screen & Record<string, number>
    return { widthInfo: availWidth, heightInfo: availHeight, x: availLeft, y: availTop }
  },

  /** This same page, for another window. The address tells no more than what it shows. */
  addressOf: (module: string) => `${globalThis.location.origin}${globalThis.location.pathname}?module=${module}`,

  /** Nothing when the browser refuses. */
  open(module: string, name: string, { width, height, left, top }: WindowPlace): PageWindow | undefined {
    const opened = window.open(
      windows.addressOf(module),
      name,
      `width=${width},height=${height},left=${left},top=${top}`,
    )
    return (opened ?? undefined) as unknown as PageWindow | undefined
  },

  /**
   * A browser brings forward what this page has opened, and any other window if this page asks for it by name. That makes
   * this page its opener, and a window that is loaded anew asks its opener what to show. Only the lobby can always answer, and
   * only about windows that have found it.
   */
  focus(page: PageWindow) {
    if (windows.module()) browser(page).focus()
    else windows.bringForward(page)
  },
  /** From whichever window the player has clicked in. The lobby is the opener again before the page can be loaded anew. */
  bringForward(page: PageWindow) {
    const lobby = windows.own()?.lobbyWindow
    if (page !== lobby && !hasFoundLobby(page)) return browser(page).focus()
    if (page.closed) return
    window.open('', page.name)?.focus()
    if (lobby && page !== lobby) browser(lobby).open('', page.name)
  },
  close(page: PageWindow) {
    page.isClosing = true
    browser(page).close()
    // A browser closes only what a page has opened. Without a module in its address the window shows the sign-in.
    if (!page.closed) browser(page).location.replace(window.location.pathname)
  },
  setTitle: (title: string) => void (document.title = title),

  outerSize: (): WindowSize => ({ width: window.outerWidth, height: window.outerHeight }),
  resize(page: PageWindow, { width, height }: WindowSize) {
    const target = browser(page)
    // A window that has this size already tells of no change.
    page.keepSize = target.outerWidth !== Math.round(width) || target.outerHeight !== Math.round(height)
    target.resizeTo(width, height)
  },
  move: (page: PageWindow, left: number, top: number) => browser(page).moveTo(left, top),
  onResize(act: () => void) {
    window.addEventListener('resize', act)
    return () => window.removeEventListener('resize', act)
  },

  /** Reaches our own pages only. */
  post: (page: PageWindow, message: unknown) => browser(page).postMessage(message, window.location.origin),
  hear(take: (message: unknown, from: PageWindow) => void) {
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

  /** He is at this window, and not at another one or another program. */
  isInFront: () => document.hasFocus(),

  /** The player has turned to this window, clicks in it or types. One that opens in front of him tells with his first click. */
  onVisit(act: (isTyping: boolean) => void) {
    const end = new AbortController()
    const { signal } = end
    const visit = () => act(false)
    window.addEventListener('focus', visit, { signal })
    window.addEventListener('pointerdown', visit, { signal, capture: true })
    window.addEventListener('keydown', ({ target, key }) => act(isWriting(target, key)), { signal, capture: true })
    return () => end.abort()
  },

  /** Another window has brought this one forward. A click does so too, but it is meant for what it hits. */
  onRaised(act: () => void) {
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

  /** The player moves his mouse over this window. */
  onNextMove: (act: () => void) => window.addEventListener('pointermove', act, { once: true }),

  /** The page goes: it is closed or loaded anew. */
  onGone(act: () => void) {
    window.addEventListener('pagehide', act)
    return () => window.removeEventListener('pagehide', act)
  },
}
