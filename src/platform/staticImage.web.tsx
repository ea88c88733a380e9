import { Asset } from 'expo-asset'
import type { SyntheticEvent } from 'react'
import { type ImageSourcePropType, View } from 'react-native'
import type { StaticImageProps } from './staticImage.types'

const OBJECT_FIT = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down', none: 'none' } as const
const fillStyle = { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' } as const
const clipStyle = { overflow: 'hidden' } as const

function getImageUrl(source: ImageSourcePropType) {
  if (typeof source === 'number') return Asset.fromModule(source).uri
  return Array.isArray(source) ? source[0]?.uri : source.uri
}

const RETRY_PAUSE_MS = 3000

/** Hides an image that failed to load, instead of showing the browser's broken image, and tries again later. */
function hideAndRetry({ currentTarget: image }: SyntheticEvent<HTMLImageElement>) {
  image.style.visibility = 'hidden'
  const retry = () => {
    clearTimeout(timer)
    window.removeEventListener('online', retry)
    // If the element has switched to another image in the meantime, this reloads the new one.
    if (image.isConnected) image.src = String(image.src)
  }
  const timer = setTimeout(retry, RETRY_PAUSE_MS)
  window.addEventListener('online', retry)
}

const showImage = ({ currentTarget: image }: SyntheticEvent<HTMLImageElement>) => {
  image.style.visibility = ''
}

/**
 * An image that fills its parent, as a plain `<img>`. React Native Web's image renders three times, uses four elements
 * and is measured. That is too slow for a table on which cards and chips come and go.
 */
export function StaticImage({ source, resizeMode, style }: StaticImageProps) {
  const image = (
    <img
      alt=""
      draggable={false}
      src={getImageUrl(source)}
      onError={hideAndRetry}
      onLoad={showImage}
      style={{ ...fillStyle, objectFit: OBJECT_FIT[resizeMode], pointerEvents: 'none' }}
    />
  )
  return style ? <View style={[fillStyle, clipStyle, style]}>{image}</View> : image
}
