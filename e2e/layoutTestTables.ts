import type { Page } from 'playwright-core'
import { createSeededRandom } from '../server/engine/seededRandom'
import type { LobbyTableOptions } from '../server/lobby/tableSeeds'
import type { CashTable } from '../server/tables/CashTable'
import { scheduleDeal } from '../server/tables/dealer'
import type { FixedHand } from '../server/tables/options'
import { prepareNextHand } from '../server/tables/prepareNextHand'
import { seatBot } from '../server/tables/botSeats'
import { until } from '../src/shared/testing/until'

const board = 'heart_13,spade_14,club_7,diamond_12,club_2'

/** After the flop, the first bot bets, every third bot folds, and the others call. */
const createBettingHand = (seats: number): FixedHand => ({
  board,
  actions: Object.fromEntries(
    Array.from({ length: seats - 1 }, (_, index) => {
      const actionAfterFlop = index % 3 === 1 && seats > 2 ? 'fold' : 'call'
      return [index + 1, ['call', index === 0 ? 'raise 40.5' : actionAfterFlop]]
    }),
  ),
})

/** The player wins the first board, and an opponent wins the second one. */
const runItTwiceHand: FixedHand = {
  holeCards: { 0: 'spade_12,heart_12', 1: 'heart_4,heart_9' },
  board,
  secondBoard: 'heart_13,spade_14,club_7,spade_9,diamond_9',
  actions: { 1: ['call', 'allin'], 2: ['fold'], 3: ['fold'], 4: ['fold'], 5: ['fold'] },
}

/** Creates empty tables, each of which deals the same hand a given number of times. */
export function createLayoutTestTables(handsPerTable: number): LobbyTableOptions[] {
  const createTable = (
    roomId: number,
    name: string,
    maxPlayers: number,
    hand: FixedHand,
    extraOptions?: Partial<LobbyTableOptions>,
  ) => ({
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
    random: createSeededRandom(roomId),
    hands: Array.from({ length: handsPerTable }, () => hand),
    ...extraOptions,
  })
  return [
    createTable(1, 'Heron', 2, createBettingHand(2)),
    createTable(2, 'Osprey', 6, createBettingHand(6)),
    createTable(3, 'Linden', 9, createBettingHand(9)),
    createTable(4, 'Cobalt', 7, createBettingHand(7), { gameId: 20 }),
    createTable(5, 'Marsh', 6, runItTwiceHand, { runItTwice: true }),
  ]
}

/** Seats the player on the first seat of an empty table, and bots on all the others. */
export async function fillSeats(page: Page, table: CashTable) {
  const buyIn = page.getByRole('button', { name: 'Buyin', exact: true })
  await page.getByRole('button', { name: 'Take seat 1', exact: true }).click()
  await buyIn.click()
  await buyIn.waitFor({ state: 'detached' })
  for (let seat = 1; seat < table.seats.length; seat++) seatBot(table, seat)
}

/** Resets the table, so that every hand starts like the first one, and deals a hand. */
function resetAndDeal(table: CashTable) {
  if (table.play) {
    table.play = null
    table.broadcast({ action: 'ResetResponse' })
    for (const player of table.players) player.stack = table.buyInLimits.min
    prepareNextHand(table)
  }
  table.lastBigBlindSeat = -1
  scheduleDeal(table)
}

const getElementPositions = () =>
  [...document.querySelectorAll('div, img')]
    .map((element) => element.getBoundingClientRect())
    .map(({ x, y, width }) => `${Math.round(x)} ${Math.round(y)} ${Math.round(width)}`)
    .join()

export type HandMoment = 'own turn' | 'showdown' | 'second board'

/** Plays one hand to its end, and calls `checkLayout` at the moments when the table shows the most elements. */
export async function playHand(page: Page, table: CashTable, checkLayout: (moment: HandMoment) => Promise<void>) {
  const getActionButton = (label: RegExp) => page.getByRole('button', { name: label }).first()
  const checkWhenStill = async (moment: HandMoment) => {
    // Only wait during the player's turn. There is no time at the showdown: if the hand is run twice, the first result
    // is shown for only two seconds.
    if (moment === 'own turn') await page.waitForTimeout(600)
    // Wait until cards and chips have stopped moving, which takes longer on a slow machine.
    for (let lastPositions = '', tries = 0; tries < 8; tries++) {
      const positions = await page.evaluate(getElementPositions)
      if (positions === lastPositions) break
      lastPositions = positions
      await page.waitForTimeout(150)
    }
    await checkLayout(moment)
  }
  const takeTurn = async (label: RegExp) => {
    await until(() => table.play?.turn?.player.seat === 0)
    const turn = table.play!.turn
    await getActionButton(label).click()
    await until(() => table.play!.turn !== turn)
  }

  resetAndDeal(table)
  await takeTurn(/^Call/)
  await until(() => table.play!.turn?.player.seat === 0)
  await getActionButton(/^Call/).waitFor()
  await checkWhenStill('own turn')
  await takeTurn(/^Call/)
  const { runItTwice } = table.options
  if (!runItTwice) for (let street = 0; street < 2; street++) await takeTurn(/^Check/)

  await until(() => table.play!.isSettled)
  // Cancel the dealer's next step, because it would clear the table.
  table.play!.cancelNextStep?.()
  const winnings = page.getByText(/^\+ \$ /).first()
  const firstBoardWinnings = await winnings.elementHandle()
  const waitForSecondBoard = async () => {
    await firstBoardWinnings!.waitForElementState('hidden')
    await winnings.waitFor()
  }
  // Start waiting for the second board now, because it may appear while the first one is still being checked.
  await Promise.all([checkWhenStill('showdown'), runItTwice && waitForSecondBoard()])
  if (runItTwice) await checkWhenStill('second board')
}
