import type { Animated } from 'react-native'

export type TimingOptions = {
  toValue: number
  /** Duration in ms, without the delay. */
  duration: number
  /** Time in ms before the animation starts. */
  delay?: number
  /** Maps elapsed time to progress, both from 0 to 1. Eases in and out by default. */
  easing?: (elapsed: number) => number
}

export type SpringOptions = Omit<Animated.SpringAnimationConfig, 'useNativeDriver' | 'toValue'> & { toValue: number }
