import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipAction } from '#poker/core/TableEnums'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import type { SeatRecord } from '#poker/services/protocol/seats'
import { generateInitResponseModelData } from './initResponse'

const createSeatRecord = (userId: number, tableIndex: number, fields: Partial<SeatRecord> = {}) =>
  ({
    userId,
    tableIndex,
    userName: `p${userId}`,
    tempBetBalance: 100,
    playersCards: '',
    status: 0,
    ...fields,
  }) as SeatRecord

/** Creates the board of a table with six seats. Player 12 is signed in. */
function createBoardFromSnapshot(message: Partial<InitResponse> = {}, lobbyId = 1) {
  StaticKey.PROFILE_INFO_DATA = { userId: 12, username: 'Ada' } as ProfileInfo
  const table = { roomId: 34, userId: 12, maxPlayers: 6, smallBlind: 5, bigBlind: 10, runItTwiceTable: 0 }
  return generateInitResponseModelData({ action: 'InitResponse', ...table, ...message } as InitResponse, lobbyId)
}
const createSpectators = (...records: SeatRecord[]) => ({
  spectators: { details: Object.fromEntries(records.entries()) },
})

test('a snapshot without players and preferences creates an empty table with the current preferences', () => {
  const theme = { ...StaticKey.THEME_ENGINE_OBJECT, showHandStrength: 1, showBBDetails: 1 }
  StaticKey.THEME_ENGINE_OBJECT = theme
  const missing = { spectators: null, players: null, waitingListUserId: null, potBetOrder: null } as object
  const board = createBoardFromSnapshot({ ...missing, handStrength: 'One Pair' })
  expect(board.players).toHaveLength(6)
  expect(board.themeEngineObject).toBe(theme)
  expect(board.handStrength.show).toBe(true)
  expect(board.tableSettings.filter(({ active }) => active).map(({ title }) => title)).toEqual([
    'Hand Strength',
    'Show BB',
  ])
  expect(board).toMatchObject({ boardId: '34', sitoutJoinButton: false, playerWaitList: { totalWaitList: 0 } })
})

test("after a snapshot, the player's seat comes first, with their cards and their choice of cards to show", () => {
  const board = createBoardFromSnapshot({
    ...createSpectators(
      createSeatRecord(5, 2),
      createSeatRecord(12, 4, { playersCards: 'back_card,back_card', isSitOut: true }),
    ),
    playerCards: 'club_2,heart_14',
    sitOut: true,
    showCardDetails: { card1: 1, card2: 0 },
  })
  expect(board.players.map(({ tableIndex }) => tableIndex)).toEqual([4, 5, 0, 1, 2, 3])
  expect(board.players[0]).toMatchObject({
    playerCardModel: { cards: [{ card: 'club_2' }, { card: 'heart_14' }] },
    showCardInfo: { userId: 12, enabledCardIndexes: [1] },
  })
  expect(board.players[4]?.showCardInfo).toEqual({ userId: 0, enabledCardIndexes: [] })
  expect(board).toMatchObject({ sitoutStatus: true, sitoutJoinButton: true, enableSitOutInMenu: true })
})

test('a player cannot sit out at a seat that is only reserved', () => {
  expect(
    createBoardFromSnapshot(createSpectators(createSeatRecord(12, 4, { isReserved: true }))).enableSitOutInMenu,
  ).toBe(false)
})

test.each([
  [1, true],
  [0, false],
])('with isGeoRestrict %d, taking a seat requires the location: %s', (isGeoRestrict, isRequired) => {
  expect(createBoardFromSnapshot({ isGeoRestrict }).geoRestriction).toBe(isRequired)
})

test.each([true, false])('a spectator sees whether they can still join the waiting list: %p', (joinWaitList) => {
  expect(createBoardFromSnapshot({ waitingList: true, joinWaitList })).toMatchObject({
    waitingTable: { active: true, selected: !joinWaitList },
    sitoutStatus: false,
  })
})

test('a player who reconnects can still buy the add-on or accept a deal', () => {
  expect(createBoardFromSnapshot({ addonButtonShow: true, isDealMaking: true })).toMatchObject({
    addOnButton: true,
    isDealMaking: true,
  })
})

