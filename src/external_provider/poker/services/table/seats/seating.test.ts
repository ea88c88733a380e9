import { ChipState } from '#poker/core/TableEnums'
import type { JoinTableResponse, UserSeatActionResponse } from '#poker/services/protocol/seats'
import type { BoardModel } from '../boardModel'
import { hasTableWithAutoOpenBlock, setAutoOpenBlock } from '../openTables/activeTables'
import { generatePlayerCards } from '../players'
import { createTestBoard, OWN_PLAYER, createTestTable } from '../testing/scene'
import { emptyTournamentMessageModel } from '../tournament/notices'
import { seatingRoutes } from './seating'

function createScene(players: Parameters<typeof createTestBoard>[0] = { 3: { userId: 5 } }, lobbyId = 1) {
  const scene = createTestTable(createTestBoard(players, { lobbyId }))
  const join = (userId: number, tableIndex: number, fields: Partial<JoinTableResponse> = {}) =>
    scene.handleMessage(seatingRoutes, {
      action: 'JoinTableResponse',
      userId,
      tableIndex,
      errorCode: 0,
      errorMessage: '',
      tempBetBalance: '100',
      ...fields,
    })
  const seatAction = (
    actionPerformed: UserSeatActionResponse['actionPerformed'],
    userId: number,
    tableIndex: number,
    fields: Partial<UserSeatActionResponse> = {},
  ) =>
    scene.handleMessage(seatingRoutes, {
      action: 'UserSeatActionResponse',
      actionPerformed,
      userId,
      tableIndex,
      header: 0,
      reservedTimer: 30,
      ...fields,
    })
  return { ...scene, join, seatAction }
}

const getSeatOrder = ({ players }: BoardModel) => players.map(({ tableIndex }) => tableIndex).join('')
const getOfferedSeats = ({ players }: BoardModel) =>
  players.filter(({ seatModel }) => seatModel.isTakeSeat).map(({ tableIndex }) => tableIndex)

test('the table is rotated when the signed-in player joins, but not when another player does', () => {
  const { board, join } = createScene()
  join(6, 2)
  expect(getSeatOrder(board)).toBe('012345')
  join(42, 4)
  expect(getSeatOrder(board)).toBe('450123')
  expect(board.players[0]).toMatchObject({ userId: 42, chipModel: { chipState: ChipState.USERJOIN } })
})

test('when the player joins, bets stay in front of the seats and collected bets stay in the pot', () => {
  const { board, join } = createScene()
  Object.assign(board.players[0]!.chipModel, { chipValue: 5, chipState: ChipState.CALL })
  Object.assign(board.players[1]!.chipModel, { chipValue: 5, chipState: ChipState.ROUND })
  join(42, 2)
  expect(board.players.slice(4).map(({ chipModel }) => chipModel.chipValue)).toEqual([5, 0])
})

test("a buy-in response that arrives after the deal keeps the player's cards and blind", () => {
  const { board, join } = createScene()
  board.boardInfo.playGroupId = 812
  const seat = board.players[4]!
  Object.assign(seat, { userId: 42, tempBetBalance: 98, playerCardModel: generatePlayerCards('club_2,club_3') })
  seat.chipModel.chipValue = 2
  join(42, 4, { autoPostBB: 1 })
  expect(board.players[0]).toMatchObject({ userId: 42, tempBetBalance: 98, chipModel: { chipValue: 2 } })
  expect(board.players[0]!.playerCardModel.cards).toHaveLength(2)
  expect(board).toMatchObject({ spectatorTable: false, autobbButton: { active: false }, buyInInfo: { active: false } })
})

test('when a tournament assigns a seat, the player joins once, and later messages only change the stack', () => {
  const { board, handleMessage, events } = createScene({ 3: { userId: 5 } }, 2)
  const receive = (tempBetBalance: number) =>
    handleMessage(seatingRoutes, { action: 'UserJoinActionResponse', userId: 42, tableIndex: 4, tempBetBalance })
  expect(receive(100)).toEqual({ as: 'JoinTableResponse', extra: { userId: 42, tableIndex: 4, errorCode: 0 } })
  expect(receive(150)).toBeUndefined()
  expect(board.players[0]).toMatchObject({ userId: 42, tempBetBalance: 150 })
  // Expect a request for a new snapshot, because only a seated player's snapshot contains the rebuys and add-ons.
  expect(events).toEqual([['refresh']])
})

test('a tournament that the player has left opens automatically again after it seats them at another table', () => {
  const { table: watched, handleMessage } = createScene({ 3: { userId: 5 } }, 2)
  watched.boardId = '55T7'
  setAutoOpenBlock('55T6', 'left')
  handleMessage(seatingRoutes, { action: 'UserJoinActionResponse', userId: 5, tableIndex: 3, tempBetBalance: 100 })
  expect(hasTableWithAutoOpenBlock('left')).toBe(true)
  handleMessage(seatingRoutes, { action: 'UserJoinActionResponse', userId: 42, tableIndex: 4, tempBetBalance: 100 })
  expect(hasTableWithAutoOpenBlock('left')).toBe(false)
})

test('joining a table again clears the old tournament result', () => {
  const { table: session, join } = createScene()
  session.result = emptyTournamentMessageModel()
  join(6, 2)
  expect(session.result).toBeDefined()
  join(42, 4)
  expect(session.result).toBeUndefined()
})

