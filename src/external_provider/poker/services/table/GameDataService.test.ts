import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import type { PokerEvent } from '#poker/core/PokerEvents'
import type { NumberLike } from '#poker/core/toNumber'
import { GAME_IDS } from '#poker/core/pokerVariants'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { createActiveTable, addActiveTable, getAutoOpenBlock } from './openTables/activeTables'
import type { BoardModel } from './boardModel'
import { type GameDataService, tableSessions } from './GameDataService'
import { findOwnSeat } from './players'
import type { ConnectionState } from './TableConnection'
import { savePreferences } from './savePreferences'
import { emptyTournamentMessageModel } from './tournament/notices'
import { startServerWithTables, reserveSeatAndBuyIn, waitForTableUpdate } from './testing/liveTable'
import { eventDispatchers } from './view/GameDomDataHandler'

let live: Awaited<ReturnType<typeof startServerWithTables>>
afterEach(() => live.close())

type Move = 'call' | 'check' | 'fold' | number

/** Plays one of the moves on each of the player's turns, in order. Returns a list that records the table's updates. */
function playMoves(table: GameDataService, moves: Move[]) {
  const actions: string[] = []
  table.on(PokerEventNames.BOARD_RESPONSE_UPDATE, (board, action, { tableIndex = '' }: { tableIndex?: NumberLike }) => {
    if (action !== 'TimeRemainResponse') return void actions.push(`${action} ${tableIndex}`.trim())
    if (!board.userActions.actionModel.show) return
    const move = moves.shift() ?? 'fold'
    if (move === 'call') void table.callRequest(board.roomId)
    else if (move === 'check') void table.checkRequest(board.roomId)
    else if (move === 'fold') void table.foldRequest(board.roomId)
    else void table.raiseRequest(board.roomId, move)
  })
  return actions
}

/** Resolves when the connection is in this state. */
const waitForState = ({ connection: { state } }: GameDataService, kind: ConnectionState['kind']) =>
  new Promise<void>((resolve) => {
    const resolveIfReached = () => state.current.kind === kind && resolve()
    state.watch(resolveIfReached)
    resolveIfReached()
  })

const actionsAtSeats = (...seats: number[]) => seats.map((seat) => `UserButtonActionResponse ${seat}`)
const getStacks = ({ players }: BoardModel) =>
  Object.fromEntries(players.filter(({ userId }) => userId).map((player) => [player.tableIndex, player.tempBetBalance]))
const getServerStacks = (roomId = 7) =>
  Object.fromEntries(live.server.tables.find(roomId)!.players.map(({ seat, stack }) => [seat, stack / 100]))
const recordBusEvents = (event: PokerEvent) => {
  const events: unknown[] = []
  const recordEvent = (...[value]: unknown[]) => void events.push(value)
  StaticKey.GLOBAL_EMITTER.on(PokerEventNames[event], recordEvent)
  return events
}

test("a player takes a seat, plays a Hold'em hand and wins the pot", async () => {
  const holeCards = { 0: 'spade_2,heart_7', 3: 'spade_14,heart_14' }
  const board = 'club_14,heart_9,spade_5,diamond_3,club_10'
  live = await startServerWithTables([
    { bots: 1, hands: [{ holeCards, board, actions: { 0: ['raise 6', 'call', 'check'] } }] },
  ])
  const table = live.open()
  await waitForTableUpdate(table, 'InitResponse')
  expect(table.boardModel.players.filter(({ seatModel }) => seatModel.isTakeSeat)).toHaveLength(5)

  const actions = playMoves(table, ['call', 8, 'check', 'check'])
  await reserveSeatAndBuyIn(table, 3, 100)
  await waitForTableUpdate(table, 'WinnerResponse')
  expect(StaticKey.PROFILE_INFO_DATA?.realBalance).toBe(900)
  expect(actions.slice(actions.indexOf('StartGameResponse'))).toEqual([
    'StartGameResponse',
    ...actionsAtSeats(0, 3),
    'RoundResponse',
    ...actionsAtSeats(3, 0),
    'RoundResponse',
    ...actionsAtSeats(3, 0),
    'RoundResponse',
    ...actionsAtSeats(3, 0),
    'WinnerResponse 3',
  ])
  const [ownPlayer] = table.boardModel.players
  expect(ownPlayer).toMatchObject({ tableIndex: 3, tempBetBalance: 114, winning: [{ winningAmount: 114 }] })
  expect(ownPlayer?.winningHandStrenth).toMatchObject([{ handStrength: 'Three of a kind', show: true }])
  expect(getStacks(table.boardModel)).toEqual(getServerStacks())
})

