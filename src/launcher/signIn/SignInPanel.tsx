import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { StaticKey } from '../core/StaticKey'
import { surfaceColours } from '../core/surfaceColours'

/**
 * On desktop, puts a form into a centred panel that is about as wide as a phone. Use it for every form, because text is
 * hard to read on the background image.
 */
export const SignInPanel = ({ children }: { children: ReactNode }) =>
  StaticKey.IS_DESKTOP ? (
    <View style={styles.window}>
      <View style={styles.panel}>{children}</View>
    </View>
  ) : (
    children
  )

const styles = StyleSheet.create({
  window: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  panel: {
    width: '92%',
    maxWidth: 480,
    height: '92%',
    maxHeight: 500,
    overflow: 'hidden',
    borderRadius: 16,
    borderWidth: 1,
    borderColor: surfaceColours.border,
    backgroundColor: surfaceColours.popup,
  },
})
