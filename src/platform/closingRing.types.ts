import type { LottieDocument } from './lottie.types'

export type ClosingRingProps = {
  document: LottieDocument
  /** Seconds of the whole countdown, and what is left of it. */
  total: number
  left: number
}
