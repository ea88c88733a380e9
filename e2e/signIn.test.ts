import type { Route } from 'playwright-core'
import { type PlayerApp, startVisits } from './PlayerApp'
import { textFaults } from './textFaults'

const PASSWORD = 'Passw0rd!'
const CODE = '482915'
const ROOT_CONFIG = '**/root_config.json'
const CLIENT_CONFIG = '**/client_config.json'
const UNREACHABLE = 'We could not reach the server. Please check your connection and try again.'
const BROKEN = 'The game settings could not be loaded. Please try again in a moment.'
const EXPIRED = 'Your session has been expired.'

let visits: Awaited<ReturnType<typeof startVisits>>
beforeAll(async () => {
  visits = await startVisits({ changesPerSecond: 0 })
})
afterAll(() => visits.close())

/** Players come side by side: most of a visit is waiting for pages that slide in. */
const scene = (name: string, act: (app: PlayerApp) => Promise<void>) => test.concurrent(name, () => visits.visit(act))

type Player = { userName: string; password: string }
type Step = (app: PlayerApp, player: Player) => Promise<void>

const signIn: Step = (app, { userName, password }) => app.signIn(userName, password)

const enterCode: Step = async (app) => {
  await app.sees('Security Verification')
  await app.field('Security Code').fill(CODE)
  await app.press('Submit')
}

const setCode: Step = async (app) => {
  await app.sees('Set Security Code')
  await app.field('Security Code').fill(CODE)
  await app.field('Confirm Code').fill(CODE)
  await app.press('Submit')
}

const changePassword =
  (title: string): Step =>
  async (app, player) => {
    await app.sees(title)
    const next = `${player.password}2`
    await app.field('Current Password').fill(player.password)
    await app.field('New Password').fill(next)
    await app.field('Confirm Password').fill(next)
    await app.readsAfter(app.press('Submit'), 'Password changed successfully')
    player.password = next
  }
const forcedPassword = changePassword('Change Password')
const firstPassword = changePassword('Set New Password')

const roads: Record<string, Step[]> = {
  plain: [signIn],
  demo: [signIn],
  code: [signIn, enterCode],
  forced: [signIn, enterCode, forcedPassword],
  setup: [signIn, setCode, signIn, enterCode],
  setnew: [signIn, setCode, firstPassword, signIn, enterCode],
  fresh: [signIn, firstPassword, signIn],
}

let walkers = 0
async function walk(app: PlayerApp, kind: string) {
  const player = { userName: `${kind}.${++walkers}`, password: PASSWORD }
  await app.open()
  for (const step of roads[kind] ?? []) await step(app, player)
  await app.isAtTables()
}

describe('the road to the tables', () => {
  for (const kind of Object.keys(roads)) {
    scene(`of a "${kind}" account`, (app) => walk(app, kind))
  }

  scene('needs no question at the next start', async (app) => {
    await walk(app, 'code')
    // The answer waits until he has read it.
    await app.answer('**/autoLoginAction', async (route) => {
      await app.sees('Logging you in...')
      await route.continue()
    })
    await app.page.reload()
    await app.isAtTables()
  })

  scene('asks for the security code again when the app was left before it', async (app) => {
    await app.open()
    await app.signIn('code.leaver')
    await app.sees('Security Verification')
    await app.page.reload()
    await app.isAtSignIn()
  })

  scene('is free for somebody else after a logout', async (app) => {
    await app.open()
    await app.signIn('marlow.first')
    await app.isAtTables()
    await app.logOut()
    await app.isAtSignIn()
    await app.hasLeft()
    expect(await app.field('Username').inputValue()).toBe('marlow.first')
    expect(await app.field('Password').inputValue()).toBe('')
    await app.signIn('quill.second')
    await app.isAtTables()
    const again = app.page.waitForRequest('**/autoLoginAction')
    await app.page.reload()
    expect((await again).postDataJSON()).toMatchObject({ userName: 'quill.second' })
  })
})

