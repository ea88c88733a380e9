import type { PackageInstaller } from '#shared/ApkAutoupdate'
import { environment } from '../core/environment'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { prefetchStartupStatus } from '../services/startupStatus'
import { agentFlow, type SignInFlow } from '../session/signInFlow'
import {
  installFakeClock,
  installFakeStorage,
  advanceSeconds,
  waitForRequests,
  startFakeOperator,
} from '../testing/fakeOperator'
import { PreloaderController } from './PreloaderController'

const storedValues = installFakeStorage()
let operator: Awaited<ReturnType<typeof startFakeOperator>>
beforeAll(async () => {
  operator = await startFakeOperator()
  environment.multiDomainConfig = { root_url: `${operator.origin}/`, future_root_list: [] }
  environment.agentRootConfigUrl = 'root'
})
afterAll(() => operator.stop())
beforeEach(() => {
  installFakeClock()
  storedValues.clear()
  operator.answers.clear()
  operator.answers.set('/root', { body: { root_url: `${operator.origin}/`, client_config_path: 'client' } })
})
afterEach(() => jest.useRealTimers())

const setClientConfig = (more = {}) =>
  operator.answers.set('/client', { body: { services: { clientBaseUrl: `${operator.origin}/api/` }, ...more } })
const createUpdateConfig = (version: string) => ({
  appDetails: { apk: { version, releaseNotes: ['New'] }, appDownloadURL: 'http://a/b.apk' },
})

function startPreloader(packages?: PackageInstaller, road?: SignInFlow) {
  const changeToMainScreen = jest.fn()
  const showTooltip = jest.fn()
  const [fetchGame, prepareSignIn] = [jest.fn(), jest.fn()]
  const ports = { changeToMainScreen, fetchGame, prepareSignIn, showTooltip }
  return { preloader: new PreloaderController(ports, road, packages), ...ports }
}

const steps = {
  bar: (preloader: PreloaderController) => preloader.onProgressCompleted(),
  logo: (preloader: PreloaderController) => preloader.onPreLoaderCompleted(),
  login: () => waitForRequests(),
}
test.each([
  ['bar', 'logo', 'login'],
  ['bar', 'login', 'logo'],
  ['login', 'logo', 'bar'],
] as const)('opens the first screen once, after %s, %s and %s have finished', async (...order) => {
  setClientConfig()
  const { preloader, changeToMainScreen } = startPreloader()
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
  ['preloads the tables', 'with a stored login', { Session: 'token' }, true],
  ['pre-renders the sign-in', 'without a stored login', null, false],
])('%s for a player %s', async (_what, _who, login, isSigningIn) => {
  setClientConfig()
  if (login) storedValues.set(LauncherStorageKeys.LOGIN_INFO, JSON.stringify(login))
  const { preloader, fetchGame, prepareSignIn } = startPreloader()
  await preloader.load()
  expect([fetchGame, prepareSignIn].map(({ mock }) => mock.calls.length)).toEqual(isSigningIn ? [1, 0] : [0, 1])
  expect(preloader.view.current).toMatchObject({ kind: 'startUp', isSigningIn })
})

test('the first load uses the prefetched configuration, a second one requests it again', async () => {
  setClientConfig()
  operator.seen.length = 0
  const { preloader } = startPreloader()
  prefetchStartupStatus()
  await preloader.load()
  expect(operator.seen.map(({ action }) => action)).toEqual(['/root', '/client'])
  await preloader.load()
  expect(operator.seen).toHaveLength(4)
})

test('the start-up can be retried after the server was unreachable', async () => {
  operator.answers.set('/root', { status: 500 })
  const { preloader } = startPreloader()
  void preloader.load()
  await advanceSeconds(7)
  expect(preloader.view.current).toEqual({ kind: 'configError', isRetrying: false })
  setClientConfig()
  operator.answers.set('/root', { body: { root_url: `${operator.origin}/`, client_config_path: 'client' } })
  const again = preloader.load()
  expect(preloader.view.current).toEqual({ kind: 'configError', isRetrying: true })
  await again
  expect(preloader.view.current).toEqual({ kind: 'startUp', appStatusProgress: 100, isSigningIn: false })
})

test.each(['loadStatus', 'autoLogin'] as const)('the start-up can be retried after "%s" has failed', async (step) => {
  setClientConfig()
  const road = { ...agentFlow, [step]: () => Promise.reject(new Error('broken')) }
  const { preloader } = startPreloader(undefined, road)
  await preloader.load()
  expect(preloader.view.current).toEqual({ kind: 'clientConfigError', isRetrying: false })
  road[step] = agentFlow[step] as () => Promise<never>
  await preloader.load()
  expect(preloader.view.current).toMatchObject({ kind: 'startUp', appStatusProgress: 100 })
})

test.each([
  ['clientConfigError', { services: {} }],
  ['maintenance', { maintenanceDetails: { isUnderMaintenance: true } }],
  ['update', createUpdateConfig('99.0')],
  ['startUp', createUpdateConfig('1.0.9')],
])('shows the view "%s" that the client configuration asks for', async (kind, settings) => {
  setClientConfig(settings)
  const { preloader } = startPreloader()
  await preloader.load()
  expect(preloader.view.current.kind).toBe(kind)
})

test('accepts a single release note that is not in a list', async () => {
  setClientConfig({ appDetails: { apk: { version: '99.0', releaseNotes: 'Faster tables' } } })
  const { preloader } = startPreloader()
  await preloader.load()
  expect(preloader.view.current).toMatchObject({ updateInfo: { releaseNotes: ['Faster tables'] } })
})

test.each([
  { what: 'the download fails', place: null, isOpened: false, fetched: 2, opened: 0, complaints: 2 },
  { what: 'the phone has no installer', place: 'NewApp.apk', isOpened: false, fetched: 2, opened: 2, complaints: 2 },
  {
    what: 'the player has closed the installer',
    place: 'NewApp.apk',
    isOpened: true,
    fetched: 1,
    opened: 2,
    complaints: 0,
  },
])('"Proceed" reappears if $what', async ({ place, isOpened, fetched, opened, complaints }) => {
  setClientConfig(createUpdateConfig('99.0'))
  const download = jest.fn(async (_url: string, _name: string, report: (share: number) => void) => {
    report(0.505)
    return place
  })
  const install = jest.fn(async () => isOpened)
  const { preloader, showTooltip } = startPreloader({ hasPackages: true, download, install })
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
