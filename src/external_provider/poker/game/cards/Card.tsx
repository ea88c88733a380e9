import { Animated, type ImageSourcePropType, StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'

type CardProps = {
  imageUrl?: ImageSourcePropType
  styles?: StyleProp<Animated.WithAnimatedObject<ViewStyle>>
}

/** One face of a card, front or back; it fills its place. */
export function Card({ imageUrl, styles }: CardProps) {
  return (
    <Animated.View style={[sheet.card, styles]}>
      <CustomImageRender defaultImage={imageUrl} />
    </Animated.View>
  )
}

const sheet = StyleSheet.create({
  card: { width: '100%', height: '100%', overflow: 'hidden', pointerEvents: 'box-none' },
})