test('joining at an unknown seat does not rotate the table', () => {
  const { board, join } = createScene()
  join(42, 9)
  expect(getSeatOrder(board)).toBe('012345')
})

test('free seats are offered until the player has bought in', () => {
  const { board, join, seatAction } = createScene()
  seatAction('reservedaction', 42, 4)
  expect(getOfferedSeats(board)).toEqual([0, 1, 2, 5])
  join(42, 4)
  expect(getOfferedSeats(board)).toEqual([])
  expect(board.players.filter(({ seatModel }) => seatModel.isEmpty)).toHaveLength(4)
})

test('a tournament offers no seats', () => {
  const { board, handleMessage } = createScene({ 3: { userId: 5 } }, 2)
  handleMessage(seatingRoutes, { action: 'UserJoinActionResponse', userId: 6, tableIndex: 1, tempBetBalance: 10 })
  expect(getOfferedSeats(board)).toEqual([])
})

test.each([
  [0, { showPopUp: true, active: true, antiBanking: false }, {}],
  [7, { showPopUp: true, active: false }, {}],
  [101, { showPopUp: false }, { inSufficientBalance: true }],
  [125, { showPopUp: false }, { inSufficientBalance: true }],
  [102, { showPopUp: false }, { seatAlreadyReserved: true }],
  [109, { showPopUp: false }, { showGeoRestrictionPopup: true }],
  [104, { showPopUp: false }, { serverMessage: { message: 'Restarting', messageId: 104 } }],
])('the result code %d of a seat reservation sets %j and %j', (header, buyInInfo, expected) => {
  const { board, seatAction } = createScene()
  seatAction('reservedaction', 42, 4, { header, message: 'Restarting' })
  expect(board).toMatchObject({ buyInInfo, ...expected })
  expect(board.players[4]!.seatModel.isReserved).toBe(header === 0)
})

test('a refused reservation does not empty the seat of the player who has it', () => {
  const { board, join, seatAction } = createScene()
  seatAction('reservedaction', 42, 3, { header: 102 })
  join(42, 3, { errorCode: 1 })
  expect(board.players[3]!.userId).toBe(5)
})

test("a seat stays free if another player's reservation of it is refused", () => {
  const { board, seatAction } = createScene()
  seatAction('reservedaction', 6, 1, { header: 109 })
  expect(board.players[1]!.seatModel).toMatchObject({ isTakeSeat: true, isEmpty: false })
})

test("other players' reservations and joins don't affect the player's buy-in", () => {
  const { board, join, seatAction } = createScene()
  board.spectatorTable = true
  seatAction('reservedaction', 42, 4)
  const reservedSeat = structuredClone(board.players[4])
  seatAction('reservedaction', 6, 1, { reservedTimer: 60 })
  join(6, 1)
  expect(board.players[4]).toEqual(reservedSeat)
  expect(board.buyInInfo).toMatchObject({ active: true, showPopUp: true, totalTimer: 30 })
  expect(board).toMatchObject({ playerStatus: { playerInGame: false }, spectatorTable: true })
  join(42, 4)
  expect(board.buyInInfo).toMatchObject({ active: false, showPopUp: false })
  expect(board).toMatchObject({ playerStatus: { playerInGame: true }, spectatorTable: false })
})

test('only the first message of a reservation starts its countdown', () => {
  const { events, seatAction } = createScene()
  expect(seatAction('reservedtimeraction', 42, 4)).toBe(false)
  seatAction('reservedaction', 42, 4)
  expect(seatAction('reservedtimeraction', 42, 4)).toMatchObject({ extra: { userId: 42, tableIndex: 4 } })
  expect(seatAction('reservedtimeraction', 42, 4, { reservedTimer: 29 })).toBe(false)
  expect(events).toEqual([['buyIn', { userId: 42, buyInTimer: 30 }]])
})

test.each<[string, (scene: ReturnType<typeof createScene>) => void]>([
  ['cancelling a seat reservation', ({ seatAction }) => seatAction('reservedcancelaction', 42, 4)],
  ['a refused buy-in', ({ join }) => join(42, 4, { errorCode: 1 })],
])('%s closes the buy-in popup and offers the seat again', (_what, endReservation) => {
  const scene = createScene()
  scene.seatAction('reservedaction', 42, 4)
  endReservation(scene)
  expect(scene.board.buyInInfo).toMatchObject({ active: false, showPopUp: false })
  expect(getOfferedSeats(scene.board)).toContain(4)
})

test('sitting out and returning updates the seat and the buttons', () => {
  const { board, seatAction } = createScene({ 0: OWN_PLAYER, 3: { userId: 5 } })
  seatAction('sitaction', 5, 3, { sitOutNextHand: 1 })
  expect([board.players[3]!.seatModel.isSitOut, board.sitoutStatus]).toEqual([true, false])
  seatAction('sitaction', 42, 0, { sitOutNextHand: 1 })
  expect([board.sitoutStatus, board.sitoutJoinButton]).toEqual([true, true])
  seatAction('backaction', 42, 0, { autoPostBB: 1, autoPostBBButtonClicked: false })
  expect(board.players[0]!.seatModel).toMatchObject({ isSitOut: false, isWaitingBB: true })
  expect(board).toMatchObject({
    sitoutStatus: false,
    sitoutJoinButton: false,
    autobbButton: { active: true, selected: false },
  })
})
