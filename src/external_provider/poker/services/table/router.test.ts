import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { BreakTimer } from './board/tournamentModels'
import {
  addActiveTable,
  clearActiveTables,
  clearAutoOpenBlock,
  createActiveTable,
  hasTableWithAutoOpenBlock,
} from './openTables/activeTables'
import { GameDataService, tableSessions } from './GameDataService'
import { generatePlayerCards } from './players'
import { createTestBoard, OWN_PLAYER } from './testing/scene'
import { eventDispatchers } from './view/GameDomDataHandler'

/** Creates a session without a connection, in the middle of hand 812. */
function createSessionInHand(lobbyId = 1) {
  const table = new GameDataService('7')
  table.boardModel = createTestBoard({ 0: OWN_PLAYER, 3: { userId: 5 } }, { lobbyId })
  table.boardModel.boardInfo.playGroupId = 812
  const events: [action: string, extra: object][] = []
  table.on('boardResponseUpdate', (_board, action, extra) => events.push([action, extra]))
  const receive = (message: object) => table.responseAccumulator({ data: { classObj: message } })
  return { table, events, receive }
}
afterEach(() => {
  for (const [boardId, table] of tableSessions) table.disconnectSocket(boardId)
  eventDispatchers.clear()
  clearActiveTables()
  jest.useRealTimers()
})

const fold = { action: 'UserButtonActionResponse', actionPerformed: 'Fold', tableIndex: 3, userId: 5 }
const deal = { action: 'StartGameResponse', details: {}, smallBlind: 1, bigBlind: 2 }

test.each([
  [812, true],
  [undefined, true],
  [null, true],
  [811, false],
  ['812', false],
])('during hand 812, a message with the hand id %p is handled: %s', (playGroupId, isHandled) => {
  const { events, receive } = createSessionInHand()
  receive({ ...fold, playGroupId })
  expect(events).toHaveLength(isHandled ? 1 : 0)
})

test('the result codes of seat messages can be strings or numbers', () => {
  const { table, events, receive } = createSessionInHand()
  const seat = { userId: 42, tableIndex: '1' }
  receive({
    action: 'UserSeatActionResponse',
    actionPerformed: 'reservedaction',
    header: '0',
    reservedTimer: 30,
    ...seat,
  })
  expect(table.boardModel.buyInInfo).toMatchObject({ active: true, tableIndex: 1 })
  receive({ action: 'JoinTableResponse', errorCode: '0', errorMessage: '', tempBetBalance: '80', ...seat })
  expect(table.boardModel).toMatchObject({ buyInInfo: { active: false }, spectatorTable: false })
  receive({ action: 'UserStandActionResponse', eligibileToPlay: '1', ...seat })
  expect(events.map(([, extra]) => extra)).toMatchObject([{ header: 0 }, { errorCode: 0 }, { eligibileToPlay: 1 }])
})

test('a deal message with a new hand id ends the previous hand', () => {
  const { events, receive } = createSessionInHand()
  receive({ ...deal, playGroupId: 813 })
  receive({ ...fold, playGroupId: 812 })
  expect(events.map(([action]) => action)).toEqual(['ResetResponse', 'StartGameResponse'])
})

test('the tile of a table with a reserved seat keeps counting down while others play', () => {
  const { table, receive } = createSessionInHand()
  const [tile] = (StaticKey.ACTIVE_TABLES_DATA = [{ ...createActiveTable({ roomId: 7 } as never), timerActive: true }])
  table.boardModel.buyInInfo.active = true
  for (const action of ['RoundStopResponse', 'ResetResponse']) receive({ action, roomId: 7 })
  receive({ ...deal, roomId: 7 })
  expect(tile!.timerActive).toBe(true)
})

const winnerMessage = {
  action: 'WinnerResponse',
  otherDetails: {},
  handWinResults: '',
  userWinCards: '',
  potAmount: 9,
  runItTwice: false,
}

