import type { RandomInt } from '../engine/deck'
import type { CashTable } from '../tables/CashTable'
import { scheduleDeal } from '../tables/dealer'
import { seatBot } from '../tables/botSeats'
import { standUp } from '../tables/seating'

const MIN_PLAYERS = 4
/** Maximum difference from the initial number of players, except when a player needs opponents. */
const MAX_DEVIATION = 2

/** Returns whether a single player sits at a table with too few bots for a good game. */
function needsOpponents({ players, seats, viewers }: CashTable) {
  if (viewers.size === 0 || players.length >= Math.min(MIN_PLAYERS, seats.length)) return false
  return players.filter(({ bot }) => !bot).length === 1
}

/**
 * Sometimes makes a bot join or leave a table in a lobby category that a client has open. A player with too few
 * opponents gets a bot first. Apart from that, bots neither join nor leave a table that a player has open.
 */
export function addOrRemoveBot(
  allTables: readonly CashTable[],
  isWatched: (table: CashTable) => boolean,
  random: RandomInt,
) {
  const tableWithLonelyPlayer = allTables.find(needsOpponents)
  if (tableWithLonelyPlayer) {
    addBotToTable(tableWithLonelyPlayer, random)
    return scheduleDeal(tableWithLonelyPlayer)
  }
  const tables = allTables.filter(isWatched)
  const table = tables.length ? tables[random(tables.length)] : undefined
  if (!table || table.viewers.size > 0 || table.play) return
  const count = table.players.length
  const { min, max } = getPlayerCountRange(table)
  if (count < max && (count <= min || random(2) === 0)) return addBotToTable(table, random)
  const player = table.players.filter(({ bot }) => bot).at(-1)
  if (player && count > min) standUp(table, player)
}

/**
 * Returns the minimum and maximum number of players. Tables that start empty or full stay that way, so that the lobby
 * always has both.
 */
function getPlayerCountRange({ options: { bots = 0, maxPlayers } }: CashTable) {
  if (bots === 0 || bots >= maxPlayers) return { min: bots, max: bots }
  return { min: Math.max(1, bots - MAX_DEVIATION), max: Math.min(maxPlayers - 1, bots + MAX_DEVIATION) }
}

function addBotToTable(table: CashTable, random: RandomInt) {
  const freeSeats = table.seats.flatMap((player, seat) => (player ? [] : [seat]))
  const seat = freeSeats[random(freeSeats.length)]
  if (seat !== undefined) seatBot(table, seat)
}
