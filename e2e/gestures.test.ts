import { calling } from './housePlayers'
import { type PlayerApp, startVisits } from './PlayerApp'

const table = { lobbyId: 1, gameId: 1, maxPlayers: 2, smallBlind: 1, bigBlind: 2, minBuyIn: 40, maxBuyIn: 200 } as const
const WATER_BALLOON = 'Emoji 8'

let visits: Awaited<ReturnType<typeof startVisits>>
beforeAll(async () => {
  const tables = [{ ...table, roomId: 1, name: 'Heron', bots: 1, hands: calling, pace: 0.3, turnSeconds: 300 }]
  visits = await startVisits({ tables, changesPerSecond: 0 })
})
afterAll(() => visits.close())

/** The pictures that the thrown objects show at the moment, object by object. */
const thrown = ({ page }: PlayerApp) =>
  page
    .locator('svg[viewBox="0 0 512 512"]')
    .evaluateAll((players) =>
      players.map((player) =>
        [...player.querySelectorAll('g image')]
          .filter((image) => !image.closest('[style*="none"]'))
          .map((image) => image.getAttributeNS('http://www.w3.org/1999/xlink', 'href')),
      ),
    )

test('a water balloon flies whole, bursts once and is gone', () =>
  visits.visit(async (app) => {
    await app.open()
    await app.signIn('thrower')
    await app.page.getByRole('button', { name: /Heron/ }).click()
    await app.page
      .getByRole('button', { name: /^Take seat/ })
      .first()
      .click()
    await app.press('Buyin')
    await app.button('Fold').waitFor()
    // The own seat comes first.
    await app.button('Player statistics').last().click()
    await app.page.getByText('Emoji', { exact: true }).click()
    await app.button(WATER_BALLOON).waitFor()

    const { clock } = app.page
    await app.holdClock()
    await app.press(WATER_BALLOON)
    const seen: unknown[] = []
    for (let objects = await thrown(app); objects.length || !seen.length; objects = await thrown(app)) {
      if (objects.length) {
        expect(objects).toEqual([[expect.stringContaining('data:image/webp')]])
        seen.push(objects[0]?.[0])
      } else await app.page.waitForTimeout(20)
      await clock.runFor(40)
    }
    const whole = seen[0]
    const leaves = seen.findIndex((picture) => picture !== whole)
    // It is 200 ms in the air.
    expect(leaves).toBeGreaterThanOrEqual(4)
    expect(seen.slice(leaves)).not.toContain(whole)
    // 42 frames at 25 a second.
    expect(seen.length - leaves).toBeGreaterThan(35)
  }))
