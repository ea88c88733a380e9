import { whenSeenFor } from '#shared/whenSeenFor'
import type { Locator, Position, PositionFault } from './location.types'

/** By the browser's codes, which begin with 1. */
const FAULTS: PositionFault[] = ['other', 'refused', 'unavailable', 'late']

const search = (enableHighAccuracy: boolean, timeout: number) =>
  new Promise<Position | PositionFault>((resolve) => {
    // A page that came over a plain address has no positions at all.
    if (!navigator.geolocation) return resolve('unavailable')
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
      ({ code }) => resolve(FAULTS[code] ?? 'other'),
      { enableHighAccuracy, timeout },
    )
  })

/** Safari says so whatever he has answered; only Chromium, which can be believed, has `userAgentData`. */
const isUndecided = async () =>
  'userAgentData' in navigator &&
  // An app that shows the page inside itself may have no such thing.
  (await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined))?.state === 'prompt'

/** A browser asks the player when the page asks for the position, and knows no places. */
export const location: Locator = {
  checkPermission: async () => 'granted',
  requestPermission: async () => 'granted',

  // While the player has not answered the browser's question, Chromium's time runs already, and Firefox and Safari say
  // nothing. Neither means that he can't be found.
  async position(isExact, timeLimit) {
    const isAsked = await isUndecided()
    const found = await new Promise<Position | PositionFault>((resolve) => {
      const end = whenSeenFor(2 * timeLimit, () => resolve('refused'))
      void search(isExact, timeLimit).then(resolve).finally(end)
    })
    if (found !== 'late' || !isAsked) return found
    return (await isUndecided()) ? 'refused' : search(isExact, timeLimit)
  },

  placeOf: async () => undefined,
}
