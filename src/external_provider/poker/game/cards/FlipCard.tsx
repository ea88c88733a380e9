import { type Animated, type ImageSourcePropType } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { StaticKey } from '#poker/core/StaticKey'
import { interpolateOverTime } from '#shared/views/useTimeline'
import { Card } from './Card'

type FlipCardProps = {
  front: ImageSourcePropType
  back: ImageSourcePropType
  /** Animated time in ms. The flip starts at 0; before that, the card is invisible. */
  time: Animated.Value
  /** Duration of the flip, in ms. */
  duration: number
}

/** Browsers need a perspective; without it, the card seems to shrink instead of turning over. */
const perspectiveTransform = StaticKey.USE_NATIVE_DRIVER ? [] : [{ perspective: 1000 }]

/** A card that flips face up. */
export function FlipCard({ front, back, time, duration }: FlipCardProps) {
  const interpolate = <Value extends number | string>(...steps: [fraction: number, value: Value][]) =>
    interpolateOverTime(
      time,
      steps.map(([fraction, value]) => [fraction * duration, value]),
    )
  const cardOpacity = interpolateOverTime(time, [
    [-1, 0],
    [0, 1],
  ])
  return (
    <AnimatedView style={[styles.card, { opacity: cardOpacity }]}>
      <Card
        imageUrl={back}
        styles={[
          styles.face,
          {
            opacity: interpolate([0, 1], [0.2, 1], [0.5, 0.1], [1, 0]),
            transform: [...perspectiveTransform, { rotateY: interpolate([0, '0deg'], [0.5, '60deg'], [1, '180deg']) }],
          },
        ]}
      />
      <Card
        imageUrl={front}
        styles={[
          styles.face,
          {
            opacity: interpolate([0, 0.1], [0.5, 0.1], [0.8, 0.6], [1, 1]),
            transform: [...perspectiveTransform, { rotateY: interpolate([0, '180deg'], [0.5, '90deg'], [1, '0deg']) }],
          },
        ]}
      />
    </AnimatedView>
  )
}

const styles = {
  card: { width: '100%', height: '100%' },
  face: { position: 'absolute', backfaceVisibility: 'hidden' },
} as const
