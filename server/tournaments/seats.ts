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

/** Seats a player on a random free seat. `previousState` is their state at the table that they come from. */
export function seatEntrant(tournament: Tournament, table: CashTable, entrant: Entrant, previousState?: Player) {
  const freeSeats = table.seats.flatMap((player, seat) => (player ? [] : [seat]))
  const seat = freeSeats[tournament.context.random(freeSeats.length)]!
  const player = previousState
    ? { ...previousState, seat }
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
    const message = { tournamentId: id, tableId: from.roomId, newTableId: to.roomId }
    from.sendTo(account.userId, { action: 'TournamentTableWindowRefreshResponse', ...message })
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
  for (const [from, wasNotified] of movedFrom) if (wasNotified) movedFrom.delete(from)
  if (!entrant.table) sendResult(tournament, entrant)
}

/**
 * Handles a request to leave the tournament, sent from a table where the player has or had a seat. If they were moved
 * away from that table, the request still counts, unless they already have the new one open. Returns whether they still
 * had a seat, which stays in the tournament without them.
 */
export function handleLeaveRequest(entrant: Entrant, from: CashTable): boolean {
  const currentTable = getEntrantTable(entrant)
  const wasMovedFromHere = entrant.movedFrom.delete(from)
  const appliesToSeat =
    currentTable === from || (wasMovedFromHere && !currentTable?.viewers.has(entrant.account.userId))
  if (!currentTable || !appliesToSeat) return false
  Object.assign(entrant, { hasLeft: entrant.table !== null, resultAt: null })
  return entrant.table !== null
}

/** Moves a player to another table, with their chips and their time bank. */
function moveEntrant(tournament: Tournament, entrant: Entrant, to: CashTable) {
  const from = entrant.table!
  const player = getSeatedPlayer(entrant)!
  const { userId } = entrant.account
  from.seats[player.seat] = undefined
  seatEntrant(tournament, to, entrant, player)
  broadcastFreeSeat(from, player, 0, userId)
  // Keep the earlier tables too, because the player may have missed the previous move.
  entrant.movedFrom.set(from, false).delete(to)
  sendTableMove(tournament, entrant)
  // If the player doesn't have the old table open, they may be in the lobby, so the new table is opened from there.
  const needsTableStart = !entrant.bot && !entrant.hasLeft && !from.viewers.has(userId)
  if (needsTableStart) tournament.context.sendTableStart(entrant.account, createTableStartMessage(tournament, to))
  tournament.hasChanged = true
}

/**
 * Closes a table as soon as the other tables have room for its players, and balances the remaining tables. Players
 * can't be moved during a hand, so some moves have to wait until the hand is over.
 */
export function balanceTables(tournament: Tournament) {
  const { tables, entrants, seed } = tournament
  const getEntrantsAt = (table: CashTable) => entrants.filter((entrant) => entrant.table === table)
  while (tables.length > 1) {
    const [smallestTable, ...otherTables] = sortTablesByPlayerCount(tables)
    const fullestTable = otherTables.at(-1)!
    const freeSeatCount = otherTables.reduce((sum, { players }) => sum + seed.seats - players.length, 0)
    if (smallestTable!.players.length <= freeSeatCount) {
      if (!isIdle(smallestTable!)) return
      tables.splice(tables.indexOf(smallestTable!), 1)
      tournament.closedTables.push(smallestTable!)
      dismissSpectators(tournament, smallestTable!)
      for (const entrant of getEntrantsAt(smallestTable!))
        moveEntrant(tournament, entrant, sortTablesByPlayerCount(otherTables)[0]!)
    } else if (fullestTable.players.length - smallestTable!.players.length >= 2) {
      if (!isIdle(fullestTable)) return
      const candidates = getEntrantsAt(fullestTable)
      moveEntrant(tournament, candidates[tournament.context.random(candidates.length)]!, smallestTable!)
    } else return
  }
}