test('a betting message that arrives after the pots are paid changes no stack', () => {
  const { table, events, receive } = createSessionInHand()
  receive({ ...winnerMessage, playGroupId: 812 })
  receive({ ...fold, playGroupId: 812, tempBetBalance: 3 })
  expect(table.boardModel.players[3]?.tempBetBalance).toBe(100)
  expect(events).toHaveLength(1)
})

test('a repeated winner message is handled again, but not after the table has been cleared', () => {
  const { events, receive } = createSessionInHand()
  const winners = { ...winnerMessage, playGroupId: 812, winType: 'Flush', dealerCards: 'club_2,club_3,club_4' }
  // A player who stands up after the hand must still leave the board.
  const stand = { action: 'UserStandActionResponse', playGroupId: 812, userId: 5, tableIndex: 3 }
  for (const message of [winners, winners, { action: 'ResetResponse' }, winners, stand]) receive(message)
  expect(events.map(([action]) => action)).toEqual([
    'WinnerResponse',
    'WinnerResponse',
    'ResetResponse',
    'UserStandActionResponse',
  ])
})

test.each([
  ['invalid JSON', '{"classObj":'],
  ['an empty response', ''],
  ['an array', { classObj: [] }],
  ['an unknown action', { classObj: { action: 'constructor' } }],
  ['an action that is not a string', { classObj: { action: { toString: 1 } } }],
  ['a message without an action', { classObj: {} }],
])('%s from the server changes nothing at the table', (_what, data) => {
  const { table, events } = createSessionInHand()
  const before = structuredClone(table.boardModel)
  table.responseAccumulator({ data })
  expect(events).toEqual([])
  expect(table.boardModel).toEqual(before)
})

test('a message that cannot be applied makes the table request a new snapshot', () => {
  const { table, receive } = createSessionInHand()
  const requests = jest.fn()
  table.refresh = requests
  table.updateCurrentRunningTimer = () => {
    throw new Error('half of it is applied')
  }
  receive({ action: 'TimeRemainResponse', timerInitiator: 1, tableIndex: 3 })
  expect(requests).toHaveBeenCalledTimes(1)
})

test('countdown messages of a running turn are ignored until its time is up', () => {
  jest.useFakeTimers()
  const { table, events, receive } = createSessionInHand()
  const turn = { action: 'TimeRemainResponse', tableIndex: 3, userId: 5, timerInitiator: 0, showList: {} }
  receive({ ...turn, timeCounter: 5 })
  receive({ ...turn, timeCounter: 4, timerInitiator: '0' })
  receive({ ...turn, timeCounter: 0 })
  expect(events).toHaveLength(1)
  table.disconnectSocket('7')
  expect(jest.getTimerCount()).toBe(0)
})

test('the table strip shows the current hand, and updates the pot of a background table with a delay', () => {
  jest.useFakeTimers()
  const { table, receive } = createSessionInHand()
  const details = { boardId: '7', lobbyId: 1, gameId: 1, isRitTable: false, maxPlayers: 6 }
  const record = createActiveTable({
    ...details,
    roomId: 7,
    tournamentName: '',
    smallBlind: 1,
    bigBlind: 2,
    serverURL: '',
  })
  addActiveTable(record)
  receive({ ...deal, roomId: 7, playGroupId: 813, playerCards: 'club_2,club_3', totalPotAmount: 3 })
  expect(record).toMatchObject({ cards: ['club_2', 'club_3'], potAmount: 3 })
  const pots: unknown[] = []
  StaticKey.GLOBAL_EMITTER.on('updateActiveTable_7', (table) => pots.push(table.potAmount))
  receive({ ...fold, roomId: 7, potAmount: 9 })
  expect(pots).toEqual([9])

  record.active = false
  receive({ ...fold, roomId: 7, potAmount: 12 })
  jest.advanceTimersByTime(1000)
  receive({ ...fold, roomId: 7, potAmount: 15 })
  expect(pots).toEqual([9])
  jest.advanceTimersByTime(1000)
  expect(pots).toEqual([9, 15])

  receive({ action: 'UserStandActionResponse', userId: 42, tableIndex: 0 })
  expect(record.cards).toEqual([])

  receive({ ...fold, roomId: 7, potAmount: 18 })
  receive({ action: 'ResetResponse', roomId: 7 })
  expect(record).toMatchObject({ cards: [], timerActive: false })
  table.disconnectSocket('7')
  expect(jest.getTimerCount()).toBe(0)
})

