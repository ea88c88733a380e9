import { Animated } from 'react-native'
import type { SpringOptions, TimingOptions } from './motion.types'

/** Creates an animation that changes a value once, without running JavaScript for each frame. */
export const timing = (value: Animated.Value, options: TimingOptions): Animated.CompositeAnimation =>
  Animated.timing(value, { ...options, useNativeDriver: true })

export const spring = (value: Animated.Value, options: SpringOptions) =>
  Animated.spring(value, { ...options, useNativeDriver: true })
