import type { Locator } from 'playwright-core'
import { until } from '../src/shared/testing/until'
import { type PlayerApp, startVisits } from './PlayerApp'

const CALLS = { actions: { 0: ['call', 'call'] } }
const table = { lobbyId: 1, gameId: 1, maxPlayers: 2, smallBlind: 1, bigBlind: 2, minBuyIn: 40, maxBuyIn: 200 } as const

let visits: Awaited<ReturnType<typeof startVisits>>
beforeAll(async () => {
  const tables = [{ ...table, roomId: 1, name: 'Heron', bots: 1, pace: 0.3, hands: [CALLS], turnSeconds: 300 }]
  visits = await startVisits({ tables, changesPerSecond: 0 })
})
afterAll(() => visits.close())

const action = (app: PlayerApp, name: RegExp) => app.page.getByRole('button', { name }).first()
const rightOf = async (button: Locator) => {
  const { x, width } = (await button.boundingBox())!
  return x + width
}

test('a player sits down, buys in, raises to an amount of his own and folds the next street', () =>
  visits.visit(async (app) => {
    await app.open()
    await app.signIn('raiser')
    await app.page.getByRole('button', { name: /Heron/ }).click()
    await action(app, /^Take seat/).click()
    await app.press('Buyin')

    // On a low phone the game area is narrower than the screen; the raise bar still lies over all three buttons.
    await app.page.setViewportSize({ width: 360, height: 640 })
    await action(app, /^Raise/).click()
    await until(async () => Math.abs((await rightOf(app.button('More'))) - (await rightOf(action(app, /^Raise/)))) < 3)
    await app.field('Amount to bet').fill('25')
    await app.press('Confirm the amount')
    await app.sees('POT: $ 50')

    // Checking is free, so folding is asked about.
    await app.press('Fold')
    await app.press('Okay')
    await app.button('Fold').waitFor({ state: 'detached' })
  }))
