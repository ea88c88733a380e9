import type { MoveAnimationType } from '#poker/core/TableEnums'
import { landscapeRing } from './landscapeRing'
import type { AnchorRow } from './rows'

/** Where the bets of two to nine seats lie. */
const portrait: AnchorRow[][] = [
  [
    [44.888888889, 77.334052887, 'Top'],
    [44.888888889, 17.269293038, 'Bottom'],
  ],
  [
    [44.888888889, 77.334052887, 'Top'],
    [31.466666667, 11.863711002, 'RightTop'],
    [31.466666667, 11.863711002, 'LeftTop'],
  ],
  [
    [44.888888889, 77.334052887, 'Top'],
    [24.355555556, 26.497571506, 'RightBottom'],
    [44.888888889, 17.269293038, 'Bottom'],
    [24.355555556, 26.497571506, 'LeftBottom'],
  ],
  [
    [44.888888889, 77.334052887, 'Top'],
    [23.466666667, 67.997841338, 'RightBottom'],
    [31.466666667, 15.596330275, 'RightTop'],
    [31.466666667, 15.596330275, 'LeftTop'],
    [23.466666667, 67.997841338, 'LeftBottom'],
  ],
  [
    [44.888888889, 77.334052887, 'Top'],
    [23.466666667, 67.997841338, 'RightBottom'],
    [24.355555556, 26.443604965, 'RightTop'],
    [44.888888889, 17.269293038, 'Bottom'],
    [24.355555556, 26.443604965, 'LeftTop'],
    [23.466666667, 67.943874798, 'LeftBottom'],
  ],
  [
    [44.888888889, 77.334052887, 'Top'],
    [23.466666667, 67.997841338, 'RightBottom'],
    [24.355555556, 26.443604965, 'RightTop'],
    [27.466666667, 17.269293038, 'RightTop'],
    [30.355555556, 17.269293038, 'LeftTop'],
    [24.355555556, 26.443604965, 'LeftTop'],
    [23.466666667, 67.997841338, 'LeftBottom'],
  ],
  [
    [44.888888889, 77.334052887, 'Top'],
    [23.911111111, 75.229357798, 'RightBottom'],
    [21.688888889, 56.287101997, 'RightTop'],
    [24.355555556, 26.443604965, 'RightTop'],
    [44.888888889, 17.269293038, 'Bottom'],
    [24.355555556, 26.443604965, 'LeftTop'],
    [21.688888889, 56.287101997, 'LeftTop'],
    [23.911111111, 75.229357798, 'LeftBottom'],
  ],
  [
    [44.888888889, 77.334052887, 'Top'],
    [23.911111111, 75.229357798, 'RightBottom'],
    [21.688888889, 56.287101997, 'RightTop'],
    [24.355555556, 26.443604965, 'RightTop'],
    [27.466666667, 17.269293038, 'RightTop'],
    [30.355555556, 17.269293038, 'LeftTop'],
    [24.355555556, 26.443604965, 'LeftTop'],
    [21.688888889, 56.287101997, 'LeftTop'],
    [23.911111111, 75.229357798, 'LeftBottom'],
  ],
]

type ChipAnchor = { x: `${number}%`; y: `${number}%`; animationType: MoveAnimationType }

const anchorsOf = (rows: AnchorRow[] = []): ChipAnchor[] =>
  rows.map(([x, y, animationType]) => ({ x: `${x}%`, y: `${y}%`, animationType }))

const layouts = portrait.map((rows, index) => ({
  p: anchorsOf(rows),
  l: anchorsOf(landscapeRing(index + 2).map(({ bet }) => bet)),
}))

/** The bet chips of tables with two, three, ... nine seats; one anchor a seat. */
export const ChipPositions = () => layouts
