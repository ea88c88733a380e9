import type { Namespace, Socket } from 'socket.io'
import type { Account, Accounts } from './accounts'

/** Untrusted fields sent by a client. Each field can be missing or have any type. */
export type UntrustedFields<Fields> = { [Name in keyof Fields]?: unknown }

/** Returns the handler for a request type. Ignores inherited members, so that "constructor" has no handler. */
export const findRequestHandler = <Routes extends object>(routes: Routes, type: string) =>
  Object.hasOwn(routes, type) ? routes[type as keyof Routes] : undefined

/** The acknowledgement of a request, with an error message for the player or optional data. */
export type Reply = { err: string | null; data?: object | undefined }
type Acknowledge = (err: string | null, data: { classObj: object } | '') => void

type RawConnection = Socket['conn']

/**
 * Closes a connection that sends a second message before signing in, so that clients without a session can't flood the
 * server. Pongs don't count, because a client may keep a connection ready before it needs it.
 */
export const limitMessagesBeforeSignIn = (rawConnection: RawConnection) =>
  void rawConnection.on('packet', expectFirstMessage)
function expectFirstMessage(this: RawConnection, { type }: { type: string }) {
  if (type === 'message') this.off('packet', expectFirstMessage).on('packet', closeOnSecondMessage)
}
function closeOnSecondMessage(this: RawConnection, { type }: { type: string }) {
  if (type === 'message') this.close(true)
}

/** Admits only clients with a valid session to a namespace, and disconnects them when the session ends. */
export function requireSession(
  socketNamespace: Namespace,
  accounts: Accounts,
  getSessionId: (socket: Socket) => string,
  onSignedIn: (socket: Socket, account: Account, session: string) => void,
) {
  socketNamespace.use((socket, next) =>
    next(accounts.findBySession(getSessionId(socket)) ? undefined : new Error('Session expired')),
  )
  socketNamespace.on('connection', (socket) => {
    const session = getSessionId(socket)
    const account = accounts.findBySession(session)
    if (!account) return void socket.disconnect(true)
    socket.conn.off('packet', closeOnSecondMessage)
    const disconnectOnSignOut = (sessionId: string) => {
      if (sessionId === session) socket.disconnect(true)
    }
    accounts.on('signOut', disconnectOnSignOut)
    socket.on('disconnect', () => accounts.off('signOut', disconnectOnSignOut))
    onSignedIn(socket, account, session)
  })
}

/**
 * Maximum number of requests per second from one client. Games without pauses have a higher limit. A client that sends
 * more is disconnected, because it would slow down the others.
 */
const MAX_REQUESTS_PER_SECOND = 100
const MAX_REQUESTS_WITHOUT_PAUSES = 1000
/**
 * Maximum send backlog of a client, in messages. A client with a longer one is disconnected, because each message uses
 * memory.
 */
const MAX_SEND_BACKLOG = 200

/** Returns a function that counts a request and returns whether the limit for the current second is exceeded. */
function createRateLimiter(maxPerSecond: number) {
  let second = 0
  let count = 0
  return () => {
    const now = Math.floor(Date.now() / 1000)
    count = now === second ? count + 1 : 1
    second = now
    return count > maxPerSecond
  }
}

/** Returns a getter for the number of messages sent since the send buffer was last empty. */
function createSendBacklogCounter({ conn }: Socket) {
  let count = 0
  conn.on('packetCreate', () => (count += 1))
  conn.on('drain', () => (count = 0))
  return () => count
}

/**
 * Handles all requests of a connection. An invalid request gets an empty response. `pace` is the pace of the game: at 0
 * (no pauses), clients may send more requests.
 */
export function handleSocketRequests(socket: Socket, handleRequest: (type: string, fields: object) => Reply, pace = 1) {
  const exceedsRateLimit = createRateLimiter(pace ? MAX_REQUESTS_PER_SECOND : MAX_REQUESTS_WITHOUT_PAUSES)
  const getSendBacklog = createSendBacklogCounter(socket)
  socket.on('request', (message: unknown, acknowledge: unknown) => {
    if (exceedsRateLimit()) return void socket.disconnect(true)
    // Destroys the connection, because a regular disconnect would wait until the client has read all earlier messages.
    if (getSendBacklog() > MAX_SEND_BACKLOG) return void socket.request.socket.destroy()
    const reply = typeof acknowledge === 'function' ? (acknowledge as Acknowledge) : () => {}
    const { type, classObj } = (message ?? {}) as { type?: unknown; classObj?: unknown }
    if (typeof type !== 'string' || typeof classObj !== 'object' || classObj === null) return reply(null, '')
    try {
      const { err, data } = handleRequest(type, classObj)
      reply(err, data ? { classObj: data } : '')
    } catch (error) {
      // An error in one player's request must not end the game for all others.
      console.error(`${socket.nsp.name}, ${type}:`, error)
      reply('Something went wrong. Please try again.', '')
    }
  })
}
