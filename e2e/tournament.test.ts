import { createDefaultTableOptions } from '../server/lobby/tableSeeds'
import { defaultTournaments } from '../server/tournaments/seeds'
import { type PlayerApp, startTestHarness } from './PlayerApp'
import { findTextErrors } from './textErrors'

// Use a single table, because the order of several tables could change just before a tap.
const [kestrel] = createDefaultTableOptions()

let harness: Awaited<ReturnType<typeof startTestHarness>>
beforeAll(async () => {
  // Postpone all tournaments that start at a fixed time. On a slow machine, their registration could close before the
  // test gets there.
  const tournaments = defaultTournaments.map((tournament) =>
    tournament.begins === 'full' ? tournament : { ...tournament, begins: { in: 1000, every: 1000 } },
  )
  harness = await startTestHarness({ tables: [kestrel!], pace: 0.3, tournamentSecond: 100, tournaments })
})
afterAll(() => harness.close())

const tapElement = (app: PlayerApp, role: 'tab' | 'link' | 'button', name: string | RegExp) =>
  app.page.getByRole(role, { name }).first().click()
const pressInPopup = (app: PlayerApp, name: string) =>
  app.page.getByRole('dialog').getByRole('button', { name, exact: true }).click()

async function openTournament(app: PlayerApp, name: string) {
  await tapElement(app, 'button', new RegExp(`^${name}, REGISTER`))
  await app.waitForText('Players Per Table')
}

test('a player registers, unregisters, and is taken to the table of another tournament as soon as it is full', () =>
  harness.visit(async (app) => {
    await app.open()
    await app.signIn('reader')
    await app.press('Tournaments')
    await openTournament(app, 'Evening 25K')
    await tapElement(app, 'link', 'Blind Structure')
    await app.waitForText('25 / 50')
    await app.press('Back')
    await app.page.getByRole('tab', { name: 'PAYOUTS' }).dblclick()
    expect(await app.page.evaluate(() => String(getSelection()))).toBe('')
    await tapElement(app, 'button', /^Payouts for/)
    await app.waitForText('Prize Pool')
    await app.press('Close')

    await app.press('Register')
    await app.waitForText('My Balance')
    await pressInPopup(app, 'Register')
    await pressInPopup(app, 'Okay')
    await tapElement(app, 'tab', 'ENTRIES')
    await app.waitForText('reader')
    await app.press('Unregister')
    await pressInPopup(app, 'Unregister')
    await app.button('Register').waitFor()
    await app.page.getByText('reader', { exact: true }).waitFor({ state: 'detached' })

    await app.press('Back')
    await openTournament(app, 'Six-Seat Sprint')
    await app.press('Register')
    await pressInPopup(app, 'Register')
    // The table opens once bots have registered for the other five seats.
    await app.waitForText('POT: ')
    // The lobby must show the balance that is left after the entry fee.
    await app.press('Open another table')
    await app.waitForText('$ 1.24K')
  }))

test.each([
  [812, 375],
  [640, 360],
  [360, 640],
])("a tournament's pages can be read on a phone with %i x %i points", (width, height) =>
  harness.visit(async (app) => {
    const errors: string[] = []
    const checkTexts = async (page: string) => {
      await app.page.waitForTimeout(500)
      for (const error of await findTextErrors(app.page, 0, 'covered')) errors.push(`${page}: ${error}`)
    }
    await app.page.setViewportSize({ width, height })
    await app.open()
    await app.signIn(`reader${width}`)
    // Open a table first, to check the pages together with its tile, which then stays visible on all of them.
    await tapElement(app, 'button', /^Kestrel/)
    await app.press('Open another table')
    await app.press('Tournaments')
    await app.page.mouse.move(width * 0.6, height * 0.6)
    await app.page.mouse.wheel(0, height)
    await openTournament(app, 'Ticket Final')
    await checkTexts('details')
    await tapElement(app, 'link', /Satellite/)
    await checkTexts('satellites')
    await app.press('Back')
    for (const tab of ['ENTRIES', 'TABLES', 'PRIZES', 'PAYOUTS']) {
      await tapElement(app, 'tab', tab)
      await checkTexts(tab)
    }
    const notice = await app.page.getByText(/^Table information/).boundingBox()
    expect(notice!.y).toBeLessThan(height * 0.9)
    expect(errors).toEqual([])
    await tapElement(app, 'button', /^Open table/)
    await app.button('Open another table').waitFor()
  }),
)
