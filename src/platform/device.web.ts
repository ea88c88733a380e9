const [visit] = (performance.getEntriesByType?.('navigation') ?? []) as PerformanceNavigationTiming[]

const ID_KEY = 'deviceId'

export const device = {
  appVersion: null,
  isRenewed: visit?.type === 'reload',
  /** A browser has no id: one is thrown once and kept. */
  uniqueId() {
    const known = localStorage.getItem(ID_KEY)
    if (known) return known
    const thrown = crypto.getRandomValues(new Uint32Array(4)).join('')
    localStorage.setItem(ID_KEY, thrown)
    return thrown
  },
}
