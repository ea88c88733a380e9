export type Timing = {
  toValue: number
  /** Milliseconds. */
  duration: number
  /** Where the value stands after a share of the time; it starts and ends gently, unless told otherwise. */
  easing?: (share: number) => number
}
