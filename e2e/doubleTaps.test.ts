/*
 * Checks that a hasty second tap neither repeats an action nor presses whatever has appeared under
 * the finger. `tapTwice` taps one point of the screen twice with a set gap on the app's clock, and
 * `recordRequests` notes what the app sends, so most tests end by comparing the requests with the
 * single one expected, or with none. `testWithAllGaps` runs a scenario once for each gap on a
 * shared server, with separate user names to keep the parallel runs apart. Tests that need other
 * tables or tournaments start a server of their own.
 */
import type { Locator } from 'playwright-core'
import { TournamentStatusCode } from '#poker/services/protocol/tournamentCodes'
import type { TournamentSeed } from '../server/tournaments/seeds'
import { until } from '../src/shared/testing/until'
import { type PlayerApp, startTestHarness } from './PlayerApp'

/**
 * The gaps also serve as room ids and as parts of table and user names, so they must stay distinct
 * and must not collide with the room ids 1 to 9 used below.
 */
const DOUBLE_TAP_GAPS_MS = [100, 200, 300]
const CALLS = { actions: { 0: ['call', 'call'] } }
const table = { lobbyId: 1, gameId: 1, maxPlayers: 2, bots: 1, pace: 0.3, turnSeconds: 300 } as const
const stakes = { smallBlind: 1, bigBlind: 2, minBuyIn: 40, maxBuyIn: 200 }
const addOnTournament: TournamentSeed = {
  name: 'Duel',
  kind: 6,
  seats: 2,
  room: 2,
  price: [1, 0],
  begins: 'full',
  chips: 100_000,
  levelMinutes: 0.1,
  addOn: true,
}

let harness: Awaited<ReturnType<typeof startTestHarness>>
beforeAll(async () => {
  // Each gap gets its own Heron table, because the parallel tests would otherwise compete for the
  // one free seat beside the bot. The Ibis tables have no bots; their names run from "Ibis 100" to
  // "Ibis 900", so a gap of 200 also matches "Ibis 200", which is room 2.
  harness = await startTestHarness({
    tables: [
      ...DOUBLE_TAP_GAPS_MS.map((gap) => ({ ...table, ...stakes, roomId: gap, name: `Heron ${gap}`, hands: [CALLS] })),
      // Enough tables to fill the lobby down to its lower edge.
      ...Array.from({ length: 9 }, (_, n) => ({
        ...table,
        ...stakes,
        bots: 0,
        roomId: n + 1,
        name: `Ibis ${n + 1}00`,
      })),
    ],
    changesPerSecond: 0,
  })
})
afterAll(() => harness.close())

/**
 * Returns a point near the lower edge of a button, where the popup's "Topup" button covers the table's "Check" button.
 */
async function getTapPoint(button: Locator) {
  // A trial click presses nothing, but waits until the button is visible, stable and not covered.
  // Measuring earlier could give a position from the middle of an animation.
  await button.click({ trial: true })
  const { x, y, width, height } = (await button.boundingBox())!
  // For a button at y = 500 with a height of 40, the tap lands at y = 532.
  return [x + width / 2, y + 0.8 * height] as const
}

/**
 * Taps the same point twice, even if another button is there by then. Between the taps, the app's clock advances by
 * `gap` ms, while the server responds at its normal speed.
 */
async function tapTwice(app: PlayerApp, button: Locator, gap: number) {
  const { page } = app
  const point = await getTapPoint(button)
  await app.pauseClock()
  await page.mouse.click(...point)
  // A gap of 100 ms takes five steps of 20 ms. Each step lets real time pass first, so that
  // responses can arrive, and then runs the app's timers. Real time may run longer than the gap,
  // but the app's clock advances by exactly these steps.
  for (let elapsedMs = 0; elapsedMs < gap; elapsedMs += 20) {
    await page.waitForTimeout(20)
    await page.clock.runFor(20)
  }
  // Uses the mouse and not the locator, which would look for the original button again and wait
  // for it.
  await page.mouse.click(...point)
  await page.clock.resume()
}

