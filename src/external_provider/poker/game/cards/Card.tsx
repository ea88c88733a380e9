import { type Animated, type ImageSourcePropType, StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { CustomImageRender } from '#poker/core/CustomImageRender'

type CardProps = {
  imageUrl?: ImageSourcePropType
  /** The card's name for screen readers. */
  name?: string
  styles?: StyleProp<Animated.WithAnimatedObject<ViewStyle>>
}

/** One side of a card, front or back. It fills its parent. */
export function Card({ imageUrl, name, styles }: CardProps) {
  return (
    <AnimatedView accessible={!!name} role={name ? 'img' : undefined} aria-label={name} style={[sheet.card, styles]}>
      <CustomImageRender defaultImage={imageUrl} />
    </AnimatedView>
  )
}

const sheet = StyleSheet.create({
  card: { width: '100%', height: '100%', overflow: 'hidden', pointerEvents: 'none' },
})
