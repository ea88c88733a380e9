import type { Page } from 'playwright-core'
import { button, freshDesks, playAtHeron, playTournament, sitAt } from './deskScene'

const { visit, server, seat } = freshDesks()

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
      const isRaised = tables[1 - place]!.evaluate(() => new Promise<void>((raised) => (window.focus = raised)))
      await button(tables[place]!, /^(Call|Check)/).click()
      await isRaised
    }),
)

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

test('a turn goes before a buy-in that is open where he is, and the buy-in comes back after it', () =>
  visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    const osprey = await desk.opens(button(desk.lobby.page, /^Osprey/).click())
    await button(osprey, /^Take seat/).click()
    await button(osprey, 'Buyin').waitFor()
    const [turn, buyIn] = [await watchRaises(heron), await watchRaises(osprey)]
    await desk.until(async () => (await turn()) > 0)
    // What has just come forward takes no press.
    await heron.waitForTimeout(700)
    const before = await buyIn()
    await button(heron, /^(Call|Check)/).click()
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
    await button(heron, /^(Call|Check)/).click()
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
    // The other players take their time.
    server().lobby.tournaments.around.all()[0]!.tables[0]!.options.pace = 1
    await button(at, /^(Call|Check)/).click()
    await button(at, 'Fold').waitFor({ state: 'detached' })
    await button(at, 'Fold').waitFor()
    await at.waitForTimeout(500)
    expect(await raises()).toBe(0)
    await button(heron, /^(Call|Check)/).click()
    await desk.until(async () => (await raises()) > 0)
  }))

test('"Auto muck" stays on, and off, when another window saves a setting', () =>
  visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    const osprey = await sitAt(desk, /^Osprey/)
    const saved = () => seat()!.account.preferences
    const press = async (page: Page, name: string) => {
      await button(page, 'Settings').click()
      await page.getByRole('switch', { name }).click()
      await page.mouse.click(5, 5)
      await page.getByRole('dialog').waitFor({ state: 'detached' })
    }
    await press(heron, 'Auto muck')
    await desk.until(() => saved().autoMuck === 1)
    await press(osprey, 'Hand Strength')
    await desk.until(() => saved().showHandStrength === 0)
    expect(saved().autoMuck).toBe(1)
    await press(osprey, 'Auto muck')
    await desk.until(() => saved().autoMuck === 0)
    await press(heron, 'Hand Strength')
    await desk.until(() => saved().showHandStrength === 1)
    expect(saved().autoMuck).toBe(0)
  }))

test('a session that has ended is told in every window', () =>
  visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    await desk.lobby.press('Tournaments')
    const details = await desk.opens(button(desk.lobby.page, /^Duel/).click())
    await button(details, 'Register').waitFor()
    const { accounts, lobby } = server()
    for (const { session } of lobby.clients) accounts.signOut(session)
    for (const page of [heron, details]) await page.getByText('session has been expired').waitFor()
    expect(await details.getByText('Communication problem').count()).toBe(0)
    await button(heron, 'Okay').click()
    await desk.until(() => desk.windows().length === 1)
    await desk.lobby.press('Okay')
    await desk.lobby.isAtSignIn()
  }))
