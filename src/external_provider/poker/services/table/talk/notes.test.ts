import { StaticKey } from '#poker/core/StaticKey'
import { createTestBoard, OWN_PLAYER, createTestTable } from '../testing/scene'
import { notesRoutes } from './notes'

const createScene = () => createTestTable(createTestBoard({ 4: OWN_PLAYER, 2: { userId: 5, userName: '__proto__' } }))

test('a note is stored for a player with any name, and the colour "0" means none', () => {
  const { board, handleMessage } = createScene()
  const players = JSON.parse(
    '{"__proto__":{"name":"x","color":"0","message":"bluffs"},"constructor":{"color":"#1569BF"}}',
  )
  handleMessage(notesRoutes, { action: 'PlayerNotesResponse', players })
  expect(board.players[2]!.playerNotes).toEqual({
    name: '__proto__',
    info: { name: 'x', color: '', message: 'bluffs' },
  })
  expect(Object.keys(board.playerNotesDetails)).toEqual(['__proto__', 'constructor'])
  expect(board.playerNotesDetails.constructor).toMatchObject({ info: { color: '#1569BF' } })
})

test('emoji are shown at the right seats, in the order in which they were sent', () => {
  const { events, handleMessage } = createScene()
  const smilyUserDetails = [
    { tableIndex: '4', userId: '42' },
    { tableIndex: 9, userId: 6 },
    { tableIndex: 2, userId: 5 },
  ]
  expect(handleMessage(notesRoutes, { action: 'SmilyResponse', smilyId: 3, smilyUserDetails })).toBe(false)
  expect(events.map(([name]) => name)).toEqual(['showEmoji_4', 'showEmoji_2'])
  expect(events[0]![1]).toMatchObject({ userId: 42, smilyId: 3, showEmoji: true })
})

test('an emoji is only thrown between two seats of this table', () => {
  const { events, handleMessage } = createScene()
  StaticKey.BOARD_PLAYER_POSITION = {}
  handleMessage(notesRoutes, { action: 'ThrowObjectResponse', fromSeatIndex: 4, toSeatIndex: 2, objectId: 1 })
  StaticKey.BOARD_PLAYER_POSITION = { 6: { 2: { x: 1, y: 2 }, 4: { x: 3, y: 4 } } } as never
  handleMessage(notesRoutes, { action: 'ThrowObjectResponse', fromSeatIndex: 7, toSeatIndex: 2, objectId: 1 })
  handleMessage(notesRoutes, { action: 'ThrowObjectResponse', fromSeatIndex: 4, toSeatIndex: 2, objectId: 1 })
  expect(events).toEqual([
    ['showThrowableEmoji', { start: { x: 3, y: 4 }, end: { x: 1, y: 2 }, from: 4, to: 2, emojiId: 1 }],
  ])
})
