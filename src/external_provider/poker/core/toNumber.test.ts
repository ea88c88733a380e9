import { toNumber } from './toNumber'

test.each([
  [7.5, 7.5],
  ['7.5', 7.5],
  ['0', 0],
  ['', -1],
  [' ', -1],
  ['seven', -1],
  [Infinity, -1],
  ['Infinity', -1],
  [null, -1],
  [[7], -1],
])('%p is read as %d if the default is -1', (value, number) => expect(toNumber(value, -1)).toBe(number))
