import type { Page } from 'playwright-core'
import { getButton, setUpDesktopTests, playAtHeron, takeSeat } from './desktopSetup'

const { visit, server, seat } = setUpDesktopTests()

test('"Auto muck" keeps its value when another window saves a setting', () =>
  visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    const osprey = await takeSeat(desk, /^Osprey/)
    const saved = () => seat()!.account.preferences
    const press = async (page: Page, name: string) => {
      await getButton(page, 'Settings').click()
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

test('the end of a session is shown in every window', () =>
  visit(async (desk) => {
    const { heron } = await playAtHeron(desk)
    await desk.lobby.press('Tournaments')
    const details = await desk.waitForNewWindow(getButton(desk.lobby.page, /^Duel/).click())
    await getButton(details, 'Register').waitFor()
    const { accounts, lobby } = server()
    for (const { session } of lobby.clients) accounts.signOut(session)
    for (const page of [heron, details]) await page.getByText('session has been expired').waitFor()
    expect(await details.getByText('Communication problem').count()).toBe(0)
    await getButton(heron, 'Okay').click()
    await desk.until(() => desk.windows().length === 1)
    await desk.lobby.press('Okay')
    await desk.lobby.waitForSignIn()
  }))
