/*
 * Checks which table window comes to the front when several tables wait for the player, and what
 * the windows offer if the browser doesn't bring one forward. The tests seat the player at two or
 * more tables, replace `window.focus` in the windows of interest through `trackFocusCalls`, and
 * then act with `callOrCheck`. A counter sees only calls made after it was installed, so it must
 * be in place before the action under test.
 */
import type { Page } from 'playwright-core'
import { getButton, setUpDesktopTests, playAtHeron, joinTournament, takeSeat } from './desktopSetup'

const { visit, getServer } = setUpDesktopTests()

/** Calls or checks. Slows down the bots first, so that the player's next turn doesn't start immediately. */
async function callOrCheck(page: Page) {
  const { tables, lobby } = getServer()
  // The harness runs the server in the same process, so changing `options` takes effect without a
  // request. Tournament tables are listed separately from cash tables.
  for (const { options } of [...tables.getTables(), ...lobby.tournaments.getLiveTables()]) options.pace = 1
  await getButton(page, /^(Call|Check)/).click()
}

test.each([
  ['opened first', 0],
  ['opened last', 1],
])(
  'after the player acts at the table that was %s, the other one comes forward, even if the lobby is disconnected',
  (_case, index) =>
    visit(async (player) => {
      const { interceptor, heron } = await playAtHeron(player)
      const tables = [heron, await takeSeat(player, /^Osprey/)]
      interceptor.closeNamespace('mainLobby')
      await player.lobby.waitForText('Reconnecting...')
      // Watches the table where the player does not act: with `index` 0 the player acts at Heron
      // and `tables[1]`, Osprey, must come forward.
      const getFocusCount = await trackFocusCalls(tables[1 - index]!)
      await callOrCheck(tables[index]!)
      await player.until(async () => (await getFocusCount()) > 0)
    }),
)

test('if the browser leaves a waiting table in the background, the window in front has a button that opens that table', () =>
  visit(async (player) => {
    const { heron } = await playAtHeron(player)
    const osprey = await takeSeat(player, /^Osprey/)
    await callOrCheck(heron)
    const waitingTableButton = getButton(heron, 'Waiting for you: Osprey')
    await waitingTableButton.waitFor()
    // Installed only now, because its `focus` event imitates a browser that does bring the window
    // forward. The button has to appear without that event.
    const getFocusCount = await trackFocusCalls(osprey)
    await waitingTableButton.click()
    await player.until(async () => (await getFocusCount()) > 0)
    await waitingTableButton.waitFor({ state: 'detached' })
  }))

/**
 * Starts counting how often the app brings the window to the front, and returns a function that reads the count. Also
 * emits the `focus` event, because the test browser doesn't.
 */
async function trackFocusCalls(page: Page) {
  // The handle keeps the counter object inside the page, where the replaced `focus` can update it.
  // Reloading the page would lose both.
  const focusCount = await page.evaluateHandle(() => {
    const count = { calls: 0 }
    window.focus = () => {
      count.calls++
      window.dispatchEvent(new Event('focus'))
    }
    return count
  })
  return () => focusCount.evaluate(({ calls }) => calls)
}

test('a page that covers the lobby has a button that opens the waiting table', () =>
  visit(async (player) => {
    const { heron } = await playAtHeron(player)
    const { lobby } = player
    await lobby.press('Menu')
    await lobby.page.getByText('Change Password', { exact: true }).click()
    const getFocusCount = await trackFocusCalls(heron)
    await getButton(lobby.page, 'Waiting for you: Heron').click()
    await player.until(async () => (await getFocusCount()) > 0)
    await getButton(lobby.page, /^Heron/).waitFor()
    // Still the lobby and Heron: the button must reuse the open window, not open a second one for
    // the same table.
    expect(player.windows()).toHaveLength(2)
  }))

test('a turn at another table takes priority over an open buy-in, which comes forward again afterwards', () =>
  visit(async (player) => {
    const { heron } = await playAtHeron(player)
    const osprey = await player.waitForNewWindow(getButton(player.lobby.page, /^Osprey/).click())
    await getButton(osprey, /^Take seat/).waitFor()
    // Both counters are needed before the buy-in opens, since opening it is what should bring
    // Heron forward.
    const [getTurnFocusCount, getBuyInFocusCount] = [await trackFocusCalls(heron), await trackFocusCalls(osprey)]
    await getButton(osprey, /^Take seat/).click()
    await getButton(osprey, 'Buyin').waitFor()
    await player.until(async () => (await getTurnFocusCount()) > 0)
    // Wait, because a window ignores clicks for a moment after it has come to the front.
    await heron.waitForTimeout(700)
    // Osprey may have been brought forward before, so only an increase from here on counts.
    const before = await getBuyInFocusCount()
    await callOrCheck(heron)
    await player.until(async () => (await getBuyInFocusCount()) > before)
    expect(await getButton(osprey, 'Buyin').isVisible()).toBe(true)
  }))

test('a short disconnect does not bring a table forward, and does not change the order of waiting tables', () =>
  visit(async (player) => {
    const { interceptor, heron } = await playAtHeron(player)
    const osprey = await takeSeat(player, /^Osprey/)
    await heron.mouse.click(5, 5)
    const focusCounters = [await trackFocusCalls(heron), await trackFocusCalls(osprey)]
    // The namespace is the table's room id, so this cuts off Osprey alone and leaves Heron and the
    // lobby connected.
    interceptor.closeNamespace('2')
    await osprey.getByText('Reconnecting...').waitFor()
    interceptor.restore('2')
    await getButton(osprey, 'Fold').waitFor()
    // A call that must not happen can't be waited for, so give a late one a second to show up.
    await osprey.waitForTimeout(1000)
    expect(await Promise.all(focusCounters.map((count) => count()))).toEqual([0, 0])
    await callOrCheck(heron)
    await player.until(async () => (await focusCounters[1]!()) > 0)
  }))

test('a table that "Join Now" has opened comes forward in the same order as all others', () =>
  visit(async (player) => {
    const { heron } = await playAtHeron(player)
    const { details, tablePage: firstTablePage } = await joinTournament(player, /^Duel/)
    // With this window gone, "Join Now" has to open a new one. Playwright doesn't wait for the
    // closing when `runBeforeUnload` is set.
    await firstTablePage.close({ runBeforeUnload: true })
    const tablePage = await player.waitForNewWindow(getButton(details, 'Join Now').click())
    await getButton(tablePage, 'Fold').waitFor()
    const getFocusCount = await trackFocusCalls(tablePage)
    // The count is not used here. Heron only needs the `focus` event that the replacement emits.
    await trackFocusCalls(heron)
    await callOrCheck(tablePage)
    // Wait for the button to go and come back, or the second wait would accept the turn that has
    // just ended.
    await getButton(tablePage, 'Fold').waitFor({ state: 'detached' })
    await getButton(tablePage, 'Fold').waitFor()
    await tablePage.waitForTimeout(500)
    // Heron has been waiting longer than the new turn at this table, so the tournament table must
    // stay behind until the player has acted at Heron.
    expect(await getFocusCount()).toBe(0)
    await callOrCheck(heron)
    await player.until(async () => (await getFocusCount()) > 0)
  }))
