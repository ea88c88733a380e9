import { raisingBotHands } from './botHands'
import { startTestHarness } from './PlayerApp'

const table = {
  lobbyId: 1,
  gameId: 1,
  maxPlayers: 2,
  smallBlind: 10,
  bigBlind: 20,
  minBuyIn: 2000,
  maxBuyIn: 4000,
} as const

let harness: Awaited<ReturnType<typeof startTestHarness>>
beforeAll(async () => {
  const tables = [
    { ...table, roomId: 1, name: 'Heron' },
    {
      ...table,
      roomId: 2,
      name: 'Linden',
      minBuyIn: 200,
      maxBuyIn: 400,
      bots: 1,
      hands: raisingBotHands,
      pace: 0.3,
      turnSeconds: 300,
    },
  ]
  harness = await startTestHarness({ tables, changesPerSecond: 0 })
})
afterAll(() => harness.close())

test('a player without enough money for a buy-in can get chips on the page that opens', () =>
  harness.visit(async (app) => {
    const logs: string[] = []
    app.page.on('console', (message) => logs.push(message.text()))
    await app.open()
    await app.signIn('poor')
    await app.page.getByRole('button', { name: /Heron/ }).click()
    const seat = app.page.getByRole('button', { name: /^Take seat/ }).first()
    await seat.click()
    await app.page.getByText('Okay', { exact: true }).click()

    const frame = app.page.frameLocator('iframe')
    await frame.getByRole('button', { name: 'Get 1,000 chips' }).click()
    await frame.getByText('$2,250').waitFor()
    const token = new URL(app.page.frames()[1]!.url()).searchParams.get('token')!
    expect(logs.filter((line) => line.includes(token))).toEqual([])

    await app.press('Back')
    await seat.click()
    await app.button('Buyin').waitFor()
  }))

test('the menu shows the avatar that the player has chosen on the avatar page', () =>
  harness.visit(async (app) => {
    await app.open()
    await app.signIn('vain')
    await app.waitForLobby()
    await app.press('Menu')
    await app.press('Avatar')
    await app.page.frameLocator('iframe').getByRole('button', { name: 'Avatar 12' }).click()
    await app.page.locator('img[src*="/avatars/12.png"]').first().waitFor({ state: 'attached' })
  }))

test('a page that covers the tables has a button that opens the waiting table', () =>
  harness.visit(async (app) => {
    await app.open()
    await app.signIn('asked')
    await app.page.getByRole('button', { name: /Linden/ }).click()
    await app.page
      .getByRole('button', { name: /^Take seat/ })
      .first()
      .click()
    await app.press('Buyin')
    const fold = app.button('Fold')
    await fold.waitFor()
    await app.press('Menu')
    await app.press('Avatar')
    await app.press('Waiting for you: Linden')
    await fold.click()
  }))
