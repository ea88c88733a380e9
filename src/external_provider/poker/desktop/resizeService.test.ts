/*
 * Checks `fitToAspectRatio` with one previous size and varying new sizes and screens, comparing
 * results to about one decimal because the ratio gives fractions.
 */
import { fitToAspectRatio } from './resizeService'

const previousSize = { width: 1000, height: 805 }
const screen = { widthInfo: 1920, heightInfo: 1040, x: 0, y: 0 }

// Equal changes let the height decide: 705 high gives 875.91 wide. On the narrow screen, a height
// of 1000 would need a width of about 1242, so the width stops at 1100 and the height follows.
test.each([
  ['to a larger width', { width: 1200, height: 805 }, screen, 1200, 965.85],
  ['to a larger height', { width: 1000, height: 900 }, screen, 1118.18, 900],
  ['by the same amount in both directions', { width: 900, height: 705 }, screen, 875.91, 705],
  [
    'to a width that does not fit a low screen',
    { width: 1200, height: 805 },
    { ...screen, heightInfo: 900 },
    1118.18,
    900,
  ],
  [
    'to a height that does not fit a narrow screen',
    { width: 1000, height: 1000 },
    { ...screen, widthInfo: 1100 },
    1100,
    885.37,
  ],
  ['to less than the minimum size', { width: 200, height: 805 }, screen, 410, 330],
])('a table window keeps its aspect ratio when it is resized %s', (_case, newSize, area, width, height) => {
  const size = fitToAspectRatio(newSize, previousSize, area)
  expect([size.width, size.height]).toEqual([expect.closeTo(width, 1), expect.closeTo(height, 1)])
})
