import type { Route } from 'playwright-core'
import { type PlayerApp, startTestHarness } from './PlayerApp'
import { findTextErrors } from './textErrors'

const PASSWORD = 'Passw0rd!'
const SECURITY_CODE = '482915'
const ROOT_CONFIG = '**/root_config.json'
const CLIENT_CONFIG = '**/client_config.json'
const UNREACHABLE_TEXT = "We couldn't reach the server. Please check your connection and try again."
const BROKEN_CONFIG_TEXT = "The game settings couldn't be loaded. Please try again in a moment."
const UNKNOWN_ERROR_TEXT = 'Something Went Wrong Please Try Again'
const UNCONFIRMED_PASSWORD_TEXT = 'We got no reply. Your password may have changed.'
const SESSION_EXPIRED_TEXT = 'Your session has been expired.'

let harness: Awaited<ReturnType<typeof startTestHarness>>
beforeAll(async () => {
  harness = await startTestHarness({ changesPerSecond: 0 })
})
afterAll(() => harness.close())

/** Runs the tests in parallel, because they spend most of their time waiting. */
const testInBrowser = (name: string, runTest: (app: PlayerApp) => Promise<void>) =>
  test.concurrent(name, () => harness.visit(runTest))

type Player = { userName: string; password: string }
type SignInStep = (app: PlayerApp, player: Player) => Promise<void>

const signIn: SignInStep = (app, { userName, password }) => app.signIn(userName, password)

const enterSecurityCode: SignInStep = async (app) => {
  await app.waitForText('Security Verification')
  await app.field('Security Code').fill(SECURITY_CODE)
  await app.press('Submit')
}

const setSecurityCode: SignInStep = async (app) => {
  await app.waitForText('Set Security Code')
  await app.field('Security Code').fill(SECURITY_CODE)
  await app.field('Confirm Code').fill(SECURITY_CODE)
  await app.press('Submit')
}

const createPasswordStep =
  (title: string, result = 'Password changed successfully'): SignInStep =>
  async (app, player) => {
    await app.waitForText(title)
    const newPassword = `${player.password}2`
    await app.field('Current Password').fill(player.password)
    await app.field('New Password').fill(newPassword)
    await app.field('Confirm Password').fill(newPassword)
    await app.waitForTextDuring(app.press('Submit'), result)
    player.password = newPassword
  }
const changeForcedPassword = createPasswordStep('Change Password')
const setFirstPassword = createPasswordStep('Set New Password')

const signInSteps: Record<string, SignInStep[]> = {
  plain: [signIn],
  demo: [signIn],
  code: [signIn, enterSecurityCode],
  forced: [signIn, enterSecurityCode, changeForcedPassword],
  setup: [signIn, setSecurityCode, signIn, enterSecurityCode],
  setnew: [signIn, setSecurityCode, setFirstPassword, signIn, enterSecurityCode],
  fresh: [signIn, setFirstPassword, signIn],
}

let accountCount = 0
async function signInAs(app: PlayerApp, kind: string) {
  const player = { userName: `${kind}.${++accountCount}`, password: PASSWORD }
  await app.open()
  for (const step of signInSteps[kind] ?? []) await step(app, player)
  await app.waitForLobby()
}

