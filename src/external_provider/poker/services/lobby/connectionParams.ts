import { environment } from '#poker/core/environment'
import { StaticKey } from '#poker/core/StaticKey'
import type { LobbyCookie } from '#poker/services/protocol/lobbyMessages'
import { toGameServerUrl, pickPermittedOptions } from '#poker/services/transport/gameServerUrl'
import type { ConnectionParams } from '#poker/services/transport/SocketioManager'

/** The player's session id. Send it only to trusted servers, and never log it. */
export const getSessionId = () => StaticKey.sockConClientParams.sessionId ?? ''

/** Returns the cookie that identifies the player. */
function createCookie() {
  const authToken = getSessionId()
  const gameParams = typeof StaticKey.sockConGameParams === 'string' ? StaticKey.sockConGameParams : ''
  const cookie: LobbyCookie = { authToken, additionalParams: { gameParams, authToken } }
  return `UserInfo=${JSON.stringify(cookie)}`
}

/** Returns the lobby's connection parameters. The launcher's server takes precedence over the build settings. */
export function getLobbyConnectionParams(): ConnectionParams | undefined {
  const buildConfig = environment.socketConfig
  const launcherConfig = StaticKey.GAME_SERVER_CONFIG ?? {}
  const host = launcherConfig.mainLobbyServer || launcherConfig.server || buildConfig.mainLobbyServer
  const url = toGameServerUrl(launcherConfig.ws || buildConfig.ws, `${host}:${launcherConfig.port || buildConfig.port}`)
  if (!url) return undefined
  // The build's options take precedence, because they determine how long the client keeps reconnecting.
  const params = {
    ...pickPermittedOptions(launcherConfig.params),
    ...buildConfig.params,
    query: { cookie: createCookie() },
  }
  return { nameSpace: buildConfig.nameSpaceMainLobby, url, params }
}
