import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import type { BreakTimer } from './board/tournamentModels'
import { addActiveTable, emptyActiveTables, newActiveTable } from './openTables/activeTables'
import { GameDataService, sessions } from './GameDataService'
import { generatePlayerCards } from './players'
import { boardWith, OWN } from './testing/scene'
import { dispatchers } from './view/GameDomDataHandler'

/** An own session in mid-hand that only hears what the test tells it. */
function session(lobbyId = 1) {
  const table = new GameDataService('7')
  table.boardModel = boardWith({ 0: OWN, 3: { userId: 5 } }, { lobbyId })
  table.boardModel.boardInfo.playGroupId = 812
  const heard: [action: string, extra: object][] = []
  table.on('boardResponseUpdate', (_board, action, extra) => heard.push([action, extra]))
  const tell = (message: object) => table.responseAccumulator({ data: { classObj: message } })
  return { table, heard, tell }
}
afterEach(() => {
  for (const [boardId, table] of sessions) table.disconnectSocket(boardId)
  dispatchers.clear()
  emptyActiveTables()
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
])('in hand 812 a message of hand %p counts: %s', (playGroupId, counts) => {
  const { heard, tell } = session()
  tell({ ...fold, playGroupId })
  expect(heard).toHaveLength(counts ? 1 : 0)
})

test('codes written as text mean the same', () => {
  const { table, heard, tell } = session()
  const seat = { userId: 42, tableIndex: '1' }
  tell({ action: 'UserSeatActionResponse', actionPerformed: 'reservedaction', header: '0', reservedTimer: 30, ...seat })
  expect(table.boardModel.buyInInfo).toMatchObject({ active: true, tableIndex: 1 })
  tell({ action: 'JoinTableResponse', errorCode: '0', errorMessage: '', tempBetBalance: '80', ...seat })
  expect(table.boardModel).toMatchObject({ buyInInfo: { active: false }, spectatorTable: false })
  tell({ action: 'UserStandActionResponse', eligibileToPlay: '1', ...seat })
  expect(heard.map(([, extra]) => extra)).toMatchObject([{ header: 0 }, { errorCode: 0 }, { eligibileToPlay: 1 }])
})

test('a new deal always counts and closes the hand before it', () => {
  const { heard, tell } = session()
  tell({ ...deal, playGroupId: 813 })
  tell({ ...fold, playGroupId: 812 })
  expect(heard.map(([action]) => action)).toEqual(['ResetResponse', 'StartGameResponse'])
})

test("the seat that is held for him goes on asking through other players' hands", () => {
  const { table, tell } = session()
  const [tile] = (StaticKey.ACTIVE_TABLES_DATA = [{ ...newActiveTable({ roomId: 7 } as never), timerActive: true }])
  table.boardModel.buyInInfo.active = true
  for (const action of ['RoundStopResponse', 'ResetResponse']) tell({ action, roomId: 7 })
  tell({ ...deal, roomId: 7 })
  expect(tile!.timerActive).toBe(true)
})

const paid = {
  action: 'WinnerResponse',
  otherDetails: {},
  handWinResults: '',
  userWinCards: '',
  potAmount: 9,
  runItTwice: false,
}

test('a bet that comes after the pots are paid changes no stack', () => {
  const { table, heard, tell } = session()
  tell({ ...paid, playGroupId: 812 })
  tell({ ...fold, playGroupId: 812, tempBetBalance: 3 })
  expect(table.boardModel.players[3]?.tempBetBalance).toBe(100)
  expect(heard).toHaveLength(1)
})

test('the winners are shown as often as they are told, but never on the clean table', () => {
  const { heard, tell } = session()
  const winners = { ...paid, playGroupId: 812, winType: 'Flush', dealerCards: 'club_2,club_3,club_4' }
  for (const message of [winners, winners, { action: 'ResetResponse' }, winners]) tell(message)
  expect(heard.map(([action]) => action)).toEqual(['WinnerResponse', 'WinnerResponse', 'ResetResponse'])
})

test.each([
  ['no text of JSON', '{"classObj":'],
  ['an empty answer', ''],
  ['a list', { classObj: [] }],
  ['an unknown name', { classObj: { action: 'constructor' } }],
  ['a name that is none', { classObj: { action: { toString: 1 } } }],
  ['no name', { classObj: {} }],
])('%s changes nothing', (_what, data) => {
  const { table, heard } = session()
  const before = structuredClone(table.boardModel)
  table.responseAccumulator({ data })
  expect(heard).toEqual([])
  expect(table.boardModel).toEqual(before)
})

