import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import type { Reply } from '#poker/services/protocol/envelope'
import { processValues } from '#shared/processValues'
import { preferencesRoutes } from '../preferences'
import { checkRequest } from '../requests/betting'
import {
  createLobbyAcitveTableModelData,
  playerTableTimerResponse,
  emitAllTileUpdates,
  updateActiveTable,
} from './tableStrip'
import { createTestBoard, OWN_PLAYER, createTestTable } from '../testing/scene'

const createTableRecord = (boardId: string) => ({ roomId: 7, boardId, active: true, potAmount: 5 }) as ActiveTableModel
const tables = () => StaticKey.ACTIVE_TABLES_DATA

/** Opens a cash table and a tournament table with the same room number. */
beforeEach(() => (StaticKey.ACTIVE_TABLES_DATA = [createTableRecord('7'), createTableRecord('12T7')]))
afterEach(() => StaticKey.GLOBAL_EMITTER.removeAllListeners())

test("a deal adds cards and blinds to the table's tile, and a reset removes only the cards", () => {
  updateActiveTable({ boardId: '7' }, { playerCards: 'club_2,heart_3', smallBlind: 1, totalPotAmount: 3 })
  expect(tables()[0]).toMatchObject({ cards: ['club_2', 'heart_3'], smallBlind: 1, bigBlind: '-', potAmount: 3 })
  updateActiveTable({ boardId: '7' }, {}, true)
  expect(tables()[0]).toMatchObject({ cards: [], smallBlind: 1, potAmount: 0 })
  expect(tables()[1]).toEqual(createTableRecord('12T7'))
})

test("the table's tile shows the turn and the last known pot, and the desktop lobby is notified of turns", () => {
  const lobbyMessages: unknown[] = []
  const lobbyWindow = { postMessage: (message: object) => void lobbyMessages.push(message) }
  Object.assign(globalThis, { window: { lobbyWindow, location: { origin: '' } } })
  const { table, board } = createTestTable(createTestBoard({ 3: OWN_PLAYER }))
  const handleMessage = (action: string, secondsLeft: number, potAmount?: number) => {
    board.userActions.actionModel.show = secondsLeft > 0
    board.players[3]!.timerModel.timeCounter = secondsLeft
    playerTableTimerResponse({ action, potAmount }, table)
    return tables()[0]
  }
  expect(handleMessage('TimeRemainResponse', 12)).toMatchObject({
    timerActive: true,
    isSeatHeld: false,
    currentPlayerTimer: 12,
    potAmount: 5,
  })
  expect(handleMessage('TimeRemainResponse', 11)).toMatchObject({ currentPlayerTimer: 11 })
  expect(handleMessage('UserButtonActionResponse', 0, 9)).toMatchObject({ timerActive: false, potAmount: 9 })
  // Simulate a reconnect during the same turn.
  expect(handleMessage('InitResponse', 8)).toMatchObject({ timerActive: true, currentPlayerTimer: 8 })
  Reflect.deleteProperty(globalThis, 'window')

  const message = { type: 'tableWaiting', boardId: '7' }
  expect(lobbyMessages).toEqual([
    { ...message, reason: 'turn', isNew: true },
    { ...message, reason: undefined, isNew: false },
    { ...message, reason: 'turn', isNew: false },
  ])
  expect(tables()[1]).toEqual(createTableRecord('12T7'))
})

test("pages that cover the tables name the table with the player's turn, not one with a reserved seat", () => {
  const { table, board } = createTestTable(createTestBoard({ 3: OWN_PLAYER }))
  Object.assign(board.buyInInfo, { active: true, timer: 60 })
  playerTableTimerResponse({ action: 'UserSeatActionResponse' }, table)
  expect(processValues.waitingTable.current).toBe(tables()[0])
  Object.assign(tables()[1]!, { timerActive: true })
  emitAllTileUpdates()
  expect(processValues.waitingTable.current).toBe(tables()[1])
})

test('pages that cover the tables name the table whose turn started first, not the one that was opened first', () => {
  for (const table of tables().toReversed()) {
    table.timerActive = true
    emitAllTileUpdates()
  }
  expect(processValues.waitingTable.current).toBe(tables()[1])
})

test('a table waits for the player until they act, and again if the server refuses the action', async () => {
  const { table, board } = createTestTable(createTestBoard({ 3: OWN_PLAYER }))
  board.userActions.actionModel.show = true
  board.players[3]!.timerModel.timeCounter = 12
  playerTableTimerResponse({ action: 'TimeRemainResponse' }, table)
  Object.assign(tables()[1]!, { timerActive: true })
  let refuse = (_reply: Reply) => {}
  Object.assign(table, { send: () => new Promise<Reply>((resolve) => (refuse = resolve)) })
  const reply = checkRequest(table, 7)
  expect(processValues.waitingTable.current).toBe(tables()[1])
  refuse({ err: 'not now', data: {} })
  await reply
  expect(tables()[0]).toMatchObject({ timerActive: true, currentPlayerTimer: 12 })
})

test('only one table is marked as visible, and each tile is only notified of changes to its own table', () => {
  createLobbyAcitveTableModelData(createTableRecord('12T7'))
  expect(tables().map(({ active }) => active)).toEqual([false, true])
  const onTileUpdate = jest.fn()
  StaticKey.GLOBAL_EMITTER.on('updateActiveTable_12T7', onTileUpdate)
  emitAllTileUpdates()
  expect(onTileUpdate.mock.calls).toEqual([[tables()[1]]])
})

test('new preferences apply to the tiles of all open tables and keep the options for the bet presets', () => {
  const { board, events, handleMessage } = createTestTable(createTestBoard({ 0: OWN_PLAYER }))
  board.themeEngineObject.customBetOptionsPreFlop = { 1: '3x' }
  const onThemeChange = jest.fn()
  StaticKey.GLOBAL_EMITTER.on('themeEngineChangeUpdate', onThemeChange)
  const themeEngineObject = { frontCardType: 2, showBBDetails: 1, avatarNumber: '7' } as never
  expect(handleMessage(preferencesRoutes, { action: 'ThemeEngineResponse', themeEngineObject })).toBe(false)

  const theme = StaticKey.THEME_ENGINE_OBJECT
  expect(theme.customBet).toEqual({ blind: 0, preFlop: {}, postFlop: {} })
  expect(theme.customBetOptionsPreFlop).toEqual({ 1: '3x' })
  expect(theme.avatarImage).toMatch(/\/7\.png$/)
  expect(onThemeChange).toHaveBeenCalledWith(theme)
  expect(tables().map(({ cardThemeIndex }) => cardThemeIndex)).toEqual([2, 2])
  expect(events.map(([name]) => name)).toEqual([
    'bbUpdate',
    ...Array.from({ length: 10 }, (_, n) => `boardCard_${n + 1}`),
  ])
})
