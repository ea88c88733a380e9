import { ImageBackground, type ImageResizeMode, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { isPicture, type Picture } from '#shared/views/picture'

export type CustomizedImageComponentProps = {
  /** Size and place of the box. */
  style?: StyleProp<ViewStyle>
  image?: Picture
  /** Without it the picture covers the box, cropped. */
  resizeMode?: ImageResizeMode
}

/** A box that its picture fills, the logo of the sign-in pages above all. */
export const CustomizedImageComponent = ({ style, image, resizeMode = 'cover' }: CustomizedImageComponentProps) => (
  <ImageBackground
    source={isPicture(image) ? image : undefined}
    resizeMode={resizeMode}
    style={[styles.box, style]}
    imageStyle={styles.image}
  />
)

const styles = StyleSheet.create({
  box: { alignItems: 'center' },
  image: { width: '100%', height: '100%' },
})
