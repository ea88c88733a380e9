import type { NumberLike } from '#poker/core/toNumber'
import type { LoadChatResponse } from '#poker/services/protocol/talk'
import { showTableNotice } from '#poker/services/uiEvents'
import { readMessage } from '#poker/services/transport/readMessage'
import type { ChatMessageModel } from '../board/chatModels'
import { findOwnSeat } from '../players'
import { getOwnUserId } from '../ownUser'
import type { TableSession } from '../session'
import { loadChatDetails } from '../talk/chat'
import { getErrorMessage } from '../toast'

export const loadAllChats = (table: TableSession, ids: { roomId: NumberLike; userId: NumberLike }) =>
  table.send('LoadChatRequest', ids, (reply) => {
    if (loadChatDetails(table.boardModel, readMessage<LoadChatResponse>(reply)))
      table.pushUpdatesToCore('LoadChatResponse', reply)
  })

const WARN_BUTTON = 1
const DELETE_BUTTON = 2

type ModeratedMessage = Pick<ChatMessageModel, 'roomId' | 'userId' | 'messageId'>

/** Moderates a chat message. `buttonType` 1 warns the author, 2 deletes the message, 3 mutes the author. */
export function sendSubAdminActions(
  table: TableSession,
  chatMessage: ModeratedMessage,
  buttonType: number,
  reason = '',
) {
  const { userId, messageId } = chatMessage
  const target = { roomId: Number(chatMessage.roomId), userId, buttonType }
  const muteDetails = { reason: 'Muted Chat', message: 'xyz', MuteTime: 120 }
  const details =
    buttonType === WARN_BUTTON
      ? { reason, message: 'Inappropriate language' }
      : buttonType === DELETE_BUTTON
        ? { reason: 'Delete Chat', messageId }
        : muteDetails
  return table.send('ChatManageRequest', { ...target, ...details }, (reply) =>
    table.pushUpdatesToCore('ChatManageResponse', reply),
  )
}

type Complaint = { roomId: NumberLike; userId: NumberLike; message: string }
export const sendContactAdminRequest = (table: TableSession, complaint: Complaint) =>
  table.sendWithoutLobbyId('ContactAdminRequest', { ...complaint, issueType: 'Chat Missusing' }, (reply) => {
    const confirmation = readMessage<{ message?: string }>(reply)?.message || 'Your query updated. Kindly contact admin'
    const text = reply.err ? getErrorMessage(reply) : confirmation
    showTableNotice(text)
  })

export type NoteToSave = { message: string; color: string; userName: string; roomId: NumberLike }

const getShowCardFields = (shownPositions: number[]) => {
  const toFlag = (position: number) => (shownPositions.includes(position) ? 1 : 0)
  return {
    showCardNo1: toFlag(1),
    showCardNo2: toFlag(2),
    showCardNo3: toFlag(3),
    showCardNo4: toFlag(4),
    showCardNo5: toFlag(5),
    showCardNo6: toFlag(6),
  }
}

/** Sends which hole cards the player wants to show, counted from 1. An empty response means that none are shown. */
export const sendShowCardRequest = (table: TableSession, roomId: NumberLike, shownPositions: number[]) =>
  table.sendWithoutLobbyId('ShowCardRequest', { roomId, ...getShowCardFields(shownPositions) }, (reply) => {
    const noCards = { action: 'ShowCardResponse', roomId, ...getShowCardFields([]), userId: getOwnUserId() }
    table.responseAccumulator(reply.data === '' ? { data: { result: 'Success', classObj: noCards } } : reply)
  })

/** Requests the rabbit cards: the board cards that would have been dealt. Does nothing if the player has no seat. */
export function sendRabbitRequest(table: TableSession, roomId: NumberLike) {
  const seat = findOwnSeat(table.boardModel)
  if (!seat) return undefined
  const { tableIndex } = seat
  return table.sendWithoutLobbyId('PlayerRabbitRequest', {
    userId: getOwnUserId(),
    roomId,
    tableIndex,
    checkRabbit: true,
  })
}

export const sendChatMsg = (table: TableSession, message: string, roomId: NumberLike) =>
  table.send('ChatMessageRequest', { message, roomId })
export const sendPlayerNotesRequest = (table: TableSession, note: NoteToSave) =>
  table.send('PlayerNotesRequest', { ...note, type: 'add', clickAction: 'ADD_PLAYER' })
export const sendEmojiRequest = (table: TableSession, smilyId: NumberLike) =>
  table.sendWithoutLobbyId('SmilyRequest', { smilyId }, table.responseAccumulator)
/** Throws an emoji at another seat. Both indexes are the server's seat numbers. */
export const sendThrowableEmojiRequest = (
  table: TableSession,
  fromSeatIndex: number,
  toSeatIndex: number,
  objectId: NumberLike,
) => table.sendWithoutLobbyId('ThrowObjectRequest', { fromSeatIndex, toSeatIndex, objectId }, table.responseAccumulator)
