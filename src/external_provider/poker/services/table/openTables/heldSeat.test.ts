import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { tournamentStartResponse, updateActiveTableTimerStatus } from '#poker/services/lobby/opening'
import { type MessagePopup, tell } from '#poker/services/tell'
import { GameDataService, sessions } from '../GameDataService'
import { boardWith, OWN } from '../testing/scene'
import { createLobbyAcitveTableModelData, showQuestion } from './strip'

const { GLOBAL_EMITTER: bus } = StaticKey
const TEXT = 'Your seat at "Heron" is held for 60 seconds.'
const record = (roomId: number, tournamentName: string, active: boolean) =>
  ({ roomId, boardId: `${roomId}`, tournamentName, active }) as ActiveTableModel

/** Heron lies behind: the player looks at Osprey, or at another screen. */
function behind(screen: string) {
  StaticKey.ACTIVE_TABLES_DATA = [record(7, 'Heron', false), record(8, 'Osprey', true)]
  StaticKey.CURRENT_SCREEN_NAME = screen
  const heard = { line: jest.fn(), popup: jest.fn<void, [MessagePopup]>(), screen: jest.fn() }
  bus.on(PokerEventNames.SHOW_GAME_COMMON_POPUP, (_kind: number, _shown: object, text: string) => heard.line(text))
  bus.on(PokerEventNames.SHOW_MESSAGE, heard.popup)
  bus.on(PokerEventNames.CHANGE_SCREEN_EVENT, heard.screen)
  return heard
}

/** Seat 3 of Heron is held for him. */
function hold(screen: string, osprey: Partial<ActiveTableModel> = {}) {
  const heard = behind(screen)
  Object.assign(tables()[1]!, osprey)
  const heron = GameDataService.getInstance('7')
  heron.boardModel = boardWith({})
  const seat = { action: 'UserSeatActionResponse', userId: 42, tableIndex: 3 }
  const tell = (message: object) => heron.responseAccumulator({ data: { classObj: { ...seat, ...message } } })
  for (const actionPerformed of ['reservedaction', 'reservedtimeraction'])
    tell({ actionPerformed, header: 0, reservedTimer: 60 })
  return { heard, heron, giveBack: () => tell({ actionPerformed: 'reservedcancelaction' }) }
}
const tables = () => StaticKey.ACTIVE_TABLES_DATA
const quit = { action: 'QuitTableResponse', boardId: '7' }
afterEach(() => {
  for (const boardId of ['7', '8']) sessions.get(boardId)?.disconnectSocket(boardId)
  bus.removeAllListeners()
})

test('the tile of a table counts the time in which a seat there is held, like a turn', () => {
  const { giveBack } = hold(SCREEN_NAMES.GAME)
  expect(tables()[0]).toMatchObject({ timerActive: true, currentPlayerTimer: 60 })
  giveBack()
  expect(tables()[0]).toMatchObject({ timerActive: false })
})

test('at another table a line names the seat, and nothing lies over the buttons', () => {
  const { heard } = hold(SCREEN_NAMES.GAME)
  expect(heard.line).toHaveBeenCalledWith(TEXT)
  expect(heard.popup).not.toHaveBeenCalled()
})

test('anywhere else one tap leads to the seat', () => {
  const { heard } = hold(SCREEN_NAMES.LOBBY)
  const [popup] = heard.popup.mock.calls[0]!
  expect(popup.message).toBe(TEXT)
  popup.onOkay!()
  expect(heard.screen).toHaveBeenCalledWith({ screenName: SCREEN_NAMES.GAME })
  expect(tables().map(({ active }) => active)).toEqual([true, false])
})

test.each<[string, (table: ReturnType<typeof hold>) => void]>([
  ['the seat is released', ({ giveBack }) => giveBack()],
  ['its last second', () => jest.advanceTimersByTime(39_000)],
  ['the table is closed', ({ heron }) => heron.responseAccumulator({ data: { classObj: quit } })],
  ['he has come to his tables', () => tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.GAME })],
])('the offer of a seat stands until %s', (_what, end) => {
  jest.useFakeTimers()
  bus.on(PokerEventNames.CHANGE_SCREEN_EVENT, ({ screenName }) => (StaticKey.CURRENT_SCREEN_NAME = screenName))
  const table = hold(SCREEN_NAMES.LOBBY)
  const [popup] = table.heard.popup.mock.calls[0]!
  tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.TOURNAMENTDETAILS })
  jest.advanceTimersByTime(20_000)
  // The lobby's line was away.
  updateActiveTableTimerStatus()
  expect(popup.status).toBe(true)
  end(table)
  expect(popup.status).toBe(false)
})

