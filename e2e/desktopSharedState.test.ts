/*
 * Checks that what belongs to the player's account or session looks the same in the lobby window
 * and in the separate table windows. `setUpDesktopTests` supplies a new server for each test, and
 * `visit` runs the test as one player with several windows. A change is made in one window or
 * directly on the server, and the test then looks for it in the other windows or in the account
 * that the server holds.
 */
import type { Page } from 'playwright-core'
import { getButton, setUpDesktopTests, playAtHeron, signInToLobby, takeSeat } from './desktopSetup'

const { visit, getServer, getSeatedPlayer } = setUpDesktopTests()

test('"Auto muck" keeps its value when another window saves a setting', () =>
  visit(async (player) => {
    const { heron } = await playAtHeron(player)
    const osprey = await takeSeat(player, /^Osprey/)
    // Reads the server's copy anew on each call. `getSeatedPlayer` searches table 1 only, so the
    // player must keep the seat at Heron.
    const getSavedPreferences = () => getSeatedPlayer()!.account.preferences
    const toggleSetting = async (page: Page, name: string) => {
      await getButton(page, 'Settings').click()
      await page.getByRole('switch', { name }).click()
      await page.mouse.click(5, 5)
      await page.getByRole('dialog').waitFor({ state: 'detached' })
    }
    await toggleSetting(heron, 'Auto muck')
    await player.until(() => getSavedPreferences().autoMuck === 1)
    // If this window saved an outdated copy of all settings, "Auto muck" would fall back to 0
    // here. Waiting for `showHandStrength` first ensures that the save has arrived.
    await toggleSetting(osprey, 'Hand Strength')
    await player.until(() => getSavedPreferences().showHandStrength === 0)
    expect(getSavedPreferences().autoMuck).toBe(1)
    // Going from 1 to 0 shows that Osprey knew the value set at Heron. From an outdated 0, the
    // switch would lead to 1 and the wait would fail.
    await toggleSetting(osprey, 'Auto muck')
    await player.until(() => getSavedPreferences().autoMuck === 0)
    await toggleSetting(heron, 'Hand Strength')
    await player.until(() => getSavedPreferences().showHandStrength === 1)
    expect(getSavedPreferences().autoMuck).toBe(0)
  }))

test('a new avatar appears in the menus of all table windows, also of one that opens later', () =>
  visit(async (player) => {
    await signInToLobby(player)
    const { lobby } = player
    const openTable = (name: RegExp) => player.waitForNewWindow(getButton(lobby.page, name).click())
    const waitForNewAvatar = (page: Page) =>
      page.getByRole('dialog', { name: 'Menu' }).locator('img[src*="/avatars/12.png"]').waitFor({ state: 'attached' })
    const heron = await openTable(/^Heron/)
    // Open this menu before the change, so that the test covers a menu that is already rendered.
    await getButton(heron, 'Menu').click()
    await lobby.press('Menu')
    await lobby.press('Avatar')
    await lobby.page.frameLocator('iframe').getByRole('button', { name: 'Avatar 12' }).click()
    await waitForNewAvatar(heron)
    await lobby.press('Back')
    await lobby.page.getByLabel('Close menu').click()
    const osprey = await openTable(/^Osprey/)
    await getButton(osprey, 'Menu').click()
    await waitForNewAvatar(osprey)
  }))

test('the end of a session is shown in every window', () =>
  visit(async (player) => {
    const { heron } = await playAtHeron(player)
    await player.lobby.press('Tournaments')
    const details = await player.waitForNewWindow(getButton(player.lobby.page, /^Duel/).click())
    await getButton(details, 'Register').waitFor()
    const { accounts, lobby } = getServer()
    for (const { session } of lobby.clients) accounts.signOut(session)
    for (const page of [heron, details]) await page.getByText('session has been expired').waitFor()
    // `count()` doesn't wait, so this check only makes sense after the message has appeared.
    expect(await details.getByText('Communication problem').count()).toBe(0)
    await getButton(heron, 'Okay').click()
    // One "Okay" at Heron must also close the tournament page, leaving only the lobby.
    await player.until(() => player.windows().length === 1)
    await player.lobby.press('Okay')
    await player.lobby.waitForSignIn()
  }))
