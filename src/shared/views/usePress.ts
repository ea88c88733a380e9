import { useLayoutEffect, useRef, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { timing } from '#platform/motion'
import { DOUBLE_TAP_MS } from '../doubleTap'

/** Action of a button. If it sends a request, it returns a promise that resolves to `true` if the server accepts it. */
export type PressAction = () => void | Promise<unknown>

type PressAnimation = {
  /** Scale of the button when it is smallest. */
  minScale?: number
  /** Time in ms that the button takes to grow back to its full size. */
  growMs?: number
  skipsAnimation?: boolean
}

const SHRINK_MS = 50

/**
 * Makes sure that one press causes one action. The button shrinks for a moment. When it is back to its full size, it runs
 * its action if it is still mounted and enabled. Until then it ignores other presses. If the action sends a request, the
 * button also ignores presses until shortly after the response, because of double taps. Once the server has accepted a
 * request, the button ignores all further presses.
 */
export function usePress(action: PressAction | undefined, isDisabled = false, animation: PressAnimation = {}) {
  const { minScale = 0.85, growMs = 100, skipsAnimation = false } = animation
  const [scale] = useState(() => new Animated.Value(1))
  const blockedUntil = useRef(0)
  const isEnabled = useRef(!isDisabled)
  useLayoutEffect(() => void (isEnabled.current = !isDisabled), [isDisabled])

  const runAction = async () => {
    blockedUntil.current = 0
    const response = isEnabled.current ? action?.() : undefined
    // An action that only emits an event may return a boolean.
    if (typeof response !== 'object') return
    blockedUntil.current = Infinity
    let isAccepted = false
    try {
      isAccepted = (await response) === true
    } finally {
      if (!isAccepted) blockedUntil.current = performance.now() + DOUBLE_TAP_MS
    }
  }

  const onPress = () => {
    if (!isEnabled.current || performance.now() < blockedUntil.current) return
    if (skipsAnimation) return void runAction()
    blockedUntil.current = Infinity
    const scaleTo = (toValue: number, duration: number) => timing(scale, { toValue, duration, easing: Easing.linear })
    Animated.sequence([scaleTo(minScale, SHRINK_MS), scaleTo(1, growMs)]).start(({ finished }) => {
      if (finished) return void runAction()
      // The button was removed or hidden during the animation. If it was only hidden, it can be pressed again.
      blockedUntil.current = 0
    })
  }

  const opacity = scale.interpolate({ inputRange: [0.85, 1], outputRange: [0.6, 1] })
  return { onPress, pressStyle: { opacity, transform: [{ scale }] } }
}
