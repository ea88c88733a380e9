import type { ReactNode } from 'react'
import type { Animated } from 'react-native'

export type SlidingViewProps = {
  /** Points to the right of its place. */
  shift: Animated.Value
  children: ReactNode
}
