import { environment } from '#poker/core/environment'
import { StaticKey } from '#poker/core/StaticKey'
import { getTableServerParams } from '#poker/services/table/connectionParams'
import { prepareConnection } from '#poker/services/transport/SocketioManager'
import { getLobbyConnectionParams } from './connectionParams'
import type { LobbySession } from './session'

/** Starts to connect to the lobby's server. Call this as soon as the session is known, before the screens are drawn. */
export function prepareLobbyConnection() {
  const params = environment.useMockConnection ? undefined : getLobbyConnectionParams()
  if (params) prepareConnection(params)
}

/**
 * Starts to connect to the server of the first table in the list, because most players open a table next. Does nothing
 * on desktop, where each table connects from its own window.
 */
export function prepareTableConnection({ shownRows: [row] }: LobbySession) {
  if (!row || StaticKey.IS_DESKTOP_BROWSER || environment.useMockConnection) return
  const params = getTableServerParams(row.serverURL)
  if (params) prepareConnection(params)
}
