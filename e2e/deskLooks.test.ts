import { deskFaults } from './deskFaults'
import { startDesk, TILE } from './DeskVisits'
import { fillTable, fullTables, playHand } from './fullTables'

const tables = fullTables(1)

let visits: Awaited<ReturnType<typeof startDesk>>
beforeAll(async () => void (visits = await startDesk({ tables, changesPerSecond: 0 })))
afterAll(() => visits.close())

test.each(tables)('at a desk, $name for $maxPlayers can be read and pressed', ({ roomId, name }) =>
  visits.visit(async (desk) => {
    const table = visits.server.tables.find(roomId)!
    await desk.lobby.open('/desktop')
    await desk.lobby.signIn(`looker${roomId}`)
    const row = desk.lobby.page.getByRole('button', { name: new RegExp(name) }).first()
    const page = await desk.opens(row.click())
    await fillTable(page, table)
    const faults: string[] = []
    const look = async (when: string) => {
      faults.push(...(await deskFaults(page)).map((fault) => `${when}: ${fault}`))
    }
    await playHand(page, table, async (when) => {
      await look(when)
      if (when !== 'own turn') return
      await page.setViewportSize(TILE)
      await page.waitForTimeout(500)
      await look('own turn in a small window')
    })
    expect(faults).toEqual([])
  }),
)
