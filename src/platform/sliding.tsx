import { useEffect, useReducer } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { OUT_OF_SIGHT, type SlidingViewProps } from './sliding.types'

/** Covers its parent and moves sideways, without drawing what it holds again. */
export function SlidingView({ shift, children }: SlidingViewProps) {
  const [, redraw] = useReducer((times: number) => times + 1, 0)
  // A touch is measured where React has drawn the view last, and a value that the system moves tells React of no jump.
  useEffect(() => {
    const listener = shift.addListener(({ value }) => (value === 0 || value === OUT_OF_SIGHT) && redraw())
    return () => shift.removeListener(listener)
  }, [shift])
  return <Animated.View style={[styles.cover, { transform: [{ translateX: shift }] }]}>{children}</Animated.View>
}

const styles = StyleSheet.create({
  cover: { position: 'absolute', width: '100%', height: '100%', pointerEvents: 'box-none' },
})
