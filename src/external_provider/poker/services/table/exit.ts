import { tell } from '#poker/services/tell'
import { removeActiveTable } from './openTables/activeTables'
import type { TableRoutes } from './routes'

/** Takes a table out of the player's sight. */
export function closeTable(boardId: string) {
  const place = removeActiveTable(boardId)
  if (place >= 0) tell('ON_TABLE_EXIT', place)
}

export const exitRoutes: TableRoutes = {
  /** The server has let the player go. His table closes, and its views hear of it last. */
  QuitTableResponse(table, message) {
    const { boardId } = message
    table.disconnectSocket(boardId)
    closeTable(boardId)
    return { extra: message }
  },
}
