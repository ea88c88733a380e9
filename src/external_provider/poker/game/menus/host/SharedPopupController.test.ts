import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { PopupOptions } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { tableSessions } from '#poker/services/table/GameDataService'
import { addActiveTable, createActiveTable } from '#poker/services/table/openTables/activeTables'
import { createTestBoard, recordRequests, OWN_PLAYER, createTestTable } from '#poker/services/table/testing/scene'
import { exitTable, isExitTable, isLeaveSeat, leaveSeat } from './leaveActions'
import { straddleRequest, updateAutoMuckToggle, updateSitOutToogle } from '../settings/seatSettings'
import { SharedPopupController } from './SharedPopupController'
import type { PopupTable } from './sharedPopups'

const Kind = StaticKey.GAME_POPUP_TYPE
const TOURNAMENT = 2
const REQUESTS = [
  'sendExitTableRequest',
  'straddleRequest',
  'sitOutRequest',
  'autoMuckRequest',
  'handHistoryRequest',
  'sendUsersGameStatisticsRequest',
  'sendObserveTableRequest',
] as const

/** Opens a table with the shared popups. If `seated`, the player has seat 4 on the server. */
function createTableScene({ seated = true, lobbyId = 1 } = {}) {
  const { table, board } = createTestTable(
    createTestBoard(seated ? { 4: OWN_PLAYER } : { 3: { userId: 5 } }, { lobbyId }),
  )
  const { requests, reply } = recordRequests(table, REQUESTS)
  const connection = { ownSeat: seated ? 4 : null, leaveSeat: (roomId: number) => requests.push(['leaveSeat', roomId]) }
  Object.assign(table, { connection })
  tableSessions.set('7', table)
  const host = new SharedPopupController()
  const stop = host.start()
  const requestPopup = (kind: number, options: PopupOptions | true = {}, message?: unknown) =>
    StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, kind, options, message)
  const popupTable: PopupTable = { table, roomId: 7, lobbyId }
  const getOpenPopups = () => host.view.current.map(({ kind }) => kind)
  const getTooltips = () => host.view.current.flatMap((popup) => (popup.kind === 'tooltip' ? [popup.text] : []))
  return {
    host,
    popupTable,
    board,
    requests,
    reply,
    requestPopup,
    options: { status: true, boardId: '7', roomId: 7, lobbyId },
    stop,
    getOpenPopups,
    getTooltips,
  }
}
type Scene = ReturnType<typeof createTableScene>

afterEach(() => {
  tableSessions.clear()
  StaticKey.GLOBAL_EMITTER.removeAllListeners()
  StaticKey.ACTIVE_TABLES_DATA = []
})

test('a player who only watches leaves the table immediately, a seated player has to confirm first', () => {
  const watcher = createTableScene({ seated: false })
  exitTable(watcher.host, watcher.popupTable)
  expect(watcher.requests).toEqual([['sendExitTableRequest', 7, '7']])

  const player = createTableScene()
  exitTable(player.host, player.popupTable)
  expect([player.getOpenPopups(), player.requests]).toEqual([['exitTable'], []])
  isExitTable(player.host, player.popupTable)
  expect([player.getOpenPopups(), player.requests]).toEqual([[], [['sendExitTableRequest', 7, '7']]])
})

test('leaving a seat has to be confirmed, even while the table reconnects', () => {
  const { host, popupTable, requests, board, getOpenPopups } = createTableScene()
  board.players = []
  leaveSeat(host, popupTable)
  expect([getOpenPopups(), requests]).toEqual([['leaveSeat'], []])
  isLeaveSeat(host, popupTable)
  expect([getOpenPopups(), requests]).toEqual([[], [['leaveSeat', 7]]])
})

test.each<[string, { seated?: boolean; lobbyId?: number }, (scene: Scene) => unknown, string]>([
  [
    'leaving a seat without having one',
    { seated: false },
    ({ host, popupTable }) => leaveSeat(host, popupTable),
    'Leave seat will be available after take seat',
  ],
  [
    'leaving a tournament seat',
    { lobbyId: TOURNAMENT },
    ({ host, popupTable }) => leaveSeat(host, popupTable),
    'Leave seat is not available in Tourneys',
  ],
  [
    'turning on the straddle before the game starts',
    {},
    ({ host, popupTable }) => straddleRequest(host, popupTable, true),
    'Straddle will be available when game is start',
  ],
  [
    'sitting out without a seat',
    { seated: false },
    ({ host, popupTable }) => updateSitOutToogle(host, popupTable, true),
    'Sitout will be available after take seat',
  ],
  [
    'turning on auto muck without a seat',
    { seated: false },
    ({ host, popupTable }) => updateAutoMuckToggle(host, popupTable, true),
    'Auto Muck will be available after take seat',
  ],
])('%s shows a tooltip with the reason and sends no request', async (_what, table, trigger, reason) => {
  const scene = createTableScene(table)
  scene.requestPopup(Kind.SHOW_SETTINGS_MENU, scene.options)
  await trigger(scene)
  expect(scene.getTooltips()).toEqual([reason])
  expect(scene.requests).toEqual([])
  expect(scene.getOpenPopups().includes('settings')).toBe(!reason.startsWith('Auto Muck'))
})

