import { rect, circle, fill, defineLinearGradient, path } from '../draw'
import { part } from '../lottie'
import type { Point } from '../svgShapes'
import { openCurve, closedCurve } from './lines'
import { createParentLayer } from './parts'
import type { Figure } from './templateDocument'

const drawLine = (d: string, colour: string, width: number) =>
  path(d, `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`)

/**
 * The point from which the streak flies outwards. The template rotates copies of the streak around this point and
 * mirrors half of them, to fill a circle.
 */
const STREAK_ORIGIN: Point = [-32, 44]
const STREAK_ANGLE = (50 * Math.PI) / 180
function drawStreak(startDistance: number, endDistance: number) {
  const getPoint = (reach: number): Point => [
    STREAK_ORIGIN[0] + Math.sin(STREAK_ANGLE) * reach,
    STREAK_ORIGIN[1] - Math.cos(STREAK_ANGLE) * reach,
  ]
  return openCurve(getPoint(startDistance), getPoint((startDistance + endDistance) / 2), getPoint(endDistance))
}

/**
 * Draws the back of the thumb from its tip down to `end`. The thumb's dark side gets narrower while the thumb swings
 * up.
 */
const drawThumbBack = (end: number) =>
  openCurve(
    ...Array.from({ length: 17 }, (_, index): Point => {
      const progress = (index / 16) * end
      return [273 + Math.sin(progress * Math.PI) * 11 - progress * 4, 108 + progress * 132]
    }),
  )

const sleeve =
  `<defs>${defineLinearGradient('cloth', [
    [0, '#8E4FC4'],
    [1, '#5E2A8C'],
  ])}</defs>` +
  path(closedCurve([84, 256, 0.3], [170, 262, 0.3], [170, 394, 0.3], [84, 402, 0.3]), 'fill="url(#cloth)"') +
  rect(156, 250, 34, 156, 14, fill('#F4EFFA')) +
  circle(173, 376, 7, fill('#E0A955'))
const hand =
  `<defs>${defineLinearGradient('skin', [
    [0, '#FFDD80'],
    [1, '#F4AF48'],
  ])}</defs>` +
  path(
    closedCurve(
      [186, 270, 0.4],
      [214, 222],
      [226, 168],
      [224, 116],
      [246, 92],
      [276, 108],
      [282, 168],
      [270, 240],
      [330, 250],
      [340, 330],
      [316, 398],
      [236, 404],
      [186, 386, 0.4],
    ),
    'fill="url(#skin)"',
  )
const fingers = [
  [252, 240, 118],
  [246, 281, 128],
  [248, 322, 122],
  [256, 363, 100],
]
  .map(([x = 0, y = 0, width = 0]) => rect(x, y, width, 40, 20, 'fill="#FFCF68" stroke="#DD9434" stroke-width="6"'))
  .join('')
const thumb =
  drawLine(openCurve([226, 252], [246, 236], [270, 240]), '#DD9434', 6) +
  path(closedCurve([240, 108], [254, 102], [264, 114], [262, 134], [244, 134]), fill('#FFEDBE'))

/** A thumbs-up that snaps into place with a flash. */
export const wellPlayed: Figure = {
  stage: {
    pivot: [256, 300],
    size: [
      [37, 1, 'falling'],
      [42, 0.5],
    ],
    opacity: [
      [38, 1],
      [42, 0],
    ],
  },
  comp_0: {
    templateLayers: {
      1: {
        pose: 'apart',
        paths: [
          [
            drawStreak(104, 112),
            drawStreak(112, 150),
            drawStreak(118, 172),
            drawStreak(124, 186),
            drawStreak(158, 200),
            drawStreak(196, 206),
          ],
        ],
      },
      10: { pose: 'apart', paths: [Array.from({ length: 7 }, (_, index) => drawThumbBack(0.85 - index * 0.1))] },
    },
    parts: [
      part(
        '',
        {
          pivot: [150, 340],
          turn: [
            [0, 96, 'thrown'],
            [11, -14],
            [17, 4],
            [23, -12, 'falling'],
            [31, 0],
          ],
          size: [
            [0, 0.2, 'thrown'],
            [7, 1],
            [22, 0.94, 'falling'],
            [31, 1.12],
            [36, 1],
          ],
          shift: [
            [16, [0, 0]],
            [24, [-6, 22], 'falling'],
            [31, [4, -10]],
            [36, [0, 0]],
          ],
        },
        part(sleeve),
        part(hand),
        part(thumb),
        part(fingers),
        createParentLayer(11, { pivot: [0, 0] }),
      ),
    ],
  },
}
