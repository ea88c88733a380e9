import { location } from '#platform/location'
import type { Locator, Position, PositionFault } from '#platform/location.types'
import { ERROR_CODE, NativePermissions, type PermissionOutcome } from './AppPermission'

/** What came of the question where the player is, and whether he may play there. */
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

const LONGEST_SEARCH = 15_000

const FAULTS: Record<PositionFault, GeoStatus> = {
  // A browser is refused only here; counted as any other fault, a refusal would open the house.
  refused: Status.GEO_PERMISSSION_DENIED,
  unavailable: Status.GEO_LOCATION_UNAVAILABLE,
  settings: Status.GEO_LOCATION_SETTINGS_NOT_SATISFIED,
  late: Status.GEO_LOCATION_TIMEDOUT,
  other: Status.GEO_LOCATION_DENIED,
}

function refusalOf({ errorCode, result }: PermissionOutcome): GeoStatus {
  if (errorCode === ERROR_CODE.PERMISSION_NOT_AVAILABLE) return Status.GEO_PERMISSSION_NOT_AVAILABLE
  if (errorCode === ERROR_CODE.PERMISSIOM_REQUEST_NOT_AVAILABLE) return Status.GEO_PERMISSSION_REQUEST_NOT_AVAILABLE
  return result === 'blocked' ? Status.GEO_PERMISSSION_BLOCKED : Status.GEO_PERMISSSION_DENIED
}

/** Asks for the permission and for one position. It never fails: the code says what there is. */
export async function callGeolocation(isExact = false, device: Locator = location): Promise<GeoResult> {
  const permission = await new NativePermissions(device).checkPermissions()
  if (permission.errorCode !== ERROR_CODE.PERMISSION_SUCCESS) return { code: refusalOf(permission) }
  const found = await device.position(isExact, LONGEST_SEARCH)
  if (typeof found === 'string') return { code: FAULTS[found] }
  return { code: Status.USER_ALLOWED_TO_ACCESS, cordinates: found }
}
