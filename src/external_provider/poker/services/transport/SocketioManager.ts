import { io, type Socket } from 'socket.io-client'
import { SocketEvents } from '#poker/core/SocketEvents'
import type { Envelope } from '#poker/services/protocol/envelope'
import { EventEmitter, type Handler } from '#shared/EventEmitter'

export type ConnectionParams = {
  /** Scheme, "://" and the server's address. */
  url: string
  nameSpace?: string
  /** Options of the connection; each replaces the default of its name. */
  params?: Record<string, unknown>
}

/**
 * How long each try may take. A server that takes the call and then says nothing must not hold up the next one; but on a
 * slow line the handshakes alone need six seconds or more, and a browser makes those of all lines one after the other.
 */
const TRIES = [5000, 10_000, 7000, 15_000]

const DEFAULT_OPTIONS = {
  transports: ['websocket'],
  query: { mobileRequest: '1' },
  multiplex: false,
  reconnection: true,
  reconnectionDelay: 1000,
  reconnectionDelayMax: 5000,
  reconnectionAttempts: 60,
  timeout: TRIES[0],
}

const CLOSED_BY_SERVER = 'io server disconnect'

/** A server that has not answered by then never will. */
export const LONGEST_WAIT = 15_000

/** Why a request has no answer: its line is gone, or the server has kept silent. */
export const NOT_CONNECTED = 'not connected'
export const NO_ANSWER = 'no answer'

/**
 * Why nobody tries the line any more: it was away for too long, the server has closed it, or it lets nobody in because
 * his session is over or because there is nothing behind this door.
 */
export type GivenUp = { why: 'away' | 'closed' | 'session' | 'nothing' }

/** A server that is just starting turns everybody away for a moment. */
const REFUSALS = 3
/** Its tables are there last of all. */
const REFUSALS_AT_LOST_DOOR = 12
const NOTHING_THERE = 'Invalid namespace'

/** Text of JSON becomes its value; any other text stays what it is. */
function parsed(data: unknown) {
  if (typeof data !== 'string') return data
  try {
    return JSON.parse(data) as unknown
  } catch {
    return data // the reader finds no message in it
  }
}

/** A try that is given up would go on with its handshakes, and a browser makes those of all lines one after the other. */
const hangUp = ({ engine }: Socket['io']) => void engine?.transport?.close()

/** Connections that were lost, also those that have been given up. */
const lost = new Set<SocketioManager>()

/** The network is back: nobody waits out the seconds until the next try while his turn runs. */
export const retryLostConnections = () => lost.forEach((connection) => connection.retry())

/** One Socket.IO connection. What happens to it comes out as events with the namespace in `connectName`. */
export class SocketioManager extends EventEmitter {
  socket?: Socket
  socketParams?: ConnectionParams
  nameSpace = ''
  /** Until the first connect has succeeded. */
  firstConnect = true
  wasDisconnected = false
  isParseAutoResponse = false
  /** It has been told as connected, and not yet as lost. */
  private isUp = false
  /** One after the other, by a server that could be reached. */
  private refusals = 0
  /** Since the line was up; a new one opens with its first. */
  private tries = 1
  private nextCall?: ReturnType<typeof setTimeout>

  private pushed = (message: unknown) => this.responseHandler(message)

  /** The connection's own events, and those of the client's reconnecting, which tells them by itself. */
  listenerObjs: { socket: Record<string, Handler>; manager: Record<string, Handler> } | undefined = {
    socket: {
      [SocketEvents.CONNECT_ACTION]: () => this.socketConnected(),
      [SocketEvents.DISCONNECT]: (reason: string) => this.socketDisconnected(reason),
      [SocketEvents.CONNECT_ERROR]: (reason: Error) => this.socketConnectError(reason),
      [SocketEvents.RESPONSE]: this.pushed,
      [SocketEvents.PLAYER_RESPONSE]: this.pushed,
      [SocketEvents.GENERAL_RESPONSE]: this.pushed,
      [SocketEvents.TABLE_RESPONSE]: this.pushed,
    },
    manager: {
      [SocketEvents.RECONNECT_ATTEMPT]: (count: number) => this.socketReconnectAttempt(count),
      [SocketEvents.RECONNECT_FAILED]: () => this.socketReconnectFailed('away'),
    },
  }

  createSocket(params = this.socketParams, parse = true) {
    if (!params || !this.listenerObjs) return
    this.socketParams = params
    this.firstConnect = true
    this.isParseAutoResponse = parse || this.isParseAutoResponse
    this.nameSpace = params.nameSpace ?? ''
    this.socket = io(params.url + this.nameSpace, { ...DEFAULT_OPTIONS, ...params.params })
    for (const [name, handler] of Object.entries(this.listenerObjs.socket)) this.socket.on(name, handler)
    for (const [name, handler] of Object.entries(this.listenerObjs.manager)) this.socket.io.on(name as 'error', handler)
  }

