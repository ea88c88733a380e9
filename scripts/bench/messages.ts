import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import type { TableMessage } from '#poker/services/protocol/tableMessages'
import { GameDataService } from '#poker/services/table/GameDataService'
import { openTestTable } from '#server/tables/testTable'

const ROUNDS = 2000
const PLAYER = { userId: 42, username: 'Guest 42' }

/**
 * Plays a hand at a full table. Returns the messages that the player received for the hand, and a snapshot of the
 * table.
 */
async function recordHand() {
  const board = 'club_14,heart_9,spade_5,diamond_3,club_10'
  const hands = Array.from({ length: 20 }, () => ({ board, actions: {} }))
  const testTable = await openTestTable({ maxPlayers: 9, bots: 8, hands, turnSeconds: 1 })
  const player = await testTable.connectPlayer(PLAYER.userId)
  const seat = testTable.table.seats.findIndex((seated) => !seated)
  await player.sit(seat, 100)
  const start = await player.waitFor('StartGameResponse', ({ playing }) => playing)
  const startIndex = player.received.indexOf(start)
  const isOver = () => player.received.slice(startIndex).some(({ action }) => action === 'ResetResponse')
  while (!isOver()) {
    const messageCount = player.received.length
    const { err } = await player.send('CheckRequest')
    if (err) await player.send('CallRequest')
    if (player.received.length === messageCount) await new Promise((resolve) => setTimeout(resolve, 1))
  }
  const hand = player.received.slice(startIndex)
  const { answer: snapshot } = await player.send('InitRequest')
  await testTable.close()
  // The next hand may have started by now, so mark the snapshot as taken between two hands. Otherwise, the table would
  // be cleared before the recorded hand is dealt.
  Object.assign(snapshot!, { playGroupId: 0 })
  return { snapshot: snapshot!, hand: hand.slice(0, hand.findIndex(({ action }) => action === 'ResetResponse') + 1) }
}

const median = (times: number[]) => times.toSorted((a, b) => a - b)[times.length >> 1]!

function measureMicroseconds(work: () => void) {
  const start = process.hrtime.bigint()
  work()
  return Number(process.hrtime.bigint() - start) / 1000
}

/** Measures how long the client takes from a message's text to its last event, compared with parsing the JSON alone. */
export async function benchMessages() {
  const { snapshot, hand } = await recordHand()
  StaticKey.PROFILE_INFO_DATA = PLAYER as ProfileInfo
  const table = new GameDataService('7')
  let events = 0
  table.on('boardResponseUpdate', () => (events += 1))

  const rows = [snapshot, ...hand].map((message: TableMessage) => ({
    action: message.action,
    text: JSON.stringify({ classObj: message }),
    parsing: [] as number[],
    handling: [] as number[],
  }))
  for (let round = 0; round < ROUNDS; round++)
    for (const { text, parsing, handling } of rows) {
      parsing.push(measureMicroseconds(() => JSON.parse(text)))
      handling.push(measureMicroseconds(() => table.responseAccumulator({ data: text })))
    }
  table.disconnectSocket('7')
  if (events < ROUNDS * rows.length) throw new Error('Some messages were not handled')

  const printRow = (name: string, parsing: number, handling: number) =>
    console.log(
      `${name.padEnd(28)}${handling.toFixed(1).padStart(8)} µs, parsing ${parsing.toFixed(1).padStart(6)} µs: ${(handling / parsing).toFixed(1).padStart(5)} times`,
    )
  for (const action of new Set(rows.map((row) => row.action))) {
    const rowsWithAction = rows.filter((row) => row.action === action)
    printRow(
      action,
      median(rowsWithAction.flatMap(({ parsing }) => parsing)),
      median(rowsWithAction.flatMap(({ handling }) => handling)),
    )
  }
  const inHand = rows.slice(1)
  printRow(
    `A hand of ${inHand.length} messages`,
    inHand.reduce((sum, { parsing }) => sum + median(parsing), 0),
    inHand.reduce((sum, { handling }) => sum + median(handling), 0),
  )
}
