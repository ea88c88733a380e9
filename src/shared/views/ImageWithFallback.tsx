import { useState } from 'react'
import { Image, type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { StaticImage } from '#platform/staticImage'
import type { StaticImageProps } from '#platform/staticImage.types'
import { hasImage, type OptionalImage } from './optionalImage'

export type ImageWithFallbackProps = {
  /** Shown until the remote image has loaded. An empty object means no image. */
  defaultImage?: OptionalImage
  /** URL of a remote image. */
  url?: string
  onLoad?: () => void
  resizeMode?: StaticImageProps['resizeMode']
  /** Style of the frame; without it the image fills its parent. */
  style?: StyleProp<ViewStyle>
  imageStyle?: StyleProp<ImageStyle>
}

/** Shows a bundled image until the remote image, if there is one, has loaded. */
export function ImageWithFallback(props: ImageWithFallbackProps) {
  const { defaultImage, url, onLoad, resizeMode = 'contain', style, imageStyle } = props
  const [remote, setRemote] = useState({ url, isLoaded: false })
  if (remote.url !== url) setRemote({ url, isLoaded: false })
  // Ignore a late report about the previous image.
  const setLoaded = (isLoaded: boolean) => setRemote((now) => (now.url === url ? { url, isLoaded } : now))
  return (
    <View style={style ?? StyleSheet.absoluteFill}>
      {hasImage(defaultImage) && !(url && remote.isLoaded) && (
        <StaticImage source={defaultImage} resizeMode={resizeMode} style={imageStyle} />
      )}
      {url && (
        <Image
          key={url}
          source={{ uri: url, cache: 'force-cache', headers: { Accept: '*/*' } }}
          resizeMode={resizeMode}
          style={[styles.image, imageStyle]}
          onLoad={() => {
            setLoaded(true)
            onLoad?.()
          }}
          onError={() => setLoaded(false)}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  image: { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' },
})
