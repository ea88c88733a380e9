import type { MoveAnimationType } from '#poker/core/TableEnums'

/** In percent of the board area. "Left..." counts x from the right edge, "Right..." from the left one. */
type AnchorRow = [x: number, y: number, side: MoveAnimationType]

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

/** The same on its side. */
const landscape: AnchorRow[][] = [
  [
    [43.2, 81.619937695, 'Top'],
    [43.2, 15.264797508, 'Bottom'],
  ],
  [
    [43.2, 81.619937695, 'Top'],
    [23.466666667, 17.601246106, 'RightBottom'],
    [61.6, 17.601246106, 'LeftBottom'],
  ],
  [
    [43.2, 81.619937695, 'Top'],
    [17.333333333, 57.943925234, 'RightBottom'],
    [43.2, 13.862928349, 'Bottom'],
    [67.466666667, 57.943925234, 'LeftBottom'],
  ],
  [
    [43.2, 81.619937695, 'Top'],
    [17.333333333, 57.943925234, 'RightBottom'],
    [16.8, 19.158878505, 'RightTop'],
    [68.266666667, 19.158878505, 'LeftTop'],
    [67.466666667, 57.943925234, 'LeftBottom'],
  ],
  [
    [44.888888889, 77.334052887, 'Top'],
    [23.466666667, 67.997841338, 'RightBottom'],
    [24.355555556, 26.659471128, 'RightTop'],
    [43.2, 13.862928349, 'Bottom'],
    [67.466666667, 24.92211838, 'LeftTop'],
    [67.466666667, 64.174454829, 'LeftBottom'],
  ],
  [
    [43.2, 81.619937695, 'Top'],
    [17.333333333, 64.018691589, 'RightBottom'],
    [16.8, 24.76635514, 'RightTop'],
    [25.333333333, 14.485981308, 'Bottom'],
    [61.6, 14.485981308, 'Bottom'],
    [68.266666667, 24.76635514, 'LeftTop'],
    [67.466666667, 64.018691589, 'LeftBottom'],
  ],
  [
    [43.2, 81.619937695, 'Top'],
    [17.6, 74.143302181, 'RightBottom'],
    [17.6, 55.763239875, 'RightTop'],
    [17.6, 21.183800623, 'RightTop'],
    [43.2, 14.797507788, 'Bottom'],
    [67.466666667, 21.183800623, 'LeftTop'],
    [67.466666667, 55.763239875, 'LeftTop'],
    [67.466666667, 74.143302181, 'LeftBottom'],
  ],
  [
    [43.2, 81.619937695, 'Top'],
    [16.8, 74.45482866, 'RightBottom'],
    [16.8, 58.411214953, 'RightTop'],
    [16.8, 23.208722741, 'RightTop'],
    [23.466666667, 15.420560748, 'Bottom'],
    [58.666666667, 15.420560748, 'Bottom'],
    [67.466666667, 23.208722741, 'LeftTop'],
    [67.466666667, 58.411214953, 'LeftTop'],
    [67.466666667, 74.45482866, 'LeftBottom'],
  ],
]

export type ChipAnchor = { x: `${number}%`; y: `${number}%`; animationType: MoveAnimationType }

const anchorsOf = (rows: AnchorRow[] = []): ChipAnchor[] =>
  rows.map(([x, y, animationType]) => ({ x: `${x}%`, y: `${y}%`, animationType }))

const layouts = portrait.map((rows, index) => ({ p: anchorsOf(rows), l: anchorsOf(landscape[index]) }))

/** The bet chips of tables with two, three, ... nine seats; one anchor a seat. */
export const ChipPositions = () => layouts
