/*
 * Describes a gloved hand that pops up, swings and shrinks away, as data for `writeDocument`.
 * Points become outlines through `loop` and `curve`, and these fill the paths of layer 1 in the
 * root scene. The sleeve and the two trails go into the same layer as groups with a motion of
 * their own. The layer turns by `SWINGS`, and the groups turn back by a share of the same table
 * around the same pivot, so a change to the swing reaches them too.
 */
import { fill, linear, path } from '../draw'
import type { Motion } from '../lottie'
import { type Item, type Point, shapesOf } from '../svgShapes'
import { GROUP } from './layers'
import { curve, loop } from './lines'
import { transformOf } from './parts'
import { writtenTransform } from './properties'
import type { Figure } from './writeDocument'

/** An oval with as many corners as its table asks for. */
const oval = (corners: number, x: number, y: number, across: number, down: number) =>
  loop(
    ...Array.from({ length: corners }, (_, index): Point => {
      // Corner 0 is at the top and the rest follow clockwise, as y grows downwards. Four corners
      // around 272, 360 with a reach of 11 start at 272, 349 and go on to 283, 360.
      const angle = (index * 2 * Math.PI) / corners
      return [x + Math.sin(angle) * across, y - Math.cos(angle) * down]
    }),
  )

/** Line, knitted tip and glove of one finger; `lit` is the number of corners of its tip. */
function finger(x: number, y: number, lean: number, length: number, lit: 6 | 8) {
  // A positive `lean` tips the finger to the right. `at` turns a place on the upright finger into
  // one on the canvas: without a lean, 10 across and 50 up is simply x + 10, y - 50.
  const [sin, cos] = [Math.sin((lean * Math.PI) / 180), Math.cos((lean * Math.PI) / 180)]
  const at = (across: number, up: number): Point => [x + across * cos + up * sin, y + across * sin - up * cos]
  const tip = length - 8
  // Runs from the lower left over the tip to the lower right and stays open at the bottom. The
  // glove closes the same points with one more below them.
  const line = [at(-19, -14), at(-20, length * 0.5), at(-14, tip), at(14, tip), at(20, length * 0.5), at(19, -14)] as const
  const cap = [at(-19, length * 0.6), at(-14, tip), at(14, tip), at(19, length * 0.6)] as const
  // The cap has four corners, so the hem adds two or four to arrive at `lit`. It runs from right
  // to left, because the cap ends on the right.
  const hem = lit === 6 ? [at(8, length * 0.57), at(-8, length * 0.57)] : [at(10, length * 0.57), at(4, length * 0.56), at(-4, length * 0.56), at(-10, length * 0.57)]
  return [curve(...line), loop(...cap, ...hem), loop(...line, at(0, -24))]
}

const thumb = loop(
  [300, 316], [296, 290], [306, 262], [326, 246], [346, 226], [362, 218], [376, 228], [374, 246], [358, 268], [346, 290], [332, 314], [314, 326],
)
const palm = loop([214, 232], [240, 224], [272, 222], [304, 226], [324, 240], [324, 284], [306, 328], [238, 328], [216, 288])
/** A heart is knitted into the palm. */
const heart = loop(
  [268, 277, 0], [284, 264], [300, 276], [292, 296], [269, 316, 0.2], [267, 316, 0.2], [244, 296], [236, 276], [252, 264],
)

/**
 * The lower edge goes up and down between about 380 and 394, which gives the cuff its scallops.
 */
const cuff = loop(
  [222, 336], [246, 328], [272, 326], [298, 328], [322, 336], [330, 354], [328, 376], [316, 390], [302, 380], [290, 394], [274, 382],
  [258, 394], [244, 380], [230, 390], [216, 376], [214, 354], [216, 344],
)
const brim = loop(
  [228, 340], [248, 334], [272, 332], [296, 334], [316, 340], [312, 346], [300, 344], [288, 342], [276, 342], [264, 342], [252, 343],
  [242, 346], [236, 356], [232, 368], [224, 368], [222, 356], [224, 346],
)

