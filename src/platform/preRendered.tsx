import { useLayoutEffect } from 'react'
import type { Animated } from 'react-native'
import { useViewState } from '#shared/useViewState'
import type { PreRenderedProps } from './preRendered.types'

export const useIsShown = () => true

export const useStartWhenShown = (animation: Animated.CompositeAnimation) =>
  useLayoutEffect(() => {
    animation.start()
    return () => animation.stop()
  }, [animation])

/** Renders the children only when they are shown, because a phone doesn't need to prepare them. */
export const PreRendered = ({ shown, children }: PreRenderedProps) => (useViewState(shown) ? children : null)
