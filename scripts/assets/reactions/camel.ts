import { fill, defineLinearGradient, path } from '../draw'
import { part } from '../lottie'
import { openCurve, closedCurve, oval } from './lines'
import { createParentLayer } from './parts'
import type { Figure } from './templateDocument'

const COAT = '#E0A860'
const SHADE = '#B97B3E'
const drawLine = (d: string, colour: string, width: number) =>
  path(d, `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`)

const drawLeg = (x: number, colour: string) =>
  path(
    closedCurve(
      [x - 20, 396, 0.3],
      [x + 22, 396, 0.3],
      [x + 13, 462],
      [x + 20, 500, 0.4],
      [x - 24, 500, 0.4],
      [x - 13, 462],
    ),
    fill(colour),
  ) + path(closedCurve([x - 26, 502, 0.3], [x - 18, 484], [x + 14, 484], [x + 22, 502, 0.3]), fill('#7A4A22'))

const body =
  `<defs>${defineLinearGradient('coat', [
    [0, '#EDBB75'],
    [1, '#CE9149'],
  ])}</defs>` +
  path(
    closedCurve(
      [268, 170],
      [286, 268],
      [312, 296],
      [346, 214],
      [388, 282],
      [432, 222],
      [484, 318],
      [474, 416],
      [372, 440],
      [262, 434],
      [206, 372],
      [202, 284],
      [206, 200],
    ),
    'fill="url(#coat)"',
  )

const blanket =
  path(
    closedCurve([318, 290, 0.4], [388, 284], [462, 296, 0.4], [466, 380, 0.2], [390, 392], [312, 382, 0.2]),
    fill('#C8324E'),
  ) +
  drawLine(openCurve([314, 358], [390, 368], [465, 356]), '#FFD25E', 9) +
  [326, 358, 390, 422, 454].map((x) => drawLine(`M${x} 384V400`, '#FFD25E', 8)).join('')

const head =
  path(
    closedCurve(
      [236, 96],
      [188, 112],
      [146, 160],
      [98, 180],
      [84, 212],
      [108, 246],
      [176, 258],
      [242, 246],
      [284, 176],
    ),
    fill(COAT),
  ) +
  path(closedCurve([146, 162], [98, 180], [84, 212], [108, 246], [160, 254], [176, 206]), fill('#F2D09A')) +
  drawLine(openCurve([112, 196], [104, 200]), SHADE, 8) +
  drawLine(openCurve([108, 226], [140, 232], [168, 220]), SHADE, 6)

const lips = path(
  closedCurve([116, 204], [84, 202], [78, 216], [92, 224, 0.3], [76, 234], [84, 248], [118, 244]),
  fill('#E0606C'),
)
const ear = path(closedCurve([262, 118, 0.2], [270, 72], [300, 62, 0.3], [296, 112]), fill(SHADE))
const tuft = path(
  closedCurve([204, 108], [206, 76], [226, 86], [240, 58], [254, 82], [278, 78], [270, 116]),
  fill('#8A5527'),
)

const heart = closedCurve([0, -18, 0], [18, -34], [35, -12], [0, 36, 0], [-35, -12], [-18, -34])

/** Moves points that are drawn around the eye's centre to the eye's position on the canvas. */
const toEyePosition = (points: readonly (readonly [number, number, number?])[]) =>
  points.map(([x, y, bend = 1]) => [200 + x, 158 + y, bend] as const)