test('a message that cannot be applied makes the table ask for its picture again', () => {
  const { table, tell } = session()
  const asked = jest.fn()
  table.refresh = asked
  table.updateCurrentRunningTimer = () => {
    throw new Error('half of it is applied')
  }
  tell({ action: 'TimeRemainResponse', timerInitiator: 1, tableIndex: 3 })
  expect(asked).toHaveBeenCalledTimes(1)
})

test("a turn without a beginning is the client's own business until its time is up", () => {
  jest.useFakeTimers()
  const { table, heard, tell } = session()
  const turn = { action: 'TimeRemainResponse', tableIndex: 3, userId: 5, timerInitiator: 0, showList: {} }
  tell({ ...turn, timeCounter: 5 })
  tell({ ...turn, timeCounter: 4, timerInitiator: '0' })
  tell({ ...turn, timeCounter: 0 })
  expect(heard).toHaveLength(1)
  table.disconnectSocket('7')
  expect(jest.getTimerCount()).toBe(0)
})

test('the strip of open tables follows the hand; the pot of a table behind may be late', () => {
  jest.useFakeTimers()
  const { table, tell } = session()
  const details = { boardId: '7', lobbyId: 1, gameId: 1, isRitTable: false, maxPlayers: 6 }
  const record = newActiveTable({
    ...details,
    roomId: 7,
    tournamentName: '',
    smallBlind: 1,
    bigBlind: 2,
    serverURL: '',
  })
  addActiveTable(record)
  tell({ ...deal, roomId: 7, playGroupId: 813, playerCards: 'club_2,club_3', totalPotAmount: 3 })
  expect(record).toMatchObject({ cards: ['club_2', 'club_3'], potAmount: 3 })
  const pots: unknown[] = []
  StaticKey.GLOBAL_EMITTER.on('updateActiveTable_7', (table) => pots.push(table.potAmount))
  tell({ ...fold, roomId: 7, potAmount: 9 })
  expect(pots).toEqual([9])

  record.active = false
  tell({ ...fold, roomId: 7, potAmount: 12 })
  jest.advanceTimersByTime(1000)
  tell({ ...fold, roomId: 7, potAmount: 15 })
  expect(pots).toEqual([9])
  jest.advanceTimersByTime(1000)
  expect(pots).toEqual([9, 15])

  tell({ action: 'UserStandActionResponse', userId: 42, tableIndex: 0 })
  expect(record.cards).toEqual([])

  tell({ ...fold, roomId: 7, potAmount: 18 })
  tell({ action: 'ResetResponse', roomId: 7 })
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
  ['his turn', turn],
  ['the flop', flop],
  ['cards that lie open', flip],
])('a hand that is told again does not take away %s', (_what, message) => {
  jest.useFakeTimers()
  const { table, tell } = session()
  tell({ ...message, playGroupId: 812 })
  const before = structuredClone(table.boardModel)
  for (const action of ['SpectatorResponse', 'StartGameResponse']) tell({ ...deal, action, playGroupId: 812 })
  expect(table.boardModel).toEqual(before)
})

test('a hand that is told again leaves the pot on its tile', () => {
  const { table, tell } = session()
  const [tile] = (StaticKey.ACTIVE_TABLES_DATA = [newActiveTable({ boardId: '7', roomId: 7 } as never)])
  table.boardModel.players[0]!.playerCardModel = generatePlayerCards('club_2,club_3')
  tell({ ...fold, playGroupId: 812, potAmount: 90 })
  tell({ ...deal, playGroupId: 812, totalPotAmount: 3 })
  expect(tile!.potAmount).toBe(90)
})

test('a player who is moved finds his new table under its own key', () => {
  const { table, heard, tell } = session(2)
  const shift = { action: 'TournamentTableWindowRefreshResponse', tournamentId: 55, tableId: 9, newTableId: 10 }
  tell(shift)
  expect(heard).toEqual([])
  const details = { boardId: '55T9', lobbyId: 2, gameId: 1, isRitTable: false, maxPlayers: 6 }
  addActiveTable(
    newActiveTable({ ...details, roomId: 9, tournamentName: '', smallBlind: 1, bigBlind: 2, serverURL: '' }),
  )
  tell(shift)
  expect(StaticKey.ACTIVE_TABLES_DATA[0]).toMatchObject({ boardId: '55T10', roomId: 10, tournamentId: 55 })
  expect(table.boardModel.roomId).toBe(10)
  expect(heard).toEqual([['TableShifting', { newTableId: 10, tournamentId: 55, tableId: 9 }]])
})

