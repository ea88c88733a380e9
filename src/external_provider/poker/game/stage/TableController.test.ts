import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { addActiveTable, createActiveTable } from '#poker/services/table/openTables/activeTables'
import { tableSessions } from '#poker/services/table/GameDataService'
import { startServerWithTables, waitForTableUpdate } from '#poker/services/table/testing/liveTable'
import { getPopupTranslations } from '#poker/services/uiEvents'
import { TableController } from './TableController'

const { GLOBAL_EMITTER, GAME_POPUP_TYPE } = StaticKey

let testServer: Awaited<ReturnType<typeof startServerWithTables>>
let cleanups: (() => void)[] = []
afterEach(async () => {
  cleanups.forEach((end) => end())
  cleanups = []
  expect(GLOBAL_EMITTER.listenerCount(PokerEventNames.THEME_ENGINE_CHANGE_CARD)).toBe(0)
  await testServer.close()
})

/** Starts a table's controller, as the table's views do. The controller runs until `end` is called or the test ends. */
function startTable(record: ActiveTableModel, onMoved = () => {}) {
  const controller = new TableController(record, onMoved)
  const end = controller.start()
  cleanups.push(end)
  const { table, actions } = controller
  return { table, actions, record, end }
}

function addTableRecord(roomId: number) {
  const serverURL = `localhost:${testServer.server.port}`
  const variant = { lobbyId: 1, gameId: 1, maxPlayers: 6, isRitTable: false, smallBlind: 1, bigBlind: 2 }
  const record = createActiveTable({ roomId, boardId: `${roomId}`, serverURL, tournamentName: 'Harbour', ...variant })
  addActiveTable(record)
  return record
}

/** Moves the player to another table, as a tournament message does. */
function movePlayer({ table, record }: ReturnType<typeof startTable>, roomId: number) {
  Object.assign(record, { roomId, boardId: `${roomId}` })
  table.pushUpdatesToCore('TableShifting')
  table.moveToTable(record)
}

const countConnections = (roomId = 7) => testServer.server.io.of(`/ws/${roomId}`).sockets.size

/** Seats the player and waits for their turn, with or without a bet to call. */
async function playUntilOwnTurn(action: 'call' | 'check') {
  const hands = [{ actions: { 0: [action === 'call' ? 'raise 6' : 'call'] } }]
  testServer = await startServerWithTables([{ bots: 1, hands }])
  const controller = startTable(addTableRecord(7))
  const { table } = controller
  await waitForTableUpdate(table, 'InitResponse')
  const seatReserved = waitForTableUpdate(table, 'UserSeatActionResponse', ({ board }) => board.buyInInfo.active)
  table.emit(PokerEventNames.TAKE_SEAT_ACTION, true, 3)
  await seatReserved
  const ownTurn = waitForTableUpdate(table, 'TimeRemainResponse', ({ board }) => board.userActions.actionModel[action])
  await table.joinTableRequest({ buyIn: 100, tableIndex: 3, autoTopup: false })
  await ownTurn
  return controller
}

test('tapping a seat while the connection is lost closes the buy-in popup and shows an error', async () => {
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.GAME
  testServer = await startServerWithTables([{}])
  const { table } = startTable(addTableRecord(7))
  await waitForTableUpdate(table, 'InitResponse')
  table.connectionManager.socketIOService.socket?.disconnect()
  const popups: unknown[] = []
  table.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, (kind) => popups.push(kind))
  const toast = new Promise((resolve) => table.once('GameToast_42', resolve))
  table.emit(PokerEventNames.TAKE_SEAT_ACTION, true, 3)
  expect(await toast).toEqual({ status: true, message: getPopupTranslations().server_error_txt })
  expect(popups).toContain(GAME_POPUP_TYPE.CLOSE_ALL_POPUPS)
})

test("a fold facing a bet closes the table's popups and is sent immediately", async () => {
  const { table, actions } = await playUntilOwnTurn('call')
  const popups: unknown[] = []
  table.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, (type: number) => void popups.push(type))
  const response = waitForTableUpdate(
    table,
    'UserButtonActionResponse',
    ({ board }) => board.players[0]?.seatModel.isFolded === true,
  )
  actions.onActionButtonPress('Fold')
  expect(popups).toEqual([GAME_POPUP_TYPE.CLOSE_ALL_POPUPS])
  await response
})

