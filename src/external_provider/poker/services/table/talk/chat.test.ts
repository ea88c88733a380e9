import { boardWith, OWN, tableWith } from '../testing/scene'
import { emptyBoard } from '../boardModel'
import { chatRoutes, loadChatDetails } from './chat'

const line = (message: string) => ({
  roomId: 7,
  userName: 'Bo',
  userId: 5,
  message,
  messageId: message,
  createdDate: '12:00',
  avatarNumber: '3',
})
const lines = (count: number) => Array.from({ length: count }, (_, number) => line(`line ${number}`))
const texts = (board: ReturnType<typeof boardWith>) =>
  board.chatHistoryDetails.chatHistory.map(({ message }) => message)

const chatting = () => tableWith(boardWith({ 0: OWN, 2: { userId: 5, userName: 'Bo' } }))

test('the hundred newest lines are kept, a longer loaded history keeps its length', () => {
  const { board, take } = chatting()
  loadChatDetails(board, { chatHistory: lines(150) })
  take(chatRoutes, { action: 'ChatMessageResponse', ...line('new') })
  expect(texts(board)).toHaveLength(150)
  expect([texts(board).at(0), texts(board).at(-1)]).toEqual(['line 1', 'new'])
  expect(board.chatDetails).toMatchObject({ message: 'new', chatBubble: undefined })
})

test('a line is cut to what a phone can draw', () => {
  const { board, take } = chatting()
  take(chatRoutes, { action: 'ChatMessageResponse', ...line('x'.repeat(2000)) })
  expect(board.chatDetails.message).toHaveLength(500)
})

test('a warning is shown over the seat with its reason', () => {
  const { board, take } = chatting()
  const warning = { action: 'WarnResponse', ...line(''), userId: 42, reason: 'Be kind', isWarn: true } as const
  expect(take(chatRoutes, warning)).toEqual({ as: 'ChatMessageResponse', extra: warning })
  expect(board.chatDetails).toMatchObject({ message: 'Be kind', chatBubble: true })
  expect(board.chatHistoryDetails).toMatchObject({ userId: 42, isWarn: true, isMute: false })
})

test('a failed load leaves the chat as it is, an empty one clears it', () => {
  const { board, take } = chatting()
  loadChatDetails(board, { chatHistory: lines(2) })
  expect(loadChatDetails(board, undefined)).toBe(false)
  expect(take(chatRoutes, { action: 'DeleteResponse', isDelete: true })).toBe(false)
  expect(texts(board)).toHaveLength(2)
  expect(take(chatRoutes, { action: 'DeleteResponse', isDelete: true, chatHistory: [] })).toBeTruthy()
  expect(texts(board)).toEqual([])
})

test('muting keeps the lines and the player it was about', () => {
  const { board, take } = chatting()
  loadChatDetails(board, { userId: 42, chatHistory: lines(1) })
  take(chatRoutes, { action: 'MuteResponse', isMute: true })
  expect(board.chatHistoryDetails).toMatchObject({ userId: 42, isMute: true, isDelete: false })
  expect(texts(board)).toEqual(['line 0'])
})

test('talk that arrives while the table is not known is dropped', () => {
  const { take, board } = tableWith(emptyBoard())
  expect(take(chatRoutes, { action: 'ChatMessageResponse', ...line('late') })).toBe(false)
  expect(texts(board)).toEqual([])
})