test('a player who is moved while he looks at the lobby is connected to his new table alone', () => {
  const table = GameDataService.getInstance('55T9')
  table.boardModel = boardWith({ 0: OWN }, { lobbyId: 2 })
  const details = { boardId: '55T9', lobbyId: 2, gameId: 1, isRitTable: false, maxPlayers: 6 }
  addActiveTable(
    newActiveTable({ ...details, roomId: 9, tournamentName: '', smallBlind: 1, bigBlind: 2, serverURL: 'localhost:9' }),
  )
  const shift = { action: 'TournamentTableWindowRefreshResponse', tournamentId: 55, tableId: 9, newTableId: 10 }
  // The strip of open tables finds each by its key, and hears by it whose turn it is.
  const keys: string[] = []
  const look = () => void keys.push(...StaticKey.ACTIVE_TABLES_DATA.map(({ boardId }) => boardId))
  StaticKey.GLOBAL_EMITTER.on(PokerEventNames.ON_ACTIVE_TABLE_UPDATE, look)
  table.responseAccumulator({ data: { classObj: shift } })
  StaticKey.GLOBAL_EMITTER.off(PokerEventNames.ON_ACTIVE_TABLE_UPDATE, look)
  expect(keys).toEqual(['55T10'])
  expect([...sessions.keys()]).toEqual(['55T10'])
  const { socketParams } = sessions.get('55T10')!.connectionManager.socketIOService
  expect(socketParams).toMatchObject({ url: 'ws://localhost:9', nameSpace: '/ws/1:55T10' })
})

test('a player who is moved to the table that he watches sits down there', () => {
  const record = (roomId: number) => {
    const details = { roomId, boardId: `55T${roomId}`, lobbyId: 2, gameId: 1, isRitTable: false, maxPlayers: 6 }
    return newActiveTable({ ...details, tournamentName: '', smallBlind: 1, bigBlind: 2, serverURL: 'localhost:9' })
  }
  const own = record(9)
  for (const one of [own, record(11), record(10)]) addActiveTable(one)
  const table = GameDataService.getInstance('55T9')
  table.boardModel = boardWith({ 0: OWN }, { lobbyId: 2 })
  const watched = GameDataService.getInstance('55T10')
  const picture = jest.spyOn(watched, 'refresh')
  const shift = { action: 'TournamentTableWindowRefreshResponse', tournamentId: 55, tableId: 9, newTableId: 10 }
  table.responseAccumulator({ data: { classObj: shift } })
  expect([...sessions.values()]).toEqual([watched])
  expect(picture).toHaveBeenCalledTimes(1)
  expect(StaticKey.ACTIVE_TABLES_DATA.map(({ boardId, active }) => [boardId, active])).toEqual([
    ['55T10', true],
    ['55T11', false],
  ])
  expect(StaticKey.ACTIVE_TABLES_DATA[0]).toBe(own)
})

test('a break is counted down once it is announced, also while the last hands end', () => {
  jest.useFakeTimers()
  const { table, tell } = session(2)
  const shown: string[] = []
  table.on('showGameCommonPopup', (_kind, _isShown, about) => {
    const { minutes, seconds } = about as BreakTimer
    shown.push(`${minutes}:${seconds}`)
  })
  tell({ action: 'TournamentMessageResponse', messageId: 306, remainingMinutes: 5, remainingSeconds: 0, message: '' })
  jest.advanceTimersByTime(1000)
  tell({ action: 'ResetResponse' })
  tell({ ...deal, playGroupId: 813 })
  jest.advanceTimersByTime(1000)
  tell({ action: 'TournamentMessageResponse', messageId: 307, remainingSeconds: 40, message: '' })
  jest.advanceTimersByTime(2000)
  expect(shown).toEqual(['5:0', '4:59', '4:58', '0:40'])
})

test('only the break of a long tournament stays on the board', () => {
  const { table, tell } = session(2)
  tell({ action: 'TournamentMessageResponse', messageId: 305, message: 'Until tomorrow' })
  expect(table.boardModel.message).toMatchObject({ message: 'Until tomorrow' })
  tell({ action: 'TournamentMessageResponse', messageId: 313, message: 'Welcome back' })
  expect(table.boardModel.message).toBeUndefined()
})
