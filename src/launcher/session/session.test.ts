import { processValues } from '#shared/processValues'
import { DataStorage } from '../core/DataStorage'
import { LauncherEventNames } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { type Answer, fakeClock, freshDevice, passSeconds, settle, startOperator } from '../testing/startOperator'
import { autoLogin } from './autoLogin'
import { HeartBeatHandler } from './HeartBeatHandler'
import { launchGame } from './launchGame'
import { type LoginAnswer, navigateAfterAgentLogin, normalizeLoginResponse, updateSessionToken } from './loginState'
import { forgetLogin, signOut } from './signOut'

const kept = freshDevice()
const heartbeat = HeartBeatHandler.getInstance()
let operator: Awaited<ReturnType<typeof startOperator>>
const said: unknown[][] = []
const {
  CHANGE_SCREEN_EVENT,
  CHANGE_INAPP_SCREEN_EVENT,
  OPEN_GAME_SCREEN,
  SESSION_EXPIRED,
  SHOW_OVERLAY_LOADER: LOADER,
} = LauncherEventNames

beforeAll(async () => {
  operator = await startOperator()
  for (const name of [CHANGE_SCREEN_EVENT, CHANGE_INAPP_SCREEN_EVENT, OPEN_GAME_SCREEN, SESSION_EXPIRED, LOADER]) {
    StaticKey.GLOBAL_EMITTER.on(name, (...values) => void said.push([name, ...values]))
  }
})
afterAll(() => operator.stop())
beforeEach(() => {
  fakeClock()
  kept.clear()
  operator.answers.clear()
  operator.seen.length = 0
  normalizeLoginResponse(marlow)
  said.length = 0
})
afterEach(() => {
  heartbeat.stopHeartBeat()
  jest.useRealTimers()
})

const marlow: LoginAnswer = {
  token: 'bearer1',
  authToken: 'auth1',
  passwordUpdate: true,
  userData: { username: 'marlow', userId: 7 },
}
const toSignIn = [CHANGE_SCREEN_EVENT, { screenName: 'authentication' }]
const asked = () => operator.seen.map((one) => one.action)
const everythingKept = () => JSON.stringify([...kept.values()])

describe('signing in', () => {
  test('one token serves as both, and a name that the server leaves out is the typed one', async () => {
    const record = normalizeLoginResponse({ authToken: 'only' }, { userName: 'typed' })
    expect(record).toMatchObject({ Session: 'only', autoLoginToken: 'only', userName: 'typed' })
    expect(processValues.bearerToken).toBe('only')
    await settle()
    expect(JSON.parse(kept.get('IsLoggedIn') ?? '')).toBe(true)
  })

  test('a verified code renews the stored session and leaves the bearer token', async () => {
    updateSessionToken('auth2')
    await settle()
    expect(everythingKept()).not.toContain('auth1')
    expect(everythingKept()).toContain('auth2')
    expect(processValues.loginData?.userData).toMatchObject({ authToken: 'auth2', autoLoginToken: 'auth2' })
    expect(processValues.bearerToken).toBe('bearer1')
  })

  test('a verified code keeps the login also where the same player has signed out in another tab', async () => {
    await DataStorage.getInstance().setData('LoginInfo', { userName: 'marlow' })
    updateSessionToken('auth2')
    expect(await DataStorage.getInstance().getData('LoginInfo')).toMatchObject({ Session: 'auth2', userName: 'marlow' })
  })

  test.each<[string, LoginAnswer, string]>([
    ['a demo player', { isDemoUser: true, securityExist: true, securityEnable: true }, 'launcher'],
    ['a player with a code', { securityExist: true, securityEnable: true }, 'verification'],
    ['a player whose code is switched off', { securityExist: true }, 'launcher'],
    ['a player who needs a code', { securityEnable: true }, 'SetAuthentication'],
    ['a player with a given password', {}, 'changepasswordScreen'],
    ['a player without a code', { passwordUpdate: true }, 'launcher'],
  ])('%s goes on to his page', (_who, answer, page) => {
    const pages: string[] = []
    navigateAfterAgentLogin(answer, (name) => void pages.push(name))
    for (const [, screen] of said) pages.push((screen as { screenName: string }).screenName)
    expect(pages).toEqual([page])
  })
})

