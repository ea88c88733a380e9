import { useState } from 'react'
import { Image, type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { StillPicture } from '#platform/stillPicture'
import type { StillPictureProps } from '#platform/stillPicture.types'
import { isPicture, type Picture } from './picture'

export type PictureFrameProps = {
  /** Shows while there is no other picture; an empty record is a place without a picture. */
  defaultImage?: Picture
  /** A picture from elsewhere. */
  address?: string
  onLoad?: () => void
  resizeMode?: StillPictureProps['resizeMode']
  /** The frame; without it the picture fills its parent. */
  style?: StyleProp<ViewStyle>
  imageStyle?: StyleProp<ImageStyle>
}

/** A picture of the app and, once it is there, the remote one in its place. */
export function PictureFrame(props: PictureFrameProps) {
  const { defaultImage, address, onLoad, resizeMode = 'contain', style, imageStyle } = props
  const [remote, setRemote] = useState({ address, isLoaded: false })
  if (remote.address !== address) setRemote({ address, isLoaded: false })
  // A late report about the picture before this one must not count.
  const report = (isLoaded: boolean) => setRemote((now) => (now.address === address ? { address, isLoaded } : now))
  return (
    <View style={style ?? StyleSheet.absoluteFill}>
      {isPicture(defaultImage) && !(address && remote.isLoaded) && (
        <StillPicture source={defaultImage} resizeMode={resizeMode} style={imageStyle} />
      )}
      {address && (
        <Image
          key={address}
          source={{ uri: address, cache: 'force-cache', headers: { Accept: '*/*' } }}
          resizeMode={resizeMode}
          style={[styles.image, imageStyle]}
          onLoad={() => {
            report(true)
            onLoad?.()
          }}
          onError={() => report(false)}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  image: { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' },
})
