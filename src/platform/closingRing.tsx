import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import type { ClosingRingProps } from './closingRing.types'
import { Lottie } from './lottie'

/** Steps a second: the arc's end moves by less than a pixel. */
const STEPS = 20

/** The system moves the document by itself; between two steps it has nothing to draw. */
export function ClosingRing({ document, total, left }: ClosingRingProps) {
  const [progress] = useState(() => new Animated.Value(1 - left / total))
  const [seconds] = useState(left)
  useEffect(() => {
    const steps = seconds * STEPS
    const easing = (share: number) => Math.floor(share * steps) / steps
    Animated.timing(progress, { toValue: 1, duration: seconds * 1000, easing, useNativeDriver: true }).start()
    return () => progress.stopAnimation()
  }, [progress, seconds])
  return <Lottie document={document} progress={progress} style={{ width: '100%', height: '100%' }} />
}
