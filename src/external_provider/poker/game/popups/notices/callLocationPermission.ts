import { platformName } from '#poker/core/environment'
import { StaticKey } from '#poker/core/StaticKey'
import { appControl } from '#platform/appControl'
import { callGeolocation, GEO_LOCATION_STATUS, type GeoResult } from '#shared/callGeolocation'

/** A browser has none for the app to open. */
const phoneSettings = platformName === 'web' ? undefined : appControl.openAppSettings

const { GEO_PERMISSSION_DENIED, GEO_PERMISSSION_BLOCKED } = GEO_LOCATION_STATUS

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
  const { code, cordinates } = await locate()
  const isRefused = code === GEO_PERMISSSION_DENIED || code === GEO_PERMISSSION_BLOCKED
  if (cordinates || isRefused) place.isPermissionDenied = isRefused
  // A search that finds nothing may end long after he has closed the popup.
  if (!isRefused || !wasDenied || !openSettings) return !!cordinates
  openSettings()
  return true
}