describe('signing in again at the next start', () => {
  test('the stored session opens the account and is renewed', async () => {
    operator.answers.set('autoLoginAction', { body: { success: 1, data: { authToken: 'auth2' } } })
    expect(await autoLogin()).toBe('launcher')
    expect(operator.seen[0]?.body).toMatchObject({ authToken: 'auth1', userName: 'marlow' })
    expect(processValues.loginData?.userData).toMatchObject({ username: 'marlow', userId: 7 })
    await settle()
    expect(everythingKept()).toContain('auth2')
  })

  test.each([
    ['the server refuses', () => operator.answers.set('autoLoginAction', { body: { success: false } }), 1],
    ['the answer is empty', () => operator.answers.set('autoLoginAction', { body: { success: true } }), 1],
    ['the security code is still to come', () => kept.set('SignInPending', 'true'), 0],
    ['the app was told to ask', () => kept.set('_kx_alt', '1'), 0],
    ['nobody is known', () => kept.delete('LoginInfo'), 0],
  ])('the sign-in opens when %s', async (_why, prepare, requests) => {
    await settle()
    prepare()
    expect(await autoLogin()).toBe('authentication')
    expect(operator.seen).toHaveLength(requests)
  })
})

describe('the way to the tables', () => {
  const clientParams = encodeURIComponent(JSON.stringify({ sessionId: 's1', serverConfig: { ws: 'ws' } }))
  const URL = `https://any/?clientParams=${clientParams}&gameParams=g`

  test('a launch opens the game with its address, the token and the first category', async () => {
    operator.answers.set('gameLaunchAction', { body: { success: true, data: { URL } } })
    processValues.bearerToken = ' bearer1 '
    await launchGame()
    expect(operator.seen[0]?.authorization).toBe('Bearer bearer1')
    expect(processValues).toMatchObject({
      isInGameScreen: true,
      hideGame: false,
      gameUrl: `${URL}&autoLoginToken=auth1&game_through=mobile&rnApp=true&V=1632397272818`,
      selectedIndexInGame: { id: 0, subCategoryId: null, midCategoryId: null },
    })
    expect(said).toEqual([
      [LOADER, { show: true, text: 'Preparing Tables!' }],
      [OPEN_GAME_SCREEN, true],
    ])
  })

  test.each([
    ['a refusal', { body: { success: false, errorCode: 141 } }],
    ['a refusal by its status', { status: 403 }],
    ['no address', { body: { success: true, data: {} } }],
    ['an address without a session', { body: { success: true, data: { URL: 'https://any/?gameParams=g' } } }],
  ])('%s takes the loader away and says so', async (_fault, answer) => {
    operator.answers.set('gameLaunchAction', answer)
    await launchGame()
    expect(said.slice(1)).toEqual([
      [LOADER, { show: false, text: '' }],
      [SESSION_EXPIRED, undefined, undefined],
    ])
  })

  test.each<[string, Answer]>([
    ['an answer that never comes', 'silence'],
    ['a server that is down', { status: 502 }],
    ['a request that took too long', { status: 408 }],
    ['a server that is asked too often', { status: 429 }],
  ])('%s is no end of the session: the login stays for the next start', async (_fault, answer) => {
    operator.answers.set('gameLaunchAction', answer)
    void launchGame()
    await passSeconds(30)
    expect(said.at(-1)).toEqual([
      SESSION_EXPIRED,
      expect.stringContaining('could not reach the server'),
      undefined,
      true,
    ])
    expect(everythingKept()).toContain('auth1')
  })

  test('an expired session loses its stored login', async () => {
    operator.answers.set('gameLaunchAction', { status: 401, body: { errorCode: 132 } })
    await launchGame()
    await settle()
    expect(said).toContainEqual([SESSION_EXPIRED, undefined, undefined])
    expect(kept.size).toBe(0)
  })

  test('a blocked account is forgotten at once and back at the sign-in two seconds later', async () => {
    // A second tab has signed in to it since.
    await DataStorage.getInstance().setData('LoginInfo', { Session: 'auth4', userName: 'marlow' })
    operator.answers.set('gameLaunchAction', { body: { success: true, errorCode: 105, data: { URL } } })
    await launchGame()
    expect(said.at(-1)).toEqual([OPEN_GAME_SCREEN, true])
    await settle()
    expect(kept.size).toBe(0)
    jest.advanceTimersByTime(2000)
    expect(said).toContainEqual([CHANGE_SCREEN_EVENT, { screenName: 'authentication' }])
  })

  test('neither a late answer nor a late timer reaches the next player', async () => {
    operator.answers.set('gameLaunchAction', { body: { success: true, errorCode: 105, data: { URL } } })
    await launchGame()
    const second = launchGame()
    normalizeLoginResponse({ ...marlow, userData: { username: 'quill', userId: 8 } })
    said.length = 0
    await second
    jest.advanceTimersByTime(2000)
    await settle()
    expect(said).toEqual([])
    expect(everythingKept()).toContain('quill')
  })
})