describe('who may not in reads why', () => {
  const refusals = [
    ['nobody.here', PASSWORD, 'No account was found with this username'],
    ['blocked.one', PASSWORD, 'Your account has been blocked'],
    ['plain.typo', 'Passw0rd?!', 'The password is incorrect'],
    ['plain.short', 'Passw0rd', 'Password should contain (A-z, 0-9, !@#...)'],
  ] as const
  for (const [userName, password, reason] of refusals) {
    scene(`${userName}: "${reason}", and finds every letter still there`, async (app) => {
      await app.open()
      await app.readsAfter(app.signIn(userName, password), reason)
      expect(await app.field('Username').inputValue()).toBe(userName)
      expect(await app.field('Password').inputValue()).toBe(password)
      expect(await app.button('Log in').isEnabled()).toBe(true)
    })
  }

  scene('the third wrong code locks the account', async (app) => {
    await app.open()
    await app.signIn('code.guesser')
    await app.field('Security Code').fill('000000')
    for (const reason of ['Invalid Security Code', 'Invalid Security Code', 'Your account has been blocked']) {
      const reply = app.page.waitForResponse('**/validateSecurityCodeAction')
      await app.readsAfter(app.press('Submit'), reason)
      await reply
    }
    await app.press('Back to Login')
    await app.pass(3) // the banner has gone
    await app.readsAfter(app.signIn('code.guesser'), 'Your account has been blocked')
  })
})

describe('a session that ends', () => {
  for (const kind of ['nolaunch', 'nourl', 'expired', 'kicked']) {
    scene(`before the tables open ("${kind}") leads back to the sign-in`, async (app) => {
      await app.open()
      await app.signIn(`${kind}.road`)
      await app.sees(EXPIRED)
      await app.press('Okay')
      await app.isAtSignIn()
    })
  }

  scene('at the tables is noticed with the next heartbeat', async (app) => {
    await app.open()
    await app.signIn('dropped.road')
    await app.isAtTables()
    await app.pass(115)
    await app.isAtSignIn()
    await app.hasLeft()
  })
})

scene('a wide window shows an upright phone in its middle', async (app) => {
  await app.page.setViewportSize({ width: 1280, height: 720 })
  await app.open('/')
  const phone = await app.page.locator('iframe').boundingBox()
  expect(phone).toMatchObject({ y: 0, height: 720 })
  expect(phone?.width).toBeCloseTo((720 * 375) / 812, 0)
  expect(phone?.x).toBeCloseTo((1280 - (phone?.width ?? 0)) / 2, 0)
})

describe('a start that meets trouble', () => {
  /** The operator's own configuration with something changed. */
  const withConfig = (change: object) => async (route: Route) => {
    const answer = await route.fetch()
    await route.fulfill({ json: { ...((await answer.json()) as object), ...change } })
  }
  const silence = () => {}

  scene('goes on by itself when a later attempt gets through', async (app) => {
    let attempts = 0
    await app.answer(ROOT_CONFIG, (route) => (++attempts < 3 ? route.abort() : route.continue()))
    await app.open()
    await app.field('Username').waitFor()
    expect(attempts).toBe(3)
  })

  scene('costs nobody his login when the tables cannot be reached', async (app) => {
    await app.answer('**/gameLaunchAction', (route) => route.abort())
    await app.open()
    await app.signIn('marlow.tunnel')
    await app.sees(UNREACHABLE)
    await app.page.unroute('**/gameLaunchAction')
    await app.press('Okay')
    await app.isAtTables()
  })

  const troubles: [string, string, (route: Route) => Promise<void> | void, string][] = [
    ['no network', ROOT_CONFIG, (route) => route.abort(), UNREACHABLE],
    ['a server that never answers', ROOT_CONFIG, silence, UNREACHABLE],
    ['a broken configuration file', CLIENT_CONFIG, (route) => route.fulfill({ body: '{"services":' }), BROKEN],
    ['a configuration without a server', CLIENT_CONFIG, withConfig({ services: {} }), BROKEN],
  ]
  for (const [trouble, address, answer, news] of troubles) {
    scene(`says so and can be tried again: ${trouble}`, async (app) => {
      await app.answer(address, answer)
      await app.open()
      await app.sees(news)
      await app.page.unroute(address)
      await app.press('Try again')
      await app.isAtSignIn()
    })
  }

  scene('shows that the house is closed, and opens with it', async (app) => {
    await app.answer(CLIENT_CONFIG, withConfig({ maintenanceDetails: { isUnderMaintenance: true } }))
    await app.open()
    await app.startsWith(app.page.getByLabel('Brenvale is closed for a short while.'))
    await app.page.unroute(CLIENT_CONFIG)
    await app.press('Try again')
    await app.isAtSignIn()
  })

  test.concurrent('offers a newer version, and a reload leads in', () =>
    visits.visit(
      async (app) => {
        await app.answer(CLIENT_CONFIG, withConfig({ appDetails: { apk: { version: '1.2' } } }))
        await app.open()
        await app.startsWith(app.page.getByText('New Update Available').first())
        await app.press(' Proceed ')
        await app.isAtSignIn()
      },
      { ownClock: false },
    ),
  )

  scene('ends the sign-in too when its answer never comes', async (app) => {
    await app.open()
    await app.answer('**/loginAction', silence)
    const asked = app.page.waitForRequest('**/loginAction')
    await app.signIn('plain.patient')
    await asked
    await app.readsAfter(app.pass(30), 'Something Went Wrong Please Try Again')
    expect(await app.field('Password').inputValue()).toBe(PASSWORD)
    expect(await app.button('Log in').isEnabled()).toBe(true)
  })
})

