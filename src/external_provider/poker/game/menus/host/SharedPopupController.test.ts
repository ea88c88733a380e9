import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { sessions } from '#poker/services/table/GameDataService'
import { addActiveTable, newActiveTable } from '#poker/services/table/openTables/activeTables'
import { boardWith, keepRequests, OWN, tableWith } from '#poker/services/table/testing/scene'
import { exitTable, isExitTable, isLeaveSeat, leaveSeat } from './leaving'
import { straddleRequest, updateAutoMuckToggle, updateSitOutToogle } from '../settings/seatFeatures'
import { SharedPopupController, type PopupOptions } from './SharedPopupController'
import type { Where } from './sharedPopups'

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

/** An open table and the popups above it; the own player sits on the server's seat 4, if at all. */
function scene({ seated = true, lobbyId = 1 } = {}) {
  const { table, board } = tableWith(boardWith(seated ? { 4: OWN } : { 3: { userId: 5 } }, { lobbyId }))
  const { asked, reply } = keepRequests(table, REQUESTS)
  const connection = { ownSeat: seated ? 4 : null, leaveSeat: (roomId: number) => asked.push(['leaveSeat', roomId]) }
  Object.assign(table, { connection })
  sessions.set('7', table)
  const host = new SharedPopupController()
  const stop = host.start()
  const ask = (kind: number, options: PopupOptions | boolean = {}, message?: unknown) =>
    StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, kind, options, message)
  const at: Where = { table, roomId: 7, lobbyId }
  const open = () => host.view.current.map(({ kind }) => kind)
  const tooltip = () => host.view.current.flatMap((popup) => (popup.kind === 'tooltip' ? [popup.text] : []))
  return {
    host,
    at,
    board,
    asked,
    reply,
    ask,
    here: { status: true, boardId: '7', roomId: 7, lobbyId },
    stop,
    open,
    tooltip,
  }
}
type Scene = ReturnType<typeof scene>

afterEach(() => {
  sessions.clear()
  StaticKey.GLOBAL_EMITTER.removeAllListeners()
  StaticKey.ACTIVE_TABLES_DATA = []
})

test('whoever only watches leaves at once; whoever sits is asked first', () => {
  const watcher = scene({ seated: false })
  exitTable(watcher.host, watcher.at)
  expect(watcher.asked).toEqual([['sendExitTableRequest', 7, '7']])

  const player = scene()
  exitTable(player.host, player.at)
  expect([player.open(), player.asked]).toEqual([['exitTable'], []])
  isExitTable(player.host, player.at)
  expect([player.open(), player.asked]).toEqual([[], [['sendExitTableRequest', 7, '7']]])
})

test('whoever leaves his seat is asked first, also between two connections', () => {
  const { host, at, asked, board, open } = scene()
  board.players = []
  leaveSeat(host, at)
  expect([open(), asked]).toEqual([['leaveSeat'], []])
  isLeaveSeat(host, at)
  expect([open(), asked]).toEqual([[], [['leaveSeat', 7]]])
})

test.each<[string, { seated?: boolean; lobbyId?: number }, (scene: Scene) => unknown, string]>([
  [
    'leaving no seat',
    { seated: false },
    ({ host, at }) => leaveSeat(host, at),
    'Leave seat will be available after take seat',
  ],
  [
    'a tournament seat',
    { lobbyId: TOURNAMENT },
    ({ host, at }) => leaveSeat(host, at),
    'Leave seat is not available in Tourneys',
  ],
  [
    'a straddle',
    {},
    ({ host, at }) => straddleRequest(host, at, true),
    'Straddle will be available when game is start',
  ],
  [
    'sitting out',
    { seated: false },
    ({ host, at }) => updateSitOutToogle(host, at, true),
    'Sitout will be available after take seat',
  ],
  [
    'muck',
    { seated: false },
    ({ host, at }) => updateAutoMuckToggle(host, at, true),
    'Auto Muck will be available after take seat',
  ],
])('%s is refused with a reason, and nothing is sent', async (_what, table, act, reason) => {
  const shown = scene(table)
  shown.ask(Kind.SHOW_SETTINGS_MENU, shown.here)
  await act(shown)
  expect(shown.tooltip()).toEqual([reason])
  expect(shown.asked).toEqual([])
  expect(shown.open().includes('settings')).toBe(!reason.startsWith('Auto Muck'))
})

