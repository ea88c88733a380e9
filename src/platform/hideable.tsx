import { StyleSheet, View } from 'react-native'
import { VisibilityContext } from '#shared/views/visibility'
import type { HideableProps } from './hideable.types'

/** Fills the screen. While hidden, the children are laid out and run, but can't be seen, touched or read aloud. */
export const Hideable = ({ isHidden, children }: HideableProps) => (
  <View
    collapsable={false} // keeps the native view when it is shown
    pointerEvents={isHidden ? 'none' : 'box-none'}
    importantForAccessibility={isHidden ? 'no-hide-descendants' : 'auto'}
    style={[StyleSheet.absoluteFill, isHidden && styles.hidden]}
  >
    <VisibilityContext value={!isHidden}>{children}</VisibilityContext>
  </View>
)

const styles = StyleSheet.create({ hidden: { opacity: 0 } })
