/*
 * Draws a sweating monkey and exports it as a `Figure`. Head, face, far eye and extra sweat drops
 * are parts of its own, while the muzzle, nostrils, mouth and remaining outlines go to the
 * template's layers. The parts sit inside one outer part that grows in, trembles and shrinks away,
 * and the parent layers 14 and 8 are in there too, so whatever hangs on them moves along. Face and
 * eye shift by different amounts inside it, which makes the head seem to turn.
 */
import { circle, fill, defineLinearGradient, path } from '../draw'
import { part } from '../lottie'
import { openCurve, closedCurve, oval } from './lines'
import { createParentLayer } from './parts'
import type { Figure } from './templateDocument'

/**
 * Shared by the rim of the far eye and its brow, so that they match.
 */
const INK = '#3D150B'
/**
 * Without `fill="none"` SVG would fill the open brow with black.
 */
const drawLine = (d: string, colour: string, width: number) =>
  path(d, `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`)

/**
 * The gradient is defined next to the path that uses it, and its id `fur` must match the
 * `url(#fur)` there.
 */
const head =
  `<defs>${defineLinearGradient('fur', [
    [0, '#B5622F'],
    [1, '#8A3F1C'],
  ])}</defs>` +
  path(
    closedCurve([236, 88], [336, 126], [380, 222], [334, 330], [232, 366], [132, 336], [92, 226], [138, 126]),
    'fill="url(#fur)"',
  )
/**
 * Moves by [8, -1] between frames 13 and 40 while the head stays, and is back in place at frame
 * 89. The eye group moves by [10, -1] on the same frames, so keep both sets of keyframes in step.
 */
const face = path(
  closedCurve(
    [206, 146],
    [252, 122],
    [306, 148],
    [312, 214],
    [284, 262],
    [190, 290],
    [122, 258],
    [112, 206],
    [124, 150],
    [164, 124],
  ),
  fill('#FFC79F'),
)
/**
 * Kept apart from the pupil, so that the pupil can wander while the white stays.
 */
const farEye = path(oval(164, 194, 25, 38), `fill="#fff" stroke="${INK}" stroke-width="7"`)
/**
 * Drawn at x = 152, which is 12 left of the eye's 164. The part's shift of 14 brings it to 166,
 * just right of the middle, so the look changes sides. The highlight belongs to the same drawing
 * and moves with it.
 */
const farPupil = path(oval(152, 194, 11, 18), fill('#202D03')) + circle(150, 186, 5, fill('#fff'))
/**
 * Has no motion of its own and follows the group that it shares with the eye.
 */
const farBrow = drawLine(openCurve([132, 146], [152, 130], [178, 128]), INK, 13)

/**
 * These points have negative heights, unlike the shapes of the head, so they can't be compared
 * with its coordinates. The drop is symmetric around x = 49, with its sides 37 away at 12 and 86.
 */
const DROP = closedCurve([49, -250, 0.3], [86, -178], [49, -142], [12, -178])
/**
 * The same four points in the same order as in `DROP`, with the tip 18 higher and each side 4
 * closer to the middle. The bottom stays at -142, so the drop stretches upwards and gets thinner.
 */
const LONG_DROP = closedCurve([49, -268, 0.3], [82, -178], [49, -142], [16, -178])
/** Creates an extra drop of sweat that appears at this point and runs down. */
const createSweatDrop = (x: number, y: number, start: number) =>
  part(
    path(
      closedCurve([x, y - 28, 0.3], [x + 14, y], [x, y + 14], [x - 14, y]),
      'fill="#41BEE5" stroke="#105999" stroke-width="5"',
    ),
    {
      pivot: [x, y - 14],
      during: [start, start + 46],
      shift: [
        [start + 14, [0, 0], 'falling'],
        [start + 45, [22, 170]],
      ],
      size: [
        [start, 0],
        [start + 14, 1.1],
        [start + 45, 0.5],
      ],
      opacity: [
        [start + 36, 1],
        [start + 45, 0],
      ],
    },
  )

/** Draws the muzzle, moved by `aside` and `up`. `bend` is the roundness of its fifth corner. */
const drawMuzzle = (aside: number, up: number, bend: number) =>
  closedCurve(
    [170 + aside, 240 - up],
    [236 + aside, 246],
    [282 + aside, 290],
    [252 + aside, 336],
    [178 + aside, 350, bend],
    [116 + aside, 318],
    [118 + aside, 270 - up],
  )
/** Draws the outline of the muzzle, open on the side that is turned away. */
const drawMuzzleOutline = (...pose: Parameters<typeof drawMuzzle>) =>
  drawMuzzle(...pose)
    .split('C')
    .slice(0, 6)
    .join('C')