/**
 * The gradient stands in the same string as the path that refers to it, since `moved` hands over
 * this string alone. The lighter strip is painted last and shares the left corners of the sleeve.
 */
const sleeve =
  `<defs>${linear('cloth', [[0, '#8E4FC4'], [1, '#5E2A8C']])}</defs>` +
  path(loop([230, 372, 0.3], [314, 372, 0.3], [326, 470, 0.5], [272, 482], [218, 470, 0.5]), 'fill="url(#cloth)"') +
  path(loop([230, 372, 0.3], [244, 372, 0.3], [238, 477, 0.3], [218, 470, 0.5]), fill('#A96FDB'))
const arc = (d: string) => path(d, 'fill="none" stroke="#FFE9A8" stroke-width="9" stroke-linecap="round"')
/** They light up where the hand has just been. */
const leftTrail = arc(curve([142, 150], [122, 178], [114, 212]) + curve([168, 176], [154, 196], [148, 220]))
/**
 * The left trail mirrored at x = 268: 142 becomes 394 and 168 becomes 368.
 */
const rightTrail = arc(curve([394, 150], [414, 178], [422, 212]) + curve([368, 176], [382, 196], [388, 220]))

/**
 * The layer and its groups must all turn around this point. With another pivot the turns would no
 * longer cancel out, and the trails would drift.
 */
const WRIST: Point = [272, 372]
/**
 * Frame and angle. At frame 9 the hand is at -30 and `against(0.75)` gives 22.5, so the sleeve
 * leans by only -7.5. The swing is back at 0 on frame 52, before the hand shrinks from 54 on.
 */
const SWINGS = [[3, 12], [9, -30], [16, 24], [23, -30], [30, 22], [37, -28], [44, 20], [52, 0]] as const
/** What turns against the swing stays where it is, as far as its share goes. */
const against = (share: number) => SWINGS.map(([frame, angle]) => [frame, -angle * share] as const)

/** Inside the hand's layer, with a motion of its own. */
const moved = (drawing: string, motion: Motion): Item => ({
  ty: 'gr',
  it: [...shapesOf(drawing), { ty: 'tr', ...writtenTransform({ ...GROUP, ...transformOf(motion, 2) }) }],
})

/** Hello, and goodbye: the hand swings from side to side, the arm hardly follows. */
export const waving: Figure = {
  root: {
    given: {
      1: {
        pose: -1,
        paths: [
          oval(4, 272, 360, 11, 11), oval(4, 270, 357, 5, 5), oval(4, 272, 360, 11, 11),
          oval(14, 244, 364, 3, 14), oval(14, 302, 364, 3, 14), brim, cuff, cuff,
          ...finger(226, 238, -15, 84, 8),
          ...finger(257, 232, -4, 100, 6),
          ...finger(289, 233, 6, 95, 6),
          ...finger(317, 244, 17, 76, 6),
          palm, heart, palm,
          thumb, thumb,
        ],
        more: [
          moved(sleeve, { pivot: WRIST, turn: against(0.75) }),
          moved(leftTrail, { pivot: WRIST, turn: against(1), show: [[11, 0], [15, 1], [18, 1], [21, 0], [25, 0], [29, 1], [32, 1], [35, 0], [39, 0], [43, 1], [46, 1], [50, 0]] }),
          moved(rightTrail, { pivot: WRIST, turn: against(1), show: [[5, 0], [8, 1], [11, 1], [14, 0], [18, 0], [22, 1], [25, 1], [28, 0], [32, 0], [36, 1], [39, 1], [42, 0]] }),
        ],
        moves: {
          pivot: WRIST,
          shift: [-16, 16],
          size: [[0, 0.3, 'thrown'], [4, 1.2], [7, 1.08], [54, 1.08], [58, 0]],
          turn: SWINGS,
        },
      },
    },
  },
}