test('a blind mark is shown until the player has acted', () => {
  const records = [{}, { lastAction: 'CALLACTION' }, { userFold: true }].map((fields, index) =>
    createSeatRecord(index + 20, index, { bb: true, ...fields }),
  )
  const { players } = createBoardFromSnapshot(createSpectators(...records))
  expect(players.slice(0, 3).map(({ seatModel }) => seatModel.isBigBlind)).toEqual([true, false, false])
})

test('a player who folded on an earlier street is still shown as folded', () => {
  const { players } = createBoardFromSnapshot(
    createSpectators(
      createSeatRecord(20, 0, { userFold: true, lastAction: '' }),
      createSeatRecord(21, 1, { lastAction: '' }),
    ),
  )
  expect(players.slice(0, 2).map(({ chipModel }) => chipModel.chipAction)).toEqual([ChipAction.FOLD, ChipAction.NONE])
})

test('notes are found by player name, even if it is "__proto__" or "constructor"', () => {
  const notes = { name: 'x', message: 'bluffs' }
  const players = JSON.parse('{"__proto__":{"name":"x","color":"0","message":"bluffs"}}')
  const board = createBoardFromSnapshot({
    ...createSpectators(
      createSeatRecord(5, 0, { userName: '__proto__' }),
      createSeatRecord(6, 1, { userName: 'constructor' }),
    ),
    players,
  })
  expect(board.players[0]?.playerNotes.info).toEqual({ ...notes, color: 'transparent' })
  expect(board.players[1]?.playerNotes.info).toEqual({ name: 'constructor', color: '', message: '' })
})

test('in a snapshot, pots of a second board are delayed and mark the hand as run twice', () => {
  const { splitPotData, boardCardsInfo } = createBoardFromSnapshot({
    potBetOrder: { 1: 40, 2: 15 },
    potBetOrderRit: { 1: '20' },
  })
  expect(splitPotData.map(({ chipValue, delay }) => [chipValue, delay])).toEqual([
    [40, 0],
    [15, 0],
    [20, 1000],
  ])
  expect(boardCardsInfo.runItTwice).toBe(true)
  expect(createBoardFromSnapshot({ potBetOrder: { 1: 40 } }).boardCardsInfo.runItTwice).toBe(false)
})

test.each([
  [[7, 12, 5], 2],
  [[7], 0],
])('in a snapshot with the waiting list %p, player 12 has position %d', (waitingListUserId, waitingListPosition) => {
  expect(createBoardFromSnapshot({ waitingListUserId }).playerWaitList).toEqual({
    totalWaitList: waitingListUserId.length,
    waitingListPosition,
  })
})

test.each([
  [1, 0, true],
  [2, 1, true],
  [2, 0, false],
  [0, 1, false],
])(
  'with autoPostBB %d and player status %d, the button to post the big blind is shown: %s',
  (autoPostBB, status, active) => {
    expect(
      createBoardFromSnapshot({ ...createSpectators(createSeatRecord(12, 0, { status })), autoPostBB }).autobbButton
        .active,
    ).toBe(active)
  },
)

test('the table settings only show options that the table supports', () => {
  const preferences = { autoMuck: 0 } as InitResponse['themeEngineObject']
  const table = { isStraddle: 0, addon: true, sitOut: true, autoMuck: 1, themeEngineObject: preferences }
  const { tableSettings: rows, themeEngineObject } = createBoardFromSnapshot(table)
  expect(themeEngineObject.autoMuck).toBe(1)
  expect(rows.filter(({ status }) => status).map(({ title }) => title)).toEqual([
    'Auto muck',
    'Hand Strength',
    'Sit out',
    'Show BB',
    'Add-On',
  ])
  expect(rows.find(({ title }) => title === 'Sit out')?.active).toBe(true)
})

test('a tournament snapshot offers no seats and shows "-" for unknown values', () => {
  const board = createBoardFromSnapshot({ tournamentId: 12, nextSmallBlind: 10, nextBigBlind: 0, playerRank: 0 }, 2)
  expect(board.boardId).toBe('12T34')
  expect(board.players.every(({ seatModel }) => seatModel.isEmpty && !seatModel.isTakeSeat)).toBe(true)
  expect(board.tournamentMainInfo).toMatchObject({ myPosition: '-', currentBlind: '5/10', nextBlind: '-/-' })
})
