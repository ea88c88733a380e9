import { disc, fill, linear, path } from '../draw'
import { part } from '../lottie'
import type { Point } from '../svgShapes'
import { curve, loop } from './lines'
import type { Mix } from './mix'
import { carrier, given } from './parts'
import type { Figure } from './writeDocument'

const INK = '#4A1E22'
const line = (d: string, colour: string, width: number) =>
  path(d, `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`)

/** One finger of the hand at the cheek, from its knuckle: line, light and skin. */
function finger(x: number, y: number, lean: number, length: number): Mix {
  const [sin, cos] = [Math.sin((lean * Math.PI) / 180), Math.cos((lean * Math.PI) / 180)]
  const at = (across: number, up: number): Point => [x + across * cos + up * sin, y + across * sin - up * cos]
  const outline = [
    [-16, -10], [-17, length * 0.35], [-17, length * 0.7], [-12, length - 5], [-4, length], [4, length], [12, length - 5],
    [17, length * 0.7], [17, length * 0.35], [16, -10],
  ].map(([across = 0, up = 0]) => at(across, up))
  return [
    ['line', curve(...outline)],
    [1, loop(at(-9, length * 0.5), at(-9, length * 0.8), at(-3, length - 8), at(4, length - 8), at(3, length * 0.7), at(-2, length * 0.45))],
    [0, loop(...outline)],
  ]
}

const patch = (x: number, y: number, across: number, down: number): string =>
  loop(...Array.from({ length: 6 }, (_, index): Point => [x + Math.sin((index * Math.PI) / 3) * across, y - Math.cos((index * Math.PI) / 3) * down]))

/** Fingers along the cheek, the thumb under the chin. */
const hand: Mix = [
  ...finger(344, 376, -24, 84),
  ...finger(370, 366, -12, 96),
  ...finger(395, 368, 0, 90),
  ...finger(416, 382, 12, 72),
  [4, patch(368, 406, 16, 9)],
  [2, patch(356, 388, 5, 8)],
  [2, patch(382, 384, 5, 8)],
  [2, patch(405, 390, 5, 8)],
  [3, loop([344, 432], [374, 442], [408, 430], [412, 442], [376, 456], [342, 442])],
  [0, loop([328, 378], [374, 358], [430, 378], [428, 418], [410, 454], [348, 456], [330, 420])],
  [1, loop([304, 404], [318, 398], [332, 406], [330, 414], [316, 410], [306, 412])],
  [0, loop([292, 404], [308, 388], [334, 392], [350, 416], [340, 438], [314, 422])],
  [5, loop([348, 448], [380, 456], [410, 448], [414, 470], [380, 476], [344, 470])],
]

/** A bushy brow about its middle, with as many corners as asked for: the tufts stand up, the more the outer they are. */
const brow = (x: number, y: number, side: 1 | -1, size: number, corners: 11 | 12) => {
  const tufts = [[-46, 12], [-40, -8, 0.2], [-26, -10], [-16, -26, 0.2], [-2, -16], [14, -30, 0.2], [26, -14], [48, -18, 0.2], [54, 10], [20, 8], [-16, 10], [-32, 14]]
  return loop(...tufts.slice(0, corners).map(([across = 0, up = 0, bend = 1]) => [x + side * across * size, y + up * size, bend] as const))
}
/** The light that falls on it. */
const frost = (x: number, y: number, side: 1 | -1, corners: 8 | 9) =>
  loop(
    ...[[-50, 8], [-40, -16, 0.3], [-24, -18], [-10, -34, 0.3], [16, -38, 0.3], [52, -26, 0.3], [60, 8], [4, 6], [-24, 8]].slice(0, corners).map(([across = 0, up = 0, bend = 1]) => [x + side * across, y + up, bend] as const),
  )
const underside = (x: number, y: number, side: 1 | -1) =>
  loop(...[[-46, 12], [-30, 4], [-14, 2], [4, 0], [22, 0], [38, 2], [54, 10], [24, 9], [0, 9], [-24, 13]].map(([across = 0, up = 0]) => [x + side * across, y + up] as const))
