import {
  Image,
  type ImageResizeMode,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { isPicture, type Picture } from '#shared/views/picture'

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
