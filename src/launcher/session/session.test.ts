import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { DataStorage } from '../core/DataStorage'
import { LauncherEventNames } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import {
  type FakeResponse,
  installFakeClock,
  installFakeStorage,
  advanceSeconds,
  waitForRequests,
  startFakeOperator,
} from '../testing/fakeOperator'
import { autoLogin } from './autoLogin'
import { HeartBeatHandler } from './HeartBeatHandler'
import { launchGame } from './launchGame'
import { type LoginResponse, navigateAfterAgentLogin, normalizeLoginResponse, updateSessionToken } from './loginState'
import { clearLoginState, signOut } from './signOut'

const storedValues = installFakeStorage()
const heartbeat = HeartBeatHandler.getInstance()
let operator: Awaited<ReturnType<typeof startFakeOperator>>
const emittedEvents: unknown[][] = []
const {
  CHANGE_SCREEN_EVENT,
  CHANGE_INAPP_SCREEN_EVENT,
  OPEN_GAME_SCREEN,
  SESSION_EXPIRED,
  SHOW_OVERLAY_LOADER: LOADER,
} = LauncherEventNames

beforeAll(async () => {
  operator = await startFakeOperator()
  for (const name of [CHANGE_SCREEN_EVENT, CHANGE_INAPP_SCREEN_EVENT, OPEN_GAME_SCREEN, SESSION_EXPIRED, LOADER]) {
    StaticKey.GLOBAL_EMITTER.on(name, (...values) => void emittedEvents.push([name, ...values]))
  }
})
afterAll(() => operator.stop())
beforeEach(() => {
  installFakeClock()
  storedValues.clear()
  operator.responses.clear()
  operator.requests.length = 0
  normalizeLoginResponse(loginResponse)
  emittedEvents.length = 0
})
afterEach(() => {
  heartbeat.stopHeartBeat()
  jest.useRealTimers()
})

const loginResponse: LoginResponse = {
  token: 'bearer1',
  authToken: 'auth1',
  passwordUpdate: true,
  userData: { username: 'marlow', userId: 7 },
}
/** Replies to a request that may succeed later, and the messages that the player reads. */
const serverProblems: [string, FakeResponse, message: string][] = [
  ['a server error', { status: 500, body: { success: false, errorCode: 500 } }, 'An Error Occurred'],
  ['maintenance', { body: { success: false, errorCode: 503 } }, 'We are performing some maintenance at the moment!'],
  ['maintenance with status 503', { status: 503, body: { errorCode: '205' } }, 'Game is under maintenance.'],
  [
    "maintenance of the operator's platform",
    { body: { success: false, firstCode: 15111 } },
    'Maintenance is completed',
  ],
]
/** Responses that don't show whether the server accepts the login. Most of them come from a proxy. */
const inconclusiveResponses: [string, FakeResponse][] = [
  ['a web page', { body: '<html>Welcome</html>' }],
  ['a web page with status 401', { status: 401, body: '<html>401</html>' }],
  ['an empty reply', {}],
  ['a reply without any known field', { body: { message: 'Welcome' } }],
  ['a reply that lacks the result', { body: { success: true, data: {} } }],
  ['an error status that is repeated as a code', { status: 502, body: { success: false, errorCode: 502 } }],
  ['a missing page', { status: 404 }],
  ['a request timeout', { status: 408, body: { success: false } }],
  ['a rate limit', { status: 429 }],
]
const createRetryEvent = (text: string) => [SESSION_EXPIRED, expect.stringContaining(text), undefined, true]
const unreachableEvent = createRetryEvent("couldn't reach the server")
const signInEvent = [CHANGE_SCREEN_EVENT, { screenName: 'authentication' }]
const getRequestedActions = () => operator.requests.map((request) => request.action)
const readStorage = () => JSON.stringify([...storedValues.values()])

