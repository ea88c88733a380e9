import { type ReactNode, useContext } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { Waiting } from '../../NotYet'

/** Colour or picture beneath the words of a button. It is pale as long as its table takes no tap. */
export const ButtonGround = ({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) => (
  <AnimatedView style={[StyleSheet.absoluteFill, style, { opacity: useContext(Waiting).light }]}>
    {children}
  </AnimatedView>
)
