import type { PageWindow, ScreenArea, WindowPlace } from './windows.types'

const browser = (page: PageWindow) => page as unknown as Window

/** The windows of the browser. Nothing else in the app touches them. */
export const windows = {
  own: (): PageWindow | undefined => window as unknown as PageWindow,

  /** What this window shows, by its address; nothing in the lobby. */
  module: () => new URLSearchParams(window.location.search).get('module') ?? '',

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

  /** A window that loads this same page; nothing when the browser refuses. The address tells no more than the module. */
  open(module: string, name: string, { width, height, left, top }: WindowPlace): PageWindow | undefined {
    const address = `${window.location.pathname}?module=${module}`
    const opened = window.open(address, name, `width=${width},height=${height},left=${left},top=${top}`)
    return (opened ?? undefined) as unknown as PageWindow | undefined
  },

  focus: (page: PageWindow) => browser(page).focus(),
  close: (page: PageWindow) => browser(page).close(),

  /** Reaches our own pages only. */
  post: (page: PageWindow, message: unknown) => browser(page).postMessage(message, window.location.origin),
  hear(take: (message: unknown, from: PageWindow) => void) {
    const listener = ({ origin, source, data }: MessageEvent<unknown>) => {
      if (origin === window.location.origin && source) take(data, source as unknown as PageWindow)
    }
    window.addEventListener('message', listener)
    return () => window.removeEventListener('message', listener)
  },

  /** The page goes: it is closed or loaded anew. */
  onGone(act: () => void) {
    window.addEventListener('pagehide', act)
    return () => window.removeEventListener('pagehide', act)
  },
}
