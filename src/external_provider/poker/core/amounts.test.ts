/*
 * Pins down how amounts are shortened, parsed, rounded and summed, mainly at unit boundaries and
 * for input that isn't a clean number.
 */
import {
  commonConvert,
  formatKLCValue,
  formatKLCValueWithSlash,
  getDecimalValue,
  formatMoney,
  sumAmounts,
} from './amounts'
import { StaticKey } from './StaticKey'

test.each([
  [999, 999],
  [1000, '1K'],
  [1005, '1K'],
  [1015, '1.01K'],
  [1125, '1.13K'],
  [1999.99, '2K'],
  [999994, '999.99K'],
  [999995, '1000K'],
  [1005000, '1M'],
  [12345678, '12.35M'],
  [999999999, '1000M'],
  [-5000, -5000],
  [0.5, 0.5],
])('the amount %d is shortened to %s', (amount, expected) => expect(commonConvert(amount)).toBe(expected))

test.each([
  [2500, '2.5K'],
  ['$2500', '$ 2.5K'],
  ['$ 1500000', '$ 1.5M'],
  ['2500$', '2.5K $'],
  ['750', 750],
  ['$12.50', '$ 12.5'],
  ['1,500', 1],
  ['-$1500', '-1500 $'],
  ['$-1500', '$ -1500'],
  ['free', 'free'],
  ['', ''],
  [undefined, undefined],
])('the amount %s is formatted as %s', (amount, expected) => expect(formatKLCValue(amount)).toBe(expected))

// Only the first two parts are used, and text without a slash gives an empty string.
test.each([
  ['5/10', '5/10'],
  ['25000/50000', '25K/50K'],
  ['1/2/3', '1/2'],
  ['-/1000', 'NaN/1K'],
  ['500', ''],
  [undefined, ''],
])('the blinds %s are shown as "%s"', (pair, expected) => expect(formatKLCValueWithSlash(pair)).toBe(expected))

// "1.2.3" passes the pattern, but `parseFloat` stops at the second dot. "." passes too, yet parses
// to NaN and gives "0".
test.each([
  [10, '10'],
  ['10.50 BB', '10.5 BB'],
  ['10BB', '10 BB'],
  ['3.999', '4'],
  ['1.005', '1'],
  ['1.2.3', '1.2'],
  ['.', '0'],
  ['$ 5', '0'],
  ['2.5K', '0'],
  [-5, '0'],
  ['', '0'],
  [undefined, '0'],
])('the decimal value of %p is %p', (value, text) => expect(getDecimalValue(value)).toBe(text))

test('play money has no currency sign', () => {
  expect([StaticKey.LOBBY_CASH_ID, StaticKey.LOBBY_PRACTICE_ID].map((lobby) => formatMoney(12.5, lobby))).toEqual([
    '$ 12.5',
    '12.5',
  ])
})

// Missing and empty amounts count as 0.
test.each([
  [[0.1, 0.2], 0.3],
  [[123.45, 12.34, 50.5, 5.05], 191.34],
  [['20', '2.5'], 22.5],
  [[5, undefined, ''], 5],
  [[], 0],
])('the sum of %j is %d', (amounts, total) => expect(sumAmounts(...amounts)).toBe(total))
