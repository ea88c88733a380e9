import { num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import type { ChatMessageModel } from '#poker/services/table/board/chatModels'
import { clockText, maskOpponentPlayerName } from '#poker/core/shortTexts'
import { isOwn } from '#poker/services/table/self'

type Writer = Pick<ChatMessageModel, 'userId' | 'userName'>

/** What has no name comes from the house, even when it is about the player. */
export const isMine = ({ userId, userName }: Writer) => userName !== '' && isOwn(userId)

export function writerOf(writer: Writer) {
  const { you, admin } = StaticKey.LOCALE_DATA.popup_content.chat
  if (!writer.userName) return admin
  return isMine(writer) ? you : maskOpponentPlayerName(writer.userName)
}

/** "09:05 PM" where the player is; the stamp is a date or its milliseconds. */
export function timeOf(createdDate: string) {
  const date = new Date(num(createdDate) || createdDate)
  return Number.isNaN(date.getTime()) ? '' : clockText(date)
}
