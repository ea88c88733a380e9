/** A thumb that taps twice does so within this time. */
export const SECOND_TAP_MS = 300
