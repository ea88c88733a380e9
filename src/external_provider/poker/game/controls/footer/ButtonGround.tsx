import { type ReactNode, useContext } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { Waiting } from '../../NotYet'

type ButtonGroundProps = { style?: StyleProp<ViewStyle>; hasDarkWords?: boolean; children?: ReactNode }

/** Colour or picture beneath the words of a button. It is pale as long as its table takes no tap. */
export function ButtonGround({ style, hasDarkWords = false, children }: ButtonGroundProps) {
  const { light, lightBelowDark } = useContext(Waiting)
  return (
    <AnimatedView style={[StyleSheet.absoluteFill, style, { opacity: hasDarkWords ? lightBelowDark : light }]}>
      {children}
    </AnimatedView>
  )
}
