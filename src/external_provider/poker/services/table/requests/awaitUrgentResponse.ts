import type { Reply } from '#poker/services/protocol/envelope'
import type { TableSession } from '../session'

/**
 * Waits for the response to an urgent request, such as a bet or a payment. If it takes too long, the connection may be
 * dead, so the table reconnects and gets a new snapshot.
 */
export async function awaitUrgentResponse(table: TableSession, request: Promise<Reply>) {
  const { boardModel } = table
  // Only reconnect if the board is still the same. A new board means that the table has already reconnected.
  const timeout = table.coreGameHandler.startResponseTimeout(() => table.boardModel === boardModel && table.reconnect())
  const reply = await request
  clearTimeout(timeout)
  return reply
}
