import { type ImageSourcePropType, type StyleProp, View, type ViewStyle } from 'react-native'
import { StaticImage } from '#platform/staticImage'

type RowIconProps = { image: ImageSourcePropType | undefined; style: StyleProp<ViewStyle> }

/** A bundled icon in a list row. Uses the cheap `StaticImage`, because rows render constantly while scrolling. */
export const RowIcon = ({ image, style }: RowIconProps) => (
  <View style={style}>{image && <StaticImage source={image} resizeMode="contain" />}</View>
)