/** Records the app's requests, and returns a function that finds the recorded requests by name. */
function recordRequests({ page }: PlayerApp) {
  // Call this before the app opens, because a socket that is already open is not reported any
  // more. HTTP requests are recorded by the last part of their path, such as `loginAction`, and
  // socket messages by the first quoted word that ends in `Request`, such as `TopupRequest`. Other
  // messages are stored as an empty string.
  const requestNames: string[] = []
  page.on('request', (request) => void requestNames.push(request.url().split('/').at(-1) ?? ''))
  page.on('websocket', (socket) =>
    socket.on('framesent', ({ payload }) => void requestNames.push(/"(\w+Request)"/.exec(String(payload))?.[1] ?? '')),
  )
  // Keeps duplicates and the order of sending, so callers can check both how often and in which
  // order requests were sent.
  return (...names: string[]) => requestNames.filter((name) => names.includes(name))
}

/** Runs a test three times in parallel, once for each interval between the taps. */
const testWithAllGaps = (name: string, runTest: (app: PlayerApp, gap: number) => Promise<void>) => {
  for (const gap of DOUBLE_TAP_GAPS_MS)
    test.concurrent(`${name} (${gap} ms between the taps)`, () => harness.visit((app) => runTest(app, gap)))
}

testWithAllGaps('two taps on "Log in" sign in once and reach the lobby', async (app, gap) => {
  const getRequests = recordRequests(app)
  // The 30 ms are shorter than the smallest gap and the 400 ms longer than the largest. The second
  // tap can therefore fall after the login has been answered, but before the lobby is there.
  for (const [action, delay] of [
    ['loginAction', 30],
    ['gameLaunchAction', 400],
  ] as const)
    await app.interceptRequests(`**/${action}`, async (route) => {
      await new Promise((resolve) => setTimeout(resolve, delay))
      await route.continue()
    })
  await app.open()
  await app.waitForSignIn()
  await app.field('Username').fill(`hasty.${gap}`)
  await app.field('Password').fill('Passw0rd!')
  await tapTwice(app, app.button('Log in'), gap)
  await app.waitForLobby()
  expect(getRequests('loginAction')).toHaveLength(1)
})

/** Waits until a table's row has become visible, and returns whether a tap at that moment would hit it. */
const canTapRowAtOnce = ({ page }: PlayerApp, name: string) =>
  page.evaluate(
    (tableName) =>
      new Promise<boolean>((resolve) => {
        // The observer reacts as soon as the DOM changes, whereas polling from the test could miss
        // the first moment at which the row is visible.
        const observer = new MutationObserver(() => {
          const row = document.querySelector(`[aria-label^="${tableName}"]`)
          if (!row || getComputedStyle(row).visibility !== 'visible') return
          observer.disconnect()
          const { x, y, width, height } = row.getBoundingClientRect()
          // `elementFromPoint` returns the topmost element at the row's centre. The result is true
          // if that is the row or something inside it, and false if anything else covers it.
          resolve(row.contains(document.elementFromPoint(x + width / 2, y + height / 2)))
        })
        // Attributes are observed too, because a row can become visible through a changed class or
        // style without a new node.
        observer.observe(document, { subtree: true, childList: true, attributes: true })
      }),
    name,
  )

test('a tap on the logo does not open the table that has just appeared there', () =>
  harness.visit(
    async (app) => {
      await app.open()
      await app.signIn('impatient')
      const row = app.page.getByRole('button', { name: /^Ibis 100/ })
      // Makes sure that the row can be tapped in the first visit, so that a failure after the
      // reload is about the moment of its appearance.
      await row.click({ trial: true })
      // Returns as soon as the new document has begun to load. Waiting for the full load could
      // install the observer after the row has appeared.
      await app.page.reload({ waitUntil: 'commit' })
      expect(await canTapRowAtOnce(app, 'Ibis 100')).toBe(false)
      // The protection must also end: an ordinary click has to open the table, which hides the
      // row.
      await row.click()
      await row.waitFor({ state: 'hidden' })
    },
    { usesFakeClock: false },
  ))

