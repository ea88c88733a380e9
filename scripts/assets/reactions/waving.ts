import { fill, defineLinearGradient, path } from '../draw'
import type { Motion } from '../lottie'
import { type Item, type Point, svgToShapes } from '../svgShapes'
import { STILL_GROUP } from './layers'
import { openCurve, closedCurve } from './lines'
import { toTransform } from './parts'
import { toTransformFields } from './properties'
import type { Figure } from './templateDocument'

/** Draws an ellipse with the number of corners that the template requires. */
const drawOval = (corners: number, x: number, y: number, rx: number, ry: number) =>
  closedCurve(
    ...Array.from({ length: corners }, (_, index): Point => {
      const angle = (index * 2 * Math.PI) / corners
      return [x + Math.sin(angle) * rx, y - Math.cos(angle) * ry]
    }),
  )

/** Draws a finger: outline, knitted tip and glove. `tipCorners` is the number of corners of the tip. */
function drawFinger(x: number, y: number, lean: number, length: number, tipCorners: 6 | 8) {
  const [sin, cos] = [Math.sin((lean * Math.PI) / 180), Math.cos((lean * Math.PI) / 180)]
  const getPoint = (across: number, up: number): Point => [x + across * cos + up * sin, y + across * sin - up * cos]
  const tip = length - 8
  const line = [
    getPoint(-19, -14),
    getPoint(-20, length * 0.5),
    getPoint(-14, tip),
    getPoint(14, tip),
    getPoint(20, length * 0.5),
    getPoint(19, -14),
  ] as const
  const cap = [getPoint(-19, length * 0.6), getPoint(-14, tip), getPoint(14, tip), getPoint(19, length * 0.6)] as const
  const hem =
    tipCorners === 6
      ? [getPoint(8, length * 0.57), getPoint(-8, length * 0.57)]
      : [
          getPoint(10, length * 0.57),
          getPoint(4, length * 0.56),
          getPoint(-4, length * 0.56),
          getPoint(-10, length * 0.57),
        ]
  return [openCurve(...line), closedCurve(...cap, ...hem), closedCurve(...line, getPoint(0, -24))]
}

const thumb = closedCurve(
  [300, 316],
  [296, 290],
  [306, 262],
  [326, 246],
  [346, 226],
  [362, 218],
  [376, 228],
  [374, 246],
  [358, 268],
  [346, 290],
  [332, 314],
  [314, 326],
)
const palm = closedCurve(
  [214, 232],
  [240, 224],
  [272, 222],
  [304, 226],
  [324, 240],
  [324, 284],
  [306, 328],
  [238, 328],
  [216, 288],
)
/** A heart that is knitted into the palm. */
const heart = closedCurve(
  [268, 277, 0],
  [284, 264],
  [300, 276],
  [292, 296],
  [269, 316, 0.2],
  [267, 316, 0.2],
  [244, 296],
  [236, 276],
  [252, 264],
)

const cuff = closedCurve(
  [222, 336],
  [246, 328],
  [272, 326],
  [298, 328],
  [322, 336],
  [330, 354],
  [328, 376],
  [316, 390],
  [302, 380],
  [290, 394],
  [274, 382],
  [258, 394],
  [244, 380],
  [230, 390],
  [216, 376],
  [214, 354],
  [216, 344],
)
const brim = closedCurve(
  [228, 340],
  [248, 334],
  [272, 332],
  [296, 334],
  [316, 340],
  [312, 346],
  [300, 344],
  [288, 342],
  [276, 342],
  [264, 342],
  [252, 343],
  [242, 346],
  [236, 356],
  [232, 368],
  [224, 368],
  [222, 356],
  [224, 346],
)

const sleeve =
  `<defs>${defineLinearGradient('cloth', [
    [0, '#8E4FC4'],
    [1, '#5E2A8C'],
  ])}</defs>` +
  path(
    closedCurve([230, 372, 0.3], [314, 372, 0.3], [326, 470, 0.5], [272, 482], [218, 470, 0.5]),
    'fill="url(#cloth)"',
  ) +
  path(closedCurve([230, 372, 0.3], [244, 372, 0.3], [238, 477, 0.3], [218, 470, 0.5]), fill('#A96FDB'))
const drawMotionLine = (d: string) => path(d, 'fill="none" stroke="#FFE9A8" stroke-width="9" stroke-linecap="round"')
/** Motion lines, which light up where the hand has just been. */
const leftTrail = drawMotionLine(
  openCurve([142, 150], [122, 178], [114, 212]) + openCurve([168, 176], [154, 196], [148, 220]),
)
const rightTrail = drawMotionLine(
  openCurve([394, 150], [414, 178], [422, 212]) + openCurve([368, 176], [382, 196], [388, 220]),
)

const WRIST: Point = [272, 372]
const SWINGS = [
  [3, 12],
  [9, -30],
  [16, 24],
  [23, -30],
  [30, 22],
  [37, -28],
  [44, 20],
  [52, 0],
] as const
/** Returns keyframes that turn a part against the swing of the hand. With a `share` of 1, the part doesn't move. */
const createCounterSwing = (share: number) => SWINGS.map(([frame, angle]) => [frame, -angle * share] as const)

/** Creates a group that has its own motion inside the hand's layer. */
const createMovingGroup = (drawing: string, motion: Motion): Item => ({
  ty: 'gr',
  it: [...svgToShapes(drawing), { ty: 'tr', ...toTransformFields({ ...STILL_GROUP, ...toTransform(motion, 2) }) }],
})

/** A waving hand: it swings from side to side, while the arm hardly moves. */
export const waving: Figure = {
  root: {
    templateLayers: {
      1: {
        pose: -1,
        paths: [
          drawOval(4, 272, 360, 11, 11),
          drawOval(4, 270, 357, 5, 5),
          drawOval(4, 272, 360, 11, 11),
          drawOval(14, 244, 364, 3, 14),
          drawOval(14, 302, 364, 3, 14),
          brim,
          cuff,
          cuff,
          ...drawFinger(226, 238, -15, 84, 8),
          ...drawFinger(257, 232, -4, 100, 6),
          ...drawFinger(289, 233, 6, 95, 6),
          ...drawFinger(317, 244, 17, 76, 6),
          palm,
          heart,
          palm,
          thumb,
          thumb,
        ],
        additionalShapes: [
          createMovingGroup(sleeve, { pivot: WRIST, turn: createCounterSwing(0.75) }),
          createMovingGroup(leftTrail, {
            pivot: WRIST,
            turn: createCounterSwing(1),
            opacity: [
              [11, 0],
              [15, 1],
              [18, 1],
              [21, 0],
              [25, 0],
              [29, 1],
              [32, 1],
              [35, 0],
              [39, 0],
              [43, 1],
              [46, 1],
              [50, 0],
            ],
          }),
          createMovingGroup(rightTrail, {
            pivot: WRIST,
            turn: createCounterSwing(1),
            opacity: [
              [5, 0],
              [8, 1],
              [11, 1],
              [14, 0],
              [18, 0],
              [22, 1],
              [25, 1],
              [28, 0],
              [32, 0],
              [36, 1],
              [39, 1],
              [42, 0],
            ],
          }),
        ],
        groupMotion: {
          pivot: WRIST,
          shift: [-16, 16],
          size: [
            [0, 0.3, 'thrown'],
            [4, 1.2],
            [7, 1.08],
            [54, 1.08],
            [58, 0],
          ],
          turn: SWINGS,
        },
      },
    },
  },
}
