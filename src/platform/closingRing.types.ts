import type { LottieDocument } from './lottie.types'

export type ClosingRingProps = {
  document: LottieDocument
  /**
   * Duration of the whole countdown, and the time that is left when the ring appears, both in seconds. Later changes
   * are ignored.
   */
  totalSeconds: number
  secondsLeft: number
  /** True if the countdown hasn't started, so that the ring doesn't move. */
  isWaiting?: boolean
}

/** Number of animation steps per second. 20 are enough for the ring to move smoothly. */
export const RING_STEPS_PER_SECOND = 20
