import { platformName } from '#poker/core/environment'
import { StaticKey } from '#poker/core/StaticKey'
import { appControl } from '#platform/appControl'
import { callGeolocation, type GeoResult } from '#shared/callGeolocation'

/** A browser has none for the app to open. */
const phoneSettings = platformName === 'web' ? undefined : appControl.openAppSettings

/**
 * Asks for the player's position. A system that was refused before asks no more, so the settings open instead.
 * True when the popup has nothing left to do.
 */
export async function callLocationPermission(
  locate: () => Promise<GeoResult> = callGeolocation,
  openSettings = phoneSettings,
) {
  const place = StaticKey.GEO_COORDINATES
  const wasDenied = place.isPermissionDenied
  place.isPermissionDenied = !(await locate()).cordinates
  if (!place.isPermissionDenied) return true
  if (!wasDenied || !openSettings) return false
  openSettings()
  return true
}
