import type { Locator } from 'playwright-core'
import { version } from '../src/shared/version'
import { type PlayerApp, startTestHarness } from './PlayerApp'
import { SocketInterceptor } from './SocketInterceptor'

let harness: Awaited<ReturnType<typeof startTestHarness>>
beforeAll(async () => {
  harness = await startTestHarness({ changesPerSecond: 20 })
})
afterAll(() => harness.close())

const testInBrowser = (name: string, runTest: (app: PlayerApp) => Promise<void>) =>
  test.concurrent(name, () => harness.visit(runTest))

/** Signs in and waits for the list of tables. */
async function signInToLobby(app: PlayerApp, userName: string) {
  await app.open()
  await app.signIn(userName)
  await getRow(app, 'Heron').waitFor()
}

const getRow = (app: PlayerApp, table: string) => app.page.getByRole('button', { name: new RegExp(`^${table},`) })
/** Opens a table. Hovers over the row first, because the list isn't reordered while the mouse is over it. */
async function openTable(table: Locator) {
  await table.hover()
  await table.click()
}

/** Returns the screen reader labels of the visible rows by table name, such as "Kestrel, HOLD’EM 1/2, 5/6". */
async function getVisibleRows(app: PlayerApp) {
  const labels = await app.page
    .locator('button[aria-label*=", "]')
    .evaluateAll((buttons) => buttons.map((button) => button.ariaLabel ?? ''))
  return new Map(labels.map((label) => [label.split(',')[0]!, label]))
}

async function waitForTables(app: PlayerApp, ...tables: string[]) {
  const expected = tables.toSorted().join()
  let tableNames = ''
  for (let tries = 0; tableNames !== expected && tries < 300; tries++) {
    tableNames = [...(await getVisibleRows(app)).keys()].toSorted().join()
    await app.page.waitForTimeout(100)
  }
  expect(tableNames).toBe(expected)
}

testInBrowser(
  'the tables keep their order while the mouse is over them, and are sorted again soon after',
  async (app) => {
    await signInToLobby(app, 'watcher')
    await getRow(app, 'Heron').hover()
    const before = await getVisibleRows(app)
    const getChangedRows = async () =>
      [...(await getVisibleRows(app))].filter(([name, label]) => before.get(name) !== label)
    for (let step = 0; (await getChangedRows()).length < 3; step++) {
      await app.page.mouse.move(100, 400 + (step % 2))
      await app.page.waitForTimeout(100)
    }
    // Compare only the visible rows, because the list may render any number of rows below the screen.
    const getFirstNames = (rows: typeof before) => [...rows.keys()].slice(0, 6)
    expect(getFirstNames(await getVisibleRows(app))).toEqual(getFirstNames(before))

    const getPlayerCounts = async () =>
      [...(await getVisibleRows(app)).values()].slice(0, 6).map((label) => Number(/(\d+)\/\d+$/.exec(label)?.[1]))
    const isSorted = (counts: number[]) => counts.every((count, index) => count <= (counts[index - 1] ?? count))
    await app.page.mouse.move(100, 20)
    while (!isSorted(await getPlayerCounts())) await app.page.waitForTimeout(100)
  },
)

testInBrowser('game tabs, speed buttons and filters reduce the list of tables', async (app) => {
  await signInToLobby(app, 'picky')
  await app.press('PLO')
  await waitForTables(app, 'Marsh', 'Foxglove', 'Lantern', 'Sorrel')
  await app.press('Turbo')
  await waitForTables(app, 'Lantern')
  await app.press('5PLO')
  await waitForTables(app, 'Driftwood', 'Bramble')

  await app.press('All')
  await app.press('Filters')
  await app.page.getByRole('tab', { name: 'Blinds' }).click()
  await app.page.getByRole('checkbox', { name: '2/4' }).check()
  await app.page.getByRole('checkbox', { name: '250/500+' }).check()
  await app.press('Apply')
  await waitForTables(app, 'Juniper', 'Foxglove', 'Saffron', 'Summit')
  await app.press('6PLO')
  await waitForTables(app, 'Saffron')
  await app.press('Filters')
  await app.press('Reset')
  await waitForTables(app, 'Saffron', 'Cobalt')
})

testInBrowser('each main category shows its own tables and balance', async (app) => {
  await signInToLobby(app, 'rich')
  await app.waitForText('$ 1.25K')
  await app.press('Practice games')
  await waitForTables(app, 'Meadow', 'Pebble', 'Clover', 'Fern', 'Poppy', 'Bluebell')
  await app.page.getByText('25K', { exact: true }).waitFor()
  await app.press('Tournaments')
  await app.waitForText('Evening 25K')
  await app.waitForText('$ 1.25K')
  await app.press('My tickets')
  await app.waitForText('My Tickets (3)')
  await app.press('Close My Tickets (3)')
  await app.press('Cash games')
  await getRow(app, 'Heron').waitFor()
})

