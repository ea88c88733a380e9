import { StyleSheet, Text, View } from 'react-native'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { closeOwnWindow } from '#poker/desktop/gameWindows'

const { common, popups } = ColorPalettesProvider

/** Shown in a window whose lobby was closed, or that was opened directly by its URL. */
export const OrphanedWindow = () => (
  <View style={styles.window}>
    <Text role="alert" style={styles.text}>
      This table is no longer open.
    </Text>
    <AnimatedButton
      accessibilityLabel="Close"
      buttonStyle={styles.button}
      style={styles.text}
      backgroundColor={popups.primary_btn}
      onButtonPressed={closeOwnWindow}
    >
      <Text style={styles.text}>Close</Text>
    </AnimatedButton>
  </View>
)

const styles = StyleSheet.create({
  window: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', gap: 16 },
  button: { width: 140, height: 40 },
  text: { fontFamily: CUSTOM_FONT.bold, fontSize: 15, color: common.text_colors.primary_text, textAlign: 'center' },
})