testWithAllGaps('two taps use up only one of the three attempts for a security code', async (app, gap) => {
  const getRequests = recordRequests(app)
  await app.open()
  await app.signIn(`code.hasty.${gap}`)
  await app.field('Security Code').fill('000000')
  await app.waitForTextDuring(tapTwice(app, app.button('Submit'), gap), 'Invalid Security Code')
  // Leaves time for a second request to go out. Without this pause, the count could be checked
  // before a late duplicate is recorded.
  await app.page.waitForTimeout(500)
  expect(getRequests('validateSecurityCodeAction')).toHaveLength(1)
})

testWithAllGaps('two taps change a password only once', async (app, gap) => {
  const getRequests = recordRequests(app)
  await app.open()
  await app.signIn(`changer.${gap}`)
  await app.waitForLobby()
  await app.press('Menu')
  await app.page.getByText('Change Password', { exact: true }).click()
  await app.field('Current Password').fill('Passw0rd!')
  for (const name of ['New Password', 'Confirm Password']) await app.field(name).fill('Passw0rd!2')
  await tapTwice(app, app.button('Submit'), gap)
  // Wait until the form is cleared, which only happens once the password has been changed.
  while (await app.field('New Password').inputValue()) await app.page.waitForTimeout(50)
  await app.page.waitForTimeout(500)
  expect(getRequests('changePassAction')).toHaveLength(1)
})

test.concurrent('two taps on "Back" of the password page do not also open the menu', () =>
  harness.visit(async (app) => {
    await app.open()
    await app.signIn('returner')
    await app.waitForLobby()
    await app.press('Menu')
    await app.page.getByText('Change Password', { exact: true }).click()
    await app.field('Current Password').waitFor()
    // The second tap hits whatever the lobby shows in the place of "Back". The menu's "Logout"
    // entry reveals below whether that opened the menu.
    await tapTwice(app, app.button('Back'), 200)
    await app.field('Current Password').waitFor({ state: 'detached' })
    await app.page.waitForTimeout(500)
    expect(await app.page.getByText('Logout', { exact: true }).first().isVisible()).toBe(false)
  }),
)

test.concurrent('two taps on "Okay" in a message of the sign-in do not also press "Log in"', () =>
  harness.visit(async (app) => {
    const getRequests = recordRequests(app)
    await app.page.context().setGeolocation({ latitude: -75, longitude: 0 })
    await app.open('/platform')
    await app.signIn('hasty.south')
    // Tap the label, because the lower edge of its button isn't above "Log in".
    const label = app.page.getByText('Okay', { exact: true })
    await label.waitFor()
    await app.page.waitForTimeout(500) // until the form accepts the next press
    await tapTwice(app, label, 200)
    await app.page.waitForTimeout(500)
    // The one request comes from `signIn` itself. A second one would mean that the tap went
    // through to "Log in".
    expect(getRequests('authenticate')).toHaveLength(1)
  }),
)

testWithAllGaps('two taps on "Topup" during a turn do not also call', async (app, gap) => {
  const getRequests = recordRequests(app)
  await app.open()
  await app.signIn(`topper.${gap}`)
  await app.page.getByRole('button', { name: new RegExp(`Heron ${gap}`) }).click()
  await app.page
    .getByRole('button', { name: /^Take seat/ })
    .first()
    .click()
  // Buys in for 100 where the table allows 200, so that there is room left for a top-up.
  await app.page.getByRole('textbox').fill('100')
  await app.press('Buyin')
  await app.page
    .getByRole('button', { name: /^(Call|Check)/ })
    .first()
    .waitFor()
  await app.press('Top up')
  await tapTwice(app, app.button('Topup'), gap)
  await app.button('Topup').waitFor({ state: 'detached' })
  await app.page.waitForTimeout(500)
  // Comparing the whole list covers both mistakes: a repeated top-up, and a call or check from the
  // button underneath.
  expect(getRequests('TopupRequest', 'CallRequest', 'CheckRequest')).toEqual(['TopupRequest'])
})

