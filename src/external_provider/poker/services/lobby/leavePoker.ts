import { StaticKey } from '#poker/core/StaticKey'
import { emptyActiveTables } from '#poker/services/table/openTables/activeTables'
import { sessions } from '#poker/services/table/GameDataService'
import { lobbyClients } from './DataService'

/** Closes every table and forgets that they were open. */
export function closeTables() {
  for (const [boardId, table] of sessions) table.disconnectSocket(boardId)
  emptyActiveTables()
}

/** Whichever way the player leaves the poker layer: nothing stays connected, and the next entry starts afresh. */
export function leavePoker() {
  for (const [key, client] of lobbyClients) {
    client.disconnectSocket()
    client.deleteInstance(key)
  }
  closeTables()
  StaticKey.CALL_USER_PLAYED_REQUEST = true
  StaticKey.SHOW_PRELODER_SHIMMER = true
  StaticKey.MAIN_LOBBY_SOCKET_PAUSE = false
  StaticKey.CURRENT_SCREEN_NAME = ''
}
