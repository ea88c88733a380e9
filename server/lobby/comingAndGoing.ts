import type { Chance } from '../engine/deck'
import type { CashTable } from '../tables/CashTable'
import { wake } from '../tables/dealer'
import { seatBot } from '../tables/houseBots'
import { standUp } from '../tables/seating'

const COMPANY = 4
/** How far the number of players strays from that of the start. */
const STRAYS = 2

/** A guest who sits at a table with too few others for a good game. */
function isLonely({ players, seats, viewers }: CashTable) {
  if (viewers.size === 0 || players.length >= Math.min(COMPANY, seats.length)) return false
  return players.filter(({ bot }) => !bot).length === 1
}

/** One of the house's players sits down at a table of an open lobby, or gets up. He does not walk away from guests. */
export function comeOrGo(all: readonly CashTable[], isWatched: (table: CashTable) => boolean, chance: Chance) {
  const lonely = all.find(isLonely)
  if (lonely) {
    come(lonely, chance)
    return wake(lonely)
  }
  const tables = all.filter(isWatched)
  const table = tables.length ? tables[chance(tables.length)] : undefined
  if (!table || table.viewers.size > 0 || table.play) return
  const count = table.players.length
  const { least, most } = usualCount(table)
  if (count < most && (count <= least || chance(2) === 0)) return come(table, chance)
  const player = table.players.filter(({ bot }) => bot).at(-1)
  if (player && count > least) standUp(table, player)
}

/** Some tables are always free for whoever wants to open one, and some always full. */
function usualCount({ options: { bots = 0, maxPlayers } }: CashTable) {
  if (bots === 0 || bots >= maxPlayers) return { least: bots, most: bots }
  return { least: Math.max(1, bots - STRAYS), most: Math.min(maxPlayers - 1, bots + STRAYS) }
}

function come(table: CashTable, chance: Chance) {
  const free = table.seats.flatMap((player, seat) => (player ? [] : [seat]))
  const seat = free[chance(free.length)]
  if (seat !== undefined) seatBot(table, seat)
}
