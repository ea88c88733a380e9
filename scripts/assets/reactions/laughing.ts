import { circle, fill, defineLinearGradient, path } from '../draw'
import { part } from '../lottie'
import type { Point } from '../svgShapes'
import { openCurve, closedCurve } from './lines'
import type { ShapeMix } from './shapeMix'
import { createParentLayer, createTemplateGroups } from './parts'
import type { Figure } from './templateDocument'

const INK = '#4A1E22'
const drawLine = (d: string, colour: string, width: number) =>
  path(d, `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`)

/** Draws a finger of the hand on the cheek: outline, highlight and skin. */
function drawFinger(x: number, y: number, lean: number, length: number): ShapeMix {
  const [sin, cos] = [Math.sin((lean * Math.PI) / 180), Math.cos((lean * Math.PI) / 180)]
  const getPoint = (across: number, up: number): Point => [x + across * cos + up * sin, y + across * sin - up * cos]
  const outline = [
    [-16, -10],
    [-17, length * 0.35],
    [-17, length * 0.7],
    [-12, length - 5],
    [-4, length],
    [4, length],
    [12, length - 5],
    [17, length * 0.7],
    [17, length * 0.35],
    [16, -10],
  ].map(([across = 0, up = 0]) => getPoint(across, up))
  return [
    ['line', openCurve(...outline)],
    [
      1,
      closedCurve(
        getPoint(-9, length * 0.5),
        getPoint(-9, length * 0.8),
        getPoint(-3, length - 8),
        getPoint(4, length - 8),
        getPoint(3, length * 0.7),
        getPoint(-2, length * 0.45),
      ),
    ],
    [0, closedCurve(...outline)],
  ]
}

const drawPatch = (x: number, y: number, rx: number, ry: number): string =>
  closedCurve(
    ...Array.from({ length: 6 }, (_, index): Point => [
      x + Math.sin((index * Math.PI) / 3) * rx,
      y - Math.cos((index * Math.PI) / 3) * ry,
    ]),
  )

/** The hand: fingers along the cheek, and the thumb under the chin. */
const hand: ShapeMix = [
  ...drawFinger(344, 376, -24, 84),
  ...drawFinger(370, 366, -12, 96),
  ...drawFinger(395, 368, 0, 90),
  ...drawFinger(416, 382, 12, 72),
  [4, drawPatch(368, 406, 16, 9)],
  [2, drawPatch(356, 388, 5, 8)],
  [2, drawPatch(382, 384, 5, 8)],
  [2, drawPatch(405, 390, 5, 8)],
  [3, closedCurve([344, 432], [374, 442], [408, 430], [412, 442], [376, 456], [342, 442])],
  [0, closedCurve([328, 378], [374, 358], [430, 378], [428, 418], [410, 454], [348, 456], [330, 420])],
  [1, closedCurve([304, 404], [318, 398], [332, 406], [330, 414], [316, 410], [306, 412])],
  [0, closedCurve([292, 404], [308, 388], [334, 392], [350, 416], [340, 438], [314, 422])],
  [5, closedCurve([348, 448], [380, 456], [410, 448], [414, 470], [380, 476], [344, 470])],
]

/** Draws a shape around a point. The `corners` are relative to that point, and mirrored if `side` is -1. */
const drawAround = (
  x: number,
  y: number,
  side: 1 | -1,
  corners: (readonly [across: number, up: number, bend?: number])[],
) => closedCurve(...corners.map(([across, up, bend = 1]) => [x + side * across, y + up, bend] as const))

/** Draws a bushy eyebrow with the number of corners that the template requires. */
const drawBrow = (x: number, y: number, side: 1 | -1, corners: 11 | 12) =>
  drawAround(
    x,
    y,
    side,
    (
      [
        [-38, 8],
        [-30, -8],
        [-16, -15],
        [0, -18],
        [16, -16],
        [30, -9],
        [44, 8, 0.3],
        [30, 8],
        [14, 2],
        [-2, 0],
        [-18, 4],
        [-30, 10],
      ] as const
    ).slice(0, corners),
  )
/** Draws the highlight on an eyebrow. */
const drawBrowHighlight = (x: number, y: number, side: 1 | -1, corners: 8 | 9) =>
  drawAround(
    x,
    y,
    side,
    (
      [
        [-26, -6],
        [-14, -12],
        [2, -15],
        [18, -12],
        [30, -4],
        [16, -8],
        [2, -10],
        [-12, -7],
        [-20, -4],
      ] as const
    ).slice(0, corners),
  )
const drawBrowUnderside = (x: number, y: number, side: 1 | -1) =>
  drawAround(x, y, side, [
    [-38, 8],
    [-24, 1],
    [-8, -3],
    [8, -3],
    [24, 2],
    [44, 8],
    [28, 9],
    [12, 4],
    [-4, 2],
    [-22, 8],
  ])
const drawCrease = (x: number) =>
  closedCurve([x - 22, 157], [x - 8, 152], [x + 8, 152], [x + 22, 157], [x + 10, 156], [x, 155], [x - 10, 156])

const head =
  `<defs>${defineLinearGradient('skin', [
    [0, '#FFD6BE'],
    [1, '#F79A8C'],
  ])}</defs>` + circle(226, 232, 150, 'fill="url(#skin)"')