describe('signing in', () => {
  test('uses a single token as both tokens, and the typed name if the server sends none', async () => {
    const record = normalizeLoginResponse({ authToken: 'only' }, { userName: 'typed' })
    expect(record).toMatchObject({ Session: 'only', autoLoginToken: 'only', userName: 'typed' })
    expect(processValues.bearerToken).toBe('only')
    await waitForRequests()
    expect(JSON.parse(storedValues.get('IsLoggedIn') ?? '')).toBe(true)
  })

  test('a verified security code replaces the stored session token, but not the bearer token', async () => {
    updateSessionToken('auth2')
    await waitForRequests()
    expect(readStorage()).not.toContain('auth1')
    expect(readStorage()).toContain('auth2')
    expect(processValues.loginData?.userData).toMatchObject({ authToken: 'auth2', autoLoginToken: 'auth2' })
    expect(processValues.bearerToken).toBe('bearer1')
  })

  test('a verified security code stores the login even if the player has signed out in another tab', async () => {
    await DataStorage.getInstance().setData('LoginInfo', { userName: 'marlow' })
    updateSessionToken('auth2')
    expect(await DataStorage.getInstance().getData('LoginInfo')).toMatchObject({ Session: 'auth2', userName: 'marlow' })
  })

  test.each<[string, LoginResponse, string]>([
    ['a demo player', { isDemoUser: true, securityExist: true, securityEnable: true }, 'launcher'],
    ['a player with a security code', { securityExist: true, securityEnable: true }, 'verification'],
    ['a player whose security code is turned off', { securityExist: true }, 'launcher'],
    ['a player who needs a security code', { securityEnable: true }, 'SetAuthentication'],
    ['a player with an initial password', {}, 'changepasswordScreen'],
    ['a player without a security code', { passwordUpdate: true }, 'launcher'],
  ])('%s continues to the correct page', (_case, response, page) => {
    const pages: string[] = []
    navigateAfterAgentLogin(response, (name) => void pages.push(name))
    for (const [, screen] of emittedEvents) pages.push((screen as { screenName: string }).screenName)
    expect(pages).toEqual([page])
  })
})

describe('auto-login', () => {
  test('signs in with the stored session and renews it', async () => {
    operator.responses.set('autoLoginAction', { body: { success: 1, data: { authToken: 'auth2' } } })
    expect(await autoLogin()).toBe('launcher')
    expect(operator.requests[0]?.body).toMatchObject({ authToken: 'auth1', userName: 'marlow' })
    expect(processValues.loginData?.userData).toMatchObject({ username: 'marlow', userId: 7 })
    await waitForRequests()
    expect(readStorage()).toContain('auth2')
  })

  test.each([
    ['the server refuses', () => operator.responses.set('autoLoginAction', { body: { success: false } }), 1],
    ['the server refuses with an error status', () => operator.responses.set('autoLoginAction', { status: 401 }), 1],
    [
      'the server refuses with status 500',
      () => operator.responses.set('autoLoginAction', { status: 500, body: { success: false, errorCode: 130 } }),
      1,
    ],
    [
      'the server refuses with status 401 and an unknown error',
      () => operator.responses.set('autoLoginAction', { status: 401, body: { success: false, errorCode: 124 } }),
      1,
    ],
    ['the security code was never entered', () => storedValues.set('SignInPending', 'true'), 0],
    ['auto-login is turned off', () => storedValues.set('_kx_alt', '1'), 0],
    ['no login is stored', () => storedValues.delete('LoginInfo'), 0],
  ])('the sign-in opens if %s', async (_case, prepare, requests) => {
    await waitForRequests()
    prepare()
    expect(await autoLogin()).toBe('authentication')
    expect(operator.requests).toHaveLength(requests)
    expect(emittedEvents).toEqual([])
  })

  test('on desktop, the login is kept until the window closes, but not stored', async () => {
    await waitForRequests()
    storedValues.clear()
    settings.desktopLayer = true
    normalizeLoginResponse(loginResponse)
    operator.responses.set('autoLoginAction', { body: { success: true, data: { authToken: 'auth2' } } })
    expect(await autoLogin()).toBe('launcher')
    await waitForRequests()
    settings.desktopLayer = false
    expect(storedValues.size).toBe(0)
  })

  test.each(inconclusiveResponses)('%s does not end the session: the player can try again', async (_case, response) => {
    operator.responses.set('autoLoginAction', response)
    expect(await autoLogin()).toBe('authentication')
    expect(emittedEvents).toEqual([unreachableEvent])
    expect(readStorage()).toContain('auth1')
  })

  test.each(serverProblems)(
    'after %s, the player reads the reason and can try again',
    async (_case, response, text) => {
      operator.responses.set('autoLoginAction', response)
      expect(await autoLogin()).toBe('authentication')
      expect(emittedEvents).toEqual([createRetryEvent(text)])
      expect(readStorage()).toContain('auth1')
    },
  )
})

