import type { Locator } from 'playwright-core'
import { until } from '../src/shared/testing/until'
import { type PlayerApp, startVisits } from './PlayerApp'

const CALLS = { holeCards: { 0: 'club_2,club_3', 1: 'spade_14,spade_13' }, actions: { 0: ['call', 'call'] } }
const table = { lobbyId: 1, gameId: 1, maxPlayers: 2, smallBlind: 1, bigBlind: 2, minBuyIn: 40, maxBuyIn: 200 } as const

let visits: Awaited<ReturnType<typeof startVisits>>
beforeAll(async () => {
  const tables = [{ ...table, roomId: 1, name: 'Heron', bots: 1, pace: 0.3, hands: [CALLS], turnSeconds: 300 }]
  visits = await startVisits({ tables, changesPerSecond: 0 })
})
afterAll(() => visits.close())

/** The files of the sounds that have come to their end. */
async function listenTo({ page }: PlayerApp) {
  const heard = new Set<string>()
  await page.exposeFunction('hear', (address: string) => heard.add(/([^/.]+)[^/]*$/.exec(address)![1]!))
  await page.addInitScript(() => {
    const play = Object.getOwnPropertyDescriptor(HTMLMediaElement.prototype, 'play')!
    HTMLMediaElement.prototype.play = function () {
      this.addEventListener('ended', () => (window as never as { hear: (address: string) => void }).hear(this.src))
      return play.value.call(this)
    }
  })
  return heard
}

const action = (app: PlayerApp, name: RegExp) => app.page.getByRole('button', { name }).first()
const rightOf = async (button: Locator) => {
  const { x, width } = (await button.boundingBox())!
  return x + width
}

/** As a phone does it for whoever has chosen dark colours. */
async function darkenPages({ page }: PlayerApp) {
  await page.emulateMedia({ colorScheme: 'dark' })
  const browser = await page.context().newCDPSession(page)
  await browser.send('Emulation.setAutoDarkModeOverride', { enabled: true })
}

test('a player sits down, buys in, raises to an amount of his own and folds the next street', () =>
  visits.visit(async (app) => {
    const heard = await listenTo(app)
    await app.open()
    await app.signIn('raiser')
    await app.page.getByRole('button', { name: /Heron/ }).click()
    await action(app, /^Take seat/).click()
    await app.page.getByRole('checkbox').press('Space')
    await app.page.getByRole('checkbox', { checked: true }).waitFor()
    await app.press('Buyin')

    // On a low phone the game area is narrower than the screen; the raise bar still lies over all three buttons.
    await app.page.setViewportSize({ width: 360, height: 640 })
    await action(app, /^Raise/).click({ trial: true })
    const ace = app.page.getByRole('button', { name: /^Show card 1/ })
    const white = await ace.screenshot()
    await darkenPages(app)
    expect((await ace.screenshot()).equals(white)).toBe(true)

    await action(app, /^Raise/).press('Enter')
    await until(async () => Math.abs((await rightOf(app.button('More'))) - (await rightOf(action(app, /^Raise/)))) < 3)
    await app.page.keyboard.press('Tab')
    await app.page.keyboard.type('25')
    await app.press('Confirm the amount')
    await app.sees('POT: $ 50')
    await until(() => ['player_bet_action', 'pot_chip', 'board_card_deal'].every((sound) => heard.has(sound)))

    // Checking is free, so folding is asked about.
    await app.press('Fold')
    await app.press('Okay')
    await app.button('Fold').waitFor({ state: 'detached' })
  }))
