import { usualTables } from '../server/lobby/tableSeeds'
import { usualTournaments } from '../server/tournaments/seeds'
import { type PlayerApp, startVisits } from './PlayerApp'
import { textFaults } from './textFaults'

// More of them would change places under the hand.
const [kestrel] = usualTables()

let visits: Awaited<ReturnType<typeof startVisits>>
beforeAll(async () => {
  // Only those begin that wait for their last player: a slow reader would find the others closed.
  const tournaments = usualTournaments.map((one) =>
    one.begins === 'full' ? one : { ...one, begins: { in: 1000, every: 1000 } },
  )
  visits = await startVisits({ tables: [kestrel!], pace: 0.3, tournamentSecond: 100, tournaments })
})
afterAll(() => visits.close())

const tap = (app: PlayerApp, role: 'tab' | 'link' | 'button', name: string | RegExp) =>
  app.page.getByRole(role, { name }).first().click()
const answer = (app: PlayerApp, name: string) =>
  app.page.getByRole('dialog').getByRole('button', { name, exact: true }).click()

async function openTournament(app: PlayerApp, name: string) {
  await tap(app, 'button', new RegExp(`^${name}, REGISTER`))
  await app.sees('Players Per Table')
}

test('a player enters a tournament, changes his mind, and is taken to the table of another as soon as it is full', () =>
  visits.visit(async (app) => {
    await app.open()
    await app.signIn('reader')
    await app.press('Tournaments')
    await openTournament(app, 'Evening 25K')
    await tap(app, 'link', 'Blind Structure')
    await app.sees('25 / 50')
    await app.press('Back')
    await app.page.getByRole('tab', { name: 'PAYOUTS' }).dblclick()
    expect(await app.page.evaluate(() => String(getSelection()))).toBe('')
    await tap(app, 'button', /^Payouts for/)
    await app.sees('Prize Pool')
    await app.press('Close')

    await app.press('Register')
    await app.sees('My Balance')
    await answer(app, 'Register')
    await answer(app, 'Okay')
    await tap(app, 'tab', 'ENTRIES')
    await app.sees('reader')
    await app.press('Unregister')
    await answer(app, 'Unregister')
    await app.button('Register').waitFor()
    await app.page.getByText('reader', { exact: true }).waitFor({ state: 'detached' })

    await app.press('Back')
    await openTournament(app, 'Six-Seat Sprint')
    await app.press('Register')
    await answer(app, 'Register')
    // The other five come one after another.
    await app.sees('POT: ')
    // The price was taken while the table came up.
    await app.press('Open another table')
    await app.sees('$ 1.24K')
  }))

test.each([
  [812, 375],
  [640, 360],
  [360, 640],
])("a tournament's pages can be read on a phone of %i x %i", (width, height) =>
  visits.visit(async (app) => {
    const faults: string[] = []
    const look = async (page: string) => {
      await app.page.waitForTimeout(500)
      for (const fault of await textFaults(app.page, 0, 'what lies behind')) faults.push(`${page}: ${fault}`)
    }
    await app.page.setViewportSize({ width, height })
    await app.open()
    await app.signIn(`reader${width}`)
    // A table that may call him stays in sight on all of them.
    await tap(app, 'button', /^Kestrel/)
    await app.press('Open another table')
    await app.press('Tournaments')
    await app.page.mouse.move(width * 0.6, height * 0.6)
    await app.page.mouse.wheel(0, height)
    await openTournament(app, 'Ticket Final')
    await look('details')
    await tap(app, 'link', /Satellite/)
    await look('satellites')
    await app.press('Back')
    for (const tab of ['ENTRIES', 'TABLES', 'PRIZES', 'PAYOUTS']) {
      await tap(app, 'tab', tab)
      await look(tab)
    }
    const notice = await app.page.getByText(/^Table information/).boundingBox()
    expect(notice!.y).toBeLessThan(height * 0.9)
    expect(faults).toEqual([])
    await tap(app, 'button', /^Open table/)
    await app.button('Open another table').waitFor()
  }),
)
