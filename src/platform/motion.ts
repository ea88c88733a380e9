import { Animated } from 'react-native'
import type { SpringOptions, TimingOptions } from './motion.types'

/** Animates a value once, without running JavaScript for each frame. */
export const timing = (value: Animated.Value, motion: TimingOptions): Animated.CompositeAnimation =>
  Animated.timing(value, { ...motion, useNativeDriver: true })

export const spring = (value: Animated.Value, motion: SpringOptions) =>
  Animated.spring(value, { ...motion, useNativeDriver: true })
