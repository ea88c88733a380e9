import { fill, linear, path } from '../draw'
import type { Point } from '../svgShapes'
import { curve, loop } from './lines'
import type { Figure } from './writeDocument'

/** An oval with as many corners as its table asks for. */
const oval = (corners: number, x: number, y: number, across: number, down: number) =>
  loop(
    ...Array.from({ length: corners }, (_, index): Point => {
      const angle = (index * 2 * Math.PI) / corners
      return [x + Math.sin(angle) * across, y - Math.cos(angle) * down]
    }),
  )

/** Line, light and glove of one finger; `lit` is the number of corners of its light. */
function finger(x: number, y: number, lean: number, length: number, lit: 6 | 8) {
  const [sin, cos] = [Math.sin((lean * Math.PI) / 180), Math.cos((lean * Math.PI) / 180)]
  const at = (across: number, up: number): Point => [x + across * cos + up * sin, y + across * sin - up * cos]
  const tip = length - 7
  const line = [at(-17, -14), at(-18, length * 0.5), at(-13, tip), at(13, tip), at(18, length * 0.5), at(17, -14)] as const
  const light = [at(-11, 8), at(-12, length * 0.5), at(-8, tip - 4), at(0, tip), at(3, tip - 6), at(-3, length * 0.5)] as const
  return [curve(...line), lit === 6 ? loop(...light) : loop(...light, at(-4, 20), at(-6, 8)), loop(...line, at(0, -24))]
}

const thumb = loop(
  [300, 316], [296, 290], [306, 262], [326, 246], [346, 226], [362, 218], [376, 228], [374, 246], [358, 268], [346, 290], [332, 314], [314, 326],
)
const palm = loop([214, 232], [240, 224], [272, 222], [304, 226], [324, 240], [324, 284], [306, 328], [238, 328], [216, 288])
const light = loop([222, 244], [240, 236], [262, 236], [276, 244], [270, 262], [256, 282], [250, 306], [238, 308], [224, 282])

const cuff = loop(
  [222, 336], [246, 328], [272, 326], [298, 328], [322, 336], [330, 354], [328, 376], [316, 390], [302, 380], [290, 394], [274, 382],
  [258, 394], [244, 380], [230, 390], [216, 376], [214, 354], [216, 344],
)
const brim = loop(
  [228, 340], [248, 334], [272, 332], [296, 334], [316, 340], [312, 346], [300, 344], [288, 342], [276, 342], [264, 342], [252, 343],
  [242, 346], [236, 356], [232, 368], [224, 368], [222, 356], [224, 346],
)

const sleeve =
  `<defs>${linear('cloth', [[0, '#8E4FC4'], [1, '#5E2A8C']])}</defs>` +
  path(loop([230, 372, 0.3], [314, 372, 0.3], [330, 500, 0.3], [214, 500, 0.3]), 'fill="url(#cloth)"') +
  path(loop([230, 372], [240, 372], [236, 500], [214, 500, 0.3]), fill('#A96FDB'))

/** Hello, and goodbye. */
export const waving: Figure = {
  root: {
    given: {
      1: {
        pose: -1,
        paths: [
          oval(4, 272, 360, 11, 11), oval(4, 270, 357, 5, 5), oval(4, 272, 360, 11, 11),
          oval(14, 244, 364, 3, 14), oval(14, 302, 364, 3, 14), brim, cuff, cuff,
          ...finger(228, 240, -13, 96, 8),
          ...finger(257, 234, -4, 114, 6),
          ...finger(287, 235, 5, 108, 6),
          ...finger(314, 244, 15, 86, 6),
          palm, light, palm,
          thumb, thumb,
        ],
        more: sleeve,
        moves: {
          pivot: [272, 440],
          shift: [-24, 0],
          size: [[0, 0.3, 'thrown'], [4, 1.3], [7, 1.16], [54, 1.16], [58, 0]],
          turn: [[3, 10], [9, -19], [16, 8], [23, -18], [30, 10], [37, -14], [44, 8], [52, 0]],
        },
      },
    },
  },
}
