import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { defaultThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { sessions } from '#poker/services/table/GameDataService'
import { boardWith, OWN, tableWith } from '#poker/services/table/testing/scene'
import { SharedPopupController, type PopupOptions } from './SharedPopupController'

const Kind = StaticKey.GAME_POPUP_TYPE
const TOURNAMENT = 2
const REQUESTS = [
  'sendExitTableRequest',
  'sendLeaveSeatRequest',
  'straddleRequest',
  'sitOutRequest',
  'autoMuckRequest',
  'handHistoryRequest',
  'sendUsersGameStatisticsRequest',
  'sendObserveTableRequest',
  'themeEngineRequest',
]

/** An open table and the popups above it; the own player sits on the server's seat 4, if at all. */
function scene({ seated = true, lobbyId = 1 } = {}) {
  const { table, board } = tableWith(boardWith(seated ? { 4: OWN } : { 3: { userId: 5 } }, { lobbyId }))
  board.tableSettings = [{ id: 0, title: 'Auto muck', active: false, status: true, enabled: true }]
  const asked: unknown[][] = []
  const reply = { err: undefined as string | undefined, data: {} }
  for (const request of REQUESTS)
    Object.assign(table, {
      [request]: (...values: unknown[]) => {
        asked.push([request, ...values])
        return Promise.resolve(reply)
      },
    })
  sessions.set('7', table)
  const host = new SharedPopupController()
  const stop = host.start()
  const ask = (kind: number, options: PopupOptions | boolean = {}, message?: unknown) =>
    StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.SHOW_GAME_COMMON_POPUP, kind, options, message)
  const here = { status: true, boardId: '7', roomId: 7, lobbyId }
  ask(Kind.SHOW_HAMBURGER_MENU, here)
  return { host, board, asked, reply, ask, here, stop, popups: () => host.view.current }
}

afterEach(() => {
  sessions.clear()
  StaticKey.GLOBAL_EMITTER.removeAllListeners()
  StaticKey.ACTIVE_TABLES_DATA = []
})

test('whoever only watches leaves at once; whoever sits is asked first', () => {
  const watcher = scene({ seated: false })
  watcher.host.exitTable()
  expect(watcher.asked).toEqual([['sendExitTableRequest', 7, '7']])

  const player = scene()
  player.host.exitTable()
  expect([player.popups().openExitTable, player.asked]).toEqual([true, []])
  player.host.isExitTable('7', 7)
  expect([player.popups().openExitTable, player.asked]).toEqual([false, [['sendExitTableRequest', 7, '7']]])
})

test('the own seat is given back by the number the server knows', () => {
  const { host, asked, popups } = scene()
  host.leaveSeat()
  expect(popups().openLeaveSeat).toBe(true)
  host.isLeaveSeat()
  expect(asked).toEqual([['sendLeaveSeatRequest', { tableIndex: 4, isButtonTrigger: 1, roomId: 7 }]])
  expect(popups().openLeaveSeat).toBe(false)
})

test('while the table is being found again the question about the seat waits', () => {
  const { host, asked, board, popups } = scene()
  host.leaveSeat()
  board.players = []
  host.isLeaveSeat()
  expect([popups().openLeaveSeat, asked]).toEqual([true, []])
})

test.each<[string, { seated?: boolean; lobbyId?: number }, (host: SharedPopupController) => unknown, string]>([
  ['leaving no seat', { seated: false }, (host) => host.leaveSeat(), 'Leave seat will be available after take seat'],
  ['a tournament seat', { lobbyId: TOURNAMENT }, (host) => host.leaveSeat(), 'Leave seat is not available in Tourneys'],
  ['a straddle', {}, (host) => host.straddleRequest(true), 'Straddle will be available when game is start'],
  ['sitting out', { seated: false }, (h) => h.updateSitOutToogle(true), 'Sitout will be available after take seat'],
  ['muck', { seated: false }, (h) => h.updateAutoMuckToggle(true), 'Auto Muck will be available after take seat'],
])('%s is refused with a reason, and nothing is sent', async (_what, table, act, reason) => {
  const { host, asked, ask, here, popups } = scene(table)
  ask(Kind.SHOW_SETTINGS_MENU, here)
  await act(host)
  expect(popups()).toMatchObject({ openToolTip: true, toolTipMessage: reason })
  expect(asked).toEqual([])
  expect(popups().openSettings).toBe(!reason.startsWith('Auto Muck'))
})

