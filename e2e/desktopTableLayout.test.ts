/*
 * Plays a hand at each layout test table in a desktop window and collects the layout errors found
 * at each moment of the hand. The tables share one server, and each test signs in under its own
 * name.
 */
import { findLayoutErrors } from './layoutErrors'
import { startDesktopTestHarness, TILE_WINDOW_SIZE } from './DesktopPlayer'
import { fillSeats, createLayoutTestTables, playHand } from './layoutTestTables'

/**
 * Created while the file loads, because `test.each` needs the list before `beforeAll` runs.
 */
const tables = createLayoutTestTables(1)

let harness: Awaited<ReturnType<typeof startDesktopTestHarness>>
beforeAll(async () => void (harness = await startDesktopTestHarness({ tables, changesPerSecond: 0 })))
afterAll(() => harness.close())

test.each(tables)('on desktop, the table $name for $maxPlayers players is readable and clickable', ({ roomId, name }) =>
  harness.visit(async (player) => {
    const table = harness.server.tables.find(roomId)!
    await player.lobby.open('/desktop')
    await player.lobby.signIn(`looker${roomId}`)
    const row = player.lobby.page.getByRole('button', { name: new RegExp(name) }).first()
    const page = await player.waitForNewWindow(row.click())
    await fillSeats(page, table)
    const errors: string[] = []
    const checkLayout = async (moment: string) => {
      // Errors are collected, not thrown, so one run reports every moment that has a problem.
      errors.push(...(await findLayoutErrors(page)).map((error) => `${moment}: ${error}`))
    }
    await playHand(page, table, async (moment) => {
      await checkLayout(moment)
      if (moment !== 'own turn') return
      // The size isn't restored, so later moments of the hand are checked in the small window too.
      await page.setViewportSize(TILE_WINDOW_SIZE)
      await page.waitForTimeout(500)
      await checkLayout('own turn in a small window')
    })
    expect(errors).toEqual([])
  }),
)
