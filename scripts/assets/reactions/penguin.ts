/*
 * Builds a penguin from SVG path strings and exports it as a `Figure`. The constants and helpers
 * run once when the module loads; bare outlines of flippers, mouths and lines go to
 * `templateLayers`, while painted drawings become nested parts with keyframed motion. The outer
 * unpainted part hops and drops, and the two inside it add the lean and shrink for feet, body,
 * eyes, beak and scarf. The parent layer 16 sits beside those leaning parts, so it takes the hop
 * but not their lean. Frame 101 is the moment of the fall, on which the lean, the feet and the
 * change of eyes all have a keyframe, so these have to be retimed together.
 */
import { circle, fill, path } from '../draw'
import { part } from '../lottie'
import type { Point } from '../svgShapes'
import { openCurve, closedCurve } from './lines'
import { createParentLayer } from './parts'
import type { Figure } from './templateDocument'

/**
 * Only the body's outer shape is painted with this. The flippers are handed over as outlines
 * without any paint.
 */
const COAT = 'fill="#0B2A75" stroke="#187ABE" stroke-width="6"'
/**
 * SVG fills a path black when it has no fill, so `fill="none"` keeps open lines as plain strokes.
 */
const drawLine = (d: string, colour: string, width: number) =>
  path(d, `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`)

/**
 * Draws a flipper, which hangs down at 0 degrees and points up at 180. The left one has an extra corner at the
 * shoulder.
 */
function drawFlipper(side: 1 | -1, angle: number) {
  // The shoulders lie 92 to either side of the middle line at 256, so x is 348 for side 1 and 164
  // for side -1.
  const shoulder: Point = [256 + side * 92, 262]
  // The angle is in degrees, but `Math.sin` and `Math.cos` take radians.
  const [sin, cos] = [Math.sin((angle * Math.PI) / 180), Math.cos((angle * Math.PI) / 180)]
  // `away` is measured sideways from the flipper's axis and `along` from the shoulder towards the
  // tip. Only x is multiplied by `side`, so a growing angle lifts both flippers outwards. With
  // side 1 and 90 degrees, the corner (10, 150) lands at x = 348 + 150 = 498 and y = 262 - 10 =
  // 252.
  const getCorner = (away: number, along: number) =>
    [shoulder[0] + side * (away * cos + along * sin), shoulder[1] + along * cos - away * sin] as const
  // Runs from the outer edge over the tip to the inner edge. At 0 degrees and side 1 the corners
  // are (382, 328), (358, 412) and (332, 332).
  const tip = [getCorner(34, 66), getCorner(10, 150), getCorner(-16, 70)] as const
  // The number of corners depends on the side alone, four for 1 and five for -1, so the drawings
  // in one flipper's list agree whatever their angles are.
  return side === 1 ? openCurve(shoulder, ...tip) : openCurve([shoulder[0] + 8, shoulder[1] + 16], shoulder, ...tip)
}

/**
 * The ends stay at height 212 while `depth` pulls the middle down, so the mouth opens downwards
 * from a fixed line. `drawMouth(30, 14)` runs through (226, 212), (235, 221.8), (256, 226), (277,
 * 221.8) and (286, 212).
 */
const drawMouth = (halfWidth: number, depth: number) =>
  openCurve(
    [256 - halfWidth, 212, 0],
    [256 - halfWidth * 0.7, 212 + depth * 0.7],
    [256, 212 + depth],
    [256 + halfWidth * 0.7, 212 + depth * 0.7],
    [256 + halfWidth, 212, 0],
  )
/**
 * Pairs of half width and depth for `drawMouth`. They come before `laughs` in one list of 26
 * drawings, so adding or removing a pair here moves every laugh to another position in that list.
 */
const shouts = [
  [30, 14],
  [34, 22],
  [34, 26],
  [42, 40],
  [26, 14],
] as const
/**
 * The depths alternate between wide open and nearly closed, while the half width shrinks by 0.4
 * per step: the first pair is [36, 30] and the last one, at index 20, is [28, 16].
 */
