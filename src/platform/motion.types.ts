export type Timing = {
  toValue: number
  /** Milliseconds. */
  duration: number
  easing: (share: number) => number
}
