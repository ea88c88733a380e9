import { type RunningServer, startServer } from '../server/index'
import { callingBotHands } from './botHands'
import { PhoneApp } from './PhoneApp'

jest.setTimeout(120_000)

const table = {
  lobbyId: 1,
  gameId: 1,
  maxPlayers: 6,
  minBuyIn: 40,
  maxBuyIn: 200,
  bots: 2,
  pace: 0.1,
  turnSeconds: 300,
} as const
const tables = [
  { ...table, roomId: 1, name: 'Heron', smallBlind: 1, bigBlind: 2, hands: callingBotHands },
  { ...table, roomId: 2, name: 'Osprey', smallBlind: 5, bigBlind: 10 },
]

let server: RunningServer
const app = new PhoneApp()
beforeAll(async () => {
  server = await startServer({ tables, changesPerSecond: 0 })
  await app.open(server.url)
})
afterAll(async () => {
  await app.close().finally(() => server.close())
})

test('the phone app works from sign-in to logout without errors that would crash it', async () => {
  await app.signIn('phone')
  await app.press(/^Filter/)
  // The phone may go to sleep, because no table is open yet.
  expect(app.isKeptAwake()).toBe(false)
  await app.press(/^Close/)
  await app.press(/^Heron/)
  await app.press(/^Take seat/)
  expect(await app.dragSlider(0, 375 / 2)).toBe(120)
  await app.press(/^Buyin/)
  // The start of a turn closes open popups, so wait for it.
  await app.waitForText(/Your turn/)
  for (const popup of [/^Settings/, /^Game information/, /^Chat/, /^Hand history/]) {
    await app.press(popup)
    await app.press(/^Close/)
  }
  await app.press(/^(Call|Check)/)
  expect(app.isKeptAwake()).toBe(true)
  app.rotateToLandscape()
  await app.playUntilPayout()

  await app.press(/^Open another table/)
  await app.press(/^Osprey/)
  await app.waitForText(/Blinds: 5\/10/)
  // After a swipe, the table in front must have been rendered at offset 0. Otherwise, React would calculate touch
  // positions from the old offset.
  await app.swipe(200)
  expect(app.getHorizontalOffset('Heron Blinds')).toBe(0)
  await app.press(/^Open table Osprey/)
  expect(app.getHorizontalOffset('Osprey Blinds')).toBe(0)
  await app.swipe(-200)
  expect(app.getHorizontalOffset('Heron Blinds')).toBe(0)

  await app.waitForText(/Your turn/)
  await app.press(/^Menu/)
  await app.press(/^Back to lobby/)
  await app.press(/^Menu/)
  // The tables continue in the background, so the phone must stay awake.
  expect(app.isKeptAwake()).toBe(true)
  await app.press(/^Logout/)
  await app.press(/^Okay/)
  await app.waitForText(/Log in/)
  expect(app.isKeptAwake()).toBe(false)
  expect([...app.problems]).toEqual([])
})
