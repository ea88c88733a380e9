import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { type ClosingRingProps, RING_STEPS } from './closingRing.types'
import { Lottie } from './lottie'
import { timing } from './motion'

/** A ring that closes with a countdown. The system moves the document; between two steps it has nothing to draw. */
export function ClosingRing({ document, total, left, isWaiting = false }: ClosingRingProps) {
  const [progress] = useState(() => new Animated.Value(1 - left / total))
  const [seconds] = useState(left)
  useEffect(() => {
    if (isWaiting) return
    const steps = seconds * RING_STEPS
    const easing = (share: number) => Math.floor(share * steps) / steps
    timing(progress, { toValue: 1, duration: seconds * 1000, easing }).start()
    return () => progress.stopAnimation()
  }, [progress, seconds, isWaiting])
  return <Lottie document={document} progress={progress} style={{ width: '100%', height: '100%' }} />
}
