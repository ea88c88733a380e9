import { startVisits } from './PlayerApp'

const RAISES = { actions: { 0: ['raise 6'] } }
const table = { lobbyId: 1, gameId: 1, maxPlayers: 2, smallBlind: 1, bigBlind: 2, minBuyIn: 40, maxBuyIn: 200 } as const

let visits: Awaited<ReturnType<typeof startVisits>>
beforeAll(async () => {
  const tables = [{ ...table, roomId: 1, name: 'Heron', bots: 1, pace: 0.3, hands: [RAISES], turnSeconds: 300 }]
  visits = await startVisits({ tables, changesPerSecond: 0 })
})
afterAll(() => visits.close())

test("no button lies under the system's bars", () =>
  visits.visit(async (app) => {
    const { page } = app
    const system = await page.context().newCDPSession(page)
    await system.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 24, bottom: 48 } })
    const placeOf = async (name: RegExp) => {
      const button = page.getByRole('button', { name }).first()
      // It may still be on its way.
      await button.click({ trial: true })
      return (await button.boundingBox())!
    }
    await app.open()
    await app.signIn('thumb')
    expect((await placeOf(/^Menu/)).y).toBeGreaterThanOrEqual(24)

    await page.getByRole('button', { name: /Heron/ }).click()
    await page
      .getByRole('button', { name: /^Take seat/ })
      .first()
      .click()
    await app.press('Buyin')
    for (const name of [/^Fold/, /^Call/, /^Raise/]) {
      const { y, height } = await placeOf(name)
      expect(y + height).toBeLessThan(812 - 48)
    }
  }))
