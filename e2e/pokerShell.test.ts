import type { WebSocketRoute } from 'playwright-core'
import { type PlayerApp, startTestHarness } from './PlayerApp'

let harness: Awaited<ReturnType<typeof startTestHarness>>
beforeAll(async () => {
  harness = await startTestHarness({ changesPerSecond: 0 })
})
afterAll(() => harness.close())

const testInBrowser = (name: string, runTest: (app: PlayerApp) => Promise<void>) =>
  test.concurrent(name, () => harness.visit(runTest))
const waitForLobby = (app: PlayerApp) => app.button('Cash games').waitFor()

async function signInToLobby(app: PlayerApp, userName: string) {
  await app.open()
  await app.signIn(userName)
}

testInBrowser('a new player chooses the name that other players see', async (app) => {
  await signInToLobby(app, 'noalias.wren')
  await app.field('Alias Name').fill('noalias.wren')
  await app.press('Submit')
  await app.waitForText('Choose an alias that other players will see.')
  await app.field('Alias Name').fill('Wren')
  await app.pressAgain('Submit')
  await waitForLobby(app)
})

testInBrowser('a player who signs in on another device sees on this one why the game has ended', async (app) => {
  await signInToLobby(app, 'twice')
  await waitForLobby(app)
  // The message must not stay hidden behind one of the launcher's pages.
  await app.press('Menu')
  await app.page.getByRole('menuitem', { name: 'Change Password' }).click()
  await app.field('Current Password').waitFor()
  await harness.visit(async (otherDevice) => {
    await signInToLobby(otherDevice, 'twice')
    await waitForLobby(otherDevice)
    await app.waitForText('This connection is closed as we have observed a new system log in.')
  })
  await app.press('Okay')
  await app.waitForSignIn()
  await app.signIn('twice')
  await waitForLobby(app)
})

testInBrowser('the app shows a lost connection and reconnects automatically', async (app) => {
  const sockets: WebSocketRoute[] = []
  let isOffline = false
  await app.page.routeWebSocket(/./, (socket) => {
    if (isOffline) return void socket.close()
    socket.connectToServer()
    sockets.push(socket)
  })
  await signInToLobby(app, 'tunnel')
  await waitForLobby(app)
  isOffline = true
  await Promise.all(sockets.map((socket) => socket.close()))
  await app.waitForText('Reconnecting...')
  isOffline = false
  await app.page.getByText('Reconnecting...').waitFor({ state: 'detached' })
  await app.press('PLO')
})

testInBrowser('after a visit to a table, logging out closes all connections', async (app) => {
  await app.open()
  for (const userName of ['first', 'second', 'second']) {
    await app.signIn(userName)
    await app.page.getByRole('button', { name: /Kestrel/ }).click()
    await app.press('Open another table')
    await waitForLobby(app)
    expect(app.isConnected()).toBe(true)
    await app.logOut()
    await app.waitForSignIn()
    await app.waitForDisconnect()
  }
})
