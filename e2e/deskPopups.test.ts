import { say } from '../server/tables/talk'
import { deskFaults } from './deskFaults'
import { startDesk, TILE } from './DeskVisits'
import { fillTable, fullTables, playHand } from './fullTables'
import { raising } from './housePlayers'

const [, quiet] = fullTables(1)
const forPopups = { ...quiet!, roomId: 1, name: 'Plover' }
const lively = { ...quiet!, roomId: 2, name: 'Egret', bots: 3, hands: raising }

let visits: Awaited<ReturnType<typeof startDesk>>
beforeAll(async () => void (visits = await startDesk({ tables: [forPopups, lively], changesPerSecond: 0 })))
afterAll(() => visits.close())

/** Each opens by its button in the table's window, or by an entry of the menu, and says this once it is filled. */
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

test('at a desk, whatever opens over a table can be read and pressed', () =>
  visits.visit(async (desk) => {
    const table = visits.server.tables.find(forPopups.roomId)!
    await desk.lobby.open('/desktop')
    await desk.lobby.signIn('reader')
    const page = await desk.opens(
      desk.lobby.page
        .getByRole('button', { name: /Plover/ })
        .first()
        .click(),
    )
    const faults: string[] = []
    const look = async (when: string) => {
      // It slides in, and what follows at once counts as a second tap.
      await page.waitForTimeout(500)
      faults.push(...(await deskFaults(page)).map((fault) => `${when}: ${fault}`))
    }
    await page.getByRole('button', { name: 'Take seat 2', exact: true }).click()
    await page.getByRole('button', { name: 'Buyin', exact: true }).waitFor()
    await look('buy-in')
    await page.getByRole('button', { name: 'Close', exact: true }).click()
    await fillTable(page, table)
    await playHand(page, table, () => Promise.resolve())

    const { width, height } = await page.evaluate(() => ({ width: innerWidth, height: innerHeight }))
    for (const { open, shows } of popups) {
      const [button, entry] = open
      await page.getByRole('button', { name: button, exact: true }).first().click()
      if (entry) await page.getByRole('menuitem', { name: entry }).click()
      const popup = page.getByRole('dialog')
      await popup.getByText(shows, { exact: true }).first().waitFor()
      await look(open.join(', '))
      await page.setViewportSize(TILE)
      await look(`${open.join(', ')} in a small window`)
      await page.setViewportSize({ width, height })
      // Beside it.
      await page.mouse.click(width - 5, height - 5)
      await popup.waitFor({ state: 'detached' })
    }
    expect(faults).toEqual([])
  }))

test('at a desk, a moderator warns about what somebody has said', () =>
  visits.visit(async (desk) => {
    const { accounts, tables: open } = visits.server
    const table = open.find(forPopups.roomId)!
    await desk.lobby.open('/desktop')
    await desk.lobby.signIn('warden')
    const row = desk.lobby.page.getByRole('button', { name: /Plover/ }).first()
    await row.waitFor()
    const [warden, guest] = ['warden', 'reader'].map((name) => accounts.all().find(({ userName }) => userName === name))
    Object.assign(warden!, { isModerator: true })
    const page = await desk.opens(row.click())
    for (let line = 1; line <= 60; line++) say(table, guest!, `Line ${line}`)

    const faults: string[] = []
    const look = async (when: string) => {
      await page.waitForTimeout(500)
      faults.push(...(await deskFaults(page)).map((fault) => `${when}: ${fault}`))
    }
    await page.getByRole('button', { name: 'Chat', exact: true }).click()
    const newest = page.getByText('Line 60', { exact: true })
    await newest.waitFor()
    await look('chat')
    const replies = await page.getByText('Quick Replies').boundingBox()
    expect((await newest.boundingBox())!.y).toBeLessThan(replies!.y)
    await page.getByRole('button', { name: 'About this line' }).first().click()
    await look('menu')
    await page.getByRole('menuitem', { name: 'Warn' }).click()
    await page.getByLabel('Reason').fill('Be kind.')
    await look('warning')
    await page.getByRole('button', { name: 'Send', exact: true }).click()
    await look('question')
    await page.getByRole('button', { name: 'Yes', exact: true }).click()
    await page.getByText('Be kind.').waitFor()
    expect([...faults, ...desk.faults]).toEqual([])
  }))

test('at a desk, whoever comes back after sitting out can read how to play at once', () =>
  visits.visit(async (desk) => {
    await desk.lobby.open('/desktop')
    await desk.lobby.signIn('returner')
    const page = await desk.opens(desk.lobby.page.getByRole('button', { name: /Egret/ }).first().click())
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
    // In the next hands it would be his turn before he has looked.
    visits.server.tables.find(lively.roomId)!.options.pace = 100
    await press('Join Now')
    const next = page.getByRole('checkbox', { name: 'Play Next Hand' })
    await next.click()
    await page.getByRole('checkbox', { name: 'Play Next Hand', checked: true }).waitFor()
    expect(await deskFaults(page)).toEqual([])
  }))
