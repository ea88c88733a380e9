import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { clearActiveTables } from '#poker/services/table/openTables/activeTables'
import { offerTableWindow } from '#poker/services/table/openTables/tableWindow'
import {
  scheduleNextWindow,
  onWindowRenamed,
  setWaitingReason,
  onWindowUsed,
  showInLobbyAndActiveWindow,
} from './windowFocus'

/** Opens three tables in separate windows, and records the order in which windows come forward. */
function openThreeTables() {
  const shown: string[] = []
  const asked: unknown[] = []
  /** The waiting table that each window shows. */
  const named: Record<string, string | undefined> = {}
  const page = (name: string) => ({
    name,
    closed: false,
    focus() {
      shown.push(name)
      onWindowUsed(name)
    },
    postMessage(message: { type: string; record?: ActiveTableModel }) {
      if (message.type === 'waiting') named[name] = message.record?.boardId
      else asked.push({ by: name, ...message })
    },
  })
  const gameWindows = { heron: page('heron'), osprey: page('osprey'), egret: page('egret') }
  const open = (_address: string, name: keyof typeof gameWindows) => gameWindows[name]
  Object.assign(globalThis, { window: { gameWindows, open, location: { origin: '' } } })
  StaticKey.ACTIVE_TABLES_DATA = [...Object.keys(gameWindows), 'cup'].map(
    (boardId) => ({ boardId }) as ActiveTableModel,
  )
  return {
    shown: () => shown.splice(0).filter((name, place, all) => name !== all[place - 1]),
    asked,
    named,
    gameWindows,
  }
}
beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(OpenWindow, 'tableWindowName').mockImplementation(({ boardId }) => boardId!)
})
afterEach(() => {
  for (const name of ['heron', 'osprey', 'egret']) setWaitingReason(name)
  onWindowUsed('lobby')
  jest.runAllTimers()
  jest.useRealTimers()
  jest.restoreAllMocks()
  clearActiveTables()
  Reflect.deleteProperty(globalThis, 'window')
})

/** Waits for the end of the pause after a click. */
const waitOutPause = () => jest.advanceTimersByTime(300)
function startTurns(...names: string[]) {
  for (const name of names) setWaitingReason(name, 'turn', true)
  waitOutPause()
}
const holdSeat = (name: string) => setWaitingReason(name, 'seat', true)
/** Ends a turn, because the player has acted or the time is up. */
function endTurn(name: string) {
  setWaitingReason(name)
  waitOutPause()
}
function switchToWindow(name: string) {
  onWindowUsed(name)
  waitOutPause()
}

test('after the player has acted, the window that has waited longest comes forward', () => {
  const { shown, gameWindows } = openThreeTables()
  startTurns('heron', 'osprey', 'egret')
  expect(shown()).toEqual(['heron'])
  endTurn('heron')
  startTurns('heron')
  expect(shown()).toEqual(['osprey'])
  endTurn('osprey')
  expect(shown()).toEqual(['egret'])
  gameWindows.egret.closed = true
  endTurn('egret')
  expect(shown()).toEqual(['heron'])
  endTurn('heron')
  startTurns('heron')
  expect(shown()).toEqual(['heron'])
})

test('asks the last clicked window to bring the next one forward, because browsers require a click', () => {
  const { asked } = openThreeTables()
  startTurns('heron', 'osprey')
  asked.length = 0
  endTurn('heron')
  expect(asked).toEqual([{ by: 'heron', type: 'bringForward', name: 'osprey' }])
})

/** Opens the tables in a browser that never brings windows forward. */
function openBackgroundTables() {
  const { named, gameWindows } = openThreeTables()
  for (const page of Object.values(gameWindows)) page.focus = () => {}
  return named
}

test('the active window shows a table that waits in the background, even during a turn that started later', () => {
  const named = openBackgroundTables()
  switchToWindow('egret')
  startTurns('heron', 'osprey')
  expect(named).toEqual({ egret: 'heron' })
  startTurns('egret')
  expect(named).toEqual({ egret: 'heron' })
  endTurn('heron')
  expect(named).toEqual({ egret: 'osprey' })
  // This one comes forward when the player has acted.
  startTurns('heron')
  endTurn('osprey')
  expect(named).toEqual({ egret: undefined })
  endTurn('egret')
  expect(named).toEqual({ egret: 'heron' })
  onWindowUsed('heron')
  expect(named).toEqual({ egret: undefined })
})

test('if the player switches windows during a turn, the new window shows the waiting table', () => {
  const named = openBackgroundTables()
  switchToWindow('heron')
  startTurns('heron')
  switchToWindow('osprey')
  expect(named).toEqual({ heron: undefined, osprey: 'heron' })
})

test('an operator page shows the waiting table, even the one that the player has just left', () => {
  const { named, gameWindows } = openThreeTables()
  Object.assign(gameWindows, { external: gameWindows.egret })
  switchToWindow('heron')
  startTurns('heron')
  expect(named).toEqual({ heron: undefined, egret: 'heron' })
  endTurn('heron')
  expect(named).toEqual({ heron: undefined, egret: undefined })
})

test('a lobby message also appears in the active window', () => {
  const { asked } = openThreeTables()
  switchToWindow('egret')
  showInLobbyAndActiveWindow('Your seat waits for a place.')
  expect(asked).toEqual([{ by: 'egret', type: 'told', text: 'Your seat waits for a place.' }])
})