describe('launching the game', () => {
  const clientParams = encodeURIComponent(JSON.stringify({ sessionId: 's1', serverConfig: { ws: 'ws' } }))
  const URL = `https://any/?clientParams=${clientParams}&gameParams=g`

  test('opens the game with its URL, the token and the first category', async () => {
    operator.responses.set('gameLaunchAction', { body: { success: true, data: { URL } } })
    processValues.bearerToken = ' bearer1 '
    await launchGame()
    expect(operator.requests[0]?.authorization).toBe('Bearer bearer1')
    expect(processValues).toMatchObject({
      isInGameScreen: true,
      hideGame: false,
      gameUrl: `${URL}&autoLoginToken=auth1&game_through=mobile&rnApp=true&V=1632397272818`,
      selectedIndexInGame: { id: 0, subCategoryId: null, midCategoryId: null },
    })
    expect(emittedEvents).toEqual([
      [LOADER, { show: true, text: 'Preparing Tables!' }],
      [OPEN_GAME_SCREEN, true],
    ])
  })

  test('starts the heartbeat, which keeps the session alive', async () => {
    operator.responses.set('gameLaunchAction', { body: { success: true, data: { URL } } })
    await launchGame()
    jest.advanceTimersByTime(115_000)
    await waitForRequests()
    expect(getRequestedActions()).toEqual(['gameLaunchAction', 'heartBeatAction'])
  })

  test.each([
    ['a refusal', { body: { success: false, errorCode: 141 } }],
    ['a refusal with an error status', { status: 403 }],
    ['a blocked account with status 500', { status: 500, body: { success: false, errorCode: 105 } }],
  ])('%s hides the loader and shows the "session expired" popup', async (_case, response) => {
    operator.responses.set('gameLaunchAction', response)
    await launchGame()
    expect(emittedEvents.slice(1)).toEqual([
      [LOADER, { show: false, text: '' }],
      [SESSION_EXPIRED, undefined, undefined, undefined],
    ])
  })

  test.each<[string, FakeResponse]>([
    ...inconclusiveResponses,
    ['a URL without a session', { body: { success: true, data: { URL: 'https://any/?gameParams=g' } } }],
  ])('%s does not end the session: the player can try again', async (_case, response) => {
    operator.responses.set('gameLaunchAction', response)
    await launchGame()
    expect(emittedEvents.at(-1)).toEqual(unreachableEvent)
    expect(readStorage()).toContain('auth1')
  })

  test.each(serverProblems)(
    'after %s, the player reads the reason and can try again',
    async (_case, response, text) => {
      operator.responses.set('gameLaunchAction', response)
      await launchGame()
      expect(emittedEvents.at(-1)).toEqual(createRetryEvent(text))
      expect(readStorage()).toContain('auth1')
    },
  )

  test('a reply that never arrives does not end the session', async () => {
    operator.responses.set('gameLaunchAction', 'silence')
    void launchGame()
    await advanceSeconds(30)
    expect(emittedEvents.at(-1)).toEqual(unreachableEvent)
  })

  test('deletes the stored login if the session has expired', async () => {
    operator.responses.set('gameLaunchAction', { status: 401, body: { errorCode: 132 } })
    await launchGame()
    await waitForRequests()
    expect(emittedEvents).toContainEqual([SESSION_EXPIRED, undefined, undefined, undefined])
    expect(storedValues.size).toBe(0)
  })

  test('deletes the login of a blocked account at once and opens the sign-in two seconds later', async () => {
    // Simulate a second tab that has signed in to the same account in the meantime.
    await DataStorage.getInstance().setData('LoginInfo', { Session: 'auth4', userName: 'marlow' })
    operator.responses.set('gameLaunchAction', { body: { success: true, errorCode: 105, data: { URL } } })
    await launchGame()
    expect(emittedEvents.at(-1)).toEqual([OPEN_GAME_SCREEN, true])
    await waitForRequests()
    expect(storedValues.size).toBe(0)
    jest.advanceTimersByTime(2000)
    expect(emittedEvents).toContainEqual([CHANGE_SCREEN_EVENT, { screenName: 'authentication' }])
  })

  test('late replies and timers do not affect the next player', async () => {
    operator.responses.set('gameLaunchAction', { body: { success: true, errorCode: 105, data: { URL } } })
    await launchGame()
    const second = launchGame()
    normalizeLoginResponse({ ...loginResponse, userData: { username: 'quill', userId: 8 } })
    emittedEvents.length = 0
    await second
    jest.advanceTimersByTime(2000)
    await waitForRequests()
    expect(emittedEvents).toEqual([])
    expect(readStorage()).toContain('quill')
  })
})

