import type { ReactNode } from 'react'
import type { Animated } from 'react-native'

export type SlidingViewProps = {
  /** Points to the right of its place. */
  shift: Animated.Value
  children: ReactNode
}

/**
 * A view with this shift is far from any screen; the browser then neither paints it nor lets the keyboard into it. It is
 * at the left, because a browser scrolls to what lies at the right when a field is entered.
 */
export const OUT_OF_SIGHT = -10_000
