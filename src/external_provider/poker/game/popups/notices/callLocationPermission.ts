import { platformName } from '#poker/core/environment'
import { StaticKey } from '#poker/core/StaticKey'
import { appControl } from '#platform/appControl'
import { callGeolocation, GEO_LOCATION_STATUS, type GeoResult } from '#shared/callGeolocation'

/** Undefined in browsers, where an app can't open the system settings. */
const openPhoneSettings = platformName === 'web' ? undefined : appControl.openAppSettings

const { GEO_PERMISSSION_DENIED, GEO_PERMISSSION_BLOCKED } = GEO_LOCATION_STATUS

/**
 * Requests the player's location and returns whether the popup can close. After a denial the system doesn't ask again,
 * so a second denial opens the system settings.
 */
export async function callLocationPermission(
  locate: () => Promise<GeoResult> = callGeolocation,
  openSettings = openPhoneSettings,
) {
  const place = StaticKey.GEO_COORDINATES
  const wasDenied = place.isPermissionDenied
  const { code, cordinates } = await locate()
  const isRefused = code === GEO_PERMISSSION_DENIED || code === GEO_PERMISSSION_BLOCKED
  if (cordinates || isRefused) place.isPermissionDenied = isRefused
  // Don't open the settings if no location was found: that result can arrive long after the popup was closed.
  if (!isRefused || !wasDenied || !openSettings) return !!cordinates
  openSettings()
  return true
}
