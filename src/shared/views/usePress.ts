import { useLayoutEffect, useRef, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { timing } from '#platform/motion'
import { SECOND_TAP_MS } from '../secondTap'

/** What a button does. Whoever asks a server gives the promise; `true` says that the server has taken it. */
export type PressAction = () => void | Promise<unknown>

type PressMotion = {
  /** How small the button gets. */
  least?: number
  /** Milliseconds from there to its full size. */
  backMs?: number
  isStill?: boolean
}

const SHRINK_MS = 50

/**
 * One press is one action. The button shrinks for a moment and acts when it is back at its size, if it is still there
 * and enabled. Until then it takes no other press, and when the action asks a server not until the second tap of a
 * quick thumb has passed after the answer. What the server has taken is not asked for again: the button stays taken.
 */
export function usePress(action: PressAction | undefined, isDisabled = false, motion: PressMotion = {}) {
  const { least = 0.85, backMs = 100, isStill = false } = motion
  const [size] = useState(() => new Animated.Value(1))
  const takenUntil = useRef(0)
  const isEnabled = useRef(!isDisabled)
  useLayoutEffect(() => void (isEnabled.current = !isDisabled), [isDisabled])

  const act = async () => {
    takenUntil.current = 0
    const answer = isEnabled.current ? action?.() : undefined
    // An action that only tells somebody gives back whether it was heard.
    if (typeof answer !== 'object') return
    takenUntil.current = Infinity
    let isDone = false
    try {
      isDone = (await answer) === true
    } finally {
      if (!isDone) takenUntil.current = performance.now() + SECOND_TAP_MS
    }
  }

  const onPress = () => {
    if (!isEnabled.current || performance.now() < takenUntil.current) return
    if (isStill) return void act()
    takenUntil.current = Infinity
    const to = (toValue: number, duration: number) => timing(size, { toValue, duration, easing: Easing.linear })
    Animated.sequence([to(least, SHRINK_MS), to(1, backMs)]).start(({ finished }) => {
      if (finished) return void act()
      // It was cut short with its button; one that was only hidden for a moment can be pressed again.
      takenUntil.current = 0
    })
  }

  const opacity = size.interpolate({ inputRange: [0.85, 1], outputRange: [0.6, 1] })
  return { onPress, look: { opacity, transform: [{ scale: size }] } }
}
