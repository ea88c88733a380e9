import { startForegroundTimer } from '#shared/startForegroundTimer'
import type { Locator, Position, LocationError } from './location.types'

/** Indexed by the browser's error codes, which start at 1. */
const ERRORS_BY_CODE: LocationError[] = ['other', 'refused', 'unavailable', 'timeout']

const requestPosition = (enableHighAccuracy: boolean, timeout: number) =>
  new Promise<Position | LocationError>((resolve) => {
    if (!navigator.geolocation) return resolve('unavailable')
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
      ({ code }) => resolve(ERRORS_BY_CODE[code] ?? 'other'),
      { enableHighAccuracy, timeout },
    )
  })

/**
 * Returns whether the permission prompt is still open. Safari always reports that, so this only trusts Chromium, which
 * is the only browser with `userAgentData`.
 */
const isPermissionPending = async () =>
  'userAgentData' in navigator &&
  // An app that shows the page in a web view may not support this query.
  (await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined))?.state === 'prompt'

/**
 * No permission is needed in advance, because the browser asks for it when the page requests a position. A browser
 * can't look up places.
 */
export const location: Locator = {
  checkPermission: async () => 'granted',
  requestPermission: async () => 'granted',

  // While the permission prompt is open, Chromium's timeout is already running, and Firefox and Safari report nothing.
  // So a timeout during the prompt is retried, and a prompt that the player leaves unanswered counts as refused.
  async findPosition(isExact, timeoutMs) {
    const wasPending = await isPermissionPending()
    const result = await new Promise<Position | LocationError>((resolve) => {
      const cancelTimer = startForegroundTimer(2 * timeoutMs, () => resolve('refused'))
      void requestPosition(isExact, timeoutMs).then(resolve).finally(cancelTimer)
    })
    if (result !== 'timeout' || !wasPending) return result
    return (await isPermissionPending()) ? 'refused' : requestPosition(isExact, timeoutMs)
  },

  lookUpPlace: async () => undefined,
}
