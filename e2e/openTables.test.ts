import { raisingBotHands } from './botHands'
import { type PlayerApp, startTestHarness } from './PlayerApp'

const table = {
  lobbyId: 1,
  gameId: 1,
  maxPlayers: 6,
  minBuyIn: 40,
  maxBuyIn: 200,
  bots: 2,
  hands: raisingBotHands,
  pace: 0.3,
} as const

/** A hand in which the player, in the second seat, loses all their chips. */
const losingHand = {
  holeCards: { 0: 'spade_14,heart_14', 1: 'club_2,diamond_3' },
  board: 'spade_13,club_12,heart_9,club_8,diamond_7',
  actions: { 0: ['allin'] },
}

let harness: Awaited<ReturnType<typeof startTestHarness>>
beforeAll(async () => {
  const tables = [
    { ...table, roomId: 1, name: 'Heron', smallBlind: 1, bigBlind: 2 },
    { ...table, roomId: 2, name: 'Osprey', smallBlind: 5, bigBlind: 10 },
    { ...table, roomId: 3, name: 'Linden', smallBlind: 2, bigBlind: 4, maxPlayers: 2, bots: 1, turnSeconds: 300 },
    { ...table, roomId: 4, name: 'Marsh', smallBlind: 3, bigBlind: 6, maxPlayers: 2, bots: 1, turnSeconds: 300 },
    { ...table, roomId: 5, name: 'Sedge', smallBlind: 4, bigBlind: 8, maxPlayers: 2, bots: 1, turnSeconds: 300 },
    { ...table, roomId: 6, name: 'Alder', smallBlind: 6, bigBlind: 12, maxPlayers: 2, bots: 1, turnSeconds: 300 },
    {
      ...table,
      roomId: 7,
      name: 'Teal',
      smallBlind: 1,
      bigBlind: 2,
      maxPlayers: 2,
      bots: 1,
      hands: [losingHand],
      turnSeconds: 300,
    },
  ]
  harness = await startTestHarness({ tables, changesPerSecond: 0 })
})
afterAll(() => harness.close())

async function openBothTables(app: PlayerApp, userName: string) {
  const open = (name: RegExp) => app.page.getByRole('button', { name }).click()
  await app.open()
  await app.signIn(userName)
  await open(/Heron/)
  await app.waitForText('Blinds: 1/2')
  await app.press('Open another table')
  await open(/Osprey/)
  await app.waitForText('Blinds: 5/10')
  await app.waitOutDoubleTap()
  return { heron: app.page.getByText('Blinds: 1/2'), osprey: app.page.getByText('Blinds: 5/10') }
}

