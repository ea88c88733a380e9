import type { TournamentStart } from '#poker/services/protocol/lobbyMessages'
import { inMoney } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { newPlayer, type Player } from '../tables/Player'
import { showStack } from '../tables/buyIn'
import { awaitConnection, comeBack, tellFreeSeat } from '../tables/seating'
import { CHIP } from './levels'
import { dismissWatchers, tellResult } from './notices'
import { playerOf, type Entrant, type Tournament } from './Tournament'

/** Calls a player to his table. */
export const startMessage = ({ id, around }: Tournament, { roomId, options, stakes }: CashTable): TournamentStart => ({
  action: 'TournamentTableStartResponse',
  gameType: 2,
  id: roomId,
  roomId,
  tournamentId: id,
  lobbyId: 2,
  gameId: options.gameId,
  maxPlayers: options.maxPlayers,
  tournamentName: options.name,
  smallBlind: inMoney(stakes.smallBlind),
  bigBlind: inMoney(stakes.bigBlind),
  serverURL: around.serverURL,
})

/** Gives him one of the free seats; he is dealt in from the next hand. Whoever comes from another table stays who he was. */
export function seatAt(tournament: Tournament, table: CashTable, entrant: Entrant, before?: Player) {
  const free = table.seats.flatMap((player, seat) => (player ? [] : [seat]))
  const seat = free[tournament.around.chance(free.length)]!
  const player = before
    ? { ...before, seat }
    : { ...newPlayer(seat, entrant.account, table.timeBankSeconds, entrant.bot), stack: tournament.chips * CHIP }
  table.seats[seat] = player
  entrant.table = table
  showStack(table, player)
  // Whoever looks on here is there, also when he has left another table. Others are waited for, and then count as away.
  if (table.viewers.has(entrant.account.userId)) {
    entrant.hasLeft = false
    comeBack(table, entrant.account)
  } else if (!entrant.bot) awaitConnection(table, entrant.account)
}

const isIdle = (table: CashTable) => table.play === null
export const smallestFirst = (tables: readonly CashTable[]) =>
  tables.toSorted((one, other) => one.players.length - other.players.length)

/** The table that is his: he plays there, or it has his result. */
const ownTable = ({ table, resultAt }: Entrant) => table ?? resultAt

function tellMove({ id }: Tournament, entrant: Entrant) {
  const { account, takenFrom } = entrant
  const to = ownTable(entrant)
  if (!to) return
  for (const from of takenFrom.keys()) {
    if (!from.viewers.has(account.userId)) continue
    takenFrom.set(from, true)
    const shift = { tournamentId: id, tableId: from.roomId, newTableId: to.roomId }
    from.tell(account.userId, { action: 'TournamentTableWindowRefreshResponse', ...shift })
  }
}

/** Somebody opens a table. If he was taken from it meanwhile, he hears what has become of him. */
export function catchUp(tournament: Tournament, table: CashTable, entrant: Entrant) {
  const { takenFrom } = entrant
  if (ownTable(entrant) !== table) {
    if (takenFrom.has(table)) tellMove(tournament, entrant)
    return
  }
  // He has followed. A table at which he was not told may still lie open behind this one, without its line.
  for (const [from, isTold] of takenFrom) if (isTold) takenFrom.delete(from)
  if (!entrant.table) tellResult(tournament, entrant)
}

/**
 * He says goodbye at one of his tables. That holds for the whole tournament, wherever his seat is by now; whoever plays
 * on at another table has only closed this one.
 */
export function sayGoodbye(entrant: Entrant, from: CashTable): boolean {
  const own = ownTable(entrant)
  const isOld = entrant.takenFrom.delete(from)
  const isHis = own === from || (isOld && !own?.viewers.has(entrant.account.userId))
  if (!own || !isHis) return false
  Object.assign(entrant, { hasLeft: entrant.table !== null, resultAt: null })
  return entrant.table !== null
}

/** Takes a player to another table, with his chips and his time bank. */
function move(tournament: Tournament, entrant: Entrant, to: CashTable) {
  const from = entrant.table!
  const before = playerOf(entrant)!
  const { userId } = entrant.account
  from.seats[before.seat] = undefined
  seatAt(tournament, to, entrant, before)
  tellFreeSeat(from, before, 0, userId)
  // He may have missed the last call as well.
  entrant.takenFrom.set(from, false).delete(to)
  tellMove(tournament, entrant)
  // Whoever is in the lobby has no table that could shift.
  const isAway = !entrant.bot && !entrant.hasLeft && !from.viewers.has(userId)
  if (isAway) tournament.around.call(entrant.account, startMessage(tournament, to))
  tournament.isNews = true
}

/**
 * Closes a table as soon as the others have room for its players, and keeps the rest as even as their number allows.
 * Nobody leaves a running hand, so what cannot be done now is done when the next hand is over.
 */
export function balance(tournament: Tournament) {
  const { tables, entrants, seed } = tournament
  const playersAt = (table: CashTable) => entrants.filter((entrant) => entrant.table === table)
  while (tables.length > 1) {
    const [least, ...others] = smallestFirst(tables)
    const fullest = others.at(-1)!
    const room = others.reduce((sum, { players }) => sum + seed.seats - players.length, 0)
    if (least!.players.length <= room) {
      if (!isIdle(least!)) return
      tables.splice(tables.indexOf(least!), 1)
      tournament.emptied.push(least!)
      dismissWatchers(tournament, least!)
      for (const entrant of playersAt(least!)) move(tournament, entrant, smallestFirst(others)[0]!)
    } else if (fullest.players.length - least!.players.length >= 2) {
      if (!isIdle(fullest)) return
      const staying = playersAt(fullest)
      move(tournament, staying[tournament.around.chance(staying.length)]!, least!)
    } else return
  }
}
