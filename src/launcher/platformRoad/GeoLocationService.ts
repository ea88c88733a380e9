import { location } from '#platform/location'
import type { Locator, Place, Position } from '#platform/location.types'
import { ask } from '#shared/ask'
import { callGeolocation, GEO_LOCATION_STATUS, type GeoStatus } from '#shared/callGeolocation'
import { settings } from '#shared/settings'
import { withTimeLimit } from '#shared/withTimeLimit'
import { clientErrorTextHandling } from './errorTexts'

type Names = string | string[]

/** Where the operator lets people play, as he says it at the start: each place by its own name. */
export type GeoRules = {
  geoAllowedCountry?: Names
  geoRestrictionStateMobile?: Names
  /** What a player reads whose place is refused, or its code. */
  geoRestrictionMsg?: string | number
}

export type Verdict = {
  geoCode: GeoStatus
  location: Place
  GPS: Position
  /** What the player reads when he is kept out. */
  title: string
  text: string
}

const Status = GEO_LOCATION_STATUS
const NOWHERE: Place = { country: '', state: '' }
const NO_POSITION: Position = { latitude: 0, longitude: 0 }
const ANSWER_TIME = 15_000
/** The player can do something about these. */
const NEEDS_ACCESS: GeoStatus[] = [
  Status.GEO_PERMISSSION_DENIED,
  Status.GEO_PERMISSSION_BLOCKED,
  Status.GEO_LOCATION_UNAVAILABLE,
]

let rules: GeoRules = {}
export const setGeoRules = (next: GeoRules) => void (rules = next)

const listOf = (names: Names = []) =>
  String(names)
    .toUpperCase()
    .split(',')
    .map((name) => name.trim())

/** Without an allowed country nobody may play. */
export const checkRestriction = ({ country, state }: Place) =>
  country !== '' &&
  listOf(rules.geoAllowedCountry).includes(country.toUpperCase()) &&
  !(state && listOf(rules.geoRestrictionStateMobile).includes(state.toUpperCase()))

type LookupAnswer = { address?: Partial<Record<'country' | 'state' | 'province' | 'region', string>> }

async function reverseGeocode({ latitude, longitude }: Position): Promise<Place | undefined> {
  const headers: Record<string, string> = { Accept: 'application/json' }
  // A browser names itself, and would ask for the names in its player's language.
  if (process.env.EXPO_OS === 'web') headers['Accept-Language'] = '*'
  else headers['User-Agent'] = `BrenvaleApp/4.3.1 (${settings.supportAddress})`
  const query = `lat=${latitude}&lon=${longitude}&format=json`
  const { address } = (await ask(`${settings.placeLookupUrl}?${query}`, { headers })).data as LookupAnswer
  const { country, state, province, region } = address ?? {}
  return country ? { country, state: state ?? province ?? region ?? '' } : undefined
}

/** A phone names the place in its player's language: that counts only where the look-up fails. */
async function findPlace(position: Position, device: Locator) {
  const inTime = (place: Promise<Place | undefined>) => withTimeLimit(place, ANSWER_TIME).catch(() => undefined)
  const named = inTime(device.placeOf(position))
  return (await inTime(reverseGeocode(position))) ?? named
}

const needsAccess = (geoCode: GeoStatus, GPS = NO_POSITION): Verdict => ({
  geoCode,
  location: NOWHERE,
  GPS,
  title: clientErrorTextHandling('30904'),
  text: clientErrorTextHandling('30901'),
})

function refusedAt(place: Place, GPS: Position): Verdict {
  const geoCode = Status.PLAYER_BLOCKED_ON_THIS_LOCATION
  const { geoRestrictionMsg: message } = rules
  const text = message ? clientErrorTextHandling(message) : 'Accessing from restricted location'
  return {
    geoCode,
    location: place,
    GPS,
    title: clientErrorTextHandling('30903'),
    text: Number(message) === 30902 ? `${text}${geoCode})` : text,
  }
}

/** Whether the player stands where the operator lets people play. Every failure ends in a verdict too. */
export async function geoLocationInit(device: Locator = location): Promise<Verdict> {
  const { code, cordinates: GPS } = await callGeolocation(true, device)
  const allowed = { geoCode: Status.USER_ALLOWED_TO_ACCESS, title: '', text: '' }
  // Whom nobody finds in time may go on: the server decides.
  if (!GPS) return NEEDS_ACCESS.includes(code) ? needsAccess(code) : { ...allowed, location: NOWHERE, GPS: NO_POSITION }
  const found = await findPlace(GPS, device)
  if (!found) return needsAccess(Status.INVALID_LOCATION_ADDRESS, GPS)
  const place = { country: found.country.toUpperCase(), state: found.state.toUpperCase() }
  return checkRestriction(place) ? { ...allowed, location: place, GPS } : refusedAt(place, GPS)
}