const turn = {
  action: 'TimeRemainResponse',
  timerInitiator: 1,
  tableIndex: 0,
  userId: 42,
  totalTimerValue: 20,
  showList: {},
}
const flop = { action: 'RoundResponse', dealerRoundName: 'FLOP', dealerCards: 'club_5,club_6,club_7' }
const flip = { action: 'FlipCardResponse', flipPlayerCards: { 0: { userId: 5, playersCards: 'club_2,club_3' } } }

test.each([
  ["the player's turn", turn],
  ['the flop', flop],
  ['revealed cards', flip],
])('a repeated deal message does not remove %s', (_what, message) => {
  jest.useFakeTimers()
  const { table, receive } = createSessionInHand()
  receive({ ...message, playGroupId: 812 })
  const before = structuredClone(table.boardModel)
  for (const action of ['SpectatorResponse', 'StartGameResponse']) receive({ ...deal, action, playGroupId: 812 })
  expect(table.boardModel).toEqual(before)
})

test("a repeated deal message does not reset the pot on the table's tile", () => {
  const { table, receive } = createSessionInHand()
  const [tile] = (StaticKey.ACTIVE_TABLES_DATA = [createActiveTable({ boardId: '7', roomId: 7 } as never)])
  table.boardModel.players[0]!.playerCardModel = generatePlayerCards('club_2,club_3')
  receive({ ...fold, playGroupId: 812, potAmount: 90 })
  receive({ ...deal, playGroupId: 812, totalPotAmount: 3 })
  expect(tile!.potAmount).toBe(90)
})

test('moving the player to another tournament table updates the record of the open table', () => {
  const { table, events, receive } = createSessionInHand(2)
  const shift = { action: 'TournamentTableWindowRefreshResponse', tournamentId: 55, tableId: 9, newTableId: 10 }
  receive(shift)
  expect(events).toEqual([])
  const details = { boardId: '55T9', lobbyId: 2, gameId: 1, isRitTable: false, maxPlayers: 6 }
  addActiveTable(
    createActiveTable({ ...details, roomId: 9, tournamentName: '', smallBlind: 1, bigBlind: 2, serverURL: '' }),
  )
  // The player is at another table, which must stay in front.
  addActiveTable(createActiveTable({ boardId: '8' } as never))
  receive(shift)
  expect(StaticKey.ACTIVE_TABLES_DATA).toMatchObject([
    { boardId: '55T10', roomId: 10, tournamentId: 55, active: false },
    { boardId: '8', active: true },
  ])
  expect(table.boardModel.roomId).toBe(10)
  expect(events).toEqual([['TableShifting', { newTableId: 10, tournamentId: 55, tableId: 9 }]])
})

test('a player who is moved to another table while in the lobby is connected only to the new table', () => {
  const table = GameDataService.getInstance('55T9')
  table.boardModel = createTestBoard({ 0: OWN_PLAYER }, { lobbyId: 2 })
  const details = { boardId: '55T9', lobbyId: 2, gameId: 1, isRitTable: false, maxPlayers: 6 }
  addActiveTable(
    createActiveTable({
      ...details,
      roomId: 9,
      tournamentName: '',
      smallBlind: 1,
      bigBlind: 2,
      serverURL: 'localhost:9',
    }),
  )
  const shift = { action: 'TournamentTableWindowRefreshResponse', tournamentId: 55, tableId: 9, newTableId: 10 }
  // Record the board ids that the table strip sees. The old one must not be among them.
  const boardIds: string[] = []
  const recordBoardIds = () => void boardIds.push(...StaticKey.ACTIVE_TABLES_DATA.map(({ boardId }) => boardId))
  StaticKey.GLOBAL_EMITTER.on(PokerEventNames.ON_ACTIVE_TABLE_UPDATE, recordBoardIds)
  table.responseAccumulator({ data: { classObj: shift } })
  StaticKey.GLOBAL_EMITTER.off(PokerEventNames.ON_ACTIVE_TABLE_UPDATE, recordBoardIds)
  expect(boardIds).toEqual(['55T10'])
  expect([...tableSessions.keys()]).toEqual(['55T10'])
  const { socketParams } = tableSessions.get('55T10')!.connectionManager.socketIOService
  expect(socketParams).toMatchObject({ url: 'ws://localhost:9', nameSpace: '/ws/1:55T10' })
})

