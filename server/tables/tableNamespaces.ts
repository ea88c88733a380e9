import type { Server, Socket } from 'socket.io'
import type { Account, Accounts } from '../accounts'
import { requireSession, handleSocketRequests, type Reply } from '../socketRequests'
import type { CashTable, Viewer } from './CashTable'
import { handleDisconnect } from './leaving'
import { handleTableRequest } from './requests'
import { startConnectionGracePeriod, handlePlayerReturn } from './seating'
import type { Tables } from './Tables'

type Packet = { type: string }
type HandleRequest = (table: CashTable, account: Account, type: string, fields: object) => Reply

/** Returns the session id from the cookie of a table's connection: "authToken=<session id>". */
export const getSessionId = (socket: Socket) =>
  /^authToken=(.+)$/.exec(String(socket.handshake.query.cookie))?.[1] ?? ''

/** Opens the namespace "/ws/<room id>" of each live table to clients with a valid session. */
export function attachTableNamespaces(
  io: Server,
  tables: Tables,
  accounts: Accounts,
  canEnterTable: (account: Account, table: CashTable) => boolean = () => true,
) {
  const findTable = (name: string) => tables.find(Number(/^\/ws\/(\d+)$/.exec(name)?.[1] ?? -1))
  const tableNamespaces = io.of((name, _auth, next) => next(null, findTable(name) !== undefined))
  requireSession(tableNamespaces, accounts, getSessionId, (socket, account) => {
    const table = findTable(socket.nsp.name)
    if (!table || !canEnterTable(account, table)) return void socket.disconnect(true)
    handleTableConnection(table, account, socket)
  })
}

/** Handles a client's connection to a table. Tournaments pass their own `handleRequest`. */
export function handleTableConnection(
  table: CashTable,
  account: Account,
  socket: Socket,
  handleRequest: HandleRequest = handleTableRequest,
) {
  const { roomId } = table
  const viewer: Viewer = {
    account,
    send: (message) => void socket.emit('response', { classObj: { roomId, ...message } }),
    ping: () => socket.conn['sendPacket']('ping'),
    afterNextPong: (callback) => {
      // The pongs for earlier pings don't confirm the latest messages, so wait for the next one.
      let pongsLeft = countUnansweredPings() + 1
      const onPong = () => {
        if (--pongsLeft) return
        socket.conn.off('heartbeat', onPong)
        callback()
      }
      socket.conn.on('heartbeat', onPong)
    },
    disconnect: () => socket.disconnect(true),
  }
  const countUnansweredPings = trackPings(socket, viewer)
  const respond = (type: string, fields: object) => {
    if (type === 'InitRequest') subscribeViewer(table, viewer)
    const { err, data } = handleRequest(table, account, type, fields)
    return { err, data: data && { roomId, ...data } }
  }
  handleSocketRequests(socket, respond, table.options.pace)
  socket.on('disconnect', (reason) => {
    const current = table.viewers.get(account.userId)
    // Ignore the disconnect if the player has a newer connection, or still has time to reconnect.
    if (current ? current !== viewer : table.reconnectTimeouts.has(account.userId)) return
    table.viewers.delete(account.userId)
    if (reason === 'ping timeout') startConnectionGracePeriod(table, account)
    else handleDisconnect(table, account)
  })
}

/**
 * Updates `unansweredPingAt` with each request. If a ping is unanswered when a request arrives, the client sent the
 * request before receiving the ping. Returns a function that counts the unanswered pings.
 */
function trackPings({ conn }: Socket, viewer: Viewer) {
  const unansweredPings: number[] = []
  conn.on('packetCreate', ({ type }: Packet) => {
    if (type === 'ping') unansweredPings.push(performance.now())
  })
  const handlePacket = ({ type }: Packet) => {
    if (type === 'pong') unansweredPings.shift()
    else viewer.unansweredPingAt = unansweredPings[0]
  }
  // Socket.IO handles a request two ticks after its packet. Wait as long, because several packets can arrive together.
  conn.on('packet', (packet: Packet) => process.nextTick(() => process.nextTick(handlePacket, packet)))
  return () => unansweredPings.length
}

/** Subscribes a client to the table's messages, and closes an older connection of the same player. */
function subscribeViewer(table: CashTable, viewer: Viewer) {
  const previous = table.viewers.get(viewer.account.userId)
  if (previous === viewer) return
  table.viewers.set(viewer.account.userId, viewer)
  previous?.disconnect()
  handlePlayerReturn(table, viewer.account)
}
