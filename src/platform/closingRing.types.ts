import type { LottieDocument } from './lottie.types'

export type ClosingRingProps = {
  document: LottieDocument
  /** Seconds of the whole countdown, and what is left of it when the ring appears; later seconds tell it nothing. */
  total: number
  left: number
  /** It stands as it is. */
  isWaiting?: boolean
}

/** Steps a second: the arc's end moves by less than a pixel. */
export const RING_STEPS = 20
