import { type Animated, StyleSheet } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import type { Point } from '#poker/core/BoardGeometry'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { interpolateOverTime } from '#shared/views/useTimeline'
import { Chip } from './Chip'

type MoveChipProps = {
  table: GameDataService
  amount: number
  /** Start and end of the slide, as offsets from the chip's layout position. */
  from: Point
  to: Point
  /** Duration of the slide, in ms. */
  duration: number
  time: Animated.Value
}

/** Slides a chip and its amount in a straight line. */
export function MoveChip({ table, amount, from, to, duration, time }: MoveChipProps) {
  const interpolate = (start: number, end: number) =>
    interpolateOverTime(time, [
      [0, start],
      [duration, end],
    ])
  return (
    <AnimatedView
      style={[
        styles.chip,
        { transform: [{ translateX: interpolate(from.x, to.x) }, { translateY: interpolate(from.y, to.y) }] },
      ]}
    >
      <Chip table={table} amount={amount} />
    </AnimatedView>
  )
}

const styles = StyleSheet.create({ chip: { width: '100%', height: '100%' } })
