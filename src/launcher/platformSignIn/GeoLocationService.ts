import { location } from '#platform/location'
import type { Locator, Place, Position } from '#platform/location.types'
import { fetchJson } from '#shared/fetchJson'
import { callGeolocation, GEO_LOCATION_STATUS, type GeoStatus } from '#shared/callGeolocation'
import { settings } from '#shared/settings'
import { withTimeout } from '#shared/withTimeout'
import { StaticKey } from '../core/StaticKey'
import { clientErrorTextHandling } from './errorTexts'
import { type GeoRules, loadGeoRules, type PlaceNames } from './platformStatus'

export type LocationVerdict = {
  geoCode: GeoStatus
  location: Place
  GPS: Position
  /** Heading and message for a player who may not play. Without `title`, the popup has its default heading. */
  title?: string
  text: string
}

const Status = GEO_LOCATION_STATUS
const UNKNOWN_PLACE: Place = { country: '', state: '' }
const NO_POSITION: Position = { latitude: 0, longitude: 0 }
const LOOKUP_TIMEOUT_MS = 15_000
const SERVER_UNREACHABLE = StaticKey.LOCALE_DATA.PRELOADER_TEXTS.configLoadError
/** Location errors that the player can usually fix. They prevent the sign-in, except on desktop. */
const FIXABLE_STATUSES: GeoStatus[] = [
  Status.GEO_PERMISSSION_DENIED,
  Status.GEO_PERMISSSION_BLOCKED,
  Status.GEO_LOCATION_UNAVAILABLE,
]

const parsePlaceNames = (names: PlaceNames = []) =>
  String(names)
    .toUpperCase()
    .split(',')
    .map((name) => name.trim())

/** Returns whether the operator allows play in a place. An empty list of countries allows no place. */
const isAllowedPlace = ({ country, state }: Place, rules: GeoRules) =>
  country !== '' &&
  parsePlaceNames(rules.geoAllowedCountry).includes(country.toUpperCase()) &&
  !(state && parsePlaceNames(rules.geoRestrictionStateMobile).includes(state.toUpperCase()))

type PlaceLookupResponse = { address?: Partial<Record<'country' | 'state' | 'province' | 'region', string>> }

async function reverseGeocode({ latitude, longitude }: Position): Promise<Place | undefined> {
  const headers: Record<string, string> = { Accept: 'application/json' }
  // By default, a browser requests place names in the player's language, so accept any language instead. On a phone,
  // identify the app by its user agent, which a browser doesn't allow.
  if (process.env.EXPO_OS === 'web') headers['Accept-Language'] = '*'
  else headers['User-Agent'] = `BrenvaleApp/4.3.1 (${settings.supportAddress})`
  const query = `lat=${latitude}&lon=${longitude}&format=json`
  const { address } = (await fetchJson(`${settings.placeLookupUrl}?${query}`, { headers })).data as PlaceLookupResponse
  const { country, state, province, region } = address ?? {}
  return country ? { country, state: state ?? province ?? region ?? '' } : undefined
}

/**
 * Returns the country and state of a position. Uses the names from the phone only if the server's look-up fails, because
 * they are in the player's language.
 */
async function findPlace(position: Position, device: Locator) {
  const withLookupTimeout = (place: Promise<Place | undefined>) =>
    withTimeout(place, LOOKUP_TIMEOUT_MS).catch(() => undefined)
  const deviceNames = withLookupTimeout(device.lookUpPlace(position))
  return (await withLookupTimeout(reverseGeocode(position))) ?? deviceNames
}

const createAccessNeededVerdict = (geoCode: GeoStatus, GPS = NO_POSITION): LocationVerdict => ({
  geoCode,
  location: UNKNOWN_PLACE,
  GPS,
  title: clientErrorTextHandling('30904'),
  text: clientErrorTextHandling('30901'),
})

function createRestrictedVerdict(
  place: Place,
  GPS: Position,
  { geoRestrictionMsg: message }: GeoRules,
): LocationVerdict {
  const geoCode = Status.PLAYER_BLOCKED_ON_THIS_LOCATION
  const text = message ? clientErrorTextHandling(message) : 'Accessing from restricted location'
  return {
    geoCode,
    location: place,
    GPS,
    title: clientErrorTextHandling('30903'),
    text: Number(message) === 30902 ? `${text}${geoCode})` : text,
  }
}

/** Checks whether the player may play at their location. Never rejects, even if the player can't be located. */
export async function geoLocationInit(device: Locator = location): Promise<LocationVerdict> {
  const { code, cordinates: GPS } = await callGeolocation(true, device)
  const allowed = { geoCode: Status.USER_ALLOWED_TO_ACCESS, title: '', text: '' }
  // Errors that the player can't fix, such as a timeout, don't prevent the sign-in, because the server makes the final
  // decision.
  if (!GPS)
    return FIXABLE_STATUSES.includes(code)
      ? createAccessNeededVerdict(code)
      : { ...allowed, location: UNKNOWN_PLACE, GPS: NO_POSITION }
  const foundPlace = await findPlace(GPS, device)
  if (!foundPlace) return createAccessNeededVerdict(Status.INVALID_LOCATION_ADDRESS, GPS)
  const place = { country: foundPlace.country.toUpperCase(), state: foundPlace.state.toUpperCase() }
  const rules = await loadGeoRules()
  if (!rules)
    return { geoCode: Status.GEO_LOCATION_UNAVAILABLE, location: UNKNOWN_PLACE, GPS, text: SERVER_UNREACHABLE }
  return isAllowedPlace(place, rules)
    ? { ...allowed, location: place, GPS }
    : createRestrictedVerdict(place, GPS, rules)
}
