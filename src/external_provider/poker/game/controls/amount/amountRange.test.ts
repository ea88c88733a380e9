import { toSliderAmount, isInRange, toSliderPosition } from './amountRange'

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
])('in the range %j, the slider position of %d is %d', (limits, amount, position) =>
  expect(toSliderPosition(limits, amount)).toBe(position),
)

test.each([
  [range, 0.5, 550],
  [range, 449.5 / 900, 550],
  [{ min: 10.5, max: 50.75 }, 0, 10.5],
  [{ min: 10.5, max: 50.75 }, 0.333, 23.9],
  [{ min: 10.5, max: 50.75 }, 1, 50.75],
  [{ min: 2, max: 10.6 }, 0.99, 10.6],
])('in the range %j, the amount at slider position %d is %d', (limits, position, amount) =>
  expect(toSliderAmount(limits, position)).toBe(amount),
)

test('both limits of the range are allowed', () => {
  expect([99, 100, 1000, 1001].map((amount) => isInRange(range, amount))).toEqual([false, true, true, false])
})
