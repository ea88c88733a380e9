import { Amountvalidate } from './Amountvalidate'

test.each([
  ['1,234.56', '1234.'],
  ['12,75', '12.'],
  ['12.', '12.'],
  ['4.005', '4.'],
  ['-5', '5'],
  ['a1b2', '12'],
  ['.5', ''],
  ['abc', ''],
  ['', ''],
])('"%s" is read as "%s"', (typed, amount) => expect(Amountvalidate(typed)).toBe(amount))
