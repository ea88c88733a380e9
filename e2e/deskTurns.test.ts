import type { Page } from 'playwright-core'
import { button, freshDesks, playAtHeron, playTournament, sitAt } from './deskScene'

const { visit, server } = freshDesks()

/** Then the others take their time: he is not asked again at once. */
async function actAt(page: Page) {
  const { tables, lobby } = server()
  for (const { options } of [...tables.all(), ...lobby.tournaments.tables()]) options.pace = 1
  await button(page, /^(Call|Check)/).click()
}

test.each([
  ['in front', 0],
  ['to which he has turned himself', 1],
])(
  'once he has acted at the table %s, the one that waits for him comes forward, though the lobby has no line',
  (_which, place) =>
    visit(async (desk) => {
      const { lines, heron } = await playAtHeron(desk)
      const tables = [heron, await sitAt(desk, /^Osprey/)]
      lines.break('mainLobby')
      await desk.lobby.sees('Reconnecting...')
      const raises = await watchRaises(tables[1 - place]!)
      await actAt(tables[place]!)
      await desk.until(async () => (await raises()) > 0)
    }),
)

test('a table that the browser leaves behind is named where he is, and one press leads there', () =>
  visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    const osprey = await sitAt(desk, /^Osprey/)
    await actAt(heron)
    const way = button(heron, 'Waiting for you: Osprey')
    await way.waitFor()
    const raises = await watchRaises(osprey)
    await way.click()
    await desk.until(async () => (await raises()) > 0)
    await way.waitFor({ state: 'detached' })
  }))

/** Gives the function that tells how often the window has been brought forward since. Here no browser tells the window so. */
async function watchRaises(page: Page) {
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

test('a page that lies over the lobby names the table that waits, and one press leads there', () =>
  visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    const { lobby } = desk
    await lobby.press('Menu')
    await lobby.page.getByText('Change Password', { exact: true }).click()
    const raises = await watchRaises(heron)
    await button(lobby.page, 'Waiting for you: Heron').click()
    await desk.until(async () => (await raises()) > 0)
    await button(lobby.page, /^Heron/).waitFor()
    expect(desk.windows()).toHaveLength(2)
  }))

test('a turn goes before a buy-in that is open where he is, and the buy-in comes back after it', () =>
  visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    const osprey = await desk.opens(button(desk.lobby.page, /^Osprey/).click())
    await button(osprey, /^Take seat/).waitFor()
    const [turn, buyIn] = [await watchRaises(heron), await watchRaises(osprey)]
    await button(osprey, /^Take seat/).click()
    await button(osprey, 'Buyin').waitFor()
    await desk.until(async () => (await turn()) > 0)
    // What has just come forward takes no press.
    await heron.waitForTimeout(700)
    const before = await buyIn()
    await actAt(heron)
    await desk.until(async () => (await buyIn()) > before)
    expect(await button(osprey, 'Buyin').isVisible()).toBe(true)
  }))

test('a blink of its line brings no table forward, and none loses its place behind the one where he acts', () =>
  visit(async (desk) => {
    const { lines, heron } = await playAtHeron(desk)
    const osprey = await sitAt(desk, /^Osprey/)
    await heron.mouse.click(5, 5)
    const raises = [await watchRaises(heron), await watchRaises(osprey)]
    lines.break('2')
    await osprey.getByText('Reconnecting...').waitFor()
    lines.mend('2')
    await button(osprey, 'Fold').waitFor()
    await osprey.waitForTimeout(1000)
    expect(await Promise.all(raises.map((count) => count()))).toEqual([0, 0])
    await actAt(heron)
    await desk.until(async () => (await raises[1]!()) > 0)
  }))

test('a table that "Join Now" has opened waits like all others until he has acted', () =>
  visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    const { details, at: first } = await playTournament(desk, /^Duel/)
    await first.close({ runBeforeUnload: true })
    const at = await desk.opens(button(details, 'Join Now').click())
    await button(at, 'Fold').waitFor()
    const raises = await watchRaises(at)
    await watchRaises(heron)
    await actAt(at)
    await button(at, 'Fold').waitFor({ state: 'detached' })
    await button(at, 'Fold').waitFor()
    await at.waitForTimeout(500)
    expect(await raises()).toBe(0)
    await actAt(heron)
    await desk.until(async () => (await raises()) > 0)
  }))
