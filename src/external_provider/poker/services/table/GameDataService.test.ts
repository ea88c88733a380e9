import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { Num } from '#poker/core/num'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { newActiveTable, addActiveTable } from './openTables/activeTables'
import type { BoardModel } from './boardModel'
import { type GameDataService, sessions } from './GameDataService'
import { ownSeat } from './players'
import type { ConnectionState } from './TableConnection'
import { savePreferences } from './savePreferences'
import { emptyTournamentMessageModel } from './tournament/notices'
import { liveTables, sitDown, told } from './testing/liveTable'
import { dispatchers } from './view/GameDomDataHandler'

let live: Awaited<ReturnType<typeof liveTables>>
afterEach(() => live.close())

type Move = 'call' | 'check' | 'fold' | number

/** Makes these moves, one at each own turn, and writes down what the views hear. */
function play(table: GameDataService, moves: Move[]) {
  const story: string[] = []
  table.on(PokerEventNames.BOARD_RESPONSE_UPDATE, (board, action, { tableIndex = '' }: { tableIndex?: Num }) => {
    if (action !== 'TimeRemainResponse') return void story.push(`${action} ${tableIndex}`.trim())
    if (!board.userActions.actionModel.show) return
    const move = moves.shift() ?? 'fold'
    if (move === 'call') void table.callRequest(board.roomId)
    else if (move === 'check') void table.checkRequest(board.roomId)
    else if (move === 'fold') void table.foldRequest(board.roomId)
    else void table.raiseRequest(board.roomId, move)
  })
  return story
}

/** Waits until the table stands so to its server. */
const reached = ({ connection: { state } }: GameDataService, kind: ConnectionState['kind']) =>
  new Promise<void>((found) => {
    const look = () => state.current.kind === kind && found()
    state.watch(look)
    look()
  })

const round = (...seats: number[]) => seats.map((seat) => `UserButtonActionResponse ${seat}`)
const stacks = ({ players }: BoardModel) =>
  Object.fromEntries(players.filter(({ userId }) => userId).map((player) => [player.tableIndex, player.tempBetBalance]))
const serverStacks = (roomId = 7) =>
  Object.fromEntries(live.server.tables.find(roomId)!.players.map(({ seat, stack }) => [seat, stack / 100]))
const heardOnBus = (event: keyof typeof PokerEventNames) => {
  const heard: unknown[] = []
  const listen = (value: unknown) => void heard.push(value)
  StaticKey.GLOBAL_EMITTER.on(PokerEventNames[event], listen)
  return heard
}

test("a Hold'em hand from the empty seat to the pot", async () => {
  const holeCards = { 0: 'spade_2,heart_7', 3: 'spade_14,heart_14' }
  const board = 'club_14,heart_9,spade_5,diamond_3,club_10'
  live = await liveTables([{ bots: 1, hands: [{ holeCards, board, actions: { 0: ['raise 6', 'call', 'check'] } }] }])
  const table = live.open()
  await told(table, 'InitResponse')
  expect(table.boardModel.players.filter(({ seatModel }) => seatModel.isTakeSeat)).toHaveLength(5)

  const story = play(table, ['call', 8, 'check', 'check'])
  await sitDown(table, 3, 100)
  await told(table, 'WinnerResponse')
  expect(StaticKey.PROFILE_INFO_DATA?.realBalance).toBe(900)
  expect(story.slice(story.indexOf('StartGameResponse'))).toEqual([
    'StartGameResponse',
    ...round(0, 3),
    'RoundResponse',
    ...round(3, 0),
    'RoundResponse',
    ...round(3, 0),
    'RoundResponse',
    ...round(3, 0),
    'WinnerResponse 3',
  ])
  const [own] = table.boardModel.players
  expect(own).toMatchObject({ tableIndex: 3, tempBetBalance: 114, winning: [{ winningAmount: 114 }] })
  expect(own?.winningHandStrenth).toMatchObject([{ handStrength: 'Three of a kind', show: true }])
  expect(stacks(table.boardModel)).toEqual(serverStacks())
})

test('all in with four cards, the hand is run twice and both boards are paid', async () => {
  const hand = {
    holeCards: { 0: 'spade_13,heart_13,club_2,diamond_3', 3: 'spade_14,heart_14,club_4,diamond_5' },
    board: 'club_7,heart_9,spade_9,diamond_11,club_10',
    secondBoard: 'club_3,heart_2,diamond_2,club_12,diamond_13',
    actions: { 0: ['call', 'raise 200'] },
  }
  live = await liveTables([{ bots: 1, runItTwice: true, gameId: 2, hands: [hand] }])
  const table = live.open()
  await told(table, 'InitResponse')
  play(table, ['check', 4, 'call', 200])
  await sitDown(table, 3, 40)
  const { board } = await told(table, 'WinnerResponse')
  expect(board.boardCardsInfo.boardCards.map(({ boardCard }) => boardCard).slice(5)).toEqual([
    'club_7',
    'heart_9',
    'spade_9',
    'diamond_11',
    'diamond_13',
  ])
  expect(board.splitPotData.map(({ chipValue, winningIndex, isRit }) => [chipValue, winningIndex, isRit])).toEqual([
    [40, 0, false],
    [40, 3, true],
  ])
  expect(stacks(board)).toMatchObject({ 3: 40 })
  expect(stacks(board)).toEqual(serverStacks())
})

