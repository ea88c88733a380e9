import { increaseBrightness } from './increaseBrightness'

test.each([
  ['#671992', -10, '#5c1683'],
  ['FFFFFF', 20, '#ffffff'],
  ['#000A00', 50, '#000f00'],
])('the colour %s changed by %d percent is %s', (colour, percent, changed) =>
  expect(increaseBrightness(colour, percent)).toBe(changed),
)
