import type { ImageResizeMode, ImageSourcePropType, ImageStyle, StyleProp } from 'react-native'

export type StaticImageProps = {
  source: ImageSourcePropType
  resizeMode: Exclude<ImageResizeMode, 'repeat'>
  /** Additional styles, such as rounded corners or a rotation. A browser ignores `tintColor`. */
  style?: StyleProp<ImageStyle>
}
