import { Asset } from 'expo-asset'
import type { SyntheticEvent } from 'react'
import { type ImageSourcePropType, View } from 'react-native'
import type { StillPictureProps } from './stillPicture.types'

const FIT = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down', none: 'none' } as const
const fill = { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' } as const
const clip = { overflow: 'hidden' } as const

function addressOf(source: ImageSourcePropType) {
  if (typeof source === 'number') return Asset.fromModule(source).uri
  return Array.isArray(source) ? source[0]?.uri : source.uri
}

const PAUSE_MS = 3000

/** A picture that a lost connection has swallowed is no broken sign: it stays away and is asked for again. */
function hide({ currentTarget: picture }: SyntheticEvent<HTMLImageElement>) {
  picture.style.visibility = 'hidden'
  const askAgain = () => {
    clearTimeout(timer)
    window.removeEventListener('online', askAgain)
    // Meanwhile it may be another picture, and then this asks for that one.
    if (picture.isConnected) picture.src = String(picture.src)
  }
  const timer = setTimeout(askAgain, PAUSE_MS)
  window.addEventListener('online', askAgain)
}

const show = ({ currentTarget: picture }: SyntheticEvent<HTMLImageElement>) => {
  picture.style.visibility = ''
}

/**
 * The browser's own picture. The library's draws each one three times over four elements and measures it, and a table
 * is full of cards and chips that come and go.
 */
export function StillPicture({ source, resizeMode, style }: StillPictureProps) {
  const picture = (
    <img
      alt=""
      draggable={false}
      src={addressOf(source)}
      onError={hide}
      onLoad={show}
      style={{ ...fill, objectFit: FIT[resizeMode], pointerEvents: 'none' }}
    />
  )
  return style ? <View style={[fill, clip, style]}>{picture}</View> : picture
}
