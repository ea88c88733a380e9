import { location } from '#platform/location'
import type { Locator, Position, LocationError } from '#platform/location.types'
import { ERROR_CODE, NativePermissions, type PermissionOutcome } from './AppPermission'

/** Results of locating the player and of checking whether they may play there. */
export const GEO_LOCATION_STATUS = {
  USER_ALLOWED_TO_ACCESS: 1,
  GEO_PERMISSSION_DENIED: 2,
  GEO_PERMISSSION_BLOCKED: 3,
  GEO_PERMISSSION_NOT_AVAILABLE: 6,
  GEO_PERMISSSION_REQUEST_NOT_AVAILABLE: 7,
  GEO_LOCATION_DENIED: 8,
  GEO_LOCATION_UNAVAILABLE: 9,
  GEO_LOCATION_TIMEDOUT: 10,
  GEO_LOCATION_SETTINGS_NOT_SATISFIED: 12,
  PLAYER_BLOCKED_ON_THIS_LOCATION: 14,
  INVALID_LOCATION_STATE_COUNTRY: 15,
  INVALID_LOCATION_ADDRESS: 16,
} as const

const Status = GEO_LOCATION_STATUS
export type GeoStatus = (typeof Status)[keyof typeof Status]
export type GeoResult = { code: GeoStatus; cordinates?: Position }

const POSITION_TIMEOUT_MS = 15_000

const STATUS_BY_ERROR: Record<LocationError, GeoStatus> = {
  // In a browser, only this error reveals a denied permission. Don't treat it like `other`, which doesn't prevent the
  // sign-in.
  refused: Status.GEO_PERMISSSION_DENIED,
  unavailable: Status.GEO_LOCATION_UNAVAILABLE,
  settings: Status.GEO_LOCATION_SETTINGS_NOT_SATISFIED,
  timeout: Status.GEO_LOCATION_TIMEDOUT,
  other: Status.GEO_LOCATION_DENIED,
}

function toGeoStatus({ errorCode, result }: PermissionOutcome): GeoStatus {
  if (errorCode === ERROR_CODE.PERMISSION_NOT_AVAILABLE) return Status.GEO_PERMISSSION_NOT_AVAILABLE
  if (errorCode === ERROR_CODE.PERMISSIOM_REQUEST_NOT_AVAILABLE) return Status.GEO_PERMISSSION_REQUEST_NOT_AVAILABLE
  return result === 'blocked' ? Status.GEO_PERMISSSION_BLOCKED : Status.GEO_PERMISSSION_DENIED
}

/** Asks for permission and locates the player once. Never throws; `code` contains the result. */
export async function callGeolocation(isExact = false, device: Locator = location): Promise<GeoResult> {
  const permission = await new NativePermissions(device).checkPermissions()
  if (permission.errorCode !== ERROR_CODE.PERMISSION_SUCCESS) return { code: toGeoStatus(permission) }
  const found = await device.findPosition(isExact, POSITION_TIMEOUT_MS)
  if (typeof found === 'string') return { code: STATUS_BY_ERROR[found] }
  return { code: Status.USER_ALLOWED_TO_ACCESS, cordinates: found }
}
