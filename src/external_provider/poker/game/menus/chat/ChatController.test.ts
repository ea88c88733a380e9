import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { ChatMessageModel } from '#poker/services/table/board/chatModels'
import { emptyBoard } from '#poker/services/table/boardModel'
import { boardWith, keepRequests, OWN, tableWith } from '#poker/services/table/testing/scene'
import { ChatController, ModeratorAct } from './ChatController'
import { timeOf, writerOf } from './lineTexts'
import { refusalOf } from './reasonText'

const line = (message: string) => ({ message, userId: 5, messageId: 1 }) as ChatMessageModel

function chat() {
  const { table, board } = tableWith(boardWith({ 0: OWN }))
  const { asked } = keepRequests(table, ['sendChatMsg', 'sendSubAdminActions'])
  const controller = new ChatController(table, 7)
  const stop = controller.start()
  return { table, board, asked, controller, stop, view: () => controller.view.current }
}
const record = (isMute = false, ...chatHistory: ChatMessageModel[]) => ({
  ...emptyBoard().chatHistoryDetails,
  chatHistory,
  isMute,
})

beforeEach(() => {
  jest.useFakeTimers()
  void StaticKey.languageChangeUpdate()
})

test('the chat opens with its history and follows what is said and deleted', () => {
  const { table, view, stop } = chat()
  table.emit(PokerEventNames.CHAT_UPDATE, [line('too early')])
  expect(view().lines).toBeUndefined()
  const history = [line('Hello')]
  table.emit(PokerEventNames.GET_CHAT, record(false, ...history))
  table.emit(PokerEventNames.CHAT_UPDATE, [...history, line('Hi')])
  expect(view().lines).toHaveLength(2)
  table.emit(PokerEventNames.DELETE_RESPONSE, record())
  expect(view().lines).toEqual([])
  stop()
  table.emit(PokerEventNames.CHAT_UPDATE, history)
  expect([view().lines, jest.getTimerCount()]).toEqual([[], 0])
})

test('a history that never comes leaves the one that is known', () => {
  const { board, view } = chat()
  board.chatHistoryDetails.chatHistory = [line('Hello')]
  jest.advanceTimersByTime(15_000)
  expect(view().lines).toEqual([line('Hello')])
})

test('who is muted says nothing until he may again', () => {
  const { table, controller, asked } = chat()
  table.emit(PokerEventNames.GET_CHAT, record(true))
  void controller.say('Hello')
  table.emit(PokerEventNames.MUTE_RESPONSE, record(false))
  void controller.say('Hi')
  expect(asked).toEqual([['sendChatMsg', 'Hi', 7]])
})

test('a moderator is asked before he acts, and gives a reason for a warning', () => {
  const { controller, asked, view } = chat()
  controller.openMenu(line('!?'), 40)
  controller.choose(ModeratorAct.WARN, 'Warn')
  expect(view()).toEqual({ isMute: false, warned: line('!?') })
  controller.sendWarnRequest('Be kind')
  expect(view().question).toMatchObject({ btnName: 'warn' })
  expect(asked).toEqual([])
  controller.confirm()

  controller.openMenu(line('??'), 40)
  controller.choose(ModeratorAct.MUTE, 'Mute')
  controller.closeQuestion()
  controller.confirm()
  expect(asked).toEqual([['sendSubAdminActions', line('!?'), 1, 'Be kind']])
})

test.each([
  ['Be kind,\n\tplease.', undefined],
  ['a'.repeat(99), undefined],
  ['a'.repeat(100), 'Maximum length of characters exceeded 100.'],
  ['no 🙂', 'Emojis and other characters are restricted.'],
  ['café', 'Emojis and other characters are restricted.'],
  ['and/or', 'Emojis and other characters are restricted.'],
])('a reason of %p is refused with %p', (text, refusal) => expect(refusalOf(text)).toBe(refusal))

test('lines name the player himself, mask the others and know the house', () => {
  boardWith({})
  expect(writerOf({ userId: '42', userName: 'Ada' })).toBe('You')
  expect(writerOf({ userId: 5, userName: 'Thomas' })).toMatch(/^T\*+s$/)
  expect(writerOf({ userId: 42, userName: '' })).toBe('Admin')
})

test('times are those of the player, in twelve hours', () => {
  expect(timeOf(new Date(2026, 0, 1, 0, 5).toISOString())).toBe('12:05 AM')
  expect(timeOf(`${new Date(2026, 0, 1, 21, 30).getTime()}`)).toBe('09:30 PM')
  expect(timeOf('')).toBe('')
})
