import type { Animated } from 'react-native'
import type { Point } from '#poker/core/BoardGeometry'
import { StaticKey } from '#poker/core/StaticKey'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { overTime } from '#shared/views/useTimeline'
import { Chip } from './Chip'

/** In: the chip rolls to its place and the plate with the amount unfolds. Out: all of it backwards. */
export enum MoveRotate {
  IN = 'In',
  OUT = 'Out',
}

export type Flight = {
  way: MoveRotate
  /** Seen from the chip's place at the left end of its plate. */
  path: readonly [from: Point, middle: Point, to: Point]
  /** Milliseconds. */
  duration: number
  start?: number
}

type MoveRotateChipProps = { table: GameDataService; amount: number; flight: Flight; time: Animated.Value }

/** A chip on its way; it carries its amount for the part of the way that lies at its place. */
export function MoveRotateChip({ table, amount, flight, time }: MoveRotateChipProps) {
  const { way, path, duration, start = 0 } = flight
  const isIn = way === MoveRotate.IN
  const turned = StaticKey.BOARD_CHIP_MOVING_RANGE.chipRotateDegree
  const over = <Value extends number | string>(...steps: [share: number, value: Value][]) =>
    overTime(
      time,
      steps.map(([share, value]) => [start + share * duration, value]),
    )
  const [from, middle, to] = path
  return (
    <Chip
      table={table}
      amount={amount}
      plateMotion={{ transform: [{ scale: isIn ? over([0, 0], [0.4, 0], [1, 1]) : over([0, 1], [0.4, 0], [1, 0]) }] }}
      iconMotion={{
        opacity: isIn ? 1 : over([0, 1], [0.95, 1], [1, 0]),
        transform: [
          { translateX: over([0, from.x], [0.5, middle.x], [1, to.x]) },
          { translateY: over([0, from.y], [0.5, middle.y], [1, to.y]) },
          { rotate: isIn ? over([0, turned], [1, '0deg']) : over([0, '0deg'], [1, turned]) },
        ],
      }}
    />
  )
}