const cheeks = circle(112, 262, 24, fill('#EE6F6B', 0.5)) + circle(340, 262, 24, fill('#EE6F6B', 0.5))
/** The eyes, squeezed shut. */
const eyes = drawLine('M122 180L182 206L122 230M330 180L270 206L330 230', INK, 15)
const mouth = path(
  closedCurve([126, 250, 0.3], [226, 262], [326, 250, 0.3], [300, 332], [226, 366], [152, 332]),
  fill(INK),
)
const tongue = path(closedCurve([172, 338], [226, 308], [280, 338], [226, 364]), fill('#F2647A'))
const drawTear = (x: number, y: number, size = 1) =>
  path(
    closedCurve(
      [x, y - 24 * size, 0.2],
      [x + 17 * size, y + 6 * size],
      [x, y + 22 * size],
      [x - 17 * size, y + 6 * size],
    ),
    fill('#4DB4FA'),
  ) +
  path(
    closedCurve(
      [x - 8 * size, y + 2 * size],
      [x - 3 * size, y - 4 * size],
      [x - 2 * size, y + 8 * size],
      [x - 6 * size, y + 10 * size],
    ),
    fill('#D6F0FF'),
  )
const sleeve =
  path(closedCurve([442, 462, 0.3], [514, 462, 0.3], [524, 536, 0.5], [480, 546], [434, 536, 0.5]), fill('#7C3BB0')) +
  path(closedCurve([434, 436, 0.4], [520, 436, 0.4], [524, 474, 0.4], [432, 474, 0.4]), fill('#F4EFFA'))

/** The frames in which a burst of laughter begins. */
const gusts = [18, 30, 42, 54, 66, 78, 90]
const createGustKeyframes = <T>(rest: T, peak: T) => [
  ...gusts.flatMap(
    (frame) =>
      [
        [frame, rest],
        [frame + 6, peak],
      ] as const,
  ),
  [102, rest] as const,
]

/** A face that shakes with laughter, with a gold tooth and a hand on its cheek. */
export const laughing: Figure = {
  pose: 20,
  root: {
    templateLayers: { 1: ['M-32 -11L240 -11L470 -11L487 256L502 513L256 513L-32 513L-32 340L-32 160Z'] },
  },
  comp_0: {
    templateLayers: {
      1: { mix: hand, pose: 'apart' },
      2: [
        drawBrowUnderside(172, 186, -1),
        drawBrow(172, 186, -1, 11),
        drawBrowHighlight(172, 186, -1, 8),
        drawBrow(291, 186, 1, 12),
        drawBrowHighlight(291, 186, 1, 9),
        drawCrease(291),
        drawCrease(172),
      ],
    },
    parts: [
      part(
        '',
        {
          pivot: [256, 300],
          size: [
            [0, 0.3, 'thrown'],
            [8, 1.1],
            [14, 1],
            [104, 1],
            [111, 0],
          ],
        },
        part(
          '',
          {
            pivot: [238, 382],
            size: 0.88,
            shift: createGustKeyframes<Point>([4, 6], [4, -10]),
            turn: [
              [14, 0],
              [30, -7],
              [62, 7],
              [90, -5],
              [104, 0],
            ],
          },
          part(head),
          part(cheeks),
          part(eyes, { pivot: [226, 206], size: createGustKeyframes<Point>([1, 1], [1.05, 0.8]) }),
          part(
            mouth,
            { pivot: [226, 254], size: createGustKeyframes<Point>([1, 0.84], [1, 1.08]) },
            part(tongue),
            createTemplateGroups([
              openCurve([322, 236], [336, 256]),
              'M290 262L310 262',
              openCurve([130, 236], [116, 256]),
              'M160 262L180 262',
              closedCurve(
                [310, 256, 0.3],
                [268, 262],
                [226, 264],
                [202, 263],
                [184, 261, 0.2],
                [186, 288, 0.3],
                [206, 294],
                [234, 296],
                [270, 292],
                [298, 282],
              ),
              closedCurve([181, 261, 0.3], [164, 259], [144, 256, 0.3], [152, 278], [166, 290], [182, 288]),
            ]),
          ),
          // One tear stays in each eye, others are shaken off.
          ...(
            [
              [104, 1],
              [348, -1],
            ] as const
          ).map(([x, side]) =>
            part(drawTear(x, 236, 1.25), {
              pivot: [x, 210],
              turn: side * 14,
              size: [[12, 0], [22, 1], ...createGustKeyframes<Point>([1, 1], [1.1, 1.2]).slice(1), [106, 0]],
            }),
          ),
          ...[24, 42, 60, 78].flatMap((start, index) =>
            (
              [
                [104, -1],
                [348, 1],
              ] as const
            ).map(([x, side]) =>
              part(drawTear(x, 200, 0.8), {
                pivot: [x, 200],
                during: [start, start + 26],
                shift: [
                  [start, [0, 0], 'thrown'],
                  [start + 11, [side * (18 + index * 4), -56], 'falling'],
                  [start + 25, [side * 34, 20]],
                ],
                size: [
                  [start, 0, 'thrown'],
                  [start + 7, 1],
                ],
                turn: [
                  [start, side * 50],
                  [start + 25, side * 10],
                ],
                opacity: [
                  [start + 18, 1],
                  [start + 25, 0],
                ],
              }),
            ),
          ),
          createParentLayer(21, { pivot: [0, 0], shift: [194, 138] }),
          createParentLayer(
            13,
            { pivot: [470.8, 393], shift: [-94, -16], size: 0.86, turn: createGustKeyframes(-20, -12) },
            part(sleeve),
          ),
        ),
      ),
    ],
  },
}
