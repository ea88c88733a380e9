import { act } from '@testing-library/react'
import { HIDDEN_OFFSET } from '#platform/sliding.types'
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

function createCarousel(tables: Table[], front = tables[0]) {
  const visibleTables: string[] = []
  const carousel = new TableCarousel(
    tables,
    front,
    (visible) => void visibleTables.push(visible.map(({ name }) => name).join('+')),
  )
  carousel.settle()
  const drag = (...distances: number[]) => {
    carousel.startDrag()
    distances.forEach(carousel.dragTables)
    carousel.endDrag(distances.at(-1) ?? 0)
  }
  const getX = (table: Table) => (carousel.getOffset(table) as unknown as { __getValue(): number }).__getValue()
  return { carousel, visibleTables, drag, getX, waitForSlide: () => act(() => jest.advanceTimersByTime(500)) }
}

test.each([
  [2, 100, 'Birch'],
  [2, -100, 'Birch'],
  [3, 100, 'Cedar'],
  [3, -100, 'Birch'],
  [4, 100, 'Dogwood'],
  [4, -100, 'Birch'],
  [4, 80, 'Ash'], // exactly a fifth of the screen, which is not enough
])('with %p tables, a drag by %p points ends at table %s', (count, distance, end) => {
  const { visibleTables, drag, waitForSlide } = createCarousel([ash, birch, cedar, dogwood].slice(0, count))
  drag(distance / 2, distance)
  expect(visibleTables.at(-1)).toContain('+') // both tables are visible while they slide
  waitForSlide()
  expect(visibleTables.at(-1)).toBe(end)
})

test('repeated drags in one direction lead back to the first table', () => {
  const { visibleTables, drag, waitForSlide } = createCarousel([ash, birch, cedar])
  for (let count = 0; count < 3; count++) {
    drag(-200)
    waitForSlide()
  }
  // The visible tables after each change. The table in front comes first, and changes as soon as the finger is lifted.
  const changes = ['Ash+Birch', 'Birch+Ash', 'Birch', 'Birch+Cedar', 'Cedar+Birch', 'Cedar', 'Cedar+Ash', 'Ash+Cedar']
  expect(visibleTables).toEqual(['Ash', ...changes, 'Ash'])
})

test('the neighbouring table follows edge to edge, and reversing the drag pulls in the table on the other side', () => {
  const { carousel, getX } = createCarousel([ash, birch, cedar])
  carousel.startDrag()
  carousel.dragTables(30)
  expect([getX(ash), getX(cedar), getX(birch)]).toEqual([30, 30 - WIDTH, HIDDEN_OFFSET])
  carousel.dragTables(-30)
  expect([getX(ash), getX(birch), getX(cedar)]).toEqual([-30, WIDTH - 30, HIDDEN_OFFSET])
})

test('a drag that returns to its start leaves the tables in place', () => {
  const { drag, getX } = createCarousel([ash, birch])
  drag(50, 0)
  expect([getX(ash), getX(birch)]).toEqual([0, HIDDEN_OFFSET])
})

test('a short, quick flick switches tables, unless the finger reverses at the end', () => {
  const { carousel, visibleTables, waitForSlide } = createCarousel([ash, birch])
  const flick = (distance: number, speed: number) => {
    carousel.startDrag()
    carousel.dragTables(distance)
    carousel.endDrag(distance, speed)
    waitForSlide()
    return visibleTables.at(-1)
  }
  expect(flick(-40, 0.8)).toBe('Ash')
  expect(flick(-40, -0.8)).toBe('Birch')
})

test('taps and drags block each other until the tables have stopped moving', () => {
  const { carousel, visibleTables, drag, waitForSlide } = createCarousel([ash, birch])
  const guard = MultiClickHandler.getInstance()
  guard.enable(ClickHandler.MENU, () => {})
  drag(-200)
  expect(visibleTables).toEqual(['Ash'])
  guard.disable()

  drag(-200)
  expect(guard.isClicked).toBe(true)
  drag(-200) // ignored, because the first drag is still sliding
  waitForSlide()
  expect([visibleTables.at(-1), guard.isClicked]).toEqual(['Birch', false])

  carousel.startDrag()
  carousel.endDrag(0)
  expect(guard.isClicked).toBe(false)
})

test('a table opened or selected while others are sliding comes to the front immediately', () => {
  const { carousel, visibleTables, drag, getX, waitForSlide } = createCarousel([ash, birch])
  drag(-200)
  carousel.setTables([ash, birch, cedar], cedar)
  waitForSlide()
  expect([getX(ash), getX(birch), getX(cedar)]).toEqual([HIDDEN_OFFSET, HIDDEN_OFFSET, 0])
  expect(visibleTables.at(-1)).toBe('Cedar')
})

test('closing the table in front shows the last table, closing another table changes nothing', () => {
  const { carousel, visibleTables } = createCarousel([ash, birch, cedar])
  carousel.setTables([ash, cedar])
  expect(visibleTables.at(-1)).toBe('Ash')
  carousel.setTables([cedar])
  expect(visibleTables.at(-1)).toBe('Cedar')
})
