import { useLayoutEffect } from 'react'
import type { Animated } from 'react-native'
import { useViewState } from '#shared/useViewState'
import type { PreRenderedProps } from './preRendered.types'

export const useIsShown = () => true

export const useStartWhenShown = (motion: Animated.CompositeAnimation) =>
  useLayoutEffect(() => {
    motion.start()
    return () => motion.stop()
  }, [motion])

/** Renders the children only when they are shown, because a phone doesn't need to prepare them. */
export const PreRendered = ({ shown, children }: PreRenderedProps) => (useViewState(shown) ? children : null)
