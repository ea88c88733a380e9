import { type HandResult, WinnerDisplay } from './WinnerDisplay'

type NamedResult = HandResult & { name: string }
const createResult = (name: string, show = true): NamedResult => ({ name, show, isRit: false, runItTwice: false })
const createRunTwiceResult = (name: string, isRit: boolean, show = true): NamedResult => ({
  name,
  show,
  isRit,
  runItTwice: true,
})

beforeEach(() => void jest.useFakeTimers())

/** Records each change of what a seat shows, with its time in milliseconds. */
function recordDisplay(results: NamedResult[], animationMs = 100) {
  const display = new WinnerDisplay<NamedResult>(animationMs)
  const changes: string[] = []
  const start = Date.now()
  display.view.watch(() => {
    const view = display.view.current
    changes.push(`${Date.now() - start} ${view.kind === 'hidden' ? '-' : `${view.kind} ${view.result.name}`}`)
  })
  display.setResults(results)
  return { display, changes }
}

test.each<[string, NamedResult[], number, string[]]>([
  ['a single pot', [createResult('Flush')], 100, ['900 shown Flush', '9000 leaving Flush', '9100 -']],
  ['the winner ring, which has no fade animation', [createResult('ring')], 0, ['900 shown ring', '8900 -']],
  ['two pots on one board', [createResult('main'), createResult('side')], 0, ['900 shown side', '8900 -']],
  [
    'a hand run twice, both boards won',
    [createRunTwiceResult('first', false), createRunTwiceResult('second', true)],
    100,
    ['900 shown first', '3000 leaving first', '3100 -', '3500 shown second', '8600 leaving second', '8700 -'],
  ],
  [
    'a hand run twice, only the first board won',
    [createRunTwiceResult('first', false), createRunTwiceResult('second', true, false)],
    100,
    ['900 shown first', '3000 leaving first', '3100 -'],
  ],
  [
    'a hand run twice, only the second board won',
    [createRunTwiceResult('first', false, false), createRunTwiceResult('second', true)],
    100,
    ['3500 shown second', '8600 leaving second', '8700 -'],
  ],
])('the result of a winner is shown and hidden on time: %s', (_what, results, animationMs, expected) => {
  const { changes } = recordDisplay(results, animationMs)
  jest.runAllTimers()
  expect(changes).toEqual(expected)
})

test('the result of the second board stays visible if that of the first board is late on a slow phone', () => {
  const { display, changes } = recordDisplay([createRunTwiceResult('second', true)])
  jest.advanceTimersByTime(550)
  display.setResults([createRunTwiceResult('first', false)])
  jest.runAllTimers()
  expect(changes).toEqual(['1450 shown first', '3500 shown second', '8600 leaving second', '8700 -'])
})

test('the result of a winner is animated out at the end of a hand, and removed immediately by a redraw', () => {
  for (const [end, expected] of [
    ['setResults', ['1000 leaving Flush', '1100 -']],
    ['reset', ['1000 -']],
  ] as const) {
    const { display, changes } = recordDisplay([createResult('Flush')])
    jest.advanceTimersByTime(1000)
    changes.length = 0
    display[end]()
    jest.runAllTimers()
    expect(changes).toEqual(expected)
  }
})
