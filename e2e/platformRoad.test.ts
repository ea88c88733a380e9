import type { Route } from 'playwright-core'
import { type PlayerApp, startVisits } from './PlayerApp'

const PASSWORD = 'Passw0rd!'
const NAME = 'robin.road'
const HOUSE = '**/platform/launcher/maintenanceMode'

let visits: Awaited<ReturnType<typeof startVisits>>
beforeAll(async () => {
  visits = await startVisits({ changesPerSecond: 0 })
})
afterAll(() => visits.close())

/** The platform's own answer with something changed in what it says of itself. */
const withNews = (change: object) => async (route: Route) => {
  const answer = (await (await route.fetch()).json()) as { data: object[] }
  await route.fulfill({ json: { ...answer, data: [{ ...answer.data[0], ...change }] } })
}
const apk = { version: '99.0.0', forceUpgrade: false, releaseNote: ['Quicker tables'] }

const everythingKept = (app: PlayerApp) => app.page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))

test('a player puts the update off, signs in from where he may, comes back without a question and leaves', () =>
  visits.visit(
    async (app) => {
      const logged: string[] = []
      app.page.on('console', (message) => logged.push(message.text()))
      await app.answer(HOUSE, async (route) => {
        await app.sees('Checking for the App updates...')
        await withNews({ appVersionUpdate: { apk } })(route)
      })
      await app.open('/platform')
      await app.sees('Quicker tables')
      await app.press(' Later ')
      await app.isAtSignIn()
      await app.readsAfter(app.page.getByText('Forgot password?').click(), 'This page is not available yet.')

      await app.page.getByRole('checkbox', { name: 'Remember Me' }).click()
      const request = app.page.waitForRequest('**/authenticate')
      await app.signIn(NAME, PASSWORD)
      expect((await request).postDataJSON()).toMatchObject({ username: NAME, lat: 50, lon: 8 })
      await app.isAtTables()
      await app.page.reload()
      await app.isAtTables()
      await app.logOut()
      await app.isAtSignIn()
      await app.hasLeft()
      expect(await app.field('Username').inputValue()).toBe(NAME)
      expect(await app.page.getByRole('checkbox', { name: 'Remember Me' }).isChecked()).toBe(true)

      const left = (await everythingKept(app)) + logged.join('\n')
      for (const secret of [PASSWORD, Buffer.from(PASSWORD).toString('base64'), '"lat":50', 'lat=50']) {
        expect(left).not.toContain(secret)
      }
    },
    { ownClock: false },
  ))

test('a line that breaks at the next start costs nobody his login, however quickly he says "Okay"', () =>
  visits.visit(
    async (app) => {
      const SESSION = '**/getAuthResponse'
      await app.open('/platform')
      await app.signIn('robin.tunnel')
      await app.isAtTables()
      await app.answer(SESSION, (route) => route.abort())
      await app.page.reload()
      await app.sees('We could not reach the server.')
      await app.page.unroute(SESSION)
      await app.press('Okay')
      await app.isAtTables()
    },
    { ownClock: false },
  ))

describe('who may not in reads why, and the form is free again', () => {
  const isFree = async (app: PlayerApp, name: string) => {
    await app.isAtSignIn()
    expect(await app.field('Username').inputValue()).toBe(name)
    await app.press('Log in')
  }

  test.concurrent('a closed house opens with "Try again"', () =>
    visits.visit(async (app) => {
      await app.answer(HOUSE, withNews({ message: 'Closed for today' }))
      await app.open('/platform')
      await app.page.getByLabel('Brenvale is closed for a short while.').waitFor()
      await app.page.unroute(HOUSE)
      await app.press('Try again')
      await app.signIn('robin.early')
      await app.isAtTables()
    }),
  )

  test.concurrent('a banned place', () =>
    visits.visit(async (app) => {
      await app.page.context().setGeolocation({ latitude: -75, longitude: 0 })
      await app.open('/platform')
      await app.signIn('robin.south')
      await app.sees('Brenvale may not be played where you are.')
      await app.press('Okay')
      await app.page.context().setGeolocation({ latitude: 50, longitude: 8 })
      await isFree(app, 'robin.south')
      await app.isAtTables()
    }),
  )

  test.concurrent('a house that closes while the app is open', () =>
    visits.visit(async (app) => {
      const TABLES = '**/platform/poker/v1/maintenanceMode'
      await app.open('/platform')
      await app.signIn('robin.late')
      await app.isAtTables()
      await app.logOut()
      await app.hasLeft()
      const data = { status: 1, description: 'The tables open again at noon.' }
      await app.answer(TABLES, (route) => route.fulfill({ json: { success: true, code: [10060], data } }))
      await app.signIn('robin.late')
      await app.sees(data.description)
      await app.page.unroute(TABLES)
      await app.press('Okay')
      await app.isAtTables()
    }),
  )

  test.concurrent('a wrong password', () =>
    visits.visit(async (app) => {
      await app.open('/platform')
      await app.readsAfter(app.signIn('robin.typo', 'wrong'), 'The password you provided is incorrect.')
      await app.field('Password').fill(PASSWORD)
      await isFree(app, 'robin.typo')
      await app.isAtTables()
    }),
  )
})
