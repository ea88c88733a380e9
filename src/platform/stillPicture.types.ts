import type { ImageResizeMode, ImageSourcePropType, ImageStyle, StyleProp } from 'react-native'

export type StillPictureProps = {
  source: ImageSourcePropType
  resizeMode: Exclude<ImageResizeMode, 'repeat'>
  /** Corners and turns; a browser draws no tint. */
  style?: StyleProp<ImageStyle>
}