test('in the lobby nothing lies over the strip while it is his turn at another table', () => {
  const { heard } = hold(SCREEN_NAMES.LOBBY, { timerActive: true })
  expect(heard.popup).not.toHaveBeenCalled()
  expect(tables()[0]).toMatchObject({ timerActive: true, currentPlayerTimer: 60 })
})

test('in the lobby he reads of a seat also while another one is held for him elsewhere', () => {
  const osprey = GameDataService.getInstance('8')
  osprey.boardModel = boardWith({})
  behind(SCREEN_NAMES.LOBBY)
  Object.assign(osprey.boardModel.buyInInfo, { active: true, timer: 22 })
  showQuestion(osprey)
  const { heard } = hold(SCREEN_NAMES.LOBBY, tables()[1]!)
  expect(heard.popup.mock.calls[0]![0].message).toBe(TEXT)
})

test('a tournament that he may buy back into tells him once, and its tile counts on while the others play', () => {
  const heard = behind(SCREEN_NAMES.GAME)
  const heron = GameDataService.getInstance('7')
  heron.boardModel = boardWith({ 0: OWN, 1: { userId: 5 } })
  const tell = (classObj: object) => heron.responseAccumulator({ data: { classObj: { roomId: 7, ...classObj } } })
  const userDetails = { 42: { buttonShow: true } }
  const other = { userId: 5, tableIndex: 1 }
  for (const timeCounter of [20, 19]) {
    tell({ action: 'RebuyAutoButtonResponse', timeCounter, userDetails })
    for (const action of ['StartGameResponse', 'TimeRemainResponse', 'UserButtonActionResponse', 'ResetResponse']) {
      tell({ action, timerInitiator: 1, timeCounter: 15, ...other })
      expect(tables()[0]).toMatchObject({ timerActive: true, currentPlayerTimer: timeCounter })
    }
  }
  expect(heard.line.mock.calls).toEqual([['You can rebuy at "Heron" for 20 seconds.']])
  tell({ action: 'ResetRebuyAutoButtonResponse', userDetails })
  expect(tables()[0]).toMatchObject({ timerActive: false })
})

const rebuy = { action: 'RebuyAutoButtonResponse', userDetails: { 42: { buttonShow: true } } }
const reserved = { action: 'UserSeatActionResponse', userId: 42, tableIndex: 3, header: 0, reservedTimer: 60 }
const buyIn = ['reservedaction', 'reservedtimeraction'].map((actionPerformed) => ({ ...reserved, actionPerformed }))

test.each([
  ['a buy-in', buyIn, () => {}, ['Your seat at "Heron" is held for 42 seconds.']],
  ['a rebuy', [{ ...rebuy, timeCounter: 9 }], () => {}, ['You can rebuy at "Heron" for 9 seconds.']],
  ['nothing', [], () => {}, []],
  ['a buy-in that he has left for the lobby', buyIn, () => (StaticKey.CURRENT_SCREEN_NAME = SCREEN_NAMES.LOBBY), []],
  ['a buy-in that he has left for another table', buyIn, () => createLobbyAcitveTableModelData({ boardId: '8' }), []],
])('two tournaments begin while the table in front asks for %s', (_what, asked, goAway, lines) => {
  jest.useFakeTimers()
  const heard = behind(SCREEN_NAMES.GAME)
  createLobbyAcitveTableModelData({ boardId: '7' })
  const heron = GameDataService.getInstance('7')
  heron.boardModel = boardWith({ 0: OWN })
  for (const classObj of asked) heron.responseAccumulator({ data: { classObj } })
  jest.advanceTimersByTime(18_000)
  goAway()
  expect(heard.line).not.toHaveBeenCalled()
  for (const id of [21, 22]) tournamentStartResponse({} as never, { gameType: 2, tournamentId: id, id } as never)
  expect(tables().map(({ active }) => active)).toEqual([false, false, false, true])
  expect(heard.line.mock.calls.flat()).toEqual(lines)
  expect(heard.popup).not.toHaveBeenCalled()
})