  /** Always calls back: with the answer, with the end of the line, or after a while. */
  sendRequest(envelope: Envelope, callback: (err: unknown, data?: unknown) => void, eventName: string = 'request') {
    const { socket } = this
    // Nothing waits for a connection: sent later, it would act on another hand or pay twice.
    if (!socket?.connected) return callback(NOT_CONNECTED)
    socket.timeout(LONGEST_WAIT).emit(eventName, envelope, (unanswered: Error | null, err: unknown, data: unknown) => {
      if (unanswered) callback(socket.connected ? NO_ANSWER : NOT_CONNECTED)
      else callback(err, parsed(data))
    })
  }

  private prepareTry({ io }: Socket) {
    hangUp(io)
    io.timeout(TRIES[this.tries++ % TRIES.length]!)
  }

  retry() {
    clearTimeout(this.nextCall)
    const { socket } = this
    if (!this.listenerObjs || !socket) return
    socket.disconnect()
    this.prepareTry(socket)
    socket.connect()
  }

  /** A call before that takes its place. */
  retryLater(wait = this.socket?.io.reconnectionDelay()) {
    clearTimeout(this.nextCall)
    this.nextCall = setTimeout(() => this.retry(), wait)
  }

  /** The handlers go first, so that closing by oneself is no lost connection. */
  disconnectSocket() {
    lost.delete(this)
    clearTimeout(this.nextCall)
    const { socket, listenerObjs } = this
    if (!socket) return
    for (const [name, handler] of Object.entries(listenerObjs?.socket ?? {})) socket.off(name, handler)
    for (const [name, handler] of Object.entries(listenerObjs?.manager ?? {})) socket.io.off(name as 'error', handler)
    const isTrying = !socket.connected
    socket.disconnect()
    if (isTrying) hangUp(socket.io)
  }

  /** A disposed manager cannot open again. */
  dispose() {
    this.disconnectSocket()
    this.listenerObjs = undefined
  }

  private tell(name: string, details: object = {}) {
    this.emit(name, { connectName: this.nameSpace, ...details })
  }

  socketConnected() {
    const reconnect = this.wasDisconnected
    this.firstConnect = false
    this.isUp = true
    this.refusals = 0
    this.tries = 0
    this.wasDisconnected = true
    lost.delete(this)
    if (reconnect) this.socketReconnected()
    this.tell(SocketEvents.CONNECT_ACTION, { reconnect })
  }

  responseHandler(data: unknown) {
    this.tell(SocketEvents.RESPONSE, { data: this.isParseAutoResponse ? parsed(data) : data })
  }

  socketDisconnected(reason: string) {
    lost.add(this)
    // What was asked in the line's last moment must not go out with the next one.
    if (this.socket) this.socket.sendBuffer = []
    // A line that opens and closes at each try, without ever getting to the server's door, is lost once.
    if (this.isUp) this.tell(SocketEvents.DISCONNECT, { reason })
    this.isUp = false
    // The client retries a lost connection, never one that the server has ended.
    if (reason === CLOSED_BY_SERVER) this.socketReconnectFailed('closed')
  }

  socketConnectError(reason: Error) {
    if (this.firstConnect) this.tell(SocketEvents.CONNECT_ERROR, { reason, message: 'connection error' })
    // A server that cannot be reached is tried again by the client itself.
    if (!this.socket || this.socket.active) return
    this.refusals += 1
    const isNothingThere = reason.message === NOTHING_THERE
    const most = isNothingThere && !this.firstConnect ? REFUSALS_AT_LOST_DOOR : REFUSALS
    if (this.refusals < most) return this.retryLater()
    this.refusals = 0
    const why = isNothingThere ? 'nothing' : 'session'
    if (this.firstConnect) this.socketError(reason, why)
    else this.socketReconnectFailed(why)
  }

  socketError(reason: unknown, why: GivenUp['why']) {
    this.tell(SocketEvents.ERROR, { reason, why, message: 'Session expired: please log in again' })
  }

  socketReconnecting() {
    this.tell(SocketEvents.RECONNECTING)
  }

  socketReconnectAttempt(reconnectAttemptCnt: number) {
    if (this.socket) this.prepareTry(this.socket)
    this.tell(SocketEvents.RECONNECT_ATTEMPT, { reconnectAttemptCnt })
    this.socketReconnecting()
  }

  socketReconnected() {
    this.tell(SocketEvents.RECONNECT)
  }

  socketReconnectFailed(why: GivenUp['why']) {
    this.tell(SocketEvents.RECONNECT_FAILED, { why })
  }
}
