import type { Reply } from '#poker/services/protocol/envelope'
import type { TableSession } from '../session'

/**
 * For what can't wait: a turn, a seat that is held, money. A line can die without breaking: then a request is on its way
 * for long, and another line shows how the table stands.
 */
export async function answerTo(table: TableSession, request: Promise<Reply>) {
  const { boardModel } = table
  // A line that was found again has brought another board.
  const silence = table.coreGameHandler.awaitAnswer(() => table.boardModel === boardModel && table.reconnect())
  const reply = await request
  clearTimeout(silence)
  return reply
}
