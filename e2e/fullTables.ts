import type { Page } from 'playwright-core'
import { seeded } from '../server/engine/seeded'
import type { LobbyTable } from '../server/lobby/tableSeeds'
import type { CashTable } from '../server/tables/CashTable'
import { wake } from '../server/tables/dealer'
import type { FixedHand } from '../server/tables/options'
import { betweenHands } from '../server/tables/betweenHands'
import { seatBot } from '../server/tables/houseBots'
import { until } from '../src/shared/testing/until'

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

/** Empty tables on which the same hand is played each time. */
export function fullTables(times: number): LobbyTable[] {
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
    hands: Array.from({ length: times }, () => hand),
    ...more,
  })
  return [
    tableOf(1, 'Heron', 2, betting(2)),
    tableOf(2, 'Osprey', 6, betting(6)),
    tableOf(3, 'Linden', 9, betting(9)),
    tableOf(4, 'Cobalt', 7, betting(7), { gameId: 20 }),
    tableOf(5, 'Marsh', 6, oneBoardEach, { runItTwice: true }),
  ]
}

/** The player takes the first seat of the empty table, and the house's players all the others. */
export async function fillTable(page: Page, table: CashTable) {
  const buyIn = page.getByRole('button', { name: 'Buyin', exact: true })
  await page.getByRole('button', { name: 'Take seat 1', exact: true }).click()
  await buyIn.click()
  await buyIn.waitFor({ state: 'detached' })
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
  table.bigBlind = -1
  wake(table)
}

const placesOfAll = () =>
  [...document.querySelectorAll('div, img')]
    .map((element) => element.getBoundingClientRect())
    .map(({ x, y, width }) => `${Math.round(x)} ${Math.round(y)} ${Math.round(width)}`)
    .join()

export type HandMoment = 'own turn' | 'showdown' | 'second board'

/** Plays one hand to its end and lets `look` see the moments in which most lies on the table. */
export async function playHand(page: Page, table: CashTable, look: (when: HandMoment) => Promise<void>) {
  const action = (label: RegExp) => page.getByRole('button', { name: label }).first()
  const lookAtRest = async (when: HandMoment) => {
    // What one board has won stands there for two seconds only.
    if (when === 'own turn') await page.waitForTimeout(600)
    // Cards and chips come to rest, on a loaded machine later.
    for (let before = '', tries = 0; tries < 8; tries++) {
      const now = await page.evaluate(placesOfAll)
      if (now === before) break
      before = now
      await page.waitForTimeout(150)
    }
    await look(when)
  }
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
  await lookAtRest('own turn')
  await answer(/^Call/)
  const { runItTwice } = table.options
  if (!runItTwice) for (let street = 0; street < 2; street++) await answer(/^Check/)

  await until(() => table.play!.isSettled)
  // The cards stay for as long as one looks.
  table.play!.next?.()
  const won = page.getByText(/^\+ \$ /).first()
  const onFirstBoard = await won.elementHandle()
  const secondBoard = async () => {
    await onFirstBoard!.waitForElementState('hidden')
    await won.waitFor()
  }
  // It comes by itself, also while a loaded machine still looks at the first one.
  await Promise.all([lookAtRest('showdown'), runItTwice && secondBoard()])
  if (runItTwice) await lookAtRest('second board')
}
