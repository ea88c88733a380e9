import { io, type Socket } from 'socket.io-client'
import { SocketEvents } from '#poker/core/SocketEvents'
import type { Envelope } from '#poker/services/protocol/envelope'
import { EventEmitter, type Handler } from '#shared/EventEmitter'
import { closePreparedConnection, openPreparedConnection, takePreparedConnection } from './preparedConnection'

export type ConnectionParams = {
  /** Scheme and host, usually with a port. Without the namespace. */
  url: string
  nameSpace?: string
  /** Socket.IO options that override the defaults. */
  params?: Record<string, unknown>
}

/**
 * Timeouts of successive connection attempts, in ms. The short ones help when a server accepts connections but never
 * responds. The long ones are for slow networks, where a handshake can take six seconds or more. Browsers also perform
 * the handshakes of several connections one after another.
 */
const ATTEMPT_TIMEOUTS_MS = [5000, 10_000, 7000, 15_000]
/**
 * Position in `ATTEMPT_TIMEOUTS_MS` at which a new connection starts. A reconnect starts with the short timeout, because
 * it may be the player's turn.
 */
const FIRST_ATTEMPT = 1

/** How long the last successful attempt took, in ms. The connections share it, because they use the same network. */
let lastAttemptMs = 0

/**
 * Returns an attempt's timeout in ms. Allows twice the time of the last successful attempt, up to 15 s, because the
 * handshake of another connection may come first.
 */
const getAttemptTimeout = (position: number) =>
  Math.max(ATTEMPT_TIMEOUTS_MS[position % ATTEMPT_TIMEOUTS_MS.length]!, Math.min(2 * lastAttemptMs, 15_000))

const DEFAULT_OPTIONS = {
  transports: ['websocket'],
  query: { mobileRequest: '1' },
  multiplex: false,
  reconnection: true,
  reconnectionDelay: 1000,
  reconnectionDelayMax: 5000,
  reconnectionAttempts: 60,
}

const createOptions = ({ params }: ConnectionParams) => ({ ...DEFAULT_OPTIONS, ...params })

const CLOSED_BY_SERVER = 'io server disconnect'

export const REQUEST_TIMEOUT_MS = 15_000

/** Errors of requests without a response: the connection is down, or the request timed out. */
export const NOT_CONNECTED = 'not connected'
export const NO_RESPONSE = 'no answer'

/**
 * Why the client has stopped connecting. "unreachable": the server was unreachable for too long. "closed": the server
 * closed the connection. "session": the server refused the session. "missing": the namespace doesn't exist.
 */
export type ConnectionFailure = { kind: 'unreachable' | 'closed' | 'session' | 'missing' }

/** Consecutive refusals before giving up. More than one, because a starting server briefly refuses all clients. */
const MAX_REFUSALS = 3
/** Like `MAX_REFUSALS`, but for a namespace that has disappeared, because a restarted server opens its tables last. */
const MAX_REFUSALS_AFTER_RESTART = 12
const INVALID_NAMESPACE = 'Invalid namespace'

/** Parses JSON text. Returns any other value unchanged. */
function parseIfJson(data: unknown) {
  if (typeof data !== 'string') return data
  try {
    return JSON.parse(data) as unknown
  } catch {
    return data // `readMessage` drops it
  }
}

/** Closes a connection at once, because a pending handshake would delay other connections in a browser. */
const closeTransport = ({ engine }: Socket['io']) => void engine?.transport?.close()

/** Connections that were lost, including those that no longer retry. */
const droppedConnections = new Set<SocketioManager>()

/**
 * Reconnects all lost connections; those that yield come last. Call this when the network is back, so that players
 * don't miss their turn.
 */
export const retryLostConnections = () =>
  [...droppedConnections]
    .sort((one, other) => Number(one.isYielding) - Number(other.isYielding))
    .forEach((connection) => connection.retry())

/**
 * Opens a connection without a namespace in advance. The next `SocketioManager` that connects uses it, if its server and
 * options are the same, and otherwise closes it. Does nothing while a connection is lost, because browsers perform one
 * handshake after another.
 */
export function prepareConnection(params: ConnectionParams) {
  if (!droppedConnections.size)
    openPreparedConnection(params.url, createOptions(params), getAttemptTimeout(FIRST_ATTEMPT))
}

