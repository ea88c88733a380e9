import { environment } from '#poker/core/environment'
import { StaticKey } from '#poker/core/StaticKey'
import { toGameServerUrl, pickPermittedOptions } from '#poker/services/transport/gameServerUrl'
import type { ConnectionParams } from '#poker/services/transport/SocketioManager'

const BOARD_ID_PATTERN = /^\d+(T\d+)?$/

/** Returns the connection parameters that all tables of a server share; undefined for an untrusted server. */
export function getTableServerParams(serverURL: string): ConnectionParams | undefined {
  const { ws, params: defaultParams } = environment.socketConfig
  const url = toGameServerUrl(ws, serverURL)
  if (!url) return undefined
  const customParams = pickPermittedOptions(StaticKey.GAME_SERVER_CONFIG?.params)
  const params = Object.keys(customParams).length ? customParams : defaultParams
  return {
    url,
    params: { ...params, query: { cookie: `authToken=${StaticKey.sockConClientParams.sessionId ?? ''}` } },
  }
}

/** Returns a table's connection parameters; undefined for a malformed board id or an untrusted server. */
export function getTableConnectionParams(boardId: string, serverURL: string): ConnectionParams | undefined {
  const serverParams = getTableServerParams(serverURL)
  if (!serverParams || !BOARD_ID_PATTERN.test(boardId)) return undefined
  return { ...serverParams, nameSpace: boardId.includes('T') ? `/ws/1:${boardId}` : `/ws/${boardId}` }
}
