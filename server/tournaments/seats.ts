import type { TournamentStart } from '#poker/services/protocol/lobbyMessages'
import { centsToMoney } from '../accounts'
import type { CashTable } from '../tables/CashTable'
import { createPlayer, type Player } from '../tables/Player'
import { broadcastStack } from '../tables/buyIn'
import { startConnectionGracePeriod, handlePlayerReturn, broadcastFreeSeat } from '../tables/seating'
import { UNITS_PER_CHIP } from './levels'
import { dismissSpectators, sendResult } from './notices'
import { getSeatedPlayer, type Entrant, type Tournament } from './Tournament'

/** Returns the message that makes a player's client open a table. */
export const createTableStartMessage = (
  { id, context }: Tournament,
  { roomId, options, stakes }: CashTable,
): TournamentStart => ({
  action: 'TournamentTableStartResponse',
  gameType: 2,
  id: roomId,
  roomId,
  tournamentId: id,
  lobbyId: 2,
  gameId: options.gameId,
  maxPlayers: options.maxPlayers,
  tournamentName: options.name,
  smallBlind: centsToMoney(stakes.smallBlind),
  bigBlind: centsToMoney(stakes.bigBlind),
  serverURL: context.serverURL,
})

/** Seats a player on a random free seat. `before` is their state at the previous table, which they keep. */
export function seatEntrant(tournament: Tournament, table: CashTable, entrant: Entrant, before?: Player) {
  const free = table.seats.flatMap((player, seat) => (player ? [] : [seat]))
  const seat = free[tournament.context.random(free.length)]!
  const player = before
    ? { ...before, seat }
    : {
        ...createPlayer(seat, entrant.account, table.timeBankSeconds, entrant.bot),
        stack: tournament.chips * UNITS_PER_CHIP,
      }
  table.seats[seat] = player
  entrant.table = table
  broadcastStack(table, player)
  // A player who already watches this table is present, even if they left another one. Others get time to connect.
  if (table.viewers.has(entrant.account.userId)) {
    entrant.hasLeft = false
    handlePlayerReturn(table, entrant.account)
  } else if (!entrant.bot) startConnectionGracePeriod(table, entrant.account)
}

const isIdle = (table: CashTable) => table.play === null
export const sortTablesByPlayerCount = (tables: readonly CashTable[]) =>
  tables.toSorted((a, b) => a.players.length - b.players.length)

/** Returns the table where a player has a seat or an unread result. */
const getEntrantTable = ({ table, resultAt }: Entrant) => table ?? resultAt

function sendTableMove({ id }: Tournament, entrant: Entrant) {
  const { account, movedFrom } = entrant
  const to = getEntrantTable(entrant)
  if (!to) return
  for (const from of movedFrom.keys()) {
    if (!from.viewers.has(account.userId)) continue
    movedFrom.set(from, true)
    const shift = { tournamentId: id, tableId: from.roomId, newTableId: to.roomId }
    from.sendTo(account.userId, { action: 'TournamentTableWindowRefreshResponse', ...shift })
  }
}

/** Handles a player who opens a table: sends them to their new table, or sends their result if they are out. */
export function updateReturningPlayer(tournament: Tournament, table: CashTable, entrant: Entrant) {
  const { movedFrom } = entrant
  if (getEntrantTable(entrant) !== table) {
    if (movedFrom.has(table)) sendTableMove(tournament, entrant)
    return
  }
  // The player has opened the new table. Tables where the client wasn't notified are kept, because they may still be
  // open in the background, without a connection.
  for (const [from, isTold] of movedFrom) if (isTold) movedFrom.delete(from)
  if (!entrant.table) sendResult(tournament, entrant)
}

/**
 * Handles a request to leave, at any table where the player has had a seat. The request applies to the whole
 * tournament, even if the player was moved, unless the player already has the new table open. Returns whether the
 * player leaves a seat behind.
 */
export function handleLeaveRequest(entrant: Entrant, from: CashTable): boolean {
  const own = getEntrantTable(entrant)
  const isOld = entrant.movedFrom.delete(from)
  const isHis = own === from || (isOld && !own?.viewers.has(entrant.account.userId))
  if (!own || !isHis) return false
  Object.assign(entrant, { hasLeft: entrant.table !== null, resultAt: null })
  return entrant.table !== null
}

/** Moves a player to another table, with their chips and their time bank. */
function moveEntrant(tournament: Tournament, entrant: Entrant, to: CashTable) {
  const from = entrant.table!
  const before = getSeatedPlayer(entrant)!
  const { userId } = entrant.account
  from.seats[before.seat] = undefined
  seatEntrant(tournament, to, entrant, before)
  broadcastFreeSeat(from, before, 0, userId)
  // Earlier tables are kept too, because the player may have missed the previous move.
  entrant.movedFrom.set(from, false).delete(to)
  sendTableMove(tournament, entrant)
  // Players who don't have the table open, for example because they are in the lobby, are called to the new one.
  const isAway = !entrant.bot && !entrant.hasLeft && !from.viewers.has(userId)
  if (isAway) tournament.context.sendTableStart(entrant.account, createTableStartMessage(tournament, to))
  tournament.hasChanged = true
}

/**
 * Closes a table as soon as the other tables have room for its players, and balances the remaining tables. Players
 * can't be moved during a hand, so some moves have to wait until the hand is over.
 */
export function balanceTables(tournament: Tournament) {
  const { tables, entrants, seed } = tournament
  const playersAt = (table: CashTable) => entrants.filter((entrant) => entrant.table === table)
  while (tables.length > 1) {
    const [least, ...others] = sortTablesByPlayerCount(tables)
    const fullest = others.at(-1)!
    const room = others.reduce((sum, { players }) => sum + seed.seats - players.length, 0)
    if (least!.players.length <= room) {
      if (!isIdle(least!)) return
      tables.splice(tables.indexOf(least!), 1)
      tournament.closedTables.push(least!)
      dismissSpectators(tournament, least!)
      for (const entrant of playersAt(least!)) moveEntrant(tournament, entrant, sortTablesByPlayerCount(others)[0]!)
    } else if (fullest.players.length - least!.players.length >= 2) {
      if (!isIdle(fullest)) return
      const staying = playersAt(fullest)
      moveEntrant(tournament, staying[tournament.context.random(staying.length)]!, least!)
    } else return
  }
}
