import { createTestBoard, OWN_PLAYER, createTestTable } from '../testing/scene'
import { createEmptyBoard } from '../boardModel'
import { chatRoutes, loadChatDetails } from './chat'

const createChatRecord = (message: string) => ({
  roomId: 7,
  userName: 'Bo',
  userId: 5,
  message,
  messageId: message,
  createdDate: '12:00',
  avatarNumber: '3',
})
const createChatRecords = (count: number) =>
  Array.from({ length: count }, (_, number) => createChatRecord(`line ${number}`))
const getMessages = (board: ReturnType<typeof createTestBoard>) =>
  board.chatHistoryDetails.chatHistory.map(({ message }) => message)

const createChatScene = () => createTestTable(createTestBoard({ 0: OWN_PLAYER, 2: { userId: 5, userName: 'Bo' } }))

test('the newest 100 chat messages are kept, and a longer loaded history keeps its length', () => {
  const { board, handleMessage } = createChatScene()
  loadChatDetails(board, { chatHistory: createChatRecords(150) })
  handleMessage(chatRoutes, { action: 'ChatMessageResponse', ...createChatRecord('new') })
  expect(getMessages(board)).toHaveLength(150)
  expect([getMessages(board).at(0), getMessages(board).at(-1)]).toEqual(['line 1', 'new'])
  expect(board.chatDetails).toMatchObject({ message: 'new', chatBubble: undefined })
})

test('a chat message is cut to 500 characters', () => {
  const { board, handleMessage } = createChatScene()
  handleMessage(chatRoutes, { action: 'ChatMessageResponse', ...createChatRecord('x'.repeat(2000)) })
  expect(board.chatDetails.message).toHaveLength(500)
})

test('a chat warning from a named author is shown in a speech bubble with the reason', () => {
  const { board, handleMessage } = createChatScene()
  const warning = {
    action: 'WarnResponse',
    ...createChatRecord(''),
    userId: 42,
    reason: 'Be kind',
    isWarn: true,
  } as const
  expect(handleMessage(chatRoutes, warning)).toEqual({ as: 'ChatMessageResponse', extra: warning })
  expect(board.chatDetails).toMatchObject({ message: 'Be kind', chatBubble: true })
  expect(board.chatHistoryDetails).toMatchObject({ userId: 42, isWarn: true, isMute: false })
})

test('loading the chat keeps the old messages if it fails, and clears them if the history is empty', () => {
  const { board, handleMessage } = createChatScene()
  loadChatDetails(board, { chatHistory: createChatRecords(2) })
  expect(loadChatDetails(board, undefined)).toBe(false)
  expect(handleMessage(chatRoutes, { action: 'DeleteResponse', isDelete: true })).toBe(false)
  expect(getMessages(board)).toHaveLength(2)
  expect(handleMessage(chatRoutes, { action: 'DeleteResponse', isDelete: true, chatHistory: [] })).toBeTruthy()
  expect(getMessages(board)).toEqual([])
})

test("muting a player keeps the chat messages and the player's id", () => {
  const { board, handleMessage } = createChatScene()
  loadChatDetails(board, { userId: 42, chatHistory: createChatRecords(1) })
  handleMessage(chatRoutes, { action: 'MuteResponse', isMute: true })
  expect(board.chatHistoryDetails).toMatchObject({ userId: 42, isMute: true, isDelete: false })
  expect(getMessages(board)).toEqual(['line 0'])
})

test('a chat message before the first snapshot is ignored', () => {
  const { handleMessage, board } = createTestTable(createEmptyBoard())
  expect(handleMessage(chatRoutes, { action: 'ChatMessageResponse', ...createChatRecord('late') })).toBe(false)
  expect(getMessages(board)).toEqual([])
})
