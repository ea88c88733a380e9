import type { Page } from 'playwright-core'
import { getButton, setUpDesktopTests, playAtHeron, joinTournament, takeSeat } from './desktopSetup'

const { visit, server } = setUpDesktopTests()

/** Calls or checks. Slows down the bots first, so that the player's next turn doesn't start immediately. */
async function callOrCheck(page: Page) {
  const { tables, lobby } = server()
  for (const { options } of [...tables.getTables(), ...lobby.tournaments.getLiveTables()]) options.pace = 1
  await getButton(page, /^(Call|Check)/).click()
}

test.each([
  ['in front', 0],
  ['to which the player has switched', 1],
])(
  'after the player acts at the table %s, the waiting table comes forward, even if the lobby is disconnected',
  (_which, place) =>
    visit(async (desk) => {
      const { lines, heron } = await playAtHeron(desk)
      const tables = [heron, await takeSeat(desk, /^Osprey/)]
      lines.closeNamespace('mainLobby')
      await desk.lobby.waitForText('Reconnecting...')
      const raises = await countFocusCalls(tables[1 - place]!)
      await callOrCheck(tables[place]!)
      await desk.until(async () => (await raises()) > 0)
    }),
)

test('if the browser leaves a waiting table in the background, the window in front has a button to it', () =>
  visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    const osprey = await takeSeat(desk, /^Osprey/)
    await callOrCheck(heron)
    const way = getButton(heron, 'Waiting for you: Osprey')
    await way.waitFor()
    const raises = await countFocusCalls(osprey)
    await way.click()
    await desk.until(async () => (await raises()) > 0)
    await way.waitFor({ state: 'detached' })
  }))

/**
 * Returns a function that returns how often the window has been brought forward since. Also emits the `focus` event,
 * because this browser doesn't.
 */
async function countFocusCalls(page: Page) {
  const raises = await page.evaluateHandle(() => {
    const count = { raised: 0 }
    window.focus = () => {
      count.raised++
      window.dispatchEvent(new Event('focus'))
    }
    return count
  })
  return () => raises.evaluate(({ raised }) => raised)
}

test('a page that covers the lobby has a button to the waiting table', () =>
  visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    const { lobby } = desk
    await lobby.press('Menu')
    await lobby.page.getByText('Change Password', { exact: true }).click()
    const raises = await countFocusCalls(heron)
    await getButton(lobby.page, 'Waiting for you: Heron').click()
    await desk.until(async () => (await raises()) > 0)
    await getButton(lobby.page, /^Heron/).waitFor()
    expect(desk.windows()).toHaveLength(2)
  }))

test('a turn at another table takes priority over an open buy-in, which comes forward again afterwards', () =>
  visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    const osprey = await desk.waitForNewWindow(getButton(desk.lobby.page, /^Osprey/).click())
    await getButton(osprey, /^Take seat/).waitFor()
    const [turn, buyIn] = [await countFocusCalls(heron), await countFocusCalls(osprey)]
    await getButton(osprey, /^Take seat/).click()
    await getButton(osprey, 'Buyin').waitFor()
    await desk.until(async () => (await turn()) > 0)
    // A window ignores clicks for a moment after it has come forward.
    await heron.waitForTimeout(700)
    const before = await buyIn()
    await callOrCheck(heron)
    await desk.until(async () => (await buyIn()) > before)
    expect(await getButton(osprey, 'Buyin').isVisible()).toBe(true)
  }))

test('a short disconnect does not bring a table forward, and does not change the order of waiting tables', () =>
  visit(async (desk) => {
    const { lines, heron } = await playAtHeron(desk)
    const osprey = await takeSeat(desk, /^Osprey/)
    await heron.mouse.click(5, 5)
    const raises = [await countFocusCalls(heron), await countFocusCalls(osprey)]
    lines.closeNamespace('2')
    await osprey.getByText('Reconnecting...').waitFor()
    lines.restore('2')
    await getButton(osprey, 'Fold').waitFor()
    await osprey.waitForTimeout(1000)
    expect(await Promise.all(raises.map((count) => count()))).toEqual([0, 0])
    await callOrCheck(heron)
    await desk.until(async () => (await raises[1]!()) > 0)
  }))

test('a table that "Join Now" has opened comes forward in the same order as all others', () =>
  visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    const { details, at: first } = await joinTournament(desk, /^Duel/)
    await first.close({ runBeforeUnload: true })
    const at = await desk.waitForNewWindow(getButton(details, 'Join Now').click())
    await getButton(at, 'Fold').waitFor()
    const raises = await countFocusCalls(at)
    await countFocusCalls(heron)
    await callOrCheck(at)
    await getButton(at, 'Fold').waitFor({ state: 'detached' })
    await getButton(at, 'Fold').waitFor()
    await at.waitForTimeout(500)
    expect(await raises()).toBe(0)
    await callOrCheck(heron)
    await desk.until(async () => (await raises()) > 0)
  }))
