import type { LobbyTable } from '../server/lobby/tableSeeds'
import type { CashTable } from '../server/tables/CashTable'
import { seeded } from '../server/engine/seeded'
import { wake } from '../server/tables/dealer'
import type { FixedHand } from '../server/tables/options'
import { betweenHands, seatBot } from '../server/tables/seating'
import { type PlayerApp, startVisits } from './PlayerApp'
import { textFaults } from './textFaults'

/** `inset` is what the phone's camera and round corners take at both ends. */
type Phone = { width: number; height: number; inset: number }
const PHONES: Phone[] = [
  { width: 812, height: 375, inset: 44 },
  { width: 667, height: 375, inset: 0 },
  { width: 915, height: 412, inset: 0 },
]

const board = 'heart_13,spade_14,club_7,diamond_12,club_2'

/** After the flop the first player bets, every third one folds, and the others call. */
const betting = (seats: number): FixedHand => ({
  board,
  actions: Object.fromEntries(
    Array.from({ length: seats - 1 }, (_, place) => {
      const answer = place % 3 === 1 && seats > 2 ? 'fold' : 'call'
      return [place + 1, ['call', place === 0 ? 'raise 40.5' : answer]]
    }),
  ),
})

/** The player wins the first board and another one the second. */
const oneBoardEach: FixedHand = {
  holeCards: { 0: 'spade_12,heart_12', 1: 'heart_4,heart_9' },
  board,
  secondBoard: 'heart_13,spade_14,club_7,spade_9,diamond_9',
  actions: { 1: ['call', 'allin'], 2: ['fold'], 3: ['fold'], 4: ['fold'], 5: ['fold'] },
}

const tableOf = (roomId: number, name: string, maxPlayers: number, hand: FixedHand, more?: Partial<LobbyTable>) => ({
  roomId,
  name,
  lobbyId: 1 as const,
  gameId: 1 as const,
  maxPlayers,
  smallBlind: 5,
  bigBlind: 10,
  minBuyIn: 1000,
  maxBuyIn: 1000,
  pace: 0.1,
  turnSeconds: 90,
  chance: seeded(roomId),
  hands: PHONES.map(() => hand),
  ...more,
})
const tables: LobbyTable[] = [
  tableOf(1, 'Heron', 2, betting(2)),
  tableOf(2, 'Osprey', 6, betting(6)),
  tableOf(3, 'Linden', 9, betting(9)),
  tableOf(4, 'Cobalt', 7, betting(7), { gameId: 20 }),
  tableOf(5, 'Marsh', 6, oneBoardEach, { runItTwice: true }),
]

let visits: Awaited<ReturnType<typeof startVisits>>
beforeAll(async () => void (visits = await startVisits({ tables, changesPerSecond: 0 })))
afterAll(() => visits.close())

/** The player takes the first seat of the empty table, and the house's players all the others. */
async function sitDown(app: PlayerApp, table: CashTable) {
  await app.press('Take seat 1')
  await app.press('Buyin')
  await app.button('Buyin').waitFor({ state: 'detached' })
  for (let seat = 1; seat < table.seats.length; seat++) seatBot(table, seat)
}

/** Every hand begins like the first one. */
function deal(table: CashTable) {
  if (table.play) {
    table.play = null
    table.push({ action: 'ResetResponse' })
    for (const player of table.players) player.stack = table.limits.min
    betweenHands(table)
  }
  table.button = -1
  wake(table)
}

async function hold(app: PlayerApp, { width, height, inset }: Phone) {
  const system = await app.page.context().newCDPSession(app.page)
  await system.send('Emulation.setSafeAreaInsetsOverride', { insets: { left: inset, right: inset } })
  await app.page.setViewportSize({ width, height })
}

/** The seats, counted from the own one, that a tap in their middle doesn't reach. */
const deadSeats = (app: PlayerApp) =>
  app.page.evaluate(() =>
    [...document.querySelectorAll('[aria-label="Player statistics"]')].flatMap((avatar, seat) => {
      const { x, y, width, height } = avatar.getBoundingClientRect()
      return avatar.contains(document.elementFromPoint(x + width / 2, y + height * 0.75)) ? [] : [seat]
    }),
  )

/** Plays one hand and gives what can't be read or tapped on the way. */
async function playHand(app: PlayerApp, table: CashTable, phone: Phone) {
  const { page } = app
  const { name, runItTwice, smallBlind, bigBlind } = table.options
  const faults: string[] = []
  const look = async (when: string, covered?: string[]) => {
    // Cards and chips come to rest.
    await page.waitForTimeout(600)
    for (const fault of await textFaults(page, phone.inset, covered))
      faults.push(`${phone.width} x ${phone.height}, ${when}: ${fault}`)
  }
  const until = async (hasCome: () => boolean) => {
    while (!hasCome()) await page.waitForTimeout(20)
  }
  const action = (label: RegExp) => page.getByRole('button', { name: label }).first()

  const answer = async (label: RegExp) => {
    await until(() => table.play?.turn?.player.seat === 0)
    const turn = table.play!.turn
    await action(label).click()
    await until(() => table.play!.turn !== turn)
  }

  deal(table)
  await answer(/^Call/)
  await until(() => table.play!.turn?.player.seat === 0)
  await action(/^Call/).waitFor()
  await look('own turn')
  for (const seat of await deadSeats(app)) faults.push(`${phone.width} x ${phone.height}: no tap reaches seat ${seat}`)
  if (!runItTwice) {
    await action(/^Raise/).click()
    await look('raise bar', [name, `Blinds: ${smallBlind}/${bigBlind}`, `${table.play!.id}`])
    await page.getByLabel('Close the raise bar').click({ position: { x: 200, y: 120 } })
  }
  await answer(/^Call/)
  if (!runItTwice) for (let street = 0; street < 2; street++) await answer(/^Check/)

  await until(() => table.play!.isSettled)
  // The cards stay for as long as one looks.
  table.play!.next?.()
  const won = page.getByText(/^\+ \$ /)
  await won.first().waitFor()
  await look('showdown')
  if (runItTwice) {
    await won.waitFor({ state: 'detached' })
    await won.waitFor()
    await look('second board')
  }
  return faults
}

test.each(tables)('on its side, $name for $maxPlayers can be read and tapped on every phone', ({ roomId, name }) =>
  visits.visit(async (app) => {
    const table = visits.server.tables.find(roomId)!
    await app.open()
    await app.signIn(`turner${roomId}`)
    await app.page.getByRole('button', { name: new RegExp(name) }).click()
    await sitDown(app, table)
    const faults: string[] = []
    for (const phone of PHONES) {
      await hold(app, phone)
      faults.push(...(await playHand(app, table, phone)))
    }
    expect(faults).toEqual([])
  }),
)
