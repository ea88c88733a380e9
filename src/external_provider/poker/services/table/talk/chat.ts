import { getNonNullValues } from '#poker/core/maps'
import { toNumber } from '#poker/core/toNumber'
import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import { toText } from '#shared/text'
import type { ChatRecord, LoadChatResponse, Moderation } from '#poker/services/protocol/talk'
import type { ChatMessageModel } from '../board/chatModels'
import { hasSnapshot, type BoardModel } from '../boardModel'
import type { TableRoutes } from '../routes'
import { isOtherPlayer } from '../ownUser'
import { truncateUserText } from './truncateUserText'

const MAX_CHAT_MESSAGES = 100

export const chatRoutes = {
  ChatMessageResponse({ boardModel }, message) {
    if (!hasSnapshot(boardModel)) return false
    appendChatMessage(boardModel, toChatMessage(message, message.message))
  },

  WarnResponse({ boardModel }, message) {
    if (!hasSnapshot(boardModel)) return false
    storeChatRestrictions(boardModel, message)
    // Only show a speech bubble if the server names an author. Otherwise, it would look like the player's own message.
    appendChatMessage(boardModel, { ...toChatMessage(message, message.reason), chatBubble: !!message.userName })
    return { as: 'ChatMessageResponse', extra: message }
  },

  MuteResponse({ boardModel }, message) {
    if (!hasSnapshot(boardModel)) return false
    storeChatRestrictions(boardModel, message)
    return { extra: message }
  },

  DeleteResponse({ boardModel }, message) {
    return loadChatDetails(boardModel, message) && { extra: message }
  },
} satisfies TableRoutes

/** Replaces the chat with the server's history. If the message has none, keeps the old chat and returns false. */
export function loadChatDetails(board: BoardModel, message: Omit<LoadChatResponse, 'action'> | undefined) {
  if (!hasSnapshot(board) || !message?.chatHistory) return false
  storeChatRestrictions(board, message)
  board.chatHistoryDetails.chatHistory = getNonNullValues(message.chatHistory).map((record) => ({
    ...toChatMessage(record, record.message),
    chatBubble: record.chatBubble ?? false,
    tableIndex: record.tableIndex ?? -1,
  }))
  return true
}

/** Stores whether the signed-in player has been warned, muted or had messages deleted. */
function storeChatRestrictions(
  board: BoardModel,
  { userId, isDelete = false, isMute = false, isWarn = false }: Moderation,
) {
  if (isOtherPlayer(userId)) return
  const { chatHistory, userId: previousUserId } = board.chatHistoryDetails
  board.chatHistoryDetails = { userId: userId ?? previousUserId, chatHistory, isDelete, isMute, isWarn }
}

function appendChatMessage(board: BoardModel, message: ChatMessageModel) {
  const { chatHistory } = board.chatHistoryDetails
  chatHistory.push(message)
  // Remove only one message, so that a longer history from the server isn't cut down to the limit.
  if (chatHistory.length > MAX_CHAT_MESSAGES) chatHistory.shift()
  board.chatDetails = message
}

const toChatMessage = (record: Omit<ChatRecord, 'message'>, text: string): ChatMessageModel => ({
  roomId: record.roomId,
  userName: toText(record.userName),
  userId: toNumber(record.userId),
  message: truncateUserText(text),
  avatar: resolveAvatarUrl(record),
  messageId: record.messageId,
  chatBubble: record.chatBubble ?? undefined,
  tableIndex: record.tableIndex ?? undefined,
  createdDate: toText(record.createdDate),
})
