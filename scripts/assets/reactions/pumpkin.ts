/*
 * Draws a pumpkin from path strings and exports it as a `Figure` with a licking tongue and
 * changing faces. The eye and nose outlines are used twice: as drawings for the template's layers
 * and, through `createLitEdges`, as glowing strokes that morph on the `beats`. The teeth morph in
 * the same way between two paths. Morphing throws an error unless the drawings have equal numbers
 * of corners, so variants of a shape must be edited together.
 */
import { fill, defineLinearGradient, path } from '../draw'
import { part } from '../lottie'
import { openCurve, closedCurve, oval, polygon } from './lines'
import { createParentLayer, createMorphingShapes } from './parts'
import type { Figure } from './templateDocument'

/** The candlelight on the carved edges. */
const EDGE = 'stroke="#FFD45C" stroke-width="11"'
/**
 * Stroke without fill, for edges that lie around an eye or the nose without covering it.
 */
const LIT = `fill="none" ${EDGE}`
/**
 * The mouth gets the same glowing edge but a dark inside.
 */
const CARVED = `fill="#0E1415" ${EDGE}`

/** The outline of the right eye around its centre; the left one is its mirror image. */
const EYES = {
  sly: [
    [-40, 30],
    [-34, -14],
    [6, -30],
    [42, -46],
    [34, 30],
  ],
  thin: [
    [-40, 20],
    [-36, -4],
    [0, -12],
    [40, -24],
    [32, 22],
  ],
  wide: [
    [-36, 38],
    [-46, -18],
    [0, -54],
    [46, -18],
    [36, 38],
  ],
  shut: [
    [-42, 8],
    [-34, -2],
    [0, -4],
    [38, -8],
    [32, 8],
  ],
} as const

/**
 * The eye centres lie 80 from the middle at x = 256, and only x is mirrored. The first corner of
 * `sly`, [-40, 30], becomes (296, 262) for side 1 and (216, 262) for side -1. Every look has five
 * corners, which the morphing needs.
 */
const drawEye = (look: keyof typeof EYES, side: 1 | -1) =>
  polygon(...EYES[look].map(([x, y]) => [256 + side * (80 + x), 232 + y] as const))
/** One eye grows while the other one narrows. */
const right = [drawEye('sly', 1), drawEye('thin', 1), drawEye('wide', 1), drawEye('shut', 1)] as const
/**
 * `wide` and `thin` are swapped compared with `right`, so the same position in both lists holds
 * opposite looks. The lit edges take just the first three drawings; `shut` goes to the template
 * layer alone.
 */
const left = [drawEye('sly', -1), drawEye('wide', -1), drawEye('thin', -1), drawEye('shut', -1)] as const

/**
 * The tip leans fully, the corners below it by half, and the base stays put, so the nose bends
 * instead of sliding. `drawNose(-12, 268)` has its tip at (244, 268) and the next corners at x =
 * 272 and 228.
 */
const drawNose = (lean: number, tipY: number) =>
  polygon([256 + lean, tipY], [278 + lean / 2, 308], [266, 316], [246, 316], [234 + lean / 2, 308])
/**
 * The order is rest, left, right; `createLitEdges` relies on three drawings in this order.
 */
const noses = [drawNose(0, 276), drawNose(-12, 268), drawNose(12, 268)] as const

/**
 * The lower lip, drawn from the right corner of the mouth back to the left one. It has no start of
 * its own, so it must follow a path that ends at (388, 336).
 */
const SMILE = 'Q366 456 256 456Q146 456 124 336Z'
/**
 * Contains the corners of the teeth even though none are visible: they lie flat on the upper lip,
 * so that this path can morph into `toothy`.
 */
const toothless = `M124 336Q160 366 196 377L202 378L226 382L234 383Q256 385 278 383L286 382L310 378L316 377Q352 366 388 336${SMILE}`
/**
 * Differs from `toothless` only in four corners that lie 30 lower, such as (202, 408) instead of
 * (202, 378). Other commands or more corners in one of them would break the morphing.
 */
const toothy = `M124 336Q160 366 196 377L202 408L226 412L234 383Q256 385 278 383L286 412L310 408L316 377Q352 366 388 336${SMILE}`

/**
 * Ordered from the outside in, so the front rib is painted last and overlaps its neighbours. The
 * last size shrinks with the distance from the middle: 172 at x = 256, 159.52 at 178 and 149.6 at
 * 116. The third entry must match the id of a gradient defined in `body`.
 */
const ribs = (
  [
    [116, 84, 'side'],
    [396, 84, 'side'],
    [178, 94, 'half'],
    [334, 94, 'half'],
    [256, 86, 'front'],
  ] as const
)
  .map(([x, across, light]) => path(oval(x, 312, across, 172 - Math.abs(x - 256) * 0.16), `fill="url(#${light})"`))
  .join('')
/**
 * The gradients are defined in the same drawing as the ribs, which refer to them by id.
 */
const body =
  `<defs>${defineLinearGradient('side', [
    [0, '#EE8522'],
    [1, '#C4520D'],
  ])}${defineLinearGradient('half', [
    [0, '#FA9832'],
    [1, '#D96413'],
  ])}${defineLinearGradient('front', [
    [0, '#FFAE45'],
    [1, '#EA771B'],
  ])}</defs>` +
  ribs +
  path(closedCurve([206, 196], [224, 168], [238, 170], [222, 204]), fill('#FFD08A'))