describe('the heartbeat', () => {
  const beat = () => heartbeat.sendHearBeatRequest()

  test('the first beat goes out after 115 seconds, however often it was started', async () => {
    heartbeat.startHeartBeat()
    heartbeat.startHeartBeat()
    jest.advanceTimersByTime(114_999)
    await settle()
    expect(asked()).toEqual([])
    jest.advanceTimersByTime(1)
    await settle()
    expect(asked()).toEqual(['heartBeatAction'])
    expect(operator.seen[0]?.body).toEqual({ userId: 7, userName: 'marlow', sessionId: '' })
  })

  test('a beat renews the token and keeps what it does not repeat', async () => {
    operator.answers.set('heartBeatAction', {
      body: { success: true, data: { token: 'bearer2', userData: { username: null, vip: 1 } } },
    })
    await beat()
    expect(processValues.bearerToken).toBe('bearer2')
    expect(processValues.loginData).toMatchObject({
      passwordUpdate: true,
      userData: { username: 'marlow', userId: 7, autoLoginToken: 'auth1', vip: 1 },
    })
    operator.answers.set('heartBeatAction', { body: { success: true, data: { token: 12 } } })
    await beat()
    expect(processValues.bearerToken).toBe('bearer2')
  })

  test.each([
    ['an error status', { status: 500 }],
    ['an expired session', { status: 401, body: { errorCode: 132 } }],
    ['an empty answer', {}],
  ])('%s ends the session and says so once', async (_what, answer) => {
    operator.answers.set('heartBeatAction', answer)
    heartbeat.startHeartBeat()
    await beat()
    expect(said).toContainEqual(toSignIn)
    expect(said.filter(([name]) => name === SESSION_EXPIRED)).toHaveLength(1)
    await settle()
    expect(kept.size).toBe(0)
    jest.advanceTimersByTime(115_000)
    await settle()
    expect(asked()).toHaveLength(1)
  })

  test('whose session is over, sends no more beats', async () => {
    heartbeat.startHeartBeat()
    forgetLogin()
    jest.advanceTimersByTime(115_000)
    await settle()
    expect(asked()).toEqual([])
  })

  test('no beat takes the popup away that says he has signed in elsewhere', async () => {
    heartbeat.startHeartBeat()
    processValues.isLogOut = true
    jest.advanceTimersByTime(230_000)
    await settle()
    expect(asked()).toEqual([])
  })

  test('a lost network or an answer without data ends nothing', async () => {
    operator.answers.set('heartBeatAction', { body: { success: false } })
    await beat()
    const home = StaticKey.CLIENT_CONFIG_MODEL
    StaticKey.CLIENT_CONFIG_MODEL = { services: { clientBaseUrl: 'http://127.0.0.1:1/' } }
    await beat()
    StaticKey.CLIENT_CONFIG_MODEL = home
    expect(said).toEqual([])
  })

  test('a beat that was under way at the sign-out changes nothing', async () => {
    operator.answers.set('heartBeatAction', { status: 401 })
    const late = beat()
    signOut({ keepName: true })
    normalizeLoginResponse(marlow)
    await late
    expect(said).toEqual([])
  })
})

