import { type StyleProp, View, type ViewStyle } from 'react-native'
import { StaticImage } from '#platform/staticImage'
import type { StaticImageProps } from '#platform/staticImage.types'
import { hasImage, type OptionalImage } from '#shared/views/optionalImage'

export type CustomizedImageComponentProps = {
  /** Size and position of the box. */
  style?: StyleProp<ViewStyle>
  image?: OptionalImage
  /** By default the image covers the box and is cropped. */
  resizeMode?: StaticImageProps['resizeMode']
}

/** A box filled with an image. Mainly used for the logo. */
export const CustomizedImageComponent = ({ style, image, resizeMode = 'cover' }: CustomizedImageComponentProps) => (
  <View style={style}>{hasImage(image) && <StaticImage source={image} resizeMode={resizeMode} />}</View>
)
