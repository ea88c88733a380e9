import { sendChatMessage } from '../server/tables/talk'
import { findLayoutErrors } from './layoutErrors'
import { startDesktopTestHarness, TILE_WINDOW_SIZE } from './DesktopPlayer'
import { fillSeats, createLayoutTestTables, playHand } from './layoutTestTables'
import { raisingBotHands } from './botHands'

const [, sixSeatTable] = createLayoutTestTables(1)
const popupTable = { ...sixSeatTable!, roomId: 1, name: 'Plover' }
const busyTable = { ...sixSeatTable!, roomId: 2, name: 'Egret', bots: 3, hands: raisingBotHands }

let harness: Awaited<ReturnType<typeof startDesktopTestHarness>>
beforeAll(
  async () => void (harness = await startDesktopTestHarness({ tables: [popupTable, busyTable], changesPerSecond: 0 })),
)
afterAll(() => harness.close())

/**
 * The popups of a table. `steps` lists the buttons and menu entries that open the popup. `loadedText` appears once the
 * popup has loaded.
 */
const popups = [
  { steps: ['Menu'], loadedText: 'Back to lobby' },
  { steps: ['Menu', 'Hand Rankings'], loadedText: 'Hand Rankings' },
  { steps: ['Menu', 'Exit table'], loadedText: 'Are you sure you want to exit table ?' },
  { steps: ['Settings'], loadedText: 'Game Settings' },
  { steps: ['Game information'], loadedText: 'My Session Stats' },
  { steps: ['Hand history'], loadedText: 'Total Pot' },
  { steps: ['Chat'], loadedText: 'Quick Replies' },
  { steps: ['Stickers'], loadedText: 'Emoji' },
  { steps: ['Player statistics'], loadedText: 'VPIP' },
]

test('on desktop, the popups of a table are readable and can be clicked', () =>
  harness.visit(async (player) => {
    const table = harness.server.tables.find(popupTable.roomId)!
    await player.lobby.open('/desktop')
    await player.lobby.signIn('reader')
    const page = await player.waitForNewWindow(
      player.lobby.page
        .getByRole('button', { name: /Plover/ })
        .first()
        .click(),
    )
    const errors: string[] = []
    const checkLayout = async (state: string) => {
      // Wait until the popup has slid in and the next click no longer counts as a double click.
      await page.waitForTimeout(500)
      errors.push(...(await findLayoutErrors(page)).map((error) => `${state}: ${error}`))
    }
    await page.getByRole('button', { name: 'Take seat 2', exact: true }).click()
    await page.getByRole('button', { name: 'Buyin', exact: true }).waitFor()
    await checkLayout('buy-in')
    await page.getByRole('button', { name: 'Close', exact: true }).click()
    await fillSeats(page, table)
    await playHand(page, table, () => Promise.resolve())

    const { width, height } = await page.evaluate(() => ({ width: innerWidth, height: innerHeight }))
    for (const { steps, loadedText } of popups) {
      const [button, entry] = steps
      await page.getByRole('button', { name: button, exact: true }).first().click()
      if (entry) await page.getByRole('menuitem', { name: entry }).click()
      const popup = page.getByRole('dialog')
      await popup.getByText(loadedText, { exact: true }).first().waitFor()
      await checkLayout(steps.join(', '))
      await page.setViewportSize(TILE_WINDOW_SIZE)
      await checkLayout(`${steps.join(', ')} in a small window`)
      await page.setViewportSize({ width, height })
      // A click outside the popup closes it.
      await page.mouse.click(width - 5, height - 5)
      await popup.waitFor({ state: 'detached' })
    }
    expect(errors).toEqual([])
  }))

test('on desktop, a moderator can warn a player about a chat message', () =>
  harness.visit(async (player) => {
    const { accounts, tables: open } = harness.server
    const table = open.find(popupTable.roomId)!
    await player.lobby.open('/desktop')
    await player.lobby.signIn('warden')
    const row = player.lobby.page.getByRole('button', { name: /Plover/ }).first()
    await row.waitFor()
    const [moderator, chatter] = ['warden', 'reader'].map((name) =>
      accounts.getAccounts().find(({ userName }) => userName === name),
    )
    Object.assign(moderator!, { isModerator: true })
    const page = await player.waitForNewWindow(row.click())
    for (let number = 1; number <= 60; number++) sendChatMessage(table, chatter!, `Line ${number}`)

    const errors: string[] = []
    const checkLayout = async (state: string) => {
      await page.waitForTimeout(500)
      errors.push(...(await findLayoutErrors(page)).map((error) => `${state}: ${error}`))
    }
    await page.getByRole('button', { name: 'Chat', exact: true }).click()
    const newest = page.getByText('Line 60', { exact: true })
    await newest.waitFor()
    await checkLayout('chat')
    const replies = await page.getByText('Quick Replies').boundingBox()
    expect((await newest.boundingBox())!.y).toBeLessThan(replies!.y)
    await page.getByRole('button', { name: 'Message options' }).first().click()
    await checkLayout('menu')
    await page.getByRole('menuitem', { name: 'Warn' }).click()
    await page.getByLabel('Reason').fill('Be kind.')
    await checkLayout('warning')
    await page.getByRole('button', { name: 'Send', exact: true }).click()
    await checkLayout('question')
    await page.getByRole('button', { name: 'Yes', exact: true }).click()
    await page.getByText('Be kind.').waitFor()
    expect([...errors, ...player.pageErrors]).toEqual([])
  }))

test('on desktop, a player who returns after sitting out can read "Play Next Hand"', () =>
  harness.visit(async (player) => {
    await player.lobby.open('/desktop')
    await player.lobby.signIn('returner')
    const page = await player.waitForNewWindow(player.lobby.page.getByRole('button', { name: /Egret/ }).first().click())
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
    // Slow down the dealer, so that there is time to test "Play Next Hand" before the player's turn.
    harness.server.tables.find(busyTable.roomId)!.options.pace = 100
    await press('Join Now')
    const nextHandCheckbox = page.getByRole('checkbox', { name: 'Play Next Hand' })
    await nextHandCheckbox.click()
    await page.getByRole('checkbox', { name: 'Play Next Hand', checked: true }).waitFor()
    expect(await findLayoutErrors(page)).toEqual([])
  }))
