import type { Namespace, Socket } from 'socket.io'
import type { Account, Accounts } from './accounts'

/** What a client sends is only a claim: any field may be missing or of any kind. */
export type Claimed<Fields> = { [Name in keyof Fields]?: unknown }

/** What goes back to whoever has asked: a refusal in words, or data where there is something to say. */
export type Reply = { err: string | null; data?: object | undefined }
type Acknowledge = (err: string | null, data: { classObj: object } | '') => void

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
    const end = (ended: string) => {
      if (ended === session) socket.disconnect(true)
    }
    accounts.on('signOut', end)
    socket.on('disconnect', () => accounts.off('signOut', end))
    enter(socket, account, session)
  })
}

/** The fastest game asks for less; whoever sends more only keeps the others waiting. */
const REQUESTS_A_SECOND = 1000

/** Counts what one connection sends; gives true once it is too much for this second. */
function floodGate() {
  let second = 0
  let count = 0
  return () => {
    const now = Math.floor(Date.now() / 1000)
    count = now === second ? count + 1 : 1
    second = now
    return count > REQUESTS_A_SECOND
  }
}

/** Answers everything that is asked over a connection; what is no request is answered with nothing. */
export function serve(socket: Socket, ask: (type: string, fields: object) => Reply) {
  const isFlood = floodGate()
  socket.on('request', (message: unknown, acknowledge: unknown) => {
    if (isFlood()) return void socket.disconnect(true)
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
