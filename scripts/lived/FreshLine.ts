import { EventEmitter } from 'node:events'
import type { TableMessage } from '#poker/services/protocol/tableMessages'
import type { Account } from '#server/accounts'
import type { RunningServer } from '#server/index'
import type { CashTable } from '#server/tables/CashTable'
import { request } from '#server/tables/requests'
import { announceReservation } from '#server/tables/reservations'
import { answerPlayer } from '#server/tournaments/requests'

type Answer = (unanswered: Error | null, err: unknown, data: unknown) => void
type Envelope = { type: string; classObj: object }

const ONLY_LOOKS =
  /^(Init|LoadChat|BalanceRefresh|TournamentDetails|GameStatistics|HandHistory|UsersProfitLoss)Request$/
const copy = <Value>(value: Value): Value => value && JSON.parse(JSON.stringify(value))

/** By the table's id in the app, or the address of its line, which ends with it. */
export function tableAt({ tables, lobby }: RunningServer, address: string) {
  const [, tournamentId, roomId] = /(?:^|[/:])(?:(\d+)T)?(\d+)$/.exec(address) ?? []
  const tournament = lobby.tournaments.find(Number(tournamentId ?? -1))
  return { tournament, table: tournament ? tournament.tableOf(Number(roomId)) : tables.find(Number(roomId)) }
}

/**
 * The line of one who opens a table anew, in place of a socket: the server shows him what it would show the player at
 * this moment, and neither the player nor anybody else hears of it.
 */
export class FreshLine extends EventEmitter {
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

  hear(message: unknown) {
    if (this.connected) super.emit('response', copy(message))
  }
  connect = () => this
  disconnect() {
    this.connected = false
    return this
  }

  timeout = () => ({
    emit: (_name: string, { type, classObj }: Envelope, answer: Answer) => {
      const { table, tournament } = tableAt(this.server, this.address)
      if (!table || !ONLY_LOOKS.test(type)) return answer(null, null, '')
      const { roomId } = table
      const send = (message: TableMessage) => setTimeout(() => this.hear({ classObj: { roomId, ...message } }))
      this.alone(table, send, () => {
        const { err, data } = tournament
          ? answerPlayer(tournament, table, this.account, type, classObj)
          : request(table, this.account, type, classObj)
        answer(null, err, data ? { classObj: { roomId, ...copy(data) } } : '')
        const player = table.playerOf(this.account.userId)
        if (type === 'InitRequest' && player?.reservation) announceReservation(table, player)
      })
    },
  })

  /** What the table says meanwhile, and until this turn is over, it says to this line only. */
  private alone({ viewers }: CashTable, send: (message: TableMessage) => void, act: () => void) {
    const others = [...viewers]
    viewers.clear()
    viewers.set(this.account.userId, { account: this.account, send, whenHeard() {}, disconnect() {} })
    act()
    queueMicrotask(() => {
      viewers.clear()
      for (const [userId, viewer] of others) viewers.set(userId, viewer)
    })
  }
}
