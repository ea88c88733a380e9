import { Amountvalidate } from './Amountvalidate'

/** What he types, and what it means after each key. */
test.each<[string, number[]]>([
  ['2,5', [2, 2, 2.5]],
  ['1.75', [1, 1, 1.7, 1.75]],
  ['1,000', [1, 1, 1, 1, 1000]],
  ['12,500', [1, 12, 12, 12.5, 12.5, 12500]],
  ['1,0000', [1, 1, 1, 1, 1000, 10000]],
  ['1,000.50', [1, 1, 1, 1, 1000, 1000, 1000.5, 1000.5]],
  ['1.000,50', [1, 1, 1, 1, 1, 1000, 1000.5, 1000.5]],
  ['1,000,000', [1, 1, 1, 1, 1000, 1000, 10000, 100000, 1000000]],
  ['1,2,3', [1, 1, 1.2, 12, 123]],
  // A key too many behind an amount that stood there.
  ['4.005', [4, 4, 4, 4, 4]],
  ['1.5,', [1, 1, 1.5, 1.5]],
  ['1.2.3', [1, 1, 1.2, 1.2, 1.2]],
  [',5', [0, 0.5]],
  ['.', [0]],
])('"%s", key by key', (typed, amounts) =>
  expect(amounts.map((_amount, place) => Amountvalidate(typed.slice(0, place + 1)))).toEqual(amounts),
)