test('a player can swipe between open tables, which continue in the background', () =>
  harness.visit(async (app) => {
    const { page } = app
    const { heron, osprey } = await openBothTables(app, 'swiper')
    const swipe = async (from: number, to: number) => {
      await page.mouse.move(from, 560)
      await page.mouse.down()
      await page.mouse.move((from + to) / 2, 560, { steps: 5 })
      // During the swipe, both tables are visible.
      for (const table of [heron, osprey]) await table.waitFor()
      await page.mouse.move(to, 560, { steps: 5 })
      await page.mouse.up()
    }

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

/** Returns how many seconds of the turn have passed, according to the timer ring and to the number next to it. */
function readTurnTimer() {
  const isVisible = (element: Element) => element.checkVisibility({ visibilityProperty: true })
  const ringAnimation = [...document.querySelectorAll('[data-turns]')].filter(isVisible).at(-1)?.getAnimations()[0]
  const number = [...document.querySelectorAll('div')].find((element) => /^2\d\d$/.test(element.textContent))
  if (!ringAnimation || !number) return undefined
  const delay = ringAnimation.effect!.getTiming().delay!
  return { ring: (Number(ringAnimation.currentTime) - delay) / 1000, number: 300 - Number(number.textContent) }
}

test('a table that becomes visible again shows the correct time in its turn timer', () =>
  harness.visit(async (app) => {
    const { page } = app
    const tap = (name: RegExp) => page.getByRole('button', { name }).filter({ visible: true }).first().click()
    await app.open()
    await app.signIn('returner')
    await tap(/^Linden/)
    await tap(/^Take seat/)
    await app.press('Buyin')
    await app.button('Fold').waitFor()

    await app.press('Open another table')
    await tap(/^Heron/)
    await page.getByText('Blinds: 1/2').waitFor()
    await page.waitForTimeout(4000)
    await tap(/^Open table Linden/)
    await app.button('Fold').waitFor()
    const { ring, number } = (await (await page.waitForFunction(readTurnTimer)).jsonValue())!
    expect(number).toBeGreaterThanOrEqual(4)
    // Allow a small difference, because the number changes only once a second, and with a delay on a slow machine.
    expect(Math.abs(ring - number)).toBeLessThan(2.5)
  }))

test('an open buy-in is unchanged after the player has taken a turn at another table', () =>
  harness.visit(async (app) => {
    const { page } = app
    const tap = (name: RegExp) => page.getByRole('button', { name }).filter({ visible: true }).last().click()
    await app.open()
    await app.signIn('buyer')
    await tap(/^Marsh/)
    await tap(/^Take seat/)
    await app.press('Buyin')
    await app.button('Fold').waitFor()

    await app.press('Open another table')
    await tap(/^Osprey/)
    await tap(/^Take seat/)
    const amount = page.getByRole('textbox')
    const autoRebuy = page.getByRole('checkbox')
    await amount.fill('123')
    await autoRebuy.click()
    await tap(/^Open table Marsh/)
    await amount.waitFor({ state: 'hidden' })
    await app.button('Fold').click()
    await tap(/^Open table Osprey/)
    await amount.waitFor()
    // A field without the focus shows its amount as the placeholder.
    expect([await amount.getAttribute('placeholder'), await autoRebuy.isChecked()]).toEqual(['123', true])
    await app.press('Buyin')
    await amount.waitFor({ state: 'detached' })
  }))

test('the tile of a waiting table does not cover the tabs of a popup', () =>
  harness.visit(async (app) => {
    const tap = (name: RegExp) => app.page.getByRole('button', { name }).filter({ visible: true }).first().click()
    await app.open()
    await app.signIn('reader')
    await tap(/^Sedge/)
    await tap(/^Take seat/)
    await app.press('Buyin')
    await app.button('Fold').waitFor()
    await app.press('Game information')
    for (const name of ['Game Info', 'Game Stats']) await app.page.getByRole('tab', { name }).click()
    await app.press('Close')
    await app.button('Fold').click()
  }))

test('in landscape, the tile of a waiting table does not cover a close button', () =>
  harness.visit(async (app) => {
    const tap = (name: RegExp) => app.page.getByRole('button', { name }).filter({ visible: true }).first().click()
    await app.open()
    await app.signIn('filterer')
    await tap(/^Heron/)
    await app.press('Open another table')
    await tap(/^Alder/)
    await tap(/^Take seat/)
    await app.press('Buyin')
    await app.button('Fold').waitFor()
    await app.press('Menu')
    await app.page.getByRole('menuitem', { name: 'Back to lobby' }).click()
    await app.page.setViewportSize({ width: 812, height: 375 })
    await app.press('Filters')
    await app.button('Open table Alder').last().waitFor()
    await app.press('Close Filters')
    await app.button('Close Filters').waitFor({ state: 'detached' })
    await tap(/^Open table Heron/)
    await app.press('Menu')
    await app.page.getByRole('menuitem', { name: 'Hand Rankings' }).click()
    await app.press('Close')
    await app.page.getByRole('dialog').waitFor({ state: 'detached' })
    expect(await app.button('Fold').isVisible()).toBe(false)
  }))

test('each swipe with a finger shows the other table, and never navigates away from the page', () =>
  harness.visit(async (app) => {
    const { page } = app
    const { heron, osprey } = await openBothTables(app, 'finger')
    let navigationCount = 0
    page.on('framenavigated', () => navigationCount++)
    const cdp = await page.context().newCDPSession(page)
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
      cdp.send('Input.dispatchTouchEvent', { type, touchPoints })
    const swipe = async (from: number, to: number) => {
      await touch('touchStart', { x: from, y: 560 })
      for (let move = 1; move <= 12; move++) {
        await page.waitForTimeout(30)
        await touch('touchMove', { x: from + ((to - from) * move) / 12, y: 560 + move })
      }
      await touch('touchEnd')
    }
    for (let round = 0; round < 4; round++) {
      await swipe(80, 300)
      await osprey.waitFor({ state: 'hidden' })
      expect(await heron.isVisible()).toBe(true)
      await swipe(300, 80)
      await heron.waitFor({ state: 'hidden' })
      expect(await osprey.isVisible()).toBe(true)
    }
    expect(navigationCount).toBe(0)
  }))

test('a screen reader user can buy in again by keyboard, and hears in the lobby which table is waiting', () =>
  harness.visit(async (app) => {
    const { page } = app
    const getVisibleButton = (name: RegExp) => page.getByRole('button', { name }).filter({ visible: true }).first()
    const amount = page.getByRole('textbox')
    await app.open()
    await app.signIn('hearer')
    await getVisibleButton(/^Teal/).click()
    await getVisibleButton(/^Take seat/).click()
    await amount.fill('40')
    await app.press('Buyin')
    await getVisibleButton(/^Call/).click()
    // A player without chips is offered another buy-in.
    await amount.waitFor()
    await page.keyboard.press('Tab')
    await page.keyboard.type('50')
    expect(await amount.inputValue()).toBe('50')
    await app.press('Buyin')
    await getVisibleButton(/^Fold/).waitFor()
    const announcement = page.locator('[aria-live]').getByText('Waiting for you: Teal')
    expect(await announcement.count()).toBe(0)
    await app.press('Menu')
    await page.getByRole('menuitem', { name: 'Back to lobby' }).click()
    await announcement.waitFor()
  }))