/** A Socket.IO connection. Each emitted event contains the namespace as `connectName`. */
export class SocketioManager extends EventEmitter {
  socket?: Socket
  socketParams?: ConnectionParams
  nameSpace = ''
  /** True until the first successful connect. */
  firstConnect = true
  wasDisconnected = false
  isParseAutoResponse = false
  /** True after "connect" was emitted, until "disconnect" is emitted. */
  private hasEmittedConnect = false
  /** Consecutive connection attempts that the server refused. */
  private refusalCount = 0
  /** Position of the next attempt's timeout in `ATTEMPT_TIMEOUTS_MS`. */
  private attemptCount = FIRST_ATTEMPT
  private attemptStart = 0
  private retryTimer?: ReturnType<typeof setTimeout>
  /** True while the namespace is opened on a prepared connection. If that fails, a new connection replaces it. */
  private isPrepared = false
  /** Whether other connections reconnect first. */
  isYielding = false

  private onPush = (message: unknown) => this.responseHandler(message)

  /** Handlers for events of the socket, and of its Socket.IO manager, which handles reconnection. */
  listenerObjs: { socket: Record<string, Handler>; manager: Record<string, Handler> } | undefined = {
    socket: {
      [SocketEvents.CONNECT_ACTION]: () => this.socketConnected(),
      [SocketEvents.DISCONNECT]: (reason: string) => this.socketDisconnected(reason),
      [SocketEvents.CONNECT_ERROR]: (reason: Error) => this.socketConnectError(reason),
      [SocketEvents.RESPONSE]: this.onPush,
      [SocketEvents.PLAYER_RESPONSE]: this.onPush,
      [SocketEvents.GENERAL_RESPONSE]: this.onPush,
      [SocketEvents.TABLE_RESPONSE]: this.onPush,
    },
    manager: {
      [SocketEvents.RECONNECT_ATTEMPT]: (count: number) => this.socketReconnectAttempt(count),
      [SocketEvents.RECONNECT_FAILED]: () => this.socketReconnectFailed('unreachable'),
    },
  }

  createSocket(params = this.socketParams, shouldParsePushes = true) {
    if (!params || !this.listenerObjs) return
    this.socketParams = params
    this.firstConnect = true
    this.isParseAutoResponse = shouldParsePushes || this.isParseAutoResponse
    this.nameSpace = params.nameSpace ?? ''
    const options = createOptions(params)
    const prepared = takePreparedConnection(params.url, options)
    this.isPrepared = !!prepared
    this.attemptStart = performance.now() - (prepared?.elapsedMs ?? 0)
    this.socket =
      prepared?.manager.socket(this.nameSpace || '/') ??
      io(params.url + this.nameSpace, { timeout: getAttemptTimeout(this.attemptCount++), ...options })
    for (const [name, handler] of Object.entries(this.listenerObjs.socket)) this.socket.on(name, handler)
    for (const [name, handler] of Object.entries(this.listenerObjs.manager)) this.socket.io.on(name as 'error', handler)
    if (prepared?.responseTimeoutMs) this.retryLater(prepared.responseTimeoutMs)
  }

  /** Sends a request. The callback always runs: on a response, on a disconnect or after a timeout. */
  sendRequest(envelope: Envelope, callback: (err: unknown, data?: unknown) => void, eventName: string = 'request') {
    const { socket } = this
    // Don't queue requests while disconnected: sent later, a request could affect another hand or pay twice.
    if (!socket?.connected) return callback(NOT_CONNECTED)
    socket
      .timeout(REQUEST_TIMEOUT_MS)
      .emit(eventName, envelope, (timeoutError: Error | null, err: unknown, data: unknown) => {
        if (timeoutError) callback(socket.connected ? NO_RESPONSE : NOT_CONNECTED)
        else callback(err, parseIfJson(data))
      })
  }

  /** Ends the current connection or attempt, if any, and sets the timeout of the next attempt. */
  private prepareAttempt({ io }: Socket) {
    closeTransport(io)
    io.timeout(getAttemptTimeout(this.attemptCount++))
    this.attemptStart = performance.now()
  }

  retry() {
    clearTimeout(this.retryTimer)
    const { socket } = this
    if (!this.listenerObjs || !socket) return
    this.isPrepared = false
    // Close the transport before Socket.IO can send a "disconnect" packet. If that packet arrives together with earlier
    // requests, such as the player's bet, the server ignores them.
    this.prepareAttempt(socket)
    socket.disconnect()
    socket.connect()
  }

  /** Calls `retry` after `delayMs`. Calling `retry` earlier cancels the timer. */
  retryLater(delayMs = this.socket?.io.reconnectionDelay()) {
    clearTimeout(this.retryTimer)
    this.retryTimer = setTimeout(() => this.retry(), delayMs)
  }

