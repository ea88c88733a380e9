import { inShape } from './resizeService'

const before = { width: 1000, height: 805 }
const screen = { widthInfo: 1920, heightInfo: 1040, x: 0, y: 0 }

test.each([
  ['wider: the height follows', { width: 1200, height: 805 }, screen, 1200, 965.85],
  ['higher: the width follows', { width: 1000, height: 900 }, screen, 1118.18, 900],
  ['as much of both: the height counts', { width: 900, height: 705 }, screen, 875.91, 705],
  ['wider than a low screen allows', { width: 1200, height: 805 }, { ...screen, heightInfo: 900 }, 1118.18, 900],
  ['higher than a narrow screen allows', { width: 1000, height: 1000 }, { ...screen, widthInfo: 1100 }, 1100, 885.37],
  ['so small that nothing can be read', { width: 200, height: 805 }, screen, 410, 330],
])('a table is dragged %s', (_case, now, area, width, height) => {
  const size = inShape(now, before, area)
  expect([size.width, size.height]).toEqual([expect.closeTo(width, 1), expect.closeTo(height, 1)])
})
