import type { Server, Socket } from 'socket.io'
import { guard, serve } from '../door'
import type { Client } from './Client'
import type { Lobby } from './Lobby'
import { answer } from './requests'
import { GroupedTournaments } from './tournamentGroups'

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
  guard(io.of('/ws/mainLobby'), lobby.options.accounts, sessionOf, (socket, account, session) => {
    const client: Client = {
      account,
      session,
      watches: null,
      strip: new Map(),
      grouped: new GroupedTournaments(),
      push: (message) => socket.emit('response', { classObj: message, timestamp: Date.now() }),
    }
    socket.on('disconnect', () => lobby.leave(client))
    serve(socket, (type, fields) => ({ err: null, data: answer(lobby, client, type, fields) || undefined }))
    lobby.enter(client)
  })
}
