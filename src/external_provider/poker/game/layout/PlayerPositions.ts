import type { ViewStyle } from 'react-native'
import type { MoveAnimationType } from '#poker/core/TableEnums'
import { styleOf } from '#poker/core/styleOf'
import { landscapeRing } from './landscapeRing'
import type { SeatRow } from './rows'

/** Two to nine seats. Seat 0 is the own one, the others follow clockwise. */
const portrait: SeatRow[][] = [
  [
    [40.533333333, 81.111710739, 'Bottom'],
    [40.533333333, 0, 'Top'],
  ],
  [
    [40.533333333, 81.111710739, 'Bottom'],
    [10.666666667, 5.396654074, 'LeftTop'],
    [70.311111111, 5.396654074, 'RightTop'],
  ],
  [
    [40.533333333, 81.111710739, 'Bottom'],
    [3.555555556, 16.297895305, 'LeftTop'],
    [40.533333333, 0, 'Top'],
    [77.422222222, 16.297895305, 'RightTop'],
  ],
  [
    [40.533333333, 81.111710739, 'Bottom'],
    [2.666666667, 57.744198597, 'LeftBottom'],
    [10.666666667, 5.396654074, 'LeftTop'],
    [70.311111111, 5.396654074, 'RightTop'],
    [78.311111111, 57.744198597, 'RightBottom'],
  ],
  [
    [40.533333333, 81.111710739, 'Bottom'],
    [2.666666667, 57.744198597, 'LeftBottom'],
    [3.555555556, 16.189962223, 'LeftTop'],
    [40.533333333, 0, 'Top'],
    [77.422222222, 16.189962223, 'RightTop'],
    [78.311111111, 57.744198597, 'RightBottom'],
  ],
  [
    [40.533333333, 81.111710739, 'Bottom'],
    [2.666666667, 57.744198597, 'LeftBottom'],
    [3.555555556, 16.297895305, 'LeftTop', -2],
    [23.111111111, 0, 'LeftTop', -3],
    [57.866666667, 0, 'Top'],
    [77.422222222, 16.297895305, 'RightTop'],
    [78.311111111, 57.744198597, 'RightBottom'],
  ],
  [
    [40.533333333, 81.111710739, 'Bottom'],
    [3.111111111, 65.029681597, 'LeftBottom', -1],
    [0.888888889, 44.360496492, 'LeftTop', -2],
    [3.555555556, 16.297895305, 'LeftTop', -3],
    [40.533333333, 0, 'Top'],
    [77.422222222, 16.297895305, 'RightTop'],
    [80.088888889, 44.360496492, 'RightTop'],
    [77.866666667, 65.029681597, 'RightBottom'],
  ],
  [
    [40.533333333, 81.111710739, 'Bottom'],
    [3.111111111, 65.029681597, 'LeftBottom', -1],
    [0.888888889, 44.360496492, 'LeftTop', -2],
    [3.555555556, 16.297895305, 'LeftTop', -3],
    [23.111111111, 0, 'LeftTop', -4],
    [58.755555556, 0, 'Top'],
    [77.422222222, 16.297895305, 'RightTop'],
    [80.088888889, 44.360496492, 'RightTop'],
    [77.866666667, 65.029681597, 'RightBottom'],
  ],
]

type Percent = `${number}%`
type SeatBox = { left: Percent; top: Percent; zIndex?: number; animationType: MoveAnimationType }
type Layout = 'p' | 'l'
type SeatLayout = Record<`${Layout}_seat`, ViewStyle & { width: Percent; height: Percent }> &
  Record<`${Layout}_seat${number}`, SeatBox>

const boxOf = (width: number, height: number) => ({
  position: 'absolute' as const,
  width: `${width}%` as Percent,
  height: `${height}%` as Percent,
})

function layoutOf(seats: number): SeatLayout {
  const layout: SeatLayout = {
    p_seat: boxOf(19.022222222, 16.189962223),
    l_seat: boxOf(17.591125198, 24.054982818),
  }
  for (const [prefix, rows] of [
    ['p', portrait[seats - 2]],
    ['l', landscapeRing(seats).map(({ seat }) => seat)],
  ] as const)
    rows?.forEach(([left, top, animationType, zIndex], seat) => {
      layout[`${prefix}_seat${seat}`] = { left: `${left}%`, top: `${top}%`, animationType, ...(zIndex && { zIndex }) }
    })
  return layout
}

const layouts = portrait.map((_, index) => layoutOf(index + 2))

/** The seat boxes of tables with two, three, ... nine seats. */
export const PlayerPositions = () => layouts

/** A seat's box in the layout on screen. */
export function seatBoxOf(seats: number, seat: number) {
  const layout = layouts[seats - 2]
  return layout && { ...styleOf(layout, 'seat'), ...styleOf(layout, `seat${seat}`) }
}