describe('the form', () => {
  scene('is filled with the keyboard alone', async (app) => {
    const { page } = app
    await app.open()
    await app.isAtSignIn()
    await app.field('Username').focus()
    await page.keyboard.type('code.typist')
    await page.keyboard.press('Enter')
    expect(await app.field('Password').evaluate((input) => input === document.activeElement)).toBe(true)
    await page.keyboard.press('Enter')
    await app.sees('Password is required')
    await app.field('Password').focus()
    await page.keyboard.type(PASSWORD)
    await app.button('Show Password').focus()
    // A key that is held comes again and again.
    for (let times = 0; times < 4; times++) await page.keyboard.down('Enter')
    await page.keyboard.up('Enter')
    await app.button('Hide Password').waitFor()
    await app.field('Password').press('Enter')
    await app.field('Security Code').focus()
    await page.keyboard.insertText('482 915') // as a code is pasted
    await page.keyboard.press('Enter')
    await app.isAtTables()
  })

  scene('has room for a thumb on a phone that is turned, and says one thing at a time', async (app) => {
    await app.open()
    await app.isAtSignIn()
    await app.page.setViewportSize({ width: 812, height: 375 })
    await app.readsAfter(app.signIn('plain.side', 'short'), 'Password must contain minimum 8 characters')
    for (const target of [app.field('Username'), app.field('Password'), app.button('Log in')]) {
      expect((await target.boundingBox())?.height).toBeGreaterThanOrEqual(40)
    }
    expect(await textFaults(app.page, 0)).toEqual([])
    await app.field('Password').fill('')
    await app.field('Password').press('Enter')
    await app.sees('Password is required')
    expect(await app.page.getByRole('alert').count()).toBe(1)
  })

  scene('is one that a password manager knows', async (app) => {
    const kinds = () =>
      app.page.locator('form input').evaluateAll((inputs) => inputs.map((input) => input.getAttribute('autocomplete')))
    await app.open()
    await app.isAtSignIn()
    expect(await kinds()).toEqual(['username', 'current-password'])
    await app.signIn('forced.keeper')
    await app.sees('Security Verification')
    expect(await kinds()).toEqual(['one-time-code'])
    await enterCode(app, { userName: '', password: '' })
    await app.sees('Change Password')
    expect(await kinds()).toEqual(['username', 'current-password', 'new-password', 'new-password'])
  })
})

/** Every token in a reply of the operator, at whatever depth. */
function tokensIn(value: unknown): string[] {
  if (typeof value !== 'object' || value === null) return []
  return Object.entries(value).flatMap(([key, one]) =>
    /token$/i.test(key) && typeof one === 'string'
      ? [one]
      : key === 'URL'
        ? [JSON.parse(new URL(String(one)).searchParams.get('clientParams') ?? '{}').sessionId as string]
        : tokensIn(one),
  )
}

scene('no token, password or code is left in console, address or plain storage', async (app) => {
  const { page } = app
  const traces: string[] = []
  const secrets = new Set([CODE, PASSWORD, `${PASSWORD}2`])
  const replies: Promise<void>[] = []
  page.on('console', (line) => void traces.push(line.text()))
  page.on('framenavigated', (frame) => void traces.push(frame.url()))
  page.on('response', (response) => {
    if (!response.url().includes('/agent/')) return
    replies.push(response.json().then((body) => tokensIn(body).forEach((token) => secrets.add(token))))
  })

  await walk(app, 'setnew')
  const heartbeat = page.waitForResponse('**/heartBeatAction') // it brings another token
  await app.pass(115)
  await heartbeat
  await Promise.all(replies)
  for (const password of [PASSWORD, `${PASSWORD}2`]) secrets.add(btoa(password))

  traces.push(page.url())
  // A browser has no protected store: what the phone keeps there lies under keys of its own.
  const kept = await page.evaluate(() => [
    ...Object.entries(localStorage).filter(([key]) => !key.startsWith('secret.')),
    ...Object.entries(sessionStorage),
    document.cookie,
  ])
  traces.push(JSON.stringify(kept))
  expect(kept.join()).toContain('setnew.')
  expect(traces.join('\n')).toContain('[API REQUEST]')
  expect(secrets.size).toBeGreaterThan(8)
  for (const secret of secrets) expect(traces.filter((trace) => trace.includes(secret))).toEqual([])
})
