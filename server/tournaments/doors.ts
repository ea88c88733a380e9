import type { Server, Socket } from 'socket.io'
import type { Account, Accounts } from '../accounts'
import { guard, serve } from '../door'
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
  guard(doors, accounts, sessionOf, (socket, account) => {
    const { name } = socket.nsp
    const tournament = lobbyOf(name)
    if (tournament) return receive(tournament, account, socket)
    const seat = tableOf(name)
    if (!seat) return void socket.disconnect(true)
    welcome(seat.table, account, socket, (table, player, type, fields) =>
      answerPlayer(seat.tournament, table, player, type, fields),
    )
  })
}

/** Somebody opens the tournament's lobby. */
function receive(tournament: Tournament, account: Account, socket: Socket) {
  const visitor: Visitor = {
    account,
    push: (message) => socket.emit('response', { classObj: message, timestamp: Date.now() }),
  }
  tournament.visitors.add(visitor)
  socket.on('disconnect', () => tournament.visitors.delete(visitor))
  serve(socket, (type, fields) => ({ err: null, data: answerVisitor(tournament, account, type, fields) || undefined }))
  visitor.push(tournamentInfo(tournament))
}
