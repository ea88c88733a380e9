import { environment } from '#poker/core/environment'
import { StaticKey } from '#poker/core/StaticKey'
import type { LobbyCookie } from '#poker/services/protocol/lobbyMessages'
import { gameServerUrl, knownOptions } from '#poker/services/transport/gameServer'
import type { ConnectionParams } from '#poker/services/transport/SocketioManager'

/** Goes to our own server only, and never into a log. */
export const sessionId = () => StaticKey.sockConClientParams.sessionId ?? ''

/** Who is asking. */
function cookie() {
  const authToken = sessionId()
  const gameParams = typeof StaticKey.sockConGameParams === 'string' ? StaticKey.sockConGameParams : ''
  const user: LobbyCookie = { authToken, additionalParams: { gameParams, authToken } }
  return `UserInfo=${JSON.stringify(user)}`
}

/** Where the lobby is: at the server that the launcher handed over, else at the one of this build. */
export function lobbyConnection(): ConnectionParams | undefined {
  const own = environment.socketConfig
  const config = StaticKey.GAME_SERVER_CONFIG ?? {}
  const host = config.mainLobbyServer || config.server || own.mainLobbyServer
  const url = gameServerUrl(config.ws || own.ws, `${host}:${config.port || own.port}`)
  if (!url) return undefined
  // Our own options win: they say how long to go on trying.
  const params = { ...knownOptions(config.params), ...own.params, query: { cookie: cookie() } }
  return { nameSpace: own.nameSpaceMainLobby, url, params }
}
