import { toNumber } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import type { ChatMessageModel } from '#poker/services/table/board/chatModels'
import { formatClockTime, maskOpponentPlayerName } from '#poker/core/formatText'
import { isOwnUserId } from '#poker/services/table/ownUser'

type MessageAuthor = Pick<ChatMessageModel, 'userId' | 'userName'>

/**
 * Returns whether the signed-in player wrote a message. Messages without a user name are from the operator, even if
 * they have the player's id.
 */
export const isOwnMessage = ({ userId, userName }: MessageAuthor) => userName !== '' && isOwnUserId(userId)

export function getAuthorName(author: MessageAuthor) {
  const { you, admin } = StaticKey.LOCALE_DATA.popup_content.chat
  if (!author.userName) return admin
  return isOwnMessage(author) ? you : maskOpponentPlayerName(author.userName)
}

/** Formats a message's time as "09:05 PM" in local time. `createdDate` is a date string or a time in milliseconds. */
export function formatMessageTime(createdDate: string) {
  const date = new Date(toNumber(createdDate) || createdDate)
  return Number.isNaN(date.getTime()) ? '' : formatClockTime(date)
}
