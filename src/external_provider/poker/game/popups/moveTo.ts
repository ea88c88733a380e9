import { Animated, Easing } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { reducedMotion } from '#shared/views/reducedMotion'

/** Brings a popup in or out; at once for players who want no movement. */
export const moveTo = (value: Animated.Value, toValue: 0 | 1, duration: number) =>
  Animated.timing(value, {
    toValue,
    duration: reducedMotion.isOn ? 0 : duration,
    easing: Easing.linear,
    useNativeDriver: StaticKey.USE_NATIVE_DRIVER,
  })
