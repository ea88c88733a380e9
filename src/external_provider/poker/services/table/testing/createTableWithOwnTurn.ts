import type { Envelope, Reply } from '#poker/services/protocol/envelope'
import { GameDataService } from '../GameDataService'
import { createTestBoard, OWN_PLAYER } from './scene'

/**
 * Creates a table where it is the player's turn. A fake server records the requests and responds with `server.reply`.
 */
export function createTableWithOwnTurn({ boardId = '7', data = '' as unknown } = {}) {
  const table = new GameDataService(boardId)
  table.boardModel = createTestBoard({ 0: OWN_PLAYER, 3: { userId: 5 } })
  table.boardModel.userActions.actionModel.show = true
  const requests: Envelope[] = []
  const server: { reply: Reply | Promise<Reply> } = { reply: { err: null, data } }
  const connection = {
    send(envelope: Envelope, onReply?: (reply: Reply) => void): Promise<Reply> {
      requests.push(envelope)
      const { reply } = server
      if (reply instanceof Promise) return reply
      onReply?.(reply)
      return Promise.resolve(reply)
    },
  }
  return { table: Object.assign(table, { connection }), requests, server }
}