describe('signing out', () => {
  test('clears the session at once, tells the server with its old token, and keeps the name alone', async () => {
    operator.answers.set('logoutAction', 'silence')
    heartbeat.startHeartBeat()
    signOut({ keepName: true })
    expect(processValues).toMatchObject({ loginData: undefined, bearerToken: undefined, gameUrl: '' })
    await settle()
    expect(operator.seen[0]).toMatchObject({ authorization: 'Bearer bearer1', body: { userName: 'marlow', userId: 7 } })
    expect(everythingKept()).toContain('marlow')
    expect(everythingKept()).not.toContain('auth1')
    await passSeconds(1)
    expect(await autoLogin()).toBe('authentication')
  })

  test('leaves nothing that opens the account, also after a beat that has named another token', async () => {
    const data = { userData: { authToken: 'auth2' } }
    operator.answers.set('heartBeatAction', { body: { success: true, data } })
    await heartbeat.sendHearBeatRequest()
    signOut({ keepName: true })
    await settle()
    expect(everythingKept()).not.toContain('auth')
  })

  test('closes the account also where a second tab has signed in to it, but not when its own session is over', async () => {
    const second = { Session: 'auth4', userName: 'marlow' }
    await DataStorage.getInstance().setData('LoginInfo', second)
    signOut({ keepName: true, isOver: true })
    expect(await DataStorage.getInstance().getData('LoginInfo')).toEqual(second)
    signOut({ keepName: true })
    await settle()
    expect(everythingKept()).not.toContain('auth')
  })

  test('after a new code or password nothing stays', async () => {
    signOut({ keepName: false })
    await settle()
    expect(everythingKept()).not.toContain('marlow')
  })
})

test('a page that starts anew, or is loaded anew, asks for its own player when somebody else has signed in beside it', async () => {
  const afterReload = async () => {
    let found: unknown
    await jest.isolateModulesAsync(async () => {
      const login = await (await import('./autoLogin')).storedLogin()
      found = { login, nameInForm: await (await import('./loginState')).lastUserName() }
    })
    return found
  }
  expect(await afterReload()).toMatchObject({ login: { userName: 'marlow' } })
  await DataStorage.getInstance().setData('LoginInfo', { Session: 'auth3', userName: 'robin' })
  expect(await autoLogin()).toBe('authentication')
  expect(asked()).toEqual([])
  expect(await afterReload()).toEqual({ login: null, nameInForm: 'marlow' })
})

describe.each([
  ['signed in', { Session: 'auth3', userName: 'robin' }],
  ['signed in and out', { userName: 'robin' }],
])('whoever has %s since in another tab keeps his record when this one', (_since, robin) => {
  const expired = { status: 401, body: { errorCode: 132 } }
  test.each<[string, () => unknown]>([
    ['signs out', () => signOut({ keepName: true })],
    ['has expired', () => heartbeat.sendHearBeatRequest()],
    ['enters its code late', () => updateSessionToken('auth2')],
  ])('%s', async (_what, act) => {
    await DataStorage.getInstance().setData('LoginInfo', robin)
    operator.answers.set('heartBeatAction', expired)
    await act()
    await settle()
    expect(await DataStorage.getInstance().getData('LoginInfo')).toEqual(robin)
  })
})
