import type { Server, Socket } from 'socket.io'
import type { Client, Lobby } from './Lobby'
import { answer } from './requests'

type Acknowledge = (err: string | null, data: unknown) => void

/** The cookie is "UserInfo=" and a JSON record with the session id as `authToken`. */
function sessionOf({ handshake }: Socket): string {
  const [, json = ''] = /^UserInfo=(.+)$/s.exec(String(handshake.query.cookie)) ?? []
  try {
    const cookie = JSON.parse(json) as { authToken?: unknown } | null
    return typeof cookie?.authToken === 'string' ? cookie.authToken : ''
  } catch {
    // No cookie of ours: a stranger.
    return ''
  }
}

/** Opens the lobby's door to whoever has a session. */
export function attachLobby(io: Server, lobby: Lobby) {
  const { accounts } = lobby.options
  const door = io.of('/ws/mainLobby')
  door.use((socket, next) => next(accounts.ofSession(sessionOf(socket)) ? undefined : new Error('Session expired')))
  door.on('connection', (socket) => {
    const session = sessionOf(socket)
    const account = accounts.ofSession(session)
    if (!account) return void socket.disconnect(true)
    const client: Client = {
      account,
      session,
      watches: null,
      strip: new Map(),
      push: (message) => socket.emit('response', { classObj: message, timestamp: Date.now() }),
    }
    const end = (ended: string) => {
      if (ended === session) socket.disconnect(true)
    }
    accounts.on('signOut', end)
    socket.on('disconnect', () => {
      accounts.off('signOut', end)
      lobby.leave(client)
    })
    socket.on('request', (message: unknown, acknowledge: unknown) => serve(lobby, client, message, acknowledge))
    lobby.enter(client)
  })
}

function serve(lobby: Lobby, client: Client, message: unknown, acknowledge: unknown) {
  const reply: Acknowledge = typeof acknowledge === 'function' ? (acknowledge as Acknowledge) : () => {}
  const { type, classObj } = (message ?? {}) as { type?: unknown; classObj?: unknown }
  if (typeof type !== 'string' || typeof classObj !== 'object' || classObj === null) return reply(null, '')
  try {
    const data = answer(lobby, client, type, classObj)
    reply(null, data === '' ? '' : { classObj: data })
  } catch (error) {
    // One player's request must not end the game of all others.
    console.error(`Lobby, ${type}:`, error)
    reply('Server error', '')
  }
}
