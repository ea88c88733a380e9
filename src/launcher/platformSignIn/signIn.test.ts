/*
 * Runs the sign-in by form and the auto-login against a fake operator server, with a prepared
 * location verdict. The outcome is observed in three places: `shownItems` collects messages and
 * screen changes, the server records the requests, and `processValues` holds the data of the
 * signed-in player. Storage, replies and records are shared and are therefore reset before each
 * test. The form reports its target screen through an event, whereas `autoLogin` returns it.
 */
import { appControl } from '#platform/appControl'
import { passwordStorage } from '#platform/passwordStorage'
import { GEO_LOCATION_STATUS, type GeoStatus } from '#shared/callGeolocation'
import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { LauncherEventNames as Events } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { signOut } from '../session/signOut'
import {
  type FakeResponse,
  installFakeClock,
  installFakeStorage,
  advanceSeconds,
  waitForRequests,
  startFakeOperator,
} from '../testing/fakeOperator'
import { autoLogin } from './autoLogin'
import { FormSignInController } from './FormSignInController'
import type { LocationVerdict } from './GeoLocationService'

const storedValues = installFakeStorage()
let operator: Awaited<ReturnType<typeof startFakeOperator>>
/**
 * Popups, tooltips and screen names go into one list in the order in which they appear, so a
 * single comparison also reveals an unexpected extra item.
 */
const shownItems: (string | undefined)[] = []
beforeAll(async () => {
  operator = await startFakeOperator()
  settings.isAgent = false
  settings.launcherApiUrl = `${operator.origin}/api/`
  // The suffix marks popups that keep the login, so the expected texts can tell them from popups
  // that end the session.
  StaticKey.GLOBAL_EMITTER.on(Events.SESSION_EXPIRED, (text, _heading, isLoginKept) => {
    shownItems.push(isLoginKept ? `${text} Try again` : text)
  })
  StaticKey.GLOBAL_EMITTER.on(Events.CHANGE_SCREEN_EVENT, ({ screenName }) => {
    shownItems.push(screenName)
  })
})
afterAll(() => operator.stop())
beforeEach(() => {
  storedValues.clear()
  shownItems.length = 0
  operator.requests.length = 0
  operator.responses.clear()
  // This value lives outside the storage, so a player signed in by one test would still be there
  // in the next.
  processValues.loginData = undefined
})
afterEach(() => jest.useRealTimers())

/**
 * Replaces the real location check. The text contains the code, so 'verdict 14' among the shown
 * items proves that the message came from this verdict.
 */
const createLocationCheck = (geoCode: GeoStatus) => async (): Promise<LocationVerdict> => ({
  geoCode,
  location: { country: 'BRENLAND', state: 'FEN' },
  GPS: { latitude: 50, longitude: 8 },
  title: 'Title',
  text: `verdict ${geoCode}`,
})
const { USER_ALLOWED_TO_ACCESS: HOME, PLAYER_BLOCKED_ON_THIS_LOCATION: BANNED } = GEO_LOCATION_STATUS
/**
 * The token 'new' differs from the stored session 'old', so the authorization header of a request
 * shows which of them was used.
 */
const createAcceptedResponse = (userwiseGeoWhiteList = 0, username = 'robin') => ({
  body: {
    success: true,
    firstCode: 10060,
    data: { userwiseGeoWhiteList, userData: { username, authToken: 'new', autoLoginToken: 'page' } },
  },
})
const createRefusedResponse = (firstCode: number, status = 200): FakeResponse => ({
  status,
  body: { success: false, firstCode },
})
/**
 * Lists each request with its authorization header. `trim` removes the space that would remain if
 * there is none, as for 'authenticate'.
 */
const getRequestedActions = () =>
  operator.requests.map(({ action, authorization }) => `${action} ${authorization ?? ''}`.trim())

const createForm = (geoCode: GeoStatus) =>
  new FormSignInController(
    { showPage: () => {}, showTooltip: (text) => void shownItems.push(text) },
    createLocationCheck(geoCode),
  )