const laughs = [30, 14, 34, 18, 38, 16, 30, 12, 36, 18, 30, 12, 32, 16, 26, 12, 28, 14, 24, 12, 16].map(
  (down, index) => [36 - index * 0.4, down] as const,
)

/**
 * Coat, belly and face are joined in painting order, so the white shapes must follow the coat or
 * it would cover them. Each shape mirrors its points around x = 256, so a change on one side needs
 * its counterpart on the other.
 */
const body =
  path(
    closedCurve(
      [256, 56],
      [342, 108],
      [364, 214],
      [386, 330],
      [340, 432],
      [256, 446],
      [172, 432],
      [126, 330],
      [148, 214],
      [170, 108],
    ),
    COAT,
  ) +
  path(
    closedCurve([256, 236], [330, 256], [350, 344], [314, 424], [256, 434], [198, 424], [162, 344], [182, 256]),
    fill('#F6FBFF'),
  ) +
  path(
    closedCurve([256, 138], [306, 116], [336, 160], [322, 222], [256, 258], [190, 222], [176, 160], [206, 116]),
    fill('#F6FBFF'),
  )
/**
 * Two angles whose points face each other. They are used during frames 101 to 122, exactly the gap
 * between the two parts with open eyes.
 */
const squeezed = drawLine('M198 156L222 168L198 180M314 156L290 168L314 180', '#14162E', 8)
/**
 * The highlight is up and to the right in both eyes instead of mirrored. Both eyes share one part
 * that scales around (256, 168), so growing to 1.18 also moves each centre from 44 to about 52
 * away from the middle.
 */
const drawEye = (x: number) => circle(x, 168, 16, fill('#14162E')) + circle(x + 5, 162, 5.5, fill('#fff'))
/**
 * The lighter upper half is painted over the whole beak and shares its side corners at (200, 208)
 * and (312, 208), so both have to move together.
 */
const beak =
  path(closedCurve([256, 182], [312, 208, 0.4], [290, 246], [256, 262], [222, 246], [200, 208, 0.4]), fill('#F6952B')) +
  path(closedCurve([256, 180], [312, 208, 0.3], [256, 218], [200, 208, 0.3]), fill('#FFB84A'))
/**
 * The hanging end comes second to lie over the band, and its top edge starts inside the band,
 * which leaves no gap between them.
 */
const scarf =
  path(
    closedCurve([160, 262, 0.5], [256, 290], [352, 262, 0.5], [356, 290, 0.5], [256, 322], [156, 290, 0.5]),
    fill('#E0364F'),
  ) + path(closedCurve([300, 296, 0.3], [334, 290, 0.3], [346, 372, 0.2], [308, 378, 0.2]), fill('#C42840'))
/**
 * `x` is the middle of the foot. The parts that turn the feet repeat it in their pivot at height
 * 424, near the top edge, so a changed position must be changed there too or the foot swings
 * around a point beside it.
 */
const drawFoot = (x: number) =>
  path(
    closedCurve([x, 420], [x + 40, 442], [x + 34, 456, 0.5], [x, 450], [x - 34, 456, 0.5], [x - 40, 442]),
    fill('#F6952B'),
  )
/**
 * The dark underside is painted first and the bright surface over it; they meet at (30, 446) and
 * (482, 446). The part's pivot (256, 446) lies midway between these corners, so the floe rocks
 * around its centre when the penguin lands.
 */
const floe =
  path(
    closedCurve([30, 446, 0.5], [482, 446, 0.5], [436, 498, 0.4], [300, 490], [200, 504], [76, 494, 0.4]),
    fill('#7DBFE8'),
  ) +
  path(
    closedCurve([30, 446, 0.4], [96, 426], [250, 420], [410, 424], [482, 446, 0.4], [400, 466], [240, 470], [100, 464]),
    fill('#DDF4FF'),
  )

