/** Maximum time in ms between the taps of an accidental double tap. */
export const DOUBLE_TAP_MS = 300