test('a connection lost in mid-hand comes back to the same hand, and nothing pressed meanwhile is sent later', async () => {
  live = await liveTables([{ bots: 1, hands: [{ actions: { 0: ['call'] } }] }])
  const table = live.open()
  await told(table, 'InitResponse')
  const turn = told(table, 'TimeRemainResponse', ({ board }) => board.userActions.actionModel.show)
  await sitDown(table, 3, 100)
  const hand = (await turn).board.boardInfo.playGroupId
  const tile = { roomId: 7, boardId: '7', timerActive: true }
  StaticKey.ACTIVE_TABLES_DATA = [tile as ActiveTableModel]
  const popups: unknown[] = []
  table.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, (type) => popups.push(type))

  const lost = new Promise((gone) => table.connectionManager.once('disconnect', gone))
  table.connectionManager.socketIOService.socket?.io.engine.close()
  await lost
  expect([table.boardModel.players, popups, table.connection.state.current.kind]).toEqual([[], [0], 'lost'])
  expect(tile.timerActive).toBe(false)
  StaticKey.ACTIVE_TABLES_DATA = []
  expect(await table.foldRequest(7)).toEqual({ err: 'not his turn', data: {} })

  const { board } = await told(table, 'InitResponse')
  expect(board.boardInfo.playGroupId).toBe(hand)
  expect(board.players[0]).toMatchObject({ tableIndex: 3, seatModel: { isFolded: false } })
  expect(board.userActions.actionModel.show).toBe(true)
  const over = told(table, 'WinnerResponse')
  void table.foldRequest(7)
  await over
  expect(stacks(table.boardModel)).toEqual(serverStacks())
})

function putInList(roomId: number) {
  const details = { roomId, boardId: `${roomId}`, lobbyId: 1, gameId: 1, isRitTable: false, maxPlayers: 6 }
  addActiveTable(newActiveTable({ ...details, tournamentName: '', smallBlind: 1, bigBlind: 2, serverURL: '' }))
}

test('whoever leaves his seat sees his money in the lobby, and nothing of the table is left', async () => {
  live = await liveTables([{}])
  const table = live.open()
  putInList(7)
  const exits = heardOnBus('ON_TABLE_EXIT')
  await told(table, 'InitResponse')
  await sitDown(table, 3, 100)
  const closed = told(table, 'QuitTableResponse')
  void table.sendExitTableRequest(7, '7')
  await closed
  expect(StaticKey.PROFILE_INFO_DATA?.realBalance).toBe(1000)
  expect([exits, StaticKey.ACTIVE_TABLES_DATA, sessions.size, dispatchers.size]).toEqual([[0], [], 0, 0])
  expect(table.connectionManager.isConnected).toBe(false)
})

/** Breaks the line, as a tunnel does. */
async function lose({ connectionManager }: GameDataService) {
  const lost = new Promise((gone) => connectionManager.once('disconnect', gone))
  connectionManager.socketIOService.socket?.io.engine.close()
  await lost
}
/** The line stays up and carries nothing, as in a tunnel; a new one carries again. */
async function silence({ connectionManager, coreGameHandler }: GameDataService) {
  const { engine } = connectionManager.socketIOService.socket!.io
  engine.write = () => engine
  jest.spyOn(coreGameHandler, 'awaitAnswer').mockImplementation((onSilence) => setTimeout(onSilence, 50))
}
const foundAgain = ({ connectionManager }: GameDataService) =>
  new Promise((found) => connectionManager.once('connect', found))

const deadLines: [string, (table: GameDataService) => Promise<unknown>][] = [
  ['without a connection', lose],
  [
    'when the line breaks again before the table is back',
    (table) =>
      lose(table)
        .then(() => foundAgain(table))
        .then(() => lose(table)),
  ],
  ['before the table is back', (table) => lose(table).then(() => foundAgain(table))],
  ['on a line that carries nothing any more', silence],
]

test.each(deadLines)('a seat that is only held and given back %s is free for others', async (_when, getThere) => {
  live = await liveTables([{}])
  const table = live.open()
  await told(table, 'InitResponse')
  const held = told(table, 'UserSeatActionResponse', ({ board }) => board.buyInInfo.active)
  await table.reserveSeatRequest(true, 3)
  await held
  await getThere(table)
  const freed = new Promise<void>((free) =>
    live.server.tables.on('change', ({ players }) => players.length === 0 && free()),
  )
  void table.connection.giveSeatBack(3)
  await freed
})

