import { type RunningServer, startServer } from '#server/index'
import type { Locator, PermissionResult, Place, PositionFault } from '#platform/location.types'
import { GEO_LOCATION_STATUS } from '#shared/callGeolocation'
import { settings } from '#shared/settings'
import { fakeClock, passSeconds, startOperator } from '../testing/startOperator'
import { mayAsk, mayEnter } from './gate'
import { geoLocationInit, setGeoRules } from './GeoLocationService'

let server: RunningServer
beforeAll(async () => {
  settings.logToConsole = false
  server = await startServer()
})
afterAll(() => server.close())

const HOME = { latitude: 50, longitude: 8 }
const POLE = { latitude: -75, longitude: 0 }
const rules = {
  geoAllowedCountry: ['Brenland'],
  geoRestrictionStateMobile: 'Moor, Polar Plateau',
  geoRestrictionMsg: 30902,
}

type Scene = {
  position?: typeof HOME | PositionFault
  permission?: PermissionResult
  /** What the device knows of the place while the look-up is silent. */
  place?: Place | 'unknown'
  geoAllowedCountry?: string
}
function verdictIn({ position = HOME, permission = 'granted', place, ...more }: Scene) {
  setGeoRules({ ...rules, ...more })
  settings.placeLookupUrl = place ? 'http://127.0.0.1:1/reverse' : `${server.url}/platform/reverse`
  const device: Locator = {
    checkPermission: async () => 'denied',
    requestPermission: async () => permission,
    position: async () => position,
    placeOf: async () => (place === 'unknown' ? undefined : place),
  }
  return geoLocationInit(device)
}

const ACCESS = 'Location Access'
const PLACE = 'Geo Restriction'
test.each<[string, Scene, geoCode: number, title: string, gate: string]>([
  ['is at home', {}, 1, '', 'open'],
  ['stands in a refused state', { position: POLE }, 14, PLACE, 'listed'],
  ['refuses', { permission: 'denied' }, 2, ACCESS, 'shut'],
  ['is asked no more', { permission: 'blocked' }, 3, ACCESS, 'shut'],
  ['refuses in a browser', { position: 'refused' }, 2, ACCESS, 'shut'],
  ['has no receiver', { position: 'unavailable' }, 9, ACCESS, 'shut'],
  ['is not found in time', { position: 'other' }, 1, '', 'open'],
  ['is placed by his device', { place: { country: 'Brenland', state: 'Fen' } }, 1, '', 'open'],
  ['is placed by his device on the moor', { place: { country: 'brenland', state: 'moor' } }, 14, PLACE, 'listed'],
  ['is in a place that nobody knows', { place: 'unknown' }, 16, ACCESS, 'shut'],
  ['comes to a house that allows no country', { geoAllowedCountry: '' }, 14, PLACE, 'listed'],
])('a player who %s', async (_who, scene, geoCode, title, gate) => {
  const verdict = await verdictIn(scene)
  expect(verdict).toMatchObject({ geoCode, title })
  const userData = { username: 'robin' }
  expect(mayAsk(verdict.geoCode)).toBe(gate !== 'shut')
  for (const userwiseGeoWhiteList of [0, 2]) {
    expect(mayEnter(verdict.geoCode, { userData, userwiseGeoWhiteList })).toBe(gate === 'open')
  }
  for (const userwiseGeoWhiteList of ['1', true, 'true']) {
    expect(mayEnter(verdict.geoCode, { userData, userwiseGeoWhiteList })).toBe(true)
  }
  expect(mayEnter(verdict.geoCode, { userData: { ...userData, isDemoUser: true } })).toBe(true)
})

test('a look-up may take its time: the device names the place in the language of its player', async () => {
  const slow = await startOperator()
  slow.answers.set('reverse', { body: { address: { country: 'Brenland' } }, after: 12_000 })
  setGeoRules(rules)
  settings.placeLookupUrl = `${slow.origin}/api/reverse`
  fakeClock()
  const verdict = geoLocationInit({
    checkPermission: async () => 'granted',
    requestPermission: async () => 'granted',
    position: async () => HOME,
    placeOf: async () => ({ country: 'Brennland', state: '' }),
  })
  await passSeconds(13)
  expect((await verdict).location.country).toBe('BRENLAND')
  jest.useRealTimers()
  slow.stop()
})

test('about a player at a desk the platform is always asked', () => {
  settings.desktopLayer = true
  expect(mayAsk(GEO_LOCATION_STATUS.GEO_LOCATION_UNAVAILABLE)).toBe(true)
  settings.desktopLayer = false
})

test('the text that asks for the support ends with the code', async () => {
  expect((await verdictIn({ position: POLE })).text).toMatch(/\(code: 14\)$/)
})
