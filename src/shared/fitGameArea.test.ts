import { fitGameArea } from './fitGameArea'

test.each([
  [400, 900, { x: 0, y: 16.9333, width: 400, height: 866.1333, isLandscape: false }],
  [375, 812, { x: 0, y: 0, width: 375, height: 812, isLandscape: false }],
  [500, 500, { x: 134.5443, y: 0, width: 230.9113, height: 500, isLandscape: false }],
  [900, 400, { x: 16.9333, y: 0, width: 866.1333, height: 400, isLandscape: true }],
])('fits the largest centred game area into a layout of %i x %i', (width, height, area) => {
  const fitted = fitGameArea(width, height)
  expect(fitted.isLandscape).toBe(area.isLandscape)
  for (const side of ['x', 'y', 'width', 'height'] as const) expect(fitted[side]).toBeCloseTo(area[side], 3)
})
