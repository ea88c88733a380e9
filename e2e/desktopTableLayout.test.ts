import { findLayoutErrors } from './layoutErrors'
import { startDesktopTestHarness, TILE_WINDOW_SIZE } from './DesktopPlayer'
import { fillSeats, createLayoutTestTables, playHand } from './layoutTestTables'

const tables = createLayoutTestTables(1)

let harness: Awaited<ReturnType<typeof startDesktopTestHarness>>
beforeAll(async () => void (harness = await startDesktopTestHarness({ tables, changesPerSecond: 0 })))
afterAll(() => harness.close())

test.each(tables)('on desktop, the table $name for $maxPlayers players is readable and clickable', ({ roomId, name }) =>
  harness.visit(async (desk) => {
    const table = harness.server.tables.find(roomId)!
    await desk.lobby.open('/desktop')
    await desk.lobby.signIn(`looker${roomId}`)
    const row = desk.lobby.page.getByRole('button', { name: new RegExp(name) }).first()
    const page = await desk.waitForNewWindow(row.click())
    await fillSeats(page, table)
    const faults: string[] = []
    const look = async (when: string) => {
      faults.push(...(await findLayoutErrors(page)).map((fault) => `${when}: ${fault}`))
    }
    await playHand(page, table, async (when) => {
      await look(when)
      if (when !== 'own turn') return
      await page.setViewportSize(TILE_WINDOW_SIZE)
      await page.waitForTimeout(500)
      await look('own turn in a small window')
    })
    expect(faults).toEqual([])
  }),
)