/** A camel that winks and blows three kisses. */
export const camel: Figure = {
  pose: 40,
  stage: {
    st: -20,
    pivot: [280, 500],
    size: [
      [0, 1],
      [4, [1.08, 0.88]],
      [11, [0.96, 1.05]],
      [18, 1],
      [115, 1],
      [118, 1.05],
      [122, 0],
    ],
  },
  comp_0: {
    templateLayers: {
      2: { pose: 'apart', paths: [heart] },
      5: [
        [
          openCurve(
            ...toEyePosition([
              [-34, -4],
              [-14, -24],
              [12, -24],
              [36, -4],
            ]),
          ),
          openCurve(
            ...toEyePosition([
              [-32, -2],
              [-12, 6],
              [12, 6],
              [34, -2],
            ]),
          ),
        ],
        closedCurve(
          ...toEyePosition([
            [-36, -8],
            [-20, -28],
            [0, -34],
            [20, -28],
            [38, -8],
            [18, -22],
            [0, -26],
            [-18, -22],
          ]),
        ),
        openCurve(
          ...toEyePosition([
            [-30, 2],
            [-42, 8],
          ]),
        ),
        oval(205, 154, 3.5),
        oval(196, 161, 2),
        closedCurve(
          ...toEyePosition([
            [0, -11],
            [14, -4],
            [9, 9],
            [-9, 9],
            [-14, -4],
          ]),
        ),
        [
          closedCurve(
            ...toEyePosition([
              [-34, 0, 0.5],
              [0, -24],
              [36, 0, 0.5],
              [14, 16],
              [-14, 16],
            ]),
          ),
          closedCurve(
            ...toEyePosition([
              [-30, -2, 0.5],
              [0, 2],
              [32, -2, 0.5],
              [12, 5],
              [-12, 5],
            ]),
          ),
        ],
        [
          closedCurve(
            ...toEyePosition([
              [-34, 0, 0],
              [0, -28],
              [34, -8, 0],
              [60, -24, 0],
              [40, 4],
              [-6, 18],
            ]),
          ),
          closedCurve(
            ...toEyePosition([
              [-30, -3, 0],
              [0, -9],
              [32, -5, 0],
              [58, -14, 0],
              [30, 8],
              [-6, 12],
            ]),
          ),
        ],
        closedCurve(
          ...toEyePosition([
            [-26, 18],
            [0, 24],
            [26, 18],
            [24, 26],
            [0, 32],
            [-24, 26],
          ]),
        ),
        closedCurve(
          ...toEyePosition([
            [-16, 17],
            [0, 20],
            [16, 17],
            [8, 22],
            [-8, 22],
          ]),
        ),
        closedCurve(
          ...toEyePosition([
            [-40, -2],
            [-36, -20],
            [-20, -30],
            [-26, -14],
            [-34, 0],
          ]),
        ),
        [
          closedCurve(
            ...toEyePosition([
              [-20, 24],
              [0, 28],
              [20, 24],
              [22, 28],
              [10, 31],
              [-10, 31],
              [-22, 28],
            ]),
          ),
          closedCurve(
            ...toEyePosition([
              [-20, 20],
              [0, 24],
              [20, 20],
              [22, 26],
              [10, 30],
              [-10, 30],
              [-22, 26],
            ]),
          ),
        ],
      ],
    },
    parts: [
      part(
        drawLine(openCurve([470, 330], [496, 372], [488, 410]), SHADE, 11) +
          path(oval(487, 418, 11, 16), fill('#7A4A22')),
        {
          pivot: [470, 330],
          turn: [
            [20, 0],
            [40, 14],
            [60, -4],
            [80, 14],
            [100, -4],
            [140, 0],
          ],
        },
      ),
      part(drawLeg(300, SHADE) + drawLeg(424, SHADE)),
      part(drawLeg(256, COAT) + drawLeg(462, COAT)),
      part(body),
      part(blanket),
      part(
        '',
        {
          pivot: [236, 250],
          turn: [
            [56, 0],
            [63, 7],
            [69, -8, 'thrown'],
            [75, 3],
            [80, -8, 'thrown'],
            [88, 4],
            [94, -9, 'thrown'],
            [108, 0],
          ],
        },
        part(ear, {
          pivot: [276, 112],
          turn: [
            [30, 0],
            [35, 20],
            [40, 0],
            [45, 20],
            [50, 0],
            [70, -14],
            [110, 0],
          ],
        }),
        part(head),
        part(lips, {
          pivot: [116, 224],
          during: [60, 114],
          size: [
            [60, 0],
            [66, 1.15],
            [72, 0.95],
            [78, 1.15],
            [86, 0.95],
            [92, 1.15],
            [102, 1],
            [113, 0],
          ],
        }),
        part(tuft),
        createParentLayer(10, { pivot: [0, 0], shift: [150, 120], size: 1.2 }),
      ),
    ],
  },
}
