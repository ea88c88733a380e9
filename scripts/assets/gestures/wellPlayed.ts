/*
 * Describes a fist with its thumb up that swings into place among flying streaks. Sleeve, hand,
 * thumb and fingers are nested in one part, so they turn, grow and shift together around one
 * pivot. Streaks and the edge of the thumb are lists of outlines for two given layers of the same
 * composition. The stage then shrinks and hides the composition as a whole, up to frame 42.
 */
import { box, disc, fill, linear, path } from '../draw'
import { part } from '../lottie'
import type { Point } from '../svgShapes'
import { curve, loop } from './lines'
import { carrier } from './parts'
import type { Figure } from './writeDocument'

const line = (d: string, colour: string, width: number) =>
  path(d, `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`)

/** From this point of their own all streaks fly off; half of them are mirrored, and so they fill the circle. */
const FIST: Point = [-32, 44]
/**
 * 50 degrees from straight up, towards the right.
 */
const AWAY = (50 * Math.PI) / 180
function streak(from: number, to: number) {
  // A reach of 100 gives about 44.6, -20.3. The streaks of the figure lie on one line and move
  // outwards, first growing from 8 to 62 long and then shrinking to 10.
  const at = (reach: number): Point => [FIST[0] + Math.sin(AWAY) * reach, FIST[1] - Math.cos(AWAY) * reach]
  return curve(at(from), at((from + to) / 2), at(to))
}

/** The back of the thumb from its tip down to `end`: while it swings up, its dark side shows ever less. */
const back = (end: number) =>
  curve(
    ...Array.from({ length: 17 }, (_, index): Point => {
      // The last index gives exactly `end`. A shorter edge still has 17 points, only closer
      // together.
      const way = (index / 16) * end
      // The bulge is widest halfway: at 0.5 the point is 282, 174.
      return [273 + Math.sin(way * Math.PI) * 11 - way * 4, 108 + way * 132]
    }),
  )

const sleeve =
  `<defs>${linear('cloth', [[0, '#8E4FC4'], [1, '#5E2A8C']])}</defs>` +
  path(loop([84, 256, 0.3], [170, 262, 0.3], [170, 394, 0.3], [84, 402, 0.3]), 'fill="url(#cloth)"') +
  box(156, 250, 34, 156, 14, fill('#F4EFFA')) + disc(173, 376, 7, fill('#E0A955'))
/**
 * The left edge at 186 lies inside the sleeve's light band, which ends at 156 + 34 = 190, so no
 * gap opens between them.
 */
const hand =
  `<defs>${linear('skin', [[0, '#FFDD80'], [1, '#F4AF48']])}</defs>` +
  path(
    loop([186, 270, 0.4], [214, 222], [226, 168], [224, 116], [246, 92], [276, 108], [282, 168], [270, 240], [330, 250], [340, 330], [316, 398], [236, 404], [186, 386, 0.4]),
    'fill="url(#skin)"',
  )
/**
 * Rows are 41 apart and 40 high, so the outlines, 6 wide, overlap and leave no gap between
 * fingers.
 */
const fingers = [[252, 240, 118], [246, 281, 128], [248, 322, 122], [256, 363, 100]]
  .map(([x = 0, y = 0, width = 0]) => box(x, y, width, 40, 20, 'fill="#FFCF68" stroke="#DD9434" stroke-width="6"'))
  .join('')
const thumb = line(curve([226, 252], [246, 236], [270, 240]), '#DD9434', 6) + path(loop([240, 108], [254, 102], [264, 114], [262, 134], [244, 134]), fill('#FFEDBE'))

/** Thumb up: it snaps into place with a flash. */
export const wellPlayed: Figure = {
  stage: { pivot: [256, 300], size: [[37, 1, 'falling'], [42, 0.5]], show: [[38, 1], [42, 0]] },
  comp_0: {
    given: {
      1: { pose: 'apart', paths: [[streak(104, 112), streak(112, 150), streak(118, 172), streak(124, 186), streak(158, 200), streak(196, 206)]] },
      10: { pose: 'apart', paths: [Array.from({ length: 7 }, (_, index) => back(0.85 - index * 0.1))] },
    },
    parts: [
      part(
        '',
        {
          pivot: [150, 340],
          turn: [[0, 96, 'thrown'], [11, -14], [17, 4], [23, -12, 'falling'], [31, 0]],
          size: [[0, 0.2, 'thrown'], [7, 1], [22, 0.94, 'falling'], [31, 1.12], [36, 1]],
          shift: [[16, [0, 0]], [24, [-6, 22], 'falling'], [31, [4, -10]], [36, [0, 0]]],
        },
        part(sleeve),
        part(hand),
        part(thumb),
        part(fingers),
        carrier(11, { pivot: [0, 0] }),
      ),
    ],
  },
}
