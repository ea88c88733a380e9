import type { Animated } from 'react-native'
import type { Point } from '#poker/core/BoardGeometry'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { overTime } from '#shared/views/useTimeline'
import { ChipIcon } from './Chip'
import { ScaleInOutChip } from './ScaleInOutChip'

type MoveScaleChipProps = {
  table: GameDataService
  amount: number
  from: Point
  /** Milliseconds of each of the three steps. */
  step: number
  time: Animated.Value
}

/** More chips arrive at a bet: one flies onto it, then the whole bet swells and comes back. */
export function MoveScaleChip({ from, step, time, ...bet }: MoveScaleChipProps) {
  const arriving = (way: number) =>
    overTime(time, [
      [0, way],
      [step, 0],
    ])
  return (
    <ScaleInOutChip {...bet} start={step} step={step} time={time}>
      <ChipIcon motion={{ transform: [{ translateX: arriving(from.x) }, { translateY: arriving(from.y) }] }} />
    </ScaleInOutChip>
  )
}