test('a fold asks for confirmation when the player could check', async () => {
  const { table, actions } = await playUntilOwnTurn('check')
  const popups: unknown[] = []
  table.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, (...values: unknown[]) => void popups.push(values))
  const fold = jest.spyOn(table, 'foldRequest')
  actions.onActionButtonPress('Fold')
  expect(popups).toEqual([[GAME_POPUP_TYPE.CLOSE_ALL_POPUPS], [GAME_POPUP_TYPE.SHOW_ISFOLD_ACTION_POPUP, true]])
  expect(fold).not.toHaveBeenCalled()
})

test('a table that is opened again from the lobby keeps its connection and shows the current hand', async () => {
  const { table, record, end } = await playUntilOwnTurn('call')
  end()
  expect(countConnections()).toBe(1)
  const onRedraw = jest.fn()
  table.on(PokerEventNames.BOARD_UPDATE, onRedraw)
  expect(startTable(record).table).toBe(table)
  expect(onRedraw).toHaveBeenCalledTimes(1)
  expect(table.boardModel.players[0]?.playerCardModel.cards).toHaveLength(2)
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(countConnections()).toBe(1)
})

test('a table behind another table or app is redrawn only when it returns, and then completely', async () => {
  const { table } = await playUntilOwnTurn('call')
  const onRedraw = jest.fn()
  table.on(PokerEventNames.BOARD_UPDATE, onRedraw)
  const setVisible = (isVisible: boolean) => table.emit(`${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_7`, isVisible)
  setVisible(false)
  expect(table.gameDomUpdateHandler.isBoardActive).toBe(false)
  setVisible(true)
  setVisible(true)
  expect(onRedraw).toHaveBeenCalledTimes(1)

  GLOBAL_EMITTER.emit(PokerEventNames.ON_APP_STATE_CHANGE, false)
  expect(table.gameDomUpdateHandler.isBoardActive).toBe(false)
  const opened = startTable(addTableRecord(8)).table // in front of the first table
  const onNewTableRedraw = jest.fn()
  opened.on(PokerEventNames.BOARD_UPDATE, onNewTableRedraw)
  GLOBAL_EMITTER.emit(PokerEventNames.ON_APP_STATE_CHANGE, true)
  expect([table.gameDomUpdateHandler.isBoardActive, onRedraw.mock.calls.length]).toEqual([false, 1])
  expect(onNewTableRedraw).toHaveBeenCalledTimes(1)
})

test('a player who is moved to another table disconnects from the old one', async () => {
  testServer = await startServerWithTables([{}, { roomId: 8 }])
  const record = addTableRecord(7)
  const onMoved = jest.fn()
  const old = startTable(record, onMoved)
  await waitForTableUpdate(old.table, 'InitResponse')

  movePlayer(old, 8)
  expect(onMoved).toHaveBeenCalledTimes(1)
  old.end()
  record.active = false // hidden by another table
  const next = startTable(record)
  await waitForTableUpdate(next.table, 'InitResponse')
  expect(next.table.gameDomUpdateHandler.isBoardActive).toBe(false)
  expect([...tableSessions.keys()]).toEqual(['8'])
  expect([countConnections(7), countConnections(8)]).toEqual([0, 1])
  const call = jest.spyOn(next.table, 'callRequest')
  next.actions.onActionButtonPress('Call')
  expect(call).toHaveBeenCalledWith(8)
})

test('a player who is moved to another table while leaving also leaves the new one', async () => {
  testServer = await startServerWithTables([{}, { roomId: 8 }])
  const old = startTable(addTableRecord(7))
  await waitForTableUpdate(old.table, 'InitResponse')
  void old.table.sendExitTableRequest(7, '7')
  movePlayer(old, 8)
  expect(tableSessions.get('8')?.connection.state.current.kind).toBe('leaving')
})
