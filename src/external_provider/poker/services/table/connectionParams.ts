import { environment } from '#poker/core/environment'
import { StaticKey } from '#poker/core/StaticKey'
import { gameServerUrl, knownOptions } from '#poker/services/transport/gameServer'
import type { ConnectionParams } from '#poker/services/transport/SocketioManager'

const BOARD_ID = /^\d+(T\d+)?$/

/** How a table is reached; nothing when its id or its server is none that may get the session id. */
export function tableConnection(boardId: string, serverURL: string): ConnectionParams | undefined {
  const { ws, params: usual } = environment.socketConfig
  const url = gameServerUrl(ws, serverURL)
  if (!url || !BOARD_ID.test(boardId)) return undefined
  const named = knownOptions(StaticKey.GAME_SERVER_CONFIG?.params)
  const params = Object.keys(named).length ? named : usual
  return {
    url,
    nameSpace: boardId.includes('T') ? `/ws/1:${boardId}` : `/ws/${boardId}`,
    params: { ...params, query: { cookie: `authToken=${StaticKey.sockConClientParams.sessionId ?? ''}` } },
  }
}
