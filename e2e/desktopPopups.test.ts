import { sendChatMessage } from '../server/tables/talk'
import { findLayoutErrors } from './layoutErrors'
import { startDesktopTestHarness, TILE_WINDOW_SIZE } from './DesktopPlayer'
import { fillSeats, createLayoutTestTables, playHand } from './layoutTestTables'
import { raisingBotHands } from './botHands'

const [, quiet] = createLayoutTestTables(1)
const popupTable = { ...quiet!, roomId: 1, name: 'Plover' }
const busyTable = { ...quiet!, roomId: 2, name: 'Egret', bots: 3, hands: raisingBotHands }

let harness: Awaited<ReturnType<typeof startDesktopTestHarness>>
beforeAll(
  async () => void (harness = await startDesktopTestHarness({ tables: [popupTable, busyTable], changesPerSecond: 0 })),
)
afterAll(() => harness.close())

/**
 * The popups of a table. `open` lists the buttons and menu entries to press, and `shows` is a text that appears once
 * the popup has loaded.
 */
const popups = [
  { open: ['Menu'], shows: 'Back to lobby' },
  { open: ['Menu', 'Hand Rankings'], shows: 'Hand Rankings' },
  { open: ['Menu', 'Exit table'], shows: 'Are you sure you want to exit table ?' },
  { open: ['Settings'], shows: 'Game Settings' },
  { open: ['Game information'], shows: 'My Session Stats' },
  { open: ['Hand history'], shows: 'Total Pot' },
  { open: ['Chat'], shows: 'Quick Replies' },
  { open: ['Stickers'], shows: 'Emoji' },
  { open: ['Player statistics'], shows: 'VPIP' },
]

test('on desktop, the popups of a table are readable and can be clicked', () =>
  harness.visit(async (desk) => {
    const table = harness.server.tables.find(popupTable.roomId)!
    await desk.lobby.open('/desktop')
    await desk.lobby.signIn('reader')
    const page = await desk.waitForNewWindow(
      desk.lobby.page
        .getByRole('button', { name: /Plover/ })
        .first()
        .click(),
    )
    const faults: string[] = []
    const look = async (when: string) => {
      // Wait until the popup has slid in and the next click no longer counts as a double click.
      await page.waitForTimeout(500)
      faults.push(...(await findLayoutErrors(page)).map((fault) => `${when}: ${fault}`))
    }
    await page.getByRole('button', { name: 'Take seat 2', exact: true }).click()
    await page.getByRole('button', { name: 'Buyin', exact: true }).waitFor()
    await look('buy-in')
    await page.getByRole('button', { name: 'Close', exact: true }).click()
    await fillSeats(page, table)
    await playHand(page, table, () => Promise.resolve())

    const { width, height } = await page.evaluate(() => ({ width: innerWidth, height: innerHeight }))
    for (const { open, shows } of popups) {
      const [button, entry] = open
      await page.getByRole('button', { name: button, exact: true }).first().click()
      if (entry) await page.getByRole('menuitem', { name: entry }).click()
      const popup = page.getByRole('dialog')
      await popup.getByText(shows, { exact: true }).first().waitFor()
      await look(open.join(', '))
      await page.setViewportSize(TILE_WINDOW_SIZE)
      await look(`${open.join(', ')} in a small window`)
      await page.setViewportSize({ width, height })
      // A click outside the popup closes it.
      await page.mouse.click(width - 5, height - 5)
      await popup.waitFor({ state: 'detached' })
    }
    expect(faults).toEqual([])
  }))

test('on desktop, a moderator can warn a player about a chat message', () =>
  harness.visit(async (desk) => {
    const { accounts, tables: open } = harness.server
    const table = open.find(popupTable.roomId)!
    await desk.lobby.open('/desktop')
    await desk.lobby.signIn('warden')
    const row = desk.lobby.page.getByRole('button', { name: /Plover/ }).first()
    await row.waitFor()
    const [warden, guest] = ['warden', 'reader'].map((name) =>
      accounts.getAccounts().find(({ userName }) => userName === name),
    )
    Object.assign(warden!, { isModerator: true })
    const page = await desk.waitForNewWindow(row.click())
    for (let line = 1; line <= 60; line++) sendChatMessage(table, guest!, `Line ${line}`)

    const faults: string[] = []
    const look = async (when: string) => {
      await page.waitForTimeout(500)
      faults.push(...(await findLayoutErrors(page)).map((fault) => `${when}: ${fault}`))
    }
    await page.getByRole('button', { name: 'Chat', exact: true }).click()
    const newest = page.getByText('Line 60', { exact: true })
    await newest.waitFor()
    await look('chat')
    const replies = await page.getByText('Quick Replies').boundingBox()
    expect((await newest.boundingBox())!.y).toBeLessThan(replies!.y)
    await page.getByRole('button', { name: 'Message options' }).first().click()
    await look('menu')
    await page.getByRole('menuitem', { name: 'Warn' }).click()
    await page.getByLabel('Reason').fill('Be kind.')
    await look('warning')
    await page.getByRole('button', { name: 'Send', exact: true }).click()
    await look('question')
    await page.getByRole('button', { name: 'Yes', exact: true }).click()
    await page.getByText('Be kind.').waitFor()
    expect([...faults, ...desk.pageErrors]).toEqual([])
  }))

test('on desktop, a player who returns after sitting out can read "Play Next Hand"', () =>
  harness.visit(async (desk) => {
    await desk.lobby.open('/desktop')
    await desk.lobby.signIn('returner')
    const page = await desk.waitForNewWindow(desk.lobby.page.getByRole('button', { name: /Egret/ }).first().click())
    const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click()
    await press(/^Take seat/)
    await press('Buyin')
    await page.getByRole('button', { name: 'Fold' }).waitFor()
    await press('Settings')
    await page.getByRole('switch', { name: 'Sit out' }).click()
    await page.mouse.click(5, 5)
    await page.getByRole('dialog').waitFor({ state: 'detached' })
    await press('Fold')
    await page.getByRole('button', { name: 'Join Now' }).waitFor()
    // Slow down the hands. Otherwise the player's turn would start before the button is checked.
    harness.server.tables.find(busyTable.roomId)!.options.pace = 100
    await press('Join Now')
    const next = page.getByRole('checkbox', { name: 'Play Next Hand' })
    await next.click()
    await page.getByRole('checkbox', { name: 'Play Next Hand', checked: true }).waitFor()
    expect(await findLayoutErrors(page)).toEqual([])
  }))
