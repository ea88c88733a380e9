import type { Namespace, Socket } from 'socket.io'
import type { Account, Accounts } from './accounts'

/** What a client sends is only a claim: any field may be missing or of any kind. */
export type Claimed<Fields> = { [Name in keyof Fields]?: unknown }

/** What answers a request of that name. Inherited members answer none: "constructor" finds nothing. */
export const routeOf = <Routes extends object>(routes: Routes, type: string) =>
  Object.hasOwn(routes, type) ? routes[type as keyof Routes] : undefined

/** What goes back to whoever has asked: a refusal in words, or data where there is something to say. */
export type Reply = { err: string | null; data?: object | undefined }
type Acknowledge = (err: string | null, data: { classObj: object } | '') => void

type Line = Socket['conn']

/** A player says one thing before he is let in. Whoever goes on knocking would hold up all others. */
export const hearKnock = (line: Line) => void line.once('packet', () => line.on('packet', endKnocking))
function endKnocking(this: Line, { type }: { type: string }) {
  if (type === 'message') this.close(true)
}

/** Lets whoever has a session through a door; when the session ends, so does the connection. */
export function guard(
  door: Namespace,
  accounts: Accounts,
  sessionOf: (socket: Socket) => string,
  enter: (socket: Socket, account: Account, session: string) => void,
) {
  door.use((socket, next) => next(accounts.ofSession(sessionOf(socket)) ? undefined : new Error('Session expired')))
  door.on('connection', (socket) => {
    const session = sessionOf(socket)
    const account = accounts.ofSession(session)
    if (!account) return void socket.disconnect(true)
    socket.conn.off('packet', endKnocking)
    const end = (ended: string) => {
      if (ended === session) socket.disconnect(true)
    }
    accounts.on('signOut', end)
    socket.on('disconnect', () => accounts.off('signOut', end))
    enter(socket, account, session)
  })
}

/** No thumb asks for as much, nor does a game without pauses; whoever sends more only keeps the others waiting. */
const REQUESTS_A_SECOND = 100
const WITHOUT_PAUSES = 1000
/** Messages that wait for somebody who does not read them; each of them costs memory. */
const MOST_UNREAD = 200

/** Counts what one connection sends; gives true once it is too much for this second. */
function floodGate(most: number) {
  let second = 0
  let count = 0
  return () => {
    const now = Math.floor(Date.now() / 1000)
    count = now === second ? count + 1 : 1
    second = now
    return count > most
  }
}

/** Counts what has been said to a client since his line last took everything. */
function unreadBy({ conn }: Socket) {
  let count = 0
  conn.on('packetCreate', () => (count += 1))
  conn.on('drain', () => (count = 0))
  return () => count
}

/**
 * Answers everything that is asked over a connection; what is no request is answered with nothing. `pace` is that of
 * the game behind the door.
 */
export function serve(socket: Socket, ask: (type: string, fields: object) => Reply, pace = 1) {
  const isFlood = floodGate(pace ? REQUESTS_A_SECOND : WITHOUT_PAUSES)
  const unread = unreadBy(socket)
  socket.on('request', (message: unknown, acknowledge: unknown) => {
    if (isFlood()) return void socket.disconnect(true)
    // A polite goodbye would wait until he has read everything before it.
    if (unread() > MOST_UNREAD) return void socket.request.socket.destroy()
    const reply = typeof acknowledge === 'function' ? (acknowledge as Acknowledge) : () => {}
    const { type, classObj } = (message ?? {}) as { type?: unknown; classObj?: unknown }
    if (typeof type !== 'string' || typeof classObj !== 'object' || classObj === null) return reply(null, '')
    try {
      const { err, data } = ask(type, classObj)
      reply(err, data ? { classObj: data } : '')
    } catch (error) {
      // One player's request must not end the game of all others.
      console.error(`${socket.nsp.name}, ${type}:`, error)
      reply('Server error', '')
    }
  })
}
