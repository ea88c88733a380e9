import { type HandResult, WinnerDisplay } from './WinnerDisplay'

type Named = HandResult & { name: string }
const once = (name: string, show = true): Named => ({ name, show, isRit: false, runItTwice: false })
const twice = (name: string, isRit: boolean, show = true): Named => ({ name, show, isRit, runItTwice: true })

beforeEach(() => void jest.useFakeTimers())

/** What a seat shows, with the milliseconds at which it changes. */
function filmOf(results: Named[], motion = 100) {
  const display = new WinnerDisplay<Named>(motion)
  const film: string[] = []
  const start = Date.now()
  display.view.watch(() => {
    const view = display.view.current
    film.push(`${Date.now() - start} ${view.kind === 'hidden' ? '-' : `${view.kind} ${view.result.name}`}`)
  })
  display.hear(results)
  return { display, film }
}

test.each<[string, Named[], number, string[]]>([
  ['a pot', [once('Flush')], 100, ['900 shown Flush', '9000 leaving Flush', '9100 -']],
  ['the ring, which neither rises nor sinks', [once('ring')], 0, ['900 shown ring', '8900 -']],
  ['two pots on one board', [once('main'), once('side')], 0, ['900 shown side', '8900 -']],
  [
    'both boards',
    [twice('first', false), twice('second', true)],
    100,
    ['900 shown first', '3000 leaving first', '3100 -', '3500 shown second', '8600 leaving second', '8700 -'],
  ],
  [
    'the first board won, the second lost',
    [twice('first', false), twice('second', true, false)],
    100,
    ['900 shown first', '3000 leaving first', '3100 -'],
  ],
  [
    'the first board lost, the second won',
    [twice('first', false, false), twice('second', true)],
    100,
    ['3500 shown second', '8600 leaving second', '8700 -'],
  ],
])('the times of %s', (_what, results, motion, expected) => {
  const { film } = filmOf(results, motion)
  jest.runAllTimers()
  expect(film).toEqual(expected)
})

test("the first board's end, late on a busy phone, leaves the second board's result alone", () => {
  const { display, film } = filmOf([twice('second', true)])
  jest.advanceTimersByTime(550)
  display.hear([twice('first', false)])
  jest.runAllTimers()
  expect(film).toEqual(['1450 shown first', '3500 shown second', '8600 leaving second', '8700 -'])
})

test('the end of a hand lets the result sink, a redraw of the table takes it at once', () => {
  for (const [end, expected] of [
    ['hear', ['1000 leaving Flush', '1100 -']],
    ['reset', ['1000 -']],
  ] as const) {
    const { display, film } = filmOf([once('Flush')])
    jest.advanceTimersByTime(1000)
    film.length = 0
    display[end]()
    jest.runAllTimers()
    expect(film).toEqual(expected)
  }
})
