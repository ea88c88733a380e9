import type { Animated } from 'react-native'
import type { Point } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { interpolateOverTime } from '#shared/views/useTimeline'
import { Chip } from './Chip'

/** `IN`: the chip rolls into place while its amount label unfolds. `OUT`: the reverse. */
export enum MoveRotate {
  IN = 'In',
  OUT = 'Out',
}

export type Flight = {
  direction: MoveRotate
  /** The points of the path, as offsets from the chip's resting position at the left end of its amount label. */
  path: readonly [from: Point, middle: Point, to: Point]
  /** Duration, and start on the timeline, in ms. */
  duration: number
  start?: number
}

type MoveRotateChipProps = { table: GameDataService; amount: number; flight: Flight; time: Animated.Value }

/** Rolls a chip along a path. The amount label is visible only while the chip is near its resting position. */
export function MoveRotateChip({ table, amount, flight, time }: MoveRotateChipProps) {
  const { direction, path, duration, start = 0 } = flight
  const isIn = direction === MoveRotate.IN
  const rolledAngle = StaticKey.BOARD_CHIP_MOVING_RANGE.chipRotateDegree
  const interpolate = <Value extends number | string>(...steps: [fraction: number, value: Value][]) =>
    interpolateOverTime(
      time,
      steps.map(([fraction, value]) => [start + fraction * duration, value]),
    )
  const [from, middle, to] = path
  return (
    <Chip
      table={table}
      amount={amount}
      labelMotion={{
        transform: [{ scale: isIn ? interpolate([0, 0], [0.4, 0], [1, 1]) : interpolate([0, 1], [0.4, 0], [1, 0]) }],
      }}
      iconMotion={{
        opacity: isIn ? 1 : interpolate([0, 1], [0.95, 1], [1, 0]),
        transform: [
          { translateX: interpolate([0, from.x], [0.5, middle.x], [1, to.x]) },
          { translateY: interpolate([0, from.y], [0.5, middle.y], [1, to.y]) },
          { rotate: isIn ? interpolate([0, rolledAngle], [1, '0deg']) : interpolate([0, '0deg'], [1, rolledAngle]) },
        ],
      }}
    />
  )
}
