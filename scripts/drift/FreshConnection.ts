import { EventEmitter } from 'node:events'
import type { TableMessage } from '#poker/services/protocol/tableMessages'
import type { Account } from '#server/accounts'
import type { RunningServer } from '#server/index'
import type { CashTable } from '#server/tables/CashTable'
import { handleTableRequest } from '#server/tables/requests'
import { broadcastReservation } from '#server/tables/reservations'
import { addTestViewer } from '#server/tables/testViewer'
import { handleTournamentTableRequest } from '#server/tournaments/requests'

type ResponseCallback = (timeoutError: Error | null, err: unknown, data: unknown) => void
type RequestEnvelope = { type: string; classObj: object }

const READ_ONLY_REQUESTS =
  /^(Init|LoadChat|BalanceRefresh|TournamentDetails|GameStatistics|HandHistory|UsersProfitLoss)Request$/
const cloneJson = <Value>(value: Value): Value => value && JSON.parse(JSON.stringify(value))

/**
 * Returns a table, and its tournament if it has one. `address` is the client's board id for the table, or the URL of
 * the table's connection, which ends with that id.
 */
export function findServerTable({ tables, lobby }: RunningServer, address: string) {
  const [, tournamentId, roomId] = /(?:^|[/:])(?:(\d+)T)?(\d+)$/.exec(address) ?? []
  const tournament = lobby.tournaments.find(Number(tournamentId ?? -1))
  return { tournament, table: tournament ? tournament.findTable(Number(roomId)) : tables.find(Number(roomId)) }
}

/**
 * Replaces the socket of a freshly opened client. Only requests that change nothing reach the server, and no other
 * client receives a message because of them.
 */
export class FreshConnection extends EventEmitter {
  connected = false
  active = true
  sendBuffer = []
  readonly io = Object.assign(new EventEmitter(), { reconnectionDelay: () => 1000 })

  constructor(
    private readonly server: RunningServer,
    private readonly account: Account,
    readonly address: string,
  ) {
    super()
    setImmediate(() => {
      this.connected = true
      super.emit('connect')
    })
  }

  receive(message: unknown) {
    if (this.connected) super.emit('response', cloneJson(message))
  }
  connect = () => this
  disconnect() {
    this.connected = false
    return this
  }

  timeout = () => ({
    emit: (_name: string, { type, classObj }: RequestEnvelope, callback: ResponseCallback) => {
      const { table, tournament } = findServerTable(this.server, this.address)
      if (!table || !READ_ONLY_REQUESTS.test(type)) return callback(null, null, '')
      const { roomId } = table
      const send = (message: TableMessage) => setTimeout(() => this.receive({ classObj: { roomId, ...message } }))
      this.runAsOnlyViewer(table, send, () => {
        const { err, data } = tournament
          ? handleTournamentTableRequest(tournament, table, this.account, type, classObj)
          : handleTableRequest(table, this.account, type, classObj)
        callback(null, err, data ? { classObj: { roomId, ...cloneJson(data) } } : '')
        const player = table.findPlayer(this.account.userId)
        if (type === 'InitRequest' && player?.reservation) broadcastReservation(table, player)
      })
    },
  })

  /**
   * Calls `action` with this connection as the table's only viewer, so that the messages from the table reach no other
   * client.
   */
  private runAsOnlyViewer({ viewers }: CashTable, send: (message: TableMessage) => void, action: () => void) {
    const otherViewers = [...viewers]
    viewers.clear()
    addTestViewer({ viewers }, this.account, send)
    action()
    queueMicrotask(() => {
      viewers.clear()
      for (const [userId, viewer] of otherViewers) viewers.set(userId, viewer)
    })
  }
}
