import { JSDOM } from 'jsdom'

/** A page in which nothing is seen to move: the motions' ends come by the clock. */
const STAND_INS = {
  requestAnimationFrame: (draw: (now: number) => void) => setTimeout(() => draw(Date.now()), 16),
  cancelAnimationFrame: clearTimeout,
  fetch: async () => ({ status: 200 }),
  ResizeObserver: class {
    observe() {}
    unobserve() {}
    disconnect() {}
  },
}

/** Gives this process a document to draw in. The clock has to be there before it. */
export function openBrowser() {
  const { window } = new JSDOM('<!doctype html><body></body>', { url: 'http://localhost/' })
  Object.assign(window, STAND_INS, {
    setTimeout,
    clearTimeout,
    setInterval,
    clearInterval,
    innerWidth: 375,
    innerHeight: 812,
  })
  window.HTMLCanvasElement.prototype.getContext = (() => ({ fillRect() {} })) as never
  window.Element.prototype.animate = (() => ({ play() {}, pause() {}, cancel() {} })) as never
  const known = new Set(Object.getOwnPropertyNames(globalThis))
  const own = Object.getOwnPropertyNames(window).filter((name) => !known.has(name))
  for (const name of own)
    Object.defineProperty(globalThis, name, { get: () => window[name as never], configurable: true })
  Object.assign(globalThis, { fetch: STAND_INS.fetch })
  // React counts by it how long it has been drawing; here it draws in no time.
  performance.now = () => Date.now()
}
