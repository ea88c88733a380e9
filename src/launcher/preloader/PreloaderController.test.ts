import type { Packages } from '#shared/ApkAutoupdate'
import { environment } from '../core/environment'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { askForNews } from '../services/startNews'
import { agentRoad, type Road } from '../session/roads'
import { fakeClock, freshDevice, passSeconds, settle, startOperator } from '../testing/startOperator'
import { PreloaderController } from './PreloaderController'

const kept = freshDevice()
let operator: Awaited<ReturnType<typeof startOperator>>
beforeAll(async () => {
  operator = await startOperator()
  environment.multiDomainConfig = { root_url: `${operator.origin}/`, future_root_list: [] }
  environment.agentRootConfigUrl = 'root'
})
afterAll(() => operator.stop())
beforeEach(() => {
  fakeClock()
  kept.clear()
  operator.answers.clear()
  operator.answers.set('/root', { body: { root_url: `${operator.origin}/`, client_config_path: 'client' } })
})
afterEach(() => jest.useRealTimers())

const configure = (more = {}) =>
  operator.answers.set('/client', { body: { services: { clientBaseUrl: `${operator.origin}/api/` }, ...more } })
const offer = (version: string) => ({
  appDetails: { apk: { version, releaseNotes: ['New'] }, appDownloadURL: 'http://a/b.apk' },
})

function start(packages?: Packages, road?: Road) {
  const changeToMainScreen = jest.fn()
  const showTooltip = jest.fn()
  const [fetchGame, prepareSignIn] = [jest.fn(), jest.fn()]
  const ports = { changeToMainScreen, fetchGame, prepareSignIn, showTooltip }
  return { preloader: new PreloaderController(ports, road, packages), ...ports }
}

const steps = {
  bar: (preloader: PreloaderController) => preloader.onProgressCompleted(),
  logo: (preloader: PreloaderController) => preloader.onPreLoaderCompleted(),
  login: () => settle(),
}
test.each([
  ['bar', 'logo', 'login'],
  ['bar', 'login', 'logo'],
  ['login', 'logo', 'bar'],
] as const)('the last of %s, %s and %s opens the first screen, once', async (...order) => {
  configure()
  const { preloader, changeToMainScreen } = start()
  const load = preloader.load()
  if (order[0] === 'login') await load
  for (const step of order) {
    expect(changeToMainScreen).not.toHaveBeenCalled()
    await steps[step](preloader)
  }
  await load
  preloader.onProgressCompleted()
  expect(changeToMainScreen.mock.calls).toEqual([[{ screenName: 'authentication' }]])
})

test.each([
  ['the tables come', 'has signed in before', { Session: 'token' }, true],
  ['the sign-in is drawn', 'is new', null, false],
])('%s at once for a player who %s', async (_what, _who, login, isSigningIn) => {
  configure()
  if (login) kept.set(LauncherStorageKeys.LOGIN_INFO, JSON.stringify(login))
  const { preloader, fetchGame, prepareSignIn } = start()
  await preloader.load()
  expect([fetchGame, prepareSignIn].map(({ mock }) => mock.calls.length)).toEqual(isSigningIn ? [1, 0] : [0, 1])
  expect(preloader.view.current).toMatchObject({ kind: 'startUp', isSigningIn })
})

test('the first screen takes the settings that are under way, a second try asks anew', async () => {
  configure()
  operator.seen.length = 0
  const { preloader } = start()
  askForNews()
  await preloader.load()
  expect(operator.seen.map(({ action }) => action)).toEqual(['/root', '/client'])
  await preloader.load()
  expect(operator.seen).toHaveLength(4)
})

test('a server that cannot be reached can be asked again', async () => {
  operator.answers.set('/root', { status: 500 })
  const { preloader } = start()
  void preloader.load()
  await passSeconds(7)
  expect(preloader.view.current).toEqual({ kind: 'configError', isRetrying: false })
  configure()
  operator.answers.set('/root', { body: { root_url: `${operator.origin}/`, client_config_path: 'client' } })
  const again = preloader.load()
  expect(preloader.view.current).toEqual({ kind: 'configError', isRetrying: true })
  await again
  expect(preloader.view.current).toEqual({ kind: 'startUp', appStatusProgress: 100, isSigningIn: false })
})

test.each(['takeNews', 'autoLogin'] as const)('a start that breaks at "%s" can be tried again', async (step) => {
  configure()
  const road = { ...agentRoad, [step]: () => Promise.reject(new Error('broken')) }
  const { preloader } = start(undefined, road)
  await preloader.load()
  expect(preloader.view.current).toEqual({ kind: 'clientConfigError', isRetrying: false })
  road[step] = agentRoad[step] as () => Promise<never>
  await preloader.load()
  expect(preloader.view.current).toMatchObject({ kind: 'startUp', appStatusProgress: 100 })
})

test.each([
  ['clientConfigError', { services: {} }],
  ['maintenance', { maintenanceDetails: { isUnderMaintenance: true } }],
  ['update', offer('99.0')],
  ['startUp', offer('1.0.9')],
])('the operator leads to the view "%s"', async (kind, settings) => {
  configure(settings)
  const { preloader } = start()
  await preloader.load()
  expect(preloader.view.current.kind).toBe(kind)
})

test('a single release note may come without a list', async () => {
  configure({ appDetails: { apk: { version: '99.0', releaseNotes: 'Faster tables' } } })
  const { preloader } = start()
  await preloader.load()
  expect(preloader.view.current).toMatchObject({ updateInfo: { releaseNotes: ['Faster tables'] } })
})

test.each([
  { what: 'no package has come', place: null, isOpened: false, fetched: 2, opened: 0, complaints: 2 },
  { what: 'the phone has no installer', place: 'NewApp.apk', isOpened: false, fetched: 2, opened: 2, complaints: 2 },
  {
    what: 'the player has sent the installer away',
    place: 'NewApp.apk',
    isOpened: true,
    fetched: 1,
    opened: 2,
    complaints: 0,
  },
])('"Proceed" is there again when $what', async ({ place, isOpened, fetched, opened, complaints }) => {
  configure(offer('99.0'))
  const download = jest.fn(async (_url: string, _name: string, report: (share: number) => void) => {
    report(0.505)
    return place
  })
  const install = jest.fn(async () => isOpened)
  const { preloader, showTooltip } = start({ hasPackages: true, download, install })
  await preloader.load()
  const isOffered = () => (preloader.view.current as { resetAppUpdate?: boolean }).resetAppUpdate
  for (const _press of [1, 2]) {
    const update = Promise.all([preloader.onUpdateApp(true), preloader.onUpdateApp(true)]) // two quick taps count once
    expect(isOffered()).toBe(false)
    await update
    expect(isOffered()).toBe(true)
  }
  expect([download, install, showTooltip].map(({ mock }) => mock.calls.length)).toEqual([fetched, opened, complaints])
})