/** A penguin that flaps until it nearly flies, falls back on its ice floe and laughs about it. */
export const penguin: Figure = {
  stage: {
    pivot: [256, 490],
    size: [
      [0, 1],
      [4, [1.06, 0.9]],
      [11, [0.97, 1.04]],
      [18, 1],
      [171, 1],
      [175, 1.05],
      [179, 0],
    ],
  },
  comp_0: {
    templateLayers: {
      1: [openCurve([132, 452], [76, 446]), openCurve([380, 452], [438, 448]), openCurve([268, 462], [312, 468])],
      3: [
        [drawFlipper(-1, 10), drawFlipper(-1, 130), drawFlipper(-1, 50), drawFlipper(-1, 160)],
        [drawFlipper(1, 10), drawFlipper(1, 130), drawFlipper(1, 50)],
        [...shouts, ...laughs].map(([across, down]) => drawMouth(across, down)),
      ],
    },
    parts: [
      part(floe, {
        pivot: [256, 446],
        shift: [
          [100, [0, 0], 'thrown'],
          [104, [0, 7]],
          [114, [0, -4]],
          [124, [0, 0]],
        ],
        turn: [
          [100, 0],
          [108, -3],
          [120, 2],
          [132, 0],
        ],
      }),
      part(
        '',
        {
          pivot: [256, 446],
          shift: [
            [7, [0, 0]],
            [15, [0, -8]],
            [23, [0, 0]],
            [31, [0, -14]],
            [39, [0, -2]],
            [47, [0, -20]],
            [55, [0, -6]],
            [63, [0, -26]],
            [71, [0, -14]],
            [94, [0, -26], 'falling'],
            [101, [0, 4]],
            [105, [0, 14]],
            [114, [0, -4]],
            [124, [0, 0]],
          ],
          size: [
            [98, 1],
            [102, [1.16, 0.8]],
            [112, [0.95, 1.06]],
            [122, 1],
            ...[128, 140, 152].flatMap(
              (frame) =>
                [
                  [frame, 1],
                  [frame + 6, [1.03, 0.96]],
                ] as const,
            ),
            [164, 1],
          ],
        },
        // The template's layers lean and shrink around these points, so the rest of the penguin must do the same.
        part(
          '',
          {
            pivot: [457.1, 207.4],
            turn: [
              [7, 0, 'even'],
              [98, 8, 'even'],
              [101, 0],
            ],
          },
          part(
            '',
            {
              pivot: [328.3, 225.8],
              turn: [
                [7, 0, 'even'],
                [98, -4, 'even'],
                [101, 0],
              ],
              size: [
                [7, 1, 'even'],
                [98, 0.96, 'even'],
                [101, 1],
              ],
            },
            part(drawFoot(206), {
              pivot: [206, 424],
              turn: [
                [40, 0],
                [52, 24],
                [64, 0],
                [76, 30],
                [98, 30],
                [101, 0],
              ],
            }),
            part(drawFoot(306), {
              pivot: [306, 424],
              turn: [
                [46, 0],
                [58, -24],
                [70, 0],
                [82, -30],
                [98, -30],
                [101, 0],
              ],
            }),
            part(body),
            part(drawEye(212) + drawEye(300), {
              pivot: [256, 168],
              during: [0, 101],
              size: [
                [30, 1],
                [33, [1, 0.1]],
                [36, 1],
                [72, 1],
                [92, 1.18],
              ],
            }),
            part(squeezed, { during: [101, 122] }),
            part(drawEye(212) + drawEye(300), {
              pivot: [256, 168],
              during: [122, 181],
              size: [
                [122, [1, 0.1]],
                [126, 1],
                [146, 1],
                [149, [1, 0.1]],
                [152, 1],
              ],
            }),
            part(beak),
            part(scarf),
          ),
        ),
        createParentLayer(16, { pivot: [0, 0], shift: [349, 273], size: 1.3 }),
      ),
    ],
  },
}
