import type { UserData } from '#shared/processValues'
import { GEO_LOCATION_STATUS, type GeoStatus } from '#shared/callGeolocation'

/** What the platform says of a player whom it has accepted. The tokens lie with him. */
export type PlatformLogin = {
  /** 1 lets him play wherever he is. */
  userwiseGeoWhiteList?: number | string
  userData: UserData & { isDemoUser?: boolean }
}

const {
  USER_ALLOWED_TO_ACCESS: ALLOWED,
  PLAYER_BLOCKED_ON_THIS_LOCATION: REFUSED,
  INVALID_LOCATION_STATE_COUNTRY: UNKNOWN,
} = GEO_LOCATION_STATUS

/** Whoever stands in a refused place is asked about as well: the platform lets some play everywhere. */
export const mayAsk = (geoCode: GeoStatus) => geoCode === ALLOWED || geoCode === REFUSED || geoCode === UNKNOWN

export const mayEnter = (geoCode: GeoStatus, { userwiseGeoWhiteList, userData }: PlatformLogin) =>
  geoCode === ALLOWED || Number(userwiseGeoWhiteList) === 1 || userData.isDemoUser === true
