import { appControl } from '#platform/appControl'
import { GEO_LOCATION_STATUS, type GeoStatus } from '#shared/callGeolocation'
import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { LauncherEventNames as Events } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { type Answer, fakeClock, freshDevice, passSeconds, settle, startOperator } from '../testing/startOperator'
import { autoLogin } from './autoLogin'
import { FormSignInController } from './FormSignInController'
import type { Verdict } from './GeoLocationService'

const kept = freshDevice()
let operator: Awaited<ReturnType<typeof startOperator>>
const said: string[] = []
beforeAll(async () => {
  operator = await startOperator()
  settings.isAgent = false
  settings.launcherApiUrl = `${operator.origin}/api/`
  StaticKey.GLOBAL_EMITTER.on(Events.SESSION_EXPIRED, (text: string) => void said.push(text))
  StaticKey.GLOBAL_EMITTER.on(Events.CHANGE_SCREEN_EVENT, ({ screenName }: { screenName: string }) => {
    said.push(screenName)
  })
})
afterAll(() => operator.stop())
beforeEach(() => {
  kept.clear()
  said.length = 0
  operator.seen.length = 0
  operator.answers.clear()
  processValues.loginData = undefined
})
afterEach(() => jest.useRealTimers())

const at = (geoCode: GeoStatus) => async (): Promise<Verdict> => ({
  geoCode,
  location: { country: 'BRENLAND', state: 'FEN' },
  GPS: { latitude: 50, longitude: 8 },
  title: 'Title',
  text: `verdict ${geoCode}`,
})
const { USER_ALLOWED_TO_ACCESS: HOME, PLAYER_BLOCKED_ON_THIS_LOCATION: BANNED } = GEO_LOCATION_STATUS
const accepted = (userwiseGeoWhiteList = 0): Answer => ({
  body: {
    success: true,
    firstCode: 10060,
    data: { userwiseGeoWhiteList, userData: { username: 'robin', authToken: 'new', autoLoginToken: 'page' } },
  },
})
const refused = (firstCode: number, status = 200): Answer => ({ status, body: { success: false, firstCode } })
const asked = () => operator.seen.map(({ action, authorization }) => `${action} ${authorization ?? ''}`.trim())

const form = (geoCode: GeoStatus) =>
  new FormSignInController({ showPage: () => {}, showTooltip: (text) => void said.push(text) }, at(geoCode))

test.each<[string, GeoStatus, Answer, says: string[], asks: string[]]>([
  ['is at home', HOME, accepted(), ['launcher'], ['authenticate']],
  ['may play everywhere', BANNED, accepted(1), ['launcher'], ['authenticate']],
  ['stands in a banned place', BANNED, accepted(), ['verdict 14'], ['authenticate', 'logout Bearer new']],
  ['is not to be found', 2, accepted(), ['verdict 2'], []],
  ['has mistyped', HOME, refused(10044), ['Please enter your password!'], ['authenticate']],
  ['has mistyped, says an error status', HOME, refused(10044, 401), ['Please enter your password!'], ['authenticate']],
  ['meets a broken server', HOME, { status: 500 }, ['Something Went Wrong Please Try Again'], ['authenticate']],
])('a player who %s', async (_who, geoCode, answer, says, asks) => {
  operator.answers.set('authenticate', answer)
  await form(geoCode).submit('robin', 'any')
  await settle()
  expect(said).toEqual(says)
  expect(asked()).toEqual(asks)
  expect(processValues.loginData?.userData.autoLoginToken).toBe(says[0] === 'launcher' ? 'page' : undefined)
})

test('whom the system asks no more is told of the settings first, and taken there with the next press', async () => {
  fakeClock()
  const openSettings = jest.spyOn(appControl, 'openAppSettings')
  const page = form(GEO_LOCATION_STATUS.GEO_PERMISSSION_BLOCKED)
  await page.submit('robin', 'any')
  expect([said.length, openSettings.mock.calls.length]).toEqual([1, 0])
  jest.advanceTimersByTime(300)
  await page.submit('robin', 'any')
  expect([said.length, openSettings.mock.calls.length]).toEqual([1, 1])
})

describe('at the next start', () => {
  beforeEach(() => void kept.set('LoginInfo', JSON.stringify({ Session: 'old', userName: 'robin' })))

  test('the session opens the house again', async () => {
    operator.answers.set('getAuthResponse', accepted())
    expect(await autoLogin(at(HOME))).toBe('launcher')
    expect(asked()).toEqual(['getAuthResponse Bearer old'])
    expect(processValues.bearerToken).toBe('new')
  })

  test.each([200, 401])('one that has expired is told once, and only the name is left (%d)', async (status) => {
    operator.answers.set('getAuthResponse', refused(15107, status))
    expect(await autoLogin(at(HOME))).toBe('authentication')
    expect(said).toEqual(['Session Expired! Please login again'])
    expect(await autoLogin(at(HOME))).toBe('authentication')
    expect(said).toHaveLength(1)
    expect([...kept.values()].join()).toContain('robin')
  })

  test('a server that refuses it counts as reached: nothing sends him into the same start again', async () => {
    operator.answers.set('getAuthResponse', { status: 403 })
    expect(await autoLogin(at(HOME))).toBe('authentication')
    expect(said).toEqual([])
  })

  test('a silent server ends in a reason, and the session may be tried again', async () => {
    operator.answers.set('getAuthResponse', 'silence')
    fakeClock()
    const first = autoLogin(at(HOME))
    await passSeconds(15)
    expect(await first).toBe('authentication')
    expect(said).toEqual([expect.stringContaining('We could not reach the server.')])
    expect([...kept.values()].join()).toContain('old')
  })
})
