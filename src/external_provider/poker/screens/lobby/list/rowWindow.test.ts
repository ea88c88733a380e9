import type { LobbyRow } from '#poker/core/lobbyModel'
import { StaticKey } from '#poker/core/StaticKey'
import { toListedRows } from './listedRows'
import { getBaseRowHeight, findFirstRenderedRow, getRowTops, getMaxRenderedRows } from './rowWindow'

beforeAll(() => {
  Object.assign(StaticKey.GAME_DIMENSION, { width: 375, height: 812 })
  StaticKey.IS_LANDSCAPE = false
})

test('a fixed number of rows covers the screen at every scroll position', () => {
  const count = 1000
  const viewHeight = 590
  const tops = getRowTops(count, [])
  for (let offset = 0; offset <= tops[count]! - viewHeight; offset += 37) {
    const first = findFirstRenderedRow(tops, offset, viewHeight)
    const end = Math.min(count, first + getMaxRenderedRows(viewHeight))
    expect(tops[first]).toBeLessThanOrEqual(offset)
    expect(tops[end]).toBeGreaterThanOrEqual(offset + viewHeight)
  }
})

test('a group keeps its name when a filter removes its first row or reverses the order', () => {
  const [first, second, other] = [
    [3, 3],
    [9, 3],
    [7, 7],
  ].map(([headerText, sortingId]) => ({ headerText, sortingId }) as LobbyRow)
  expect(toListedRows([second!, other!], true).headers).toEqual([3, 7])
  expect(toListedRows([second!, first!], true).headers).toEqual([3, undefined])
})

test('rows with a group name above them are taller, unless the tab hides group names', () => {
  const grouped = [3, 9, 7].map((headerText) => ({ headerText }) as LobbyRow)
  const getTops = (allTabSelected: boolean) => getRowTops(3, toListedRows(grouped, allTabSelected).headers)
  const height = getBaseRowHeight()
  expect(getTops(true)).toEqual([0, height + 40, 2 * height + 40, 3 * height + 80])
  expect(getTops(false)).toEqual([0, height, 2 * height, 3 * height])
})
