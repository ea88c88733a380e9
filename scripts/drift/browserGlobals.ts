import { JSDOM } from 'jsdom'

/** Browser APIs that jsdom lacks or that must use the virtual clock. */
const BROWSER_MOCKS = {
  requestAnimationFrame: (draw: (now: number) => void) => setTimeout(() => draw(Date.now()), 16),
  cancelAnimationFrame: clearTimeout,
  fetch: async () => ({ status: 200 }),
  ResizeObserver: class {
    observe() {}
    unobserve() {}
    disconnect() {}
  },
}

/** Adds a DOM to this process. Create the virtual clock first, so that the DOM uses its timers. */
export function installBrowserGlobals() {
  const { window } = new JSDOM('<!doctype html><body></body>', { url: 'http://localhost/' })
  Object.assign(window, BROWSER_MOCKS, {
    setTimeout,
    clearTimeout,
    setInterval,
    clearInterval,
    innerWidth: 375,
    innerHeight: 812,
  })
  window.HTMLCanvasElement.prototype.getContext = (() => ({ fillRect() {} })) as never
  window.Element.prototype.animate = (() => ({ play() {}, pause() {}, cancel() {} })) as never
  const existingNames = new Set(Object.getOwnPropertyNames(globalThis))
  const missingNames = Object.getOwnPropertyNames(window).filter((name) => !existingNames.has(name))
  for (const name of missingNames)
    Object.defineProperty(globalThis, name, { get: () => window[name as never], configurable: true })
  Object.assign(globalThis, { fetch: BROWSER_MOCKS.fetch })
}