describe('the sign-in', () => {
  for (const kind of Object.keys(signInSteps)) {
    testInBrowser(`of a "${kind}" account leads to the tables`, (app) => signInAs(app, kind))
  }

  // The server has stored the new code or password, so the page can't send it again.
  const interruptedSteps: [string, SignInStep[], SignInStep[]][] = [
    ['setup', [signIn, setSecurityCode], [signIn, enterSecurityCode]],
    ['fresh', [signIn, createPasswordStep('Set New Password', UNCONFIRMED_PASSWORD_TEXT)], [signIn]],
    [
      'forced',
      [signIn, enterSecurityCode, createPasswordStep('Change Password', UNCONFIRMED_PASSWORD_TEXT)],
      [signIn, enterSecurityCode],
    ],
  ]
  for (const [kind, firstSteps, nextSteps] of interruptedSteps) {
    testInBrowser(`of a "${kind}" account can be started again if a reply is lost`, async (app) => {
      const player = { userName: `${kind}.tunnel`, password: PASSWORD }
      await app.interceptRequests('**/{securityUpdateAction,changePassAction}', async (route) => {
        await route.fetch()
        await route.fulfill({ json: {} })
      })
      await app.open()
      const reply = app.page.waitForResponse('**/{securityUpdateAction,changePassAction}')
      for (const step of firstSteps) await step(app, player)
      await reply
      await app.press('Back to Login')
      for (const step of nextSteps) await step(app, player)
      await app.waitForLobby()
    })
  }

  testInBrowser('happens automatically at the next start', async (app) => {
    await signInAs(app, 'code')
    // Delay the response until "Logging you in..." has been shown.
    await app.interceptRequests('**/autoLoginAction', async (route) => {
      await app.waitForText('Logging you in...')
      await route.continue()
    })
    await app.page.reload()
    await app.waitForLobby()
  })

  testInBrowser('can be repeated or done with another account after a proxy has replied at the start', async (app) => {
    const AUTO_LOGIN = '**/autoLoginAction'
    const restartBehindProxy = async () => {
      await app.interceptRequests(AUTO_LOGIN, (route) => route.fulfill({ body: '<html></html>' }))
      await app.page.reload()
      await app.waitForText(UNREACHABLE_TEXT)
      await app.stopIntercepting()
    }
    await signInAs(app, 'plain')
    await restartBehindProxy()
    await app.press('Try again')
    await app.waitForLobby()
    await restartBehindProxy()
    const popup = app.page.getByRole('alertdialog')
    await popup.getByRole('button', { name: 'Log in' }).click()
    await popup.waitFor({ state: 'hidden' })
    await app.signIn('quill.proxy')
    await app.waitForLobby()
  })

  testInBrowser('has to be repeated if the app was closed before the security code was entered', async (app) => {
    await app.open()
    await app.signIn('code.leaver')
    await app.waitForText('Security Verification')
    await app.page.reload()
    await app.waitForSignIn()
  })

  testInBrowser('works for another player after a logout', async (app) => {
    await app.open()
    await app.signIn('marlow.first')
    await app.waitForLobby()
    await app.logOut()
    await app.waitForSignIn()
    await app.waitForDisconnect()
    expect(await app.field('Username').inputValue()).toBe('marlow.first')
    expect(await app.field('Password').inputValue()).toBe('')
    await app.signIn('quill.second')
    await app.waitForLobby()
    const autoLoginRequest = app.page.waitForRequest('**/autoLoginAction')
    await app.page.reload()
    expect((await autoLoginRequest).postDataJSON()).toMatchObject({ userName: 'quill.second' })
  })
})

describe('a player who cannot sign in sees the reason', () => {
  const refusals = [
    ['nobody.here', PASSWORD, 'No account was found with this username'],
    ['blocked.one', PASSWORD, 'Your account has been blocked'],
    ['plain.typo', 'Passw0rd?!', 'The password is incorrect'],
    ['plain.short', 'Passw0rd', 'Password should contain (A-z, 0-9, !@#...)'],
  ] as const
  for (const [userName, password, reason] of refusals) {
    testInBrowser(`${userName}: "${reason}", and the form keeps its content`, async (app) => {
      await app.open()
      await app.waitForTextDuring(app.signIn(userName, password), reason)
      expect(await app.field('Username').inputValue()).toBe(userName)
      expect(await app.field('Password').inputValue()).toBe(password)
      expect(await app.button('Log in').isEnabled()).toBe(true)
    })
  }

  testInBrowser('the third wrong code locks the account', async (app) => {
    await app.open()
    await app.signIn('code.guesser')
    await app.field('Security Code').fill('000000')
    for (const reason of ['Invalid Security Code', 'Invalid Security Code', 'Your account has been blocked']) {
      const response = app.page.waitForResponse('**/validateSecurityCodeAction')
      await app.waitForTextDuring(app.press('Submit'), reason)
      await response
    }
    await app.press('Back to Login')
    await app.advanceClock(3) // until the banner has disappeared
    await app.waitForTextDuring(app.signIn('code.guesser'), 'Your account has been blocked')
  })
})

describe('a session that ends', () => {
  for (const kind of ['nolaunch', 'expired', 'kicked']) {
    testInBrowser(`before the tables open ("${kind}") leads back to the sign-in`, async (app) => {
      await app.open()
      await app.signIn(`${kind}.road`)
      await app.waitForText(SESSION_EXPIRED_TEXT)
      await app.press('Okay')
      await app.waitForSignIn()
    })
  }

  testInBrowser('while the player is in the lobby is detected by the next heartbeat', async (app) => {
    await app.open()
    await app.signIn('dropped.road')
    await app.waitForLobby()
    await app.advanceClock(115)
    await app.waitForSignIn()
    await app.waitForDisconnect()
  })
})

testInBrowser('a wide window shows the app in portrait in its centre', async (app) => {
  await app.page.setViewportSize({ width: 1280, height: 720 })
  await app.open('/')
  const appFrame = await app.page.locator('iframe').boundingBox()
  expect(appFrame).toMatchObject({ y: 0, height: 720 })
  expect(appFrame?.width).toBeCloseTo((720 * 375) / 812, 0)
  expect(appFrame?.x).toBeCloseTo((1280 - (appFrame?.width ?? 0)) / 2, 0)
})

