import type { PackageInstaller } from '#shared/ApkAutoupdate'
import { environment } from '../core/environment'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { SCREEN_NAMES } from '../core/screenNames'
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
  operator.responses.clear()
  operator.responses.set('/root', { body: { root_url: `${operator.origin}/`, client_config_path: 'client' } })
})
afterEach(() => jest.useRealTimers())

const setClientConfig = (changes = {}) =>
  operator.responses.set('/client', {
    body: { services: { clientBaseUrl: `${operator.origin}/api/` }, ...changes },
  })
const createUpdateConfig = (version: string) => ({
  appDetails: { apk: { version, releaseNotes: ['New'] }, appDownloadURL: 'http://a/b.apk' },
})

function startPreloader(packages?: PackageInstaller, flow?: SignInFlow) {
  const changeToMainScreen = jest.fn()
  const showTooltip = jest.fn()
  const [hideLogo, fetchGame, prepareSignIn] = [jest.fn(), jest.fn(), jest.fn()]
  const callbacks = { changeToMainScreen, hideLogo, fetchGame, prepareSignIn, showTooltip }
  return { preloader: new PreloaderController(callbacks, flow, packages), ...callbacks }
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

test('launches the game of a signed-in player behind the logo', async () => {
  setClientConfig()
  const flow = { ...agentFlow, autoLogin: async () => SCREEN_NAMES.LAUNCHER }
  const { preloader, changeToMainScreen, hideLogo } = startPreloader(undefined, flow)
  await preloader.load()
  preloader.onProgressCompleted()
  expect(changeToMainScreen.mock.calls).toEqual([[{ screenName: 'launcher' }]])
  expect(hideLogo).not.toHaveBeenCalled()
  preloader.onPreLoaderCompleted()
  expect(hideLogo).toHaveBeenCalled()
  expect(changeToMainScreen).toHaveBeenCalledTimes(1)
})

test.each([
  ['preloads the tables', 'with a stored login', { Session: 'token' }, true],
  ['pre-renders the sign-in', 'without a stored login', null, false],
])('%s for a player %s', async (_action, _player, login, isSigningIn) => {
  setClientConfig()
  if (login) storedValues.set(LauncherStorageKeys.LOGIN_INFO, JSON.stringify(login))
  const { preloader, fetchGame, prepareSignIn } = startPreloader()
  await preloader.load()
  expect([fetchGame, prepareSignIn].map(({ mock }) => mock.calls.length)).toEqual(isSigningIn ? [1, 0] : [0, 1])
  expect(preloader.view.current).toMatchObject({ kind: 'startUp', isSigningIn })
})

test('the first load uses the prefetched configuration, a second one requests it again', async () => {
  setClientConfig()
  operator.requests.length = 0
  const { preloader } = startPreloader()
  prefetchStartupStatus()
  await preloader.load()
  expect(operator.requests.map(({ action }) => action)).toEqual(['/root', '/client'])
  await preloader.load()
  expect(operator.requests).toHaveLength(4)
})

test('the start-up can be retried after the server was unreachable', async () => {
  operator.responses.set('/root', { status: 500 })
  const { preloader } = startPreloader()
  void preloader.load()
  await advanceSeconds(7)
  expect(preloader.view.current).toEqual({ kind: 'configError', isRetrying: false })
  setClientConfig()
  operator.responses.set('/root', { body: { root_url: `${operator.origin}/`, client_config_path: 'client' } })
  const retry = preloader.load()
  expect(preloader.view.current).toEqual({ kind: 'configError', isRetrying: true })
  await retry
  expect(preloader.view.current).toEqual({ kind: 'startUp', appStatusProgress: 100, isSigningIn: false })
})

test.each(['loadStatus', 'autoLogin'] as const)('the start-up can be retried after "%s" has failed', async (step) => {
  setClientConfig()
  const flow = { ...agentFlow, [step]: () => Promise.reject(new Error('broken')) }
  const { preloader } = startPreloader(undefined, flow)
  await preloader.load()
  expect(preloader.view.current).toEqual({ kind: 'clientConfigError', isRetrying: false })
  flow[step] = agentFlow[step] as () => Promise<never>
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
  ['the URL in the client configuration', 'http://a/b.apk', 'http://a/b.apk'],
  ['the default URL if the client configuration contains none', undefined, environment.agentApkDownloadUrl],
])('forces the player to update, and downloads the package from %s', async (_case, appDownloadURL, url) => {
  setClientConfig({ appDetails: { apk: { version: '99.0' }, appDownloadURL } })
  const download = jest.fn(async () => null)
  const { preloader } = startPreloader({ hasPackages: true, download, install: async () => true })
  await preloader.load()
  expect(preloader.view.current).toMatchObject({ forceUpdate: true })
  await preloader.onUpdateApp(true)
  expect(download).toHaveBeenCalledWith(url, 'NewApp.apk', expect.any(Function))
})

test.each([
  { what: 'the download fails', uri: null, isInstallerOpened: false, downloads: 3, installs: 0, errors: 3 },
  {
    what: 'the phone has no installer',
    uri: 'NewApp.apk',
    isInstallerOpened: false,
    downloads: 3,
    installs: 3,
    errors: 3,
  },
  {
    what: 'the player has closed the installer',
    uri: 'NewApp.apk',
    isInstallerOpened: true,
    downloads: 2, // The second try reuses the file. The third doesn't, because the file may be broken.
    installs: 3,
    errors: 0,
  },
])('"Proceed" reappears if $what', async ({ uri, isInstallerOpened, downloads, installs, errors }) => {
  setClientConfig(createUpdateConfig('99.0'))
  const download = jest.fn(async (_url: string, _name: string, report: (share: number) => void) => {
    report(0.505)
    return uri
  })
  const install = jest.fn(async () => isInstallerOpened)
  const { preloader, showTooltip } = startPreloader({ hasPackages: true, download, install })
  await preloader.load()
  const isOffered = () => (preloader.view.current as { resetAppUpdate?: boolean }).resetAppUpdate
  for (const _press of [1, 2, 3]) {
    const update = Promise.all([preloader.onUpdateApp(true), preloader.onUpdateApp(true)]) // two quick taps count once
    expect(isOffered()).toBe(false)
    await update
    expect(isOffered()).toBe(true)
  }
  expect([download, install, showTooltip].map(({ mock }) => mock.calls.length)).toEqual([downloads, installs, errors])
})
