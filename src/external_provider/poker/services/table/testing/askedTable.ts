import type { Envelope, Reply } from '#poker/services/protocol/envelope'
import { GameDataService } from '../GameDataService'
import { boardWith, OWN } from './scene'

/** The player in his turn, at a table whose server answers as told, at once or later, and keeps what it was asked. */
export function askedTable({ boardId = '7', data = '' as unknown } = {}) {
  const table = new GameDataService(boardId)
  table.boardModel = boardWith({ 0: OWN, 3: { userId: 5 } })
  table.boardModel.userActions.actionModel.show = true
  const asked: Envelope[] = []
  const server: { answer: Reply | Promise<Reply> } = { answer: { err: null, data } }
  const connection = {
    send(envelope: Envelope, read?: (reply: Reply) => void): Promise<Reply> {
      asked.push(envelope)
      const { answer } = server
      if (answer instanceof Promise) return answer
      read?.(answer)
      return Promise.resolve(answer)
    },
  }
  return { table: Object.assign(table, { connection }), asked, server }
}