// The rows with `BANNED` differ only in the whitelist value. With 1, the player gets in. With 0,
// the server has already opened a session, so the app ends it with a logout that carries the new
// token. If location access is denied, no request is sent at all, although the server would have
// accepted it.
test.each<[string, GeoStatus, FakeResponse, shown: string[], requests: string[]]>([
  ['is in an allowed place', HOME, createAcceptedResponse(), ['launcher'], ['authenticate']],
  ['may play anywhere', BANNED, createAcceptedResponse(1), ['launcher'], ['authenticate']],
  ['is in a restricted place', BANNED, createAcceptedResponse(), ['verdict 14'], ['authenticate', 'logout Bearer new']],
  ['denies location access', 2, createAcceptedResponse(), ['verdict 2'], []],
  ['enters a wrong password', HOME, createRefusedResponse(10044), ['Please enter your password!'], ['authenticate']],
  [
    'enters a wrong password (401)',
    HOME,
    createRefusedResponse(10044, 401),
    ['Please enter your password!'],
    ['authenticate'],
  ],
  ['gets a server error', HOME, { status: 500 }, ['Something Went Wrong Please Try Again'], ['authenticate']],
  [
    'signs in during maintenance',
    HOME,
    createRefusedResponse(503),
    ['We are performing some maintenance at the moment!'],
    ['authenticate'],
  ],
  [
    'gets a success without a player',
    HOME,
    { body: { success: true, firstCode: 10060 } },
    ['Something went wrong. Please try again.'],
    ['authenticate'],
  ],
])('handles the sign-in of a player who %s', async (_case, geoCode, response, shown, requests) => {
  operator.responses.set('authenticate', response)
  await createForm(geoCode).submit('robin', 'any')
  // Requests such as the logout may still be on their way when `submit` is done.
  await waitForRequests()
  expect(shownItems).toEqual(shown)
  expect(getRequestedActions()).toEqual(requests)
  expect(processValues.loginData?.userData.autoLoginToken).toBe(shown[0] === 'launcher' ? 'page' : undefined)
})

// Each change breaks one condition of an accepted reply and leaves the others intact. The spread
// is shallow, so `data: {}` removes the whole player.
test.each<[string, change: object]>([
  ['a refusal code', { firstCode: 10047 }],
  ['"success" set to false', { success: false }],
  ['no player', { data: {} }],
])('a reply with %s does not sign the player in', async (_case, change) => {
  operator.responses.set('authenticate', { body: { ...createAcceptedResponse().body, ...change } })
  await createForm(HOME).submit('robin', 'any')
  await waitForRequests()
  // The player must get exactly one message, whatever it says, and nothing of the reply may be
  // kept.
  expect(shownItems).toHaveLength(1)
  expect(shownItems).not.toContain('launcher')
  expect(processValues.loginData).toBeUndefined()
  expect(storedValues.size).toBe(0)
})

test('stores the name and password only while "Remember Me" is selected', async () => {
  operator.responses.set('authenticate', createAcceptedResponse())
  // Each sign-in uses a new form, as after a restart, so the selection of an earlier form has no
  // influence.
  const signIn = async (isRemembered: boolean) => {
    const form = createForm(HOME)
    if (isRemembered) form.toggleRememberMe()
    await form.submit('robin', 'any')
    await waitForRequests()
    return form
  }
  await signIn(false)
  expect(storedValues.has('rememberuserData')).toBe(false)
  const form = await signIn(true)
  expect(storedValues.has('rememberuserData')).toBe(true)
  // Clearing the box deletes the stored data at once, without another sign-in. The deletion isn't
  // awaited by the caller, hence the wait before the check.
  form.toggleRememberMe()
  await waitForRequests()
  expect(storedValues.has('rememberuserData')).toBe(false)
})

// The password is filled in only if the remembered name equals the name of the last sign-in. Both
// therefore have to be taken from the same source: the server's name, or the typed address if that
// name is blank.
test.each([
  ['the email address if the server sends a blank name', ' ', 'robin@mail.example'],
  ["the server's user name", 'robin', 'robin'],
])('after a sign-in by email address, "Remember Me" fills in the password and %s', async (_case, sent, userName) => {
  // The password is available in any case, so an empty one in the form would mean that the two
  // names differ.
  const readPassword = jest.spyOn(passwordStorage, 'get').mockResolvedValue('any')
  operator.responses.set('authenticate', createAcceptedResponse(0, sent))
  const form = createForm(HOME)
  form.toggleRememberMe()
  await form.submit('robin@mail.example', 'any')
  expect(await form.loadInitialValues()).toEqual({ userName, password: 'any' })
  readPassword.mockRestore()
})

// The pairs count the messages and the openings of the settings. The first press gives 1 and 0,
// and the second gives 1 and 1, so the explanation isn't repeated when the settings open.
test('if location access is blocked, the first press explains the settings and the second opens them', async () => {
  installFakeClock()
  const openSettings = jest.spyOn(appControl, 'openAppSettings')
  const page = createForm(GEO_LOCATION_STATUS.GEO_PERMISSSION_BLOCKED)
  await page.submit('robin', 'any')
  expect([shownItems.length, openSettings.mock.calls.length]).toEqual([1, 0])
  jest.advanceTimersByTime(300)
  await page.submit('robin', 'any')
  expect([shownItems.length, openSettings.mock.calls.length]).toEqual([1, 1])
})

