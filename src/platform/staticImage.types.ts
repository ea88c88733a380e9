import type { ImageResizeMode, ImageSourcePropType, ImageStyle, StyleProp } from 'react-native'

export type StaticImageProps = {
  source: ImageSourcePropType
  resizeMode: Exclude<ImageResizeMode, 'repeat'>
  /** Rounded corners and rotation. A browser ignores `tintColor`. */
  style?: StyleProp<ImageStyle>
}
