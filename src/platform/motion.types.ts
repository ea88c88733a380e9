import type { Animated } from 'react-native'

export type Timing = {
  toValue: number
  /** Milliseconds. */
  duration: number
  /** Milliseconds before it begins. */
  delay?: number
  /** Where the value stands after a share of the time; it starts and ends gently, unless told otherwise. */
  easing?: (share: number) => number
}

export type Spring = Omit<Animated.SpringAnimationConfig, 'useNativeDriver' | 'toValue'> & { toValue: number }