describe('auto-login at the next start', () => {
  // Runs after the outer `beforeEach`, which empties the storage. Each test in this group
  // therefore starts with the session 'old'.
  beforeEach(() => void storedValues.set('LoginInfo', JSON.stringify({ Session: 'old', userName: 'robin' })))

  // The stored token is sent once and then replaced by the one in the reply, which is why the
  // logout carries 'new'. After the sign-out, only the name is left, so the last auto-login ends
  // before it sends a request.
  test('signs in with the stored session, until the player signs out', async () => {
    operator.responses.set('getAuthResponse', createAcceptedResponse())
    expect(await autoLogin(createLocationCheck(HOME))).toBe('launcher')
    expect(getRequestedActions()).toEqual(['getAuthResponse Bearer old'])
    expect(processValues.bearerToken).toBe('new')
    signOut({ keepName: true })
    await waitForRequests()
    expect(getRequestedActions().slice(1)).toEqual(['logout Bearer new'])
    expect(await autoLogin(createLocationCheck(HOME))).toBe('authentication')
  })

  // The number of requests shows how far the attempt got. In a restricted place, there are two:
  // the sign-in and the logout that follows the refusal. If location access is denied, there are
  // none, so even a whitelisted player isn't let in.
  test.each<[string, GeoStatus, whitelisted: number, screen: string, shown: string[], requests: number]>([
    ['is in a restricted place', BANNED, 0, 'authentication', ['verdict 14'], 2],
    ['may play anywhere', BANNED, 1, 'launcher', [], 1],
    ['denies location access', 2, 1, 'authentication', ['verdict 2 Try again'], 0],
  ])('checks the location of a player who %s', async (_case, geoCode, whitelisted, screen, shown, requests) => {
    operator.responses.set('getAuthResponse', createAcceptedResponse(whitelisted))
    expect(await autoLogin(createLocationCheck(geoCode))).toBe(screen)
    await waitForRequests()
    expect(shownItems).toEqual(shown)
    expect(operator.requests).toHaveLength(requests)
  })

  // The code has to be recognised both in a normal reply and in one with an error status.
  test.each([200, 401])('reports an expired session once and keeps only the name (status %d)', async (status) => {
    operator.responses.set('getAuthResponse', createRefusedResponse(15107, status))
    expect(await autoLogin(createLocationCheck(HOME))).toBe('authentication')
    expect(shownItems).toEqual(['Session Expired! Please login again'])
    // The first attempt has deleted the tokens, so this one finds no session and returns without a
    // second popup. The name survives for the form.
    expect(await autoLogin(createLocationCheck(HOME))).toBe('authentication')
    expect(shownItems).toHaveLength(1)
    expect([...storedValues.values()].join()).toContain('robin')
  })

  // Matches a popup that contains the text and keeps the login, which the listener above marks
  // with the suffix.
  const createRetryOffer = (text: string): unknown => expect.stringMatching(`${text}.* Try again$`)
  // An empty list means that the sign-in opens without a popup, because the same session would be
  // refused again. The code counts for more than the status: 10047 is a refusal even with status
  // 500, while 503 offers another try even with status 200.
  test.each<[string, FakeResponse, shown: unknown[]]>([
    ['a refusal', { status: 403 }, []],
    ['a blocked account with status 500', createRefusedResponse(10047, 500), []],
    ['a technical error', createRefusedResponse(15500), [createRetryOffer('technical error')]],
    ['maintenance', createRefusedResponse(503), [createRetryOffer('performing some maintenance')]],
    [
      'a success without a player',
      { body: { success: true, firstCode: 10060 } },
      [createRetryOffer('Something went wrong')],
    ],
  ])('after %s, the sign-in opens and offers to try again only if that may help', async (_case, response, shown) => {
    operator.responses.set('getAuthResponse', response)
    expect(await autoLogin(createLocationCheck(HOME))).toBe('authentication')
    expect(shownItems).toEqual(shown)
  })

  test('shows an error and keeps the session if the server does not respond', async () => {
    operator.responses.set('getAuthResponse', 'silence')
    installFakeClock()
    const first = autoLogin(createLocationCheck(HOME))
    // This is the full timeout of the auto-login request.
    await advanceSeconds(15)
    expect(await first).toBe('authentication')
    expect(shownItems).toEqual([expect.stringContaining("We couldn't reach the server.")])
    // The session isn't known to be invalid, so it has to stay available for another try.
    expect([...storedValues.values()].join()).toContain('old')
  })
})
