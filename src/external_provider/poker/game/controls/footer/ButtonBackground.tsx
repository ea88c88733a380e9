import { type ReactNode, useContext } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { SettlingFeedbackContext } from '../../SettlingFeedback'

type ButtonBackgroundProps = { style?: StyleProp<ViewStyle>; hasDarkText?: boolean; children?: ReactNode }

/** The background of a button: a colour or an image. It is dimmed while the table doesn't accept taps yet. */
export function ButtonBackground({ style, hasDarkText = false, children }: ButtonBackgroundProps) {
  const { backgroundOpacity, darkTextBackgroundOpacity } = useContext(SettlingFeedbackContext)
  return (
    <AnimatedView
      style={[StyleSheet.absoluteFill, style, { opacity: hasDarkText ? darkTextBackgroundOpacity : backgroundOpacity }]}
    >
      {children}
    </AnimatedView>
  )
}
