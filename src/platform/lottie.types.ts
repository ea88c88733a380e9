import type { Ref } from 'react'
import type { Animated, StyleProp, ViewStyle } from 'react-native'

/** A Lottie animation as exported by its editor; only the fields that this code reads are typed. */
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
  /** Resumes at the current frame, or starts again if that is the last one. */
  play: () => void
  pause: () => void
}

export type LottieProps = {
  document: LottieDocument
  loop?: boolean
  autoPlay?: boolean
  /** The frame to show, from 0 (first) to 1 (last). An animated value plays through the frames. */
  progress?: number | Animated.Value
  resizeMode?: 'cover' | 'contain' | 'center'
  style?: StyleProp<ViewStyle>
  /** Called when the animation stops: with true at its end, with false if it was interrupted. */
  onFinish?: (finished: boolean) => void
  ref?: Ref<LottieControls>
}
