import type { InitResponse } from '#poker/services/protocol/initResponse'
import type { SeatRecord } from '#poker/services/protocol/seats'
import { dealingRoutes } from './hand/dealing'
import { generateInitResponseModelData } from './initResponse'
import { seatingRoutes } from './seats/seating'
import { createTestBoard, createTestTable } from './testing/scene'

/** A player with a different value than an empty seat in every field that all three messages fill in the same way. */
const record: Required<SeatRecord> = {
  tableIndex: 3,
  userId: 5,
  userName: 'Bert',
  avatarNumber: 7,
  avatarImage: '',
  tempBetBalance: 95,
  playersCards: 'back_card,back_card',
  d: true,
  sb: true,
  bb: true,
  isSitOut: true,
  isReserved: false,
  betAmount: 0,
  userFold: false,
  status: 0,
  lastAction: '',
}

test.each([
  ['a join', seatingRoutes, { action: 'UserJoinActionResponse', ...record }],
  ['a deal', dealingRoutes, { action: 'SpectatorResponse', details: { 0: record } }],
] as const)('%s shows a player in the same way as a snapshot', (_message, routes, message) => {
  const { board, handleMessage } = createTestTable(createTestBoard({}))
  handleMessage(routes, message)
  const snapshot = { action: 'InitResponse', maxPlayers: 6, spectators: { details: { 0: record } } } as object
  const expected = generateInitResponseModelData(snapshot as InitResponse, 1).players[3]!
  expect(board.players[3]).toEqual({
    ...expected,
    playerCardModel: { ...expected.playerCardModel, cardStatus: expect.any(Number) as number },
    // Deals don't change the notes, and only joins set whose cards can be shown.
    playerNotes: expect.anything() as object,
    showCardInfo: expect.anything() as object,
  })
})
