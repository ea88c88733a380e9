import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { type ClosingRingProps, RING_STEPS_PER_SECOND } from './closingRing.types'
import { Lottie } from './lottie'
import { timing } from './motion'

/**
 * A ring that gradually disappears during a countdown. It moves in small steps, because redrawing it for every frame
 * would be slow.
 */
export function ClosingRing({ document, totalSeconds, secondsLeft, isWaiting = false }: ClosingRingProps) {
  const [progress] = useState(() => new Animated.Value(1 - secondsLeft / totalSeconds))
  const [seconds] = useState(secondsLeft)
  useEffect(() => {
    if (isWaiting) return
    const steps = seconds * RING_STEPS_PER_SECOND
    const easing = (elapsed: number) => Math.floor(elapsed * steps) / steps
    timing(progress, { toValue: 1, duration: seconds * 1000, easing }).start()
    return () => progress.stopAnimation()
  }, [progress, seconds, isWaiting])
  return <Lottie document={document} progress={progress} style={{ width: '100%', height: '100%' }} />
}
