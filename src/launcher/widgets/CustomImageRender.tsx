import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { StillPicture } from '#platform/stillPicture'
import type { StillPictureProps } from '#platform/stillPicture.types'
import { isPicture, type Picture } from '#shared/views/picture'

export type CustomImageRenderProps = {
  defaultImage?: Picture
  resizeMode?: StillPictureProps['resizeMode']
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
    {isPicture(defaultImage) && <StillPicture source={defaultImage} resizeMode={resizeMode} style={imageStyle} />}
  </View>
)

const styles = StyleSheet.create({
  fill: { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' },
})
