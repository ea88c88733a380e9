import { type RunningServer, startServer } from '#server/index'
import { parseGameUrl } from '#shared/gameUrl'
import { processValues } from '#shared/processValues'
import { environment } from './core/environment'
import { SCREEN_NAMES as Screens } from './core/screenNames'
import { LauncherRouter } from './router/LauncherRouter'
import { AgentConfigService } from './services/AgentConfigService'
import { autoLogin } from './session/autoLogin'
import { HeartBeatHandler } from './session/HeartBeatHandler'
import { launchGame } from './session/launchGame'
import { ChangePasswordController } from './signIn/ChangePasswordController'
import { LoginController } from './signIn/LoginController'
import { SetAuthenticationController } from './signIn/SetAuthenticationController'
import { VerificationController } from './signIn/VerificationController'
import { installFakeClock, installFakeStorage, waitForRequests } from './testing/fakeOperator'

const SECURITY_CODE = '482915'
let server: RunningServer
let stopRouter: () => void
const router = new LauncherRouter({
  isOnline: async () => true,
  watch: () => () => {},
  exit: () => {},
  notifyHost: () => {},
})
const getView = () => router.view.current

beforeAll(async () => {
  installFakeStorage()
  server = await startServer()
  environment.multiDomainConfig = { root_url: `${server.url}/`, future_root_list: [] }
  expect(await new AgentConfigService().load()).toMatchObject({ isUnderMaintenance: false })
  stopRouter = router.start()
  installFakeClock()
})
afterAll(async () => {
  HeartBeatHandler.getInstance().stopHeartBeat()
  stopRouter()
  jest.useRealTimers()
  await server.close()
})

/** Signs in and completes every page. Returns the pages and messages that were shown. */
async function signIn(userName: string) {
  const pages: string[] = [Screens.LOGINSCREEN]
  const messages: string[] = []
  let password = 'Passw0rd!'
  const callbacks = {
    showPage: (page: string) => void pages.push(page),
    showTooltip: (text: string) => void messages.push(text),
  }
  router.changeScreen({ screenName: Screens.AUTHENTICATION })
  for (let index = 0; index < pages.length && getView().screenName !== Screens.LAUNCHER; index++) {
    const page = pages[index]
    if (page === Screens.LOGINSCREEN) await new LoginController(callbacks).submit(userName, password)
    if (page === Screens.VERIFICATION) await new VerificationController(callbacks).submit(SECURITY_CODE)
    if (page === Screens.SETAUTHENTICATION)
      await new SetAuthenticationController(callbacks).submit(SECURITY_CODE, SECURITY_CODE)
    if (page === Screens.CHANGEPASSWORD) {
      const [old, next] = [password, `${password}2`]
      password = next
      await new ChangePasswordController(callbacks).submit(old, next, next)
    }
  }
  return { pages, messages, screenName: getView().screenName }
}

const { LOGINSCREEN: login, VERIFICATION: code, SETAUTHENTICATION: setCode, CHANGEPASSWORD: password } = Screens

test.each([
  ['plain', [login]],
  ['demo', [login]],
  ['code', [login, code]],
  ['forced', [login, code, password]],
  ['setup', [login, setCode, login, code]],
  ['setnew', [login, setCode, password, login, code]],
  ['fresh', [login, password, login]],
])('a "%s" account reaches the tables, and is signed in again at the next start', async (kind, pages) => {
  const result = await signIn(`${kind}.test`)
  expect(result.pages).toEqual(pages)
  expect(result.screenName).toBe(Screens.LAUNCHER)

  await launchGame()
  expect(getView()).toMatchObject({ openGameScreen: true, sessionPopup: '' })
  const launchParams = parseGameUrl(processValues.gameUrl)
  expect(server.accounts.findBySession(launchParams?.clientParams.sessionId ?? '')?.userName).toBe(`${kind}.test`)

  await waitForRequests()
  expect(await autoLogin()).toBe(Screens.LAUNCHER)
  router.logout(Screens.AUTHENTICATION)
  await waitForRequests()
  expect(await autoLogin()).toBe(Screens.AUTHENTICATION)
})

test.each([
  ['nobody', 'Oops! No account was found with this username. Please check and try again.'],
  ['blocked', 'Your account has been blocked, please contact admin'],
])('a "%s" account is told why it cannot sign in', async (kind, text) => {
  expect(await signIn(`${kind}.test`)).toEqual({ pages: [login], messages: [text], screenName: 'authentication' })
})

test.each(['nolaunch', 'expired', 'kicked'])('a "%s" account is told that its session is over', async (kind) => {
  await signIn(`${kind}.test`)
  await launchGame()
  expect(getView()).toMatchObject({ openGameScreen: false, sessionPopup: expect.stringContaining('expired') })
  router.openSignInFromPopup()
  expect(getView()).toMatchObject({ screenName: 'authentication', sessionPopup: '' })
})

test('a dropped session ends with the next heartbeat, even at the tables', async () => {
  await signIn('dropped.road')
  await launchGame()
  expect(getView().openGameScreen).toBe(true)
  await HeartBeatHandler.getInstance().sendHearBeatRequest()
  expect(getView()).toMatchObject({ screenName: 'authentication', openGameScreen: false })
})