/**
 * Its foot at y = 160 is just below the pivot of its part, (256, 156), so the stalk sways from its
 * root.
 */
const stalk = path(
  closedCurve([228, 160, 0.3], [240, 108], [206, 66, 0.3], [244, 48, 0.3], [276, 100], [288, 160, 0.3]),
  fill('#5E9440'),
)
/**
 * The tendril comes first, so the leaf covers the place where it begins.
 */
const leaf =
  path(
    openCurve([270, 132], [318, 104], [336, 66], [372, 72], [362, 98]),
    'fill="none" stroke="#5E9440" stroke-width="9" stroke-linecap="round"',
  ) + path(closedCurve([262, 142, 0.2], [300, 112], [366, 122, 0.2], [342, 160], [288, 168]), fill('#7BB34F'))

/**
 * A larger `reach` raises the tip, and `bend` pushes it sideways, fading from its full value over
 * 0.7 and 0.4 to nothing at the root. The number of corners is the same for all values.
 */
const drawTongue = (reach: number, bend: number) => {
  // A reach of 26 puts the tip at y = 300, and -20 puts it at 346. The corners at `tip + 50` must
  // stay above the fixed ones at 410, so a reach below about -34 would fold the outline.
  const [tip, root] = [326 - reach, 500]
  return closedCurve(
    [274 + bend, tip],
    [296 + bend, tip + 6],
    [312 + bend, tip + 24],
    [316 + bend * 0.7, tip + 50],
    [314 + bend * 0.4, 410],
    [312, 440],
    [310, 470],
    [296, root],
    [256, root],
    [240, 470],
    [238, 440],
    [236 + bend * 0.4, 410],
    [234 + bend * 0.7, tip + 50],
    [238 + bend, tip + 24],
    [252 + bend, tip + 6],
  )
}
/**
 * Draws the groove on the tongue. It is short, so that it stays on the tongue while the tongue moves back behind the
 * lip.
 */
const drawGroove = (top: number, length: number) => polygon([278, top], [288, top], [281, top + length])

/**
 * One frame for each of the seven outlines in `createLitEdges`, matched by index, so 123 shows the
 * third drawing. An outline without a beat would fall back to frame 0 and break the order of the
 * keyframes.
 */
const beats = [83, 103, 123, 143, 163, 183, 203]
/**
 * Creates the lit edges of an eye or the nose from its first three drawings. They change their shape on each of the
 * `beats`, together with the eye or nose.
 */
const createLitEdges = ([first, second, third]: readonly string[]) =>
  part(
    createMorphingShapes(
      [first, second, third, second, third, second, first].map((outline = '', index) => [
        beats[index] ?? 0,
        path(outline, LIT),
      ]),
    ),
  )

/** A pumpkin that makes faces and licks its nose. */
export const pumpkin: Figure = {
  pose: 134,
  stage: {
    st: -24,
    pivot: [256, 478],
    size: [
      [0, 1],
      [4, [1.1, 0.88]],
      [11, [0.95, 1.06]],
      [18, 1],
      [30, 1],
      [38, [1.06, 0.92], 'thrown'],
      [46, [0.95, 1.06]],
      [58, 1],
      [170, 1],
      [174, 1.06],
      [179, 0],
    ],
    turn: [
      [58, 0],
      [70, -5],
      [96, 4],
      [106, -3],
      [116, 5],
      [126, -3],
      [136, 5],
      [156, 0],
    ],
  },
  comp_0: {
    templateLayers: {
      1: [[drawGroove(350, 4), drawGroove(346, 12), drawGroove(376, 58)]],
      2: [closedCurve([60, 240, 0], [452, 240, 0], [388, 336, 0], [256, 456], [124, 336, 0])],
      3: [[drawTongue(-20, 0), drawTongue(26, 12), drawTongue(8, 0)]],
      4: [
        [
          closedCurve([124, 336, 0], [256, 385], [388, 336, 0], [256, 456]),
          closedCurve([124, 336, 0], [256, 356], [388, 336, 0], [256, 456]),
          closedCurve([124, 336, 0], [256, 364], [388, 336, 0], [256, 456]),
        ],
      ],
      5: [right, left],
      6: [noses],
    },
    parts: [
      part(leaf, {
        pivot: [270, 140],
        turn: [
          [24, 14],
          [36, -6],
          [50, 0],
          [62, -10],
          [78, 0],
          [110, 6],
          [150, 0],
        ],
      }),
      part(stalk, {
        pivot: [256, 156],
        turn: [
          [24, -12],
          [34, 8],
          [46, 0],
          [62, 10],
          [76, 0],
        ],
      }),
      part(body),
      ...[right, left, noses].map(createLitEdges),
      // The teeth disappear while the tongue is out.
      part(
        createMorphingShapes([
          [84, path(toothy, CARVED)],
          [97, path(toothless, CARVED)],
          [190, path(toothless, CARVED)],
          [203, path(toothy, CARVED)],
        ]),
      ),
      createParentLayer(7, { pivot: [0, 0] }),
      createParentLayer(13, { pivot: [0, 0], shift: [256, 285] }),
      createParentLayer(15, { pivot: [0, 0] }),
    ],
  },
}
