import { useEffectEvent, useLayoutEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { timing } from '#platform/motion'
import { reducedMotion } from './reducedMotion'

type Timeline = {
  /** Milliseconds of the whole motion. */
  length: number
  /** Milliseconds before it begins. */
  delay?: number
  /** The moment that shows best what happens, for players who want no movement; its end, unless told otherwise. */
  still?: number
  /** Hears when the motion has reached its end, never when it was cut short. */
  onEnd?: () => void
}

/**
 * The time of a motion, from -delay to its length, in milliseconds. It runs once, from the moment when the view is
 * there. Every step is interpolated from it, so one running value moves them all.
 */
export function useTimeline({ length, delay = 0, still = length, onEnd }: Timeline) {
  const [time] = useState(() => new Animated.Value(-delay))
  const ended = useEffectEvent(() => onEnd?.())
  const begin = useEffectEvent(() => {
    const duration = delay + length
    const standing = (passed: number) => {
      if (passed === 1 || passed * duration < delay) return passed
      return (delay + still) / duration
    }
    timing(time, {
      toValue: length,
      duration,
      easing: reducedMotion.isOn ? standing : Easing.linear,
    }).start(({ finished }) => finished && ended())
  })
  // With the frame that shows the view, not with one of its own.
  useLayoutEffect(() => {
    begin()
    return () => time.stopAnimation()
  }, [time])
  return time
}

/** A value over the time: what it is at each moment, in between it changes evenly. */
export const overTime = <Value extends number | string>(time: Animated.Value, moments: [at: number, value: Value][]) =>
  time.interpolate<Value>({
    inputRange: moments.map(([at]) => at),
    outputRange: moments.map(([, value]) => value) as number[] | string[],
    extrapolate: 'clamp',
  })
