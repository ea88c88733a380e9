/*
 * Checks how a position becomes a verdict and what that verdict permits. `checkLocation` sets the
 * rules, chooses who names the place (the look-up service of a local server or the device) and
 * runs `geoLocationInit` with a fake device. The resulting `geoCode` then goes through
 * `canRequestSignIn` and `isAllowedToPlay`, as in a real sign-in. The rules are module state, so
 * the tests either set them again or load a fresh copy of the modules.
 */
import { type RunningServer, startServer } from '#server/index'
import type { Locator, PermissionResult, Place, LocationError } from '#platform/location.types'
import { GEO_LOCATION_STATUS } from '#shared/callGeolocation'
import { settings } from '#shared/settings'
import { type FakeResponse, installFakeClock, advanceSeconds, startFakeOperator } from '../testing/fakeOperator'
import { canRequestSignIn, isAllowedToPlay } from './locationAccess'
import { geoLocationInit } from './GeoLocationService'
import { setGeoRules } from './platformStatus'

let server: RunningServer
beforeAll(async () => {
  server = await startServer()
})
afterAll(() => server.close())

const HOME = { latitude: 50, longitude: 8 }
/**
 * The look-up service of the test server places `HOME` in an allowed country, while this position
 * leads to a refusal.
 */
const POLE = { latitude: -75, longitude: 0 }
/**
 * The rules use the different forms that the type permits: a list, names separated by commas, and
 * a message given as a code.
 */
const rules = {
  geoAllowedCountry: ['Brenland'],
  geoRestrictionStateMobile: 'Moor, Polar Plateau',
  geoRestrictionMsg: 30902,
}

/**
 * Creates a device that grants the permission and is at `HOME`, but can't name the place. A test
 * replaces only the functions that matter to it.
 */
const createDevice = (change: Partial<Locator> = {}): Locator => ({
  checkPermission: async () => 'granted',
  requestPermission: async () => 'granted',
  findPosition: async () => HOME,
  lookUpPlace: async () => undefined,
  ...change,
})

type LocationScenario = {
  position?: typeof HOME | LocationError
  permission?: PermissionResult
  /**
   * The place according to the device. Setting it also makes the look-up service unreachable, so that the app uses this
   * place.
   */
  place?: Place | 'unknown'
}
function checkLocation({ position = HOME, permission = 'granted', place }: LocationScenario) {
  setGeoRules(rules)
  settings.placeLookupUrl = place ? 'http://127.0.0.1:1/reverse' : `${server.url}/platform/reverse`
  return geoLocationInit(
    createDevice({
      // The permission isn't granted yet, so the result depends on the answer to
      // `requestPermission`.
      checkPermission: async () => 'denied',
      requestPermission: async () => permission,
      findPosition: async () => position,
      lookUpPlace: async () => (place === 'unknown' ? undefined : place),
    }),
  )
}

const ACCESS = 'Location Access'
const PLACE = 'Geo Restriction'
// `access` combines both checks. For 'everyone', the request is sent and the player may play. For
// 'whitelisted', the request is sent, but play needs an exception in the reply. For 'nobody', no
// request is sent, so no reply can grant an exception.
test.each<[string, LocationScenario, geoCode: number, title: string, access: string]>([
  ['is in an allowed country', {}, 1, '', 'everyone'],
  ['is in a restricted state', { position: POLE }, 14, PLACE, 'whitelisted'],
  ['denies the permission', { permission: 'denied' }, 2, ACCESS, 'nobody'],
  ['has blocked the permission', { permission: 'blocked' }, 3, ACCESS, 'nobody'],
  ['denies the permission in a browser', { position: 'refused' }, 2, ACCESS, 'nobody'],
  ['has no location receiver', { position: 'unavailable' }, 9, ACCESS, 'nobody'],
  ['is not located in time', { position: 'other' }, 1, '', 'everyone'],
  ['is located by the device', { place: { country: 'Brenland', state: 'Fen' } }, 1, '', 'everyone'],
  [
    'is restricted according to the device',
    { place: { country: 'brenland', state: 'moor' } },
    14,
    PLACE,
    'whitelisted',
  ],
  ['is in a country that is not allowed', { place: { country: 'Elsewhere', state: 'Fen' } }, 14, PLACE, 'whitelisted'],
  ['is in an unknown place', { place: 'unknown' }, 16, ACCESS, 'nobody'],
])('checks the location of a player who %s', async (_case, scenario, geoCode, title, access) => {
  const verdict = await checkLocation(scenario)
  expect(verdict).toMatchObject({ geoCode, title })
  const userData = { username: 'robin' }
  expect(canRequestSignIn(verdict.geoCode)).toBe(access !== 'nobody')
  // Neither value is an exception, so the location alone decides. The 2 shows that not every
  // number other than 0 counts.
  for (const userwiseGeoWhiteList of [0, 2]) {
    expect(isAllowedToPlay(verdict.geoCode, { userData, userwiseGeoWhiteList })).toBe(access === 'everyone')
  }
  // An exception overrides any code here, even one for which the request isn't sent. It is
  // `canRequestSignIn` that stops those players earlier.
  for (const userwiseGeoWhiteList of ['1', true, 'true']) {
    expect(isAllowedToPlay(verdict.geoCode, { userData, userwiseGeoWhiteList })).toBe(true)
  }
  // A demo account is an exception of its own and needs no whitelist entry.
  expect(isAllowedToPlay(verdict.geoCode, { userData: { ...userData, isDemoUser: true } })).toBe(true)
})

