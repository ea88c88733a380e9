import { useEffectEvent, useLayoutEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { timing } from '#platform/motion'
import { reducedMotion } from './reducedMotion'

type Timeline = {
  /** Duration of the animation in ms, without the delay. */
  length: number
  /** Time in ms before the animation starts. */
  delay?: number
  /** Time in ms of the still frame that is shown with reduced motion. By default, this is the last frame. */
  stillFrameMs?: number
  /** Called when the animation reaches its end, but not if it is interrupted. */
  onEnd?: () => void
}

/**
 * Returns the time of an animation as one animated value. When the view is mounted, the value runs once from `-delay`
 * to `length` ms. Use `interpolateOverTime` to derive all moving styles from this value.
 */
export function useTimeline({ length, delay = 0, stillFrameMs = length, onEnd }: Timeline) {
  const [time] = useState(() => new Animated.Value(-delay))
  const handleEnd = useEffectEvent(() => onEnd?.())
  const start = useEffectEvent(() => {
    const duration = delay + length
    const easeToStillFrame = (progress: number) => {
      if (progress === 1 || progress * duration < delay) return progress
      return (delay + stillFrameMs) / duration
    }
    timing(time, {
      toValue: length,
      duration,
      easing: reducedMotion.isOn ? easeToStillFrame : Easing.linear,
    }).start(({ finished }) => finished && handleEnd())
  })
  // Use a layout effect, so that the animation starts in the frame that first shows the view, and not in the next one.
  useLayoutEffect(() => {
    start()
    return () => time.stopAnimation()
  }, [time])
  return time
}

/** Interpolates a value linearly between the given points of an animation. */
export const interpolateOverTime = <Value extends number | string>(
  time: Animated.Value,
  points: [timeMs: number, value: Value][],
) =>
  time.interpolate<Value>({
    inputRange: points.map(([timeMs]) => timeMs),
    outputRange: points.map(([, value]) => value) as number[] | string[],
    extrapolate: 'clamp',
  })