test('a window still shows the waiting table after a tournament has moved the player', () => {
  const named = openBackgroundTables()
  switchToWindow('egret')
  onWindowRenamed('egret', 'osprey')
  startTurns('heron')
  expect(named).toEqual({ osprey: 'heron' })
})

test('the active window shows a table without a window until it has one, even if other tables are waiting', () => {
  const named = openBackgroundTables()
  switchToWindow('egret')
  startTurns('heron')
  offerTableWindow({ boardId: 'cup' } as ActiveTableModel)
  scheduleNextWindow()
  startTurns('egret')
  expect(named).toEqual({ egret: 'cup' })
  clearActiveTables()
  scheduleNextWindow()
  waitOutPause()
  expect(named).toEqual({ egret: undefined })
})

test.each([
  { line: 'the table in use', turns: ['heron'], blinks: 'heron', acts: 'heron', next: [] },
  {
    line: 'a waiting table',
    turns: ['heron', 'osprey', 'egret'],
    blinks: 'osprey',
    acts: 'heron',
    next: ['osprey'],
  },
  {
    line: 'the table in use while another waits',
    turns: ['heron', 'osprey'],
    blinks: 'heron',
    acts: 'heron',
    next: ['osprey'],
  },
])('a short disconnect keeps the order of waiting tables: $line', ({ turns, blinks, acts, next }) => {
  const { shown } = openThreeTables()
  startTurns(...turns)
  shown()
  setWaitingReason(blinks)
  setWaitingReason(blinks, 'turn')
  waitOutPause()
  expect(shown()).toEqual([])
  endTurn(acts)
  expect(shown()).toEqual(next)
})

test('during a longer disconnect of the active table, the next waiting table comes forward', () => {
  const { shown } = openThreeTables()
  startTurns('heron', 'osprey')
  endTurn('heron')
  setWaitingReason('heron', 'turn')
  expect(shown()).toEqual(['heron', 'osprey'])
  endTurn('osprey')
  expect(shown()).toEqual(['heron'])
})

test('only the active window keeps others in the background, and a window that the player has left stays there', () => {
  const { shown } = openThreeTables()
  startTurns('heron', 'osprey')
  switchToWindow('lobby')
  expect(shown()).toEqual(['heron', 'osprey'])
  waitOutPause()
  switchToWindow('lobby')
  switchToWindow('tournament_details')
  expect(shown()).toEqual([])
  startTurns('egret')
  expect(shown()).toEqual(['heron'])
  switchToWindow('egret')
  endTurn('heron')
  expect(shown()).toEqual([])
  endTurn('egret')
  expect(shown()).toEqual(['osprey'])
})

test('a table with a turn covers one with a held seat after a pause, until the turn ends', () => {
  const { shown } = openThreeTables()
  holdSeat('heron')
  waitOutPause()
  holdSeat('egret')
  startTurns('osprey')
  jest.advanceTimersByTime(1500)
  onWindowUsed('heron')
  jest.advanceTimersByTime(2900)
  expect(shown()).toEqual(['heron'])
  jest.advanceTimersByTime(100)
  expect(shown()).toEqual(['osprey'])
  endTurn('osprey')
  expect(shown()).toEqual(['heron'])
  startTurns('osprey')
  // The player has bought in.
  endTurn('heron')
  expect(shown()).toEqual(['osprey'])
  endTurn('osprey')
  expect(shown()).toEqual(['egret'])
})

test('a table that the browser has kept in the background comes forward after the next click', () => {
  const { shown, gameWindows } = openThreeTables()
  jest.spyOn(gameWindows.heron, 'focus').mockImplementationOnce(() => {})
  startTurns('heron')
  switchToWindow('lobby')
  expect(shown()).toEqual(['heron'])
})

test.each([
  { question: 'turn', comes: ['heron'] },
  { question: 'seat', comes: [] },
] as const)('leaving a table with a $question as it comes forward brings it back: $comes', ({ question, comes }) => {
  const { shown } = openThreeTables()
  setWaitingReason('heron', question, true)
  jest.advanceTimersByTime(100)
  expect(shown()).toEqual(['heron'])
  onWindowUsed('lobby')
  jest.advanceTimersByTime(5000)
  expect(shown()).toEqual(comes)
})

test('the table does not cover settings that the player opens during a turn', () => {
  const { shown, gameWindows } = openThreeTables()
  Object.assign(gameWindows, { settings_lobby: gameWindows.egret })
  startTurns('heron')
  shown()
  onWindowUsed('heron')
  switchToWindow('settings_lobby')
  switchToWindow('settings_lobby')
  expect(shown()).toEqual([])
})

test('no window comes forward until the player has stopped typing', () => {
  const { shown, asked } = openThreeTables()
  startTurns('heron')
  endTurn('heron')
  const type = () => {
    onWindowUsed('heron', true)
    jest.advanceTimersByTime(1000)
  }
  type()
  startTurns('osprey')
  for (let key = 0; key < 5; key++) type()
  expect(shown()).toEqual(['heron'])
  asked.length = 0
  // Browsers may run the lobby's timers only once a minute by now.
  jest.advanceTimersByTime(2000)
  expect([shown(), asked]).toEqual([['osprey'], [{ by: 'heron', type: 'bringForward', name: 'osprey' }]])
})
