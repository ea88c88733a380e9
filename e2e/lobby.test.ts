import type { Locator } from 'playwright-core'
import { version } from '../src/shared/version'
import { type PlayerApp, startVisits } from './PlayerApp'

let visits: Awaited<ReturnType<typeof startVisits>>
beforeAll(async () => {
  visits = await startVisits({ changesPerSecond: 20 })
})
afterAll(() => visits.close())

const scene = (name: string, act: (app: PlayerApp) => Promise<void>) => test.concurrent(name, () => visits.visit(act))

/** From the sign-in to the tables without a tap. */
async function enter(app: PlayerApp, userName: string) {
  await app.open()
  await app.signIn(userName)
  await row(app, 'Heron').waitFor()
}

const row = (app: PlayerApp, table: string) => app.page.getByRole('button', { name: new RegExp(`^${table},`) })
/** Under the mouse the rows stay where they are. */
async function open(table: Locator) {
  await table.hover()
  await table.click()
}

/** What the rows on screen tell a screen reader, "Kestrel, HOLD’EM 1/2, 5/6", by the table's name. */
async function rows(app: PlayerApp) {
  const labels = await app.page
    .locator('button[aria-label*=", "]')
    .evaluateAll((buttons) => buttons.map((button) => button.ariaLabel ?? ''))
  return new Map(labels.map((label) => [label.split(',')[0]!, label]))
}

async function shows(app: PlayerApp, ...tables: string[]) {
  const wanted = tables.toSorted().join()
  let found = ''
  for (let tries = 0; found !== wanted && tries < 300; tries++) {
    found = [...(await rows(app)).keys()].toSorted().join()
    await app.page.waitForTimeout(100)
  }
  expect(found).toBe(wanted)
}

scene('the tables keep their places while a hand is on them, and are in order again soon after', async (app) => {
  await enter(app, 'watcher')
  await row(app, 'Heron').hover()
  const before = await rows(app)
  const changed = async () => [...(await rows(app))].filter(([name, label]) => before.get(name) !== label)
  for (let step = 0; (await changed()).length < 3; step++) {
    await app.page.mouse.move(100, 400 + (step % 2))
    await app.page.waitForTimeout(100)
  }
  // How far the list is drawn below the screen is its own affair.
  const onScreen = (drawn: typeof before) => [...drawn.keys()].slice(0, 6)
  expect(onScreen(await rows(app))).toEqual(onScreen(before))

  const players = async () =>
    [...(await rows(app)).values()].slice(0, 6).map((label) => Number(/(\d+)\/\d+$/.exec(label)?.[1]))
  const isInOrder = (counts: number[]) => counts.every((count, place) => count <= (counts[place - 1] ?? count))
  await app.page.mouse.move(100, 20)
  while (!isInOrder(await players())) await app.page.waitForTimeout(100)
})

scene('tabs, chips and filters narrow the list', async (app) => {
  await enter(app, 'picky')
  await app.press('PLO')
  await shows(app, 'Marsh', 'Foxglove', 'Lantern', 'Sorrel')
  await app.press('Turbo')
  await shows(app, 'Lantern')
  await app.press('5PLO')
  await shows(app, 'Driftwood', 'Bramble')

  await app.press('All')
  await app.press('Filters')
  await app.page.getByRole('tab', { name: 'Blinds' }).click()
  await app.page.getByRole('checkbox', { name: '2/4' }).check()
  await app.page.getByRole('checkbox', { name: '250/500+' }).check()
  await app.press('Apply')
  await shows(app, 'Juniper', 'Foxglove', 'Saffron', 'Summit')
  await app.press('6PLO')
  await shows(app, 'Saffron')
  await app.press('Filters')
  await app.press('Reset')
  await shows(app, 'Saffron', 'Cobalt')
})

scene('each main category has its tables and its money', async (app) => {
  await enter(app, 'rich')
  await app.sees('$ 1.25K')
  await app.press('Practice games')
  await shows(app, 'Meadow', 'Pebble', 'Clover', 'Fern', 'Poppy', 'Bluebell')
  await app.page.getByText('25K', { exact: true }).waitFor()
  await app.press('Tournaments')
  await app.sees('Evening 25K')
  await app.sees('$ 1.25K')
  await app.press('My tickets')
  await app.sees('My Tickets (3)')
  await app.press('Close My Tickets (3)')
  await app.press('Cash games')
  await row(app, 'Heron').waitFor()
})

/** The table in front has tiles of its own until the lobby is there. */
async function toLobby(app: PlayerApp) {
  const out = app.button('Open another table').filter({ visible: true }).last()
  await out.click()
  await out.waitFor({ state: 'detached' })
  await app.button('Cash games').waitFor()
}

scene('open tables wait in the lobby, a tap away', async (app) => {
  await enter(app, 'busy')
  await app.press('PLO')
  await open(row(app, 'Marsh'))
  await toLobby(app)
  await app.press('5PLO')
  await open(row(app, 'Bramble'))
  await toLobby(app)
  await app.button('Open table Bramble').waitFor()
  await app.press('Open table Marsh')
  await app.button('Cash games').waitFor({ state: 'detached' })
  await toLobby(app)
})

scene('one row stands for all tables of a kind, and the house picks one', async (app) => {
  await app.open()
  await app.signIn('grouped')
  const [likeKestrel, likeBackRoom] = ['HOLD’EM, 1/2, \\d+ Playing', 'PLO, 2/4, \\d+ Playing'].map((name) =>
    app.page.getByRole('button', { name: new RegExp(name) }).first(),
  )
  await open(likeKestrel!)
  await toLobby(app)
  await app.button('Open table Kestrel').waitFor()

  await app.press('Tournaments')
  await app.sees('Late Registration Available')
  await app.press('GTD')
  await app.page.getByText('Late Registration Available').waitFor({ state: 'hidden' })

  await app.press('Private tables')
  await open(likeBackRoom!)
  await app.field('Table password').fill('hearth')
  await app.press('Join')
  await app.button('Open table Kestrel').waitFor()
  await app.sees('Blinds: 2/4')
})

scene('a private table opens with its password only', async (app) => {
  await enter(app, 'friend')
  await app.press('Private tables')
  await open(row(app, 'Back Room'))
  await app.press('Join')
  await app.sees('Please enter a password')
  await app.field('Table password').fill('Hearth')
  await app.pressAgain('Join')
  await app.sees('Invalid password!')
  await app.field('Table password').fill('hearth')
  await app.page.keyboard.press('Enter')
  await app.button('Open another table').waitFor()
})

scene('the side menu leads to a new password', async (app) => {
  await enter(app, 'careful')
  await app.press('Menu')
  await app.sees('$ 1250')
  await app.sees(`Build Version : ${version}`)
  await app.page.getByRole('menuitem', { name: 'Change Password' }).click()
  await app.field('Current Password').waitFor()
})

scene('a category whose tables do not come gives the old one back', async (app) => {
  let isDeaf = false
  await app.page.routeWebSocket(/./, (line) => {
    const server = line.connectToServer()
    line.onMessage((message) => {
      if (!isDeaf || !String(message).includes('"TableRequest"')) server.send(message)
    })
  })
  await enter(app, 'patient')
  isDeaf = true
  await app.press('Tournaments')
  await app.sees('Communication problem with server')
  await app.press('Okay')
  await row(app, 'Heron').waitFor()
  expect(await app.button('Tournaments').isEnabled()).toBe(true)
  expect(await app.button('Cash games').isEnabled()).toBe(false)
})