describe('the heartbeat', () => {
  const beat = () => heartbeat.sendHearBeatRequest()

  test('sends the first beat after 115 seconds, however often it was started', async () => {
    heartbeat.startHeartBeat()
    heartbeat.startHeartBeat()
    jest.advanceTimersByTime(114_999)
    await waitForRequests()
    expect(getRequestedActions()).toEqual([])
    jest.advanceTimersByTime(1)
    await waitForRequests()
    expect(getRequestedActions()).toEqual(['heartBeatAction'])
    expect(operator.requests[0]?.body).toEqual({ userId: 7, userName: 'marlow', sessionId: '' })
  })

  test('a reply renews the token and keeps the data about the player that it does not contain', async () => {
    operator.responses.set('heartBeatAction', {
      body: { success: true, data: { token: 'bearer2', userData: { username: null, vip: 1 } } },
    })
    await beat()
    expect(processValues.bearerToken).toBe('bearer2')
    expect(processValues.loginData).toMatchObject({
      passwordUpdate: true,
      userData: { username: 'marlow', userId: 7, autoLoginToken: 'auth1', vip: 1 },
    })
    operator.responses.set('heartBeatAction', { body: { success: true, data: { token: 12 } } })
    await beat()
    expect(processValues.bearerToken).toBe('bearer2')
  })

  test.each([
    ['a refused login', { status: 401 }],
    ['an expired session', { status: 401, body: { errorCode: 132 } }],
    ['an expired session with a server error', { status: 500, body: { errorCode: 160 } }],
    ['a blocked account with a server error', { status: 500, body: { errorCode: 105 } }],
    ['a deactivated account', { status: 400, body: { errorCode: 123 } }],
  ])('%s ends the session and is reported once', async (_case, response) => {
    operator.responses.set('heartBeatAction', response)
    heartbeat.startHeartBeat()
    await beat()
    expect(emittedEvents).toContainEqual(signInEvent)
    expect(emittedEvents.filter(([name]) => name === SESSION_EXPIRED)).toHaveLength(1)
    await waitForRequests()
    expect(storedValues.size).toBe(0)
    jest.advanceTimersByTime(115_000)
    await waitForRequests()
    expect(getRequestedActions()).toHaveLength(1)
  })

  test('stops when the session ends', async () => {
    heartbeat.startHeartBeat()
    clearLoginState()
    jest.advanceTimersByTime(115_000)
    await waitForRequests()
    expect(getRequestedActions()).toEqual([])
  })

  test('sends no beat while a popup reports a sign-in on another device', async () => {
    heartbeat.startHeartBeat()
    processValues.isLogOut = true
    jest.advanceTimersByTime(230_000)
    await waitForRequests()
    expect(getRequestedActions()).toEqual([])
  })

  test.each<[string, FakeResponse | 'offline']>([
    ['a lost network', 'offline'],
    ...inconclusiveResponses.filter(([name]) => name !== 'a reply that lacks the result'), // which is a valid heartbeat
    ...serverProblems.map(([name, response]): [string, FakeResponse] => [name, response]),
    ['a reply without data', { body: { success: false } }],
    ['a refusal that is not about the login', { status: 400, body: { success: false, errorCode: 108 } }],
  ])('%s does not end the session: the next beat is sent as usual', async (_case, response) => {
    const clientConfig = StaticKey.CLIENT_CONFIG_MODEL
    if (response === 'offline') StaticKey.CLIENT_CONFIG_MODEL = { services: { clientBaseUrl: 'http://127.0.0.1:1/' } }
    else operator.responses.set('heartBeatAction', response)
    heartbeat.startHeartBeat()
    await beat()
    StaticKey.CLIENT_CONFIG_MODEL = clientConfig
    expect(emittedEvents).toEqual([])
    expect(readStorage()).toContain('auth1')
    operator.requests.length = 0
    jest.advanceTimersByTime(115_000)
    await waitForRequests()
    expect(getRequestedActions()).toEqual(['heartBeatAction'])
  })

  test('ignores the reply to a beat that was sent before the sign-out', async () => {
    operator.responses.set('heartBeatAction', { status: 401 })
    const pendingBeat = beat()
    signOut({ keepName: true })
    normalizeLoginResponse(loginResponse)
    await pendingBeat
    expect(emittedEvents).toEqual([])
  })
})

