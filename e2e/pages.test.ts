import { raising } from './housePlayers'
import { startVisits } from './PlayerApp'

const table = {
  lobbyId: 1,
  gameId: 1,
  maxPlayers: 2,
  smallBlind: 10,
  bigBlind: 20,
  minBuyIn: 2000,
  maxBuyIn: 4000,
} as const

let visits: Awaited<ReturnType<typeof startVisits>>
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
      hands: raising,
      pace: 0.3,
      turnSeconds: 300,
    },
  ]
  visits = await startVisits({ tables, changesPerSecond: 0 })
})
afterAll(() => visits.close())

test('a player who cannot pay for a seat takes chips on the page that opens, and sits down', () =>
  visits.visit(async (app) => {
    const logged: string[] = []
    app.page.on('console', (message) => logged.push(message.text()))
    await app.open()
    await app.signIn('poor')
    await app.page.getByRole('button', { name: /Heron/ }).click()
    const seat = app.page.getByRole('button', { name: /^Take seat/ }).first()
    await seat.click()
    await app.page.getByText('Okay', { exact: true }).click()

    const frame = app.page.frameLocator('iframe')
    await frame.getByRole('button', { name: 'Take 1,000 chips' }).click()
    await frame.getByText('$2,250').waitFor()
    const token = new URL(app.page.frames()[1]!.url()).searchParams.get('token')!
    expect(logged.filter((line) => line.includes(token))).toEqual([])

    await app.press('Back')
    await seat.click()
    await app.button('Buyin').waitFor()
  }))

test('an avatar chosen on its page shows in the menu', () =>
  visits.visit(async (app) => {
    await app.open()
    await app.signIn('vain')
    await app.isAtTables()
    await app.press('Menu')
    await app.press('Avatar')
    await app.page.frameLocator('iframe').getByRole('button', { name: 'Avatar 12' }).click()
    await app.page.locator('img[src*="/avatars/12.png"]').first().waitFor({ state: 'attached' })
  }))

test('from a page over the tables one press leads to the one that asks him', () =>
  visits.visit(async (app) => {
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
