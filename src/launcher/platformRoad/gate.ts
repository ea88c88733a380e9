import type { UserData } from '#shared/processValues'
import { GEO_LOCATION_STATUS, type GeoStatus } from '#shared/callGeolocation'
import { isDesktopLayer } from '#shared/settings'
import { isSet } from '#shared/text'

/** What the platform says of a player whom it has accepted. The tokens lie with him. */
export type PlatformLogin = {
  /** 1 lets him play wherever he is. */
  userwiseGeoWhiteList?: unknown
  userData: UserData & { isDemoUser?: boolean }
}

const {
  USER_ALLOWED_TO_ACCESS: ALLOWED,
  PLAYER_BLOCKED_ON_THIS_LOCATION: REFUSED,
  INVALID_LOCATION_STATE_COUNTRY: UNKNOWN,
} = GEO_LOCATION_STATUS

/** The platform lets some play everywhere: it is asked about refused places too, and about a desk, which often knows none. */
export const mayAsk = (geoCode: GeoStatus) =>
  isDesktopLayer() || geoCode === ALLOWED || geoCode === REFUSED || geoCode === UNKNOWN

export const mayEnter = (geoCode: GeoStatus, { userwiseGeoWhiteList, userData }: PlatformLogin) =>
  geoCode === ALLOWED || /^(1|true|yes)$/i.test(String(userwiseGeoWhiteList)) || isSet(userData.isDemoUser)