test.each(deadLines)('a seat that he leaves %s is free, and he watches on', async (_when, getThere) => {
  live = await liveTables([{}])
  const table = live.open()
  await told(table, 'InitResponse')
  await sitDown(table, 3, 100)
  await getThere(table)
  const freed = new Promise<void>((free) =>
    live.server.tables.on('change', ({ players }) => players.length === 0 && free()),
  )
  void table.connection.leaveSeat(7)
  await freed
  await reached(table, 'live')
  expect(ownSeat(table.boardModel)).toBeUndefined()
  expect(live.account.realBalance).toBe(1000)
})

test.each(deadLines)('an exit pressed %s frees the seat and shows the money', async (_when, getThere) => {
  live = await liveTables([{}])
  const table = live.open()
  await told(table, 'InitResponse')
  await sitDown(table, 3, 100)
  await getThere(table)
  const closed = told(table, 'QuitTableResponse')
  void table.sendExitTableRequest(7, '7')
  await closed
  expect(live.server.tables.find(7)?.players).toEqual([])
  expect(StaticKey.PROFILE_INFO_DATA?.realBalance).toBe(1000)
})

test('whoever opens his table again, as nobody has heard his exit, still has his seat', async () => {
  live = await liveTables([{}])
  const table = live.open()
  await told(table, 'InitResponse')
  await sitDown(table, 3, 100)
  table.connection.manager.sendServerRequest = jest
    .fn(() => new Promise<never>(() => {}))
    .mockResolvedValueOnce({ err: 'no answer', data: {} } as never)
  await table.sendExitTableRequest(7, '7')
  expect(table.connection.state.current).toMatchObject({ kind: 'leaving', isUnheard: true })
  table.connection.close()
  live.open()
  await reached(table, 'live')
  expect(ownSeat(table.boardModel)?.tableIndex).toBe(3)
})

test('a table that is opened twice has one connection', async () => {
  live = await liveTables([{}])
  const table = live.open()
  const { socket } = table.connectionManager.socketIOService
  live.open()
  await told(table, 'InitResponse')
  live.open()
  expect(table.connectionManager.socketIOService.socket).toBe(socket)
})

test('a server that may not have his session ends the wait, and the table can be left at once', async () => {
  live = await liveTables([{}])
  const loader = heardOnBus('LOADER_ANIMATE_EVENT')
  const table = live.open()
  table.connectToSocket('7', 'me@elsewhere')
  await reached(table, 'failed')
  expect(loader.at(-1)).toEqual({ status: false })
  const closed = told(table, 'QuitTableResponse')
  void table.sendExitTableRequest(7, '7')
  await closed
})

test('a player whose session has ended reads it at his table, and has nothing to try there', async () => {
  live = await liveTables([{}])
  const reasons = heardOnBus('SHOW_ERROR_MESSAGE_POPUP')
  const table = live.open()
  await reached(table, 'live')
  live.server.accounts.signOut('the session')
  table.connectionManager.retry()
  await reached(table, 'closed')
  expect(reasons).toEqual([expect.stringContaining('session has been expired')])
})

test.each([
  ['says so and closes', false, false],
  ['closes when its exit waits, too', true, false],
  ['stays until he has read his result', false, true],
])('a table that is no longer there %s', async (_what, isLeaving, hasResult) => {
  live = await liveTables([{}])
  const messages = heardOnBus('SHOW_MESSAGE')
  const exits = heardOnBus('ON_TABLE_EXIT')
  const boardId = '2001T9'
  addActiveTable(newActiveTable({ boardId, roomId: 9, tournamentName: 'Cup' } as never))
  const table = live.open(boardId)
  if (hasResult) table.result = emptyTournamentMessageModel()
  if (isLeaving) void table.sendExitTableRequest(9, boardId)
  await reached(table, 'closed')
  expect(messages).toEqual(hasResult ? [] : [{ status: true, message: 'Your table "Cup" is closed.' }])
  expect(exits).toEqual(hasResult ? [] : [0])
})

test('a table whose picture was refused is asked for again when it is opened again', async () => {
  live = await liveTables([{}])
  const table = live.open()
  // The answer to the first question brings nothing.
  table.connection.manager.sendServerRequest = async (_asked, read) => {
    const reply = { err: 'busy', data: {} }
    read?.(reply)
    return reply
  }
  await reached(table, 'failed')
  live.open()
  await reached(table, 'live')
  expect(table.boardModel.players).toHaveLength(6)
})

test('a change that is lost with its line is told, and the next one is saved', async () => {
  live = await liveTables([{}])
  const table = live.open()
  await reached(table, 'live')
  const saved = savePreferences(table, () => ({ soundType: 1 }))
  await lose(table)
  expect(await saved).toBe(false)
  await reached(table, 'live')
  expect(await savePreferences(table, () => ({ vibration: 1 }))).toBe(true)
})

test('a seat tapped without a connection is not reserved later', async () => {
  live = await liveTables([{}])
  const table = live.open()
  await reached(table, 'live')
  await lose(table)
  expect((await table.reserveSeatRequest(true, 3)).err).toBe('not connected')
  await reached(table, 'live')
  await table.sendUserStatsRequest(42)
  expect(table.boardModel.players.some(({ seatModel }) => seatModel.isReserved)).toBe(false)
})
