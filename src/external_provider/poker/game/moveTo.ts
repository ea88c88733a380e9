import { type Animated, Easing } from 'react-native'
import { timing } from '#platform/motion'
import { reducedMotion } from '#shared/views/reducedMotion'

/** Brings a value evenly to another one; at once for players who want no movement. */
export const moveTo = (value: Animated.Value, toValue: number, duration: number) =>
  timing(value, {
    toValue,
    duration: reducedMotion.isOn ? 0 : duration,
    easing: Easing.linear,
  })
