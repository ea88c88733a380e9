import { StaticKey } from '#poker/core/StaticKey'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { TabPager } from './TabPager'

const bus = StaticKey.GLOBAL_EMITTER
let pager: TabPager
let refreshed: number[]
let scrolledTo: number[]

beforeEach(() => {
  refreshed = []
  scrolledTo = []
  for (const page of [0, 1, 2, 3, 4]) bus.on(`tournamentInfoUpdate_${page}`, () => refreshed.push(page))
  pager = new TabPager()
  pager.attach((page) => scrolledTo.push(page))
  scrolledTo = []
})
afterEach(() => bus.removeAllListeners())

const swipeOver = (...pages: number[]) => pages.forEach((page) => pager.scrolled(page * 375, 375))

test('a tap reads only the page it leads to, though others pass', () => {
  const passed: number[] = []
  bus.on('IndexChanged', ({ roundIndex }: { roundIndex: number }) => passed.push(roundIndex))
  pager.press(3)
  swipeOver(0.4, 0.6, 1, 2, 3)
  expect([passed, refreshed, scrolledTo]).toEqual([[1, 2, 3], [3], [3]])
  expect(DataHandler.tournamentDetailsObject.activeTabContainerTab).toBe(3)
})

test('a page that is swiped to is as fresh as one that is tapped', () => {
  swipeOver(0.5, 1)
  expect(refreshed).toEqual([1])
  expect(DataHandler.tournamentDetailsObject.activeTabContainerTab).toBe(1)
})

test('a finger that stops the pages on their way decides anew', () => {
  pager.press(4)
  swipeOver(1)
  pager.grab()
  swipeOver(2)
  expect(refreshed).toEqual([4, 1, 2])
})
