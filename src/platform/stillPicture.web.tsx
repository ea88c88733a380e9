import { Asset } from 'expo-asset'
import { Image, type ImageSourcePropType } from 'react-native'
import type { StillPictureProps } from './stillPicture.types'

const FIT = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down', none: 'none' } as const
const fill = { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' } as const

function addressOf(source: ImageSourcePropType) {
  if (typeof source === 'number') return Asset.fromModule(source).uri
  return Array.isArray(source) ? source[0]?.uri : source.uri
}

/**
 * The browser's own picture. The library's draws each one three times over four elements and measures it, and a table
 * is full of cards and chips that come and go.
 */
export function StillPicture({ source, resizeMode, style }: StillPictureProps) {
  if (style) return <Image source={source} resizeMode={resizeMode} style={[fill, style]} />
  return (
    <img
      alt=""
      draggable={false}
      src={addressOf(source)}
      style={{ ...fill, objectFit: FIT[resizeMode], pointerEvents: 'none' }}
    />
  )
}
