import { StyleSheet, View, type ViewStyle } from 'react-native'
import type { BlinkingProps } from './blinking.types'

/** A view that fades in and out continuously. The browser animates it without running JavaScript. */
export const Blinking = ({ duration, style }: BlinkingProps) => (
  <View style={[style, styles.blinking, { animationDuration: `${duration}ms` } as ViewStyle]} />
)

const styles = StyleSheet.create({
  blinking: {
    animationKeyframes: { '0%': { opacity: 0 }, '50%': { opacity: 1 }, '100%': { opacity: 0 } },
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in',
  } as ViewStyle,
})
