import type { Server, Socket } from 'socket.io'
import type { Account, Accounts } from '../accounts'
import type { CashTable, Viewer } from './CashTable'
import { request } from './requests'
import { comeBack, loseConnection } from './seating'
import type { Tables } from './Tables'

type Ask = (
  table: CashTable,
  account: Account,
  type: string,
  fields: object,
) => { err: string | null; data?: object | undefined }
type Acknowledge = (err: string | null, data: unknown) => void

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
  doors.use((socket, next) => next(accounts.ofSession(sessionOf(socket)) ? undefined : new Error('Session expired')))
  doors.on('connection', (socket) => {
    const session = sessionOf(socket)
    const table = tableOf(socket.nsp.name)
    const account = accounts.ofSession(session)
    if (!table || !account || !mayEnter(account, table)) return void socket.disconnect(true)
    const end = (ended: string) => {
      if (ended === session) socket.disconnect(true)
    }
    accounts.on('signOut', end)
    socket.on('disconnect', () => accounts.off('signOut', end))
    welcome(table, account, socket)
  })
}

/** Serves one connection to a table; `ask` does what its player wants. */
export function welcome(table: CashTable, account: Account, socket: Socket, ask: Ask = request) {
  const { roomId } = table
  const viewer: Viewer = {
    account,
    send: (message) => socket.emit('response', { classObj: { roomId, ...message } }),
    disconnect: () => socket.disconnect(true),
  }
  socket.on('request', (message: unknown, acknowledge: unknown) => {
    const { type, classObj } = (message ?? {}) as { type?: unknown; classObj?: unknown }
    const answer: Acknowledge = typeof acknowledge === 'function' ? (acknowledge as Acknowledge) : () => {}
    if (typeof type !== 'string' || typeof classObj !== 'object' || classObj === null) return answer(null, '')
    if (type === 'InitRequest') look(table, viewer)
    try {
      const { err, data } = ask(table, account, type, classObj)
      answer(err, data ? { classObj: { roomId, ...data } } : '')
    } catch (error) {
      // One player's request must not end the game of all others.
      console.error(`Table ${roomId}, ${type}:`, error)
      answer('Server error', '')
    }
  })
  socket.on('disconnect', () => {
    if (table.viewers.get(account.userId) !== viewer) return
    table.viewers.delete(account.userId)
    loseConnection(table, account)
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
