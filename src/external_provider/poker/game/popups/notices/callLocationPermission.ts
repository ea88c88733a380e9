import { platformName } from '#poker/core/environment'
import { StaticKey } from '#poker/core/StaticKey'
import { appControl } from '#platform/appControl'
import { callGeolocation, GEO_LOCATION_STATUS, type GeoResult } from '#shared/callGeolocation'

/** Undefined in browsers, where an app can't open the system settings. */
const openPhoneSettings = platformName === 'web' ? undefined : appControl.openAppSettings

const { GEO_PERMISSSION_DENIED, GEO_PERMISSSION_BLOCKED } = GEO_LOCATION_STATUS

/**
 * Requests the player's location and returns whether the popup can close. A second denial opens the system settings,
 * because the system may no longer ask the player.
 */
export async function callLocationPermission(
  locate: () => Promise<GeoResult> = callGeolocation,
  openSettings = openPhoneSettings,
) {
  const storedLocation = StaticKey.GEO_COORDINATES
  const wasDenied = storedLocation.isPermissionDenied
  const { code, cordinates } = await locate()
  const isDenied = code === GEO_PERMISSSION_DENIED || code === GEO_PERMISSSION_BLOCKED
  if (cordinates || isDenied) storedLocation.isPermissionDenied = isDenied
  // Don't open the settings if no location was found: that result can arrive long after the popup was closed.
  if (!isDenied || !wasDenied || !openSettings) return !!cordinates
  openSettings()
  return true
}
