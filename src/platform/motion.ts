import { Animated } from 'react-native'
import type { Timing } from './motion.types'

/** Moves a value once; the system moves its views by itself. */
export const timing = (value: Animated.Value, motion: Timing): Animated.CompositeAnimation =>
  Animated.timing(value, { ...motion, useNativeDriver: true })
