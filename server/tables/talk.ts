import { num } from '#poker/core/num'
import type {
  ChatLine,
  LoadChatResponse,
  PlayerNotesResponse,
  SmilyResponse,
  ThrowObjectResponse,
} from '#poker/services/protocol/talk'
import type { Account } from '../accounts'
import type { CashTable } from './CashTable'

const LONGEST_TEXT = 500
const LINES_KEPT = 100
/** In seconds: a day. */
const LONGEST_MUTE = 86_400
const BUTTON = { WARN: 1, DELETE: 2 }

const textOf = (value: unknown, longest = LONGEST_TEXT) =>
  typeof value === 'string' ? value.trim().slice(0, longest) : ''

/** Adds a line under a number of its own; the oldest one goes. */
function keep(table: CashTable, line: Omit<ChatLine, 'roomId' | 'messageId' | 'createdDate'>) {
  const { roomId, chat } = table
  const messageId = (Number(chat.at(-1)?.messageId) || 0) + 1
  const kept: ChatLine = { roomId, ...line, messageId, createdDate: new Date().toISOString() }
  chat.push(kept)
  if (chat.length > LINES_KEPT) chat.shift()
  return kept
}

const isMuted = (table: CashTable, userId: number) => (table.muted.get(userId) ?? 0) > Date.now()
const moderation = (table: CashTable, userId: number) => ({
  userId,
  isDelete: false,
  isMute: isMuted(table, userId),
  isWarn: false,
})

export function say(table: CashTable, account: Account, text: unknown) {
  const { userId, userName, avatarNumber } = account
  const message = textOf(text)
  if (message === '' || isMuted(table, userId)) return
  const seat = table.playerOf(userId)?.seat ?? -1
  const line = keep(table, { userName, userId, avatarNumber, message, chatBubble: seat >= 0, tableIndex: seat })
  table.push({ action: 'ChatMessageResponse', ...line })
}

export const chatHistory = (table: CashTable, { userId }: Account): LoadChatResponse => ({
  action: 'LoadChatResponse',
  chatHistory: table.chat,
  ...moderation(table, userId),
})

export type ModeratorAct = {
  userId?: unknown
  buttonType?: unknown
  reason?: unknown
  messageId?: unknown
  MuteTime?: unknown
}

/** Warns about a line, deletes it or mutes its writer. Gives false to anybody but a moderator. */
export function moderate(table: CashTable, account: Account, act: ModeratorAct): boolean {
  if (!account.isModerator) return false
  const target = num(act.userId, -1)
  if (act.buttonType === BUTTON.DELETE) {
    const place = table.chat.findIndex(({ messageId }) => messageId === num(act.messageId, -1))
    if (place >= 0) table.chat.splice(place, 1)
    table.push({ action: 'DeleteResponse', chatHistory: table.chat, ...moderation(table, target) })
    return true
  }
  if (act.buttonType !== BUTTON.WARN) {
    mute(table, target, Math.min(LONGEST_MUTE, num(act.MuteTime)) * 1000)
    return true
  }
  if (!table.chat.some(({ userId }) => userId === target)) return false
  // Without a name it is the house that speaks.
  const { message: reason, ...warning } = keep(table, { userId: target, userName: '', message: textOf(act.reason) })
  table.push({ action: 'WarnResponse', ...warning, reason, ...moderation(table, target), isWarn: true })
  return true
}

/** The player is told when he may not write, and again when he may. */
function mute(table: CashTable, target: number, ms: number) {
  const tell = () => table.tell(target, { action: 'MuteResponse', ...moderation(table, target) })
  const until = Date.now() + ms
  table.muted.set(target, until)
  tell()
  table.after(ms, () => {
    // He may have been muted again meanwhile.
    if (table.muted.get(target) !== until) return
    table.muted.delete(target)
    tell()
  })
}

/** The answer goes to whoever sent it, and the same to everybody else. */
export function showEmoji(table: CashTable, { userId }: Account, smilyId: unknown): SmilyResponse | undefined {
  const player = table.playerOf(userId)
  if (!player || player.reservation || !Number.isInteger(smilyId)) return undefined
  const message: SmilyResponse = {
    action: 'SmilyResponse',
    gameResponse: 'Success',
    smilyId: smilyId as number,
    smilyUserDetails: [{ tableIndex: player.seat, userId }],
  }
  table.push(message, userId)
  return message
}

export function throwObject(
  table: CashTable,
  { userId }: Account,
  toSeat: unknown,
  objectId: unknown,
): ThrowObjectResponse | undefined {
  const player = table.playerOf(userId)
  const target = table.players.find(({ seat }) => seat === num(toSeat, -1))
  const thrown = num(objectId, NaN)
  if (!player || player.reservation || !target || target === player || !Number.isInteger(thrown)) return undefined
  const message: ThrowObjectResponse = {
    action: 'ThrowObjectResponse',
    fromSeatIndex: player.seat,
    toSeatIndex: target.seat,
    objectId: thrown,
  }
  table.push(message, userId)
  return message
}

/** Each picture of a table brings them all along. */
const MOST_NOTES = 100

/** Keeps a note about another player, for its writer alone. */
export function takeNote(table: CashTable, account: Account, userName: unknown, color: unknown, message: unknown) {
  const name = textOf(userName, 60)
  const { notes } = account
  if (name === '' || (!(name in notes) && Object.keys(notes).length >= MOST_NOTES)) return
  notes[name] = { name, color: textOf(color, 20), message: textOf(message) }
  const answer: PlayerNotesResponse = { action: 'PlayerNotesResponse', players: notes }
  table.tell(account.userId, answer)
}
