import { useLayoutEffect } from 'react'
import type { Animated } from 'react-native'
import { useViewState } from '#shared/useViewState'
import type { DrawnAheadProps } from './drawnAhead.types'

export const useIsShown = () => true

export const useEntrance = (motion: Animated.CompositeAnimation) =>
  useLayoutEffect(() => {
    motion.start()
    return () => motion.stop()
  }, [motion])

/** A phone draws it when it is wanted: it has nothing to wait for. */
export const DrawnAhead = ({ shown, children }: DrawnAheadProps) => (useViewState(shown) ? children : null)
