import { startVisits } from './PlayerApp'

const table = { lobbyId: 1, gameId: 1, maxPlayers: 6, minBuyIn: 40, maxBuyIn: 200, bots: 2, pace: 0.3 } as const

let visits: Awaited<ReturnType<typeof startVisits>>
beforeAll(async () => {
  const tables = [
    { ...table, roomId: 1, name: 'Heron', smallBlind: 1, bigBlind: 2 },
    { ...table, roomId: 2, name: 'Osprey', smallBlind: 5, bigBlind: 10 },
  ]
  visits = await startVisits({ tables, changesPerSecond: 0 })
})
afterAll(() => visits.close())

test('a player swipes between his tables, and each goes on where it is', () =>
  visits.visit(async (app) => {
    const { page } = app
    const heron = page.getByText('Blinds: 1/2')
    const osprey = page.getByText('Blinds: 5/10')
    const open = (name: RegExp) => page.getByRole('button', { name }).click()
    const swipe = async (from: number, to: number) => {
      await page.mouse.move(from, 560)
      await page.mouse.down()
      await page.mouse.move((from + to) / 2, 560, { steps: 5 })
      // Both tables can be seen while they slide.
      expect([await heron.isVisible(), await osprey.isVisible()]).toEqual([true, true])
      await page.mouse.move(to, 560, { steps: 5 })
      await page.mouse.up()
    }
    await app.open()
    await app.signIn('swiper')
    await open(/Heron/)
    await heron.waitFor()
    await app.press('Open another table')
    await open(/Osprey/)
    await osprey.waitFor()

    await swipe(100, 300)
    await osprey.waitFor({ state: 'hidden' })
    expect(await heron.isVisible()).toBe(true)
    await page
      .getByText(/^POT: /)
      .first()
      .waitFor()

    await swipe(300, 100)
    await heron.waitFor({ state: 'hidden' })
    expect(await osprey.isVisible()).toBe(true)
  }))
