import { StaticKey } from '#poker/core/StaticKey'
import { loadTableBackground, getTableBackground } from '#poker/core/tableBackground'
import {
  addActiveTable,
  clearActiveTables,
  createActiveTable,
  removeActiveTable,
} from '#poker/services/table/openTables/activeTables'
import { tableSessions } from '#poker/services/table/GameDataService'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { ModuleCommunicator } from '#shared/bridge/ModuleCommunicator'
import { EventEmitter } from '#shared/EventEmitter'
import { processValues } from '#shared/processValues'
import { OpenTables } from './OpenTables'

const emittedEvents: string[] = []
let stopTables = () => {}

beforeAll(loadTableBackground)
beforeEach(() => {
  emittedEvents.length = 0
  Object.assign(processValues, { isInGameScreen: true, bridgeBus: new EventEmitter() })
  StaticKey.CURRENT_SCREEN_NAME = 'game'
  StaticKey.GLOBAL_EMITTER.on('changeScreenEvent', ({ screenName }) => emittedEvents.push(screenName))
  ModuleCommunicator.MODULE_EMITTER.on('sendUrlInfo', ({ navigationType, navigateLink }) => {
    emittedEvents.push(
      `${navigationType} ${navigateLink === getTableBackground() ? 'background' : JSON.stringify(navigateLink)}`,
    )
  })
})
afterEach(() => {
  stopTables()
  clearActiveTables()
  tableSessions.clear()
  StaticKey.GLOBAL_EMITTER.removeAllListeners()
  ModuleCommunicator.MODULE_EMITTER.removeAllListeners()
})

/** Opens a table from the lobby, and records in `emittedEvents` when the table becomes visible or hidden. */
function openFromLobby(roomId: number) {
  const session = new EventEmitter()
  session.on(`activeTableUpdate_${roomId}`, (isVisible: boolean) =>
    emittedEvents.push(`${roomId} ${isVisible ? 'on' : 'off'}`),
  )
  tableSessions.set(`${roomId}`, session as never)
  const tableFields = {
    roomId,
    boardId: `${roomId}`,
    serverURL: '',
    lobbyId: 1,
    gameId: 1,
    maxPlayers: 6,
    isRitTable: false,
  }
  addActiveTable(createActiveTable({ ...tableFields, tournamentName: '', smallBlind: 1, bigBlind: 2 }))
  emitPokerEvent('OPEN_NEW_GAME_TABLE', `${roomId}`)
}
function closeTable(roomId: number) {
  emitPokerEvent('ON_TABLE_EXIT', removeActiveTable(`${roomId}`))
}
function enterGameScreen() {
  const tables = new OpenTables()
  stopTables = tables.start()
  return tables
}
const getVisibleRoomIds = () => StaticKey.ACTIVE_TABLES_DATA.filter(({ active }) => active).map(({ roomId }) => roomId)

test('only the table in front is visible: the last opened, the last selected, or the remaining one', () => {
  openFromLobby(7)
  openFromLobby(8)
  const { view } = enterGameScreen()
  expect(emittedEvents).toEqual(['7 off', '8 on'])
  openFromLobby(9)
  expect([getVisibleRoomIds(), view.current.length]).toEqual([[9], 3])
  emitPokerEvent('ON_ACTIVE_TABLE_CLICK', { boardId: '7' })
  expect(getVisibleRoomIds()).toEqual([7])
  emitPokerEvent('UPDATE_ACTIVE_TABLES', [1], false)
  expect(getVisibleRoomIds()).toEqual([8])
  closeTable(8)
  expect([getVisibleRoomIds(), view.current.length]).toEqual([[9], 2])
  closeTable(7)
  expect(getVisibleRoomIds()).toEqual([9])
  expect(emittedEvents).not.toContain('lobby')
})

test('closing the last table clears the background and opens the lobby', () => {
  openFromLobby(7)
  enterGameScreen()
  emittedEvents.length = 0
  closeTable(7)
  expect(emittedEvents).toEqual(['updateGameBg ""', 'lobby'])
})

test('signing out closes the tables without opening the lobby', () => {
  openFromLobby(7)
  enterGameScreen()
  clearActiveTables()
  expect(emittedEvents).not.toContain('lobby')
})

test('the launcher receives the table background again after closing a page that covered the table', () => {
  openFromLobby(7)
  enterGameScreen()
  processValues.bridgeBus?.emit('updateGameBgFromLauncher')
  expect(emittedEvents.at(-1)).toBe('updateGameBg background')
  stopTables()
  expect(processValues.bridgeBus?.listenerCount()).toBe(0)
})
