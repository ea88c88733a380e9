import type { UserData } from '#shared/processValues'
import { GEO_LOCATION_STATUS, type GeoStatus } from '#shared/callGeolocation'
import { isDesktopLayer } from '#shared/settings'
import { parseFlag } from '#shared/text'

/** The platform's reply to a successful sign-in. `userData` contains the tokens. */
export type PlatformLoginResponse = {
  /** 1 if the player may play in any location. */
  userwiseGeoWhiteList?: unknown
  userData: UserData & { isDemoUser?: boolean }
}

const {
  USER_ALLOWED_TO_ACCESS: ALLOWED,
  PLAYER_BLOCKED_ON_THIS_LOCATION: REFUSED,
  INVALID_LOCATION_STATE_COUNTRY: UNKNOWN,
} = GEO_LOCATION_STATUS

/**
 * Returns whether to send the sign-in request. It is also sent if the location isn't allowed, because the response may
 * contain an exception for this player. On desktop it is always sent, because the location is often unknown.
 */
export const canRequestSignIn = (geoCode: GeoStatus) =>
  isDesktopLayer() || geoCode === ALLOWED || geoCode === REFUSED || geoCode === UNKNOWN

export const isAllowedToPlay = (geoCode: GeoStatus, { userwiseGeoWhiteList, userData }: PlatformLoginResponse) =>
  geoCode === ALLOWED || /^(1|true|yes)$/i.test(String(userwiseGeoWhiteList)) || parseFlag(userData.isDemoUser)