test('when the player is moved to a table that they are already watching, it is listed only once', () => {
  const record = (roomId: number) => {
    const details = { roomId, boardId: `55T${roomId}`, lobbyId: 2, gameId: 1, isRitTable: false, maxPlayers: 6 }
    return createActiveTable({ ...details, tournamentName: '', smallBlind: 1, bigBlind: 2, serverURL: 'localhost:9' })
  }
  const ownRecord = record(9)
  for (const openTable of [ownRecord, record(11), record(10)]) addActiveTable(openTable)
  const table = GameDataService.getInstance('55T9')
  table.boardModel = createTestBoard({ 0: OWN_PLAYER }, { lobbyId: 2 })
  const watched = GameDataService.getInstance('55T10')
  const refresh = jest.spyOn(watched, 'refresh')
  const shift = { action: 'TournamentTableWindowRefreshResponse', tournamentId: 55, tableId: 9, newTableId: 10 }
  table.responseAccumulator({ data: { classObj: shift } })
  expect([...tableSessions.values()]).toEqual([watched])
  expect(refresh).toHaveBeenCalledTimes(1)
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ boardId, active }) => [boardId, active])).toEqual([
    ['55T10', true],
    ['55T11', false],
  ])
  expect(StaticKey.ACTIVE_TABLES_DATA[0]).toBe(ownRecord)
})

test('a tournament break is counted down from its announcement, even while the last hands are played', () => {
  jest.useFakeTimers()
  const { table, receive } = createSessionInHand(2)
  const countdowns: string[] = []
  table.on('showGameCommonPopup', (_kind, _isShown, data) => {
    const { minutes, seconds } = data as BreakTimer
    countdowns.push(`${minutes}:${seconds}`)
  })
  receive({
    action: 'TournamentMessageResponse',
    messageId: 306,
    remainingMinutes: 5,
    remainingSeconds: 0,
    message: '',
  })
  jest.advanceTimersByTime(1000)
  receive({ action: 'ResetResponse' })
  receive({ ...deal, playGroupId: 813 })
  jest.advanceTimersByTime(1000)
  receive({ action: 'TournamentMessageResponse', messageId: 307, remainingSeconds: 40, message: '' })
  jest.advanceTimersByTime(2000)
  expect(countdowns).toEqual(['5:0', '4:59', '4:58', '0:40'])
})

test('a repeated tournament result does not keep tables closed after the player has entered again', () => {
  const { table, receive } = createSessionInHand(2)
  const result = { action: 'TournamentMessageResponse', messageId: 308, message: 'You finished 4th' }
  receive(result)
  expect(hasTableWithAutoOpenBlock('left')).toBe(true)
  // Simulate the player entering the tournament again.
  clearAutoOpenBlock(table.boardId)
  receive(result)
  expect(hasTableWithAutoOpenBlock('left')).toBe(false)
})

test("the notice of a multi-day tournament's long break is stored on the board until the next notice", () => {
  const { table, receive } = createSessionInHand(2)
  receive({ action: 'TournamentMessageResponse', messageId: 305, message: 'Until tomorrow' })
  expect(table.boardModel.message).toMatchObject({ message: 'Until tomorrow' })
  receive({ action: 'TournamentMessageResponse', messageId: 313, message: 'Welcome back' })
  expect(table.boardModel.message).toBeUndefined()
})
