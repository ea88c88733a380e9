import type { Page } from 'playwright-core'
import { findLayoutErrors } from './layoutErrors'
import { type DesktopPlayer, startDesktopTestHarness } from './DesktopPlayer'
import { findHoverErrors } from './hoverErrors'

let harness: Awaited<ReturnType<typeof startDesktopTestHarness>>
beforeAll(async () => void (harness = await startDesktopTestHarness({ changesPerSecond: 0 })))
afterAll(() => harness.close())

/**
 * Returns functions that press buttons on a page and collect its `faults`: layout errors, and elements that don't react
 * to the mouse.
 */
function createPageChecker(page: Page) {
  const faults: string[] = []
  const press = async (role: 'button' | 'tab' | 'link', name: string | RegExp) => {
    await page.getByRole(role, { name, exact: true }).first().click()
    // Wait until popups have stopped moving and the next click no longer counts as a double click.
    await page.waitForTimeout(600)
  }
  const look = async (when: string) => {
    for (const fault of await findLayoutErrors(page)) faults.push(`${when}: ${fault}`)
    for (const silent of await findHoverErrors(page)) faults.push(`${when}: ${silent} doesn't answer the mouse`)
  }
  return { faults, press, look }
}

async function signInToLobby(desk: DesktopPlayer, name: string) {
  await desk.lobby.page.setViewportSize({ width: 1440, height: 900 })
  await desk.lobby.open('/desktop')
  await desk.lobby.waitForSignIn()
  const { faults, look } = createPageChecker(desk.lobby.page)
  await desk.lobby.field('Username').fill(name)
  await desk.lobby.field('Password').fill('Passw0rd!')
  await look('sign-in')
  expect(faults).toEqual([])
  await desk.lobby.press('Log in')
  await desk.lobby.waitForLobby()
  await desk.lobby.button('Tournaments').waitFor()
}

test('on desktop, sign-in, lobby and popups are readable, can be clicked and react to the mouse', () =>
  harness.visit(async (desk) => {
    await signInToLobby(desk, 'reader')
    const { faults, press, look } = createPageChecker(desk.lobby.page)
    await look('cash games')
    await press('button', 'Filters')
    await look('filters')
    await press('button', 'Apply')
    await press('button', 'Private tables')
    await press('button', /^Friday Night/)
    await look('password')
    await press('button', 'Close Join Private Table')
    await press('button', 'Tournaments')
    await look('tournaments')
    // The lobby takes up half of a small screen, next to the tables.
    await desk.lobby.page.setViewportSize({ width: 800, height: 900 })
    await desk.lobby.page.waitForTimeout(600)
    await look('tournaments in a narrow window')
    await press('button', 'Cash games')
    await look('cash games in a narrow window')
    await desk.lobby.page.setViewportSize({ width: 1440, height: 900 })
    await press('button', 'Tournaments')
    await press('button', 'My tickets')
    await look('tickets')
    await press('button', /^Close My Tickets/)
    await press('button', 'Menu')
    await look('menu')
    await desk.lobby.page.getByText('Logout', { exact: true }).click()
    await desk.lobby.page.waitForTimeout(600)
    await look('logout')
    expect([...faults, ...desk.pageErrors]).toEqual([])
  }))

test("a tournament's window is readable, can be clicked and reacts to the mouse", () =>
  harness.visit(async (desk) => {
    await signInToLobby(desk, 'entrant')
    await desk.lobby.press('Tournaments')
    const row = desk.lobby.page.getByRole('button', { name: /^Evening 25K, REGISTER/ }).first()
    const page = await desk.waitForNewWindow(row.click())
    const { faults, press, look } = createPageChecker(page)
    await page.getByText('Players Per Table').waitFor()
    // Wait for the animation of the selected tab.
    await page.waitForTimeout(600)
    await look('details')
    await press('link', 'Blind Structure')
    await look('blinds')
    await press('button', 'Back')
    for (const tab of ['ENTRIES', 'PRIZES', 'PAYOUTS']) {
      await press('tab', tab)
      await look(tab)
    }
    await press('button', /^Payouts for/)
    await look('payouts')
    await press('button', 'Close')
    await press('button', 'Register')
    await look('registration')
    await page.getByRole('dialog').getByRole('button', { name: 'Register', exact: true }).click()
    await page.getByText('Okay').waitFor()
    await look('registered')
    await desk.lobby.page.getByRole('button', { name: /^Evening 25K, REGISTERED/ }).waitFor()
    expect([...faults, ...desk.pageErrors]).toEqual([])
  }))
