import { circle, fill, defineLinearGradient, path } from '../draw'
import { part } from '../lottie'
import type { Point } from '../svgShapes'
import { openCurve, closedCurve } from './lines'
import { createParentLayer } from './parts'
import type { Figure } from './templateDocument'

const LEFT: Point = [196, 212]
const RIGHT: Point = [316, 214]
const RED = '#EC3B55'
const drawLine = (d: string, colour: string, width: number) =>
  path(d, `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`)

/** Draws a heart with six corners or, where the template requires it, with five. */
function drawHeart([x, y]: Point, size: number, corners: 5 | 6 = 6) {
  const toCorner = (across: number, down: number, bend = 1) => [x + across * size, y + down * size, bend] as const
  if (corners === 5)
    return closedCurve(
      toCorner(0, -0.2, 0),
      toCorner(0.4, -0.42),
      toCorner(0.42, 0),
      toCorner(0, 0.5, 0),
      toCorner(-0.42, -0.2),
    )
  return closedCurve(
    toCorner(0, -0.24, 0),
    toCorner(0.27, -0.44),
    toCorner(0.5, -0.14),
    toCorner(0, 0.5, 0.2),
    toCorner(-0.5, -0.14),
    toCorner(-0.27, -0.44),
  )
}

/**
 * Draws a line along the rim of the glasses, between two angles in degrees. The template requires such lines, but the
 * glasses hide them.
 */
const drawRimArc = ([x, y]: Point, from: number, to: number, radius = 54) =>
  openCurve(
    ...Array.from({ length: 4 }, (_, index): Point => {
      const angle = ((from + ((to - from) * index) / 3) * Math.PI) / 180
      return [x + Math.sin(angle) * radius, y - Math.cos(angle) * radius]
    }),
  )

/**
 * Draws the parts of an eye that the template requires: a pupil with a highlight, and light and shade on the heart
 * behind the pupil.
 */
function drawEye([x, y]: Point) {
  const toCorner = (across: number, down: number, bend?: number) => [x + across, y + down, bend ?? 1] as const
  const drawPupil = (size: number) =>
    closedCurve(
      toCorner(0, -size),
      toCorner(size, -size / 2),
      toCorner(size, size / 2),
      toCorner(0, size),
      toCorner(-size, size / 2),
      toCorner(-size, -size / 2),
    )
  const drawPupilTip = (upwardShift: number) =>
    closedCurve(
      toCorner(-5, 7 - upwardShift),
      toCorner(0, 6 - upwardShift),
      toCorner(5, 7 - upwardShift),
      toCorner(3, 9 - upwardShift),
      toCorner(-3, 9 - upwardShift),
    )
  return {
    lash: [drawRimArc([x, y], -50, 50), drawRimArc([x, y], -56, 56)],
    tip: [drawPupilTip(0), drawPupilTip(2)],
    fold: drawRimArc([x, y], 130, 230),
    light: closedCurve(
      toCorner(-7, 6),
      toCorner(0, 9),
      toCorner(7, 6),
      toCorner(5, 10),
      toCorner(0, 12),
      toCorner(-5, 10),
    ),
    gleam: drawHeart([x + 4, y - 5], 11, 5),
    ball: [drawPupil(6), drawPupil(7)],
    shade: closedCurve(
      toCorner(38, -8, 0.5),
      toCorner(30, 12),
      toCorner(12, 32),
      toCorner(2, 41, 0.3),
      toCorner(10, 26),
      toCorner(24, 8),
      toCorner(32, -8),
    ),
    shine: closedCurve(
      toCorner(-32, -14),
      toCorner(-30, -22),
      toCorner(-22, -28),
      toCorner(-14, -28),
      toCorner(-20, -24),
      toCorner(-26, -18),
      toCorner(-29, -12),
    ),
  }
}
const left = drawEye(LEFT)
const right = drawEye(RIGHT)

const drawRim = ([x, y]: Point, corners: number) =>
  closedCurve(
    ...Array.from({ length: corners }, (_, index): Point => [
      x + Math.sin((index * 2 * Math.PI) / corners) * 55,
      y - Math.cos((index * 2 * Math.PI) / corners) * 53,
    ]),
  )

const head =
  `<defs>${defineLinearGradient('skin', [
    [0, '#FFD873'],
    [1, '#F2A93F'],
  ])}</defs>` + circle(256, 236, 152, 'fill="url(#skin)"')
const blush = path(drawHeart([142, 286], 44), fill('#F77F7A')) + path(drawHeart([370, 286], 44), fill('#F77F7A'))
const mouth =
  path(closedCurve([196, 290, 0.4], [256, 302], [316, 290, 0.4], [256, 366]), fill('#5A1B2A')) +
  path(closedCurve([222, 338], [256, 326], [290, 338], [256, 364]), fill('#F2647A'))
