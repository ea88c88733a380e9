import { callingBotHands } from './botHands'
import { type PlayerApp, startTestHarness } from './PlayerApp'

const table = { lobbyId: 1, gameId: 1, maxPlayers: 2, smallBlind: 1, bigBlind: 2, minBuyIn: 40, maxBuyIn: 200 } as const
const WATER_BALLOON = 'Emoji 8'

let harness: Awaited<ReturnType<typeof startTestHarness>>
beforeAll(async () => {
  const tables = [{ ...table, roomId: 1, name: 'Heron', bots: 1, hands: callingBotHands, pace: 0.3, turnSeconds: 300 }]
  harness = await startTestHarness({ tables, changesPerSecond: 0 })
})
afterAll(() => harness.close())

/** Returns the images that are currently visible in each thrown object. */
const getThrownImages = ({ page }: PlayerApp) =>
  page
    .locator('svg[viewBox="0 0 512 512"]')
    .evaluateAll((animations) =>
      animations.map((animation) =>
        [...animation.querySelectorAll('g image')]
          .filter((image) => !image.closest('[style*="none"]'))
          .map((image) => image.getAttributeNS('http://www.w3.org/1999/xlink', 'href')),
      ),
    )

test('a thrown water balloon flies in one piece, bursts once and disappears', () =>
  harness.visit(async (app) => {
    await app.open()
    await app.signIn('thrower')
    await app.page.getByRole('button', { name: /Heron/ }).click()
    await app.page
      .getByRole('button', { name: /^Take seat/ })
      .first()
      .click()
    await app.press('Buyin')
    await app.button('Fold').waitFor()
    // The first match is the player's own seat, the last one the opponent's.
    await app.button('Player statistics').last().click()
    await app.page.getByText('Emoji', { exact: true }).click()
    await app.button(WATER_BALLOON).waitFor()

    const { clock } = app.page
    await app.pauseClock()
    await app.press(WATER_BALLOON)
    const shownImages: unknown[] = []
    for (
      let objects = await getThrownImages(app);
      objects.length || !shownImages.length;
      objects = await getThrownImages(app)
    ) {
      if (objects.length) {
        expect(objects).toEqual([[expect.stringContaining('data:image/webp')]])
        shownImages.push(objects[0]?.[0])
      } else await app.page.waitForTimeout(20)
      await clock.runFor(40)
    }
    const intactBalloon = shownImages[0]
    const burstIndex = shownImages.findIndex((image) => image !== intactBalloon)
    // The balloon flies for 200 ms. The loop records an image every 40 ms, so at least four show the balloon intact.
    expect(burstIndex).toBeGreaterThanOrEqual(4)
    expect(shownImages.slice(burstIndex)).not.toContain(intactBalloon)
    // After the landing, the animation has 42 frames of 40 ms each, so the loop records about as many images.
    expect(shownImages.length - burstIndex).toBeGreaterThan(35)
  }))
