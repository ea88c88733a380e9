import { Manager } from 'socket.io-client'

/**
 * A connection that is opened before the player needs it, which saves the time of the handshake later. It has no
 * namespace yet, so the server sends no messages. There is at most one, and it isn't reconnected if it drops.
 */
type PreparedConnection = {
  manager: Manager
  /** The server's URL and all options. They contain the session, so never log them. */
  key: string
  startTime: number
  /** How long the handshake took, in ms. Undefined until it is complete. */
  handshakeMs?: number
  expiryTimer: ReturnType<typeof setTimeout>
}

/** Shorter than the 45 s after which many servers close a connection without a namespace. */
const LIFETIME_MS = 30_000
const MIN_RESPONSE_TIMEOUT_MS = 2000

let current: PreparedConnection | undefined

type Options = Record<string, unknown>
const createKey = (url: string, options: Options) => JSON.stringify([url, options])
/** Returns whether the prepared connection can be used. Checks its age too, because timers stop while a phone sleeps. */
const isUsable = (key: string) => current?.key === key && Date.now() < current.startTime + LIFETIME_MS

/** Opens a prepared connection. Does nothing if there already is one with the same URL and options. */
export function openPreparedConnection(url: string, options: Options, timeoutMs: number) {
  const key = createKey(url, options)
  if (isUsable(key)) return
  closePreparedConnection()
  const startTime = Date.now()
  const manager = new Manager(url, { timeout: timeoutMs, ...options, reconnection: false })
  const expiryTimer = setTimeout(closePreparedConnection, LIFETIME_MS)
  const connection: PreparedConnection = { manager, key, startTime, expiryTimer }
  current = connection
  manager.on('open', () => (connection.handshakeMs = Date.now() - startTime))
  manager.on('error', closePreparedConnection)
  manager.on('close', closePreparedConnection)
}

/** Removes the prepared connection from this module, so that it won't be closed here any more. */
function release() {
  const released = current
  current = undefined
  clearTimeout(released?.expiryTimer)
  released?.manager.off()
  return released
}

export function closePreparedConnection() {
  const manager = release()?.manager
  manager?._close()
  // Also abort a pending handshake, because it would delay other connections in a browser.
  manager?.engine.transport?.close()
}

/**
 * Hands over the prepared connection, which may still be connecting, if it has this URL and these options. Closes it
 * otherwise. `elapsedMs` is how long the handshake has taken so far. `responseTimeoutMs` is how long the server may take
 * to open a namespace. After that, the connection is probably dead, for example because the phone has changed networks.
 */
export function takePreparedConnection(url: string, options: Options) {
  if (!isUsable(createKey(url, options))) return closePreparedConnection()
  const { manager, startTime, handshakeMs } = release()!
  manager.reconnection(!!options.reconnection)
  // Opening a namespace takes one round trip, and the handshake took at least two.
  const responseTimeoutMs = handshakeMs === undefined ? undefined : Math.max(MIN_RESPONSE_TIMEOUT_MS, 2 * handshakeMs)
  return { manager, elapsedMs: handshakeMs ?? Date.now() - startTime, responseTimeoutMs }
}
