import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { addActiveTable, newActiveTable } from '#poker/services/table/openTables/activeTables'
import { sessions } from '#poker/services/table/GameDataService'
import { liveTables, told } from '#poker/services/table/testing/liveTable'
import { popupTexts } from '#poker/services/tell'
import { TableStage } from './TableStage'

const { GLOBAL_EMITTER, GAME_POPUP_TYPE } = StaticKey

let live: Awaited<ReturnType<typeof liveTables>>
let leave: (() => void)[] = []
afterEach(async () => {
  leave.forEach((end) => end())
  leave = []
  expect(GLOBAL_EMITTER.listenerCount(PokerEventNames.THEME_ENGINE_CHANGE_CARD)).toBe(0)
  await live.close()
})

/** What the views of a table do: they come, and one day they go. */
function show(record: ActiveTableModel, onMoved = () => {}) {
  const stage = new TableStage(record, onMoved)
  const end = stage.start()
  leave.push(end)
  const { table, actions } = stage
  return { table, actions, record, end }
}

function recordOf(roomId: number) {
  const serverURL = `localhost:${live.server.port}`
  const variant = { lobbyId: 1, gameId: 1, maxPlayers: 6, isRitTable: false, smallBlind: 1, bigBlind: 2 }
  const record = newActiveTable({ roomId, boardId: `${roomId}`, serverURL, tournamentName: 'Harbour', ...variant })
  addActiveTable(record)
  return record
}

/** What the news of a tournament do to the table. */
function move({ table, record }: ReturnType<typeof show>, roomId: number) {
  Object.assign(record, { roomId, boardId: `${roomId}` })
  table.pushUpdatesToCore('TableShifting')
  table.moveTo(record)
}

const connections = (roomId = 7) => live.server.io.of(`/ws/${roomId}`).sockets.size

/** The player has a seat and it is his turn, with chips to call or with none. */
async function ownTurn(act: 'call' | 'check') {
  const hands = [{ actions: { 0: [act === 'call' ? 'raise 6' : 'call'] } }]
  live = await liveTables([{ bots: 1, hands }])
  const stage = show(recordOf(7))
  const { table } = stage
  await told(table, 'InitResponse')
  const seat = told(table, 'UserSeatActionResponse', ({ board }) => board.buyInInfo.active)
  table.emit(PokerEventNames.TAKE_SEAT_ACTION, true, 3)
  await seat
  const turn = told(table, 'TimeRemainResponse', ({ board }) => board.userActions.actionModel[act])
  await table.joinTableRequest({ buyIn: 100, tableIndex: 3, autoTopup: false })
  await turn
  return stage
}

test('a seat tapped while the line is down closes the buy-in that waits for it, and says so', async () => {
  StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.GAME
  live = await liveTables([{}])
  const { table } = show(recordOf(7))
  await told(table, 'InitResponse')
  table.connectionManager.socketIOService.socket?.disconnect()
  const heard: unknown[] = []
  table.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, (kind) => heard.push(kind))
  const said = new Promise((say) => table.once('GameToast_42', say))
  table.emit(PokerEventNames.TAKE_SEAT_ACTION, true, 3)
  expect(await said).toEqual({ status: true, message: popupTexts().server_error_txt })
  expect(heard).toContain(GAME_POPUP_TYPE.CLOSE_ALL_POPUPS)
})

test('folding a hand that costs chips folds at once, after the popups of the table have closed', async () => {
  const { table, actions } = await ownTurn('call')
  const popups: unknown[] = []
  table.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, (type: number) => void popups.push(type))
  const answer = told(table, 'UserButtonActionResponse', ({ board }) => board.players[0]?.seatModel.isFolded === true)
  actions.onActionButtonPress('Fold')
  expect(popups).toEqual([GAME_POPUP_TYPE.CLOSE_ALL_POPUPS])
  await answer
})

test('folding a hand that could be seen on for nothing is asked twice', async () => {
  const { table, actions } = await ownTurn('check')
  const popups: unknown[] = []
  table.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, (...values: unknown[]) => void popups.push(values))
  const fold = jest.spyOn(table, 'foldRequest')
  actions.onActionButtonPress('Fold')
  expect(popups).toEqual([[GAME_POPUP_TYPE.CLOSE_ALL_POPUPS], [GAME_POPUP_TYPE.SHOW_ISFOLD_ACTION_POPUP, true]])
  expect(fold).not.toHaveBeenCalled()
})

test('back from the lobby the hand goes on over the same connection, drawn as it stands', async () => {
  const { table, record, end } = await ownTurn('call')
  end()
  expect(connections()).toBe(1)
  const drawn = jest.fn()
  table.on(PokerEventNames.BOARD_UPDATE, drawn)
  expect(show(record).table).toBe(table)
  expect(drawn).toHaveBeenCalledTimes(1)
  expect(table.boardModel.players[0]?.playerCardModel.cards).toHaveLength(2)
  await new Promise((go) => setTimeout(go, 50))
  expect(connections()).toBe(1)
})

test('a table behind another one, or behind another app, is quiet and is drawn whole when it returns', async () => {
  const { table } = await ownTurn('call')
  const drawn = jest.fn()
  table.on(PokerEventNames.BOARD_UPDATE, drawn)
  const inFront = (active: boolean) => table.emit(`${PokerEventNames.ON_ACTIVE_TABLE_UPDATE}_7`, active)
  inFront(false)
  expect(table.gameDomUpdateHandler.isBoardActive).toBe(false)
  inFront(true)
  inFront(true)
  expect(drawn).toHaveBeenCalledTimes(1)

  GLOBAL_EMITTER.emit(PokerEventNames.ON_APP_STATE_CHANGE, false)
  expect(table.gameDomUpdateHandler.isBoardActive).toBe(false)
  const opened = show(recordOf(8)).table // in front of it
  const drawnAnew = jest.fn()
  opened.on(PokerEventNames.BOARD_UPDATE, drawnAnew)
  GLOBAL_EMITTER.emit(PokerEventNames.ON_APP_STATE_CHANGE, true)
  expect([table.gameDomUpdateHandler.isBoardActive, drawn.mock.calls.length]).toEqual([false, 1])
  expect(drawnAnew).toHaveBeenCalledTimes(1)
})

test('moved to another table, the player leaves the old connection for the new one', async () => {
  live = await liveTables([{}, { roomId: 8 }])
  const record = recordOf(7)
  const onMoved = jest.fn()
  const old = show(record, onMoved)
  await told(old.table, 'InitResponse')

  move(old, 8)
  expect(onMoved).toHaveBeenCalledTimes(1)
  old.end()
  record.active = false // another table lies in front
  const next = show(record)
  await told(next.table, 'InitResponse')
  expect(next.table.gameDomUpdateHandler.isBoardActive).toBe(false)
  expect([...sessions.keys()]).toEqual(['8'])
  expect([connections(7), connections(8)]).toEqual([0, 1])
  const call = jest.spyOn(next.table, 'callRequest')
  next.actions.onActionButtonPress('Call')
  expect(call).toHaveBeenCalledWith(8)
})

test('moved to another table while he leaves, the player leaves that one too', async () => {
  live = await liveTables([{}, { roomId: 8 }])
  const old = show(recordOf(7))
  await told(old.table, 'InitResponse')
  void old.table.sendExitTableRequest(7, '7')
  move(old, 8)
  expect(sessions.get('8')?.connection.state.current.kind).toBe('leaving')
})
