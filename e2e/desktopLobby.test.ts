import type { Page } from 'playwright-core'
import { findLayoutErrors } from './layoutErrors'
import { type DesktopPlayer, startDesktopTestHarness } from './DesktopPlayer'
import { findHoverErrors } from './hoverErrors'

let harness: Awaited<ReturnType<typeof startDesktopTestHarness>>
beforeAll(async () => void (harness = await startDesktopTestHarness({ changesPerSecond: 0 })))
afterAll(() => harness.close())

/**
 * Returns functions that press a button and check the page. `errors` collects the problems found: layout errors, and
 * elements that don't react to the mouse.
 */
function createPageChecker(page: Page) {
  const errors: string[] = []
  const press = async (role: 'button' | 'tab' | 'link', name: string | RegExp) => {
    await page.getByRole(role, { name, exact: true }).first().click()
    // Wait until popups have stopped moving and the next click no longer counts as a double click.
    await page.waitForTimeout(600)
  }
  const checkPage = async (state: string) => {
    for (const error of await findLayoutErrors(page)) errors.push(`${state}: ${error}`)
    for (const element of await findHoverErrors(page)) errors.push(`${state}: ${element} doesn't react to the mouse`)
  }
  return { errors, press, checkPage }
}

async function signInToLobby(player: DesktopPlayer, name: string) {
  await player.lobby.page.setViewportSize({ width: 1440, height: 900 })
  await player.lobby.open('/desktop')
  await player.lobby.waitForSignIn()
  const { errors, checkPage } = createPageChecker(player.lobby.page)
  await player.lobby.field('Username').fill(name)
  await player.lobby.field('Password').fill('Passw0rd!')
  await checkPage('sign-in')
  expect(errors).toEqual([])
  await player.lobby.press('Log in')
  await player.lobby.waitForLobby()
  await player.lobby.button('Tournaments').waitFor()
}

test('on desktop, sign-in, lobby and popups are readable, can be clicked and react to the mouse', () =>
  harness.visit(async (player) => {
    await signInToLobby(player, 'reader')
    const { errors, press, checkPage } = createPageChecker(player.lobby.page)
    await checkPage('cash games')
    await press('button', 'Filters')
    await checkPage('filters')
    await press('button', 'Apply')
    await press('button', 'Private tables')
    await press('button', /^Friday Night/)
    await checkPage('password')
    await press('button', 'Close Join Private Table')
    await press('button', 'Tournaments')
    await checkPage('tournaments')
    // Check a narrow window too, because players may want to see the tables next to the lobby.
    await player.lobby.page.setViewportSize({ width: 800, height: 900 })
    await player.lobby.page.waitForTimeout(600)
    await checkPage('tournaments in a narrow window')
    await press('button', 'Cash games')
    await checkPage('cash games in a narrow window')
    await player.lobby.page.setViewportSize({ width: 1440, height: 900 })
    await press('button', 'Tournaments')
    await press('button', 'My tickets')
    await checkPage('tickets')
    await press('button', /^Close My Tickets/)
    await press('button', 'Menu')
    await checkPage('menu')
    await player.lobby.page.getByText('Logout', { exact: true }).click()
    await player.lobby.page.waitForTimeout(600)
    await checkPage('logout')
    expect([...errors, ...player.pageErrors]).toEqual([])
  }))

/** Returns the texts in the list's visible rows whose beginning or end is covered or cut off. */
async function findCoveredTexts(page: Page) {
  const listRows = page.locator('button[aria-label*=", "]')
  await listRows.first().waitFor()
  return listRows.evaluateAll((rows) =>
    rows
      .filter((row) => row.getBoundingClientRect().bottom < innerHeight)
      .flatMap((row) => [...row.querySelectorAll('*')])
      .filter((element) => {
        if (element.firstChild?.nodeType !== Node.TEXT_NODE) return false
        const range = document.createRange()
        range.selectNodeContents(element)
        const { left, right, top, height } = range.getBoundingClientRect()
        return [left + 1, right - 1].some((x) => document.elementFromPoint(x, top + height / 2) !== element)
      })
      .map(({ textContent }) => textContent),
  )
}

test.each(['single', 'grouped'])('on desktop, the rows of %s tables are readable in a narrow window', (userName) =>
  harness.visit(async (player) => {
    await signInToLobby(player, userName)
    for (const width of [800, 950, 1000]) {
      await player.lobby.page.setViewportSize({ width, height: 900 })
      await player.lobby.page.waitForTimeout(600)
      expect(await findCoveredTexts(player.lobby.page)).toEqual([])
    }
  }),
)

test("a tournament's window is readable, can be clicked and reacts to the mouse", () =>
  harness.visit(async (player) => {
    await signInToLobby(player, 'entrant')
    await player.lobby.press('Tournaments')
    const row = player.lobby.page.getByRole('button', { name: /^Evening 25K, REGISTER/ }).first()
    const page = await player.waitForNewWindow(row.click())
    const { errors, press, checkPage } = createPageChecker(page)
    await page.getByText('Players Per Table').waitFor()
    // Wait for the animation of the selected tab.
    await page.waitForTimeout(600)
    await checkPage('details')
    await press('link', 'Blind Structure')
    await checkPage('blinds')
    await press('button', 'Back')
    for (const tab of ['ENTRIES', 'PRIZES', 'PAYOUTS']) {
      await press('tab', tab)
      await checkPage(tab)
    }
    await press('button', /^Payouts for/)
    await checkPage('payouts')
    await press('button', 'Close')
    await press('button', 'Register')
    await checkPage('registration')
    await page.getByRole('dialog').getByRole('button', { name: 'Register', exact: true }).click()
    await page.getByText('Okay').waitFor()
    await checkPage('registered')
    await player.lobby.page.getByRole('button', { name: /^Evening 25K, REGISTERED/ }).waitFor()
    expect([...errors, ...player.pageErrors]).toEqual([])
  }))
