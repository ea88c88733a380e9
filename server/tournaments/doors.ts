import type { Server, Socket } from 'socket.io'
import type { Accounts } from '../accounts'
import { sessionOf, welcome } from '../tables/tableNamespaces'
import { tournamentInfo } from './details'
import { answerPlayer, answerVisitor } from './requests'
import type { Tournament, Visitor } from './Tournament'
import type { Tournaments } from './Tournaments'

const LOBBY = /^\/ws\/1:(\d+)TD$/
const TABLE = /^\/ws\/1:(\d+)T(\d+)$/

/**
 * Opens the doors of tournaments: "/ws/1:<tournament>TD" leads to the lobby of one, "/ws/1:<tournament>T<room>" to a
 * table. Some clients name the room first.
 */
export function attachTournaments(io: Server, tournaments: Tournaments, accounts: Accounts) {
  const lobbyOf = (name: string) => tournaments.find(Number(LOBBY.exec(name)?.[1] ?? -1))
  function tableOf(name: string) {
    const [, one, other] = (TABLE.exec(name) ?? []).map(Number)
    if (one === undefined || other === undefined) return undefined
    const tournament = tournaments.find(one) ?? tournaments.find(other)
    const table = tournament?.tableOf(other) ?? tournament?.tableOf(one)
    return tournament && table ? { tournament, table } : undefined
  }
  const isOurs = (name: string) => lobbyOf(name) !== undefined || tableOf(name) !== undefined

  const doors = io.of((name, _auth, next) => next(null, isOurs(name)))
  doors.use((socket, next) => next(accounts.ofSession(sessionOf(socket)) ? undefined : new Error('Session expired')))
  doors.on('connection', (socket) => {
    const session = sessionOf(socket)
    const account = accounts.ofSession(session)
    const { name } = socket.nsp
    const tournament = lobbyOf(name)
    const seat = tableOf(name)
    if (!account || (!tournament && !seat)) return void socket.disconnect(true)
    const end = (ended: string) => {
      if (ended === session) socket.disconnect(true)
    }
    accounts.on('signOut', end)
    socket.on('disconnect', () => accounts.off('signOut', end))
    if (tournament) return receive(tournament, { account, push: pushTo(socket) }, socket)
    welcome(seat!.table, account, socket, (table, player, type, fields) =>
      answerPlayer(seat!.tournament, table, player, type, fields),
    )
  })
}

const pushTo =
  (socket: Socket): Visitor['push'] =>
  (message) =>
    socket.emit('response', { classObj: message, timestamp: Date.now() })

/** Somebody opens the tournament's lobby. */
function receive(tournament: Tournament, visitor: Visitor, socket: Socket) {
  tournament.visitors.add(visitor)
  socket.on('disconnect', () => tournament.visitors.delete(visitor))
  socket.on('request', (message: unknown, acknowledge: unknown) => {
    const reply =
      typeof acknowledge === 'function' ? (acknowledge as (err: string | null, data: unknown) => void) : () => {}
    const { type, classObj } = (message ?? {}) as { type?: unknown; classObj?: unknown }
    if (typeof type !== 'string' || typeof classObj !== 'object' || classObj === null) return reply(null, '')
    try {
      const data = answerVisitor(tournament, visitor.account, type, classObj)
      reply(null, data ? { classObj: data } : '')
    } catch (error) {
      // One player's request must not end the game of all others.
      console.error(`Tournament ${tournament.id}, ${type}:`, error)
      reply('Server error', '')
    }
  })
  visitor.push(tournamentInfo(tournament))
}
