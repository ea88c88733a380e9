import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import type { MessagePopup } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { tournamentStartResponse, updateActiveTableTimerStatus } from '#poker/services/lobby/tableOpening'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { GameDataService, tableSessions } from '../GameDataService'
import { createTestBoard, OWN_PLAYER } from '../testing/scene'
import { announceHeldSeat } from './heldSeat'
import { createLobbyAcitveTableModelData, updateTileCountdown } from './tableStrip'

const { GLOBAL_EMITTER: bus } = StaticKey
const HELD_SEAT_MESSAGE = 'Your seat at "Heron" is reserved for 60 more seconds.'
const createTableRecord = (roomId: number, tournamentName: string, active: boolean) =>
  ({ roomId, boardId: `${roomId}`, tournamentName, active }) as ActiveTableModel

/**
 * Opens the tables "Heron" and "Osprey", with "Heron" in the background. `screen` is the screen that the player sees.
 */
function openTablesWithHeronInBackground(screen: string) {
  StaticKey.ACTIVE_TABLES_DATA = [createTableRecord(7, 'Heron', false), createTableRecord(8, 'Osprey', true)]
  StaticKey.CURRENT_SCREEN_NAME = screen
  const events = { notice: jest.fn(), popup: jest.fn<void, [MessagePopup]>(), screen: jest.fn() }
  bus.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, (_kind, _shown, text) => events.notice(text))
  bus.on(PokerEventNames.SHOW_MESSAGE, events.popup)
  bus.on(PokerEventNames.CHANGE_SCREEN_EVENT, events.screen)
  return events
}

/** Reserves seat 3 at "Heron" for the player. */
function reserveSeatAtHeron(screen: string, osprey: Partial<ActiveTableModel> = {}) {
  const events = openTablesWithHeronInBackground(screen)
  Object.assign(tables()[1]!, osprey)
  const heron = GameDataService.getInstance('7')
  heron.boardModel = createTestBoard({})
  const seat = { action: 'UserSeatActionResponse', userId: 42, tableIndex: 3 }
  const receive = (message: object) => heron.responseAccumulator({ data: { classObj: { ...seat, ...message } } })
  for (const actionPerformed of ['reservedaction', 'reservedtimeraction'])
    receive({ actionPerformed, header: 0, reservedTimer: 60 })
  return { events, heron, releaseSeat: () => receive({ actionPerformed: 'reservedcancelaction' }) }
}
const tables = () => StaticKey.ACTIVE_TABLES_DATA
const quit = { action: 'QuitTableResponse', boardId: '7' }
afterEach(() => {
  for (const boardId of ['7', '8']) tableSessions.get(boardId)?.disconnectSocket(boardId)
  bus.removeAllListeners()
})

test("the table's tile counts down a seat reservation in the same way as a turn", () => {
  const { releaseSeat } = reserveSeatAtHeron(SCREEN_NAMES.GAME)
  expect(tables()[0]).toMatchObject({ timerActive: true, currentPlayerTimer: 60 })
  releaseSeat()
  expect(tables()[0]).toMatchObject({ timerActive: false })
})

test('at another table, a short message instead of a popup tells the player about the reserved seat', () => {
  const { events } = reserveSeatAtHeron(SCREEN_NAMES.GAME)
  expect(events.notice).toHaveBeenCalledWith(HELD_SEAT_MESSAGE)
  expect(events.popup).not.toHaveBeenCalled()
})

test('outside the tables, a popup about the reserved seat opens its table with one tap', () => {
  const { events } = reserveSeatAtHeron(SCREEN_NAMES.LOBBY)
  const [popup] = events.popup.mock.calls.at(-1)!
  expect(popup.message).toBe(HELD_SEAT_MESSAGE)
  popup.onOkay!()
  expect(events.screen).toHaveBeenCalledWith({ screenName: SCREEN_NAMES.GAME })
  expect(tables().map(({ active }) => active)).toEqual([true, false])
})

test.each<[string, (table: ReturnType<typeof reserveSeatAtHeron>) => void]>([
  ['the seat is released', ({ releaseSeat }) => releaseSeat()],
  ['the last second begins', () => jest.advanceTimersByTime(39_000)],
  ['the table is closed', ({ heron }) => heron.responseAccumulator({ data: { classObj: quit } })],
  ['the player returns to the tables', () => emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.GAME })],
])('the offer of a reserved seat is shown until %s', (_what, end) => {
  jest.useFakeTimers()
  bus.on(PokerEventNames.CHANGE_SCREEN_EVENT, ({ screenName }) => (StaticKey.CURRENT_SCREEN_NAME = screenName))
  const table = reserveSeatAtHeron(SCREEN_NAMES.LOBBY)
  const [popup] = table.events.popup.mock.calls.at(-1)!
  emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.TOURNAMENTDETAILS })
  jest.advanceTimersByTime(20_000)
  // Simulate the lobby reconnecting, which must not withdraw the offer.
  updateActiveTableTimerStatus()
  expect(popup.status).toBe(true)
  end(table)
  expect(popup.status).toBe(false)
})

