import * as Location from 'expo-location'
import { withTimeLimit } from '#shared/withTimeLimit'
import type { Locator, PermissionResult, PositionFault } from './location.types'

const resultOf = ({ granted, canAskAgain }: Location.LocationPermissionResponse): PermissionResult =>
  granted ? 'granted' : canAskAgain ? 'denied' : 'blocked'

const FAULTS: Partial<Record<string, PositionFault>> = {
  ERR_LOCATION_UNAUTHORIZED: 'refused',
  ERR_LOCATION_SETTINGS_UNSATISFIED: 'settings',
  ERR_LOCATION_UNAVAILABLE: 'unavailable',
  ERR_CURRENT_LOCATION_IS_UNAVAILABLE: 'unavailable',
}

export const location: Locator = {
  checkPermission: async () => resultOf(await Location.getForegroundPermissionsAsync()),
  requestPermission: async () => resultOf(await Location.requestForegroundPermissionsAsync()),

  async position(isExact, timeLimit) {
    const accuracy = isExact ? Location.Accuracy.High : Location.Accuracy.Balanced
    try {
      const { coords } = await withTimeLimit(Location.getCurrentPositionAsync({ accuracy }), timeLimit)
      return { latitude: coords.latitude, longitude: coords.longitude }
    } catch (error) {
      // Whatever the device says has a code; the end of the time has none.
      const { code } = error as { code?: string }
      return code ? (FAULTS[code] ?? 'other') : 'late'
    }
  },

  async placeOf(position) {
    for (const { country, region } of await Location.reverseGeocodeAsync(position)) {
      if (country && region) return { country, state: region }
    }
    return undefined
  },
}