test('on a slow page, two taps on "Raise" do not bet, and two taps next to the raise bar only close it', async () => {
  const tables = DOUBLE_TAP_GAPS_MS.map((gap) => ({
    ...table,
    ...stakes,
    roomId: gap,
    name: `Crane ${gap}`,
    hands: [CALLS],
  }))
  // Uses its own server, because the Crane tables take the same room ids as the Heron tables.
  const testHarness = await startTestHarness({ tables, changesPerSecond: 0 })
  const testRaise = async (app: PlayerApp, gap: number) => {
    const getRequests = recordRequests(app)
    const getVisibleButton = (name: RegExp) => app.page.getByRole('button', { name }).filter({ visible: true }).first()
    await app.open()
    await app.signIn(`raiser.${gap}`)
    await getVisibleButton(new RegExp(`Crane ${gap}`)).click()
    await getVisibleButton(/^Take seat/).click()
    await getVisibleButton(/^Buyin/).click()
    await getVisibleButton(/^Raise/).waitFor()
    // The first match is the player's own seat, the last one the opponent's.
    const opponent = await getTapPoint(app.button('Player statistics').last())
    await tapTwice(app, getVisibleButton(/^Raise/), gap)
    // Keeps the page's main thread busy for 150 ms, so that the page handles what the taps have
    // set off late, as on a slow device.
    await app.page.evaluate(() => {
      const end = performance.now() + 150
      while (performance.now() < end);
    })
    await app.button('Confirm amount').waitFor()
    // Without this pause, the next taps could be ignored as part of the previous double tap, and
    // the test would not show what they do.
    await app.waitOutDoubleTap()
    await app.page.mouse.dblclick(...opponent)
    await app.button('Confirm amount').waitFor({ state: 'detached' })
    await app.page.waitForTimeout(500)
    // `PlayerStatsRequest` would show that a tap next to the bar had reached the opponent's seat
    // behind it.
    expect(getRequests('RaiseRequest', 'PlayerStatsRequest')).toEqual([])
  }
  const players = DOUBLE_TAP_GAPS_MS.map((gap) => testHarness.visit((app) => testRaise(app, gap)))
  // `finally` closes the server even if one of the players fails, and still passes the failure on
  // to the test.
  await Promise.all(players).finally(() => testHarness.close())
})

testWithAllGaps(
  'two taps on a lobby tab select it, and not the one that then slides under the finger',
  async (app, gap) => {
    await app.open()
    await app.signIn(`chooser.${gap}`)
    await app.press('Tournaments')
    const tab = app.button('Timer')
    await tab.waitFor()
    const { x } = (await tab.boundingBox())!
    await tapTwice(app, tab, gap)
    // Selecting the tab makes the row of tabs slide left. Once this one has moved by more than 100
    // px, another can be under the tapped point, so `aria-pressed` tells which tap counted.
    await until(async () => (await tab.boundingBox())!.x < x - 100)
    await app.page.waitForTimeout(500)
    expect(await tab.getAttribute('aria-pressed')).toBe('true')
  },
)

testWithAllGaps('two taps that leave a table do not open another one', async (app, gap) => {
  await app.open()
  await app.signIn(`leaver.${gap}`)
  await app.page.getByRole('button', { name: new RegExp(`Ibis ${gap}`) }).click()
  await app.page
    .getByRole('button', { name: /^Take seat/ })
    .first()
    .click()
  await app.press('Buyin')
  await app.button('Buyin').waitFor({ state: 'detached' })
  await app.press('Menu')
  await app.page.getByText('Exit table', { exact: true }).click()
  // Leaving brings back the lobby, whose rows reach down to where "Yes" was. If the second tap
  // opened one of them, "Ibis 900" would not stay visible.
  await tapTwice(app, app.button('Yes'), gap)
  const lastTable = app.page.getByRole('button', { name: /Ibis 900/ })
  await lastTable.waitFor()
  await app.page.waitForTimeout(1000)
  expect(await lastTable.isVisible()).toBe(true)
})

