import type { ImageResizeMode, ImageSourcePropType, ImageStyle, StyleProp } from 'react-native'

export type StillPictureProps = {
  source: ImageSourcePropType
  resizeMode: Exclude<ImageResizeMode, 'repeat'>
  style?: StyleProp<ImageStyle>
}
