/*
 * Plays real hands on phone-sized landscape screens and collects every unreadable text and
 * untappable seat. All tests share one harness, but each signs in under its own name and uses its
 * own table. The seats are filled once, then one hand is played per phone size on the same page.
 * Errors are gathered as strings and compared only at the end, so a failure lists the problems of
 * all sizes.
 */
import type { CashTable } from '../server/tables/CashTable'
import { fillSeats, createLayoutTestTables, playHand } from './layoutTestTables'
import { findPersistentErrors } from './persistentErrors'
import { type PlayerApp, startTestHarness } from './PlayerApp'
import { findTextErrors } from './textErrors'

/** `inset` is the width in points that the camera and the rounded corners take up on each side. */
type Phone = { width: number; height: number; inset: number }
const PHONES: Phone[] = [
  { width: 812, height: 375, inset: 44 },
  { width: 667, height: 375, inset: 0 },
  { width: 915, height: 412, inset: 0 },
]
/**
 * Each phone size uses up one prepared hand per table, so the number of hands follows the list
 * above.
 */
const tables = createLayoutTestTables(PHONES.length)

let harness: Awaited<ReturnType<typeof startTestHarness>>
beforeAll(async () => void (harness = await startTestHarness({ tables, changesPerSecond: 0 })))
afterAll(() => harness.close())

async function emulatePhone(app: PlayerApp, { width, height, inset }: Phone) {
  const cdp = await app.page.context().newCDPSession(app.page)
  // An inset of 0 is sent too, because the page is reused and the first phone set 44.
  await cdp.send('Emulation.setSafeAreaInsetsOverride', { insets: { left: inset, right: inset } })
  await app.page.setViewportSize({ width, height })
}

/** Returns the seats that can't be tapped because something covers the avatar. Seat 0 is the player's own. */
const findUnreachableSeats = ({ page }: PlayerApp) =>
  findPersistentErrors(page, () =>
    page.evaluate(() =>
      [...document.querySelectorAll('[aria-label="Player statistics"]')].flatMap((avatar, seat) => {
        const { x, y, width, height } = avatar.getBoundingClientRect()
        // The tested point lies three quarters down the avatar: with y 100 and height 60, that is
        // 145. A point outside the window hits no element and counts as unreachable.
        return avatar.contains(document.elementFromPoint(x + width / 2, y + height * 0.75)) ? [] : [`seat ${seat}`]
      }),
    ),
  )

/** Plays one hand and returns the texts that can't be read and the seats that can't be tapped. */
async function findErrorsDuringHand(app: PlayerApp, table: CashTable, { width, height, inset }: Phone) {
  const { page } = app
  const { name, runItTwice, smallBlind, bigBlind } = table.options
  const errors: string[] = []
  const checkTexts = async (moment: string, coveredTexts?: string[]) => {
    for (const error of await findTextErrors(page, inset, coveredTexts))
      errors.push(`${width} x ${height}, ${moment}: ${error}`)
  }
  await playHand(page, table, async (moment) => {
    await checkTexts(moment)
    if (moment !== 'own turn') return
    for (const seat of await findUnreachableSeats(app)) errors.push(`${width} x ${height}: no tap reaches ${seat}`)
    // Here an opponent is already all in with the same stack of 1000, which leaves nothing to
    // raise.
    if (runItTwice) return
    await page
      .getByRole('button', { name: /^Raise/ })
      .first()
      .click()
    await page.waitForTimeout(600)
    await checkTexts('raise bar', [name, `Blinds: ${smallBlind}/${bigBlind}`, `${table.play!.id}`])
    // playHand presses Call as soon as this callback ends, so the raise bar has to be closed
    // first.
    await page.getByLabel('Close raise slider').click({ position: { x: 200, y: 120 } })
  })
  return errors
}

test.concurrent.each(tables)(
  'in landscape, the table $name for $maxPlayers players is readable and can be tapped on phones of several sizes',
  ({ roomId, name }) =>
    harness.visit(async (app) => {
      const table = harness.server.tables.find(roomId)!
      await app.open()
      await app.signIn(`turner${roomId}`)
      await app.page.getByRole('button', { name: new RegExp(name) }).click()
      await fillSeats(app.page, table)
      const errors: string[] = []
      for (const phone of PHONES) {
        await emulatePhone(app, phone)
        errors.push(...(await findErrorsDuringHand(app, table, phone)))
      }
      expect(errors).toEqual([])
    }),
)
