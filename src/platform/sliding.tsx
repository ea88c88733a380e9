import { Animated, StyleSheet } from 'react-native'
import type { SlidingViewProps } from './sliding.types'

/** Covers its parent and moves sideways, without drawing what it holds again. */
export const SlidingView = ({ shift, children }: SlidingViewProps) => (
  <Animated.View style={[styles.cover, { transform: [{ translateX: shift }] }]}>{children}</Animated.View>
)

const styles = StyleSheet.create({
  cover: { position: 'absolute', width: '100%', height: '100%', pointerEvents: 'box-none' },
})
