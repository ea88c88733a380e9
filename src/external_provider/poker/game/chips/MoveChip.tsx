import { type Animated, StyleSheet } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import type { Point } from '#poker/core/BoardGeometry'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { overTime } from '#shared/views/useTimeline'
import { Chip } from './Chip'

type MoveChipProps = {
  table: GameDataService
  amount: number
  /** Seen from the chip's place. */
  from: Point
  to: Point
  /** Milliseconds. */
  duration: number
  time: Animated.Value
}

/** A chip and its amount slide straight on. */
export function MoveChip({ table, amount, from, to, duration, time }: MoveChipProps) {
  const over = (start: number, end: number) =>
    overTime(time, [
      [0, start],
      [duration, end],
    ])
  return (
    <AnimatedView
      style={[styles.chip, { transform: [{ translateX: over(from.x, to.x) }, { translateY: over(from.y, to.y) }] }]}
    >
      <Chip table={table} amount={amount} />
    </AnimatedView>
  )
}

const styles = StyleSheet.create({ chip: { width: '100%', height: '100%' } })