test('two taps on "Add-On" buy only one', async () => {
  const tournaments = DOUBLE_TAP_GAPS_MS.map((gap) => ({ ...addOnTournament, name: `Duel ${gap}` }))
  const testHarness = await startTestHarness({ tournaments, tournamentSecond: 300 })
  const buyAddOn = async (app: PlayerApp, gap: number) => {
    const getRequests = recordRequests(app)
    await app.open()
    await app.signIn(`adder.${gap}`)
    await app.press('Tournaments')
    await app.page.getByRole('button', { name: new RegExp(`^Duel ${gap}`) }).click()
    await app.press('Register')
    await app.page.getByRole('dialog').getByRole('button', { name: 'Register', exact: true }).click()
    // Folds or checks until the break.
    const foldOrCheckButton = app.page.getByRole('button', { name: /^(Fold|Check)$/ }).last()
    while (!(await app.button('Add On').isVisible())) {
      // The button can vanish between the check and the click, for example when the turn ends.
      // Such a click gives up after 500 ms and the loop looks again.
      if (await foldOrCheckButton.isVisible()) await foldOrCheckButton.click({ timeout: 500 }).catch(() => {})
      await app.page.waitForTimeout(100)
    }
    // Extend the break, which may be too short on a slow machine.
    for (const tournament of testHarness.server.lobby.tournaments.sharedContext.getTournaments())
      if (tournament.phase === TournamentStatusCode.ON_BREAK) tournament.secondsLeft = 1000
    await app.press('Add On')
    // "Add On" opens the popup and "Add-On" is the button inside it that buys, so only the latter
    // gets the double tap.
    await tapTwice(app, app.button('Add-On'), gap)
    // First wait for the request that must come, then allow time for one that must not.
    await until(() => getRequests('AddonRequest').length > 0)
    await app.page.waitForTimeout(500)
    expect(getRequests('AddonRequest')).toHaveLength(1)
  }
  await Promise.all(DOUBLE_TAP_GAPS_MS.map((gap) => testHarness.visit((app) => buyAddOn(app, gap))))
  await testHarness.close()
})

test('a double tap that closes or opens a table does not also press a button of the table that appears', async () => {
  // The bot's raise leaves the player a bet to answer, so the table offers "Call" instead of
  // "Check".
  const raisingTable = { ...table, ...stakes, hands: [{ actions: { 0: ['raise 6'] } }] }
  const tables = ['Rook', 'Wren'].map((name, index) => ({ ...raisingTable, name, roomId: index + 1 }))
  const testHarness = await startTestHarness({ tables, changesPerSecond: 0 })
  const visit = testHarness.visit(async (app) => {
    const getRequests = recordRequests(app)
    const getActions = () => getRequests('CallRequest', 'FoldRequest', 'ShowCardRequest')
    const getVisibleButton = (name: RegExp) => app.page.getByRole('button', { name }).filter({ visible: true }).first()
    await app.open()
    await app.signIn('juggler')
    await getVisibleButton(/^Rook/).click()
    // The first round takes a seat at Rook and opens Wren. The second takes a seat at Wren and
    // stops there, so the player has a turn waiting at both tables.
    for (const nextTable of [/^Wren/, undefined]) {
      await getVisibleButton(/^Take seat/).click()
      await getVisibleButton(/^Buyin/).click()
      await getVisibleButton(/^Call/).waitFor()
      if (!nextTable) break
      await app.press('Open another table')
      await getVisibleButton(nextTable).click()
    }

    const wren = testHarness.server.tables.find(2)!
    const { userId } = wren.players.find(({ bot }) => !bot)!.account
    // Sent from the server to this player's id, to bring up the message whose "Close Game" button
    // leaves Wren. Rook then appears under the second tap.
    wren.broadcast({ action: 'IpBlockResponse', userId })
    await tapTwice(app, app.button('Close Game'), 300)
    await app.page.waitForTimeout(500)
    expect(getActions()).toEqual([])

    await app.press('Open another table')
    // Wait for the lobby. Until it opens, the previous screen and its table tiles are still visible.
    await app.button('Open another table').waitFor({ state: 'hidden' })
    // Once the table opens, its "Fold" button is where this tile was. The second tap must not press that button.
    await tapTwice(app, getVisibleButton(/^Open table Rook/), 300)
    await app.page.waitForTimeout(500)
    expect(getActions()).toEqual([])
    // A deliberate call must still get through. This also shows that the empty lists above don't
    // come from a dead table or a recorder that misses requests.
    await getVisibleButton(/^Call/).click()
    await until(() => getActions().length > 0)
    await app.page.waitForTimeout(300)
    expect(getActions()).toEqual(['CallRequest'])
  })
  await visit.finally(() => testHarness.close())
})
