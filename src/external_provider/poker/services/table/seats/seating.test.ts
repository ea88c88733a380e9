import { ChipState } from '#poker/core/TableEnums'
import type { JoinTableResponse, UserSeatActionResponse } from '#poker/services/protocol/seats'
import type { BoardModel } from '../boardModel'
import { isAnyAside, setAside } from '../openTables/activeTables'
import { generatePlayerCards } from '../players'
import { boardWith, OWN, tableWith } from '../testing/scene'
import { emptyTournamentMessageModel } from '../tournament/notices'
import { seatingRoutes } from './seating'

function table(players: Parameters<typeof boardWith>[0] = { 3: { userId: 5 } }, lobbyId = 1) {
  const scene = tableWith(boardWith(players, { lobbyId }))
  const join = (userId: number, tableIndex: number, more: Partial<JoinTableResponse> = {}) =>
    scene.take(seatingRoutes, {
      action: 'JoinTableResponse',
      userId,
      tableIndex,
      errorCode: 0,
      errorMessage: '',
      tempBetBalance: '100',
      ...more,
    })
  const seatAction = (
    actionPerformed: UserSeatActionResponse['actionPerformed'],
    userId: number,
    tableIndex: number,
    more: Partial<UserSeatActionResponse> = {},
  ) =>
    scene.take(seatingRoutes, {
      action: 'UserSeatActionResponse',
      actionPerformed,
      userId,
      tableIndex,
      header: 0,
      reservedTimer: 30,
      ...more,
    })
  return { ...scene, join, seatAction }
}

const order = ({ players }: BoardModel) => players.map(({ tableIndex }) => tableIndex).join('')
const offered = ({ players }: BoardModel) =>
  players.filter(({ seatModel }) => seatModel.isTakeSeat).map(({ tableIndex }) => tableIndex)

test('the own seat comes first; nobody else turns the table', () => {
  const { board, join } = table()
  join(6, 2)
  expect(order(board)).toBe('012345')
  join(42, 4)
  expect(order(board)).toBe('450123')
  expect(board.players[0]).toMatchObject({ userId: 42, chipModel: { chipState: ChipState.USERJOIN } })
})

test('the own join leaves the bets in front, and the collected ones in the pot', () => {
  const { board, join } = table()
  Object.assign(board.players[0]!.chipModel, { chipValue: 5, chipState: ChipState.CALL })
  Object.assign(board.players[1]!.chipModel, { chipValue: 5, chipState: ChipState.ROUND })
  join(42, 2)
  expect(board.players.slice(4).map(({ chipModel }) => chipModel.chipValue)).toEqual([5, 0])
})

test('the answer to a buy-in that comes after the deal takes neither his cards nor his blind', () => {
  const { board, join } = table()
  board.boardInfo.playGroupId = 812
  const seat = board.players[4]!
  Object.assign(seat, { userId: 42, tempBetBalance: 98, playerCardModel: generatePlayerCards('club_2,club_3') })
  seat.chipModel.chipValue = 2
  join(42, 4, { autoPostBB: 1 })
  expect(board.players[0]).toMatchObject({ userId: 42, tempBetBalance: 98, chipModel: { chipValue: 2 } })
  expect(board.players[0]!.playerCardModel.cards).toHaveLength(2)
  expect(board).toMatchObject({ spectatorTable: false, autobbButton: { active: false }, buyInInfo: { active: false } })
})

test('a tournament that seats him is told like his own join, and new chips at his seat like those of anybody', () => {
  const { board, take, heard } = table({ 3: { userId: 5 } }, 2)
  const tell = (tempBetBalance: number) =>
    take(seatingRoutes, { action: 'UserJoinActionResponse', userId: 42, tableIndex: 4, tempBetBalance })
  expect(tell(100)).toEqual({ as: 'JoinTableResponse', extra: { userId: 42, tableIndex: 4, errorCode: 0 } })
  expect(tell(150)).toBeUndefined()
  expect(board.players[0]).toMatchObject({ userId: 42, tempBetBalance: 150 })
  // What he may buy stands in a player's picture alone.
  expect(heard).toEqual([['refresh']])
})

test('a tournament that he has left opens again by itself once it seats him at a table that he watches', () => {
  const { table: watched, take } = table({ 3: { userId: 5 } }, 2)
  watched.boardId = '55T7'
  setAside('55T6', 'left')
  take(seatingRoutes, { action: 'UserJoinActionResponse', userId: 5, tableIndex: 3, tempBetBalance: 100 })
  expect(isAnyAside('left')).toBe(true)
  take(seatingRoutes, { action: 'UserJoinActionResponse', userId: 42, tableIndex: 4, tempBetBalance: 100 })
  expect(isAnyAside('left')).toBe(false)
})

