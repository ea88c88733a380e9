import type { Route } from 'playwright-core'
import { type PlayerApp, startTestHarness } from './PlayerApp'

const PASSWORD = 'Passw0rd!'
const USER_NAME = 'robin.road'
const MAINTENANCE_URL = '**/platform/launcher/maintenanceMode'

let harness: Awaited<ReturnType<typeof startTestHarness>>
beforeAll(async () => {
  harness = await startTestHarness({ changesPerSecond: 0 })
})
afterAll(() => harness.close())

/** Creates a handler that responds with the platform's real maintenance and update status, with some fields changed. */
const createStatusHandler = (change: object) => async (route: Route) => {
  const response = (await (await route.fetch()).json()) as { data: object[] }
  await route.fulfill({ json: { ...response, data: [{ ...response.data[0], ...change }] } })
}
const apk = { version: '99.0.0', forceUpgrade: false, releaseNote: ['Quicker tables'] }

const readStorage = (app: PlayerApp) => app.page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))

test('a player postpones the update, signs in, is signed in again after a reload, and logs out', () =>
  harness.visit(
    async (app) => {
      const logged: string[] = []
      app.page.on('console', (message) => logged.push(message.text()))
      await app.interceptRequests(MAINTENANCE_URL, async (route) => {
        await app.waitForText('Checking for the App updates...')
        await createStatusHandler({ appVersionUpdate: { apk } })(route)
      })
      await app.open('/platform')
      await app.waitForText('Quicker tables')
      await app.press(' Later ')
      await app.waitForSignIn()
      await app.waitForTextDuring(app.page.getByText('Forgot password?').click(), "This page isn't available yet.")

      await app.page.getByRole('checkbox', { name: 'Remember Me' }).click()
      const request = app.page.waitForRequest('**/authenticate')
      await app.signIn(USER_NAME, PASSWORD)
      expect((await request).postDataJSON()).toMatchObject({ username: USER_NAME, lat: 50, lon: 8 })
      await app.waitForLobby()
      await app.page.reload()
      await app.waitForLobby()
      await app.logOut()
      await app.waitForSignIn()
      await app.waitForDisconnect()
      expect(await app.field('Username').inputValue()).toBe(USER_NAME)
      expect(await app.page.getByRole('checkbox', { name: 'Remember Me' }).isChecked()).toBe(true)

      const traces = (await readStorage(app)) + logged.join('\n')
      for (const secret of [PASSWORD, Buffer.from(PASSWORD).toString('base64'), '"lat":50', 'lat=50']) {
        expect(traces).not.toContain(secret)
      }
    },
    { usesFakeClock: false },
  ))

test.each([
  ['the server', '**/getAuthResponse', "We couldn't reach the server."],
  ['the look-up of the location', '**/platform/reverse*', 'Location Access'],
])('if %s fails at the start, the player can try again immediately, without the password', (_case, url, message) =>
  harness.visit(
    async (app) => {
      await app.open('/platform')
      await app.signIn('robin.tunnel')
      await app.waitForLobby()
      await app.interceptRequests(url, (route) => route.abort())
      await app.page.reload()
      await app.waitForText(message)
      await app.stopIntercepting()
      await app.press('Try again')
      await app.waitForLobby()
    },
    { usesFakeClock: false },
  ),
)

describe('a player who cannot sign in sees the reason and can try again', () => {
  const signInAgain = async (app: PlayerApp, name: string) => {
    await app.waitForSignIn()
    expect(await app.field('Username').inputValue()).toBe(name)
    await app.press('Log in')
  }

  test.concurrent('during maintenance', () =>
    harness.visit(async (app) => {
      await app.interceptRequests(MAINTENANCE_URL, createStatusHandler({ message: 'Closed for today' }))
      await app.open('/platform')
      await app.page.getByLabel('Brenvale is down for maintenance.').waitFor()
      await app.stopIntercepting()
      await app.press('Try again')
      await app.signIn('robin.early')
      await app.waitForLobby()
    }),
  )

  test.concurrent('in a forbidden location', () =>
    harness.visit(async (app) => {
      await app.page.context().setGeolocation({ latitude: -75, longitude: 0 })
      await app.open('/platform')
      await app.signIn('robin.south')
      await app.waitForText("Brenvale isn't available in your location.")
      await app.press('Okay')
      await app.page.context().setGeolocation({ latitude: 50, longitude: 8 })
      await signInAgain(app, 'robin.south')
      await app.waitForLobby()
    }),
  )

  test.concurrent('when maintenance starts while the app is open', () =>
    harness.visit(async (app) => {
      const TABLES_MAINTENANCE_URL = '**/platform/poker/v1/maintenanceMode'
      await app.open('/platform')
      await app.signIn('robin.late')
      await app.waitForLobby()
      await app.logOut()
      await app.waitForDisconnect()
      const data = { status: 1, description: 'The tables open again at noon.' }
      await app.interceptRequests(TABLES_MAINTENANCE_URL, (route) =>
        route.fulfill({ json: { success: true, code: [10060], data } }),
      )
      await app.signIn('robin.late')
      await app.waitForText(data.description)
      await app.stopIntercepting()
      await app.press('Okay')
      await app.waitForLobby()
    }),
  )

  test.concurrent('with a wrong password', () =>
    harness.visit(async (app) => {
      await app.open('/platform')
      await app.waitForTextDuring(app.signIn('robin.typo', 'wrong'), 'The password you provided is incorrect.')
      await app.field('Password').fill(PASSWORD)
      await signInAgain(app, 'robin.typo')
      await app.waitForLobby()
    }),
  )
})
