import { StaticKey } from '#poker/core/StaticKey'
import { clearActiveTables } from '#poker/services/table/openTables/activeTables'
import { tableSessions } from '#poker/services/table/GameDataService'
import { closePreparedConnection } from '#poker/services/transport/preparedConnection'
import { lobbyClients } from './DataService'

export function closeAllTables() {
  closePreparedConnection()
  for (const [boardId, table] of tableSessions) table.disconnectSocket(boardId)
  clearActiveTables()
}

/** Leaves poker: closes all connections and resets the state for the next visit. */
export function leavePoker() {
  for (const [key, client] of lobbyClients) {
    client.disconnectSocket()
    client.deleteInstance(key)
  }
  closeAllTables()
  StaticKey.CALL_USER_PLAYED_REQUEST = true
  StaticKey.SHOW_PRELODER_SHIMMER = true
  StaticKey.MAIN_LOBBY_SOCKET_PAUSE = false
  StaticKey.CURRENT_SCREEN_NAME = ''
}
