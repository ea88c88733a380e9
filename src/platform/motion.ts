import { Animated } from 'react-native'
import type { Spring, Timing } from './motion.types'

/** Moves a value once; the system moves its views by itself. */
export const timing = (value: Animated.Value, motion: Timing): Animated.CompositeAnimation =>
  Animated.timing(value, { ...motion, useNativeDriver: true })

export const spring = (value: Animated.Value, motion: Spring) =>
  Animated.spring(value, { ...motion, useNativeDriver: true })
