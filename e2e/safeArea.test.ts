import { startTestHarness } from './PlayerApp'

const RAISES = { actions: { 0: ['raise 6'] } }
const table = { lobbyId: 1, gameId: 1, maxPlayers: 2, smallBlind: 1, bigBlind: 2, minBuyIn: 40, maxBuyIn: 200 } as const

let harness: Awaited<ReturnType<typeof startTestHarness>>
beforeAll(async () => {
  const tables = [{ ...table, roomId: 1, name: 'Heron', bots: 1, pace: 0.3, hands: [RAISES], turnSeconds: 300 }]
  harness = await startTestHarness({ tables, changesPerSecond: 0 })
})
afterAll(() => harness.close())

test("the system's bars don't cover the lobby's menu button or the action buttons", () =>
  harness.visit(async (app) => {
    const { page } = app
    const cdp = await page.context().newCDPSession(page)
    await cdp.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 24, bottom: 48 } })
    const getBounds = async (name: RegExp) => {
      const button = page.getByRole('button', { name }).first()
      // Wait until the button has stopped moving.
      await button.click({ trial: true })
      return (await button.boundingBox())!
    }
    await app.open()
    await app.signIn('thumb')
    expect((await getBounds(/^Menu/)).y).toBeGreaterThanOrEqual(24)

    await page.getByRole('button', { name: /Heron/ }).click()
    await page
      .getByRole('button', { name: /^Take seat/ })
      .first()
      .click()
    await app.press('Buyin')
    for (const name of [/^Fold/, /^Call/, /^Raise/]) {
      const { y, height } = await getBounds(name)
      expect(y + height).toBeLessThan(812 - 48)
    }
  }))
