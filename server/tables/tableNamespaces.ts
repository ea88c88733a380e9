import type { Server, Socket } from 'socket.io'
import type { Account, Accounts } from '../accounts'
import { guard, serve, type Reply } from '../door'
import type { CashTable, Viewer } from './CashTable'
import { hangUp } from './leaving'
import { request } from './requests'
import { awaitConnection, comeBack } from './seating'
import type { Tables } from './Tables'

type Packet = { type: string }
type Ask = (table: CashTable, account: Account, type: string, fields: object) => Reply

/** The cookie of a table's socket is "authToken=<session id>". */
export const sessionOf = (socket: Socket) => /^authToken=(.+)$/.exec(String(socket.handshake.query.cookie))?.[1] ?? ''

/** Opens the door "/ws/<room id>" of every live table to whoever has a session. */
export function attachTables(
  io: Server,
  tables: Tables,
  accounts: Accounts,
  mayEnter: (account: Account, table: CashTable) => boolean = () => true,
) {
  const tableOf = (name: string) => tables.find(Number(/^\/ws\/(\d+)$/.exec(name)?.[1] ?? -1))
  const doors = io.of((name, _auth, next) => next(null, tableOf(name) !== undefined))
  guard(doors, accounts, sessionOf, (socket, account) => {
    const table = tableOf(socket.nsp.name)
    if (!table || !mayEnter(account, table)) return void socket.disconnect(true)
    welcome(table, account, socket)
  })
}

/** Serves one connection to a table; `ask` does what its player wants. */
export function welcome(table: CashTable, account: Account, socket: Socket, ask: Ask = request) {
  const { roomId } = table
  const viewer: Viewer = {
    account,
    send: (message) => void socket.emit('response', { classObj: { roomId, ...message } }),
    whenHeard: (act) => void socket.conn.once('heartbeat', act),
    disconnect: () => socket.disconnect(true),
  }
  dateWords(socket, viewer)
  const answer = (type: string, fields: object) => {
    if (type === 'InitRequest') look(table, viewer)
    const { err, data } = ask(table, account, type, fields)
    return { err, data: data && { roomId, ...data } }
  }
  serve(socket, answer, table.options.pace)
  socket.on('disconnect', (reason) => {
    const current = table.viewers.get(account.userId)
    // A newer connection of his goes on, or he is waited for.
    if (current ? current !== viewer : table.linesAwaited.has(account.userId)) return
    table.viewers.delete(account.userId)
    if (reason === 'ping timeout') awaitConnection(table, account)
    else hangUp(table, account)
  })
}

/** A line brings everything in its order: what comes before the answer to a ping was sent before the ping had arrived. */
function dateWords({ conn }: Socket, viewer: Viewer) {
  let pingedAt: number | undefined
  conn.on('packetCreate', ({ type }: Packet) => {
    if (type === 'ping') pingedAt = Date.now()
  })
  conn.on('packet', ({ type }: Packet) => {
    if (type === 'pong') pingedAt = undefined
    else viewer.heardUntil = pingedAt
  })
}

/** Whoever asks for the table's picture gets its messages from then on; an older connection of his ends. */
function look(table: CashTable, viewer: Viewer) {
  const older = table.viewers.get(viewer.account.userId)
  if (older === viewer) return
  table.viewers.set(viewer.account.userId, viewer)
  older?.disconnect()
  comeBack(table, viewer.account)
}
