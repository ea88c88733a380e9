import type { Num } from '#poker/core/num'
import type { LoadChatResponse } from '#poker/services/protocol/talk'
import { tellAtTables } from '#poker/services/tell'
import { readMessage } from '#poker/services/transport/readMessage'
import type { ChatMessageModel } from '../board/chatModels'
import { ownSeat } from '../players'
import { ownUserId } from '../self'
import type { TableSession } from '../session'
import { loadChatDetails } from '../talk/chat'
import { reasonOf } from '../toast'

export const loadAllChats = (table: TableSession, whose: { roomId: Num; userId: Num }) =>
  table.send('LoadChatRequest', whose, (reply) => {
    if (loadChatDetails(table.boardModel, readMessage<LoadChatResponse>(reply)))
      table.pushUpdatesToCore('LoadChatResponse', reply)
  })

const WARN = 1
const DELETE = 2

type ChatToManage = Pick<ChatMessageModel, 'roomId' | 'userId' | 'messageId'>

/** What a moderator does about a line: 1 warns, 2 deletes, 3 mutes the writer. */
export function sendSubAdminActions(table: TableSession, line: ChatToManage, buttonType: number, reason = '') {
  const { userId, messageId } = line
  const about = { roomId: Number(line.roomId), userId, buttonType }
  const muted = { reason: 'Muted Chat', message: 'xyz', MuteTime: 120 }
  const what =
    buttonType === WARN
      ? { reason, message: 'Inappropriate language' }
      : buttonType === DELETE
        ? { reason: 'Delete Chat', messageId }
        : muted
  return table.send('ChatManageRequest', { ...about, ...what }, (reply) =>
    table.pushUpdatesToCore('ChatManageResponse', reply),
  )
}

type Complaint = { roomId: Num; userId: Num; message: string }
export const sendContactAdminRequest = (table: TableSession, complaint: Complaint) =>
  table.sendPlain('ContactAdminRequest', { ...complaint, issueType: 'Chat Missusing' }, (reply) => {
    const answered = readMessage<{ message?: string }>(reply)?.message || 'Your query updated. Kindly contact admin'
    const text = reply.err ? reasonOf(reply) : answered
    tellAtTables(text)
  })

export type NoteToSave = { message: string; color: string; userName: string; roomId: Num }

const flags = (cards: number[]) => {
  const flag = (card: number) => (cards.includes(card) ? 1 : 0)
  return {
    showCardNo1: flag(1),
    showCardNo2: flag(2),
    showCardNo3: flag(3),
    showCardNo4: flag(4),
    showCardNo5: flag(5),
    showCardNo6: flag(6),
  }
}

/** Chooses the hole cards to show; a server that says nothing shows none. */
export const sendShowCardRequest = (table: TableSession, roomId: Num, cards: number[]) =>
  table.sendPlain('ShowCardRequest', { roomId, ...flags(cards) }, (reply) => {
    const none = { action: 'ShowCardResponse', roomId, ...flags([]), userId: ownUserId() }
    table.responseAccumulator(reply.data === '' ? { data: { result: 'Success', classObj: none } } : reply)
  })

/** Asks for the cards that would have come; for players at the table only. */
export function sendRabbitRequest(table: TableSession, roomId: Num) {
  const seat = ownSeat(table.boardModel)
  if (!seat) return undefined
  const { tableIndex } = seat
  return table.sendPlain('PlayerRabbitRequest', { userId: ownUserId(), roomId, tableIndex, checkRabbit: true })
}

export const sendChatMsg = (table: TableSession, message: string, roomId: Num) =>
  table.send('ChatMessageRequest', { message, roomId })
export const sendPlayerNotesRequest = (table: TableSession, note: NoteToSave) =>
  table.send('PlayerNotesRequest', { ...note, type: 'add', clickAction: 'ADD_PLAYER' })
export const sendEmojiRequest = (table: TableSession, smilyId: Num) =>
  table.sendPlain('SmilyRequest', { smilyId }, table.responseAccumulator)
/** Both seats by the server's numbers. */
export const sendThrowableEmojiRequest = (
  table: TableSession,
  fromSeatIndex: number,
  toSeatIndex: number,
  objectId: Num,
) => table.sendPlain('ThrowObjectRequest', { fromSeatIndex, toSeatIndex, objectId }, table.responseAccumulator)
