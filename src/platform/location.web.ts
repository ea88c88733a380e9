import type { Locator, Position, PositionFault } from './location.types'

const REFUSED = 1
const UNAVAILABLE = 2

/** A browser asks the player when the page asks for the position, and knows no places. */
export const location: Locator = {
  checkPermission: async () => 'granted',
  requestPermission: async () => 'granted',

  position: (isExact) =>
    new Promise<Position | PositionFault>((resolve) => {
      // A page that came over a plain address has no positions at all.
      if (!navigator.geolocation) return resolve('unavailable')
      navigator.geolocation.getCurrentPosition(
        ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
        ({ code }) => resolve(code === REFUSED ? 'refused' : code === UNAVAILABLE ? 'unavailable' : 'other'),
        { enableHighAccuracy: isExact },
      )
    }),

  placeOf: async () => undefined,
}