test('a player in the hand may straddle', async () => {
  const { host, at, board, asked } = scene()
  board.playerStatus = { isPlaying: true, playerInGame: true }
  expect(await straddleRequest(host, at, true)).toBe(true)
  expect(asked).toEqual([['straddleRequest', true, '7', 7]])
})

test('an automatic muck holds for the preferences too, and goes back when the server did not take it', async () => {
  const { host, at, reply } = scene()
  expect(await updateAutoMuckToggle(host, at, true)).toBe(true)
  expect(StaticKey.THEME_ENGINE_OBJECT.autoMuck).toBe(1)
  reply.err = 'not connected'
  expect(await updateAutoMuckToggle(host, at, false)).toBe(false)
  expect(StaticKey.THEME_ENGINE_OBJECT.autoMuck).toBe(1)
})

test.each<[string, asked: PopupOptions | boolean, left: string[]]>([
  ['the own turn closes what the player looks at, but neither question nor tooltip', true, ['exitTable', 'tooltip']],
  [
    'another table that has closed takes nothing along',
    { boardId: '9' },
    ['settings', 'exitTable', 'handHistory', 'chat', 'bettingOptions', 'tooltip'],
  ],
  ['a table that has closed takes its questions along', { boardId: '7' }, ['tooltip']],
])('%s', (_rule, asked, left) => {
  const { host, at, ask, here, open } = scene()
  StaticKey.ACTIVE_TABLES_DATA = [{ boardId: '7', active: true } as ActiveTableModel]
  for (const kind of [Kind.SHOW_CHAT_POPUP, Kind.SHOW_SETTINGS_MENU, Kind.SHOW_HAND_HISTORY_POPUP]) ask(kind, here)
  ask(Kind.SHOW_BETTING_OPTIONS, true, {})
  exitTable(host, at)
  host.showTooltip('Sit down first')
  ask(Kind.CLOSE_ALL_POPUPS, asked)
  expect(open()).toEqual(left)
})

test('menu and question go when another table comes to the front: "Yes" would mean the one that he no longer sees', () => {
  const { host, at, ask, here, open } = scene()
  StaticKey.ACTIVE_TABLES_DATA = [newActiveTable({ boardId: '7' } as ActiveTableModel)]
  ask(Kind.SHOW_HAMBURGER_MENU, here)
  exitTable(host, at)
  expect(open()).toEqual(['menu', 'exitTable'])
  addActiveTable(newActiveTable({ boardId: '5T1' } as ActiveTableModel))
  expect(open()).toEqual([])
})

test('the history starts afresh', () => {
  const { ask, here, asked } = scene()
  const before = StaticKey.HAND_HISTORY_MODEL_DATA
  ask(Kind.SHOW_HAND_HISTORY_POPUP, here)
  expect(StaticKey.HAND_HISTORY_MODEL_DATA).not.toBe(before)
  expect(asked).toEqual([['handHistoryRequest', 7, 1]])
})

test('another table of the tournament is opened once, and never as the fifth', async () => {
  const { host, at, asked } = scene({ lobbyId: TOURNAMENT })
  const told: unknown[][] = []
  for (const name of [PokerEventNames.SHOW_MESSAGE, PokerEventNames.ON_ACTIVE_TABLE_CLICK])
    StaticKey.GLOBAL_EMITTER.on(name, (value: unknown) => told.push([name, value]))
  const open = { boardId: '5T9' } as ActiveTableModel
  StaticKey.ACTIVE_TABLES_DATA = [open]
  host.sendObserveTableRequest(at, '5T9')
  expect(told).toEqual([[PokerEventNames.ON_ACTIVE_TABLE_CLICK, open]])
  host.sendObserveTableRequest(at, '5T8')
  expect(asked).toEqual([['sendObserveTableRequest', '8']])
  StaticKey.ACTIVE_TABLES_DATA = [open, open, open, open]
  host.sendObserveTableRequest(at, '5T6')
  expect(told.at(-1)).toMatchObject([PokerEventNames.SHOW_MESSAGE, { message: 'Maximum Tables Reached' }])
  expect(asked).toHaveLength(1)
})

test('nothing opens for a table that has been left', () => {
  const { ask, here, open } = scene()
  sessions.clear()
  ask(Kind.SHOW_CHAT_POPUP, here)
  expect(open()).toEqual([])
})
