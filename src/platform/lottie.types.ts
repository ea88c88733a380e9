import type { Ref } from 'react'
import type { Animated, StyleProp, ViewStyle } from 'react-native'

/** An animation as its editor exports it; only the fields that this code reads are named. */
export type LottieDocument = {
  v: string
  fr: number
  ip: number
  op: number
  w: number
  h: number
  assets: unknown[]
  layers: unknown[]
  [field: string]: unknown
}

export type LottieControls = {
  /** Goes on from where it stands; from the first frame when it stands at its end. */
  play: () => void
  pause: () => void
}

export type LottieProps = {
  document: LottieDocument
  loop?: boolean
  autoPlay?: boolean
  /** 0 to 1: the frame to stand on. An animated value moves the player along with it. */
  progress?: number | Animated.Value
  resizeMode?: 'cover' | 'contain' | 'center'
  style?: StyleProp<ViewStyle>
  /** The motion is over: true at its end, false when it was cut short. */
  onFinish?: (finished: boolean) => void
  ref?: Ref<LottieControls>
}