test('whoever sits down anew plays for another result', () => {
  const { table: session, join } = table()
  session.result = emptyTournamentMessageModel()
  join(6, 2)
  expect(session.result).toBeDefined()
  join(42, 4)
  expect(session.result).toBeUndefined()
})

test('a seat that the table does not have turns nothing', () => {
  const { board, join } = table()
  join(42, 9)
  expect(order(board)).toBe('012345')
})

test('free seats are offered until one is taken', () => {
  const { board, join, seatAction } = table()
  seatAction('reservedaction', 42, 4)
  expect(offered(board)).toEqual([0, 1, 2, 5])
  join(42, 4)
  expect(offered(board)).toEqual([])
  expect(board.players.filter(({ seatModel }) => seatModel.isEmpty)).toHaveLength(4)
})

test('at a tournament no seat is offered', () => {
  const { board, take } = table({ 3: { userId: 5 } }, 2)
  take(seatingRoutes, { action: 'UserJoinActionResponse', userId: 6, tableIndex: 1, tempBetBalance: 10 })
  expect(offered(board)).toEqual([])
})

test.each([
  [0, { showPopUp: true, active: true }, {}],
  [7, { showPopUp: true, active: false }, {}],
  [101, { showPopUp: false }, { inSufficientBalance: true }],
  [125, { showPopUp: false }, { inSufficientBalance: true }],
  [102, { showPopUp: false }, { seatAlreadyReserved: true }],
  [109, { showPopUp: false }, { showGeoRestrictionPopup: true }],
  [104, { showPopUp: false }, { serverMessage: { message: 'Restarting', messageId: 104 } }],
])('an own reservation answered with %d', (header, buyInInfo, rest) => {
  const { board, seatAction } = table()
  seatAction('reservedaction', 42, 4, { header, message: 'Restarting' })
  expect(board).toMatchObject({ buyInInfo, ...rest })
  expect(board.players[4]!.seatModel.isReserved).toBe(header === 0)
})

test('a refusal does not empty the seat of the player who was faster', () => {
  const { board, join, seatAction } = table()
  seatAction('reservedaction', 42, 3, { header: 102 })
  join(42, 3, { errorCode: 1 })
  expect(board.players[3]!.userId).toBe(5)
})

test("others' reservations and joins leave the own buy-in alone", () => {
  const { board, join, seatAction } = table()
  board.spectatorTable = true
  seatAction('reservedaction', 42, 4)
  const held = structuredClone(board.players[4])
  seatAction('reservedaction', 6, 1, { reservedTimer: 60 })
  join(6, 1)
  expect(board.players[4]).toEqual(held)
  expect(board.buyInInfo).toMatchObject({ active: true, showPopUp: true, totalTimer: 30 })
  expect(board).toMatchObject({ playerStatus: { playerInGame: false }, spectatorTable: true })
  join(42, 4)
  expect(board.buyInInfo).toMatchObject({ active: false, showPopUp: false })
  expect(board).toMatchObject({ playerStatus: { playerInGame: true }, spectatorTable: false })
})

test('only the first word of a reservation starts its clock', () => {
  const { heard, seatAction } = table()
  expect(seatAction('reservedtimeraction', 42, 4)).toBe(false)
  seatAction('reservedaction', 42, 4)
  expect(seatAction('reservedtimeraction', 42, 4)).toMatchObject({ extra: { userId: 42, tableIndex: 4 } })
  expect(seatAction('reservedtimeraction', 42, 4, { reservedTimer: 29 })).toBe(false)
  expect(heard).toEqual([['buyIn', { userId: 42, buyInTimer: 30 }]])
})

test('giving a reservation back closes the buy-in and offers the seat again', () => {
  const { board, seatAction } = table()
  seatAction('reservedaction', 42, 4)
  seatAction('reservedcancelaction', 42, 4)
  expect(board.buyInInfo).toMatchObject({ active: false, showPopUp: false })
  expect(offered(board)).toContain(4)
})

test('sitting out and coming back', () => {
  const { board, seatAction } = table({ 0: OWN, 3: { userId: 5 } })
  seatAction('sitaction', 5, 3, { sitOutNextHand: 1 })
  expect([board.players[3]!.seatModel.isSitOut, board.sitoutStatus]).toEqual([true, false])
  seatAction('sitaction', 42, 0, { sitOutNextHand: 1 })
  expect([board.sitoutStatus, board.sitoutJoinButton]).toEqual([true, true])
  seatAction('backaction', 42, 0, { autoPostBB: 1, autoPostBBButtonClicked: false })
  expect(board.players[0]!.seatModel).toMatchObject({ isSitOut: false, isWaitingBB: true })
  expect(board).toMatchObject({ sitoutStatus: false, autobbButton: { active: true, selected: false } })
})
