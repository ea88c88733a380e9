import { getClientBaseUrl } from '../core/clientBaseUrl'
import { commonPostRequest } from '../services/agentApi'
import { getServerProblem } from '../services/refusals'

export type PlaceNames = string | string[]

/**
 * Countries in which the operator allows play, and states in which it doesn't. The names are in the local language of
 * each place, not in the player's.
 */
export type GeoRules = {
  geoAllowedCountry?: PlaceNames
  geoRestrictionStateMobile?: PlaceNames
  /** Message for players in a restricted location, or its code in `clientError`. */
  geoRestrictionMsg?: string | number
}

export type PlatformStatus = GeoRules & {
  /** "Live Mode" unless the platform is closed for maintenance. */
  message?: string
  appVersionUpdate?: { apk?: { forceUpgrade?: unknown; releaseNote?: unknown; version?: unknown } | null } | null
}

let geoRules: GeoRules | undefined
/** Stores the rules, unless they name no country, because no place would then be allowed until the next start. */
export function setGeoRules(newRules?: GeoRules) {
  if (String(newRules?.geoAllowedCountry ?? '')) geoRules = newRules
}

/**
 * Returns undefined if the request fails. `status` is undefined if the response contains none. With `acceptsProblem`, a
 * problem that the server reports itself also counts as a response without a status.
 */
export async function requestPlatformStatus(acceptsProblem = false) {
  const result = await commonPostRequest<PlatformStatus[]>({
    url: 'maintenanceMode',
    paramsData: { user_agent: '', ucid: 'stringucid', channel: 1, ipAddress: '' },
    baseURL: getClientBaseUrl(),
  })
  if (!result.success) return acceptsProblem && getServerProblem(result) ? { status: undefined } : undefined
  const status = result.success.data?.[0]
  setGeoRules(status)
  return { status }
}

/**
 * Returns the rules for players' locations. Requests the status again if the previous response named no country.
 * Returns undefined if that request fails.
 */
export async function loadGeoRules(): Promise<GeoRules | undefined> {
  if (geoRules) return geoRules
  const response = await requestPlatformStatus()
  return response && { ...response.status }
}
