/*
 * Checks the list sorting of `MiscService` on three rows, two of which share a rank.
 */
import { MiscService } from './MiscService'

const rows = [
  { id: 1, rank: 2 },
  { id: 2, rank: 1 },
  { id: 3, rank: 2 },
]
const getIds = (list: typeof rows) => list.map((row) => row.id)

test('keeps the order of equal rows in both directions, and leaves the list unchanged if it sorts a copy', async () => {
  expect(getIds(await MiscService.sortBy(rows, 'rank', true, true))).toEqual([2, 1, 3])
  // Descending order is not the ascending result reversed, which would give 3, 1, 2.
  expect(getIds(await MiscService.sortBy(rows, 'rank', false, true))).toEqual([1, 3, 2])
  expect(getIds(rows)).toEqual([1, 2, 3])
})

test('sorts by the first field that differs', async () => {
  // Rows 1 and 3 tie on rank, so the descending `id` puts 3 first.
  expect(getIds(await MiscService.specialSort([...rows], ['rank', false], ['id', false]))).toEqual([3, 1, 2])
})
