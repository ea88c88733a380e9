import { environment } from '#poker/core/environment'
import type { TournamentRecord } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { toGameServerUrl } from '#poker/services/transport/gameServerUrl'
import type { ConnectionParams } from '#poker/services/transport/SocketioManager'

/** Returns a tournament's connection parameters; undefined for a malformed id or an untrusted server. */
export function getTournamentConnectionParams({ roomId, serverURL }: TournamentRecord): ConnectionParams | undefined {
  const { ws, params } = environment.socketConfig
  const url = toGameServerUrl(ws, serverURL)
  if (!url || !Number.isSafeInteger(Number(roomId))) return undefined
  const query = { cookie: `authToken=${StaticKey.sockConClientParams.sessionId ?? ''}` }
  return { url, nameSpace: `/ws/1:${roomId}TD`, params: { ...params, query } }
}