describe('the start-up', () => {
  /** Creates a handler that responds with the operator's real configuration, with some fields changed. */
  const createConfigHandler = (change: object) => async (route: Route) => {
    const response = await route.fetch()
    await route.fulfill({ json: { ...((await response.json()) as object), ...change } })
  }
  const ignoreRequest = () => {}

  testInBrowser('requests the configuration while the app is still downloading', async (app) => {
    let requests = 0
    app.page.on('request', (request) => request.url().endsWith('root_config.json') && requests++)
    const response = app.page.waitForResponse(ROOT_CONFIG)
    await app.interceptRequests('**/index-*.js', async (route) => {
      await response
      await route.continue()
    })
    await Promise.all([app.page.waitForRequest(CLIENT_CONFIG), app.open()])
    expect(requests).toBe(1)
  })

  testInBrowser('continues automatically when a later attempt succeeds', async (app) => {
    let attempts = 0
    await app.interceptRequests(ROOT_CONFIG, (route) => (++attempts < 3 ? route.abort() : route.continue()))
    // Simulate a proxy that returns a web page instead of the lobby's code.
    let downloads = 0
    await app.interceptRequests('**/lazyScreens-*', (route) =>
      ++downloads < 4 ? route.fulfill({ contentType: 'text/html', body: '<html></html>' }) : route.continue(),
    )
    await app.open()
    await app.field('Username').waitFor()
    expect(attempts).toBe(3)
    await app.signIn('marlow.proxy')
    await app.waitForLobby()
  })

  testInBrowser('keeps the login when the tables cannot be reached', async (app) => {
    await app.interceptRequests('**/gameLaunchAction', (route) => route.abort())
    await app.open()
    await app.signIn('marlow.tunnel')
    await app.waitForText(UNREACHABLE_TEXT)
    await app.stopIntercepting()
    await app.press('Try again')
    await app.waitForLobby()
  })

  const failures: [string, string, (route: Route) => Promise<void> | void, string][] = [
    ['there is no network', ROOT_CONFIG, (route) => route.abort(), UNREACHABLE_TEXT],
    ['the server never responds', ROOT_CONFIG, ignoreRequest, UNREACHABLE_TEXT],
    [
      'the configuration file is invalid',
      CLIENT_CONFIG,
      (route) => route.fulfill({ body: '{"services":' }),
      BROKEN_CONFIG_TEXT,
    ],
    ['the configuration contains no server', CLIENT_CONFIG, createConfigHandler({ services: {} }), BROKEN_CONFIG_TEXT],
  ]
  for (const [failure, url, respond, message] of failures) {
    testInBrowser(`shows a message and can be retried if ${failure}`, async (app) => {
      await app.interceptRequests(url, respond)
      await app.open()
      await app.waitForText(message)
      await app.stopIntercepting()
      // Presses "Try again".
      await app.waitForSignIn()
    })
  }

  testInBrowser('shows the maintenance screen, and continues when the maintenance is over', async (app) => {
    await app.interceptRequests(
      CLIENT_CONFIG,
      createConfigHandler({ maintenanceDetails: { isUnderMaintenance: true } }),
    )
    await app.open()
    await app.waitForFirstScreen(app.page.getByLabel('Brenvale is down for maintenance.'))
    await app.stopIntercepting()
    // Presses "Try again".
    await app.waitForSignIn()
  })

  test.concurrent('offers a newer version, which a reload installs', () =>
    harness.visit(
      async (app) => {
        await app.interceptRequests(CLIENT_CONFIG, createConfigHandler({ appDetails: { apk: { version: '1.2' } } }))
        await app.open()
        await app.waitForFirstScreen(app.page.getByText('New Update Available').first())
        await app.press(' Proceed ')
        await app.waitForSignIn()
      },
      { usesFakeClock: false },
    ),
  )

  testInBrowser('shows an error if the sign-in request gets no response', async (app) => {
    await app.open()
    await app.interceptRequests('**/loginAction', ignoreRequest)
    const signInRequest = app.page.waitForRequest('**/loginAction')
    await app.signIn('plain.patient')
    await signInRequest
    await app.waitForTextDuring(app.advanceClock(30), UNKNOWN_ERROR_TEXT)
    expect(await app.field('Password').inputValue()).toBe(PASSWORD)
    expect(await app.button('Log in').isEnabled()).toBe(true)
  })
})

