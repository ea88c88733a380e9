import { useLayoutEffect, useRef, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { timing } from '#platform/motion'
import { DOUBLE_TAP_MS } from '../doubleTap'

/** Action of a button. If it sends a request, it returns a promise, which is `true` if the server accepts it. */
export type PressAction = () => void | Promise<unknown>

type PressAnimation = {
  /** Scale of the button when it is smallest. */
  minScale?: number
  /** Time in ms that the button takes to grow back to its full size. */
  backMs?: number
  skipsAnimation?: boolean
}

const SHRINK_MS = 50

/**
 * Makes sure that one press causes one action. The button shrinks for a moment, and acts when it is back to its full
 * size, if it is still mounted and enabled. Until then it ignores other presses. If the action sends a request, the
 * button also ignores presses until shortly after the response, because of double taps. Once the server has accepted a
 * request, the button ignores all further presses.
 */
export function usePress(action: PressAction | undefined, isDisabled = false, motion: PressAnimation = {}) {
  const { minScale = 0.85, backMs = 100, skipsAnimation = false } = motion
  const [size] = useState(() => new Animated.Value(1))
  const takenUntil = useRef(0)
  const isEnabled = useRef(!isDisabled)
  useLayoutEffect(() => void (isEnabled.current = !isDisabled), [isDisabled])

  const act = async () => {
    takenUntil.current = 0
    const answer = isEnabled.current ? action?.() : undefined
    // An action that only emits an event may return a boolean.
    if (typeof answer !== 'object') return
    takenUntil.current = Infinity
    let isDone = false
    try {
      isDone = (await answer) === true
    } finally {
      if (!isDone) takenUntil.current = performance.now() + DOUBLE_TAP_MS
    }
  }

  const onPress = () => {
    if (!isEnabled.current || performance.now() < takenUntil.current) return
    if (skipsAnimation) return void act()
    takenUntil.current = Infinity
    const to = (toValue: number, duration: number) => timing(size, { toValue, duration, easing: Easing.linear })
    Animated.sequence([to(minScale, SHRINK_MS), to(1, backMs)]).start(({ finished }) => {
      if (finished) return void act()
      // The button was removed or hidden during the animation. If it was only hidden, it can be pressed again.
      takenUntil.current = 0
    })
  }

  const opacity = size.interpolate({ inputRange: [0.85, 1], outputRange: [0.6, 1] })
  return { onPress, look: { opacity, transform: [{ scale: size }] } }
}
