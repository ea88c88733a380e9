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

/**
 * Opens three tables in separate windows. `takeFocusedWindows` returns the windows that came forward since its last
 * call.
 */
function openThreeTables() {
  const focusedWindows: string[] = []
  const sentMessages: unknown[] = []
  /** The waiting table that each window shows, by window name. */
  const shownTables: Record<string, string | undefined> = {}
  const page = (name: string) => ({
    name,
    closed: false,
    focus() {
      focusedWindows.push(name)
      onWindowUsed(name)
    },
    postMessage(message: { type: string; record?: ActiveTableModel }) {
      if (message.type === 'showWaitingTable') shownTables[name] = message.record?.boardId
      else sentMessages.push({ by: name, ...message })
    },
  })
  const gameWindows = { heron: page('heron'), osprey: page('osprey'), egret: page('egret') }
  const open = (_address: string, name: keyof typeof gameWindows) => gameWindows[name]
  Object.assign(globalThis, { window: { gameWindows, open, location: { origin: '' } } })
  StaticKey.ACTIVE_TABLES_DATA = [...Object.keys(gameWindows), 'cup'].map(
    (boardId) => ({ boardId }) as ActiveTableModel,
  )
  return {
    takeFocusedWindows: () => focusedWindows.splice(0).filter((name, index, names) => name !== names[index - 1]),
    sentMessages,
    shownTables,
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
  const { takeFocusedWindows, gameWindows } = openThreeTables()
  startTurns('heron', 'osprey', 'egret')
  expect(takeFocusedWindows()).toEqual(['heron'])
  endTurn('heron')
  startTurns('heron')
  expect(takeFocusedWindows()).toEqual(['osprey'])
  endTurn('osprey')
  expect(takeFocusedWindows()).toEqual(['egret'])
  gameWindows.egret.closed = true
  endTurn('egret')
  expect(takeFocusedWindows()).toEqual(['heron'])
  endTurn('heron')
  startTurns('heron')
  expect(takeFocusedWindows()).toEqual(['heron'])
})

test('asks the last clicked window to bring the next one forward, because browsers require a click', () => {
  const { sentMessages } = openThreeTables()
  startTurns('heron', 'osprey')
  sentMessages.length = 0
  endTurn('heron')
  expect(sentMessages).toEqual([{ by: 'heron', type: 'bringForward', name: 'osprey' }])
})

/** Opens the tables in a browser that never brings windows forward. */
function openBackgroundTables() {
  const { shownTables, gameWindows } = openThreeTables()
  for (const page of Object.values(gameWindows)) page.focus = () => {}
  return shownTables
}

test('the active window shows a table that waits in the background, even during a turn that started later', () => {
  const shownTables = openBackgroundTables()
  switchToWindow('egret')
  startTurns('heron', 'osprey')
  expect(shownTables).toEqual({ egret: 'heron' })
  startTurns('egret')
  expect(shownTables).toEqual({ egret: 'heron' })
  endTurn('heron')
  expect(shownTables).toEqual({ egret: 'osprey' })
  // Start heron's new turn after egret's, so that egret's window doesn't show it yet.
  startTurns('heron')
  endTurn('osprey')
  expect(shownTables).toEqual({ egret: undefined })
  endTurn('egret')
  expect(shownTables).toEqual({ egret: 'heron' })
  onWindowUsed('heron')
  expect(shownTables).toEqual({ egret: undefined })
})

test('if the player switches windows during a turn and types, the new window shows the waiting table', () => {
  const shownTables = openBackgroundTables()
  switchToWindow('heron')
  startTurns('heron')
  onWindowUsed('osprey', true)
  waitOutPause()
  expect(shownTables).toEqual({ heron: undefined, osprey: 'heron' })
})

test('the active window shows the waiting table even while the player is typing', () => {
  const shownTables = openBackgroundTables()
  onWindowUsed('heron', true)
  startTurns('osprey')
  for (let key = 0; key < 5; key++) {
    jest.advanceTimersByTime(1000)
    onWindowUsed('heron', true)
    expect(shownTables).toEqual({ heron: 'osprey' })
  }
})