const crease = (x: number) => loop([x - 26, 172], [x - 10, 163], [x + 10, 163], [x + 26, 172], [x + 12, 170], [x, 168], [x - 12, 170])

const head = `<defs>${linear('skin', [[0, '#FFD3A6'], [1, '#F38F7E']])}</defs>` + disc(238, 232, 150, 'fill="url(#skin)"')
const cheeks = disc(124, 258, 24, fill('#EE6F6B', 0.55)) + disc(350, 258, 24, fill('#EE6F6B', 0.55))
const eyes = line(curve([144, 214], [178, 186], [210, 214]) + curve([266, 214], [298, 186], [332, 214]), INK, 13)
const mouth = path(loop([136, 250, 0.3], [232, 262], [328, 250, 0.3], [304, 326], [232, 362], [160, 326]), fill(INK))
const tongue = path(loop([180, 336], [232, 310], [284, 336], [232, 360]), fill('#F2647A'))
const tear = (x: number, y: number) => path(loop([x, y - 20, 0.3], [x + 13, y + 4], [x, y + 16], [x - 13, y + 4]), fill('#58B4F0'))

/** The laughter comes in gusts. */
const gusts = [18, 30, 42, 54, 66, 78, 90]
const gust = <T>(rest: T, away: T) => [...gusts.flatMap((frame) => [[frame, rest], [frame + 6, away]] as const), [102, rest] as const]

/** Laughs till it shakes, a gold tooth in its mouth and a hand at its cheek. */
export const laughing: Figure = {
  pose: 20,
  root: {
    given: { 1: ['M-32 -11L240 -11L470 -11L487 256L502 513L256 513L-32 513L-32 340L-32 160Z'] },
  },
  comp_0: {
    given: {
      1: { mix: hand, pose: 'apart' },
      2: [
        underside(176, 148, -1),
        brow(176, 148, -1, 1, 11),
        frost(176, 148, -1, 8),
        brow(300, 148, 1, 1, 12),
        frost(300, 148, 1, 9),
        crease(298),
        crease(178),
      ],
    },
    parts: [
      part(
        '',
        { pivot: [256, 300], size: [[0, 0.3, 'thrown'], [8, 1.1], [14, 1], [104, 1], [111, 0]] },
        part(
          '',
          { pivot: [238, 382], shift: gust<Point>([0, 0], [0, -12]), turn: [[14, 0], [30, -7], [62, 7], [90, -5], [104, 0]] },
          part(head),
          part(cheeks),
          part(eyes, { pivot: [238, 200], size: gust<Point>([1, 1], [1.04, 0.84]) }),
          part(
            mouth,
            { pivot: [232, 254], size: gust<Point>([1, 0.86], [1, 1.1]) },
            part(tongue),
            given([
              curve([320, 238], [336, 258]),
              'M290 262L310 262',
              curve([144, 238], [128, 258]),
              'M160 262L180 262',
              loop([310, 254, 0.3], [270, 260], [232, 262], [202, 260], [188, 259, 0.2], [190, 284, 0.3], [212, 290], [242, 291], [276, 288], [300, 280]),
              loop([185, 258, 0.3], [170, 257], [155, 254, 0.3], [159, 276], [170, 286], [184, 283]),
            ]),
          ),
          ...[24, 48, 72].flatMap((start, index) =>
            ([[118, -1], [346, 1]] as const).map(([x, side]) =>
              part(tear(x, 206), {
                pivot: [x, 206],
                during: [start, start + 30],
                shift: [[start, [0, 0], 'thrown'], [start + 12, [side * (8 + index * 3), -30], 'falling'], [start + 29, [side * 14, 66]]],
                size: [[start, 0, 'thrown'], [start + 8, 1]],
                turn: [[start, side * 60], [start + 29, side * 10]],
                show: [[start + 20, 1], [start + 29, 0]],
              }),
            ),
          ),
          carrier(21, { pivot: [0, 0], shift: [194, 138], size: 1.7 }),
          carrier(13, { pivot: [470.8, 393], shift: [-104, -28], size: 1.04, turn: gust(-34, -24) }),
        ),
      ),
    ],
  },
}