test('a player in the hand may straddle', async () => {
  const { host, board, asked } = scene()
  board.playerStatus = { isPlaying: true, playerInGame: true }
  expect(await host.straddleRequest(true)).toBe(true)
  expect(asked).toEqual([['straddleRequest', true, '7', 7]])
})

test('an automatic muck holds for the preferences too, and goes back when the server did not take it', async () => {
  const { host, board, reply } = scene()
  expect(await host.updateAutoMuckToggle(true)).toBe(true)
  expect(board.tableSettings[0]?.active).toBe(true)
  expect(StaticKey.THEME_ENGINE_OBJECT.autoMuck).toBe(1)
  reply.err = 'not connected'
  expect(await host.updateAutoMuckToggle(false)).toBe(false)
  expect(board.tableSettings[0]?.active).toBe(true)
})

test('the own turn closes what the player looks at, but neither question nor tooltip', () => {
  const { host, ask, here, popups } = scene()
  for (const kind of [Kind.SHOW_CHAT_POPUP, Kind.SHOW_SETTINGS_MENU, Kind.SHOW_HAND_HISTORY_POPUP]) ask(kind, here)
  ask(Kind.SHOW_BETTING_OPTIONS, true, {})
  host.exitTable()
  host.showTooltip('Sit down first')
  ask(Kind.CLOSE_ALL_POPUPS, true)
  const open = Object.entries(popups()).filter(([, value]) => value === true)
  expect(open.map(([name]) => name)).toEqual(['openExitTable', 'openToolTip'])
})

test('the history starts afresh and goes on with the next page', () => {
  const { host, ask, here, asked } = scene()
  const before = StaticKey.HAND_HISTORY_MODEL_DATA
  ask(Kind.SHOW_HAND_HISTORY_POPUP, here)
  host.getHandHistoryInfoForPage(2)
  expect(StaticKey.HAND_HISTORY_MODEL_DATA).not.toBe(before)
  expect(asked).toEqual([
    ['handHistoryRequest', 7, 1],
    ['handHistoryRequest', 7, 3],
  ])
})

test('presets are saved without what the server offers; a theme is saved whole', () => {
  const { host, asked } = scene()
  const theme = { ...defaultThemeEngineObject(), tableType: 3 }
  host.updateThemeEngineBettingData(theme)
  host.themeEngineChangeRequest(theme)
  const [saved, whole] = asked.map(([, value]) => value as object)
  expect(saved).toHaveProperty('tableType', 3)
  expect(saved).not.toHaveProperty('customBetOptionsPreFlop')
  expect(whole).toBe(theme)
})

test('another table of the tournament is opened once, and never as the fifth', async () => {
  const { host, asked } = scene({ lobbyId: TOURNAMENT })
  const told: unknown[][] = []
  for (const name of [PokerEventNames.SHOW_MESSAGE, PokerEventNames.ON_ACTIVE_TABLE_CLICK])
    StaticKey.GLOBAL_EMITTER.on(name, (value: unknown) => told.push([name, value]))
  const open = { boardId: '5T9' } as ActiveTableModel
  StaticKey.ACTIVE_TABLES_DATA = [open]
  host.sendObserveTableRequest('5T9')
  expect(told).toEqual([[PokerEventNames.ON_ACTIVE_TABLE_CLICK, open]])
  host.sendObserveTableRequest('5T8')
  expect(asked).toEqual([['sendObserveTableRequest', '8']])
  StaticKey.ACTIVE_TABLES_DATA = [open, open, open, open]
  host.sendObserveTableRequest('5T6')
  expect(told.at(-1)).toMatchObject([PokerEventNames.SHOW_MESSAGE, { message: 'Maximum Tables Reached' }])
  expect(asked).toHaveLength(1)
})

test('a table that closes takes its popups along, another one does not', () => {
  const { ask, here, popups } = scene()
  ask(Kind.SHOW_CHAT_POPUP, here)
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.ON_TABLE_EXIT, 1)
  expect(popups().openChat).toBe(true)
  sessions.delete('7')
  StaticKey.GLOBAL_EMITTER.emit(PokerEventNames.ON_TABLE_EXIT, 0)
  expect(popups().openChat).toBe(false)
})

test('a closed table is not brought back by a popup about it', () => {
  const { host, popups, stop } = scene()
  sessions.clear()
  host.exitTable()
  expect(sessions.size).toBe(0)
  stop()
  expect(popups().boardId).toBe('0')
})
