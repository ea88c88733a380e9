import { useEffect, useReducer } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { HIDDEN_OFFSET, type SlidingViewProps } from './sliding.types'

/** Fills its parent and moves horizontally, without rendering its children again. */
export function SlidingView({ offset, children }: SlidingViewProps) {
  const [, redraw] = useReducer((times: number) => times + 1, 0)
  // React calculates touch positions from the last render, and doesn't notice that the system has moved the view. So
  // render again when the view has arrived or left.
  useEffect(() => {
    const listener = offset.addListener(({ value }) => (value === 0 || value === HIDDEN_OFFSET) && redraw())
    return () => offset.removeListener(listener)
  }, [offset])
  return <Animated.View style={[styles.cover, { transform: [{ translateX: offset }] }]}>{children}</Animated.View>
}

const styles = StyleSheet.create({
  cover: { position: 'absolute', width: '100%', height: '100%', pointerEvents: 'box-none' },
})
