import { raising } from './housePlayers'
import { type PlayerApp, startVisits } from './PlayerApp'

const table = {
  lobbyId: 1,
  gameId: 1,
  maxPlayers: 6,
  minBuyIn: 40,
  maxBuyIn: 200,
  bots: 2,
  hands: raising,
  pace: 0.3,
} as const

/** He sits on the second seat, and loses whatever he has brought. */
const lost = {
  holeCards: { 0: 'spade_14,heart_14', 1: 'club_2,diamond_3' },
  board: 'spade_13,club_12,heart_9,club_8,diamond_7',
  actions: { 0: ['allin'] },
}

let visits: Awaited<ReturnType<typeof startVisits>>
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
      hands: [lost],
      turnSeconds: 300,
    },
  ]
  visits = await startVisits({ tables, changesPerSecond: 0 })
})
afterAll(() => visits.close())

async function openBoth(app: PlayerApp, userName: string) {
  const open = (name: RegExp) => app.page.getByRole('button', { name }).click()
  await app.open()
  await app.signIn(userName)
  await open(/Heron/)
  await app.sees('Blinds: 1/2')
  await app.press('Open another table')
  await open(/Osprey/)
  await app.sees('Blinds: 5/10')
  await app.comesToRest()
  return { heron: app.page.getByText('Blinds: 1/2'), osprey: app.page.getByText('Blinds: 5/10') }
}

test('a player swipes between his tables, and each goes on where it is', () =>
  visits.visit(async (app) => {
    const { page } = app
    const { heron, osprey } = await openBoth(app, 'swiper')
    const swipe = async (from: number, to: number) => {
      await page.mouse.move(from, 560)
      await page.mouse.down()
      await page.mouse.move((from + to) / 2, 560, { steps: 5 })
      // Both tables can be seen while they slide.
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

/** How many seconds of its countdown the ring on screen has closed by now, and how many the number beside it. */
function ringOnScreen() {
  const isSeen = (part: Element) => part.checkVisibility({ visibilityProperty: true })
  const light = [...document.querySelectorAll('[data-turns]')].filter(isSeen).at(-1)?.getAnimations()[0]
  const number = [...document.querySelectorAll('div')].find((one) => /^2\d\d$/.test(one.textContent))
  if (!light || !number) return undefined
  const delay = light.effect!.getTiming().delay!
  return { ring: (Number(light.currentTime) - delay) / 1000, number: 300 - Number(number.textContent) }
}

test('a table that comes back shows its ring where the turn stands', () =>
  visits.visit(async (app) => {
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
    const { ring, number } = (await (await page.waitForFunction(ringOnScreen)).jsonValue())!
    expect(number).toBeGreaterThanOrEqual(4)
    // The number steps by seconds, on a loaded machine a little late.
    expect(Math.abs(ring - number)).toBeLessThan(2.5)
  }))

test('from an open buy-in one press leads to the turn at another table, and it waits as he has left it', () =>
  visits.visit(async (app) => {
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
    // The field shows an amount that it is left with as its placeholder.
    expect([await amount.getAttribute('placeholder'), await autoRebuy.isChecked()]).toEqual(['123', true])
    await app.press('Buyin')
    await amount.waitFor({ state: 'detached' })
  }))

test('the tile of a table that asks him covers no tab of what he reads', () =>
  visits.visit(async (app) => {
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

test('on a phone on its side the tile of a table that asks him covers no cross', () =>
  visits.visit(async (app) => {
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

test('a finger brings the other table with each swipe, and never leaves the page', () =>
  visits.visit(async (app) => {
    const { page } = app
    const { heron, osprey } = await openBoth(app, 'finger')
    let visited = 0
    page.on('framenavigated', () => visited++)
    const hand = await page.context().newCDPSession(page)
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
      hand.send('Input.dispatchTouchEvent', { type, touchPoints })
    const swipe = async (from: number, to: number) => {
      await touch('touchStart', { x: from, y: 560 })
      for (let move = 1; move <= 12; move++) {
        await page.waitForTimeout(30)
        await touch('touchMove', { x: from + ((to - from) * move) / 12, y: 560 + move })
      }
      await touch('touchEnd')
    }
    for (let time = 0; time < 4; time++) {
      await swipe(80, 300)
      await osprey.waitFor({ state: 'hidden' })
      expect(await heron.isVisible()).toBe(true)
      await swipe(300, 80)
      await heron.waitFor({ state: 'hidden' })
      expect(await osprey.isVisible()).toBe(true)
    }
    expect(visited).toBe(0)
  }))

test('whoever only hears the app buys back in by the keyboard, and is told in the lobby that his table waits', () =>
  visits.visit(async (app) => {
    const { page } = app
    const shown = (name: RegExp) => page.getByRole('button', { name }).filter({ visible: true }).first()
    const amount = page.getByRole('textbox')
    await app.open()
    await app.signIn('hearer')
    await shown(/^Teal/).click()
    await shown(/^Take seat/).click()
    await amount.fill('40')
    await app.press('Buyin')
    await shown(/^Call/).click()
    // Broke, he is asked how much he brings now.
    await amount.waitFor()
    await page.keyboard.press('Tab')
    await page.keyboard.type('50')
    expect(await amount.inputValue()).toBe('50')
    await app.press('Buyin')
    await shown(/^Fold/).waitFor()
    const told = page.locator('[aria-live]').getByText('Waiting for you: Teal')
    expect(await told.count()).toBe(0)
    await app.press('Menu')
    await page.getByRole('menuitem', { name: 'Back to lobby' }).click()
    await told.waitFor()
  }))
