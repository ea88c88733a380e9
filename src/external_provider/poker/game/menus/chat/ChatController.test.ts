import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { ChatMessageModel } from '#poker/services/table/board/chatModels'
import { createEmptyBoard } from '#poker/services/table/boardModel'
import { createTestBoard, recordRequests, OWN_PLAYER, createTestTable } from '#poker/services/table/testing/scene'
import { ChatController, ModeratorAction } from './ChatController'
import { formatMessageTime, getAuthorName } from './messageTexts'
import { validateWarningReason } from './validateWarningReason'

const createMessage = (message: string) => ({ message, userId: 5, messageId: 1 }) as ChatMessageModel

function startChat() {
  const { table, board } = createTestTable(createTestBoard({ 0: OWN_PLAYER }))
  const { requests } = recordRequests(table, ['sendChatMsg', 'sendSubAdminActions'])
  const controller = new ChatController(table, 7)
  const stop = controller.start()
  return { table, board, requests, controller, stop, view: () => controller.view.current }
}
const createHistory = (isMute = false, ...chatHistory: ChatMessageModel[]) => ({
  ...createEmptyBoard().chatHistoryDetails,
  chatHistory,
  isMute,
})

beforeEach(() => {
  jest.useFakeTimers()
  void StaticKey.languageChangeUpdate()
})

test('the chat opens with the message history and updates when messages are sent or deleted', () => {
  const { table, view, stop } = startChat()
  table.emit(PokerEventNames.CHAT_UPDATE, [createMessage('too early')])
  expect(view().messages).toBeUndefined()
  const history = [createMessage('Hello')]
  table.emit(PokerEventNames.GET_CHAT, createHistory(false, ...history))
  table.emit(PokerEventNames.CHAT_UPDATE, [...history, createMessage('Hi')])
  expect(view().messages).toHaveLength(2)
  table.emit(PokerEventNames.DELETE_RESPONSE, createHistory())
  expect(view().messages).toEqual([])
  stop()
  table.emit(PokerEventNames.CHAT_UPDATE, history)
  expect([view().messages, jest.getTimerCount()]).toEqual([[], 0])
})

test('the chat shows the messages received so far if the history does not arrive within 15 seconds', () => {
  const { board, view } = startChat()
  board.chatHistoryDetails.chatHistory = [createMessage('Hello')]
  jest.advanceTimersByTime(15_000)
  expect(view().messages).toEqual([createMessage('Hello')])
})

test('a muted player cannot send chat messages until unmuted', () => {
  const { table, controller, requests } = startChat()
  table.emit(PokerEventNames.GET_CHAT, createHistory(true))
  void controller.sendChatMessage('Hello')
  table.emit(PokerEventNames.MUTE_RESPONSE, createHistory(false))
  void controller.sendChatMessage('Hi')
  expect(requests).toEqual([['sendChatMsg', 'Hi', 7]])
})

test('a chat moderator has to confirm each action, and to give a reason for a warning', () => {
  const { controller, requests, view } = startChat()
  controller.openMenu(createMessage('!?'), 40)
  controller.chooseAction(ModeratorAction.WARN, 'Warn')
  expect(view()).toEqual({ isMute: false, warnedMessage: createMessage('!?') })
  controller.sendWarnRequest('Be kind')
  expect(view().pendingAction).toMatchObject({ btnName: 'warn' })
  expect(requests).toEqual([])
  controller.confirmAction()

  controller.openMenu(createMessage('??'), 40)
  controller.chooseAction(ModeratorAction.MUTE, 'Mute')
  controller.closeConfirmation()
  controller.confirmAction()
  expect(requests).toEqual([['sendSubAdminActions', createMessage('!?'), 1, 'Be kind']])
})

test.each([
  ['Be kind,\n\tplease.', undefined],
  ['a'.repeat(99), undefined],
  ['a'.repeat(100), 'Maximum length of characters exceeded 100.'],
  ['no 🙂', 'Emojis and other characters are restricted.'],
  ['café', 'Emojis and other characters are restricted.'],
  ['and/or', 'Emojis and other characters are restricted.'],
])('the reason %p for a chat warning gets the error %p', (text, refusal) =>
  expect(validateWarningReason(text)).toBe(refusal),
)

test('chat messages are from "You", an opponent with a masked name, or "Admin"', () => {
  createTestBoard({})
  expect(getAuthorName({ userId: '42', userName: 'Ada' })).toBe('You')
  expect(getAuthorName({ userId: 5, userName: 'Thomas' })).toMatch(/^T\*+s$/)
  expect(getAuthorName({ userId: 42, userName: '' })).toBe('Admin')
})

test('chat messages show the time in the local time zone and 12-hour format', () => {
  expect(formatMessageTime(new Date(2026, 0, 1, 0, 5).toISOString())).toBe('12:05 AM')
  expect(formatMessageTime(`${new Date(2026, 0, 1, 21, 30).getTime()}`)).toBe('09:30 PM')
  expect(formatMessageTime('')).toBe('')
})
