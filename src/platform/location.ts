import * as Location from 'expo-location'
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

  async position(isExact) {
    const accuracy = isExact ? Location.Accuracy.High : Location.Accuracy.Balanced
    try {
      const { coords } = await Location.getCurrentPositionAsync({ accuracy })
      return { latitude: coords.latitude, longitude: coords.longitude }
    } catch (error) {
      return FAULTS[(error as { code?: string }).code ?? ''] ?? 'other'
    }
  },

  async placeOf(position) {
    for (const { country, region } of await Location.reverseGeocodeAsync(position)) {
      if (country && region) return { country, state: region }
    }
    return undefined
  },
}
