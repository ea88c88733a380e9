/*
 * Checks the pure calculation in `calculateWindowBounds`: first the positions, then the sizes,
 * then the limits of the tiled grid.
 */
import { calculateWindowBounds } from './windowArrangement'

const screen = { widthInfo: 1920, heightInfo: 1040, x: 0, y: 0 }
/**
 * Starts away from the origin, so a result that ignores the screen's own offset fails.
 */
const secondScreen = { ...screen, x: 1920, y: 40 }

// Four windows are 646 wide, so the left margin is (1920 - 2 * 646) / 2 = 314. In the shell only
// their lower row moves down by 25, from 520 to 545, because the upper row starts at 0.
test.each([
  ['tile', 1, screen, false, []],
  [
    'tile',
    2,
    screen,
    false,
    [
      [0, 134],
      [960, 134],
    ],
  ],
  [
    'tile',
    2,
    screen,
    true,
    [
      [0, 159],
      [960, 159],
    ],
  ],
  [
    'tile',
    2,
    secondScreen,
    false,
    [
      [1920, 174],
      [2880, 174],
    ],
  ],
  [
    'tile',
    4,
    screen,
    false,
    [
      [314, 0],
      [960, 0],
      [314, 520],
      [960, 520],
    ],
  ],
  [
    'tile',
    4,
    screen,
    true,
    [
      [314, 0],
      [960, 0],
      [314, 545],
      [960, 545],
    ],
  ],
  [
    'tile',
    6,
    screen,
    false,
    [
      [0, 5],
      [640, 5],
      [1280, 5],
      [0, 520],
      [640, 520],
      [1280, 520],
    ],
  ],
  [
    'cascade',
    3,
    screen,
    false,
    [
      [20, 0],
      [40, 18],
      [60, 36],
    ],
  ],
  [
    'cascade',
    2,
    secondScreen,
    false,
    [
      [1940, 40],
      [1960, 58],
    ],
  ],
] as const)(
  'the "%s" arrangement puts %i windows on the screen %j (desktop shell: %s) at %j',
  (kind, count, area, isShell, expected) => {
    expect(calculateWindowBounds(kind, count, area, isShell).map(({ left, top }) => [left, top])).toEqual(expected)
  },
)

// Tiled sizes are rounded down to whole pixels, but cascaded ones keep their fraction: 0.6 * 1920
// = 1152 wide gives 927.2195 high.
test.each([
  ['tile', 2, 960, 772],
  ['tile', 3, 646, 520],
  ['tile', 5, 640, 515],
  ['cascade', 3, 1152, 927.2195],
] as const)('the "%s" arrangement of %i windows makes each one %d x %d pixels', (kind, count, width, height) => {
  const [first] = calculateWindowBounds(kind, count, screen)
  expect(first).toMatchObject({
    width: expect.closeTo(width, 3) as number,
    height: expect.closeTo(height, 3) as number,
  })
})

// Each cell is 640 x 440, but a height of 440 allows a width of only 546.
test('tiled windows use the full height of the screen if it limits their size', () => {
  expect(calculateWindowBounds('tile', 4, { ...screen, widthInfo: 1280, heightInfo: 880 })[0]).toMatchObject({
    width: 546,
    height: 440,
  })
})

// Index 6 would begin a third row. The row number wraps at 2, which leads back to the first cell.
test('a seventh tiled window covers the first', () => {
  const windowBounds = calculateWindowBounds('tile', 7, screen)
  expect(windowBounds[6]).toEqual(windowBounds[0])
})
