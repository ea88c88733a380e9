import { type StyleProp, View, type ViewStyle } from 'react-native'
import { StillPicture } from '#platform/stillPicture'
import type { StillPictureProps } from '#platform/stillPicture.types'
import { isPicture, type Picture } from '#shared/views/picture'

export type CustomizedImageComponentProps = {
  /** Size and place of the box. */
  style?: StyleProp<ViewStyle>
  image?: Picture
  /** Without it the picture covers the box, cropped. */
  resizeMode?: StillPictureProps['resizeMode']
}

/** A box that its picture fills, the logo of the sign-in pages above all. */
export const CustomizedImageComponent = ({ style, image, resizeMode = 'cover' }: CustomizedImageComponentProps) => (
  <View style={style}>{isPicture(image) && <StillPicture source={image} resizeMode={resizeMode} />}</View>
)
