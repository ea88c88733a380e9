import type { Animated } from 'react-native'

export type TimingOptions = {
  toValue: number
  /** In ms. */
  duration: number
  /** Time in ms before the animation starts. */
  delay?: number
  /** Maps elapsed time to progress, both from 0 to 1. Eases in and out by default. */
  easing?: (share: number) => number
}

export type SpringOptions = Omit<Animated.SpringAnimationConfig, 'useNativeDriver' | 'toValue'> & { toValue: number }
