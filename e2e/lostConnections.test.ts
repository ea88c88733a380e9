import { SocketInterceptor } from './SocketInterceptor'
import { type PlayerApp, startTestHarness } from './PlayerApp'

const CALLS = { actions: { 0: ['call', 'check', 'check', 'check'] } }
const table = { lobbyId: 1, gameId: 1, maxPlayers: 2, minBuyIn: 40, maxBuyIn: 200, bots: 1, pace: 0.3 } as const
const RECONNECTING_TEXT = 'Reconnecting...'

let harness: Awaited<ReturnType<typeof startTestHarness>>
beforeEach(async () => {
  const tables = [
    { ...table, roomId: 1, name: 'Heron', smallBlind: 1, bigBlind: 2, hands: [CALLS], turnSeconds: 300 },
    { ...table, roomId: 2, name: 'Osprey', smallBlind: 5, bigBlind: 10 },
  ]
  harness = await startTestHarness({ tables, changesPerSecond: 0 })
})
afterEach(() => harness.close())

const getButton = (app: PlayerApp, name: RegExp) => app.page.getByRole('button', { name }).first()

async function signInToLobby(app: PlayerApp) {
  const interceptor = await SocketInterceptor.intercept(app.page)
  await app.open()
  await app.signIn('traveller')
  return interceptor
}

/** Signs in, takes a seat at Heron and waits for the player's turn. */
async function playAtHeron(app: PlayerApp) {
  const interceptor = await signInToLobby(app)
  await getButton(app, /^Heron,/).click()
  await getButton(app, /^Take seat/).click()
  await app.press('Buyin')
  await getButton(app, /^Fold/).waitFor()
  return interceptor
}

/** Goes to the lobby and waits until its rows are up to date: the row of the player's table then says "Playing". */
async function goToLobby(app: PlayerApp) {
  await app.press('Open another table')
  await app.waitForText('Playing')
}

test('a table that disconnects during a turn hides its buttons and shows "Reconnecting..." in the meantime', () =>
  harness.visit(async (app) => {
    const interceptor = await playAtHeron(app)
    await getButton(app, /^Raise/).click()
    await app.field('Amount to bet').fill('25')
    interceptor.closeNamespace('1')
    await app.page.getByText(RECONNECTING_TEXT).waitFor({ timeout: 7000 })
    expect(await getButton(app, /^(Fold|Call|Check|Raise)/).count()).toBe(0)
    interceptor.restore('1')
    await app.page.getByText(RECONNECTING_TEXT).waitFor({ state: 'detached' })
    await getButton(app, /^Check/).click()
    await getButton(app, /^Bet/).waitFor()
    // The amount was typed for the previous street, so the app must not keep it.
    expect(await app.field('Amount to bet').count()).toBe(0)
  }))

test('an action that was lost on a dead connection can be repeated', () =>
  harness.visit(async (app) => {
    const interceptor = await playAtHeron(app)
    interceptor.freeze('1')
    await getButton(app, /^Check/).click()
    await getButton(app, /^Check/).waitFor({ state: 'detached' })
    // Wait until the button reappears, which happens before the server notices that the connection is dead.
    await getButton(app, /^Check/).waitFor({ timeout: 20_000 })
    await getButton(app, /^Check/).click()
    await getButton(app, /^Bet/).waitFor()
  }))

test('the buy-in keeps its amount and its checkbox when the table disconnects', () =>
  harness.visit(async (app) => {
    const interceptor = await signInToLobby(app)
    await getButton(app, /^Heron,/).click()
    await getButton(app, /^Take seat/).click()
    const popup = app.page.getByRole('dialog')
    await popup.getByRole('textbox').fill('120')
    await popup.getByRole('checkbox').click()
    interceptor.closeNamespace('1')
    await app.waitForText(RECONNECTING_TEXT)
    expect(await popup.isVisible()).toBe(false)
    interceptor.restore('1')
    await app.press('Buyin')
    await getButton(app, /^Fold/).waitFor()
    const player = harness.server.tables.find(1)!.players.find(({ account }) => account.userName === 'traveller')
    expect(player).toMatchObject({ buyIn: 12_000, autoBuyIn: true })
  }))

test('a player at a table sees that the lobby is disconnected only after going there', () =>
  harness.visit(async (app) => {
    const interceptor = await playAtHeron(app)
    interceptor.closeNamespace('mainLobby')
    await getButton(app, /^Check/).click()
    await getButton(app, /^Bet/).waitFor()
    expect(await app.page.getByText(RECONNECTING_TEXT).count()).toBe(0)
    await app.press('Open another table')
    await app.waitForText(RECONNECTING_TEXT)
    // Go back to Heron, where it is the player's turn.
    await app.button('Open table Heron').last().click()
    await getButton(app, /^Bet/).waitFor()
    await app.press('Open another table')
    await app.waitForText(RECONNECTING_TEXT)
    interceptor.restore('mainLobby')
    await app.page.getByText(RECONNECTING_TEXT).waitFor({ state: 'detached' })
    await app.waitForText('Playing')
    await getButton(app, /^Osprey,/).click()
    await app.waitForText('Blinds: 5/10')
  }))

test('a disconnected table does not block another one in front of it', () =>
  harness.visit(async (app) => {
    const interceptor = await playAtHeron(app)
    await goToLobby(app)
    await getButton(app, /^Osprey,/).click()
    await app.waitForText('Blinds: 5/10')
    interceptor.closeNamespace('1')
    await app.press('Settings')
    await app.waitForText('Game Settings')
    expect(await app.page.getByText(RECONNECTING_TEXT).isVisible()).toBe(false)
  }))

test('a table that the server refused to open can be opened again, from its row or with "Try again"', () =>
  harness.visit(async (app) => {
    const interceptor = await signInToLobby(app)
    interceptor.refuseNext('InitRequest')
    await getButton(app, /^Heron,/).click()
    await app.waitForText('The table is busy.')
    await app.press('Open another table')
    await getButton(app, /^Heron,/).click()
    await getButton(app, /^Take seat/).waitFor()

    await app.press('Open another table')
    interceptor.refuseNext('InitRequest')
    await getButton(app, /^Osprey,/).click()
    await app.waitForText('The table is busy.')
    await app.press('Try again')
    await app.waitForText('Blinds: 5/10')
  }))
