import type { CashTable } from '../server/tables/CashTable'
import { fillTable, fullTables, playHand } from './fullTables'
import { lasting } from './lasting'
import { type PlayerApp, startVisits } from './PlayerApp'
import { textFaults } from './textFaults'

/** `inset` is what the phone's camera and round corners take at both ends. */
type Phone = { width: number; height: number; inset: number }
const PHONES: Phone[] = [
  { width: 812, height: 375, inset: 44 },
  { width: 667, height: 375, inset: 0 },
  { width: 915, height: 412, inset: 0 },
]
const tables = fullTables(PHONES.length)

let visits: Awaited<ReturnType<typeof startVisits>>
beforeAll(async () => void (visits = await startVisits({ tables, changesPerSecond: 0 })))
afterAll(() => visits.close())

async function hold(app: PlayerApp, { width, height, inset }: Phone) {
  const system = await app.page.context().newCDPSession(app.page)
  await system.send('Emulation.setSafeAreaInsetsOverride', { insets: { left: inset, right: inset } })
  await app.page.setViewportSize({ width, height })
}

/** The seats, counted from the own one, that a tap in their middle doesn't reach. */
const deadSeats = ({ page }: PlayerApp) =>
  lasting(page, () =>
    page.evaluate(() =>
      [...document.querySelectorAll('[aria-label="Player statistics"]')].flatMap((avatar, seat) => {
        const { x, y, width, height } = avatar.getBoundingClientRect()
        return avatar.contains(document.elementFromPoint(x + width / 2, y + height * 0.75)) ? [] : [`seat ${seat}`]
      }),
    ),
  )

/** Plays one hand and gives what can't be read or tapped on the way. */
async function faultsOf(app: PlayerApp, table: CashTable, { width, height, inset }: Phone) {
  const { page } = app
  const { name, runItTwice, smallBlind, bigBlind } = table.options
  const faults: string[] = []
  const look = async (when: string, covered?: string[]) => {
    for (const fault of await textFaults(page, inset, covered)) faults.push(`${width} x ${height}, ${when}: ${fault}`)
  }
  await playHand(page, table, async (when) => {
    await look(when)
    if (when !== 'own turn') return
    for (const seat of await deadSeats(app)) faults.push(`${width} x ${height}: no tap reaches ${seat}`)
    if (runItTwice) return
    await page
      .getByRole('button', { name: /^Raise/ })
      .first()
      .click()
    await page.waitForTimeout(600)
    await look('raise bar', [name, `Blinds: ${smallBlind}/${bigBlind}`, `${table.play!.id}`])
    await page.getByLabel('Close the raise bar').click({ position: { x: 200, y: 120 } })
  })
  return faults
}

test.concurrent.each(tables)(
  'on its side, $name for $maxPlayers can be read and tapped on every phone',
  ({ roomId, name }) =>
    visits.visit(async (app) => {
      const table = visits.server.tables.find(roomId)!
      await app.open()
      await app.signIn(`turner${roomId}`)
      await app.page.getByRole('button', { name: new RegExp(name) }).click()
      await fillTable(app.page, table)
      const faults: string[] = []
      for (const phone of PHONES) {
        await hold(app, phone)
        faults.push(...(await faultsOf(app, table, phone)))
      }
      expect(faults).toEqual([])
    }),
)
