import type { Locator } from 'playwright-core'
import { until } from '../src/shared/testing/until'
import { type PlayerApp, startTestHarness } from './PlayerApp'

const CALLS = { holeCards: { 0: 'club_2,club_3', 1: 'spade_14,spade_13' }, actions: { 0: ['call', 'call'] } }
const table = { lobbyId: 1, gameId: 1, maxPlayers: 2, smallBlind: 1, bigBlind: 2, minBuyIn: 40, maxBuyIn: 200 } as const

let harness: Awaited<ReturnType<typeof startTestHarness>>
beforeAll(async () => {
  const tables = [{ ...table, roomId: 1, name: 'Heron', bots: 1, pace: 0.3, hands: [CALLS], turnSeconds: 300 }]
  harness = await startTestHarness({ tables, changesPerSecond: 0 })
})
afterAll(() => harness.close())

/** Returns a set that collects the file names of all sounds that have played to their end. */
async function recordSounds({ page }: PlayerApp) {
  const playedSounds = new Set<string>()
  await page.exposeFunction('recordSound', (url: string) => playedSounds.add(/([^/.]+)[^/]*$/.exec(url)![1]!))
  await page.addInitScript(() => {
    const play = Object.getOwnPropertyDescriptor(HTMLMediaElement.prototype, 'play')!
    HTMLMediaElement.prototype.play = function () {
      this.addEventListener('ended', () =>
        (window as never as { recordSound: (url: string) => void }).recordSound(this.src),
      )
      return play.value.call(this)
    }
  })
  return playedSounds
}

const getActionButton = (app: PlayerApp, name: RegExp) => app.page.getByRole('button', { name }).first()
const getRightEdge = async (button: Locator) => {
  const { x, width } = (await button.boundingBox())!
  return x + width
}

/** Returns an array that collects the names of the files with card faces that the app downloads. */
function recordCardDownloads({ page }: PlayerApp) {
  const files: string[] = []
  page.on('request', (request) => {
    const [file] = /deck_\d|cards\/set_\d\/\w+/.exec(request.url()) ?? []
    if (file) files.push(file)
  })
  return files
}

/** Turns on the automatic dark mode, with which some phones darken every page. */
async function enableAutoDarkMode({ page }: PlayerApp) {
  await page.emulateMedia({ colorScheme: 'dark' })
  const browser = await page.context().newCDPSession(page)
  await browser.send('Emulation.setAutoDarkModeOverride', { enabled: true })
}

test('a player sits down, buys in, raises to a typed amount and folds on the next street', () =>
  harness.visit(async (app) => {
    const playedSounds = await recordSounds(app)
    const cardDownloads = recordCardDownloads(app)
    await app.open()
    await app.signIn('raiser')
    // All cards are a single download, which doesn't wait until the player opens a table.
    await until(() => cardDownloads.length > 0)
    await app.page.getByRole('button', { name: /Heron/ }).click()
    await getActionButton(app, /^Take seat/).click()
    await app.page.getByRole('checkbox').press('Space')
    await app.page.getByRole('checkbox', { checked: true }).waitFor()
    await app.press('Buyin')

    // Use a short phone. Its game area is narrower than the screen, but the raise bar must still cover all three
    // buttons.
    await app.page.setViewportSize({ width: 360, height: 640 })
    await getActionButton(app, /^Raise/).click({ trial: true })
    const ace = app.page.getByRole('button', { name: /^Show card 1/ })
    expect(cardDownloads).toEqual(['deck_0'])
    const normalScreenshot = await ace.screenshot()
    await enableAutoDarkMode(app)
    expect((await ace.screenshot()).equals(normalScreenshot)).toBe(true)

    await getActionButton(app, /^Raise/).press('Enter')
    await until(
      async () =>
        Math.abs((await getRightEdge(app.button('More'))) - (await getRightEdge(getActionButton(app, /^Raise/)))) < 3,
    )
    await app.page.keyboard.press('Tab')
    await app.page.keyboard.type('25')
    await app.press('Confirm amount')
    await app.waitForText('POT: $ 50')
    await until(() => ['player_bet_action', 'pot_chip', 'board_card_deal'].every((sound) => playedSounds.has(sound)))

    // The player could check for free, so the app asks them to confirm the fold.
    await app.press('Fold')
    await app.press('Okay')
    await app.button('Fold').waitFor({ state: 'detached' })
  }))
