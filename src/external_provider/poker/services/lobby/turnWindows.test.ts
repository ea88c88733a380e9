import type { ActiveTableModel } from '#poker/core/ActiveTableModel'
import { StaticKey } from '#poker/core/StaticKey'
import { OpenWindow } from '#poker/desktop/OpenWindow'
import { emptyActiveTables } from '#poker/services/table/openTables/activeTables'
import { putOff } from '#poker/services/table/openTables/tableWindow'
import { lookAround, takeMove, takeQuestion, takeVisit, tellEverywhere } from './turnWindows'

/** Three tables in windows of their own; gives the names of those that have come forward, in turn. */
function tables() {
  const shown: string[] = []
  const asked: unknown[] = []
  /** What each window says of the others. */
  const named: Record<string, string | undefined> = {}
  const page = (name: string) => ({
    name,
    closed: false,
    focus() {
      shown.push(name)
      takeVisit(name)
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
  jest.spyOn(OpenWindow, 'nameOfTable').mockImplementation(({ boardId }) => boardId!)
})
afterEach(() => {
  for (const name of ['heron', 'osprey', 'egret']) takeQuestion(name)
  takeVisit('lobby')
  jest.runAllTimers()
  jest.useRealTimers()
  jest.restoreAllMocks()
  emptyActiveTables()
  Reflect.deleteProperty(globalThis, 'window')
})

/** His hand rests after a click. */
const rest = () => jest.advanceTimersByTime(300)
function begin(...names: string[]) {
  for (const name of names) takeQuestion(name, 'turn', true)
  rest()
}
const hold = (name: string) => takeQuestion(name, 'seat', true)
/** He answers, or his time is over. */
function end(name: string) {
  takeQuestion(name)
  rest()
}
function turnTo(name: string) {
  takeVisit(name)
  rest()
}

test('a turn waits until the player has acted where he is, the longest wait comes first, and each new turn comes forward', () => {
  const { shown, gameWindows } = tables()
  begin('heron', 'osprey', 'egret')
  expect(shown()).toEqual(['heron'])
  end('heron')
  begin('heron')
  expect(shown()).toEqual(['osprey'])
  end('osprey')
  expect(shown()).toEqual(['egret'])
  gameWindows.egret.closed = true
  end('egret')
  expect(shown()).toEqual(['heron'])
  end('heron')
  begin('heron')
  expect(shown()).toEqual(['heron'])
})

test('the window in which he has acted brings the next one forward: the lobby may not without a click of its own', () => {
  const { asked } = tables()
  begin('heron', 'osprey')
  asked.length = 0
  end('heron')
  expect(asked).toEqual([{ by: 'heron', type: 'bringForward', name: 'osprey' }])
})

/** The browser brings none of them forward. */
function tablesBehind() {
  const { named, gameWindows } = tables()
  for (const page of Object.values(gameWindows)) page.focus = () => {}
  return named
}

test('what the browser leaves behind is named where he is, and also while his turn there runs, which began later', () => {
  const named = tablesBehind()
  turnTo('egret')
  begin('heron', 'osprey')
  expect(named).toEqual({ egret: 'heron' })
  begin('egret')
  expect(named).toEqual({ egret: 'heron' })
  end('heron')
  expect(named).toEqual({ egret: 'osprey' })
  // This one comes forward as soon as he has acted.
  begin('heron')
  end('osprey')
  expect(named).toEqual({ egret: undefined })
  end('egret')
  expect(named).toEqual({ egret: 'heron' })
  takeVisit('heron')
  expect(named).toEqual({ egret: undefined })
})

test('a table from which he has turned in his turn is named where he goes', () => {
  const named = tablesBehind()
  turnTo('heron')
  begin('heron')
  turnTo('osprey')
  expect(named).toEqual({ heron: undefined, osprey: 'heron' })
})

test('a page of the operator names what waits, also the table that he has left for it', () => {
  const { named, gameWindows } = tables()
  Object.assign(gameWindows, { external: gameWindows.egret })
  turnTo('heron')
  begin('heron')
  expect(named).toEqual({ heron: undefined, egret: 'heron' })
  end('heron')
  expect(named).toEqual({ heron: undefined, egret: undefined })
})

test('what the lobby has to say is read in the window where he is', () => {
  const { asked } = tables()
  turnTo('egret')
  tellEverywhere('Your seat waits for a place.')
  expect(asked).toEqual([{ by: 'egret', type: 'told', text: 'Your seat waits for a place.' }])
})

test('a player whom a tournament has seated at another table is at the same window, and reads there what waits', () => {
  const named = tablesBehind()
  turnTo('egret')
  takeMove('egret', 'osprey')
  begin('heron')
  expect(named).toEqual({ osprey: 'heron' })
})

test('a table that waits for a window is named until it has one, whatever else asks', () => {
  const named = tablesBehind()
  turnTo('egret')
  begin('heron')
  putOff({ boardId: 'cup' } as ActiveTableModel)
  lookAround()
  begin('egret')
  expect(named).toEqual({ egret: 'cup' })
  emptyActiveTables()
  lookAround()
  rest()
  expect(named).toEqual({ egret: undefined })
})

test.each([
  { line: 'where he acts', turns: ['heron'], blinks: 'heron', acts: 'heron', next: [] },
  {
    line: 'of a table that waits',
    turns: ['heron', 'osprey', 'egret'],
    blinks: 'osprey',
    acts: 'heron',
    next: ['osprey'],
  },
  {
    line: 'where he acts while another waits',
    turns: ['heron', 'osprey'],
    blinks: 'heron',
    acts: 'heron',
    next: ['osprey'],
  },
])('a blink of the line $line costs no turn its place', ({ turns, blinks, acts, next }) => {
  const { shown } = tables()
  begin(...turns)
  shown()
  takeQuestion(blinks)
  takeQuestion(blinks, 'turn')
  rest()
  expect(shown()).toEqual([])
  end(acts)
  expect(shown()).toEqual(next)
})

test('a longer break of the line where he acts lets him act elsewhere meanwhile', () => {
  const { shown } = tables()
  begin('heron', 'osprey')
  end('heron')
  takeQuestion('heron', 'turn')
  expect(shown()).toEqual(['heron', 'osprey'])
  end('osprey')
  expect(shown()).toEqual(['heron'])
})

test('only the window in which he is holds the others back, and none runs after him when he has turned away', () => {
  const { shown } = tables()
  begin('heron', 'osprey')
  turnTo('lobby')
  expect(shown()).toEqual(['heron', 'osprey'])
  rest()
  turnTo('lobby')
  turnTo('tournament_details')
  expect(shown()).toEqual([])
  begin('egret')
  expect(shown()).toEqual(['heron'])
  turnTo('egret')
  end('heron')
  expect(shown()).toEqual([])
  end('egret')
  expect(shown()).toEqual(['osprey'])
})

test('a turn goes before a seat that is held, once his hand rests there, and the seat comes back after it', () => {
  const { shown } = tables()
  hold('heron')
  rest()
  hold('egret')
  begin('osprey')
  jest.advanceTimersByTime(1500)
  takeVisit('heron')
  jest.advanceTimersByTime(2900)
  expect(shown()).toEqual(['heron'])
  jest.advanceTimersByTime(100)
  expect(shown()).toEqual(['osprey'])
  end('osprey')
  expect(shown()).toEqual(['heron'])
  begin('osprey')
  // He has bought in.
  end('heron')
  expect(shown()).toEqual(['osprey'])
  end('osprey')
  expect(shown()).toEqual(['egret'])
})

test('a table that the browser has kept behind comes forward after his next click', () => {
  const { shown, gameWindows } = tables()
  jest.spyOn(gameWindows.heron, 'focus').mockImplementationOnce(() => {})
  begin('heron')
  turnTo('lobby')
  expect(shown()).toEqual(['heron'])
})

test.each([
  { question: 'turn', comes: ['heron'] },
  { question: 'seat', comes: [] },
] as const)('turning away at the moment in which a $question comes forward', ({ question, comes }) => {
  const { shown } = tables()
  takeQuestion('heron', question, true)
  jest.advanceTimersByTime(100)
  expect(shown()).toEqual(['heron'])
  takeVisit('lobby')
  jest.advanceTimersByTime(5000)
  expect(shown()).toEqual(comes)
})

test('his table does not jump over the settings that he opens in his turn', () => {
  const { shown, gameWindows } = tables()
  Object.assign(gameWindows, { settings_lobby: gameWindows.egret })
  begin('heron')
  shown()
  takeVisit('heron')
  turnTo('settings_lobby')
  turnTo('settings_lobby')
  expect(shown()).toEqual([])
})

test('nothing comes forward while he types, and the longest wait as soon as he pauses', () => {
  const { shown, asked } = tables()
  begin('heron')
  end('heron')
  const type = () => {
    takeVisit('heron', true)
    jest.advanceTimersByTime(1000)
  }
  type()
  begin('osprey')
  for (let key = 0; key < 5; key++) type()
  expect(shown()).toEqual(['heron'])
  asked.length = 0
  // The lobby's own clock may strike only once a minute by now.
  jest.advanceTimersByTime(2000)
  expect([shown(), asked]).toEqual([['osprey'], [{ by: 'heron', type: 'bringForward', name: 'osprey' }]])
})
