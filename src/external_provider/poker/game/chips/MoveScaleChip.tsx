import type { Animated } from 'react-native'
import type { Point } from '#poker/core/BoardGeometry'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { interpolateOverTime } from '#shared/views/useTimeline'
import { ChipIcon } from './Chip'
import { ScaleInOutChip } from './ScaleInOutChip'

type MoveScaleChipProps = {
  table: GameDataService
  amount: number
  from: Point
  /** Duration of each step (the chip flies, the bet grows, the bet shrinks), in ms. */
  step: number
  time: Animated.Value
}

/** Animates chips that are added to a bet: a chip flies onto the bet, which then grows briefly. */
export function MoveScaleChip({ from, step, time, ...bet }: MoveScaleChipProps) {
  const interpolateFlight = (distance: number) =>
    interpolateOverTime(time, [
      [0, distance],
      [step, 0],
    ])
  return (
    <ScaleInOutChip {...bet} start={step} step={step} time={time}>
      <ChipIcon
        motion={{ transform: [{ translateX: interpolateFlight(from.x) }, { translateY: interpolateFlight(from.y) }] }}
      />
    </ScaleInOutChip>
  )
}
