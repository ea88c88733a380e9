import { useState } from 'react'
import { Image, type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { StillPicture } from '#platform/stillPicture'
import type { StillPictureProps } from '#platform/stillPicture.types'
import { isPicture, type Picture } from '#shared/views/picture'
import { environment } from './environment'
import { remoteImageAddress } from './remoteImageAddress'

export type CustomImageRenderProps = {
  /** Shows while there is no other picture; an empty record is a place without a picture. */
  defaultImage?: Picture
  uri?: unknown
  resizeMode?: StillPictureProps['resizeMode']
  style?: StyleProp<ViewStyle>
  imageStyle?: StyleProp<ImageStyle>
}

/** A picture of the app and, once it is there, the remote one in its place. */
export function CustomImageRender({
  defaultImage,
  uri,
  resizeMode = 'contain',
  style,
  imageStyle,
}: CustomImageRenderProps) {
  const address = remoteImageAddress(uri)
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
          source={{ uri: `${address}?${environment.packVersion}`, cache: 'force-cache', headers: { Accept: '*/*' } }}
          resizeMode={resizeMode}
          style={[styles.image, imageStyle]}
          onLoad={() => report(true)}
          onError={() => report(false)}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  image: { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' },
})