test('an all-in hand with four hole cards is run twice, and both boards pay out', async () => {
  const hand = {
    holeCards: { 0: 'spade_13,heart_13,club_2,diamond_3', 3: 'spade_14,heart_14,club_4,diamond_5' },
    board: 'club_7,heart_9,spade_9,diamond_11,club_10',
    secondBoard: 'club_3,heart_2,diamond_2,club_12,diamond_13',
    actions: { 0: ['call', 'raise 200'] },
  }
  live = await startServerWithTables([{ bots: 1, runItTwice: true, gameId: 2, hands: [hand] }])
  const table = live.open()
  await waitForTableUpdate(table, 'InitResponse')
  playMoves(table, ['check', 4, 'call', 200])
  await reserveSeatAndBuyIn(table, 3, 40)
  const { board } = await waitForTableUpdate(table, 'WinnerResponse')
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
  expect(getStacks(board)).toMatchObject({ 3: 40 })
  expect(getStacks(board)).toEqual(getServerStacks())
})

test.each(GAME_IDS)('in variant %i, the player can show their last hole card', async (gameId) => {
  live = await startServerWithTables([{ bots: 1, gameId }])
  const table = live.open()
  await waitForTableUpdate(table, 'InitResponse')
  const turn = waitForTableUpdate(table, 'TimeRemainResponse')
  await reserveSeatAndBuyIn(table, 3, 100)
  const lastPosition = findOwnSeat((await turn).board)!.playerCardModel.cards.length
  await table.sendShowCardRequest(7, [lastPosition])
  expect(findOwnSeat(table.boardModel)!.showCardInfo.enabledCardIndexes).toEqual([lastPosition])
})

test('a table reconnects to the same hand and never sends an action that was tapped while offline', async () => {
  live = await startServerWithTables([{ bots: 1, hands: [{ actions: { 0: ['call'] } }] }])
  const table = live.open()
  await waitForTableUpdate(table, 'InitResponse')
  const turn = waitForTableUpdate(table, 'TimeRemainResponse', ({ board }) => board.userActions.actionModel.show)
  await reserveSeatAndBuyIn(table, 3, 100)
  const hand = (await turn).board.boardInfo.playGroupId
  const tile = { roomId: 7, boardId: '7', timerActive: true }
  StaticKey.ACTIVE_TABLES_DATA = [tile as ActiveTableModel]
  const popups: unknown[] = []
  table.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, (type) => popups.push(type))

  const disconnected = new Promise((resolve) => table.connectionManager.once('disconnect', resolve))
  table.connectionManager.socketIOService.socket?.io.engine.close()
  await disconnected
  expect([table.boardModel.players, popups, table.connection.state.current.kind]).toEqual([[], [0], 'lost'])
  expect(tile.timerActive).toBe(false)
  StaticKey.ACTIVE_TABLES_DATA = []
  expect(await table.foldRequest(7)).toEqual({ err: 'not your turn', data: {} })

  const { board } = await waitForTableUpdate(table, 'InitResponse')
  expect(board.boardInfo.playGroupId).toBe(hand)
  expect(board.players[0]).toMatchObject({ tableIndex: 3, seatModel: { isFolded: false } })
  expect(board.userActions.actionModel.show).toBe(true)
  const over = waitForTableUpdate(table, 'WinnerResponse')
  void table.foldRequest(7)
  await over
  expect(getStacks(table.boardModel)).toEqual(getServerStacks())
})

function addOpenTable(roomId: number) {
  const details = { roomId, boardId: `${roomId}`, lobbyId: 1, gameId: 1, isRitTable: false, maxPlayers: 6 }
  addActiveTable(createActiveTable({ ...details, tournamentName: '', smallBlind: 1, bigBlind: 2, serverURL: '' }))
}

test('leaving a table returns the stack to the balance and removes all data about the table', async () => {
  live = await startServerWithTables([{}])
  const table = live.open()
  addOpenTable(7)
  const exits = recordBusEvents('ON_TABLE_EXIT')
  await waitForTableUpdate(table, 'InitResponse')
  await reserveSeatAndBuyIn(table, 3, 100)
  const closed = waitForTableUpdate(table, 'QuitTableResponse')
  void table.sendExitTableRequest(7, '7')
  await closed
  expect(StaticKey.PROFILE_INFO_DATA?.realBalance).toBe(1000)
  expect([exits, StaticKey.ACTIVE_TABLES_DATA, tableSessions.size, eventDispatchers.size]).toEqual([[0], [], 0, 0])
  expect(table.connectionManager.isConnected).toBe(false)
})

