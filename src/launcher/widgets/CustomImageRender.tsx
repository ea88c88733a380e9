import { useState } from 'react'
import { Image, type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { StillPicture } from '#platform/stillPicture'
import type { StillPictureProps } from '#platform/stillPicture.types'
import { isPicture, type Picture } from '#shared/views/picture'
import { environment } from '../core/environment'

export type CustomImageRenderProps = {
  defaultImage?: Picture
  /** A picture from elsewhere, which takes the place of the app's own once it has come. */
  uri?: string
  onLoad?: () => void
  resizeMode?: StillPictureProps['resizeMode']
  /** The frame; without it the picture fills its parent. */
  style?: StyleProp<ViewStyle>
  imageStyle?: StyleProp<ImageStyle>
}

export function CustomImageRender(props: CustomImageRenderProps) {
  const { defaultImage, uri, onLoad, resizeMode = 'contain', style, imageStyle } = props
  const [loaded, setLoaded] = useState<string>()
  return (
    <View style={style ?? styles.fill}>
      {isPicture(defaultImage) && !(uri && loaded === uri) && (
        <StillPicture source={defaultImage} resizeMode={resizeMode} style={imageStyle} />
      )}
      {uri && (
        <Image
          source={{ uri: `${uri}?${environment.launcherVersion}`, cache: 'force-cache' }}
          resizeMode={resizeMode}
          onLoad={() => {
            setLoaded(uri)
            onLoad?.()
          }}
          style={[styles.fill, imageStyle]}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' },
})
