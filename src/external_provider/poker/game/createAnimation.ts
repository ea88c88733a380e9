import { type Animated, Easing } from 'react-native'
import { timing } from '#platform/motion'
import { reducedMotion } from '#shared/views/reducedMotion'

/** Creates an animation that moves a value at constant speed, or immediately if the player prefers reduced motion. */
export const createAnimation = (value: Animated.Value, toValue: number, duration: number) =>
  timing(value, {
    toValue,
    duration: reducedMotion.isOn ? 0 : duration,
    easing: Easing.linear,
  })
