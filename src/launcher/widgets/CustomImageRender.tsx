import {
  Image,
  type ImageResizeMode,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'

/** A picture of the image tables; an empty record is a place without a picture. */
export type Picture = ImageSourcePropType | Record<string, never>

export const isPicture = (image: unknown): image is ImageSourcePropType =>
  Boolean(image) && (typeof image !== 'object' || Object.keys(image as object).length > 0)

export type CustomImageRenderProps = {
  defaultImage?: Picture
  resizeMode?: ImageResizeMode
  /** The frame; without it the picture fills its parent. */
  style?: StyleProp<ViewStyle>
  imageStyle?: StyleProp<ImageStyle>
}

export const CustomImageRender = ({
  defaultImage,
  resizeMode = 'contain',
  style,
  imageStyle,
}: CustomImageRenderProps) => (
  <View style={style ?? styles.fill}>
    {isPicture(defaultImage) && (
      <Image source={defaultImage} resizeMode={resizeMode} style={[styles.fill, imageStyle]} />
    )}
  </View>
)

const styles = StyleSheet.create({
  fill: { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' },
})
