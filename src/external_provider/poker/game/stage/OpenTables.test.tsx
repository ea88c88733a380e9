import { StaticKey } from '#poker/core/StaticKey'
import { fetchTableBackground, tableBackground } from '#poker/core/tableBackground'
import {
  addActiveTable,
  emptyActiveTables,
  newActiveTable,
  removeActiveTable,
} from '#poker/services/table/openTables/activeTables'
import { sessions } from '#poker/services/table/GameDataService'
import { tell } from '#poker/services/tell'
import { ModuleCommunicator, SEND_URL_INFO, type OperatorMessage } from '#shared/bridge/ModuleCommunicator'
import { EventEmitter } from '#shared/EventEmitter'
import { processValues } from '#shared/processValues'
import { OpenTables } from './OpenTables'

const heard: string[] = []
let end = () => {}

beforeAll(fetchTableBackground)
beforeEach(() => {
  heard.length = 0
  Object.assign(processValues, { isInGameScreen: true, bridgeBus: new EventEmitter() })
  StaticKey.CURRENT_SCREEN_NAME = 'game'
  StaticKey.GLOBAL_EMITTER.on('changeScreenEvent', ({ screenName }: { screenName: string }) => heard.push(screenName))
  ModuleCommunicator.MODULE_EMITTER.on(SEND_URL_INFO, ({ navigationType, navigateLink }: OperatorMessage) => {
    heard.push(`${navigationType} ${navigateLink === tableBackground() ? 'room' : JSON.stringify(navigateLink)}`)
  })
})
afterEach(() => {
  end()
  emptyActiveTables()
  sessions.clear()
  StaticKey.GLOBAL_EMITTER.removeAllListeners()
  ModuleCommunicator.MODULE_EMITTER.removeAllListeners()
})

/** A table is opened from the lobby; its session writes down whether it may draw. */
function open(roomId: number) {
  const session = new EventEmitter()
  session.on(`activeTableUpdate_${roomId}`, (isActive: boolean) => heard.push(`${roomId} ${isActive ? 'on' : 'off'}`))
  sessions.set(`${roomId}`, session as never)
  const place = { roomId, boardId: `${roomId}`, serverURL: '', lobbyId: 1, gameId: 1, maxPlayers: 6, isRitTable: false }
  addActiveTable(newActiveTable({ ...place, tournamentName: '', smallBlind: 1, bigBlind: 2 }))
  tell('OPEN_NEW_GAME_TABLE', `${roomId}`)
}
function exit(roomId: number) {
  tell('ON_TABLE_EXIT', removeActiveTable(`${roomId}`))
}
function enter() {
  const tables = new OpenTables()
  end = tables.start()
  return tables
}
const inFront = () => StaticKey.ACTIVE_TABLES_DATA.filter(({ active }) => active).map(({ roomId }) => roomId)

test('exactly the table in front draws: the one opened last, the one picked, the one that is left', () => {
  open(7)
  open(8)
  const { view } = enter()
  expect(heard).toEqual(['7 off', '8 on'])
  open(9)
  expect([inFront(), view.current.length]).toEqual([[9], 3])
  tell('ON_ACTIVE_TABLE_CLICK', { boardId: '7' })
  expect(inFront()).toEqual([7])
  tell('UPDATE_ACTIVE_TABLES', [1], false)
  expect(inFront()).toEqual([8])
  exit(8)
  expect([inFront(), view.current.length]).toEqual([[9], 2])
  exit(7)
  expect(inFront()).toEqual([9])
  expect(heard).not.toContain('lobby')
})

test('with the last table gone the room disappears and the lobby is there', () => {
  open(7)
  enter()
  heard.length = 0
  exit(7)
  expect(heard).toEqual(['updateGameBg ""', 'lobby'])
})

test('signing out closes the tables without a detour through the lobby', () => {
  open(7)
  enter()
  emptyActiveTables()
  expect(heard).not.toContain('lobby')
})

test('the launcher gets the room back when one of its pages closes over the table', () => {
  open(7)
  enter()
  processValues.bridgeBus?.emit('updateGameBgFromLauncher')
  expect(heard.at(-1)).toBe('updateGameBg room')
  end()
  expect(processValues.bridgeBus?.listenerCount()).toBe(0)
})
