import { Lines } from './Lines'
import { type PlayerApp, startVisits } from './PlayerApp'

const CALLS = { actions: { 0: ['call', 'check', 'check', 'check'] } }
const table = { lobbyId: 1, gameId: 1, maxPlayers: 2, minBuyIn: 40, maxBuyIn: 200, bots: 1, pace: 0.3 } as const
const LOST = 'Reconnecting...'

let visits: Awaited<ReturnType<typeof startVisits>>
beforeEach(async () => {
  const tables = [
    { ...table, roomId: 1, name: 'Heron', smallBlind: 1, bigBlind: 2, hands: [CALLS], turnSeconds: 300 },
    { ...table, roomId: 2, name: 'Osprey', smallBlind: 5, bigBlind: 10 },
  ]
  visits = await startVisits({ tables, changesPerSecond: 0 })
})
afterEach(() => visits.close())

const button = (app: PlayerApp, name: RegExp) => app.page.getByRole('button', { name }).first()

async function enter(app: PlayerApp) {
  const lines = await Lines.of(app.page)
  await app.open()
  await app.signIn('traveller')
  return lines
}

/** He sits at Heron, and it is his turn. */
async function playAtHeron(app: PlayerApp) {
  const lines = await enter(app)
  await button(app, /^Heron,/).click()
  await button(app, /^Take seat/).click()
  await app.press('Buyin')
  await button(app, /^Fold/).waitFor()
  return lines
}

/** Where he plays stands there once the rows are up to date. */
async function goToLobby(app: PlayerApp) {
  await app.press('Open another table')
  await app.sees('Playing')
}

test('a table whose line breaks in his turn says so, without a button, and lets him act when it is back', () =>
  visits.visit(async (app) => {
    const lines = await playAtHeron(app)
    await button(app, /^Raise/).click()
    await app.field('Amount to bet').fill('25')
    lines.break('1')
    await app.page.getByText(LOST).waitFor({ timeout: 7000 })
    expect(await button(app, /^(Fold|Call|Check|Raise)/).count()).toBe(0)
    lines.mend('1')
    await app.page.getByText(LOST).waitFor({ state: 'detached' })
    await button(app, /^Check/).click()
    await button(app, /^Bet/).waitFor()
    // What he had in mind belonged to the street before.
    expect(await app.field('Amount to bet').count()).toBe(0)
  }))

test('a press that a dead line has swallowed can be made again', () =>
  visits.visit(async (app) => {
    const lines = await playAtHeron(app)
    lines.silence('1')
    await button(app, /^Check/).click()
    await button(app, /^Check/).waitFor({ state: 'detached' })
    // Before the server misses him.
    await button(app, /^Check/).waitFor({ timeout: 20_000 })
    await button(app, /^Check/).click()
    await button(app, /^Bet/).waitFor()
  }))

test('a line that breaks while he buys in leaves him what he has typed and ticked', () =>
  visits.visit(async (app) => {
    const lines = await enter(app)
    await button(app, /^Heron,/).click()
    await button(app, /^Take seat/).click()
    const popup = app.page.getByRole('dialog')
    await popup.getByRole('textbox').fill('120')
    await popup.getByRole('checkbox').click()
    lines.break('1')
    await app.sees(LOST)
    expect(await popup.isVisible()).toBe(false)
    lines.mend('1')
    await app.press('Buyin')
    await button(app, /^Fold/).waitFor()
    const own = visits.server.tables.find(1)!.players.find(({ account }) => account.userName === 'traveller')
    expect(own).toMatchObject({ buyIn: 12_000, autoBuyIn: true })
  }))

test('without the lobby he plays on and notices nothing, until he goes there', () =>
  visits.visit(async (app) => {
    const lines = await playAtHeron(app)
    lines.break('mainLobby')
    await button(app, /^Check/).click()
    await button(app, /^Bet/).waitFor()
    expect(await app.page.getByText(LOST).count()).toBe(0)
    await app.press('Open another table')
    await app.sees(LOST)
    // It is his turn there.
    await app.button('Open table Heron').last().click()
    await button(app, /^Bet/).waitFor()
    await app.press('Open another table')
    await app.sees(LOST)
    lines.mend('mainLobby')
    await app.page.getByText(LOST).waitFor({ state: 'detached' })
    await app.sees('Playing')
    await button(app, /^Osprey,/).click()
    await app.sees('Blinds: 5/10')
  }))

test('a table lost behind another one leaves that one free', () =>
  visits.visit(async (app) => {
    const lines = await playAtHeron(app)
    await goToLobby(app)
    await button(app, /^Osprey,/).click()
    await app.sees('Blinds: 5/10')
    lines.break('1')
    await app.press('Settings')
    await app.sees('Game Settings')
    expect(await app.page.getByText(LOST).isVisible()).toBe(false)
  }))

test('a table that is refused can be tried again, there and from its row', () =>
  visits.visit(async (app) => {
    const lines = await enter(app)
    lines.refuse('InitRequest')
    await button(app, /^Heron,/).click()
    await app.sees('The table is busy.')
    await app.press('Open another table')
    await button(app, /^Heron,/).click()
    await button(app, /^Take seat/).waitFor()

    await app.press('Open another table')
    lines.refuse('InitRequest')
    await button(app, /^Osprey,/).click()
    await app.sees('The table is busy.')
    await app.press('Try again')
    await app.sees('Blinds: 5/10')
  }))