  /**
   * If `isYielding` is set, the next reconnect waits twice as long, so that other connections come first: browsers
   * perform one handshake after another. Call this when the connection has dropped.
   */
  yieldReconnect(isYielding: boolean) {
    this.isYielding = isYielding
    if (!this.socketParams) return
    const { reconnectionDelay } = createOptions(this.socketParams)
    this.socket?.io.reconnectionDelay(isYielding ? 2 * reconnectionDelay : reconnectionDelay)
  }

  /** Closes the connection. Removes the handlers first, so that this isn't reported as a lost connection. */
  disconnectSocket() {
    droppedConnections.delete(this)
    clearTimeout(this.retryTimer)
    const { socket, listenerObjs } = this
    if (!socket) return
    for (const [name, handler] of Object.entries(listenerObjs?.socket ?? {})) socket.off(name, handler)
    for (const [name, handler] of Object.entries(listenerObjs?.manager ?? {})) socket.io.off(name as 'error', handler)
    const isConnecting = !socket.connected
    socket.disconnect()
    if (isConnecting) closeTransport(socket.io)
  }

  /** Closes the connection permanently: this instance can't connect again. */
  dispose() {
    this.disconnectSocket()
    this.listenerObjs = undefined
  }

  private emitWithNamespace(name: string, details: object = {}) {
    this.emit(name, { connectName: this.nameSpace, ...details })
  }

  socketConnected() {
    const reconnect = this.wasDisconnected
    clearTimeout(this.retryTimer)
    this.isPrepared = false
    lastAttemptMs = performance.now() - this.attemptStart
    this.firstConnect = false
    this.hasEmittedConnect = true
    this.refusalCount = 0
    this.attemptCount = 0
    this.wasDisconnected = true
    droppedConnections.delete(this)
    if (reconnect) this.socketReconnected()
    this.emitWithNamespace(SocketEvents.CONNECT_ACTION, { reconnect })
  }

  responseHandler(data: unknown) {
    this.emitWithNamespace(SocketEvents.RESPONSE, { data: this.isParseAutoResponse ? parseIfJson(data) : data })
  }

  socketDisconnected(reason: string) {
    if (this.isPrepared) return this.retryLater(0)
    droppedConnections.add(this)
    closePreparedConnection()
    // Discard buffered requests, because they must not be sent after the reconnect.
    if (this.socket) this.socket.sendBuffer = []
    // Emit one event per outage, because a failed reconnection attempt can run this handler too.
    if (this.hasEmittedConnect) this.emitWithNamespace(SocketEvents.DISCONNECT, { reason })
    this.hasEmittedConnect = false
    // Report a failure if the server has closed the connection, because Socket.IO doesn't reconnect in that case.
    if (reason === CLOSED_BY_SERVER) this.socketReconnectFailed('closed')
  }

  socketConnectError(reason: Error) {
    if (this.isPrepared) return this.retryLater(0)
    if (this.firstConnect) this.emitWithNamespace(SocketEvents.CONNECT_ERROR, { reason, message: 'connection error' })
    // Do nothing if the server couldn't be reached, because Socket.IO then retries automatically.
    if (!this.socket || this.socket.active) return
    this.refusalCount += 1
    const isNamespaceMissing = reason.message === INVALID_NAMESPACE
    const maxRefusals = isNamespaceMissing && !this.firstConnect ? MAX_REFUSALS_AFTER_RESTART : MAX_REFUSALS
    if (this.refusalCount < maxRefusals) return this.retryLater()
    this.refusalCount = 0
    const kind = isNamespaceMissing ? 'missing' : 'session'
    if (this.firstConnect) this.socketError(reason, kind)
    else this.socketReconnectFailed(kind)
  }

  socketError(reason: unknown, kind: ConnectionFailure['kind']) {
    this.emitWithNamespace(SocketEvents.ERROR, { reason, kind, message: 'Session expired: please log in again' })
  }

  socketReconnecting() {
    this.emitWithNamespace(SocketEvents.RECONNECTING)
  }

  socketReconnectAttempt(reconnectAttemptCnt: number) {
    if (this.socket) this.prepareAttempt(this.socket)
    this.emitWithNamespace(SocketEvents.RECONNECT_ATTEMPT, { reconnectAttemptCnt })
    this.socketReconnecting()
  }

  socketReconnected() {
    this.emitWithNamespace(SocketEvents.RECONNECT)
  }

  socketReconnectFailed(kind: ConnectionFailure['kind']) {
    this.emitWithNamespace(SocketEvents.RECONNECT_FAILED, { kind })
  }
}
