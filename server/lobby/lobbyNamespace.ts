import type { Server, Socket } from 'socket.io'
import { requireSession, handleSocketRequests } from '../socketRequests'
import type { LobbyClient } from './LobbyClient'
import type { Lobby } from './Lobby'
import { handleLobbyRequest } from './requests'
import { GroupedTournaments } from './tournamentGroups'

/** Returns the session id from the cookie, which has the form `UserInfo={"authToken":"<session id>"}`. */
function getSessionId({ handshake }: Socket): string {
  const [, json = ''] = /^UserInfo=(.+)$/s.exec(String(handshake.query.cookie)) ?? []
  try {
    const cookie = JSON.parse(json) as { authToken?: unknown } | null
    return typeof cookie?.authToken === 'string' ? cookie.authToken : ''
  } catch {
    // Not a valid cookie, so the client isn't signed in.
    return ''
  }
}

/** Opens the lobby's namespace to clients with a valid session. */
export function attachLobbyNamespace(io: Server, lobby: Lobby) {
  requireSession(io.of('/ws/mainLobby'), lobby.options.accounts, getSessionId, (socket, account, session) => {
    const client: LobbyClient = {
      account,
      session,
      watchedCategory: null,
      sentHands: new Map(),
      grouped: new GroupedTournaments(),
      send: (message) => socket.emit('response', { classObj: message, timestamp: Date.now() }),
    }
    socket.on('disconnect', () => lobby.removeClient(client))
    handleSocketRequests(socket, (type, fields) => ({
      err: null,
      data: handleLobbyRequest(lobby, client, type, fields) || undefined,
    }))
    lobby.addClient(client)
  })
}
