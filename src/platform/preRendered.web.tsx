import { createContext, useContext, useLayoutEffect } from 'react'
import type { Animated } from 'react-native'
import { useViewState } from '#shared/useViewState'
import { ViewState } from '#shared/ViewState'
import type { PreRenderedProps } from './preRendered.types'

const ShownContext = createContext(new ViewState(true))

/** Returns whether the surrounding `PreRendered` is already shown. */
export const useIsShown = () => useViewState(useContext(ShownContext))

/** Starts an animation as soon as its view is shown, without waiting for the next render. */
export function useStartWhenShown(animation: Animated.CompositeAnimation) {
  const shown = useContext(ShownContext)
  useLayoutEffect(() => {
    const startIfShown = () => shown.current && animation.start()
    startIfShown()
    const unsubscribe = shown.watch(startIfShown)
    return () => {
      unsubscribe()
      animation.stop()
    }
  }, [shown, animation])
}

/** Renders its children in advance but hidden, so that they can be shown immediately. */
export const PreRendered = ({ shown, children }: PreRenderedProps) => (
  <ShownContext value={shown}>
    <div style={{ display: 'contents', visibility: useViewState(shown) ? 'inherit' : 'hidden' }}>{children}</div>
  </ShownContext>
)
