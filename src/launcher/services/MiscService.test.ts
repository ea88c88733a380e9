import { MiscService } from './MiscService'

const rows = [
  { id: 1, rank: 2 },
  { id: 2, rank: 1 },
  { id: 3, rank: 2 },
]
const ids = (list: typeof rows) => list.map((row) => row.id)

test('equal rows keep their order in both directions, and a copy leaves the list alone', async () => {
  expect(ids(await MiscService.sortBy(rows, 'rank', true, true))).toEqual([2, 1, 3])
  expect(ids(await MiscService.sortBy(rows, 'rank', false, true))).toEqual([1, 3, 2])
  expect(ids(rows)).toEqual([1, 2, 3])
})

test('the first field that differs decides', async () => {
  expect(ids(await MiscService.specialSort([...rows], ['rank', false], ['id', false]))).toEqual([3, 1, 2])
})
