import type { Animated } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { interpolateOverTime } from '#shared/views/useTimeline'
import { Chip } from './Chip'

type StretchRotateChipProps = {
  table: GameDataService
  amount: number
  /** Distance from the chip's resting position to the far end of its amount label. */
  farEnd: number
  /** Duration of the animation, in ms. */
  duration: number
  time: Animated.Value
}

/** Shows a new pot: its label unfolds while the chip rolls into place. */
export function StretchRotateChip({ table, amount, farEnd, duration, time }: StretchRotateChipProps) {
  const interpolate = <Value extends number | string>(from: Value, to: Value) =>
    interpolateOverTime(time, [
      [0, from],
      [duration, to],
    ])
  const rolledAngle = StaticKey.BOARD_CHIP_MOVING_RANGE.chipRotateDegree
  return (
    <Chip
      table={table}
      amount={amount}
      labelMotion={{ transform: [{ scale: interpolate(0, 1) }] }}
      iconMotion={{ transform: [{ translateX: interpolate(farEnd, 0) }, { rotate: interpolate(rolledAngle, '0deg') }] }}
    />
  )
}
