import type { ReactNode } from 'react'
import { type Animated, StyleSheet } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { interpolateOverTime } from '#shared/views/useTimeline'
import { Chip } from './Chip'

type ScaleInOutChipProps = {
  table: GameDataService
  amount: number
  /** Start of the animation and duration of each step (grow, then shrink), in ms. */
  start?: number
  step: number
  time: Animated.Value
  children?: ReactNode
}

/** A chip that grows briefly because its amount has increased. */
export function ScaleInOutChip({ table, amount, start = 0, step, time, children }: ScaleInOutChipProps) {
  const scale = interpolateOverTime(time, [
    [start, 1],
    [start + step, 1.1],
    [start + 2 * step, 1],
  ])
  return (
    <AnimatedView style={[styles.chip, { transform: [{ scale }] }]}>
      <Chip table={table} amount={amount} />
      {children}
    </AnimatedView>
  )
}

const styles = StyleSheet.create({ chip: { width: '100%', height: '100%' } })