const glasses = drawLine(
  drawRim(LEFT, 6) + drawRim(RIGHT, 7) + 'M246 204Q256 196 266 204M144 200L110 190M368 200L402 190',
  '#4C4038',
  15,
)

const beats = [
  [16, 1] as const,
  ...[26, 50, 74, 98, 122].flatMap(
    (frame) =>
      [
        [frame, 1.2, 'falling'],
        [frame + 12, 0.96],
      ] as const,
  ),
  [140, 1] as const,
]

/** Creates a heart that rises beside the face. */
const createRisingHeart = (x: number, y: number, size: number, start: number, driftX: number) =>
  part(path(drawHeart([x, y], size), fill('#FF5C77')), {
    pivot: [x, y],
    during: [start, start + 56],
    shift: [
      [start, [0, 30], 'thrown'],
      [start + 55, [driftX, -72]],
    ],
    size: [
      [start, 0, 'thrown'],
      [start + 18, 1.1],
      [start + 55, 0.8],
    ],
    turn: [
      [start, -14],
      [start + 18, 12],
      [start + 36, -12],
      [start + 55, 8],
    ],
    opacity: [
      [start + 38, 1],
      [start + 55, 0],
    ],
  })

/** A face with glasses and hearts for eyes. */
export const inLove: Figure = {
  pose: 15,
  root: {
    templateLayers: { 1: [closedCurve([-49, -17, 0], [516, -17, 0], [512, 491, 0], [265, 511], [-10, 472, 0])] },
  },
  comp_0: {
    templateLayers: {
      2: [
        openCurve([248, 198], [256, 194], [264, 198]),
        openCurve([152, 186], [166, 170], [186, 163]),
        openCurve([338, 262], [356, 248], [366, 228]),
        closedCurve([372, 202], [382, 200], [382, 208], [372, 210]),
        closedCurve([130, 200], [140, 202], [140, 210], [130, 208]),
        closedCurve([246, 194], [252, 190], [260, 190], [266, 194], [260, 196], [252, 196]),
        closedCurve([338, 184], [350, 196], [356, 212], [350, 214], [344, 204], [336, 194], [332, 188]),
        closedCurve([218, 182], [230, 194], [236, 210], [230, 212], [222, 198], [212, 188]),
        closedCurve([374, 192], [400, 184], [408, 186], [408, 194], [398, 198], [376, 204]),
        closedCurve([138, 192], [124, 187], [112, 184], [104, 186], [104, 194], [114, 198], [126, 201], [136, 204]),
        closedCurve([248, 200], [252, 197], [260, 197], [264, 200], [264, 204], [260, 202], [252, 202], [248, 204]),
        openCurve([248, 206], [252, 201], [256, 200], [260, 201], [264, 206]),
        drawRim(RIGHT, 7),
        drawRim(LEFT, 6),
        closedCurve([248, 252], [256, 248], [264, 252], [262, 256], [256, 254], [250, 256]),
        closedCurve([240, 254], [248, 247], [256, 245], [264, 247], [272, 254], [266, 264], [256, 267], [246, 264]),
      ],
      3: [
        closedCurve(
          [284, 146],
          [292, 134],
          [310, 126],
          [330, 126],
          [350, 136],
          [352, 144],
          [332, 136],
          [310, 136],
          [294, 146],
        ),
      ],
      4: [
        left.lash,
        left.tip,
        left.fold,
        left.light,
        left.gleam,
        left.ball,
        left.shade,
        left.shine,
        right.lash,
        right.tip,
        right.fold,
        right.shade,
        right.light,
        right.gleam,
        right.ball,
        right.shine,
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
            [146, 1],
            [153, 0],
          ],
        },
        part(
          '',
          {
            pivot: [256, 400],
            turn: [
              [12, 0],
              [36, -7],
              [84, 7],
              [132, 0],
            ],
          },
          part(head),
          part(blush),
          part(mouth, {
            pivot: [256, 296],
            size: [
              [12, 0.8],
              [30, 1.06],
              [134, 1],
            ],
          }),
          part(path(drawHeart(LEFT, 88), fill(RED)), { pivot: LEFT, size: beats }),
          part(path(drawHeart(RIGHT, 88), fill(RED)), { pivot: RIGHT, size: beats }),
          part(glasses),
          createParentLayer(9, { pivot: [0, 0], shift: [-56.5, -47.5], size: 1.25 }),
        ),
        createRisingHeart(116, 126, 54, 26, -8),
        createRisingHeart(394, 120, 62, 44, 6),
        createRisingHeart(122, 118, 50, 66, 4),
        createRisingHeart(390, 130, 54, 86, -4),
      ),
    ],
  },
}
