import { StaticKey } from '#poker/core/StaticKey'
import { DataHandler } from '#poker/services/tournament/DataHandler'
import { TabPager } from './TabPager'

const bus = StaticKey.GLOBAL_EMITTER
let pager: TabPager
let refreshedPages: number[]
let scrolledTo: number[]

beforeEach(() => {
  refreshedPages = []
  scrolledTo = []
  for (const page of [0, 1, 2, 3, 4]) bus.on(`tournamentInfoUpdate_${page}`, () => refreshedPages.push(page))
  pager = new TabPager()
  pager.attachPages((page) => scrolledTo.push(page))
  scrolledTo = []
})
afterEach(() => bus.removeAllListeners())

const scrollThrough = (...pages: number[]) => pages.forEach((page) => pager.onPagesScrolled(page * 375, 375))

test('tapping a tab refreshes only its own page, not those that scroll past', () => {
  const passedPages: number[] = []
  bus.on('IndexChanged', ({ roundIndex }) => passedPages.push(roundIndex))
  pager.selectTab(3)
  scrollThrough(0.4, 0.6, 1, 2, 3)
  expect([passedPages, refreshedPages, scrolledTo]).toEqual([[1, 2, 3], [3], [3]])
  expect(DataHandler.tournamentDetailsObject.activeTabContainerTab).toBe(3)
})

test('swiping to a page refreshes it like tapping its tab', () => {
  scrollThrough(0.5, 1)
  expect(refreshedPages).toEqual([1])
  expect(DataHandler.tournamentDetailsObject.activeTabContainerTab).toBe(1)
})

test('touching the pages while they scroll to a tapped tab lets the player swipe elsewhere', () => {
  pager.selectTab(4)
  scrollThrough(1)
  pager.onPagesTouched()
  scrollThrough(2)
  expect(refreshedPages).toEqual([4, 1, 2])
})
