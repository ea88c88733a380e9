const [visit] = (performance.getEntriesByType?.('navigation') ?? []) as PerformanceNavigationTiming[]

const ID_KEY = 'deviceId'
let thrown = ''

export const device = {
  appVersion: null,
  isRenewed: visit?.type === 'reload',
  /** A browser has no id: one is thrown once and kept. */
  uniqueId() {
    thrown ||= crypto.getRandomValues(new Uint32Array(4)).join('')
    try {
      const known = localStorage.getItem(ID_KEY)
      if (known) return known
      localStorage.setItem(ID_KEY, thrown)
    } catch {
      // A browser that keeps nothing throws: the id then lasts as long as the page.
    }
    return thrown
  },
}