test('a newer offer replaces the older one, which would return with an old countdown', () => {
  const { events, heron } = reserveSeatAtHeron(SCREEN_NAMES.LOBBY)
  const [older] = events.popup.mock.calls.at(-1)!
  announceHeldSeat(heron.boardModel)
  const [newer] = events.popup.mock.calls.at(-1)!
  expect([older.status, newer.status]).toEqual([false, true])
})

test("in the lobby, no popup covers the table strip while it is the player's turn at another table", () => {
  const { events } = reserveSeatAtHeron(SCREEN_NAMES.LOBBY, { timerActive: true })
  expect(events.popup).not.toHaveBeenCalled()
  expect(tables()[0]).toMatchObject({ timerActive: true, currentPlayerTimer: 60 })
})

test('in the lobby, a reserved seat is announced even if the player has another one at a different table', () => {
  const osprey = GameDataService.getInstance('8')
  osprey.boardModel = createTestBoard({})
  openTablesWithHeronInBackground(SCREEN_NAMES.LOBBY)
  Object.assign(osprey.boardModel.buyInInfo, { active: true, timer: 22 })
  updateTileCountdown(osprey)
  const { events } = reserveSeatAtHeron(SCREEN_NAMES.LOBBY, tables()[1]!)
  expect(events.popup.mock.calls.at(-1)![0].message).toBe(HELD_SEAT_MESSAGE)
})

test("a rebuy offer is announced once, and the table's tile keeps counting down while others play", () => {
  const events = openTablesWithHeronInBackground(SCREEN_NAMES.GAME)
  const heron = GameDataService.getInstance('7')
  heron.boardModel = createTestBoard({ 0: OWN_PLAYER, 1: { userId: 5 } })
  const receive = (classObj: object) => heron.responseAccumulator({ data: { classObj: { roomId: 7, ...classObj } } })
  const userDetails = { 42: { buttonShow: true } }
  const other = { userId: 5, tableIndex: 1 }
  for (const timeCounter of [20, 19]) {
    receive({ action: 'RebuyAutoButtonResponse', timeCounter, userDetails })
    for (const action of ['StartGameResponse', 'TimeRemainResponse', 'UserButtonActionResponse', 'ResetResponse']) {
      receive({ action, timerInitiator: 1, timeCounter: 15, ...other })
      expect(tables()[0]).toMatchObject({ timerActive: true, currentPlayerTimer: timeCounter })
    }
  }
  expect(events.notice.mock.calls).toEqual([['You have 20 seconds to rebuy at "Heron".']])
  receive({ action: 'ResetRebuyAutoButtonResponse', userDetails })
  expect(tables()[0]).toMatchObject({ timerActive: false })
})

const rebuy = { action: 'RebuyAutoButtonResponse', userDetails: { 42: { buttonShow: true } } }
const reserved = { action: 'UserSeatActionResponse', userId: 42, tableIndex: 3, header: 0, reservedTimer: 60 }
const buyIn = ['reservedaction', 'reservedtimeraction'].map((actionPerformed) => ({ ...reserved, actionPerformed }))

test.each([
  ['a buy-in', buyIn, () => {}, ['Your seat at "Heron" is reserved for 42 more seconds.']],
  ['a rebuy', [{ ...rebuy, timeCounter: 9 }], () => {}, ['You have 9 seconds to rebuy at "Heron".']],
  ['nothing', [], () => {}, []],
  ['nothing if the player is in the lobby', buyIn, () => (StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.LOBBY), []],
  ['nothing if the player is at another table', buyIn, () => createLobbyAcitveTableModelData({ boardId: '8' }), []],
])(
  'when new tournament tables replace the table in front, the player is reminded of %s',
  (_what, messages, leaveTable, notices) => {
    jest.useFakeTimers()
    const events = openTablesWithHeronInBackground(SCREEN_NAMES.GAME)
    createLobbyAcitveTableModelData({ boardId: '7' })
    const heron = GameDataService.getInstance('7')
    heron.boardModel = createTestBoard({ 0: OWN_PLAYER })
    for (const classObj of messages) heron.responseAccumulator({ data: { classObj } })
    jest.advanceTimersByTime(18_000)
    leaveTable()
    expect(events.notice).not.toHaveBeenCalled()
    for (const id of [21, 22]) tournamentStartResponse({} as never, { gameType: 2, tournamentId: id, id } as never)
    expect(tables().map(({ active }) => active)).toEqual([false, false, false, true])
    expect(events.notice.mock.calls.flat()).toEqual(notices)
    expect(events.popup).not.toHaveBeenCalled()
  },
)