test('a player in the hand can turn on the straddle', async () => {
  const { host, popupTable, board, requests } = createTableScene()
  board.playerStatus = { isPlaying: true, playerInGame: true }
  expect(await straddleRequest(host, popupTable, true)).toBe(true)
  expect(requests).toEqual([['straddleRequest', true, '7', 7]])
})

test('auto muck is also stored in the preferences, and switched back if the request fails', async () => {
  const { host, popupTable, reply } = createTableScene()
  expect(await updateAutoMuckToggle(host, popupTable, true)).toBe(true)
  expect(StaticKey.THEME_ENGINE_OBJECT.autoMuck).toBe(1)
  reply.err = 'not connected'
  expect(await updateAutoMuckToggle(host, popupTable, false)).toBe(false)
  expect(StaticKey.THEME_ENGINE_OBJECT.autoMuck).toBe(1)
})

test.each<[string, closeOptions: PopupOptions | true, left: string[]]>([
  ["the player's turn closes all popups except confirmations and the tooltip", true, ['exitTable', 'tooltip']],
  [
    'closing another table closes no popup',
    { boardId: '9' },
    ['settings', 'exitTable', 'handHistory', 'chat', 'bettingOptions', 'tooltip'],
  ],
  ['closing a table closes its confirmations too', { boardId: '7' }, ['tooltip']],
])('%s', (_rule, closeOptions, left) => {
  const { host, popupTable, requestPopup, options, getOpenPopups } = createTableScene()
  StaticKey.ACTIVE_TABLES_DATA = [{ boardId: '7', active: true } as ActiveTableModel]
  for (const kind of [Kind.SHOW_CHAT_POPUP, Kind.SHOW_SETTINGS_MENU, Kind.SHOW_HAND_HISTORY_POPUP])
    requestPopup(kind, options)
  requestPopup(Kind.SHOW_BETTING_OPTIONS, true, {})
  exitTable(host, popupTable)
  host.showTooltip('Sit down first')
  requestPopup(Kind.CLOSE_ALL_POPUPS, closeOptions)
  expect(getOpenPopups()).toEqual(left)
})

test('the menu and the exit confirmation close when another table comes to the front', () => {
  const { host, popupTable, requestPopup, options, getOpenPopups } = createTableScene()
  StaticKey.ACTIVE_TABLES_DATA = [createActiveTable({ boardId: '7' } as ActiveTableModel)]
  requestPopup(Kind.SHOW_HAMBURGER_MENU, options)
  exitTable(host, popupTable)
  expect(getOpenPopups()).toEqual(['menu', 'exitTable'])
  addActiveTable(createActiveTable({ boardId: '5T1' } as ActiveTableModel))
  expect(getOpenPopups()).toEqual([])
})

test('opening the hand history clears the previous one and requests the first page', () => {
  const { requestPopup, options, requests } = createTableScene()
  const before = StaticKey.HAND_HISTORY_MODEL_DATA
  requestPopup(Kind.SHOW_HAND_HISTORY_POPUP, options)
  expect(StaticKey.HAND_HISTORY_MODEL_DATA).not.toBe(before)
  expect(requests).toEqual([['handHistoryRequest', 7, 1]])
})

test('a tournament table to watch is opened only once, and never as a fifth table', async () => {
  const { host, popupTable, requests } = createTableScene({ lobbyId: TOURNAMENT })
  const events: unknown[][] = []
  for (const name of [PokerEventNames.SHOW_MESSAGE, PokerEventNames.ON_ACTIVE_TABLE_CLICK])
    StaticKey.GLOBAL_EMITTER.on(name, (value: unknown) => events.push([name, value]))
  const open = { boardId: '5T9' } as ActiveTableModel
  StaticKey.ACTIVE_TABLES_DATA = [open]
  host.sendObserveTableRequest(popupTable, '5T9')
  expect(events).toEqual([[PokerEventNames.ON_ACTIVE_TABLE_CLICK, open]])
  host.sendObserveTableRequest(popupTable, '5T8')
  expect(requests).toEqual([['sendObserveTableRequest', '8']])
  StaticKey.ACTIVE_TABLES_DATA = [open, open, open, open]
  host.sendObserveTableRequest(popupTable, '5T6')
  expect(events.at(-1)).toMatchObject([PokerEventNames.SHOW_MESSAGE, { message: 'Maximum Tables Reached' }])
  expect(requests).toHaveLength(1)
})

test('no shared popup opens for a table that the player has left', () => {
  const { requestPopup, options, getOpenPopups } = createTableScene()
  tableSessions.clear()
  requestPopup(Kind.SHOW_CHAT_POPUP, options)
  expect(getOpenPopups()).toEqual([])
})
