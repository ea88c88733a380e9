import type { AnchorRow, SeatRow } from './rows'

/** A seat of a table that lies on its side, and the place of its bet. */
type Place = { seat: SeatRow; bet: AnchorRow }

const places = {
  own: { seat: [40, 72.508591065, 'Bottom'], bet: [45, 64, 'Top'] },
  lowerLeft: { seat: [3.328050713, 67.010309278, 'LeftBottom'], bet: [22.5, 74, 'RightBottom'] },
  left: { seat: [0, 28.865979381, 'LeftTop'], bet: [19, 40, 'RightTop'] },
  upperLeft: { seat: [18.066561014, 3.092783505, 'LeftTop'], bet: [22.5, 29, 'RightTop'] },
  top: { seat: [44.690966719, 0, 'Top'], bet: [45, 24.1, 'Bottom'] },
  upperRight: { seat: [71.315372425, 3.092783505, 'RightTop'], bet: [22.5, 29, 'LeftTop'] },
  right: { seat: [82.408874802, 28.865979381, 'RightTop'], bet: [19, 40, 'LeftTop'] },
  lowerRight: { seat: [79.239302694, 71.47766323, 'RightBottom'], bet: [8, 64, 'LeftBottom'] },
  besideOwn: { seat: [60.408874802, 71.47766323, 'RightBottom'], bet: [26, 64, 'LeftBottom'] },
} satisfies Record<string, Place>

type Name = keyof typeof places

const rings: Name[][] = [
  ['own', 'top'],
  ['own', 'upperLeft', 'upperRight'],
  ['own', 'lowerLeft', 'top', 'lowerRight'],
  ['own', 'lowerLeft', 'upperLeft', 'upperRight', 'lowerRight'],
  ['own', 'lowerLeft', 'upperLeft', 'top', 'upperRight', 'lowerRight'],
  ['own', 'lowerLeft', 'left', 'upperLeft', 'top', 'upperRight', 'right'],
  ['own', 'lowerLeft', 'left', 'upperLeft', 'top', 'upperRight', 'right', 'lowerRight'],
  ['own', 'lowerLeft', 'left', 'upperLeft', 'top', 'upperRight', 'right', 'lowerRight', 'besideOwn'],
]

/** Clockwise from the own seat, for two to nine players. */
export const landscapeRing = (seats: number): Place[] => (rings[seats - 2] ?? []).map((name) => places[name])
