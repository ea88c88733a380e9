import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import type { BlinkingProps } from './blinking.types'

/** A view that fades in and out continuously. */
export function Blinking({ duration, style }: BlinkingProps) {
  const [opacity] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const fadeTo = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: duration / 2, easing: Easing.ease, useNativeDriver: true })
    const blink = Animated.loop(Animated.sequence([fadeTo(1), fadeTo(0)]))
    blink.start()
    return () => blink.stop()
  }, [opacity, duration])
  return <Animated.View style={[style, { opacity }]} />
}
