import { createContext, useContext, useLayoutEffect } from 'react'
import type { Animated } from 'react-native'
import { useViewState } from '#shared/useViewState'
import { ViewState } from '#shared/ViewState'
import type { DrawnAheadProps } from './drawnAhead.types'

const Shown = createContext(new ViewState(true))

/** Whether the player sees by now what was drawn for him. */
export const useIsShown = () => useViewState(useContext(Shown))

/** Begins when the player may see it, and not a moment later: what has to be drawn for that comes after. */
export function useEntrance(motion: Animated.CompositeAnimation) {
  const shown = useContext(Shown)
  useLayoutEffect(() => {
    const begin = () => shown.current && motion.start()
    begin()
    const forget = shown.watch(begin)
    return () => {
      forget()
      motion.stop()
    }
  }, [shown, motion])
}

/** What the player sees next is drawn before, in its place and out of sight. */
export const DrawnAhead = ({ shown, children }: DrawnAheadProps) => (
  <Shown value={shown}>
    <div style={{ display: 'contents', visibility: useViewState(shown) ? 'inherit' : 'hidden' }}>{children}</div>
  </Shown>
)