async function dropConnection({ connectionManager }: GameDataService) {
  const disconnected = new Promise((resolve) => connectionManager.once('disconnect', resolve))
  connectionManager.socketIOService.socket?.io.engine.close()
  await disconnected
}
/** Simulates a dead connection: it stays open, but nothing is sent through it. A new connection works normally. */
async function stopSending({ connectionManager, coreGameHandler }: GameDataService) {
  const { engine } = connectionManager.socketIOService.socket!.io
  engine.write = () => engine
  jest.spyOn(coreGameHandler, 'startResponseTimeout').mockImplementation((onSilence) => setTimeout(onSilence, 50))
}
const waitForReconnect = ({ connectionManager }: GameDataService) =>
  new Promise((resolve) => connectionManager.once('connect', resolve))

const connectionFailures: [string, (table: GameDataService) => Promise<unknown>][] = [
  ['without a connection', dropConnection],
  [
    'when the connection drops again before the table has loaded',
    (table) =>
      dropConnection(table)
        .then(() => waitForReconnect(table))
        .then(() => dropConnection(table)),
  ],
  ['before the table has loaded again', (table) => dropConnection(table).then(() => waitForReconnect(table))],
  ['on a dead connection', stopSending],
]

test.each(connectionFailures)(
  'a reserved seat that the player releases %s becomes free',
  async (_when, loseConnection) => {
    live = await startServerWithTables([{}])
    const table = live.open()
    await waitForTableUpdate(table, 'InitResponse')
    const reserved = waitForTableUpdate(table, 'UserSeatActionResponse', ({ board }) => board.buyInInfo.active)
    await table.reserveSeatRequest(true, 3)
    await reserved
    await loseConnection(table)
    const freed = new Promise<void>((resolve) =>
      live.server.tables.on('change', ({ players }) => players.length === 0 && resolve()),
    )
    void table.connection.releaseReservedSeat(3)
    await freed
  },
)

test.each(connectionFailures)(
  'a seat that the player leaves %s becomes free, and the player keeps watching',
  async (_when, loseConnection) => {
    live = await startServerWithTables([{}])
    const table = live.open()
    await waitForTableUpdate(table, 'InitResponse')
    await reserveSeatAndBuyIn(table, 3, 100)
    await loseConnection(table)
    const freed = new Promise<void>((resolve) =>
      live.server.tables.on('change', ({ players }) => players.length === 0 && resolve()),
    )
    void table.connection.leaveSeat(7)
    await freed
    await waitForState(table, 'live')
    expect(findOwnSeat(table.boardModel)).toBeUndefined()
    expect(live.account.realBalance).toBe(1000)
  },
)

test.each(connectionFailures)(
  'leaving a table %s frees the seat and updates the balance',
  async (_when, loseConnection) => {
    live = await startServerWithTables([{}])
    const table = live.open()
    await waitForTableUpdate(table, 'InitResponse')
    await reserveSeatAndBuyIn(table, 3, 100)
    await loseConnection(table)
    const closed = waitForTableUpdate(table, 'QuitTableResponse')
    void table.sendExitTableRequest(7, '7')
    await closed
    expect(live.server.tables.find(7)?.players).toEqual([])
    expect(StaticKey.PROFILE_INFO_DATA?.realBalance).toBe(1000)
  },
)

test('a player who reopens a table before the exit is confirmed keeps the seat', async () => {
  live = await startServerWithTables([{}])
  const table = live.open()
  await waitForTableUpdate(table, 'InitResponse')
  await reserveSeatAndBuyIn(table, 3, 100)
  table.connection.manager.sendServerRequest = jest
    .fn(() => new Promise<never>(() => {}))
    .mockResolvedValueOnce({ err: 'no answer', data: {} } as never)
  await table.sendExitTableRequest(7, '7')
  expect(table.connection.state.current).toMatchObject({ kind: 'leaving', isUnconfirmed: true })
  table.connection.close()
  live.open()
  await waitForState(table, 'live')
  expect(findOwnSeat(table.boardModel)?.tableIndex).toBe(3)
})

test('a table that is opened twice has only one connection', async () => {
  live = await startServerWithTables([{}])
  const table = live.open()
  const { socket } = table.connectionManager.socketIOService
  live.open()
  await waitForTableUpdate(table, 'InitResponse')
  live.open()
  expect(table.connectionManager.socketIOService.socket).toBe(socket)
})

