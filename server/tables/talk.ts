import { toNumber } from '#poker/core/toNumber'
import type {
  ChatRecord,
  LoadChatResponse,
  PlayerNotesResponse,
  SmilyResponse,
  ThrowObjectResponse,
} from '#poker/services/protocol/talk'
import type { Account } from '../accounts'
import type { CashTable } from './CashTable'

const MAX_TEXT_LENGTH = 500
const MAX_CHAT_MESSAGES = 100
/** One day. */
const MAX_MUTE_SECONDS = 86_400
const MODERATOR_BUTTON = { WARN: 1, DELETE: 2 }

const toTrimmedText = (value: unknown, maxLength = MAX_TEXT_LENGTH) =>
  typeof value === 'string' ? value.trim().slice(0, maxLength) : ''

/** Adds a chat message with the next id, and removes the oldest message if there are too many. */
function addChatMessage(table: CashTable, chatMessage: Omit<ChatRecord, 'roomId' | 'messageId' | 'createdDate'>) {
  const { roomId, chat } = table
  const messageId = (Number(chat.at(-1)?.messageId) || 0) + 1
  const record: ChatRecord = { roomId, ...chatMessage, messageId, createdDate: new Date().toISOString() }
  chat.push(record)
  if (chat.length > MAX_CHAT_MESSAGES) chat.shift()
  return record
}

const isMuted = (table: CashTable, userId: number) => (table.mutedUntil.get(userId) ?? 0) > Date.now()
const getModerationFields = (table: CashTable, userId: number) => ({
  userId,
  isDelete: false,
  isMute: isMuted(table, userId),
  isWarn: false,
})

export function sendChatMessage(table: CashTable, account: Account, text: unknown) {
  const { userId, userName, avatarNumber } = account
  const message = toTrimmedText(text)
  if (message === '' || isMuted(table, userId)) return
  const seat = table.findPlayer(userId)?.seat ?? -1
  const chatMessage = addChatMessage(table, {
    userName,
    userId,
    avatarNumber,
    message,
    chatBubble: seat >= 0,
    tableIndex: seat,
  })
  table.broadcast({ action: 'ChatMessageResponse', ...chatMessage })
}

export const getChatHistory = (table: CashTable, { userId }: Account): LoadChatResponse => ({
  action: 'LoadChatResponse',
  chatHistory: table.chat,
  ...getModerationFields(table, userId),
})

export type ModeratorAction = {
  userId?: unknown
  buttonType?: unknown
  reason?: unknown
  messageId?: unknown
  MuteTime?: unknown
}

/**
 * Warns or mutes a player, or deletes a message. Returns false if `account` isn't a moderator, or for a warning to a
 * player who has no message in the chat.
 */
export function handleModeratorAction(table: CashTable, account: Account, action: ModeratorAction): boolean {
  if (!account.isModerator) return false
  const targetId = toNumber(action.userId, -1)
  if (action.buttonType === MODERATOR_BUTTON.DELETE) {
    const index = table.chat.findIndex(({ messageId }) => messageId === toNumber(action.messageId, -1))
    if (index >= 0) table.chat.splice(index, 1)
    table.broadcast({ action: 'DeleteResponse', chatHistory: table.chat, ...getModerationFields(table, targetId) })
    return true
  }
  if (action.buttonType !== MODERATOR_BUTTON.WARN) {
    mutePlayer(table, targetId, Math.min(MAX_MUTE_SECONDS, toNumber(action.MuteTime)) * 1000)
    return true
  }
  if (!table.chat.some(({ userId }) => userId === targetId)) return false
  // Without a name, because the message comes from the operator.
  const { message: reason, ...warning } = addChatMessage(table, {
    userId: targetId,
    userName: '',
    message: toTrimmedText(action.reason),
  })
  table.broadcast({ action: 'WarnResponse', ...warning, reason, ...getModerationFields(table, targetId), isWarn: true })
  return true
}

/** Mutes a player for a while. Notifies the player now, and when they can write again. */
function mutePlayer(table: CashTable, targetId: number, durationMs: number) {
  const notifyPlayer = () => table.sendTo(targetId, { action: 'MuteResponse', ...getModerationFields(table, targetId) })
  const until = Date.now() + durationMs
  table.mutedUntil.set(targetId, until)
  notifyPlayer()
  table.runAfter(durationMs, () => {
    // The player may have been muted again in the meantime.
    if (table.mutedUntil.get(targetId) !== until) return
    table.mutedUntil.delete(targetId)
    notifyPlayer()
  })
}

/** Sends an emoji to all other viewers, and returns the same message as the response. */
export function broadcastEmoji(table: CashTable, { userId }: Account, smilyId: unknown): SmilyResponse | undefined {
  const player = table.findPlayer(userId)
  if (!player || player.reservation || !Number.isInteger(smilyId)) return undefined
  const message: SmilyResponse = {
    action: 'SmilyResponse',
    gameResponse: 'Success',
    smilyId: smilyId as number,
    smilyUserDetails: [{ tableIndex: player.seat, userId }],
  }
  table.broadcast(message, userId)
  return message
}

export function throwObject(
  table: CashTable,
  { userId }: Account,
  toSeat: unknown,
  objectId: unknown,
): ThrowObjectResponse | undefined {
  const player = table.findPlayer(userId)
  const target = table.players.find(({ seat }) => seat === toNumber(toSeat, -1))
  const objectNumber = toNumber(objectId, NaN)
  if (!player || player.reservation || !target || target === player || !Number.isInteger(objectNumber)) return undefined
  const message: ThrowObjectResponse = {
    action: 'ThrowObjectResponse',
    fromSeatIndex: player.seat,
    toSeatIndex: target.seat,
    objectId: objectNumber,
  }
  table.broadcast(message, userId)
  return message
}

/** Maximum number of notes per player, because every snapshot of a table contains all of them. */
const MAX_NOTES = 100

/** Saves a note about another player. Only the player who wrote it can see it. */
export function saveNote(table: CashTable, account: Account, userName: unknown, color: unknown, message: unknown) {
  const name = toTrimmedText(userName, 60)
  const { notes } = account
  if (name === '' || (!(name in notes) && Object.keys(notes).length >= MAX_NOTES)) return
  notes[name] = { name, color: toTrimmedText(color, 20), message: toTrimmedText(message) }
  const response: PlayerNotesResponse = { action: 'PlayerNotesResponse', players: notes }
  table.sendTo(account.userId, response)
}
