import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { inOrder } from './places'
import { baseRowHeight, firstRow, rowTops, windowSize } from './rowWindow'

beforeAll(() => {
  Object.assign(StaticKey.GAME_DIMENSION, { width: 375, height: 812 })
  StaticKey.IS_LANDSCAPE = false
})

test('whatever the position, every row on screen is drawn and no more than a window of them', () => {
  const count = 1000
  const view = 590
  const tops = rowTops(count, [])
  for (let offset = 0; offset <= tops[count]! - view; offset += 37) {
    const first = firstRow(tops, offset, view)
    const end = Math.min(count, first + windowSize(view))
    expect(tops[first]).toBeLessThanOrEqual(offset)
    expect(tops[end]).toBeGreaterThanOrEqual(offset + view)
  }
})

test('a group keeps its name when a filter takes its first row or turns its rows round', () => {
  const [first, second, other] = [
    [3, 3],
    [9, 3],
    [7, 7],
  ].map(([headerText, sortingId]) => ({ headerText, sortingId }) as LobbyRow)
  expect(inOrder([second!, other!], true).headers).toEqual([3, 7])
  expect(inOrder([second!, first!], true).headers).toEqual([3, undefined])
})

test('a row with the name of its group is taller, unless a tab hides the groups', () => {
  const grouped = [3, 9, 7].map((headerText) => ({ headerText }) as LobbyRow)
  const topsOf = (allTabSelected: boolean) => rowTops(3, inOrder(grouped, allTabSelected).headers)
  const height = baseRowHeight()
  expect(topsOf(true)).toEqual([0, height + 40, 2 * height + 40, 3 * height + 80])
  expect(topsOf(false)).toEqual([0, height, 2 * height, 3 * height])
})