describe('signing out', () => {
  test('clears the session at once, notifies the server with the old token, and keeps only the name', async () => {
    operator.responses.set('logoutAction', 'silence')
    heartbeat.startHeartBeat()
    signOut({ keepName: true })
    expect(processValues).toMatchObject({ loginData: undefined, bearerToken: undefined, gameUrl: '' })
    await waitForRequests()
    expect(operator.requests[0]).toMatchObject({
      authorization: 'Bearer bearer1',
      body: { userName: 'marlow', userId: 7 },
    })
    expect(readStorage()).toContain('marlow')
    expect(readStorage()).not.toContain('auth1')
    await advanceSeconds(1)
    expect(await autoLogin()).toBe('authentication')
  })

  test('keeps no token, even if a heartbeat has brought a new one', async () => {
    const data = { userData: { authToken: 'auth2' } }
    operator.responses.set('heartBeatAction', { body: { success: true, data } })
    await heartbeat.sendHearBeatRequest()
    signOut({ keepName: true })
    await waitForRequests()
    expect(readStorage()).not.toContain('auth')
  })

  test('deletes the login of the same player in a second tab too, unless the session was already over', async () => {
    const second = { Session: 'auth4', userName: 'marlow' }
    await DataStorage.getInstance().setData('LoginInfo', second)
    signOut({ keepName: true, isSessionOver: true })
    expect(await DataStorage.getInstance().getData('LoginInfo')).toEqual(second)
    signOut({ keepName: true })
    await waitForRequests()
    expect(readStorage()).not.toContain('auth')
  })

  test('keeps nothing after a change of code or password', async () => {
    signOut({ keepName: false })
    await waitForRequests()
    expect(readStorage()).not.toContain('marlow')
  })
})

test('a restarted or reloaded tab keeps its player after another player has signed in in a second tab', async () => {
  const afterReload = async () => {
    let result: unknown
    await jest.isolateModulesAsync(async () => {
      const login = await (await import('./autoLogin')).loadStoredLogin()
      result = { login, nameInForm: await (await import('./loginState')).loadLastUserName() }
    })
    return result
  }
  expect(await afterReload()).toMatchObject({ login: { userName: 'marlow' } })
  await DataStorage.getInstance().setData('LoginInfo', { Session: 'auth3', userName: 'robin' })
  expect(await autoLogin()).toBe('authentication')
  expect(getRequestedActions()).toEqual([])
  expect(await afterReload()).toEqual({ login: null, nameInForm: 'marlow' })
})

describe.each([
  ['signed in', { Session: 'auth3', userName: 'robin' }],
  ['signed in and out', { userName: 'robin' }],
])('another player who has %s in a second tab stays stored when this tab', (_case, robin) => {
  const expired = { status: 401, body: { errorCode: 132 } }
  test.each<[string, () => unknown]>([
    ['signs out', () => signOut({ keepName: true })],
    ['expires', () => heartbeat.sendHearBeatRequest()],
    ['verifies its security code late', () => updateSessionToken('auth2')],
  ])('%s', async (_case, action) => {
    await DataStorage.getInstance().setData('LoginInfo', robin)
    operator.responses.set('heartBeatAction', expired)
    await action()
    await waitForRequests()
    expect(await DataStorage.getInstance().getData('LoginInfo')).toEqual(robin)
  })
})