test('connecting to an untrusted server fails immediately, and the player can still leave the table', async () => {
  live = await startServerWithTables([{}])
  const loader = recordBusEvents('LOADER_ANIMATE_EVENT')
  const table = live.open()
  table.connectToSocket('7', 'me@elsewhere')
  await waitForState(table, 'failed')
  expect(loader.at(-1)).toEqual({ status: false })
  const closed = waitForTableUpdate(table, 'QuitTableResponse')
  void table.sendExitTableRequest(7, '7')
  await closed
})

test('an expired session closes the connection and is reported to the player', async () => {
  live = await startServerWithTables([{}])
  const reasons = recordBusEvents('SHOW_ERROR_MESSAGE_POPUP')
  const table = live.open()
  await waitForState(table, 'live')
  live.server.accounts.signOut('the session')
  table.connectionManager.retry()
  await waitForState(table, 'closed')
  expect(reasons).toEqual([expect.stringContaining('session has been expired')])
})

test.each([
  ['tells the player and closes', false, false],
  ['also closes during a pending exit', true, false],
  ['stays open until the player has read the tournament result', false, true],
])('a table that no longer exists %s', async (_what, isLeaving, hasResult) => {
  live = await startServerWithTables([{}])
  const messages = recordBusEvents('SHOW_MESSAGE')
  const exits = recordBusEvents('ON_TABLE_EXIT')
  const boardId = '2001T9'
  addActiveTable(createActiveTable({ boardId, roomId: 9, tournamentName: 'Cup' } as never))
  const table = live.open(boardId)
  if (hasResult) table.result = emptyTournamentMessageModel()
  if (isLeaving) void table.sendExitTableRequest(9, boardId)
  await waitForState(table, 'closed')
  expect(messages).toEqual(hasResult ? [] : [{ status: true, message: 'Your table "Cup" has closed.' }])
  expect(exits).toEqual(hasResult ? [] : [0])
  // The exit was never confirmed, so the player's next table in this tournament must be able to open automatically.
  expect(getAutoOpenBlock({ boardId } as ActiveTableModel)).toBeUndefined()
})

test('a table whose snapshot request was refused sends it again when it is reopened', async () => {
  live = await startServerWithTables([{}])
  const table = live.open()
  // Simulate a server that refuses the first request.
  table.connection.manager.sendServerRequest = async (_envelope, onReply) => {
    const reply = { err: 'busy', data: {} }
    onReply?.(reply)
    return reply
  }
  await waitForState(table, 'failed')
  live.open()
  await waitForState(table, 'live')
  expect(table.boardModel.players).toHaveLength(6)
})

test('a table that could not apply a message shows the correct state again, even if that hand is over', async () => {
  live = await startServerWithTables([{}])
  const table = live.open()
  await waitForState(table, 'live')
  await reserveSeatAndBuyIn(table, 3, 100)
  jest.spyOn(table, 'updateCurrentRunningTimer').mockImplementationOnce(() => {
    table.boardModel.players[0]!.tempBetBalance = 0
    table.boardModel.boardInfo.playGroupId = 812
    throw new Error('half of it is applied')
  })
  const refreshed = waitForTableUpdate(table, 'InitResponse')
  table.responseAccumulator({ data: { classObj: { action: 'TimeRemainResponse', timerInitiator: 1, tableIndex: 0 } } })
  await refreshed
  expect(findOwnSeat(table.boardModel)).toMatchObject({ tableIndex: 3, tempBetBalance: 100 })
})

test('a preference change fails when the connection drops, and the next one is saved', async () => {
  live = await startServerWithTables([{}])
  const table = live.open()
  await waitForState(table, 'live')
  const saved = savePreferences(table, () => ({ soundType: 1 }))
  await dropConnection(table)
  expect(await saved).toBe(false)
  await waitForState(table, 'live')
  expect(await savePreferences(table, () => ({ vibration: 1 }))).toBe(true)
})

test('a seat that the player taps without a connection is not reserved after reconnecting', async () => {
  live = await startServerWithTables([{}])
  const table = live.open()
  await waitForState(table, 'live')
  await dropConnection(table)
  expect((await table.reserveSeatRequest(true, 3)).err).toBe('not connected')
  await waitForState(table, 'live')
  await table.sendUserStatsRequest(42)
  expect(table.boardModel.players.some(({ seatModel }) => seatModel.isReserved)).toBe(false)
})