/**
 * The even indexes go to -4 and the odd ones to 4, so the shift is -4 at frame 92, 4 at 95 and 4
 * again at 113. The zeros at 88 and 116 let the shaking start and end at rest. The frames have to
 * stay in ascending order.
 */
const trembling = [
  [88, [0, 0]],
  ...[92, 95, 98, 101, 104, 107, 110, 113].map((frame, index) => [frame, [index % 2 ? 4 : -4, 0]] as const),
  [116, [0, 0]],
] as const
/**
 * Used for the first and the third drawing of its layer, with a different, three-point shape
 * between them, so an edit here changes both.
 */
const mouth = closedCurve([142, 326, 0.6], [182, 288], [226, 322, 0.6], [184, 328])
/** Draws both nostrils as one line. `flare` is how far they widen while the monkey pants. */
const drawNostrils = (x: number, flare: number) =>
  `M${x - 18} 262C${x - 12} ${272 + flare} ${x + 12} ${272 + flare} ${x + 18} 260`
/**
 * Continues the line from its right end at (x + 18, 260) back to its start and closes it. The way
 * back ignores `flare`, so a larger flare makes the shape thicker: the control points are 4 apart
 * at 0 and 10 apart at 6.
 */
const drawNostrilShape = (x: number, flare: number) =>
  `${drawNostrils(x, flare)}C${x + 12} 268 ${x - 12} 268 ${x - 18} 262Z`

/** A monkey that sweats after losing a hand. */
export const sweating: Figure = {
  pose: 14,
  comp_0: {
    templateLayers: {
      1: { pose: 'apart', paths: [[DROP, LONG_DROP]] },
      2: { pose: 'apart', paths: [[DROP, LONG_DROP]] },
    },
  },
  root: {
    templateLayers: {
      2: [openCurve([230, 122], [294, 142])],
      3: [
        closedCurve([374, 200], [404, 216], [380, 248]),
        openCurve([372, 176], [420, 212], [374, 266]),
        closedCurve([372, 182], [416, 212], [374, 262]),
        closedCurve([366, 168], [430, 212], [368, 274]),
      ],
      4: { pose: 100, paths: [openCurve([196, 104], [214, 52, 0.4], [236, 74, 0.3], [262, 40, 0.4], [274, 102])] },
      5: [oval(256, 194, 36, 44), oval(238, 186, 6, 7), oval(234, 194, 14, 18), oval(256, 194, 36, 44)],
      6: [mouth, closedCurve([160, 326], [184, 312], [212, 324]), mouth],
      7: [
        [drawNostrils(162, 0), drawNostrils(174, 6)],
        [drawMuzzleOutline(0, 0, 1), drawMuzzleOutline(0, 0, 0.9), drawMuzzleOutline(12, 6, 1)],
        [drawNostrilShape(162, 0), drawNostrilShape(174, 6)],
        [closedCurve([150, 258], [190, 248], [236, 262]), closedCurve([162, 252], [200, 242], [246, 258])],
        [drawMuzzle(0, 0, 1), drawMuzzle(0, 0, 0.9), drawMuzzle(12, 6, 1)],
        [drawNostrilShape(162, 0), drawNostrilShape(174, 6)],
      ],
    },
    parts: [
      part(
        '',
        {
          pivot: [236, 300],
          size: [
            [0, 0.3, 'thrown'],
            [8, 1.1],
            [14, 1],
            [150, 1],
            [158, 0],
          ],
          shift: trembling,
        },
        part(head),
        part(face, {
          shift: [
            [13, [0, 0], 'thrown'],
            [40, [8, -1]],
            [60, [8, -1]],
            [89, [0, 0]],
          ],
        }),
        part(
          '',
          {
            shift: [
              [13, [0, 0], 'thrown'],
              [40, [10, -1]],
              [60, [10, -1]],
              [89, [0, 0]],
            ],
          },
          part(farBrow),
          part(farEye),
          part(farPupil, {
            shift: [
              [8, [0, 0], 'even'],
              [21, [14, 0]],
              [60, [14, 0], 'even'],
              [82, [0, 0]],
              [113.6, [0, 0], 'even'],
              [127, [14, 0]],
              [142.4, [14, 0], 'even'],
              [153, [0, 0]],
            ],
          }),
        ),
        createSweatDrop(330, 130, 84),
        createSweatDrop(352, 150, 100),
        createParentLayer(14, { pivot: [0, 0], shift: [350, 308], size: 1.1 }),
        createParentLayer(8, { pivot: [0, 0], shift: [350, 308], size: 1.1 }),
      ),
    ],
  },
}
