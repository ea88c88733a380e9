import type { WebSocketRoute } from 'playwright-core'
import { type PlayerApp, startVisits } from './PlayerApp'

let visits: Awaited<ReturnType<typeof startVisits>>
beforeAll(async () => {
  visits = await startVisits({ changesPerSecond: 0 })
})
afterAll(() => visits.close())

const scene = (name: string, act: (app: PlayerApp) => Promise<void>) => test.concurrent(name, () => visits.visit(act))
const isInLobby = (app: PlayerApp) => app.button('Cash games').waitFor()

async function enter(app: PlayerApp, userName: string) {
  await app.open()
  await app.signIn(userName)
}

scene('a new player chooses the name that the others will see', async (app) => {
  await enter(app, 'noalias.wren')
  await app.field('Alias Name').fill('noalias.wren')
  await app.press('Submit')
  await app.sees('Please choose the name that others will see.')
  await app.field('Alias Name').fill('Wren')
  await app.pressAgain('Submit')
  await isInLobby(app)
})

scene('a player who signs in elsewhere reads why his game has ended', async (app) => {
  await enter(app, 'twice')
  await isInLobby(app)
  await visits.visit(async (elsewhere) => {
    await enter(elsewhere, 'twice')
    await isInLobby(elsewhere)
    await app.sees('This connection is closed as we have observed a new system log in.')
  })
  await app.press('Okay')
  await app.isAtSignIn()
  await app.signIn('twice')
  await isInLobby(app)
})

scene('a lost connection is told and heals by itself', async (app) => {
  const lines: WebSocketRoute[] = []
  let isCut = false
  await app.page.routeWebSocket(/./, (line) => {
    if (isCut) return void line.close()
    line.connectToServer()
    lines.push(line)
  })
  await enter(app, 'tunnel')
  await isInLobby(app)
  isCut = true
  await Promise.all(lines.map((line) => line.close()))
  await app.sees('Reconnecting...')
  isCut = false
  await app.page.getByText('Reconnecting...').waitFor({ state: 'detached' })
  await app.press('PLO')
})

scene('from the lobby to a table, back, and out again without a trace', async (app) => {
  await app.open()
  for (const userName of ['first', 'second', 'second']) {
    await app.signIn(userName)
    await app.page.getByRole('button', { name: /Kestrel/ }).click()
    await app.press('Open another table')
    await isInLobby(app)
    expect(app.isConnected()).toBe(true)
    await app.logOut()
    await app.isAtSignIn()
    await app.hasLeft()
  }
})
