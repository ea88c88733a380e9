import { amountAt, isAllowed, positionOf } from './amountRange'

const range = { min: 100, max: 1000 }
const single = { min: 400, max: 400 }

test.each([
  [range, 100, 0],
  [range, 50, 0],
  [range, 550, 0.5],
  [range, 1000, 1],
  [range, 5000, 1],
  [single, 400, 0],
  [single, 500, 1],
])('in %j the amount %d stands at %d', (limits, amount, position) => expect(positionOf(limits, amount)).toBe(position))

test.each([
  [0, 100],
  [0.5, 550],
  [449.5 / 900, 550],
  [1, 1000],
])('the place %d is a whole amount, %d', (position, amount) => expect(amountAt(range, position)).toBe(amount))

test('both ends of the range may be brought to the table', () => {
  expect([99, 100, 1000, 1001].map((amount) => isAllowed(range, amount))).toEqual([false, true, true, false])
})
