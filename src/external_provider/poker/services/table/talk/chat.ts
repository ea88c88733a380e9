import { valuesOf } from '#poker/core/maps'
import { num } from '#poker/core/num'
import { resolveAvatarUrl } from '#poker/core/resolveAvatarUrl'
import { text } from '#shared/text'
import type { ChatLine, LoadChatResponse, Moderation } from '#poker/services/protocol/talk'
import type { ChatMessageModel } from '../board/chatModels'
import { isFilled, type BoardModel } from '../boardModel'
import type { TableRoutes } from '../routes'
import { isOthers } from '../self'
import { plainText } from './plainText'

const KEPT_LINES = 100

export const chatRoutes: TableRoutes = {
  ChatMessageResponse({ boardModel }, message) {
    if (!isFilled(boardModel)) return false
    append(boardModel, lineOf(message, message.message))
  },

  WarnResponse({ boardModel }, message) {
    if (!isFilled(boardModel)) return false
    moderate(boardModel, message)
    // Over the seat it would read as if the player had said it, unless the server names a writer.
    append(boardModel, { ...lineOf(message, message.reason), chatBubble: !!message.userName })
    return { as: 'ChatMessageResponse', extra: message }
  },

  MuteResponse({ boardModel }, message) {
    if (!isFilled(boardModel)) return false
    moderate(boardModel, message)
    return { extra: message }
  },

  DeleteResponse({ boardModel }, message) {
    return loadChatDetails(boardModel, message) && { extra: message }
  },
}

/** Takes the server's whole history; false when it brings none, and the old one stays. */
export function loadChatDetails(board: BoardModel, message: Omit<LoadChatResponse, 'action'> | undefined) {
  if (!isFilled(board) || !message?.chatHistory) return false
  moderate(board, message)
  board.chatHistoryDetails.chatHistory = valuesOf(message.chatHistory).map((line) => ({
    ...lineOf(line, line.message),
    chatBubble: line.chatBubble ?? false,
    tableIndex: line.tableIndex ?? -1,
  }))
  return true
}

/** Whether he may write himself. */
function moderate(board: BoardModel, { userId, isDelete = false, isMute = false, isWarn = false }: Moderation) {
  if (isOthers(userId)) return
  const { chatHistory, userId: before } = board.chatHistoryDetails
  board.chatHistoryDetails = { userId: userId ?? before, chatHistory, isDelete, isMute, isWarn }
}

function append(board: BoardModel, line: ChatMessageModel) {
  const { chatHistory } = board.chatHistoryDetails
  chatHistory.push(line)
  // A loaded history may be longer and keeps its length.
  if (chatHistory.length > KEPT_LINES) chatHistory.shift()
  board.chatDetails = line
}

const lineOf = (line: Omit<ChatLine, 'message'>, words: string): ChatMessageModel => ({
  roomId: line.roomId,
  userName: text(line.userName),
  userId: num(line.userId),
  message: plainText(words),
  avatar: resolveAvatarUrl(line),
  messageId: line.messageId,
  chatBubble: line.chatBubble ?? undefined,
  tableIndex: line.tableIndex ?? undefined,
  createdDate: text(line.createdDate),
})