test.each<[string, FakeResponse, geoCode: number, title: string | undefined, text: string]>([
  ['uses the countries of the next reply', { body: { data: [rules] } }, 1, '', ''],
  ['refuses every place if there are still none', { body: { data: [{}] } }, 14, PLACE, 'restricted location'],
  ['refuses every sign-in if the server cannot be reached', { status: 502 }, 9, undefined, 'try again'],
])('if the start-up reply named no country, the location check %s', async (_case, response, geoCode, title, text) => {
  const operator = await startFakeOperator()
  // `[null]` becomes an empty string in `setGeoRules`, so this reply is not stored and the
  // location check has to request the rules again.
  const replies: FakeResponse[] = [{ body: { data: [{ geoAllowedCountry: [null] }] } }, response]
  operator.responses.set('maintenanceMode', () => replies.shift()!)
  // Earlier tests have already stored rules in the normal copy of `platformStatus`. A fresh copy
  // starts without rules, but it also reads fresh settings, so they have to be set in here.
  await jest.isolateModulesAsync(async () => {
    const { settings: freshSettings } = await import('#shared/settings')
    Object.assign(freshSettings, {
      isAgent: false,
      launcherApiUrl: `${operator.origin}/api/`,
      placeLookupUrl: `${server.url}/platform/reverse`,
    })
    // This stands for the request at start-up and uses up the first reply.
    await (await import('./platformStatus')).requestPlatformStatus()
    const verdict = await (await import('./GeoLocationService')).geoLocationInit(createDevice())
    expect(verdict).toMatchObject({ geoCode, text: expect.stringContaining(text) })
    expect(verdict.title).toBe(title)
  })
  // An empty list proves that the location check has sent the second request.
  expect(replies).toEqual([])
  operator.stop()
})

// The device spells the country 'Brennland', which isn't in the rules. The service replies with
// 'Brenland' after 12 s, so the expected name proves that the check was still waiting for it.
test('the location check waits for a slow look-up, because the device has place names in the language of the player', async () => {
  const slow = await startFakeOperator()
  slow.responses.set('reverse', { body: { address: { country: 'Brenland' } }, delayMs: 12_000 })
  setGeoRules(rules)
  settings.placeLookupUrl = `${slow.origin}/api/reverse`
  installFakeClock()
  const verdict = geoLocationInit(createDevice({ lookUpPlace: async () => ({ country: 'Brennland', state: '' }) }))
  await advanceSeconds(13)
  expect((await verdict).location.country).toBe('BRENLAND')
  jest.useRealTimers()
  slow.stop()
})

test('on desktop, the sign-in request is sent regardless of the result of the location check', () => {
  // The settings are shared with the other tests, so the flag is reset afterwards.
  settings.desktopLayer = true
  expect(canRequestSignIn(GEO_LOCATION_STATUS.GEO_LOCATION_UNAVAILABLE)).toBe(true)
  settings.desktopLayer = false
})

test('the message about contacting the support team ends with the status code', async () => {
  expect((await checkLocation({ position: POLE })).text).toMatch(/\(code: 14\)$/)
})
