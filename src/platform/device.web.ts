const [navigation] = (performance.getEntriesByType?.('navigation') ?? []) as PerformanceNavigationTiming[]

const ID_KEY = 'deviceId'
let randomId = ''

export const device = {
  appVersion: null,
  isReloaded: navigation?.type === 'reload',
  /** A browser has no device id, so this creates a random one and stores it. */
  getUniqueId() {
    randomId ||= crypto.getRandomValues(new Uint32Array(4)).join('')
    try {
      const storedId = localStorage.getItem(ID_KEY)
      if (storedId) return storedId
      localStorage.setItem(ID_KEY, randomId)
    } catch {
      // If storage is blocked, the id lasts until the page is closed.
    }
    return randomId
  },
}