test('after a click, the active window shows no table that may come forward in a moment', () => {
  const shownTables = openBackgroundTables()
  onWindowUsed('heron')
  setWaitingReason('osprey', 'turn', true)
  jest.advanceTimersByTime(299)
  expect(shownTables.heron).toBeUndefined()
  jest.advanceTimersByTime(1)
  expect(shownTables.heron).toBe('osprey')
})

test('an operator page shows the waiting table, even the one that the player has just left', () => {
  const { shownTables, gameWindows } = openThreeTables()
  Object.assign(gameWindows, { external: gameWindows.egret })
  switchToWindow('heron')
  startTurns('heron')
  expect(shownTables).toEqual({ heron: undefined, egret: 'heron' })
  endTurn('heron')
  expect(shownTables).toEqual({ heron: undefined, egret: undefined })
})

test('a lobby message also appears in the active window', () => {
  const { sentMessages } = openThreeTables()
  switchToWindow('egret')
  showInLobbyAndActiveWindow('Your seat waits for a place.')
  expect(sentMessages).toEqual([{ by: 'egret', type: 'showMessage', text: 'Your seat waits for a place.' }])
})

test('a window still shows the waiting table after a tournament has moved the player', () => {
  const shownTables = openBackgroundTables()
  switchToWindow('egret')
  onWindowRenamed('egret', 'osprey')
  onWindowRenamed('cup', 'final') // a table in the background
  startTurns('heron')
  expect(shownTables).toEqual({ osprey: 'heron' })
})

test('in the active window, a table whose window was blocked takes priority over other waiting tables', () => {
  const shownTables = openBackgroundTables()
  switchToWindow('egret')
  startTurns('heron')
  onWindowUsed('egret')
  offerTableWindow({ boardId: 'cup' } as ActiveTableModel)
  scheduleNextWindow()
  // Don't wait for the end of the pause, because this table can't come forward by itself.
  jest.advanceTimersByTime(1)
  expect(shownTables).toEqual({ egret: 'cup' })
  startTurns('egret')
  expect(shownTables).toEqual({ egret: 'cup' })
  clearActiveTables()
  scheduleNextWindow()
  waitOutPause()
  expect(shownTables).toEqual({ egret: undefined })
})

test.each([
  { table: 'the active table', turns: ['heron'], disconnected: 'heron', answered: 'heron', comesForward: [] },
  {
    table: 'a table in the background',
    turns: ['heron', 'osprey', 'egret'],
    disconnected: 'osprey',
    answered: 'heron',
    comesForward: ['osprey'],
  },
  {
    table: 'the active table while another table waits',
    turns: ['heron', 'osprey'],
    disconnected: 'heron',
    answered: 'heron',
    comesForward: ['osprey'],
  },
])(
  'a short disconnect of $table keeps the order of waiting tables',
  ({ turns, disconnected, answered, comesForward }) => {
    const { takeFocusedWindows } = openThreeTables()
    startTurns(...turns)
    takeFocusedWindows()
    setWaitingReason(disconnected)
    setWaitingReason(disconnected, 'turn')
    waitOutPause()
    expect(takeFocusedWindows()).toEqual([])
    endTurn(answered)
    expect(takeFocusedWindows()).toEqual(comesForward)
  },
)

test('during a longer disconnect of the active table, the next waiting table comes forward', () => {
  const { takeFocusedWindows } = openThreeTables()
  startTurns('heron', 'osprey')
  endTurn('heron')
  setWaitingReason('heron', 'turn')
  expect(takeFocusedWindows()).toEqual(['heron', 'osprey'])
  endTurn('osprey')
  expect(takeFocusedWindows()).toEqual(['heron'])
})

