import type { NumberLike } from '#poker/core/toNumber'
import type { AvatarFields } from './seats'

export type ChatRecord = AvatarFields & {
  roomId: number
  userName: string
  userId: NumberLike
  message: string
  messageId: NumberLike
  /** Whether the message also appears in a bubble above the sender's seat. */
  chatBubble?: boolean | null
  tableIndex?: number | null
  createdDate: string
}

/** What a moderator has done to the player `userId`, or to the receiving player if `userId` is missing. */
export type Moderation = { userId?: NumberLike | null; isDelete?: boolean; isMute?: boolean; isWarn?: boolean }

export type ChatMessageResponse = ChatRecord & { action: 'ChatMessageResponse' }
export type LoadChatResponse = Moderation & { action: 'LoadChatResponse'; chatHistory?: ChatRecord[] }
export type WarnResponse = Omit<ChatRecord, 'message' | 'chatBubble'> &
  Moderation & { action: 'WarnResponse'; reason: string }
export type MuteResponse = Moderation & { action: 'MuteResponse' }
/** A moderator has deleted messages. `chatHistory` is the complete chat after that. */
export type DeleteResponse = Moderation & { action: 'DeleteResponse'; chatHistory?: ChatRecord[] }

/** A note about another player. */
export type NoteRecord = { name: string; color: NumberLike; message: string }
/** Notes by user name. Look up names with `Object.hasOwn`, because a player can be called "constructor". */
export type NotesByName = Record<string, NoteRecord>
export type PlayerNotesResponse = { action: 'PlayerNotesResponse'; players: NotesByName }

export type SmilyResponse = {
  action: 'SmilyResponse'
  roomId?: number
  gameResponse?: unknown
  /** Some servers leave this out if it is 0. */
  smilyId?: NumberLike
  smilyUserDetails: { tableIndex: NumberLike; userId: NumberLike }[]
}

/** `fromSeatIndex` and `toSeatIndex` are the server's seat numbers. */
export type ThrowObjectResponse = {
  action: 'ThrowObjectResponse'
  fromSeatIndex: NumberLike
  toSeatIndex: NumberLike
  objectId: NumberLike
}

export type PromotionalMessageResponse = {
  action: 'PromotionalMessageResponse'
  messageDesc?: string | null
  messageId?: number | null
}
