import type { Num } from '#poker/core/num'
import type { AvatarFields } from './seats'

/** One line of the table's chat. */
export type ChatLine = AvatarFields & {
  roomId: number
  userName: string
  userId: Num
  message: string
  messageId: Num
  /** Also shown as a bubble over the writer's seat. */
  chatBubble?: boolean | null
  tableIndex?: number | null
  createdDate: string
}

/** How the moderators treat the receiver. */
export type Moderation = { userId?: Num | null; isDelete?: boolean; isMute?: boolean; isWarn?: boolean }

export type ChatMessageResponse = ChatLine & { action: 'ChatMessageResponse' }
export type LoadChatResponse = Moderation & { action: 'LoadChatResponse'; chatHistory?: ChatLine[] }
export type WarnResponse = Omit<ChatLine, 'message' | 'chatBubble'> &
  Moderation & { action: 'WarnResponse'; reason: string }
export type MuteResponse = Moderation & { action: 'MuteResponse' }
/** Brings the whole list as it is after the deletion. */
export type DeleteResponse = Moderation & { action: 'DeleteResponse'; chatHistory?: ChatLine[] }

/** A note about another player. */
export type NoteRecord = { name: string; color: Num; message: string }
/** By user name; a player may be called "constructor". */
export type NotesByName = Record<string, NoteRecord>
export type PlayerNotesResponse = { action: 'PlayerNotesResponse'; players: NotesByName }

export type SmilyResponse = {
  action: 'SmilyResponse'
  roomId?: number
  gameResponse?: unknown
  smilyId: Num
  smilyUserDetails: { tableIndex: Num; userId: Num }[]
}

/** Both seats are the server's seat numbers. */
export type ThrowObjectResponse = {
  action: 'ThrowObjectResponse'
  fromSeatIndex: Num
  toSeatIndex: Num
  objectId: Num
}

export type PromotionalMessageResponse = {
  action: 'PromotionalMessageResponse'
  messageDesc?: string | null
  messageId?: number | null
}
