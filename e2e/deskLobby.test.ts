import type { Page } from 'playwright-core'
import { deskFaults } from './deskFaults'
import { type Desk, startDesk } from './DeskVisits'
import { silentUnderMouse } from './underMouse'

let visits: Awaited<ReturnType<typeof startDesk>>
beforeAll(async () => void (visits = await startDesk({ changesPerSecond: 0 })))
afterAll(() => visits.close())

/** Looks at a page, and moves the mouse over all that it offers. */
function looker(page: Page) {
  const faults: string[] = []
  const press = async (role: 'button' | 'tab' | 'link', name: string | RegExp) => {
    await page.getByRole(role, { name, exact: true }).first().click()
    // A second tap that comes sooner was meant for nothing, and popups come in motion.
    await page.waitForTimeout(600)
  }
  const look = async (when: string) => {
    for (const fault of await deskFaults(page)) faults.push(`${when}: ${fault}`)
    for (const silent of await silentUnderMouse(page)) faults.push(`${when}: ${silent} doesn't answer the mouse`)
  }
  return { faults, press, look }
}

async function enter(desk: Desk, name: string) {
  await desk.lobby.page.setViewportSize({ width: 1440, height: 900 })
  await desk.lobby.open('/desktop')
  await desk.lobby.isAtSignIn()
  const { faults, look } = looker(desk.lobby.page)
  await desk.lobby.field('Username').fill(name)
  await desk.lobby.field('Password').fill('Passw0rd!')
  await look('sign-in')
  expect(faults).toEqual([])
  await desk.lobby.press('Log in')
  await desk.lobby.isAtTables()
  await desk.lobby.button('Tournaments').waitFor()
}

test('sign-in, lobby and its popups can be read and pressed at a desk, and answer the mouse', () =>
  visits.visit(async (desk) => {
    await enter(desk, 'reader')
    const { faults, press, look } = looker(desk.lobby.page)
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
    // Half of a small screen, beside the tables.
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
    expect([...faults, ...desk.faults]).toEqual([])
  }))

test("a tournament's window can be read and pressed, and answers the mouse", () =>
  visits.visit(async (desk) => {
    await enter(desk, 'entrant')
    await desk.lobby.press('Tournaments')
    const row = desk.lobby.page.getByRole('button', { name: /^Evening 25K, REGISTER/ }).first()
    const page = await desk.opens(row.click())
    const { faults, press, look } = looker(page)
    await page.getByText('Players Per Table').waitFor()
    // The chosen tab pulses.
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
    expect([...faults, ...desk.faults]).toEqual([])
  }))
