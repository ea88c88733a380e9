import { StaticKey } from '#poker/core/StaticKey'
import type { ChatMessageModel } from '#poker/services/table/boardModel'
import { maskOpponentPlayerName } from '#poker/services/table/rowTexts'
import { isOwn } from '#poker/services/table/self'

export function writerOf({ userId, userName }: Pick<ChatMessageModel, 'userId' | 'userName'>) {
  const { you, admin } = StaticKey.LOCALE_DATA.popup_content.chat
  if (!userName) return admin
  return isOwn(userId) ? you : maskOpponentPlayerName(userName)
}

/** "09:05 PM" where the player is. */
export function timeOf(createdDate: string) {
  const date = new Date(createdDate)
  if (Number.isNaN(date.getTime())) return ''
  const twoDigits = (value: number) => String(value).padStart(2, '0')
  const hours = date.getHours()
  return `${twoDigits(hours % 12 || 12)}:${twoDigits(date.getMinutes())} ${hours < 12 ? 'AM' : 'PM'}`
}