test('only the active window keeps others in the background, and a window that the player has left stays there', () => {
  const { takeFocusedWindows } = openThreeTables()
  startTurns('heron', 'osprey')
  switchToWindow('lobby')
  expect(takeFocusedWindows()).toEqual(['heron', 'osprey'])
  waitOutPause()
  switchToWindow('lobby')
  switchToWindow('tournament_details')
  expect(takeFocusedWindows()).toEqual([])
  startTurns('egret')
  expect(takeFocusedWindows()).toEqual(['heron'])
  switchToWindow('egret')
  endTurn('heron')
  expect(takeFocusedWindows()).toEqual([])
  endTurn('egret')
  expect(takeFocusedWindows()).toEqual(['osprey'])
})

test('a table with a turn covers one with a held seat after a pause, until the turn ends', () => {
  const { takeFocusedWindows } = openThreeTables()
  holdSeat('heron')
  waitOutPause()
  holdSeat('egret')
  startTurns('osprey')
  jest.advanceTimersByTime(1500)
  onWindowUsed('heron')
  jest.advanceTimersByTime(2900)
  expect(takeFocusedWindows()).toEqual(['heron'])
  jest.advanceTimersByTime(100)
  expect(takeFocusedWindows()).toEqual(['osprey'])
  endTurn('osprey')
  expect(takeFocusedWindows()).toEqual(['heron'])
  startTurns('osprey')
  // Simulate a buy-in, after which the table no longer waits for the player.
  endTurn('heron')
  expect(takeFocusedWindows()).toEqual(['osprey'])
  endTurn('osprey')
  expect(takeFocusedWindows()).toEqual(['egret'])
})

test('a table that the browser has kept in the background comes forward after the next click', () => {
  const { takeFocusedWindows, gameWindows } = openThreeTables()
  jest.spyOn(gameWindows.heron, 'focus').mockImplementationOnce(() => {})
  startTurns('heron')
  switchToWindow('lobby')
  expect(takeFocusedWindows()).toEqual(['heron'])
})

test('while the player is buying in at one table, a seat held at another one stays in the background', () => {
  const { takeFocusedWindows } = openThreeTables()
  holdSeat('heron')
  waitOutPause()
  switchToWindow('osprey')
  holdSeat('osprey')
  jest.advanceTimersByTime(5000)
  expect(takeFocusedWindows()).toEqual(['heron', 'osprey'])
})

test.each([
  ['with a turn', 'lobby', 'comes forward again', 'turn', ['heron']],
  ['with a turn', 'game?9', 'comes forward again', 'turn', ['heron']],
  ['with a held seat', 'lobby', 'stays in the background', 'seat', []],
] as const)(
  'if the player leaves a table %s for the window "%s" just as it comes forward, it %s',
  (_case, otherWindow, _result, reason, comesForward) => {
    const { takeFocusedWindows, gameWindows } = openThreeTables()
    Object.assign(gameWindows, { 'game?9': gameWindows.osprey })
    setWaitingReason('heron', reason, true)
    jest.advanceTimersByTime(100)
    expect(takeFocusedWindows()).toEqual(['heron'])
    onWindowUsed(otherWindow)
    jest.advanceTimersByTime(5000)
    expect(takeFocusedWindows()).toEqual(comesForward)
  },
)

test('the table does not cover settings that the player opens during a turn', () => {
  const { takeFocusedWindows, gameWindows } = openThreeTables()
  Object.assign(gameWindows, { settings_lobby: gameWindows.egret })
  startTurns('heron')
  takeFocusedWindows()
  onWindowUsed('heron')
  switchToWindow('settings_lobby')
  switchToWindow('settings_lobby')
  expect(takeFocusedWindows()).toEqual([])
})

test('no window comes forward until the player has stopped typing', () => {
  const { takeFocusedWindows, sentMessages } = openThreeTables()
  startTurns('heron')
  endTurn('heron')
  const type = () => {
    onWindowUsed('heron', true)
    jest.advanceTimersByTime(1000)
  }
  type()
  startTurns('osprey')
  for (let key = 0; key < 5; key++) type()
  expect(takeFocusedWindows()).toEqual(['heron'])
  sentMessages.length = 0
  jest.advanceTimersByTime(2000)
  expect([takeFocusedWindows(), sentMessages]).toEqual([
    ['osprey'],
    [{ by: 'heron', type: 'bringForward', name: 'osprey' }],
  ])
})
