import * as Location from 'expo-location'
import { withTimeout } from '#shared/withTimeout'
import type { Locator, PermissionResult, LocationError } from './location.types'

const toPermissionResult = ({ granted, canAskAgain }: Location.LocationPermissionResponse): PermissionResult =>
  granted ? 'granted' : canAskAgain ? 'denied' : 'blocked'

const ERRORS_BY_CODE: Partial<Record<string, LocationError>> = {
  ERR_LOCATION_UNAUTHORIZED: 'refused',
  ERR_LOCATION_SETTINGS_UNSATISFIED: 'settings',
  ERR_LOCATION_UNAVAILABLE: 'unavailable',
  ERR_CURRENT_LOCATION_IS_UNAVAILABLE: 'unavailable',
}

export const location: Locator = {
  checkPermission: async () => toPermissionResult(await Location.getForegroundPermissionsAsync()),
  requestPermission: async () => toPermissionResult(await Location.requestForegroundPermissionsAsync()),

  async findPosition(isExact, timeoutMs) {
    const accuracy = isExact ? Location.Accuracy.High : Location.Accuracy.Balanced
    try {
      const { coords } = await withTimeout(Location.getCurrentPositionAsync({ accuracy }), timeoutMs)
      return { latitude: coords.latitude, longitude: coords.longitude }
    } catch (error) {
      // Errors from the device have a code. The timeout error has none.
      const { code } = error as { code?: string }
      return code ? (ERRORS_BY_CODE[code] ?? 'other') : 'timeout'
    }
  },

  async lookUpPlace(position) {
    for (const { country, region } of await Location.reverseGeocodeAsync(position)) {
      if (country && region) return { country, state: region }
    }
    return undefined
  },
}
