import type { Server, Socket } from 'socket.io'
import type { Account, Accounts } from '../accounts'
import { requireSession, handleSocketRequests } from '../socketRequests'
import { getSessionId, handleTableConnection } from '../tables/tableNamespaces'
import { createTournamentInfo } from './details'
import { handleTournamentTableRequest, handleTournamentLobbyRequest } from './requests'
import type { Tournament, Visitor } from './Tournament'
import type { Tournaments } from './Tournaments'

const LOBBY_NAMESPACE = /^\/ws\/1:(\d+)TD$/
const TABLE_NAMESPACE = /^\/ws\/1:(\d+)T(\d+)$/

/**
 * Opens the namespaces of tournaments to clients with a valid session: "/ws/1:<tournament id>TD" for a tournament's
 * lobby, "/ws/1:<tournament id>T<room id>" for a table. The room id may also come first.
 */
export function attachTournamentNamespaces(io: Server, tournaments: Tournaments, accounts: Accounts) {
  const findTournament = (name: string) => tournaments.find(Number(LOBBY_NAMESPACE.exec(name)?.[1] ?? -1))
  function findTable(name: string) {
    const [, firstId, secondId] = (TABLE_NAMESPACE.exec(name) ?? []).map(Number)
    if (firstId === undefined || secondId === undefined) return undefined
    const tournament = tournaments.find(firstId) ?? tournaments.find(secondId)
    const table = tournament?.findTable(secondId) ?? tournament?.findTable(firstId)
    return tournament && table ? { tournament, table } : undefined
  }
  const isTournamentNamespace = (namespace: string) =>
    findTournament(namespace) !== undefined || findTable(namespace) !== undefined

  const tournamentNamespaces = io.of((name, _auth, next) => next(null, isTournamentNamespace(name)))
  requireSession(tournamentNamespaces, accounts, getSessionId, (socket, account) => {
    const { name } = socket.nsp
    const tournament = findTournament(name)
    if (tournament) return handleTournamentLobbyConnection(tournament, account, socket)
    const found = findTable(name)
    if (!found) return void socket.disconnect(true)
    handleTableConnection(found.table, account, socket, (table, player, type, fields) =>
      handleTournamentTableRequest(found.tournament, table, player, type, fields),
    )
  })
}

/** Handles a client's connection to the tournament's lobby. */
function handleTournamentLobbyConnection(tournament: Tournament, account: Account, socket: Socket) {
  const visitor: Visitor = {
    account,
    send: (message) => socket.emit('response', { classObj: message, timestamp: Date.now() }),
  }
  tournament.visitors.add(visitor)
  socket.on('disconnect', () => tournament.visitors.delete(visitor))
  handleSocketRequests(socket, (type, fields) => ({
    err: null,
    data: handleTournamentLobbyRequest(tournament, account, type, fields) || undefined,
  }))
  visitor.send(createTournamentInfo(tournament))
}