describe('the sign-in form', () => {
  testInBrowser('can be filled in by keyboard only', async (app) => {
    const { page } = app
    await app.open()
    await app.waitForSignIn()
    await app.field('Username').focus()
    await page.keyboard.type('code.typist')
    await page.keyboard.press('Enter')
    expect(await app.field('Password').evaluate((input) => input === document.activeElement)).toBe(true)
    await page.keyboard.press('Enter')
    await app.waitForText('Password is required')
    await app.field('Password').focus()
    await page.keyboard.type(PASSWORD)
    await app.button('Show Password').focus()
    // Simulate a key that is held down, which sends repeated events.
    for (let times = 0; times < 4; times++) await page.keyboard.down('Enter')
    await page.keyboard.up('Enter')
    await app.button('Hide Password').waitFor()
    await app.field('Password').press('Enter')
    await app.field('Security Code').focus()
    await page.keyboard.insertText('482 915') // like a pasted code
    await page.keyboard.press('Enter')
    await app.waitForLobby()
  })

  testInBrowser(
    'has fields that are large enough to tap in landscape, and shows one message at a time',
    async (app) => {
      await app.open()
      await app.waitForSignIn()
      await app.page.setViewportSize({ width: 812, height: 375 })
      await app.waitForTextDuring(app.signIn('plain.side', 'short'), 'Password must contain minimum 8 characters')
      for (const target of [app.field('Username'), app.field('Password'), app.button('Log in')]) {
        expect((await target.boundingBox())?.height).toBeGreaterThanOrEqual(40)
      }
      expect(await findTextErrors(app.page, 0)).toEqual([])
      await app.field('Password').fill('')
      await app.field('Password').press('Enter')
      await app.waitForText('Password is required')
      expect(await app.page.getByRole('alert').count()).toBe(1)
    },
  )

  testInBrowser('is recognised by password managers', async (app) => {
    const getAutocompleteValues = () =>
      app.page.locator('form input').evaluateAll((inputs) => inputs.map((input) => input.getAttribute('autocomplete')))
    await app.open()
    await app.waitForSignIn()
    expect(await getAutocompleteValues()).toEqual(['username', 'current-password'])
    await app.signIn('forced.keeper')
    await app.waitForText('Security Verification')
    expect(await getAutocompleteValues()).toEqual(['one-time-code'])
    await enterSecurityCode(app, { userName: '', password: '' })
    await app.waitForText('Change Password')
    expect(await getAutocompleteValues()).toEqual(['username', 'current-password', 'new-password', 'new-password'])
  })
})

/** Returns all tokens and session ids in a response from the operator's server, however deeply they are nested. */
function findTokens(value: unknown): string[] {
  if (typeof value !== 'object' || value === null) return []
  return Object.entries(value).flatMap(([key, entry]) =>
    /token$/i.test(key) && typeof entry === 'string'
      ? [entry]
      : key === 'URL'
        ? [JSON.parse(new URL(String(entry)).searchParams.get('clientParams') ?? '{}').sessionId as string]
        : findTokens(entry),
  )
}

testInBrowser(
  'no token, password or security code appears in the console, the URL or unprotected storage',
  async (app) => {
    const { page } = app
    const traces: string[] = []
    const secrets = new Set([SECURITY_CODE, PASSWORD, `${PASSWORD}2`])
    const replies: Promise<void>[] = []
    page.on('console', (message) => void traces.push(message.text()))
    page.on('framenavigated', (frame) => void traces.push(frame.url()))
    page.on('response', (response) => {
      if (!response.url().includes('/agent/')) return
      replies.push(response.json().then((body) => findTokens(body).forEach((token) => secrets.add(token))))
    })

    await signInAs(app, 'setnew')
    const heartbeat = page.waitForResponse('**/heartBeatAction') // its response contains a new token
    await app.advanceClock(115)
    await heartbeat
    await Promise.all(replies)
    for (const password of [PASSWORD, `${PASSWORD}2`]) secrets.add(btoa(password))

    traces.push(page.url())
    // Ignore keys that start with "secret.": they replace a phone's secure storage, which a browser doesn't have.
    const storedValues = await page.evaluate(() => [
      ...Object.entries(localStorage).filter(([key]) => !key.startsWith('secret.')),
      ...Object.entries(sessionStorage),
      document.cookie,
    ])
    traces.push(JSON.stringify(storedValues))
    expect(storedValues.join()).toContain('setnew.')
    expect(traces.join('\n')).toContain('[API REQUEST]')
    expect(secrets.size).toBeGreaterThan(8)
    for (const secret of secrets) expect(traces.filter((trace) => trace.includes(secret))).toEqual([])
  },
)
