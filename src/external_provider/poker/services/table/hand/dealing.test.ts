import type { TimerFields } from '#poker/services/protocol/hand'
import type { SeatRecord } from '#poker/services/protocol/seats'
import { createTestBoard, OWN_PLAYER, createTestTable } from '../testing/scene'
import { dealingRoutes } from './dealing'
import { timerResponseUpdate } from './turn'

const createSeatRecord = (userId: number, tableIndex: number, fields: Partial<SeatRecord> = {}): SeatRecord => ({
  userId,
  tableIndex: String(tableIndex),
  userName: `p${userId}`,
  tempBetBalance: '95',
  playersCards: 'back_card,back_card',
  d: false,
  sb: false,
  bb: false,
  userFold: false,
  isSitOut: false,
  isReserved: false,
  status: 0,
  ...fields,
})

const dealMessage = {
  action: 'StartGameResponse',
  playGroupId: 813,
  gameType: 1,
  smallBlind: 5,
  bigBlind: 10,
  ante: 1,
  totalPotAmount: 15,
  availableExtraTime: 30,
  showCardDetails: { card1: 1, card2: 0 },
} as const

test('a deal adds the cards, the blinds and the dealer button to the right seats', () => {
  const { board, handleMessage } = createTestTable(
    createTestBoard({ 0: OWN_PLAYER, 3: { userId: 5 }, 4: { userId: 6 } }),
  )
  board.players[3]!.seatModel.isFolded = true
  board.userActions.actionModel.show = true
  const dealer = createSeatRecord(42, 0, { playersCards: 'club_2,club_3', d: true })
  handleMessage(dealingRoutes, {
    ...dealMessage,
    details: { 0: dealer, 1: createSeatRecord(5, 3, { bb: true, betAmount: 10, status: 1 }) },
  })
  expect(board.players[0]).toMatchObject({
    seatModel: { isDealer: true, isLoggedInUser: true },
    showCardInfo: { userId: 42, enabledCardIndexes: [1] },
    timerModel: { reminingExtraTime: 30 },
  })
  expect(board.players[3]).toMatchObject({
    tempBetBalance: 95,
    chipModel: { chipValue: 10 },
    seatModel: { isBigBlind: true, isFolded: false, isWaitingBB: true, isLoggedInUser: false },
    showCardInfo: { userId: 0, enabledCardIndexes: [] },
  })
  expect(board.players[4]!.playerCardModel.cards).toEqual([])
  expect(board).toMatchObject({ potData: { chipValue: 15 }, boardInfo: { playGroupId: 813 }, buyInInfo: { ante: 1 } })
  expect(board.userActions.actionModel.show).toBe(false)
})

test('a deal message without blinds keeps the current blinds', () => {
  const { board, handleMessage } = createTestTable(createTestBoard({ 3: { userId: 5 } }))
  Object.assign(board.buyInInfo, { smallBlind: 1, bigBlind: 2 })
  const details = { 0: createSeatRecord(5, 3, { isReserved: true }) }
  handleMessage(dealingRoutes, { ...dealMessage, smallBlind: null, bigBlind: null, details })
  expect(board.boardInfo).toMatchObject({ smallBlind: 1, bigBlind: 2 })
  expect(board.buyInInfo.blinds).toBe('1/2')
  expect(board.players[3]!.seatModel).toMatchObject({ isReserved: true, isDisableSeat: true })
})

test.each([
  ['one player', [{}], true],
  ['all players sitting out', [{ isSitOut: true }, { isSitOut: true }], true],
  ['two players', [{}, { isSitOut: true }], false],
])('a tournament hand with %s skips the animations: %p', (_who, seats, skipsAnimations) => {
  const { board, handleMessage } = createTestTable(createTestBoard({}, { lobbyId: 2 }))
  const details = Object.fromEntries(seats.map((seat, index) => [index, createSeatRecord(index + 5, index, seat)]))
  handleMessage(dealingRoutes, { ...dealMessage, gameType: 2, details })
  expect(board.skipAnimations).toBe(skipsAnimations)
})

test('a rebuy offer continues while others are dealt in, and ends when its player gets cards', () => {
  const { table, board, handleMessage } = createTestTable(
    createTestBoard({ 0: OWN_PLAYER, 3: { userId: 5 } }, { lobbyId: 2 }),
  )
  Object.assign(table, { pushUpdatesToCore: () => {} })
  const { timerModel } = board.players[3]!
  Object.assign(timerModel, { rebuyTimer: true, timeCounter: 12 })
  const deal = (playGroupId: number, playersCards: string) => {
    const details = { 0: createSeatRecord(42, 0), 1: createSeatRecord(5, 3, { playersCards }) }
    handleMessage(dealingRoutes, { ...dealMessage, playGroupId, gameType: 2, details })
  }
  deal(813, '')
  timerResponseUpdate(board, { tableIndex: 0, userId: 42, loggedInUserId: 42 } as TimerFields)
  expect(timerModel).toMatchObject({ rebuyTimer: true, timeCounter: 12 })
  deal(814, 'back_card,back_card')
  expect(timerModel).toMatchObject({ rebuyTimer: false, timeCounter: 0 })
})

const ownRecord = createSeatRecord(42, 0, { playersCards: 'club_2,club_3' })

test('a player who receives the deal message for watchers first still gets their own cards', () => {
  const { board, handleMessage } = createTestTable(createTestBoard({ 0: OWN_PLAYER, 3: { userId: 5 } }))
  handleMessage(dealingRoutes, {
    ...dealMessage,
    action: 'SpectatorResponse',
    details: { 0: createSeatRecord(42, 0), 1: createSeatRecord(5, 3) },
  })
  handleMessage(dealingRoutes, { ...dealMessage, details: { 0: ownRecord, 1: createSeatRecord(5, 3) } })
  expect(board.players[0]!.playerCardModel.cards.map(({ card }) => card)).toEqual(['club_2', 'club_3'])
})

test('the first deal after a snapshot between two hands clears nothing, even if the hand id is a string', () => {
  const { table, board, handleMessage } = createTestTable(createTestBoard({ 0: OWN_PLAYER }))
  const pushUpdatesToCore = jest.fn()
  Object.assign(table, { pushUpdatesToCore })
  Object.assign(board.boardInfo, { playGroupId: '0' })
  handleMessage(dealingRoutes, { ...dealMessage, details: { 0: createSeatRecord(42, 0) } })
  expect(pushUpdatesToCore).not.toHaveBeenCalled()
})
