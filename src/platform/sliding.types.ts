import type { ReactNode } from 'react'
import type { Animated } from 'react-native'

export type SlidingViewProps = {
  /** Horizontal offset in points. */
  offset: Animated.Value
  children: ReactNode
}

/**
 * Offset of a view that is off the screen. The browser then neither paints the view nor moves the keyboard focus into
 * it. The offset is negative, because a browser would scroll to a focused field beyond the right edge.
 */
export const HIDDEN_OFFSET = -10_000