/** Goes to the lobby and waits until the tiles of the previous table have disappeared. */
async function returnToLobby(app: PlayerApp) {
  const openTableButton = app.button('Open another table').filter({ visible: true }).last()
  await openTableButton.click()
  await openTableButton.waitFor({ state: 'detached' })
  await app.button('Cash games').waitFor()
}

/** Returns a table's tile. While the lobby reconnects, a second strip of tiles covers the first one. */
const getTile = (app: PlayerApp, table: string) => app.button(`Open table ${table}`).last()

testInBrowser('open tables can be reached from the lobby with one tap', async (app) => {
  await signInToLobby(app, 'busy')
  await app.press('PLO')
  await openTable(getRow(app, 'Marsh'))
  await returnToLobby(app)
  await app.press('5PLO')
  await openTable(getRow(app, 'Bramble'))
  await returnToLobby(app)
  await getTile(app, 'Bramble').waitFor()
  await getTile(app, 'Marsh').click()
  await app.button('Cash games').waitFor({ state: 'detached' })
  await returnToLobby(app)
})

testInBrowser('one row can represent several similar tables, and the server picks one of them', async (app) => {
  await app.open()
  await app.signIn('grouped')
  const [holdemRow, omahaRow] = ['HOLD’EM, 1/2, \\d+ Playing', 'PLO, 2/4, \\d+ Playing'].map((name) =>
    app.page.getByRole('button', { name: new RegExp(name) }).first(),
  )
  await openTable(holdemRow!)
  await returnToLobby(app)
  await getTile(app, 'Kestrel').waitFor()

  await app.press('Tournaments')
  await app.waitForText('Late Registration Available')
  await app.press('GTD')
  await app.page.getByText('Late Registration Available').waitFor({ state: 'hidden' })

  await app.press('Private tables')
  await openTable(omahaRow!)
  await app.field('Table password').fill('hearth')
  await app.press('Join')
  await getTile(app, 'Kestrel').waitFor()
  await app.waitForText('Blinds: 2/4')
})

testInBrowser('a private table opens only with its password', async (app) => {
  await signInToLobby(app, 'friend')
  await app.press('Private tables')
  await openTable(getRow(app, 'Back Room'))
  await app.press('Join')
  await app.waitForText('Please enter a password')
  await app.field('Table password').fill('Hearth')
  await app.pressAgain('Join')
  await app.waitForText('Invalid password!')
  await app.field('Table password').fill('hearth')
  await app.page.keyboard.press('Enter')
  await app.button('Open another table').waitFor()
})

testInBrowser('the side menu opens the page for changing the password', async (app) => {
  await signInToLobby(app, 'careful')
  await app.press('Menu')
  await app.waitForText('$ 1250')
  await app.waitForText(`Build Version : ${version}`)
  await app.page.getByRole('menuitem', { name: 'Change Password' }).click()
  await app.field('Current Password').waitFor()
})

testInBrowser(
  'a refused profile can be requested again, and the lobby stays usable if its first tables are refused',
  async (app) => {
    const interceptor = await SocketInterceptor.intercept(app.page)
    interceptor.refuseNext('PlayerInfoRequest')
    interceptor.refuseNext('TableRequest')
    await app.open()
    await app.signIn('stubborn')
    await app.press('Try again')
    await app.button('Cash games').waitFor()
    await app.waitForText('Communication problem with server')
    await app.press('Tournaments')
    await app.waitForText('Evening 25K')
    expect(await app.button('Try again').count()).toBe(0)
  },
)

testInBrowser('if the tables of a category do not load, the previous category is shown again', async (app) => {
  let dropsTableRequests = false
  await app.page.routeWebSocket(/./, (socket) => {
    const server = socket.connectToServer()
    socket.onMessage((message) => {
      if (!dropsTableRequests || !String(message).includes('"TableRequest"')) server.send(message)
    })
  })
  await signInToLobby(app, 'patient')
  dropsTableRequests = true
  await app.press('Tournaments')
  await app.waitForText('Communication problem with server')
  await app.press('Okay')
  await getRow(app, 'Heron').waitFor()
  expect(await app.button('Tournaments').isEnabled()).toBe(true)
  expect(await app.button('Cash games').isEnabled()).toBe(false)
})
