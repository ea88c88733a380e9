import type { Animated } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { overTime } from '#shared/views/useTimeline'
import { Chip } from './Chip'

type StretchRotateChipProps = {
  table: GameDataService
  amount: number
  /** From the chip's place to the other end of its plate. */
  farEnd: number
  /** Milliseconds. */
  duration: number
  time: Animated.Value
}

/** A pot appears: its plate unfolds while the chip rolls to its place. */
export function StretchRotateChip({ table, amount, farEnd, duration, time }: StretchRotateChipProps) {
  const over = <Value extends number | string>(from: Value, to: Value) =>
    overTime(time, [
      [0, from],
      [duration, to],
    ])
  const turned = StaticKey.BOARD_CHIP_MOVING_RANGE.chipRotateDegree
  return (
    <Chip
      table={table}
      amount={amount}
      plateMotion={{ transform: [{ scale: over(0, 1) }] }}
      iconMotion={{ transform: [{ translateX: over(farEnd, 0) }, { rotate: over(turned, '0deg') }] }}
    />
  )
}
