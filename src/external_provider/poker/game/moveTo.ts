import { Animated, Easing } from 'react-native'
import { USE_NATIVE_DRIVER } from '#shared/views/nativeDriver'
import { reducedMotion } from '#shared/views/reducedMotion'

/** Brings a value evenly to another one; at once for players who want no movement. */
export const moveTo = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, {
    toValue,
    duration: reducedMotion.isOn ? 0 : duration,
    easing: Easing.linear,
    useNativeDriver: USE_NATIVE_DRIVER,
  })
