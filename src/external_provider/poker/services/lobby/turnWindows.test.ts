import { bringNextTurn, takeCall, takeVisit } from './turnWindows'

/** Three tables in windows of their own; gives the names of those that have come forward, in turn. */
function tables() {
  const shown: string[] = []
  const asked: unknown[] = []
  const page = (name: string) => ({
    name,
    closed: false,
    focus() {
      shown.push(name)
      takeVisit(name)
    },
    postMessage: (message: object) => void asked.push({ by: name, ...message }),
  })
  const gameWindows = { heron: page('heron'), osprey: page('osprey'), egret: page('egret') }
  const open = (_address: string, name: keyof typeof gameWindows) => gameWindows[name]
  Object.assign(globalThis, { window: { gameWindows, open, location: { origin: '' } } })
  return { shown: () => shown.splice(0).filter((name, place, all) => name !== all[place - 1]), asked, gameWindows }
}
afterEach(() => {
  for (const name of ['heron', 'osprey', 'egret']) takeCall(name, false)
  Reflect.deleteProperty(globalThis, 'window')
})

const begin = (...names: string[]) => names.forEach((name) => takeCall(name, true, true))

test('a turn waits until the player has acted where he is, the longest wait comes first, and each new turn comes forward', () => {
  const { shown, gameWindows } = tables()
  begin('heron', 'osprey', 'egret')
  expect(shown()).toEqual(['heron'])
  takeCall('heron', false)
  begin('heron')
  expect(shown()).toEqual(['osprey'])
  takeCall('osprey', false)
  expect(shown()).toEqual(['egret'])
  gameWindows.egret.closed = true
  bringNextTurn()
  expect(shown()).toEqual(['heron'])
  takeCall('heron', false)
  begin('heron')
  expect(shown()).toEqual(['heron'])
})

test('the window in which he has acted brings the next one forward: the lobby may not without a click of its own', () => {
  const { asked } = tables()
  begin('heron', 'osprey')
  asked.length = 0
  takeCall('heron', false)
  expect(asked).toEqual([{ by: 'heron', type: 'bringForward', name: 'osprey' }])
})

test.each([
  { line: 'where he acts', turns: ['heron'], blinks: 'heron', meanwhile: [], acts: 'heron', next: [] },
  {
    line: 'of a table that waits',
    turns: ['heron', 'osprey', 'egret'],
    blinks: 'osprey',
    meanwhile: [],
    acts: 'heron',
    next: ['osprey'],
  },
  {
    line: 'where he acts while another table waits',
    turns: ['heron', 'osprey'],
    blinks: 'heron',
    meanwhile: ['osprey'],
    acts: 'osprey',
    next: ['heron'],
  },
])('a blink of the line $line costs no turn its place', ({ turns, blinks, meanwhile, acts, next }) => {
  const { shown } = tables()
  begin(...turns)
  shown()
  takeCall(blinks, false)
  takeCall(blinks, true)
  expect(shown()).toEqual(meanwhile)
  takeCall(acts, false)
  expect(shown()).toEqual(next)
})

test('no table comes between him and the one to which he has turned himself, and none stays behind once he has acted there', () => {
  const { shown } = tables()
  begin('heron', 'osprey', 'egret')
  takeVisit('egret')
  takeCall('heron', false)
  expect(shown()).toEqual(['heron'])
  begin('heron')
  takeCall('egret', false)
  expect(shown()).toEqual(['osprey'])
  // He looks on there until it is his turn.
  takeVisit('egret')
  expect(shown()).toEqual([])
  begin('egret')
  takeCall('osprey', false)
  expect(shown()).toEqual(['egret'])
  takeCall('egret', false)
  expect(shown()).toEqual(['heron'])
})

test('nothing comes forward while he types, and the longest wait as soon as he pauses', () => {
  jest.useFakeTimers()
  const { shown, asked } = tables()
  begin('heron')
  takeCall('heron', false)
  const type = () => {
    takeVisit('heron', true)
    jest.advanceTimersByTime(1000)
    bringNextTurn()
  }
  type()
  begin('osprey', 'heron')
  for (let key = 0; key < 5; key++) type()
  takeCall('heron', false)
  type()
  expect(shown()).toEqual(['heron'])
  asked.length = 0
  // The lobby's own clock may strike only once a minute by now.
  jest.advanceTimersByTime(2000)
  expect([shown(), asked]).toEqual([['osprey'], [{ by: 'heron', type: 'bringForward', name: 'osprey' }]])
  jest.useRealTimers()
})
