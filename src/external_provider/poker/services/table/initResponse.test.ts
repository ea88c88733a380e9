import type { ProfileInfo } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { ChipAction } from '#poker/core/TableEnums'
import type { InitResponse } from '#poker/services/protocol/initResponse'
import type { SeatRecord } from '#poker/services/protocol/seats'
import { generateInitResponseModelData } from './initResponse'

const seat = (userId: number, tableIndex: number, more: Partial<SeatRecord> = {}) =>
  ({
    userId,
    tableIndex,
    userName: `p${userId}`,
    tempBetBalance: 100,
    playersCards: '',
    status: 0,
    ...more,
  }) as SeatRecord

/** A table of six as player 12 sees it. */
function picture(message: Partial<InitResponse> = {}, lobbyId = 1) {
  StaticKey.PROFILE_INFO_DATA = { userId: 12, username: 'Ada' } as ProfileInfo
  const table = { roomId: 34, userId: 12, maxPlayers: 6, smallBlind: 5, bigBlind: 10, runItTwiceTable: 0 }
  return generateInitResponseModelData({ action: 'InitResponse', ...table, ...message } as InitResponse, lobbyId)
}
const seated = (...records: SeatRecord[]) => ({
  spectators: { details: Object.fromEntries(records.entries()) },
})

test('a message with only the table draws the table, and the other preferences hold', () => {
  const theme = StaticKey.THEME_ENGINE_OBJECT
  const missing = { spectators: null, players: null, waitingListUserId: null, potBetOrder: null } as object
  const board = picture(missing)
  expect(board.players).toHaveLength(6)
  expect(board.themeEngineObject).toBe(theme)
  expect(board).toMatchObject({ boardId: '34', sitoutJoinButton: false, playerWaitList: { totalWaitList: 0 } })
})

test('the own seat comes first, with the own cards and the choice of cards to show', () => {
  const board = picture({
    ...seated(seat(5, 2), seat(12, 4, { playersCards: 'back_card,back_card', isSitOut: true })),
    playerCards: 'club_2,heart_14',
    showCardDetails: { card1: 1, card2: 0 },
  })
  expect(board.players.map(({ tableIndex }) => tableIndex)).toEqual([4, 5, 0, 1, 2, 3])
  expect(board.players[0]).toMatchObject({
    playerCardModel: { cards: [{ card: 'club_2' }, { card: 'heart_14' }] },
    showCardInfo: { userId: 12, enabledCardIndexes: [1] },
  })
  expect(board.players[4]?.showCardInfo).toEqual({ userId: 0, enabledCardIndexes: [] })
  expect(board).toMatchObject({ sitoutJoinButton: true, enableSitOutInMenu: true })
})

test('nobody can sit out at a seat that is only held for him', () => {
  expect(picture(seated(seat(12, 4, { isReserved: true }))).enableSitOutInMenu).toBe(false)
})

test('a player who finds his table again in the break can still buy the add-on', () => {
  expect(picture({ addonButtonShow: true }).addOnButton).toBe(true)
})

test('a blind mark lasts until its player has acted or folded', () => {
  const marks = [{}, { lastAction: 'CALLACTION' }, { userFold: true }].map((more, place) =>
    seat(place + 20, place, { bb: true, ...more }),
  )
  const { players } = picture(seated(...marks))
  expect(players.slice(0, 3).map(({ seatModel }) => seatModel.isBigBlind)).toEqual([true, false, false])
})

test('who has folded on an earlier street still looks like it', () => {
  const { players } = picture(seated(seat(20, 0, { userFold: true, lastAction: '' }), seat(21, 1, { lastAction: '' })))
  expect(players.slice(0, 2).map(({ chipModel }) => chipModel.chipAction)).toEqual([ChipAction.FOLD, ChipAction.NONE])
})

test('notes belong to names, whatever the names are', () => {
  const notes = { name: 'x', message: 'bluffs' }
  const players = JSON.parse('{"__proto__":{"name":"x","color":"0","message":"bluffs"}}')
  const board = picture({
    ...seated(seat(5, 0, { userName: '__proto__' }), seat(6, 1, { userName: 'constructor' })),
    players,
  })
  expect(board.players[0]?.playerNotes.info).toEqual({ ...notes, color: 'transparent' })
  expect(board.players[1]?.playerNotes.info).toEqual({ name: 'constructor', color: '', message: '' })
})

test('the pots of the second board follow those of the first, and tell that there is one', () => {
  const { splitPotData, boardCardsInfo } = picture({ potBetOrder: { 1: 40, 2: 15 }, potBetOrderRit: { 1: '20' } })
  expect(splitPotData.map(({ chipValue, delay }) => [chipValue, delay])).toEqual([
    [40, 0],
    [15, 0],
    [20, 1000],
  ])
  expect(boardCardsInfo.runItTwice).toBe(true)
  expect(picture({ potBetOrder: { 1: 40 } }).boardCardsInfo.runItTwice).toBe(false)
})

test.each([
  [[7, 12, 5], 2],
  [[7], 0],
])('on the waiting list %p the own place is %d', (waitingListUserId, waitingListPosition) => {
  expect(picture({ waitingListUserId }).playerWaitList).toEqual({
    totalWaitList: waitingListUserId.length,
    waitingListPosition,
  })
})

test.each([
  [1, 0, true],
  [2, 1, true],
  [2, 0, false],
  [0, 1, false],
])('posting the big blind %d at status %d is offered: %s', (autoPostBB, status, active) => {
  expect(picture({ ...seated(seat(12, 0, { status })), autoPostBB }).autobbButton.active).toBe(active)
})

test('the settings list what this table has', () => {
  const preferences = { autoMuck: 0 } as InitResponse['themeEngineObject']
  const table = { isStraddle: 0, addon: true, sitOut: true, autoMuck: 1, themeEngineObject: preferences }
  const { tableSettings: rows, themeEngineObject } = picture(table)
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

test('a tournament offers no seats and shows what it knows', () => {
  const board = picture({ tournamentId: 12, nextSmallBlind: 10, nextBigBlind: 0, playerRank: 0 }, 2)
  expect(board.boardId).toBe('12T34')
  expect(board.players.every(({ seatModel }) => seatModel.isEmpty && !seatModel.isTakeSeat)).toBe(true)
  expect(board.tournamentMainInfo).toMatchObject({ myPosition: '-', currentBlind: '5/10', nextBlind: '-/-' })
})
