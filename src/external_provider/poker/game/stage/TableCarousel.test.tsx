import { act } from '@testing-library/react'
import { OUT_OF_SIGHT } from '#platform/sliding.types'
import { ClickHandler, MultiClickHandler } from '#poker/core/MultiClickHandler'
import { StaticKey } from '#poker/core/StaticKey'
import { reducedMotion } from '#shared/views/reducedMotion'
import { TableCarousel } from './TableCarousel'

const WIDTH = 400
type Table = { name: string }
const [ash, birch, cedar, dogwood] = ['Ash', 'Birch', 'Cedar', 'Dogwood'].map((name) => ({ name })) as [
  Table,
  Table,
  Table,
  Table,
]

beforeEach(() => {
  jest.useFakeTimers()
  reducedMotion.isOn = false
  StaticKey.SCREEN_DIMENSION = { width: WIDTH, height: 800, x: 0, y: 0 }
  MultiClickHandler.getInstance().disable()
})
afterEach(() => jest.useRealTimers())

function scene(tables: Table[], front = tables[0]) {
  const seen: string[] = []
  const carousel = new TableCarousel(tables, front, (shown) => void seen.push(shown.map(({ name }) => name).join('+')))
  carousel.settle()
  const drag = (...way: number[]) => {
    carousel.grab()
    way.forEach(carousel.drag)
    carousel.letGo(way.at(-1) ?? 0)
  }
  const at = (table: Table) => (carousel.shiftOf(table) as unknown as { __getValue(): number }).__getValue()
  return { carousel, seen, drag, at, rest: () => act(() => jest.advanceTimersByTime(500)) }
}

test.each([
  [2, 100, 'Birch'],
  [2, -100, 'Birch'],
  [3, 100, 'Cedar'],
  [3, -100, 'Birch'],
  [4, 100, 'Dogwood'],
  [4, -100, 'Birch'],
  [4, 80, 'Ash'], // not more than a fifth of the screen
])('with %p tables a drag by %p ends at %s', (count, way, end) => {
  const { seen, drag, rest } = scene([ash, birch, cedar, dogwood].slice(0, count))
  drag(way / 2, way)
  expect(seen.at(-1)).toContain('+') // both tables draw while they slide
  rest()
  expect(seen.at(-1)).toBe(end)
})

test('dragging on and on in one direction comes round to the first table', () => {
  const { seen, drag, rest } = scene([ash, birch, cedar])
  for (let time = 0; time < 3; time++) {
    drag(-200)
    rest()
  }
  // The one in front stands first: it changes as soon as the finger has let go.
  const ways = ['Ash+Birch', 'Birch+Ash', 'Birch', 'Birch+Cedar', 'Cedar+Birch', 'Cedar', 'Cedar+Ash', 'Ash+Cedar']
  expect(seen).toEqual(['Ash', ...ways, 'Ash'])
})

test('the neighbour follows edge to edge, and a finger that turns round pulls the other one', () => {
  const { carousel, at } = scene([ash, birch, cedar])
  carousel.grab()
  carousel.drag(30)
  expect([at(ash), at(cedar), at(birch)]).toEqual([30, 30 - WIDTH, OUT_OF_SIGHT])
  carousel.drag(-30)
  expect([at(ash), at(birch), at(cedar)]).toEqual([-30, WIDTH - 30, OUT_OF_SIGHT])
})

test('a finger that comes back to where it began leaves the tables as they lay', () => {
  const { drag, at } = scene([ash, birch])
  drag(50, 0)
  expect([at(ash), at(birch)]).toEqual([0, OUT_OF_SIGHT])
})

test('a quick flick changes the table on a short way, but not against its own direction', () => {
  const { carousel, seen, rest } = scene([ash, birch])
  const flick = (way: number, speed: number) => {
    carousel.grab()
    carousel.drag(way)
    carousel.letGo(way, speed)
    rest()
    return seen.at(-1)
  }
  expect(flick(-40, 0.8)).toBe('Ash')
  expect(flick(-40, -0.8)).toBe('Birch')
})

test('taps and drags exclude each other until the tables lie still', () => {
  const { carousel, seen, drag, rest } = scene([ash, birch])
  const guard = MultiClickHandler.getInstance()
  guard.enable(ClickHandler.MENU, () => {})
  drag(-200)
  expect(seen).toEqual(['Ash'])
  guard.disable()

  drag(-200)
  expect(guard.isClicked).toBe(true)
  drag(-200) // the first one still slides
  rest()
  expect([seen.at(-1), guard.isClicked]).toEqual(['Birch', false])

  carousel.grab()
  carousel.letGo(0)
  expect(guard.isClicked).toBe(false)
})

test('a table that is opened or picked while others slide is in front at once', () => {
  const { carousel, seen, drag, at, rest } = scene([ash, birch])
  drag(-200)
  carousel.take([ash, birch, cedar], cedar)
  rest()
  expect([at(ash), at(birch), at(cedar)]).toEqual([OUT_OF_SIGHT, OUT_OF_SIGHT, 0])
  expect(seen.at(-1)).toBe('Cedar')
})

test('after the table in front has closed the last one follows; another one closing changes nothing', () => {
  const { carousel, seen } = scene([ash, birch, cedar])
  carousel.take([ash, cedar])
  expect(seen.at(-1)).toBe('Ash')
  carousel.take([cedar])
  expect(seen.at(-1)).toBe('Cedar')
})
