import { environment } from '#poker/core/environment'
import { StaticKey } from '#poker/core/StaticKey'
import { gameServerUrl } from '#poker/services/transport/gameServer'
import type { ConnectionParams } from '#poker/services/transport/SocketioManager'
import type { TournamentRecord } from './linked'

/** How a tournament's own server is reached; nothing when it is none that may get the session id. */
export function tournamentConnection({ roomId, serverURL }: TournamentRecord): ConnectionParams | undefined {
  const { ws, params } = environment.socketConfig
  const url = gameServerUrl(ws, serverURL)
  if (!url || !Number.isSafeInteger(Number(roomId))) return undefined
  const query = { cookie: `authToken=${StaticKey.sockConClientParams.sessionId ?? ''}` }
  return { url, nameSpace: `/ws/1:${roomId}TD`, params: { ...params, query } }
}
